/*
 * Checks how shares are brought to 100 and where the ring and its labels come to lie. The layouts
 * use a box of 340 by 150, so the centre is at 170, 75 and the outer radius is 0.7 * 75 = 52.5.
 */
import { describe, expect, it } from 'vitest';
import { adjustPercentages, pieLayout } from './pieLayout';

const shares = (...values: number[]) =>
  values.map((value, index) => ({ value, type: '行星', name: String(index) }));
const valuesOf = (items: { value: number }[]) => items.map(({ value }) => Number(value.toFixed(4)));

describe('adjustPercentages', () => {
  // The fifth row adds up to 100.8, which rounds to one step: 33.6 is 0.4 from whole, so it sorts
  // first and loses the point. An excess of 0.5 rounds to 1, but -0.5 rounds to zero steps.
  it.each([
    ['nothing', [], []],
    ['one too much', [41, 30, 30], [40, 30, 30]],
    ['two missing', [40, 30, 28], [42, 30, 28]],
    ['a sum that is right', [20, 50, 30], [20, 50, 30]],
    ['the furthest from whole first', [33.2, 33.6, 34], [32.6, 33.2, 34]],
    ['halves go up', [50.25, 50.25], [49.25, 50.25]],
    ['and less than half is left', [49.75, 49.75], [49.75, 49.75]],
  ])('%s', (_, before, after) => {
    const items = shares(...before);
    expect(adjustPercentages(items)).toBe(items);
    expect(valuesOf(items)).toEqual(after);
  });
});

describe('pieLayout', () => {
  const layout = (...values: number[]) => pieLayout(shares(...values), 6, 340, 150);

  it('draws a single share as a full ring, with its label at the right', () => {
    const { segments, labels } = layout(100);
    expect(segments[0]?.path.match(/A/g)).toHaveLength(4);
    // The middle of a full turn is straight down, 75 + 52.5, and that angle still counts as right.
    expect(labels).toMatchObject([{ isRight: true, anchor: [170, 127.5] }]);
  });

  it('goes round the palette and round the ring', () => {
    const { segments, labels } = layout(25, 25, 50);
    expect(segments.map(({ colors }) => colors[0])).toEqual(['#b1295f', '#ea7065', '#a9d1d3']);
    expect(labels.map(({ isRight }) => isRight)).toEqual([true, true, false]);
  });

  it('keeps labels of one side apart, in the order of their segments', () => {
    const levels = layout(91, 3, 3, 3)
      .labels.slice(1)
      .map(({ level }) => level);
    // All three start at the same topmost level, the last segment highest; each next one moves
    // down by 2 * 14.4 + 10 + 5.
    expect(levels[1]! - levels[2]!).toBeCloseTo(43.8);
    expect(levels[0]! - levels[1]!).toBeCloseTo(43.8);
  });
});
