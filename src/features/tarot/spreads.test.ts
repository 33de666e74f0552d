/*
 * Checks the tables made from the spread layouts, and the two ways to find a spread: by exact name
 * and inside a text.
 */
import { expect, it } from 'vitest';
import { cardDescribe, cardList, cardSizeArr, spreadNameIn, spreadOf } from './spreads';

it('knows 29 spreads of one to ten cards', () => {
  expect(Object.keys(cardList)).toHaveLength(29);
  expect(Object.keys(cardDescribe)).toEqual(Object.keys(cardList));
  const counts = Object.values(cardList).map((positions) => positions.length);
  expect([Math.min(...counts), Math.max(...counts)]).toEqual([1, 10]);
});

it('keeps places, labels and their sides', () => {
  expect(cardList.单牌阵).toEqual([{ top: 512, left: 256, name: '', fontPosition: 'none' }]);
  expect(cardSizeArr.单牌阵).toEqual({ width: 120, height: 192 });
  expect(cardList.凯尔特十字牌阵?.[2]).toEqual({
    ...{ top: 370, left: 214, name: '过去', fontPosition: 'left' },
  });
  // The trailing blank is part of these names, so trimming them would break the match.
  const blanks = Object.values(cardList)
    .flat()
    .filter(({ name }) => name.endsWith(' '));
  expect(blanks).toHaveLength(6);
});

it('lays an unknown spread like 三牌阵', () => {
  expect(spreadOf('新来的牌阵')).toEqual(spreadOf('三牌阵'));
  // Each plain object inherits `constructor`, so a lookup without the own-key check would find a
  // function instead of falling back.
  expect(spreadOf('constructor').positions.map(({ name }) => name)).toEqual([
    ...['过去', '现在', '未来'],
  ]);
});

// 脱单牌阵 contains 单牌阵, so the longer name has to be tried first.
it.each([
  ['为你抽取脱单牌阵，请稍候', '脱单牌阵'],
  ['单牌阵', '单牌阵'],
  ['今天聊聊别的', undefined],
])('finds the spread in "%s"', (text, name) => {
  expect(spreadNameIn(text)).toBe(name);
});
