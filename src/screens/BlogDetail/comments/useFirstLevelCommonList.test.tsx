/*
 * Tests how the first-level list copes with a comment written while its first page is late, lost
 * or refused. A tiny component draws the hook's ids and count as one text, and hands its functions
 * out to the tests.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { type CommentPage, commentFirstLevel, type PostComment } from '#/api/comments';
import { setUpDrawing, shown, wait } from '#/ui/testing';
import { useFirstLevelCommonList } from './useFirstLevelCommonList';

vi.mock('#/api/comments', () => ({ commentFirstLevel: vi.fn() }));

const ask = vi.mocked(commentFirstLevel);
const page = { commentCount: 2, records: [{ id: 1 }, { id: 2 }], haveNextPage: false };
const reply = (content: CommentPage) => ({ success: true as const, content });

/**
 * Both are set anew at each drawing, so a test calls the functions of the latest one.
 */
let write: (comment: PostComment) => void;
let scrollToEnd: () => void;
function Comments() {
  const { levelList, userCommentCount, ...list } = useFirstLevelCommonList({ postId: 7 });
  write = list.unshiftLevelList;
  scrollToEnd = () => void list.getCommonList();
  return `${levelList.map(({ id }) => id)} of ${userCommentCount}`;
}
const draw = setUpDrawing();

it('keeps what was written before the first page came', async () => {
  ask.mockImplementationOnce(() => new Promise((done) => setTimeout(done, 5000, reply(page))));
  draw(<Comments />);
  await wait(1000);
  act(() => write({ id: 9, manuallyAdd: true }));
  await wait(5000);
  // The page counted 2, and the comment written meanwhile makes it 3. It stays on top because it
  // is marked manuallyAdd.
  expect(shown()).toBe('9,1,2 of 3');
});

it.each([
  ['lost', () => Promise.reject(new Error())],
  ['refused', async () => ({ success: false as const, errorMsg: '系统繁忙' })],
])('takes the load after a first page that was %s for the first one', async (_, fail) => {
  // Two failures are needed: the load on mounting, and the one the hook starts by itself once a
  // written comment stands in a list without a first page.
  ask.mockReset().mockImplementationOnce(fail).mockImplementationOnce(fail);
  draw(<Comments />);
  await wait(1000);
  expect(shown()).toBe(' of 0');
  act(() => write({ id: 9, manuallyAdd: true }));
  await wait(1000);
  expect(shown()).toBe('9 of 1');
  // By now the server knows comment 9 too. It must be neither listed twice nor added to the 3.
  ask.mockResolvedValueOnce(reply({ ...page, commentCount: 3, records: [{ id: 1 }, { id: 9 }] }));
  act(scrollToEnd);
  await wait(1000);
  expect(shown()).toBe('9,1 of 3');
  // Each load starts from 0, although comment 9 was already the last in the list before the third.
  expect(ask.mock.calls.map(([{ lastCommentId }]) => lastCommentId)).toEqual([0, 0, 0]);
});
