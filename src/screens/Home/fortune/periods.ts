export enum TabsEnum {
  DAY = 'day',
  WEEK = 'week',
  MOON = 'moon',
}

/** A day, week or month, as the date strip shows it and as the server is asked for it. */
export interface Period {
  kind: TabsEnum;
  /** 0 is the current one, -1 the one before. */
  offset: number;
  label: string;
  /** Of its pill, in design lengths. */
  width: number;
  /** yyyy-MM-dd, of a week its Monday; yyyy-MM for a month. */
  date: string;
  /** The same as the reports write it. */
  reported: string;
}

/** As the server and the reports count them. */
export const periodTypes = { [TabsEnum.DAY]: 1, [TabsEnum.WEEK]: 2, [TabsEnum.MOON]: 3 };

const padded = (value: number) => String(value).padStart(2, '0');
const monthOf = (date: Date) => date.getMonth() + 1;
const monthText = (date: Date) => `${date.getFullYear()}-${padded(monthOf(date))}`;
const dayText = (date: Date) => `${monthText(date)}-${padded(date.getDate())}`;

/** By the calendar: a day on which the clocks change is one day too. */
const daysAfter = (date: Date, days: number) =>
  new Date(date.getFullYear(), date.getMonth(), date.getDate() + days, 12);
const mondayOf = (date: Date) => daysAfter(date, -((date.getDay() + 6) % 7));

function dayAt(today: Date, offset: number) {
  const day = daysAfter(today, offset);
  const texts = { date: dayText(day), reported: dayText(day) };
  if (offset === 0) return { ...texts, label: '今', width: 40 };
  if (day.getDate() > 1) return { ...texts, label: padded(day.getDate()), width: 40 };
  if (monthOf(day) > 1) return { ...texts, label: `${monthOf(day)}月`, width: 40 };
  return { ...texts, label: String(day.getFullYear()), width: 60 };
}

function weekAt(today: Date, offset: number) {
  const monday = daysAfter(mondayOf(today), 7 * offset);
  const ends = [monday, daysAfter(monday, 6)];
  const name = ['上周', '本周', '下周'][offset + 1];
  return {
    date: dayText(monday),
    reported: ends.map((end) => `${end.getFullYear()}-${monthOf(end)}-${end.getDate()}`).join('~'),
    label: name ?? ends.map((end) => `${monthOf(end)}.${padded(end.getDate())}`).join('-'),
    width: name ? 40 : 75,
  };
}

function monthAt(today: Date, offset: number) {
  const first = new Date(today.getFullYear(), today.getMonth() + offset, 1, 12);
  const texts = { date: monthText(first), reported: monthText(first) };
  if (offset === 0) return { ...texts, label: '本月', width: 40 };
  if (monthOf(first) > 1) return { ...texts, label: `${monthOf(first)}月`, width: 40 };
  return { ...texts, label: `${first.getFullYear()}年1月`, width: 70 };
}

const makers = { [TabsEnum.DAY]: dayAt, [TabsEnum.WEEK]: weekAt, [TabsEnum.MOON]: monthAt };

export const periodAt = (kind: TabsEnum, today: Date, offset: number): Period => ({
  kind,
  offset,
  ...makers[kind](today, offset),
});

const DAY = 86_400_000;

/** The offset of the period that holds a birth date. One that is unknown or yet to come sets no limit. */
export function earliestOffset(kind: TabsEnum, today: Date, birthday?: string | null) {
  const [, year, month, day] = /^(\d{4})-(\d\d?)-(\d\d?)$/.exec(birthday ?? '') ?? [];
  const born = new Date(Number(year), Number(month) - 1, Number(day), 12);
  const daysBetween = (from: Date, to: Date) => Math.round((+to - +from) / DAY);
  const days = daysBetween(daysAfter(today, 0), born);
  if (!(days <= 0)) return Number.NEGATIVE_INFINITY;

  if (kind === TabsEnum.DAY) return days;
  if (kind === TabsEnum.WEEK) return daysBetween(mondayOf(today), mondayOf(born)) / 7;
  return 12 * (born.getFullYear() - today.getFullYear()) + born.getMonth() - today.getMonth();
}
