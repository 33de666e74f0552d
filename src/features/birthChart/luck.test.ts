/*
 * Checks how a day is matched to a luck period, one of its years and one of that year's months,
 * all given as places in lists. Three made-up periods cover 2020 to 2026, with the same term days
 * in every year. Each test passes its own date as today, so the results don't depend on the clock.
 */
import { expect, it } from 'vitest';
import type { DayunEntry } from '#/api/birthCalendar';
import { formatMonthDay, xuanzhognDayun, xuanzhongLiunian, xuanzhongLiuyue } from './luck';

/**
 * Five terms bound four months: month 1 of 2025 runs from 5 May to 6 August.
 */
const year = (liunian_year: number) => ({
  liunian_year,
  // Four months, and the day on which the last of them ends.
  liunian_jieqi: [
    `${liunian_year}-02-04 04:02:08`,
    `${liunian_year}-05-05 20:00:00`,
    `${liunian_year}-08-07 20:00:00`,
    `${liunian_year}-11-7 20:00:00`,
    `${liunian_year + 1}-02-04 10:00:00`,
  ].map((jieqi_solar_ymdhms) => ({ jieqi_solar_ymdhms })),
});
const period = (start: string, end: string, years: number[]) => ({
  dayun_start_year: start,
  dayun_end_year: end,
  liunian_info: years.map(year),
});
/**
 * The cast is needed because these records hold only the fields that the choosing reads.
 */
const periods = [
  period('2020', '', [2020]),
  period('2021', '2023', [2021, 2022, 2023]),
  period('2024', '2026', [2024, 2025, 2026]),
] as unknown as DayunEntry[];

// 20 January 2025 lies before 4 February, so it still belongs to 2024: year 0 of period 2, last
// month 3.
it.each([
  ['the day before a term', '2025-05-04T23:59', [2, 1, 0]],
  ['the day of a term, before its hour', '2025-05-05T00:00', [2, 1, 1]],
  ['a term whose day has one digit', '2025-11-07T08:00', [2, 1, 3]],
  ['early in the year, before its first term', '2025-01-20T12:00', [2, 0, 3]],
  ['the January in which a new period seems to have begun', '2024-01-20T12:00', [1, 2, 3]],
  ['a period of one year, without an end', '2020-08-20T12:00', [0, 0, 2]],
  ['after the last period', '2040-08-20T12:00', [0, 0, 0]],
])('begins with the present: %s', (_, now, [period, year, month]) => {
  expect(xuanzhognDayun(periods, new Date(now))).toEqual({ period, year, month });
});

it('chooses anew within what is tapped', () => {
  const today = new Date('2025-08-20T12:00');
  const luck = { period: 2, year: 1, month: 2 };
  const first = { period: 1, year: 0, month: 0 };
  // Period 1 ends with 2023 and can't hold August 2025, so year and month fall back to 0.
  expect(xuanzhongLiunian(periods, { ...luck, period: 1 }, today)).toEqual(first);
  expect(xuanzhongLiunian(periods, { ...first, period: 2 }, today)).toEqual(luck);
  expect(xuanzhongLiuyue(periods, { ...luck, year: 2 }, today).month).toBe(0);
  // 20 August follows the term of 7 August, hence month 2.
  expect(xuanzhongLiuyue(periods, { ...luck, year: 1, month: 0 }, today)).toEqual(luck);
});

it('writes the day of a term', () => {
  expect(formatMonthDay('2025-02-03 22:10:25')).toBe('2/3');
  expect(formatMonthDay('立春')).toBe('');
});
