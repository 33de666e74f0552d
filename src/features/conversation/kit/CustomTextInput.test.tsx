/*
 * Drives the question field as a person would, by typing, pressing Enter and tapping the send
 * button, with a fake server and a mocked `send`. `enter` and `press` start an attempt, and `wait`
 * then lets moderation and `send` answer before anything is checked. The cases cover what reaches
 * moderation, what reaches `send`, and what is left in the field.
 */
import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { server } from '#/api/testClient';
import { showToast } from '#/shell/toast';
import { press, setUpDrawing, wait } from '#/ui/testing';
import { CustomTextInput } from './CustomTextInput';
import { field, type } from './testing';
import type { CustomTextInputProps } from './types';

// Vitest lifts these calls above the imports, so the field already loads with the mocks in place.
vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('#/ui/Screen', () => ({ useInsets: () => ({ bottom: 0 }) }));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));

const draw = setUpDrawing();
const moderation = '/lumi-server/text/msgSecCheckHaveRisky';
const send = vi.fn();

beforeEach(() => {
  // The reset has to come before the spy, or it would drop the silent `console.error` again. After
  // it `send` returns undefined, which the field takes as sent.
  vi.resetAllMocks();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  server.reset();
});

const show = (props?: CustomTextInputProps) =>
  draw(<CustomTextInput send={send} master={{ nickname: '沐夕', masterType: 1 }} {...props} />);

async function enter(init: KeyboardEventInit = {}) {
  const key = new KeyboardEvent('keydown', {
    key: 'Enter',
    bubbles: true,
    cancelable: true,
    ...init,
  });
  act(() => void field().dispatchEvent(key));
  // Moderation answers in a promise, so even a quick attempt is not finished when the key event
  // returns.
  await wait(0);
  return key;
}

it('sends on Enter, with the blanks as typed and without a line break', async () => {
  show();
  type(' 他会回来吗 ');
  expect((await enter()).defaultPrevented).toBe(true);
  // Trimming only decides whether there is anything to send; the text itself goes out with its
  // blanks.
  expect(server.calls).toEqual([{ path: moderation, sent: { content: ' 他会回来吗 ' } }]);
  expect(send.mock.calls).toEqual([[' 他会回来吗 ']]);
  expect(field().value).toBe('');
});

it.each([{ isComposing: true }, { keyCode: 229 }, { shiftKey: true }])(
  'leaves Enter to the field with %o',
  async (init) => {
    show();
    type('ta hui');
    expect((await enter(init)).defaultPrevented).toBe(false);
    expect(server.calls).toEqual([]);
  },
);

const lost = () => Promise.reject(new Error('lost'));

// `sends` counts calls of `send`, so a busy master and a failed sending both have 1 although the
// text stays.
it.each([
  { why: 'it is blank', text: '  ', sends: 0 },
  { why: 'it is risky', check: () => true, sends: 0, toast: '请输入合规内容~' },
  { why: 'moderation fails', check: lost, sends: 0 },
  { why: 'the master is busy', answer: () => true, sends: 1, toast: '沐夕正在输入中...' },
  { why: 'sending fails', answer: lost, sends: 1 },
])('keeps the text when $why', async ({ text = '问题', check, answer, sends, toast }) => {
  if (check) server.on(moderation, check);
  if (answer) send.mockImplementation(answer);
  show();
  type(text);
  await enter();
  expect([field().value, send.mock.calls.length]).toEqual([text, sends]);
  if (toast) expect(showToast).toHaveBeenCalledWith(toast);
});

// The field is cleared only if it still holds the text that was sent, here 在吗.
it('keeps what is typed while the text before it is on its way', async () => {
  send.mockImplementation(() => new Promise((resolve) => setTimeout(resolve, 300)));
  show();
  type('在吗');
  await enter();
  type('我不想');
  await wait(300);
  expect(field().value).toBe('我不想');
});

it('ignores attempts for three seconds, and does not make up for them', async () => {
  // The answer true means busy and keeps the text, so the later presses have something to send.
  send.mockResolvedValue(true);
  show();
  type('问题');
  press('发送');
  await wait(1000);
  press('发送');
  // The press at 1000 falls within the pause and is dropped. At 3500 the count is still 1, which
  // shows that it was not queued, and the next press goes through.
  await wait(2500);
  expect(send).toHaveBeenCalledTimes(1);
  press('发送');
  await wait(0);
  expect(send).toHaveBeenCalledTimes(2);
});

it('sends a text once that is sent again while moderation is slow', async () => {
  server.on(moderation, () => new Promise((resolve) => setTimeout(resolve, 3300)));
  show();
  type('问题');
  press('发送');
  await wait(3100);
  press('发送');
  await wait(300);
  expect(send).toHaveBeenCalledTimes(1);
});

it.each([
  [1, false],
  [3, true],
])('after sending to a master of type %i the field has the focus: %s', async (masterType, has) => {
  // `inputFocus` gives the field the focus first, so the check afterwards shows whether the
  // attempt took it away.
  show({ master: { masterType }, inputFocus: true });
  expect(document.activeElement).toBe(field());
  type('问题');
  await enter();
  expect(document.activeElement === field()).toBe(has);
});

it('sends nothing from a conversation that was left during moderation', async () => {
  server.on(moderation, () => new Promise((resolve) => setTimeout(resolve, 300)));
  show();
  type('问题');
  await enter();
  // Drawing null unmounts the field and empties its ref, which the attempt looks at once
  // moderation answers at 300.
  draw(null);
  await wait(300);
  expect(send).not.toHaveBeenCalled();
});

it('takes a new prefill, but not an empty one', () => {
  show();
  type('草稿');
  show({ customInputContent: '我的大运如何' });
  show({ customInputContent: '' });
  expect(field().value).toBe('我的大运如何');
});
