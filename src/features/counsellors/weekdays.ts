/** The days of a counsellor's schedule: the server's code, and the label of the day's button. */
export const WEEKDAYS = ['一', '二', '三', '四', '五', '六', '日'].map((label, index) => ({
  code: index + 1,
  label,
}));

/** "周一" for 1, as a number or a text; empty for a code that names no day. */
export function weekdayName(code: number | string) {
  const day = WEEKDAYS.find((day) => day.code === Number(code));
  return day ? `周${day.label}` : '';
}
