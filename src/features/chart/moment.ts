import { formatDate, parseDate } from '#/lib/dates';
import type { GapStep } from './tables';

const PATTERN = 'yyyy-MM-dd HH:mm';

/** How charts are asked for a moment, in this phone's zone. */
export const momentOf = (date: Date) => formatDate(date, PATTERN);

const moves: Record<GapStep['value'], (date: Date, count: number) => void> = {
  minute: (date, count) => date.setMinutes(date.getMinutes() + count),
  hour: (date, count) => date.setHours(date.getHours() + count),
  day: (date, count) => date.setDate(date.getDate() + count),
  week: (date, count) => date.setDate(date.getDate() + 7 * count),
  month: (date, count) => date.setMonth(date.getMonth() + count),
  year: (date, count) => date.setFullYear(date.getFullYear() + count),
};

/** A day that the new month lacks is one of the month after: 31 January, a month on, is 2 or 3 March. */
export function moveMoment(moment: string, unit: GapStep['value'], count: number) {
  const date = parseDate(moment, PATTERN);
  moves[unit](date, count);
  return momentOf(date);
}
