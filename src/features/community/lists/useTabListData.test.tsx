/*
 * Plays `useTabListData` through awkward orders of requests. The mocked API parks each request in
 * `calls`, in the order sent, and a test settles them by index in whatever order it likes. `Lists`
 * hands out the hook's latest result at each render, so a step has to read `lists` anew.
 */
import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { setUpDrawing } from '#/ui/testing';
import { notePostDeleted } from '../deletedPosts';
import { useTabListData } from './useTabListData';

/**
 * Hoisted, since `vi.mock` factories run before the module's own constants exist.
 */
const calls = vi.hoisted(
  () => [] as { pageNo: number; answer(reply: object): void; fail(): void }[],
);
vi.mock('#/api/posts', () => ({
  postsApi: ({ data }: { data: { pageNo: number } }) =>
    new Promise((answer, fail) => calls.push({ pageNo: data.pageNo, answer, fail })),
}));
vi.mock('#/shell/logger', () => ({ logger: { error() {} } }));

const draw = setUpDrawing();
beforeEach(() => void calls.splice(0));

let lists: ReturnType<typeof useTabListData>;
function Lists() {
  lists = useTabListData([{ key: 'all' }], '/list', {});
  return null;
}
/**
 * Does not wait for the step itself: a load settles only once its request is answered, which a
 * later step does.
 */
const then = (step: () => unknown) => act(async () => void step());
const load = () => then(() => lists.loadTabData('all'));
const answer = (call: number, postId: number) =>
  then(() =>
    calls[call]!.answer({
      success: true,
      content: { records: [{ post: { postId } }], hasNext: true },
    }),
  );
const shown = () => lists.tabsData.all!.map(({ post }) => post!.postId);

// The second load finds the first under way and sends nothing. Call 2 repeats failed page 2, call
// 3 is the refresh; its answer raises the edition, so post 2 from call 2 is dropped.
it('asks for a failed page again, and drops one that a refresh has overtaken', async () => {
  draw(<Lists />);
  await load();
  await load();
  await answer(0, 1);
  await load();
  await then(calls[1]!.fail);
  await load();
  await then(() => lists.resetTabData('all'));
  await answer(3, 9);
  await answer(2, 2);
  expect(shown()).toEqual([9]);

  await load();
  await answer(4, 8);
  expect(shown()).toEqual([9, 8]);
  expect(calls.map(({ pageNo }) => pageNo)).toEqual([1, 2, 2, 1, 2]);
});

// One of one record is gone, so the page is 2 - ceil(1 / 10) = 1, asked for again; the load after
// it goes on with page 2.
it('skips no post when one before it has been deleted', async () => {
  draw(<Lists />);
  await load();
  await answer(0, 21);
  await then(() => notePostDeleted(21));
  await load();
  await answer(1, 22);
  await load();
  expect(shown()).toEqual([22]);
  expect(calls.map(({ pageNo }) => pageNo)).toEqual([1, 1, 2]);
});
