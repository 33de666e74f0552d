import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { type CommentPage, commentFirstLevel, type PostComment } from '#/api/comments';
import { setUpDrawing, shown, wait } from '#/ui/testing';
import { useFirstLevelCommonList } from './useFirstLevelCommonList';

vi.mock('#/api/comments', () => ({ commentFirstLevel: vi.fn() }));

const ask = vi.mocked(commentFirstLevel);
const page = { commentCount: 2, records: [{ id: 1 }, { id: 2 }], haveNextPage: false };
const reply = (content: CommentPage) => ({ success: true as const, content });

let write: (comment: PostComment) => void;
function Comments() {
  const { levelList, userCommentCount, unshiftLevelList } = useFirstLevelCommonList({ postId: 7 });
  write = unshiftLevelList;
  return `${levelList.map(({ id }) => id)} of ${userCommentCount}`;
}
const draw = setUpDrawing();

it('keeps what was written before the first page came', async () => {
  ask.mockImplementationOnce(() => new Promise((done) => setTimeout(done, 5000, reply(page))));
  draw(<Comments />);
  await wait(1000);
  act(() => write({ id: 9, manuallyAdd: true }));
  await wait(5000);
  expect(shown()).toBe('9,1,2 of 3');
});

it('asks again for a first page that failed once the user has commented', async () => {
  ask.mockRejectedValueOnce(new Error());
  draw(<Comments />);
  await wait(1000);
  expect(shown()).toBe(' of 0');
  ask.mockResolvedValueOnce(reply({ ...page, commentCount: 3, records: [{ id: 1 }, { id: 9 }] }));
  act(() => write({ id: 9, manuallyAdd: true }));
  await wait(1000);
  expect(shown()).toBe('9,1 of 3');
});
