export const timeout = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

export const waitFor = (ms = 1000) => timeout(ms);

/** The answer, or a failure with `reason` when it takes longer than that. */
export function answerWithin<Answer>(
  ms: number,
  answer: Answer | Promise<Answer>,
  reason: unknown,
) {
  let timer: ReturnType<typeof setTimeout>;
  const tooLate = new Promise<never>((_, fail) => {
    timer = setTimeout(fail, ms, reason);
  });
  return Promise.race([answer, tooLate]).finally(() => clearTimeout(timer));
}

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
