/*
 * Tests Notebook without its editor, on fake timers and with a mocked server. Before each test a
 * new notebook opens the first note; loading and saving take 500 ms each unless a test says
 * otherwise. The tests then mix typing, opening and clearing with the pause of 2 seconds before a
 * save and the 10 seconds before a lost one is repeated, and check what was sent and what the
 * current note shows.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import StorageKeys from '#/shell/constants';
import { mdRNEventEmitter, store } from '#/shell/testShell';
import { Notebook } from './notebook';

const { userNoteQuery, userNoteUpsert } = vi.hoisted(() => ({
  userNoteQuery: vi.fn(),
  userNoteUpsert: vi.fn(),
}));
vi.mock('#/api/counsellors', () => ({ userNoteQuery, userNoteUpsert }));

const first = { userId: 1, liveMicrophoneId: 11 };
const second = { userId: 2, liveMicrophoneId: 22 };

const wait = (ms: number) => vi.advanceTimersByTimeAsync(ms);
/**
 * Leaves out the fourth argument, the options with `quiet`.
 */
const sent = () => userNoteUpsert.mock.calls.map((call) => call.slice(0, 3));
const after = (ms: number, answer: unknown) =>
  new Promise((resolve) => setTimeout(() => resolve(answer), ms));

let notebook: Notebook;
beforeEach(() => {
  vi.useFakeTimers();
  userNoteQuery.mockReset().mockImplementation((link) => after(500, `stored ${link}`));
  userNoteUpsert.mockReset().mockImplementation(() => after(500, { content: true }));
  notebook = new Notebook(() => {});
  // Not awaited: the stored text is still on its way when a test begins.
  void notebook.open(first);
});
afterEach(() => void vi.useRealTimers());

test('saves once, two seconds after the last change, at most 140 characters', async () => {
  notebook.type('字');
  await wait(1900);
  notebook.type('字'.repeat(200));
  // 3800 ms since the first change but only 1900 since the second, which restarted the pause. The
  // save leaves at 2000 and is answered at 2500, just within the next wait.
  await wait(1900);
  expect(userNoteUpsert).not.toHaveBeenCalled();
  await wait(600);
  expect(sent()).toEqual([[1, '字'.repeat(140), 11]]);
  expect(notebook.current?.status).toBe('saved');
});

test('an older save does not pass for that of a newer text', async () => {
  notebook.type('a');
  await wait(2100);
  notebook.type('ab');
  // Now at 3100 ms. The save of 'a' was answered at 2500, but 'ab' had raised the version at 2100,
  // so that answer is dropped. 'ab' goes out at 4100 and is answered at 4600.
  await wait(1000);
  expect(notebook.current?.status).toBe('unsaved');
  await wait(1500);
  expect(sent().at(-1)).toEqual([1, 'ab', 11]);
  expect(notebook.current?.status).toBe('saved');
});

test('a due save goes to its own customer while another note is open', async () => {
  notebook.type('about the first');
  void notebook.open(second);
  expect(notebook.current?.text).toBe('');
  await wait(3000);
  expect(sent()).toEqual([[1, 'about the first', 11]]);
  expect(notebook.current).toMatchObject({ text: 'stored 22', status: 'untouched' });
});

test('a late answer replaces neither typed text nor a later note', async () => {
  userNoteQuery.mockImplementation(() => after(100, 'stored 22'));
  void notebook.open(second);
  // Typing raises the version before the answer arrives at 100 ms, so the stored text is dropped.
  notebook.type('typed');
  await wait(1000);
  expect(notebook.current?.text).toBe('typed');
});

test('a note that is opened again before it was saved keeps what was typed', async () => {
  notebook.type('typed');
  void notebook.open(second);
  // The ids come as strings this time and must still find the same note.
  void notebook.open({ userId: '1', liveMicrophoneId: '11' });
  await wait(1000);
  expect(notebook.current).toMatchObject({ text: 'typed', status: 'unsaved' });
});

test('a save that got lost is sent again, also when the next guest sits down; its list follows', async () => {
  const refresh = vi.fn();
  void notebook.open({ ...first, onClose: refresh });
  userNoteUpsert.mockRejectedValue(new Error('Network Error'));
  notebook.type('typed');
  await wait(2500);
  expect(notebook.current?.status).toBe('unsaved');
  // Skips the note because its save was lost, so the repeats go on: tries at 2, 12 and 22 seconds,
  // the last of which succeeds. Only then is onClose called.
  notebook.clear();
  await wait(10_000);
  userNoteUpsert.mockResolvedValue({ content: true });
  expect(refresh).not.toHaveBeenCalled();
  await wait(60_000);
  expect(sent()).toEqual(Array(3).fill([1, 'typed', 11]));
  expect(refresh).toHaveBeenCalledOnce();
});

test('a refusal is told, and the text sent again at the next opening', async () => {
  userNoteUpsert.mockResolvedValueOnce({ success: false, errorMsg: '系统繁忙' });
  notebook.type('typed');
  // Unlike a lost save, a refused one is not repeated by a timer. Opening the note again sends it
  // at once.
  await wait(60_000);
  expect(mdRNEventEmitter.showToast.mock.calls.map(([text]) => text)).toEqual(['系统繁忙']);
  expect(notebook.current?.status).toBe('refused');
  void notebook.open(second);
  void notebook.open(first);
  await wait(500);
  expect(notebook.current).toMatchObject({ text: 'typed', status: 'saved' });
  expect(sent()).toHaveLength(2);
});

test('nothing goes out under the next login', async () => {
  notebook.type('typed');
  // Another user is logged in before the pause is over, so the save finds a different user and
  // stops.
  store.set(StorageKeys.APP_TOKEN_KEY, JSON.stringify({ userId: 'next' }));
  await wait(60_000);
  expect(userNoteUpsert).not.toHaveBeenCalled();
});
