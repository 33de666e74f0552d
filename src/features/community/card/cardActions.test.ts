/*
 * Checks how many reports a card sends when its post is opened and then its comments, depending on
 * the post's type and on whether it is one's own.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { reportBuryingPoint } from '#/analytics';
import { PostType } from '#/api/postCodes';
import { normalisePosts } from '../records';
import { cardActions } from './cardActions';

vi.mock('#/analytics', () => ({ reportBuryingPoint: vi.fn() }));
vi.mock('#/features/viewer/imageUtils', () => ({}));
vi.mock('#/navigation/service', () => ({ NavigationService: { navigate() {} } }));
vi.mock('#/navigation/rememberPage', () => ({ rememberPage: () => () => true }));
// Lets the comment through, so that `handleMessagePress` gets as far as its report.
vi.mock('../checkBlack', () => ({ COMMENTS_CLOSED: '', checkBlack: async () => true }));
vi.mock('../openAuthor', () => ({}));

// Counts would add up over the cases without this. `void` matters: Vitest runs a function returned
// from `beforeEach` as a clean-up, and `mockClear` returns the mock.
beforeEach(() => void vi.mocked(reportBuryingPoint).mockClear());

// The last column is the count: 2 is one report for the post and one for the comments.
test.each([
  ["one's own tree-hole post", PostType.ANONYMOUS, 1, 0],
  ["somebody else's tree-hole post", PostType.ANONYMOUS, 0, 2],
  ["one's own open post", PostType.DYNAMIC, 1, 2],
])('%s is in so many reports', async (_, type, isOwn, count) => {
  const numbers = { likes: 0, isLike: 0, favorites: 0, isFavorite: 0, comments: 0 };
  const post = { postId: 7, type, isOwn, createTime: '', ...numbers };
  const actions = cardActions(normalisePosts([{ post, user: { userId: 8 } }])[0]!, '我的动态');
  actions.openPost();
  await actions.handleMessagePress();
  expect(reportBuryingPoint).toHaveBeenCalledTimes(count);
});
