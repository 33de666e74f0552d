/*
 * Pins down the date, duration and retry helpers against one frozen moment. The tests share `now`,
 * which the fake clock is set to before each of them, so countdowns, today's date and retry
 * intervals come out exact without real waiting.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { DateTimeUtils } from './clock';
import {
  calculateTimestamp,
  differenceInDaysBetweenDates,
  formatDate,
  getTodayDate,
  parseDate,
} from './dates';
import { formatTime, formatTimeLink } from './durations';
import { executeWithRetry } from './timing';

/**
 * Local time, with months counted from 0, so 11 is December. The odd 7 milliseconds make rounding
 * visible in the countdowns.
 */
const now = new Date(2026, 11, 26, 20, 5, 9, 7);

// Replaces both Date and setTimeout, so the retry test below can move time by hand.
beforeEach(() => {
  vi.useFakeTimers({ now });
});
afterEach(() => {
  vi.useRealTimers();
});

// Seconds are cut, not rounded: 20:05:10 is 993 ms after `now`, which gives 0 whole seconds.
// "2027/1/5 8:03" is read only after its slashes become dashes and its single digits get a leading
// zero.
it.each([
  [now.getTime() + 1500, 1, 1500],
  [now.getTime() - 1, 0, 0],
  ['2026-12-26 20:05:10', 0, 993],
  ['2026/12/26 20:05:11', 1, 1993],
  ['2027/1/5 8:03', 820_670, 820_670_993],
  [now.toISOString(), 0, 0],
  ['no date', 0, 0],
  ['', 0, 0],
  [null, 0, 0],
])('counts down to %s', (target, seconds, milliseconds) => {
  expect(calculateTimestamp(target)).toBe(seconds);
  expect(calculateTimestamp(target, 'milliseconds')).toBe(milliseconds);
});

it('formats and reads dates', () => {
  expect(getTodayDate()).toBe('2026-12-26');
  expect(formatDate(now, 'M月d日 EEEE')).toBe('12月26日 星期六');
  expect(formatDate(now, 'EEEE', 'en-US')).toBe('Saturday');
  expect(formatDate('no date')).toBe('');
  expect(parseDate('08:30', 'HH:mm')).toEqual(new Date(2026, 11, 26, 8, 30));
  // From the 24th at 21:00 to the 26th at 20:05 is a little over 47 hours, so just one full day
  // counts although the calendar dates lie two apart.
  expect(differenceInDaysBetweenDates(now, new Date(2026, 11, 24, 21))).toBe(1);
  expect(DateTimeUtils.getCurrentFormattedTime()).toBe('2026-12-26 20:05:09.007');
});

// "HH" pads to two digits but never cuts: 360000.9 is floored to 360000 seconds, which is 100
// hours.
it.each([
  [125, 'MM:SS', '02:05'],
  [3725, 'H:MM:SS', '1:02:05'],
  [360_000.9, 'HH:M:S', '100:0:0'],
])('shows %d seconds as %s', (seconds, pattern, expected) => {
  expect(formatTime(seconds, pattern)).toBe(expected);
});

it.each([
  [0, '0秒'],
  [undefined, '0秒'],
  [59, '59秒'],
  [60, '1分'],
  [65, '1分05秒'],
  [3600, '1小时'],
  [3665, '1小时01分'],
])('says %s seconds as %s', (seconds, expected) => {
  expect(formatTimeLink(seconds)).toBe(expected);
});

// The first call comes at once, the others after 1000 and 2000 ms; the remaining time shows that
// no fourth follows. Returning true asks for another try, so `succeeding` returns false.
it('tries again at intervals, up to the limit or the first success', () => {
  const failing = vi.fn(() => true);
  executeWithRetry(failing, { retryLimit: 3 });
  expect(failing).toHaveBeenCalledTimes(1);
  vi.advanceTimersByTime(1000);
  expect(failing).toHaveBeenCalledTimes(2);
  vi.advanceTimersByTime(9000);
  expect(failing).toHaveBeenCalledTimes(3);

  const succeeding = vi.fn(() => false);
  executeWithRetry(succeeding, { retryLimit: 3 });
  vi.advanceTimersByTime(9000);
  expect(succeeding).toHaveBeenCalledTimes(1);
});
