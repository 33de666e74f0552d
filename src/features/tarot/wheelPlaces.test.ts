/*
 * Checks the wheel's geometry, where cards are counted from 0 and lie 4.5 degrees apart.
 */
import { expect, it } from 'vitest';
import { fromTheTop, leanOf, onWheel } from './wheelPlaces';

it('has card 61 upright at its top, until it turns', () => {
  expect(leanOf(60, 0)).toBe(0);
  expect(onWheel(60)).toEqual({ x: expect.closeTo(0), y: expect.closeTo(-600) });
  expect(leanOf(60, 10)).toBe(10);
  // 270 - 370 + 90 is -10; the wrap makes it 350, which is read as -10 again.
  expect(leanOf(60, -370)).toBe(-10);
});

it('begins with the cards in sight', () => {
  expect(new Set(fromTheTop).size).toBe(78);
  expect(fromTheTop.slice(0, 3).sort()).toEqual([59, 60, 61]);
});
