export const timeout = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

export const waitFor = (ms = 1000) => timeout(ms);

/**
 * Calls `attempt` at once, and again after each interval as long as it returns true ("try again"),
 * `retryLimit` times in all. Nobody waits for the outcome.
 */
export function executeWithRetry(
  attempt: () => unknown,
  { retryLimit = 1, retryInterval = 1000 } = {},
) {
  if (retryLimit <= 0 || !attempt()) return;
  setTimeout(
    () => executeWithRetry(attempt, { retryLimit: retryLimit - 1, retryInterval }),
    retryInterval,
  );
}
