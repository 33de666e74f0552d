/*
 * Checks what a tap on a chat line does to the room: who may open a tool link, when it opens
 * again, and what a tap on an anonymous name sets. The tests work on the real roomManager and its
 * shared roomData, with only isMe and openUserWindow replaced. A registered page switch counts how
 * often content was opened. Each test therefore relies on beforeEach to empty the room first.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { MicroProduct, RoomInfo } from '#/api/live';
import { roomManager } from '#/features/room/roomManager';
import type { RoomData, RoomMessage } from '#/features/room/types';
import { FUNCTION_KEY_ROOM_SWITCH, FunctionUtils } from '#/navigation/functionUtils';
import { clickTool, handlePress } from './taps';

vi.mock('#/navigation/service', () => ({ NavigationService: {} }));

/**
 * Taken once by reference, so the tests see each later change to the room.
 */
const { roomData } = roomManager;
const message = (fromUserUuid: string, fromNick = '小满') =>
  ({ fromUserUuid, fromNick }) as RoomMessage;
const photo = { tupian: 'photo.png' };
const switchPage = vi.fn();
// Registered once for the file; beforeEach clears its calls but not the registration.
FunctionUtils.register(FUNCTION_KEY_ROOM_SWITCH, switchPage);
vi.spyOn(roomManager, 'isMe').mockImplementation((id) => id === 'me');
const openCard = vi.spyOn(roomManager, 'openUserWindow').mockResolvedValue();

beforeEach(() => {
  vi.clearAllMocks();
  // The object is emptied in place, since both roomManager and the constant above hold it.
  for (const field of Object.keys(roomData)) Reflect.deleteProperty(roomData, field);
  roomData.roomInfo = { counselor: { yxUserId: 'host' } } as RoomInfo;
});

// The sender's own link stops opening while an order is there. Opening is judged by centerData,
// which stays undefined after a refused tap.
test.each<[string, Partial<RoomData>, string, boolean]>([
  ['the counsellor', { isHost: true }, 'guest', true],
  ['the sender', {}, 'me', true],
  ['a third person', {}, 'guest', false],
  ['the sender during an order', { currentMicrophoneProduct: {} as MicroProduct }, 'me', false],
])('a tool link, tapped by %s', (_, fields, sender, opens) => {
  roomManager.set(fields);
  clickTool(message(sender), photo);
  expect(roomData.centerData).toEqual(opens ? photo : undefined);
});

test('a link opens again only after its content was closed', () => {
  const own = message('me');
  clickTool(own, photo);
  clickTool(own, photo);
  // The second tap finds the same content still in the centre and switches no page.
  expect(switchPage).toHaveBeenCalledTimes(1);
  roomManager.set({ centerData: undefined });
  clickTool(own, photo);
  expect(switchPage).toHaveBeenCalledTimes(2);
});

test('and after something else has taken its place', () => {
  const own = message('me');
  // beforeEach removed the message list, so an empty one is put back before a message is received.
  roomManager.set({ messages: [], isOnSeat: true });
  clickTool(own, photo);
  // An arriving picture takes the centre by itself, which lets the same link open once more.
  const next = { type: 'img', ext: { url: 'next.png' } };
  roomManager.listener.onReceiveTextMessage({
    message: { ...message('host'), text: '', msg: next },
  });
  expect(roomData.centerData).toEqual({ tupian: 'next.png' });
  clickTool(own, photo);
  expect(roomData.centerData).toEqual(photo);
});

test("the anonymous guest's name never opens their card", () => {
  roomManager.set({ isHost: true });
  handlePress(message('guest', '匿名用户'));
  // The guest's account is still set, together with the anonymous mark, though no card is opened.
  expect(roomData).toMatchObject({ jinYan: 'guest', jinYanNiMing: true });
  expect(openCard).not.toHaveBeenCalled();
});
