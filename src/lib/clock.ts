/** Apart from the other date functions: every log line needs it, and the first page has no date library. */
export const DateTimeUtils = {
  /** Local time: "2026-12-26 20:05:09.007". */
  getCurrentFormattedTime() {
    const now = new Date();
    const shifted = new Date(now.getTime() - now.getTimezoneOffset() * 60_000);
    return shifted.toISOString().slice(0, 23).replace('T', ' ');
  },
};
