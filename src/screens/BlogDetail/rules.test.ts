/*
 * Pins down the number formats and the entries of the action panel at the values where they
 * change.
 */
import { expect, it } from 'vitest';
import { ActionType, entriesFor } from './actions/entries';
import { countFormat, likeCountFormat, percentOf } from './counts';

// 10000 is the one count on which the two formats differ. 129999 is 12.9999 ten-thousands and must
// not become 13.
it.each([
  [9999, '9999', '9999'],
  [10_000, '1万', '10000'],
  [10_001, '1万', '1万'],
  [129_999, '12万', '12万'],
])('writes %i as %s under a post and as %s beside a comment', (count, ofPost, ofComment) => {
  expect([countFormat(count), likeCountFormat(count)]).toEqual([ofPost, ofComment]);
});

// 66 and 33 make 99, as nothing is rounded up, and a total of 0 gives 0 instead of NaN.
it('cuts the shares of a vote', () => {
  expect([percentOf(2, 3), percentOf(1, 3), percentOf(0, 0)]).toEqual([66, 33, 0]);
});

// The labels are compared as a list, so their order counts too.
it.each([
  [{ type: ActionType.MORE, isSelfPost: true }, '微信 朋友圈 删除'],
  [{ type: ActionType.MORE, isSelfPost: false }, '微信 朋友圈 投诉'],
  [{ type: ActionType.COMMONT, isSelfPost: true }, '回复'],
  [{ type: ActionType.COMMONT, isSelfPost: false, actionOpts: [1, 2, 4] }, '微信 回复 投诉 删除'],
])('offers for %o: %s', (params, labels) => {
  expect(entriesFor({ postId: 1, ...params }).map(({ label }) => label)).toEqual(labels.split(' '));
});
