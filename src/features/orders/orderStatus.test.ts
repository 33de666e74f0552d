/*
 * Pins the countdown's texts: type 3 leaves out the hours, so 65 minutes read 05:00.
 */
import { expect, test } from 'vitest';
import { closingText } from './orderStatus';

test.each([
  [5, 3, '05:00'],
  [65, 3, '05:00'],
  [5, 1, '00:05:00'],
  [6000, 1, '100:00:00'],
  [0, 3, '00:00:00'],
])('%i minutes of a question of type %i read %s', (minutes, questionType, text) => {
  expect(closingText(minutes * 60_000, questionType)).toBe(text);
});
