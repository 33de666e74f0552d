/*
 * Checks the centred cut that middleOf computes, listed as left, top, width and height.
 */
import { expect, test } from 'vitest';
import { middleOf } from './pictures';

// For 101 by 98 the scale is min(101/570, 98/980) = 0.1, giving 57 by 98 and a left edge of (101 -
// 57) / 2 = 22. The single pixel's height would round to 0 and is raised to 1.
test.each([
  ['a wide photo to a square', [400, 300], [300, 300], [50, 0, 300, 300]],
  ['an upright photo to a wide shape', [1960, 4000], [980, 570], [0, 1430, 1960, 1140]],
  ['a small photo to an upright shape', [101, 98], [570, 980], [22, 0, 57, 98]],
  ['a single pixel', [1, 1], [980, 200], [0, 0, 1, 1]],
] as const)('cuts %s', (_title, [width, height], shape, part) => {
  const middle = middleOf({ width, height }, { width: shape[0], height: shape[1] });
  expect([middle.originX, middle.originY, middle.width, middle.height]).toEqual(part);
});
