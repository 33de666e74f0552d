/**
 * Runs `task` every so many milliseconds, also while the application is not in front, as far as
 * the platform lets it; a phone may get a timer of the system here. Returns what stops it.
 */
export function runEvery(ms: number, task: () => void): () => void {
  const timer = setInterval(task, ms);
  return () => clearInterval(timer);
}
