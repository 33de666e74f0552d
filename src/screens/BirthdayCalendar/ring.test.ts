/*
 * Checks that ringLevel measures shares against the largest and rounds up to fives: 25 beside 30
 * is 83 percent, so 85; all zeros stay 0.
 */
import { expect, it } from 'vitest';
import { elements, ringLevel, type Shares } from './ring';

it.each([
  [
    [30, 25, 20, 15, 10],
    [100, 85, 70, 50, 35],
  ],
  [
    [40, 40, 0, 0.1, 2],
    [100, 100, 0, 0, 5],
  ],
  [
    [0, 0, 0, 0, 0],
    [0, 0, 0, 0, 0],
  ],
])('fills the ring by the largest share: %j', (shares, levels) => {
  const data = Object.fromEntries(
    elements.map(({ key }, index) => [key, { proportion: shares[index] }]),
  ) as unknown as Shares;
  expect(elements.map(({ key }) => ringLevel(data, key))).toEqual(levels);
});
