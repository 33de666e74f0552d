/*
 * Checks that moves carry over month and year ends, backwards too, and that a day the target lacks
 * spills onward.
 */
import { expect, it } from 'vitest';
import { moveMoment } from './moment';

it.each([
  ['2024-01-31 10:00', 'month', 1, '2024-03-02 10:00'],
  ['2024-02-29 08:00', 'year', 1, '2025-03-01 08:00'],
  ['2024-03-05 08:00', 'week', -1, '2024-02-27 08:00'],
  ['2024-12-31 23:59', 'minute', 1, '2025-01-01 00:00'],
] as const)('from %s by %s × %d', (from, unit, count, to) => {
  expect(moveMoment(from, unit, count)).toBe(to);
});
