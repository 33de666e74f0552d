/*
 * Checks the copy of a post that its cards share: quick taps must end in the state that the server
 * confirmed, and a mark made elsewhere must reach the cards already listed. The API is mocked, so
 * each test decides how a request is answered.
 */
import { expect, it, vi } from 'vitest';
import { communityPostLikeApi } from '#/api/posts';
import { copyOf, noteMark } from './postCopy';
import { normalisePosts } from './records';

vi.mock('#/api/posts', () => ({
  communityPostLikeApi: vi.fn(),
  communityPostFavoriteApi: vi.fn(),
}));
vi.mock('#/analytics', () => ({ reportBuryingPoint() {} }));
vi.mock('#/session/user', () => ({ rememberUser: () => () => true }));
vi.mock('#/shell/logger', () => ({ logger: { error() {} } }));

const fresh = () => ({
  postId: 1,
  likes: 7,
  isLike: 0,
  favorites: 0,
  isFavorite: 0,
  comments: 0,
  createTime: '',
});

// Action 1 likes and 2 takes it back; a null reply counts as refused. With [true, null] the first
// like stands at 8 and the third tap has nothing left to send.
it.each([
  { replies: [true, true, true], sent: [1, 2, 1], ends: { isLike: 1, likes: 8 } },
  { replies: [null], sent: [1], ends: { isLike: 0, likes: 7 } },
  { replies: [true, null], sent: [1, 2], ends: { isLike: 1, likes: 8 } },
  { replies: [true, true, null], sent: [1, 2, 1], ends: { isLike: 0, likes: 7 } },
])('ends three quick taps as the server has it: $replies', async ({ replies, sent, ends }) => {
  // A reset also drops one-time replies that an earlier case left unused.
  const send = vi.mocked(communityPostLikeApi).mockReset();
  for (const reply of replies) send.mockResolvedValueOnce(reply);
  const post = fresh();

  // Three taps from unliked show as liked at once, 7 + 1 = 8, though only the first request has
  // gone out.
  const taps = [1, 2, 3].map(() => copyOf(post).toggle('like'));
  expect(copyOf(post).read().likes).toBe(8);
  expect(send).toHaveBeenCalledOnce();
  const outcomes = await Promise.allSettled(taps);

  expect(send.mock.calls.map(([{ action }]) => action)).toEqual(sent);
  expect(copyOf(post).read()).toMatchObject(ends);
  // The picture viewer turns its icon once for each tap that came through.
  const turns = outcomes.filter(({ status }) => status === 'fulfilled').length;
  // An odd number of turns leaves the icon liked, an even number as it began.
  expect(turns % 2).toBe(ends.isLike);
});

// Noting the same like twice counts once, so 7 becomes 8, not 9. Another post, and an object that
// was not normalised before the note, are read back untouched.
it('takes over what the post’s own page had confirmed, until a refresh brings the post anew', async () => {
  const send = vi.mocked(communityPostLikeApi).mockReset();
  const [post, inAnotherList, other] = [fresh(), fresh(), { ...fresh(), postId: 2 }];
  normalisePosts([post, inAnotherList, other].map((post) => ({ post })));
  noteMark('1', 'like', true);
  // The card had it already.
  noteMark('1', 'like', true);
  for (const card of [post, inAnotherList])
    expect(copyOf(card).read()).toMatchObject({ postId: 1, isLike: 1, likes: 8 });
  for (const card of [other, fresh()]) expect(copyOf(card).read()).toBe(card);

  // The next tap starts from the noted like, so it sends 2 and the count returns to 7.
  send.mockResolvedValueOnce(true);
  await copyOf(post).toggle('like');
  expect(send.mock.lastCall).toEqual([{ postId: 1, action: 2 }]);
  expect(copyOf(post).read()).toMatchObject({ isLike: 0, likes: 7 });
});
