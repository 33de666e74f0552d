import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Notebook } from './notebook';

const { userNoteQuery, userNoteUpsert } = vi.hoisted(() => ({
  userNoteQuery: vi.fn(),
  userNoteUpsert: vi.fn(),
}));
vi.mock('#/api/counsellors', () => ({ userNoteQuery, userNoteUpsert }));

const first = { userId: 1, liveMicrophoneId: 11 };
const second = { userId: 2, liveMicrophoneId: 22 };

const wait = (ms: number) => vi.advanceTimersByTimeAsync(ms);
const after = (ms: number, answer: unknown) =>
  new Promise((resolve) => setTimeout(() => resolve(answer), ms));

let notebook: Notebook;
beforeEach(() => {
  vi.useFakeTimers();
  userNoteQuery.mockReset().mockImplementation((link) => after(500, `stored ${link}`));
  userNoteUpsert.mockReset().mockImplementation(() => after(500, true));
  notebook = new Notebook(() => {});
  void notebook.open(first);
});
afterEach(() => void vi.useRealTimers());

test('saves once, two seconds after the last change, at most 140 characters', async () => {
  notebook.type('字');
  await wait(1900);
  notebook.type('字'.repeat(200));
  await wait(1900);
  expect(userNoteUpsert).not.toHaveBeenCalled();
  await wait(600);
  expect(userNoteUpsert.mock.calls).toEqual([[1, '字'.repeat(140), 11]]);
  expect(notebook.current?.status).toBe('saved');
});

test('an older save does not pass for that of a newer text', async () => {
  notebook.type('a');
  await wait(2100);
  notebook.type('ab');
  await wait(1000);
  expect(notebook.current?.status).toBe('unsaved');
  await wait(1500);
  expect(userNoteUpsert).toHaveBeenLastCalledWith(1, 'ab', 11);
  expect(notebook.current?.status).toBe('saved');
});

test('a due save goes to its own customer while another note is open', async () => {
  notebook.type('about the first');
  void notebook.open(second);
  expect(notebook.current?.text).toBe('');
  await wait(3000);
  expect(userNoteUpsert.mock.calls).toEqual([[1, 'about the first', 11]]);
  expect(notebook.current).toMatchObject({ text: 'stored 22', status: 'untouched' });
});

test('a late answer replaces neither typed text nor a later note', async () => {
  userNoteQuery.mockImplementation(() => after(100, 'stored 22'));
  void notebook.open(second);
  notebook.type('typed');
  await wait(1000);
  expect(notebook.current?.text).toBe('typed');
});

test('a note that is opened again before it was saved keeps what was typed', async () => {
  notebook.type('typed');
  void notebook.open(second);
  void notebook.open({ userId: '1', liveMicrophoneId: '11' });
  await wait(1000);
  expect(notebook.current).toMatchObject({ text: 'typed', status: 'unsaved' });
});

test('a failed save is not called saved, and not repeated', async () => {
  userNoteUpsert.mockRejectedValue(new Error('网络请求失败'));
  notebook.type('typed');
  await wait(10_000);
  expect(userNoteUpsert).toHaveBeenCalledOnce();
  expect(notebook.current?.status).toBe('unsaved');
});
