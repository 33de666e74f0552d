import type { BaziDetailChart, DayunEntry, LiunianEntry } from '#/api/birthCalendar';

/** The chosen luck period, its year and that year's month: places in their lists. */
export interface Luck {
  period: number;
  year: number;
  month: number;
}

/** The years before the first luck period count as one, too. */
export const periodsOf = ({ detail_info }: BaziDetailChart) => [
  detail_info.dayun_born_info,
  ...detail_info.dayun_info,
];

/** What the lists hold at the chosen places. */
export function chosenLuck(periods: DayunEntry[], { period, year, month }: Luck) {
  const dayun = periods[period];
  const liunian = dayun?.liunian_info[year];
  return { dayun, liunian, liuyue: liunian?.liuyue_info[month] };
}

const orFirst = (index: number) => Math.max(index, 0);

/** A year begins with its first term, some weeks into that of the calendar. */
function yearOf(periods: DayunEntry[], today: Date) {
  const present = periods
    .flatMap(({ liunian_info }) => liunian_info)
    .find(({ liunian_jieqi }) => monthOf(liunian_jieqi, today) >= 0);
  return Number(present?.liunian_year ?? today.getFullYear());
}

/** Chooses the period, year and month that hold today. */
export function xuanzhognDayun(periods: DayunEntry[], today = new Date()) {
  const thisYear = yearOf(periods, today);
  const period = periods.findIndex(
    ({ dayun_start_year: start, dayun_end_year: end }) =>
      Number(start) <= thisYear && thisYear <= Number(end || start),
  );
  return xuanzhongLiunian(periods, { period: orFirst(period), year: 0, month: 0 }, today);
}

/** Chooses year and month anew for the period: today's if it holds them, else the first ones. */
export function xuanzhongLiunian(periods: DayunEntry[], luck: Luck, today = new Date()) {
  const thisYear = yearOf(periods, today);
  const years = periods[luck.period]?.liunian_info ?? [];
  const year = years.findIndex(({ liunian_year }) => Number(liunian_year) === thisYear);
  return xuanzhongLiuyue(periods, { ...luck, year: orFirst(year) }, today);
}

/** Chooses the month anew for the year. */
export function xuanzhongLiuyue(periods: DayunEntry[], luck: Luck, today = new Date()): Luck {
  const terms = periods[luck.period]?.liunian_info[luck.year]?.liunian_jieqi;
  return terms?.length ? { ...luck, month: orFirst(monthOf(terms, today)) } : luck;
}

/**
 * Below 0 when today lies in another year. On the day of a term its own month has begun, and the
 * last term only ends the year.
 */
function monthOf(terms: LiunianEntry['liunian_jieqi'], today: Date) {
  const now = dayNumber([today.getFullYear(), today.getMonth() + 1, today.getDate()]);
  const starts = (terms ?? []).map((term) => dayNumber(dateIn(term.jieqi_solar_ymdhms)));
  return starts.findIndex((start, index) => start <= now && now < (starts[index + 1] ?? start));
}

const dateIn = (time = '') => /(\d{4})-(\d{1,2})-(\d{1,2})/.exec(time)?.slice(1).map(Number) ?? [];

/** Grows from day to day. */
const dayNumber = ([year = 0, month = 0, day = 0]: number[]) => (year * 100 + month) * 100 + day;

/** "2025-02-03 22:10:25" → "2/3" */
export const formatMonthDay = (time?: string) => dateIn(time).slice(1).join('/');
