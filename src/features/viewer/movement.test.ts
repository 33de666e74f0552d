/*
 * Checks the viewer's gesture arithmetic with plain numbers, without gestures or a screen.
 */
import { expect, it } from 'vitest';
import { draggedSideways, resisted, restingPage, room, scaled } from './movement';

it('zooms around the fingers', () => {
  const before = { scale: 1, x: 20, y: -10 };
  const fingers = { x: 80, y: 50 };
  const after = scaled(before, 2.5, fingers);
  const under = ({ scale, x, y }: typeof before) => [
    (fingers.x - x) / scale,
    (fingers.y - y) / scale,
  ];
  // The picture point under the fingers is (60, 60) before and after: x moves from 20 to -70, and
  // (80 + 70) / 2.5 is 60 again.
  expect(under(after)).toEqual(under(before));
});

it('moves the row only where the picture has no room left, and the row back first', () => {
  // A width of 375 at scale 2 leaves (750 - 375) / 2 = 187.5 to either side.
  const space = room(375, 2, 375);
  let at = { x: 0, pushed: 0 };
  // The second step wants -220: the picture stops at -187.5 and the row takes -32.5. The next 30
  // go to the row alone, and of the following 20 it takes its last 2.5 before the picture moves.
  const path = [-100, -120, 30, 20, 10].map((by) => {
    at = draggedSideways(at.x, space, at.pushed, by);
    return [at.x, at.pushed];
  });
  expect(path).toEqual([
    [-100, 0],
    [-187.5, -32.5],
    [-187.5, -2.5],
    [-170, 0],
    [-160, 0],
  ]);
});

it.each([
  ['a short way springs back', 2.3, 2, 0, 2],
  ['more than half turns', 2.6, 2, 0, 3],
  ['a flick turns', 2.1, 2, 3, 3],
  ['a flick back takes it back', 2.6, 2, -3, 2],
  ['a flick turns one page only', 3.4, 2, 9, 3],
  ['nothing after the last', 4.4, 4, 3, 4],
  ['nothing before the first', -0.7, 0, -3, 0],
])('%s', (_, position, from, speed, page) => {
  expect(restingPage(position, from, speed, 4)).toBe(page);
});

it('resists beyond the ends', () => {
  // Only the part beyond an end is divided by three: -0.75 becomes -0.25, and 4.75 becomes 4 +
  // 0.25.
  expect([-0.75, 2.5, 4.75].map((position) => resisted(position, 4))).toEqual([-0.25, 2.5, 4.25]);
});
