/*
 * Pins the two rules by which an application decides what is lacking and which coupon comes first.
 */
import { expect, test } from 'vitest';
import type { RoomCoupon } from '#/api/coupons';
import { firstChoice, missingCoins } from './rules';

test.each([
  [6, 0, '30.00'],
  [6, 12.1, '17.90'],
  [6, 30, '0.00'],
  [6, 30.01, undefined],
  // Five times 0.57 is a little less than 2.85 to a computer.
  [0.57, 2.85, '0.00'],
  [0, 0, '0.00'],
])('at %d a minute a balance of %d lacks %s', (price, balance, missing) => {
  expect(missingCoins(price, balance)).toBe(missing);
});

// The last default wins, so two marks give place 2; without marks the first is taken. For an empty
// list `coupons[-1]` is undefined, as the result must be.
test.each([
  [[false, true, true, false], 2],
  [[false, false], 0],
  [[], -1],
])('of the coupons marked %j number %d is chosen', (marks, place) => {
  const coupons = marks.map((isDefault) => ({ isDefault }) as RoomCoupon);
  expect(firstChoice(coupons)).toBe(coupons[place]);
});
