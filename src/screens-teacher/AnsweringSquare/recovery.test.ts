/*
 * Checks the wording around whole days, where one more hour begins another.
 */
import { expect, test } from 'vitest';
import { convertRecoveryHours } from './recovery';

test.each([
  [23, '23 小时'],
  [24, '1 天'],
  [25, '2 天'],
  [48, '2 天'],
])('%i hours are "%s"', (hours, text) => {
  expect(convertRecoveryHours(hours)).toBe(text);
});
