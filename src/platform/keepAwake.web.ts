/** A browser takes the lock away whenever the page is hidden, so it is asked for at every return. */
export function keepAwake(_reason: string): () => void {
  let lock: Promise<WakeLockSentinel | undefined> | undefined;
  const release = () => void lock?.then((held) => held?.release());
  const hold = () => {
    if (document.hidden) return;
    release();
    // Refused on a low battery or in a frame: the screen then goes dark as usual.
    lock = navigator.wakeLock?.request('screen').catch(() => undefined);
  };

  hold();
  document.addEventListener('visibilitychange', hold);
  return () => {
    document.removeEventListener('visibilitychange', hold);
    release();
  };
}
