/*
 * Pins the rounding: 1.15 is stored slightly too low and gives 1.1, exact 1.25 gives 1.3.
 */
import { expect, it } from 'vitest';
import { unlockCount } from './unlockCount';

it.each([
  [null, '0'],
  [10_000, '10000'],
  [10_001, '1.0 万'],
  [11_500, '1.1 万'],
  [12_500, '1.3 万'],
  [20_000, '2.0 万'],
])('%s buyers are "%s"', (count, text) => {
  expect(unlockCount(count)).toBe(text);
});
