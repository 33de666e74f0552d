/*
 * Checks layBoard against real spreads with a hand of three cards: exact places on a tall screen,
 * empty slots where cards run out, and room for the tip on a short one. size is mocked as the
 * identity, so the expected numbers are plain design units.
 */
import { expect, it, vi } from 'vitest';
import { allCard } from '#/features/tarot/deck';
import { cardList, spreadOf } from '#/features/tarot/spreads';
import { layBoard, tip } from './board';

/** A screen 375 wide. */
vi.mock('#/platform/windowSize', () => ({ size: (length: number) => length }));

const hand = allCard.slice(0, 3);

it('lays the hand out in order, as designed on a tall screen', () => {
  const slots = layBoard(spreadOf('三牌阵'), hand, 812);
  expect(slots.map(({ x, y }) => [x, y])).toEqual([
    [40, 275],
    [148, 275],
    [256, 275],
  ]);
  expect(slots.map(({ backUrl }) => backUrl?.split('/').pop())).toEqual(hand.map(({ src }) => src));
});

it('leaves positions empty for which the hand has no card', () => {
  const slots = layBoard(spreadOf('凯尔特十字牌阵'), hand, 812);
  expect(slots.map(({ backUrl }) => Boolean(backUrl))).toEqual([
    ...[true, true, true],
    ...Array(7).fill(false),
  ]);
});

it.each(Object.keys(cardList))('keeps %s clear of the tip on a small phone', (name) => {
  // Three cards are enough for every spread, since layBoard places positions without a card too.
  const ends = layBoard(spreadOf(name), hand, 667).map(({ y, height }) => y + height);
  // 667 - 216 - 44 = 407 is the tip's upper edge; the hundredth allows for floating-point
  // rounding.
  expect(Math.max(...ends)).toBeLessThan(667 - tip.bottom - tip.height + 0.01);
});
