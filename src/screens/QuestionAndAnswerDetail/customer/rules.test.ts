/*
 * Checks the words and offers of `waitingNews` and the follow-ups of `followUpOf` against tables
 * of cases.
 */
import { expect, it } from 'vitest';
import { followUpOf } from './actions';
import { waitingNews } from './waitingNews';

it.each([
  [3, 1, '已为您找到其他咨询师', 'others'],
  [3, 2, '已为您找到其他咨询师', 'others'],
  [1, 1, '已退还璐米币', 'complaint'],
  [4, 1, '已退还璐米币', 'complaint'],
  [2, 2, '24小时内未解答，可', 'complaint'],
  [3, 0, '预计30分钟内回复', undefined],
  [4, 0, '预计30分钟内回复', undefined],
  [1, 0, '24小时后未解答将为您退回璐米币', undefined],
])('a question of type %i with complaint %i reads "%s"', (type, complaint, text, kind) => {
  const { lines, offer } = waitingNews(type, complaint);
  // Lines and lead are joined because either may hold the text: type 2 with complaint 2 has no
  // lines and says it all in the lead. `join` turns a missing lead into nothing.
  expect([...lines, offer?.lead].join('')).toContain(text);
  expect(offer?.kind).toBe(kind);
});

it.each([
  [1, 1, { title: '追问', isFree: true }],
  [1, 2, { title: '追问建议', isFree: false }],
  [1, 0, { title: '追问', isFree: false }],
  [0, 2, { title: '追问建议', isFree: false }],
  [0, 1, undefined],
])('canProbe %i with probeType %i offers %o', (canProbe, probeType, offer) => {
  expect(followUpOf({ canProbe, probeType })).toEqual(offer);
});
