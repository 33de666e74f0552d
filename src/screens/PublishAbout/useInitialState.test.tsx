/*
 * Tests what `useInitialState` leaves in the draft when the editor goes, and what it does with a
 * draft whose pictures are lost. Each test stores a draft, draws `Editing`, which exposes the
 * hook's result through `editor`, and then looks at the stored draft or the live record.
 */
import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { server } from '#/api/testClient';
import StorageKeys from '#/shell/constants';
import { store } from '#/shell/testShell';
import { setUpDrawing, wait } from '#/ui/testing';
import { draftKeyOf, readDraft } from './draft';
import { type Change, type Editor, shownReading, wantedPicture, withoutReading } from './record';
import { useInitialState } from './useInitialState';

vi.mock('#/api/client', () => import('#/api/testClient'));
// Every picture counts as lost, so `checkPicture` always goes on to its repairs.
vi.mock('#/platform/uploadBody', () => ({ isStillThere: async () => false }));

const draw = setUpDrawing();
const logIn = (userId?: number) => store.set(StorageKeys.APP_TOKEN_KEY, JSON.stringify({ userId }));
let editor: Editor;

function Editing() {
  editor = useInitialState(3, draftKeyOf(3));
  return null;
}

beforeEach(() => {
  server.reset();
  store.clear();
  logIn(7);
});

// `change` is laid over the typed text, `next` is the user who logs in before the editor goes, and
// `draft` is the content expected in storage afterwards.
it.each<{ what: string; change?: Change; next?: number; draft: string | undefined }>([
  { what: 'taken away unasked leaves its input', draft: '写到一半' },
  { what: 'emptied by its author leaves nothing', change: { textContent: '' }, draft: undefined },
  { what: 'that was left or released changes no draft', change: { isClose: true }, draft: '旧稿' },
  { what: 'of a user who has gone changes no draft', next: 8, draft: '旧稿' },
])('an editor $what', ({ change, next, draft }) => {
  const key = draftKeyOf(3);
  store.set(key, JSON.stringify({ textTitle: '', textContent: '旧稿', toolData: {} }));
  draw(<Editing />);
  expect(editor.latest().textContent).toBe('旧稿');
  act(() => editor.updateState({ textContent: '写到一半', topicVisible: true, ...change }));
  if (next) logIn(next);
  // Drawing nothing unmounts the hook, and its cleanup decides about the draft. Another user must
  // therefore log in before this step.
  draw(null);
  expect(readDraft(key).textContent).toBe(draft);
  expect(readDraft(key)).not.toHaveProperty('topicVisible');
});

it('makes the lost picture of a kept reading anew, or lets the reading go', async () => {
  const toolData = { selectTool: { type: 1, name: '卡牌' }, card: [] };
  // The first path is also the `url` in `cacheData`, so its reading is kept and its picture wanted
  // again; the second belongs to no reading and is just taken out. Both leave `listImg`.
  const [url, own] = ['/documents/cards.png', '/documents/own.png'];
  const draft = { textTitle: '', toolData: {}, listImg: [url, own], cacheData: { url, toolData } };
  store.set(draftKeyOf(3), JSON.stringify(draft));
  draw(<Editing />);
  // The picture checks are asynchronous and change the record only after the first drawing.
  await wait(0);
  expect(wantedPicture(editor.latest())).toBe('cards');
  expect(editor.latest()).toMatchObject({ listImg: [], cacheData: { toolData } });
  act(() => editor.updateState(withoutReading));
  expect(shownReading(editor.latest())).toBeUndefined();
});
