/*
 * Drives the chat's text hook through a component that draws nothing and hands the hook's latest
 * return value to a shared variable. The room, the server's check and the toast are mocked. The
 * check takes 100 milliseconds and adds a full stop, so a sent line shows whether the server's
 * text went out or the typed one. The waits are set against the hook's pause of 3000 milliseconds
 * between sends.
 */
import { act } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { checkTextNewV2 } from '#/api/moderation';
import type { ApiEnvelope } from '#/api/types';
import { roomManager } from '#/features/room/roomManager';
import { showToast } from '#/shell/toast';
import { setUpDrawing, wait } from '#/ui/testing';
import { useChatText } from './useChatText';

vi.mock('#/api/moderation', () => ({ checkTextNewV2: vi.fn() }));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));
vi.mock('#/features/room/roomManager', () => ({
  roomManager: { stay: { isOver: false }, roomData: {}, set: vi.fn(), sendChartMessage: vi.fn() },
}));

const draw = setUpDrawing();
let chat: ReturnType<typeof useChatText>;
function Field() {
  chat = useChatText();
  return null;
}
const type = (text: string) => act(() => chat.change(text));
const sent = () => vi.mocked(roomManager.sendChartMessage).mock.calls.flat();

beforeEach(() => {
  vi.clearAllMocks();
  roomManager.stay.isOver = false;
  // Without `me` the hook refuses to send, so each test starts with one; the tests replace the
  // whole record when the room changes.
  Object.assign(roomManager, { roomData: { me: {} } });
  vi.mocked(checkTextNewV2).mockImplementation(async (text) => {
    await new Promise((resolve) => setTimeout(resolve, 100));
    return { success: true, content: `${text}。` } as ApiEnvelope<string>;
  });
  draw(<Field />);
});

test('a long text is cut, but not through an emoji', () => {
  // The emoji takes two UTF-16 units, so the text is 201 long. A cut at 200 would leave half of
  // it; 199 whole characters stay.
  type(`${'字'.repeat(199)}😀`);
  expect(chat.text).toBe('字'.repeat(199));
  expect(showToast).toHaveBeenCalledWith('字数不能超过200字');
});

test('a double press sends once what the check returned', async () => {
  type('你好');
  chat.send();
  chat.send();
  // Outlasts both the check and the pause, so a second press that had been queued would show up
  // here as a second line.
  await wait(5000);
  expect([sent(), chat.text]).toEqual([['你好。'], '']);
});

test.each([
  ['goes out when the pause is over', '二', ['一。', '二。']],
  ['stays when it was changed meanwhile', '二三', ['一。']],
])('a quick second line %s', async (_, later, lines) => {
  type('一');
  chat.send();
  await wait(1000);
  type('二');
  chat.send();
  type(later);
  // The second press came at 1000, so this stops at 2900, just before the pause ends. The line is
  // checked from 3000 and is out at 3100, inside the next wait.
  await wait(1900);
  expect(sent()).toEqual(['一。']);
  await wait(300);
  expect(sent()).toEqual(lines);
});

test('a slow check leaves the next line alone, and lets it out when it has ended', async () => {
  vi.mocked(checkTextNewV2).mockImplementationOnce(async (content) => {
    await new Promise((resolve) => setTimeout(resolve, 5000));
    return { success: true, content } as ApiEnvelope<string>;
  });
  type('一');
  chat.send();
  await wait(4000);
  // The pause ended at 3000 but the check runs to 5000. This press repeats the text under check
  // and is dropped, while the next one is kept as due.
  chat.send();
  type('二');
  chat.send();
  await wait(1000);
  expect([sent(), chat.text]).toEqual([['一'], '二']);
  await wait(100);
  expect([sent(), chat.text]).toEqual([['一', '二。'], '']);
});

test('a line waits until the room knows who sends it', async () => {
  Object.assign(roomManager, { roomData: {} });
  type('你好');
  chat.send();
  await wait(100);
  expect([sent(), chat.text]).toEqual([[], '你好']);
  expect(showToast).toHaveBeenCalledWith('操作太快了，请重试');
});

test('a check that answers after the room was left sends nothing', async () => {
  type('你好');
  chat.send();
  // The press holds this same stay object, so the flag reaches it while its check is under way.
  roomManager.stay.isOver = true;
  await wait(100);
  expect(sent()).toEqual([]);
});

const anonymousLink = { isO2O: true, isOnSeat: true, seatMember: { account: 'yx1' } };

test.each([
  ['the anonymous link has ended', anonymousLink, {}, []],
  [
    'the next guest has the anonymous seat',
    anonymousLink,
    { ...anonymousLink, seatMember: { account: 'yx2' } },
    [],
  ],
  ['the user was barred', {}, { banned: true }, []],
  ['the anonymous link goes on', anonymousLink, anonymousLink, ['二。']],
  ["other people's anonymous link has ended", { ...anonymousLink, isOnSeat: false }, {}, ['二。']],
])('a line that waited while %s', async (_, before, after, lines) => {
  Object.assign(roomManager, { roomData: { me: {}, ...before } });
  type('一');
  chat.send();
  await wait(1000);
  type('二');
  chat.send();
  Object.assign(roomManager, { roomData: { me: {}, ...after } });
  await wait(2200);
  // The first line went out at 100, before the room changed, and is cut off here. A refused line
  // must still stand in the field.
  expect([sent().slice(1), chat.text]).toEqual([lines, lines.length ? '' : '二']);
});
