/*
 * Checks the labels, widths and dates of the periods and how far back the date strip reaches,
 * chiefly where months, years and weeks meet.
 */
import { expect, test } from 'vitest';
import { earliestOffset, periodAt, TabsEnum } from './periods';

const { DAY, WEEK, MOON } = TabsEnum;
/**
 * Without a zone the text is read as local time; so late in the evening, a slip into UTC could
 * land on another day.
 */
const on = (day: string, time = '23:30') => new Date(`${day}T${time}`);

test.each([
  [DAY, '2025-12-01', 0, '今', 40, '2025-12-01'],
  [DAY, '2025-11-30', 1, '12月', 40, '2025-12-01'],
  [DAY, '2025-11-30', 5, '05', 40, '2025-12-05'],
  [DAY, '2025-12-31', 1, '2026', 60, '2026-01-01'],
  [DAY, '2024-03-01', -1, '29', 40, '2024-02-29'],
  // A Sunday ends its week.
  [WEEK, '2025-12-07', 0, '本周', 40, '2025-12-01'],
  [WEEK, '2025-12-08', -1, '上周', 40, '2025-12-01'],
  [WEEK, '2025-12-08', 1, '下周', 40, '2025-12-15'],
  [WEEK, '2025-12-08', 3, '12.29-1.04', 75, '2025-12-29'],
  [WEEK, '2025-12-08', -2, '11.24-11.30', 75, '2025-11-24'],
  [MOON, '2026-01-31', 0, '本月', 40, '2026-01'],
  [MOON, '2026-01-31', 1, '2月', 40, '2026-02'],
  [MOON, '2025-12-31', 1, '2026年1月', 70, '2026-01'],
])('%s from %s by %i is "%s"', (kind, today, offset, label, width, date) => {
  expect(periodAt(kind, on(today), offset)).toMatchObject({ label, width, date });
});

test('a week is reported by its ends, without zeros', () => {
  expect(periodAt(WEEK, on('2025-12-03'), 0).reported).toBe('2025-12-1~2025-12-7');
});

// The last three rows set no limit: a birth date still to come, one that doesn't parse, and none.
// For months, November 2024 seen from December 2025 is 12 * -1 + 10 - 11 = -13.
test.each([
  [DAY, '2025-12-10', 0],
  [DAY, '2025-11-30', -10],
  [DAY, '2025-05-24', -200],
  [WEEK, '2025-12-08', 0],
  [WEEK, '2025-12-07', -1],
  [MOON, '2025-12-01', 0],
  [MOON, '2024-11-30', -13],
  [DAY, '2025-12-11', -Infinity],
  [WEEK, '99999', -Infinity],
  [MOON, undefined, -Infinity],
])('the %s strip of somebody born on %s begins at %d', (kind, birthday, offset) => {
  // Both ends of the day must agree, as offsets count calendar days and not elapsed hours.
  for (const time of ['00:10', '23:50'])
    expect(earliestOffset(kind, on('2025-12-10', time), birthday)).toBe(offset);
});
