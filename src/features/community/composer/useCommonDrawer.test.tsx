/*
 * Drives the drawer hook through a page that draws nothing, against a test server whose answers
 * each case sets. `open` and `send` stand for the user's steps. The cases cover when the sheet
 * closes, whom a comment answers, and a reply that comes after the sheet was reopened.
 */
import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { refuse, server } from '#/api/testClient';
import { setUpDrawing } from '#/ui/testing';
import { useCommonDrawer } from './useCommonDrawer';

// Vitest hoists this above the imports, so the client is already replaced when the hook is loaded.
vi.mock('#/api/client', () => import('#/api/testClient'));

const ADD = '/lumi-community/comment/add';
const written = { content: '抱抱你', imgList: [] };

const draw = setUpDrawing();
let drawer: ReturnType<typeof useCommonDrawer>;
function Page() {
  // Taken anew at each render, so a test reads the state as it was last drawn.
  drawer = useCommonDrawer();
  return null;
}
const open = (parentId: number, replyName: string) =>
  act(() => drawer.commentVisibleChange(true, { postId: 7, parentId, replyName }));
const send = () => act(async () => void (await drawer.onSendComment(written)));

beforeEach(() => {
  server.reset();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  draw(<Page />);
});

// A refusal still resolves, so it closes the sheet just as a success does; only a thrown error
// keeps it open.
it.each([
  ['posted', () => ({ id: 1 }), false],
  ['refused', () => refuse('不能评论'), false],
  [
    'lost',
    () => {
      throw new Error('Network Error');
    },
    true,
  ],
])('once a comment is %s, the sheet is as it should be', async (_, answer, staysOpen) => {
  server.on(ADD, answer);
  open(1, '小雨');
  await send();
  expect(drawer.commentVisible).toBe(staysOpen);
});

// The second `open` is ignored because a target is already held. `toMatchObject` also compares the
// array's length, so exactly one comment may have been sent, with parent 1.
it('keeps whom a comment answers, however late the check for another one ends', async () => {
  open(1, '小雨');
  open(2, '阿川');
  expect(drawer.replyName).toBe('小雨');
  await send();
  expect(server.calls.map(({ sent }) => sent)).toMatchObject([{ postId: 7, parentId: 1 }]);
});

// The first post is left pending while the sheet closes and opens for parent 2. `open` makes a new
// target object each time, so when the answer with id 9 comes, the held target is no longer the
// one that was answered, and the sheet is not closed.
it('leaves the next comment open when the reply for the one before comes', async () => {
  let answer = (_comment: object) => {};
  server.on(ADD, () => new Promise<object>((resolve) => (answer = resolve)));
  open(1, '小雨');
  const sent = drawer.onSendComment(written);
  await act(async () => drawer.commentVisibleChange(false));
  open(2, '阿川');
  await act(async () => {
    answer({ id: 9 });
    await sent;
  });
  expect(drawer).toMatchObject({ commentVisible: true, replyName: '阿川' });
});
