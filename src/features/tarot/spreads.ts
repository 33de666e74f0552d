import { type LabelSide, layouts, sizes } from './layouts';

export interface SpreadPosition {
  /** From the board's corner, in half design units; `left` too. */
  top: number;
  left: number;
  /** What the position means. A trailing blank belongs to it. */
  name: string;
  /** The side of the card where the name stands. */
  fontPosition: LabelSide;
}

interface SpreadDescription {
  size: keyof typeof sizes;
  nameSize: 'big' | 'small';
  describe: string;
  /** Not empty: the spread carries the pro badge. */
  level: '' | '高级' | '独家';
}

const names = Object.keys(layouts);

const bySpread = <T>(value: (name: string) => T): Record<string, T> =>
  Object.fromEntries(names.map((name) => [name, value(name)]));

/** The positions in laying order: card i of a hand lies at position i. */
export const cardList = bySpread((spread) =>
  layouts[spread]!.places.map(
    ([name, top, left, side = 'bottom']): SpreadPosition => ({
      top,
      left,
      name,
      fontPosition: side,
    }),
  ),
);

export const cardDescribe = bySpread((spread): SpreadDescription => {
  const { size, level, describe } = layouts[spread]!;
  const big = size === 'one' || size === 'two' || spread === '职业选择牌阵';
  return { size, nameSize: big ? 'big' : 'small', describe, level };
});

/** In design units. */
export const cardSizeArr = bySpread((spread) => sizes[layouts[spread]!.size]);

/** Everything about a spread. One that the server added later is laid like 三牌阵. */
export function spreadOf(name: string) {
  const known = Object.hasOwn(cardList, name) ? name : '三牌阵';
  return {
    positions: cardList[known]!,
    cardSize: cardSizeArr[known]!,
    ...cardDescribe[known]!,
  };
}

const longestFirst = [...names].sort((a, b) => b.length - a.length);

/** The spread that a text speaks of. 脱单牌阵 is not 单牌阵. */
export const spreadNameIn = (text: string) => longestFirst.find((name) => text.includes(name));
