/** The browser writes them to its console all the same. */
export const onUncaughtError = (handler: (error: unknown, isFatal?: boolean) => void) =>
  addEventListener('error', ({ error, message }) => handler(error ?? message, false));
