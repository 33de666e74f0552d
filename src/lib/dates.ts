import { addDays } from 'date-fns/addDays';
import { differenceInDays } from 'date-fns/differenceInDays';
import { format } from 'date-fns/format';
import { formatISO } from 'date-fns/formatISO';
import { enUS } from 'date-fns/locale/en-US';
import { zhCN } from 'date-fns/locale/zh-CN';
import { parse } from 'date-fns/parse';
import { parseISO } from 'date-fns/parseISO';
import { subDays } from 'date-fns/subDays';

const locales = { 'zh-CN': zhCN, 'en-US': enUS };
type LocaleName = keyof typeof locales;

/** A moment as servers and pages hand it around: milliseconds since 1970, a date, or its text. */
export type Moment = Date | number | string | null | undefined;

/**
 * Milliseconds since 1970, NaN for what is no date. Engines disagree about "2026-12-26 20:00:00",
 * the form our servers write, so it is never left to them.
 */
function toTime(moment: Moment) {
  if (typeof moment !== 'string') return moment == null ? Number.NaN : Number(moment);
  const text = moment.trim().replaceAll('/', '-');
  const time = parseISO(text.replace(/(?<=[- :])\d(?!\d)/g, '0$&')).getTime();
  return Number.isNaN(time) ? Date.parse(moment) : time;
}

/** Patterns use the Unicode date fields: "yyyy-MM-dd HH:mm:ss". What is no date gives "". */
export function formatDate(date: Moment, pattern = 'yyyy-MM-dd', locale: LocaleName = 'zh-CN') {
  const time = toTime(date);
  return Number.isNaN(time) ? '' : format(time, pattern, { locale: locales[locale] });
}

export const getTodayDate = (pattern?: string) => formatDate(new Date(), pattern);

/** Fields that the pattern lacks are today's. */
export const parseDate = (text: string, pattern: string, locale: LocaleName = 'zh-CN') =>
  parse(text, pattern, new Date(), { locale: locales[locale] });

export const formatISODate = (date: Date | number) => formatISO(date);
export const parseISODate = (text: string) => parseISO(text);

export const addDaysToDate = (date: Date | number, days: number) => addDays(date, days);
export const subtractDaysFromDate = (date: Date | number, days: number) => subDays(date, days);

/** Whole days from `b` to `a`. */
export const differenceInDaysBetweenDates = (a: Date | number, b: Date | number) =>
  differenceInDays(a, b);

/** Time left until `target`, for countdowns; 0 when it has passed or is no date. */
export function calculateTimestamp(target: Moment, unit: 'seconds' | 'milliseconds' = 'seconds') {
  const left = toTime(target) - Date.now();
  if (!(left > 0)) return 0;
  return unit === 'milliseconds' ? left : Math.floor(left / 1000);
}
