import { onInFront } from './appState';

/**
 * Runs `task` once, when so many milliseconds have passed by the clock. Timers stand still while a
 * phone has the application asleep: what fell due meanwhile runs as soon as it is back in front.
 * Returns what cancels it.
 */
export function runAfter(ms: number, task: () => void): () => void {
  const due = Date.now() + ms;
  let timer = setTimeout(run, ms);
  const stopWatching = onInFront((inFront) => {
    if (!inFront) return;
    clearTimeout(timer);
    timer = setTimeout(run, Math.max(0, due - Date.now()));
  });

  function cancel() {
    clearTimeout(timer);
    stopWatching();
  }
  function run() {
    cancel();
    task();
  }
  return cancel;
}

/**
 * Runs `task` every so many milliseconds, also while the application is not in front, as far as
 * the platform lets it. Turns that a sleeping phone missed are not made up for, so a countdown
 * reads the clock and does not count them. Returns what stops it.
 */
export function runEvery(ms: number, task: () => void): () => void {
  const timer = setInterval(task, ms);
  return () => clearInterval(timer);
}

/** Tells every second how many of `seconds` are left by the clock, down to 0. Returns what stops it. */
export function countDown(seconds: number, tell: (left: number) => void): () => void {
  const end = Date.now() + seconds * 1000;
  const stop = runEvery(1000, () => {
    const left = Math.max(0, Math.round((end - Date.now()) / 1000));
    if (!left) stop();
    tell(left);
  });
  return stop;
}
