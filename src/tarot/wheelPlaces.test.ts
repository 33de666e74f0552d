/*
 * Checks the wheel's geometry at known angles, then compares the cards in sight with a plain
 * search through all 78.
 */
import { expect, it } from 'vitest';
import { cardsInSight, leanOf, onWheel } from './wheelPlaces';

it('has card 61 upright at its top, until it turns', () => {
  expect(leanOf(60, 0)).toBe(0);
  // Index 60 lies at 60 × 4.5 = 270 degrees; y grows downwards, so the top is -600.
  expect(onWheel(60)).toEqual({ x: expect.closeTo(0), y: expect.closeTo(-600) });
  expect(leanOf(60, 10)).toBe(10);
  expect(leanOf(60, -370)).toBe(-10);
});

it.each([375, 800, 1600])('shows each card near the top once, on a stage %i wide', (width) => {
  // Half a card beyond the stage's edge, but never more than the radius: 247.5 for 375, 600 for
  // 1600.
  const edge = Math.min(width / 2 + 60, 600);
  for (let turn = -400; turn <= 400; turn += 9) {
    const drawn = cardsInSight(turn, width);
    expect(new Set(drawn.map(({ view }) => view)).size).toBe(drawn.length);
    for (let card = 0; card < 78; card += 1) {
      const { x, y } = onWheel(card, turn);
      const isSeen = y < 0 && Math.abs(x) < edge;
      if (isSeen) expect(drawn.map((each) => each.card)).toContain(card);
    }
  }
});
