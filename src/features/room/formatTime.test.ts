/*
 * Pins the clock's format on both sides of the hour, where hours first appear.
 */
import { expect, test } from 'vitest';
import { formatTime } from './formatTime';

test.each([
  [0, '00:00'],
  [75, '01:15'],
  [3599, '59:59'],
  [3600, '01:00:00'],
  [3725, '01:02:05'],
  [360_000, '100:00:00'],
])('%i seconds read %s', (seconds, text) => expect(formatTime(seconds)).toBe(text));
