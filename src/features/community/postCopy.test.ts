import { expect, it, vi } from 'vitest';
import { communityPostLikeApi } from '#/api/posts';
import { copyOf } from './postCopy';

vi.mock('#/api/posts', () => ({
  communityPostLikeApi: vi.fn(),
  communityPostFavoriteApi: vi.fn(),
}));
vi.mock('#/analytics', () => ({ reportBuryingPoint() {} }));
vi.mock('#/session/user', () => ({ rememberUser: () => () => true }));
vi.mock('#/shell/logger', () => ({ logger: { error() {} } }));

it.each([
  { replies: [true, true, true], sent: [1, 2, 1], ends: { isLike: 1, likes: 8 } },
  { replies: [null], sent: [1], ends: { isLike: 0, likes: 7 } },
  { replies: [true, null], sent: [1, 2], ends: { isLike: 1, likes: 8 } },
  { replies: [true, true, null], sent: [1, 2, 1], ends: { isLike: 0, likes: 7 } },
])('ends three quick taps as the server has it: $replies', async ({ replies, sent, ends }) => {
  const send = vi.mocked(communityPostLikeApi).mockReset();
  for (const reply of replies) send.mockResolvedValueOnce(reply);
  const post = {
    postId: 1,
    likes: 7,
    isLike: 0,
    favorites: 0,
    isFavorite: 0,
    comments: 0,
    createTime: '',
  };

  const taps = [1, 2, 3].map(() => copyOf(post).toggle('like'));
  expect(copyOf(post).read().likes).toBe(8);
  expect(send).toHaveBeenCalledOnce();
  const outcomes = await Promise.allSettled(taps);

  expect(send.mock.calls.map(([{ action }]) => action)).toEqual(sent);
  expect(copyOf(post).read()).toMatchObject(ends);
  // The picture viewer turns its icon once for each tap that came through.
  const turns = outcomes.filter(({ status }) => status === 'fulfilled').length;
  expect(turns % 2).toBe(ends.isLike);
});
