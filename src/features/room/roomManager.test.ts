/*
 * Exercises RoomManager without a real page or server: a mock takes the place of the page's
 * callback, and each test starts with a new room. The tests cover how changes are gathered into
 * one push, when order listeners are called, when the floating window takes over, and how the
 * host's identity is read from roomInfo.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { MicroProduct, RoomInfo } from '#/api/live';
import LogUtils from '#/shell/logUtils';
import { RoomManager } from './roomManager';
import type { RoomData } from './types';

// Vitest hoists this above the imports, so RoomManager loads with an empty navigation service.
vi.mock('#/navigation/service', () => ({ NavigationService: {} }));

const roomInfo = {
  liveRecord: { liveId: 'live1' },
  counselor: { userId: 9, yxUserId: 'im9', nickname: '小满', avatar: 'a.png' },
} as RoomInfo;

let room: RoomManager;
const page = vi.fn((_data: RoomData) => {});

beforeEach(() => {
  vi.clearAllMocks();
  room = new RoomManager();
  room.setStatus = page;
});

test('all changes of a turn reach the views in one push', async () => {
  const float = vi.fn();
  room.floatStatus = float;
  room.update((data) => {
    data.roomInfo = roomInfo;
  });
  room.update(() => ({ messages: [{ text: 'hello' }] }));
  expect(page).not.toHaveBeenCalled();
  // One microtask is enough for the pending push to run.
  await Promise.resolve();

  expect(page.mock.calls).toEqual([[{ messages: [{ text: 'hello' }], roomInfo }]]);
  expect(page.mock.lastCall?.[0]).not.toBe(room.roomData);
  expect(float).toHaveBeenCalledTimes(1);

  // Even an update that changes nothing is pushed.
  room.update(() => undefined);
  await Promise.resolve();
  expect(page).toHaveBeenCalledTimes(2);
});

test('an update made within another one survives it', () => {
  room.update((data) => {
    // Taken before the inner update, so it lacks that update's changes; returning it must not undo
    // them.
    const copy = { ...data, isHost: true };
    room.update((inner) => {
      inner.messages = [{ text: 'joined' }];
      inner.isShowFloat = true;
    });
    return copy;
  });
  expect(room.roomData).toEqual({
    messages: [{ text: 'joined' }],
    isShowFloat: true,
    isHost: true,
  });
});

test('listeners hear of another order, status or question, whatever one of them does', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const heard = vi.fn();
  // Registered ahead of the listener that counts, so an error that got through could keep that one
  // from hearing.
  room.addOrderChangeListener(() => {
    throw new Error('page is gone');
  });
  const leave = room.addOrderChangeListener(heard);
  const setOrder = (order?: MicroProduct) =>
    room.update((data) => {
      data.currentMicrophoneProduct = order;
    });
  const order = { questionId: '1', status: 1 } as MicroProduct;

  setOrder(order);
  setOrder(order);
  expect(heard).toHaveBeenCalledTimes(1);
  // A new object counts as another order, even with equal contents.
  setOrder({ ...order });
  expect(heard).toHaveBeenCalledTimes(2);
  room.update((data) => {
    // The object stays the same here, so the change shows in its status alone.
    data.currentMicrophoneProduct!.status = 2;
  });
  expect(heard).toHaveBeenCalledTimes(3);

  // Written without going through update: the flush that follows tells no order listener.
  room.roomData.currentMicrophoneProduct = undefined;
  room.flush();
  expect(heard).toHaveBeenCalledTimes(3);
  leave();
  setOrder(order);
  expect(heard).toHaveBeenCalledTimes(3);
});

test('a room without its page goes into the floating window', () => {
  room.flush();
  room.roomInfo = roomInfo;
  room.flush();
  expect(room.roomData.isShowFloat).toBeUndefined();
  room.setStatus = undefined;
  room.flush();
  expect(room.roomData.isShowFloat).toBe(true);
});

test('who is who, with and without a room', () => {
  expect(room.hostUser).toEqual({ isAudioOn: true });
  // An undefined account must not match a host that is missing too.
  expect([room.isItHost(undefined), room.liveId]).toEqual([false, undefined]);
  room.roomInfo = roomInfo;
  expect(room.hostUser).toEqual({ name: '小满', avatar: 'a.png', account: 'im9', isAudioOn: true });
  expect([room.isItHost('im9'), room.isItWatch('im9'), room.isItWatch('im1')]).toEqual([
    true,
    false,
    true,
  ]);
});

test('an alert names the room', () => {
  const send = vi.spyOn(LogUtils, 'send2FeiShu').mockReturnValue();
  room.roomInfo = roomInfo;
  room.sendFeiShu('上麦申请失败', { seatIndex: 3 });
  expect(send).toHaveBeenCalledWith('上麦申请失败', {
    seatIndex: 3,
    hostUserId: 9,
    hostYxUserId: 'im9',
    liveId: 'live1',
  });
});
