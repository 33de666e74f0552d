type Handler = (error: unknown, isFatal?: boolean) => void;

interface ErrorUtils {
  setGlobalHandler(handler: Handler): void;
}

/** Tells of every error that nothing caught, in place of ending the application. */
export const onUncaughtError = (handler: Handler) =>
  (globalThis as unknown as { ErrorUtils: ErrorUtils }).ErrorUtils.setGlobalHandler(handler);
