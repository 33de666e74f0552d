import { vi } from 'vitest';
import type { RoomInfo } from '#/api/live';
import * as paths from '#/api/paths';
import { server } from '#/api/testClient';
import { RoomUtils } from '#/navigation/roomUtils';
import { NavigationService } from '#/navigation/service';
import { cacheManager } from '#/session/cacheManager';
import { chooseIdentity } from '#/session/identity';
import StorageKeys from '#/shell/constants';
import type { Params } from '#/shell/contract';
import { mdRNEventEmitter as shell, store } from '#/shell/testShell';
import { type DialogOptions, DialogUtils } from '#/ui/Dialog';
import { RoomManager } from '../roomManager';
import type { RoomMember } from '../types';
import { MicrophonePermissionHelper } from './microphonePermission';

/** For unit tests: a room over the test shell and the test client, both of which the test mocks in. */
const member = (id: number, name: string): RoomMember => ({
  account: `im${id}`,
  name,
  avatar: `${id}.png`,
  isAudioOn: false,
});

export const host = member(9, '子墨');
export const guest = member(1, '小满');
export const visitor = member(2, '阿远');
const everybody = [host, guest, visitor];
const idOf = (account: string) => account.slice(2);

export const liveRoom = (liveId: string, more: Partial<RoomInfo> = {}) =>
  ({
    liveRecord: { liveId, id: 7, liveStatus: 1, generalPrice: '6', anonymousPrice: '12' },
    counselor: { userId: '9', yxUserId: host.account, nickname: host.name, avatar: host.avatar },
    ...more,
  }) as RoomInfo;

export const pass = (ms = 0) => vi.advanceTimersByTimeAsync(ms);

/** An answer that takes its time. */
export const after =
  <Value>(ms: number, value?: Value) =>
  () =>
    new Promise<Value | undefined>((resolve) => setTimeout(resolve, ms, value));

function startServer() {
  let asked = '';
  server.reset();
  server.on(paths.QUERY_LIVE, ({ liveId }: { liveId: string }) => {
    asked = String(liveId);
    return liveRoom(asked);
  });
  server.on(paths.USER_OPEN_LIVE_TARGET_USER, () => liveRoom(asked));
  server.on(paths.USER_BLACKLIST_STATUS, () => ({ status: 0 }));
  server.on(paths.USER_GET_INFO, () => ({ nickname: '我', avatar: '' }));
  server.on(paths.USER_CONVERT_YX, ({ yxUserId }: { yxUserId: string }) => ({
    userId: idOf(yxUserId),
  }));
}

const seatList = (guestSeat?: number, hasHost = true) => ({
  seatItems: [1, 2, 3].map((index) => {
    const user = index === 1 ? hasHost && host.account : index === guestSeat && guest.account;
    return { index, status: user ? 2 : 0, user: user || '' };
  }),
});

/** The phone of `user`, logged in and in no room. Timers are fake from here on. */
export function phoneOf(user: RoomMember) {
  vi.useFakeTimers();
  vi.clearAllTimers();
  vi.clearAllMocks();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(MicrophonePermissionHelper, 'checkMicrophonePermission').mockResolvedValue(true);
  startServer();
  cacheManager.yx2user = {};
  const login = { userId: idOf(user.account), yxUserId: user.account, userToken: 'secret-token' };
  store.set(StorageKeys.APP_TOKEN_KEY, JSON.stringify(login));
  chooseIdentity(user === host ? '2' : '1');

  const opened = vi.spyOn(NavigationService, 'navigate').mockReturnValue();
  const pushed = vi.spyOn(RoomUtils, 'push').mockReturnValue();
  const backToRoom = vi.spyOn(RoomUtils, 'backToRoom').mockReturnValue();
  const showDialog = vi.spyOn(DialogUtils, 'showDialog').mockReturnValue();
  const calls: [name: string, params: Params][] = [];
  /** What the kit answers, by method. */
  const kit: Record<string, (params: Params) => unknown> = {
    localMember: () => JSON.stringify(user),
    allMemberList: () => JSON.stringify(everybody),
    getAudioBannedMembers: () => [],
    getChatBannedMembers: () => [],
  };
  const ask = (name: string, params: Params) => {
    calls.push([name, params]);
    return kit[name]?.(params);
  };
  shell.syncNativeMethod.mockImplementation((name, params) => ({ result: ask(name, params) }));
  shell.nativeMethod.mockImplementation(async (name, params) => ({
    rtcResult: JSON.stringify((await ask(name, params)) ?? {}),
  }));

  const room = new RoomManager();
  room.setStatus = () => {};
  const emit = (method: string, params: object = {}) =>
    room.listener.dispatch({ method, params: JSON.stringify(params) });

  return {
    room,
    kit,
    emit,
    backToRoom,
    /** The arguments of each call of this method of the kit. */
    called: (method: string) => calls.filter(([name]) => name === method).map(([, args]) => args),
    /** Which of these methods were called, in their order. */
    order: (...methods: string[]) =>
      calls.map(([name]) => name).filter((name) => methods.includes(name)),
    toasts: () => shell.showToast.mock.calls.map(([text]) => text),
    pages: () => opened.mock.calls.map(([name]) => name),
    /** Of the last page that opened above all others. */
    pageParams: <Given>() => pushed.mock.lastCall?.[1] as Given,
    dialog: (): DialogOptions | undefined => showDialog.mock.lastCall?.[0],
    /** The chat list without the two entries that every room begins with, oldest first. */
    chat: () => room.roomData.messages.slice(0, -2).reverse(),
    /** A seat list: the counsellor, and the guest on this seat if any. */
    seats: (guestSeat?: number, hasHost?: boolean) =>
      emit('onSeatListChanged', seatList(guestSeat, hasHost)),
    hear: (from: Partial<RoomMember>, type: string, ext?: unknown) =>
      emit('onReceiveTextMessage', {
        message: {
          fromUserUuid: from.account,
          fromNick: from.name,
          text: JSON.stringify({ type, ext }),
        },
      }),
    /** Enters, and waits until the seats are known. */
    async enter(liveId = 'A', guestSeat?: number) {
      kit.getSeatInfo = () => seatList(guestSeat);
      room.goRoom(liveId);
      await pass(1);
      emit('onMemberJoinChatroom', { members: [user] });
      await pass(1);
    },
  };
}

export const theServer = { account: 'system' };
