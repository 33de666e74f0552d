/*
 * Checks where a tap on a message leads: which comment ids are pinned, and when the user is told
 * that something is deleted. Navigation and toast are mocks, and fake timers let the delayed toast
 * be checked without waiting.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { navigate } from '#/navigation/service';
import { showToast } from '#/shell/toast';
import { msgItemClick, openLiked, type PostMessage } from './opening';

vi.mock('#/navigation/service', () => ({ navigate: vi.fn() }));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));

beforeEach(() => {
  vi.clearAllMocks();
  vi.useFakeTimers();
});
afterEach(() => void vi.useRealTimers());

/**
 * Describes a message about a comment that still stands; `post` is spread last, so each case names
 * only what differs.
 */
const message = (post: Partial<PostMessage['post']>, productType = 2): PostMessage => ({
  id: 1,
  actionType: 1,
  productType,
  user: { userId: 5 },
  post: {
    postId: 7,
    postStatus: 2,
    actionTime: '',
    commentStatus: 1,
    actionCommentId: 30,
    actionCommentStatus: 1,
    ...post,
  },
});

const reply = { commentId: 20, commentLevel: 2, parentCommentId: 10 };

// With comment 10 as parent, `openLiked` pins the user's reply 20 beneath it, and `msgItemClick`
// the other user's 30. Without any thread, 30 is itself the first level. An undefined id also
// matches a key that is left out.
it.each([
  [openLiked, { commentId: 10, commentLevel: 1 }, 10, undefined],
  [openLiked, reply, 10, 20],
  [msgItemClick, { commentId: null }, 30, undefined],
  [msgItemClick, { commentId: 10 }, 10, 30],
  [msgItemClick, reply, 10, 30],
])('%o pins the thread of %o', (open, post, topFirstLevelId, topSecondLevelId) => {
  open(message(post));
  expect(navigate).toHaveBeenCalledWith('BlogDetail', {
    postId: 7,
    topFirstLevelId,
    topSecondLevelId,
    fromType: 'comment',
  });
});

// Each opener looks at a different status: `openLiked` at that of the user's comment,
// `msgItemClick` at that of the other user's. The ids from `reply` must not be passed on.
it.each([
  [openLiked, { commentStatus: 0 }],
  [msgItemClick, { actionCommentStatus: 0 }],
])('%o opens the post of a deleted comment, and says so a second later', (open, post) => {
  open(message({ ...reply, ...post }));
  expect(navigate).toHaveBeenCalledWith('BlogDetail', { postId: 7, fromType: 'comment' });
  expect(showToast).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1000);
  expect(showToast).toHaveBeenCalledWith('原内容已删除');
});

it.each([
  [openLiked, 1],
  [openLiked, 2],
  [msgItemClick, 1],
])('%o opens no deleted post', (open, productType) => {
  open(message({ postStatus: 4 }, productType));
  expect(navigate).not.toHaveBeenCalled();
  expect(showToast).toHaveBeenCalledWith('原内容已删除');
});
