import { reportBuryingPoint } from '#/analytics';
import type { Id } from '#/api/calls';
import * as live from '#/api/live';
import { runAfter } from '#/platform/backgroundTimer';
import { isMe } from '#/session/user';
import { voiceRoomLog } from '#/shell/logUtils';
import { showToast } from '#/shell/toast';
import type { RoomManager } from '../roomManager';
import { LinkPayType } from '../types';
import { expectNobody, forgetAbsent } from './invitations';
import { ignore } from './stay';

/** Half a second longer than the counsellor's own countdown. */
const REQUEST_TIMEOUT = 60_500;

/** Reloads the queue. Never fails. */
export async function upMember(room: RoomManager): Promise<void> {
  const { stay } = room;
  await stay.reload('queue', async () => {
    if (!room.liveId) return false;
    const queue = (await live.upMember(room.liveId)) ?? [];
    if (stay.isOver) return false;
    room.set({ micPositionInfoes: queue, apply: queue.some(({ yxUserId }) => isMe(yxUserId)) });
    forgetAbsent(room);
    return true;
  });
}

/** The queue as it is shown: with the guest on the seat. */
export function getXv({ roomData: data }: RoomManager): live.MicPositionInfo[] {
  const { micPositionInfoes: queue = [], seatMember: guest, isO2O } = data;
  if (!guest || queue.some(({ yxUserId }) => yxUserId === guest.account)) return queue;
  const entry = {
    userId: '',
    yxUserId: guest.account,
    nickname: guest.name,
    avatar: guest.avatar || '',
    gender: 0,
    microphoneType: isO2O ? LinkPayType.anonymous : LinkPayType.public,
  };
  data.micPositionInfoes = [entry, ...queue];
  return data.micPositionInfoes;
}

/** On this phone only, and shown with the next push. */
export function delMic({ roomData: data }: RoomManager, account?: string): void {
  data.micPositionInfoes = data.micPositionInfoes?.filter(({ yxUserId }) => yxUserId !== account);
}

/** Takes somebody, or else the user, off the server's queue or seat. Never fails; a lost reply is none. */
export async function microDown(room: RoomManager, userId?: Id) {
  voiceRoomLog('microDown', userId);
  const { stay, liveId } = room;
  const who = userId || room.user?.userId;
  if (!liveId || !who) return undefined;
  const reply = await live.microDown(liveId, who).catch(ignore);
  if (reply?.success && !stay.isOver) {
    // Left running, the wait would withdraw the user's next application.
    cancelTimeoutLink(room);
    room.set({ apply: false });
  }
  return reply;
}

/** Withdraws the user from the queue. With `toast` they did it themselves, and are shown other rooms. */
export async function cancelMicroDown(room: RoomManager, toast = false): Promise<void> {
  voiceRoomLog('cancelMicroDown', toast);
  const { stay } = room;
  reportBuryingPoint('live_room_click_cancel_micro', { name: '取消排麦' });
  const reply = await microDown(room);
  if (stay.isOver) return;

  room.kit.cancelSeatRequest().catch(ignore);
  if (toast && reply) {
    showToast(reply.success ? '取消成功' : reply.errorMsg);
    room.set({ showCancelMai: reply.success });
  }
  if (isMe(room.roomData.lianjiezhong)) {
    delMic(room, room.roomData.lianjiezhong);
    expectNobody(room);
  }
  room.set({ showCancelMaiQueDing: false, showPaiList: false });
}

/** Withdraws the user's request if the counsellor lets it wait too long. */
export function linkTimeout(room: RoomManager): void {
  cancelTimeoutLink(room);
  const { stay, liveId = '', hostUserid = '' } = room;
  const withdraw = stay.guard(() => room.roomData.isOnSeat || cancelMicroDown(room, false));
  const cancel = runAfter(
    REQUEST_TIMEOUT,
    stay.guard(() => {
      cancelTimeoutLink(room);
      if (room.roomData.apply) live.liveMicroReject(hostUserid, liveId).then(withdraw, ignore);
    }),
  );
  room.roomData.timeOutTimer = cancel;
  room.callBack.push(cancel);
}

export function cancelTimeoutLink({ roomData: data }: RoomManager): void {
  data.timeOutTimer?.();
  data.timeOutTimer = undefined;
}

/** Somebody has sat down: no link is pending any more. Whoever else waits keeps their place. */
export function clearOld(room: RoomManager): void {
  cancelTimeoutLink(room);
  const { apply, isOnSeat } = room.roomData;
  room.set({
    apply: apply && !isOnSeat,
    lianjiezhong: undefined,
    zhuDongId: undefined,
    centerData: undefined,
    // From the drawer of other rooms, one tap would end the link unasked.
    ...(isOnSeat && { showMore: false, payType: undefined }),
  });
}
