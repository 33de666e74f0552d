import { formatTime as formatWith } from '#/lib/durations';

/** The clock of a link: "01:15", and "01:02:05" from one hour on. */
export const formatTime = (seconds: number | null | undefined) =>
  formatWith(seconds, (seconds ?? 0) >= 3600 ? 'HH:MM:SS' : 'MM:SS');
