import type { Loop } from './sound';

export type { Loop };

/** A browser lets a page sound only once somebody has touched it; until then the sound waits. */
const gestures = ['pointerup', 'keyup'] as const;

export async function loadLoop(source: unknown): Promise<Loop> {
  const audio = new Audio(source as string);
  audio.loop = true;
  // Nothing is fetched before it is to be heard.
  audio.preload = 'none';

  async function play() {
    stopWaiting();
    try {
      await audio.play();
    } catch (error) {
      const { name } = error as DOMException;
      if (name === 'NotAllowedError') {
        for (const gesture of gestures) addEventListener(gesture, playNow, true);
        // Stopped before it began is as good as stopped.
      } else if (name !== 'AbortError') throw error;
    }
  }
  const playNow = () => {
    play().catch((error) => console.warn('Sound', error));
  };
  const stopWaiting = () => {
    for (const gesture of gestures) removeEventListener(gesture, playNow, true);
  };
  const stop = () => {
    stopWaiting();
    audio.pause();
    audio.currentTime = 0;
  };

  return {
    play,
    stop,
    release() {
      stop();
      audio.removeAttribute('src');
    },
  };
}
