import type { Id } from '#/api/calls';
import { liveMicroReject, liveUserGuideCheckNew, microUpperPop } from '#/api/live';
import { voiceRoomLog } from '#/shell/logUtils';
import type { RoomManager } from '../roomManager';
import { Seat } from '../types';
import { ignore } from './stay';

export interface SeatWish {
  seatIndex: number;
  account: string;
}

/** Whether the link being set up is anonymous. While a guest is seated, only their own link counts. */
export function expectAnonymous(room: RoomManager, isAnonymous: boolean) {
  const { anonymousGuest } = room.stay;
  room.set({ isO2O: Boolean(anonymousGuest) || (isAnonymous && !room.roomData.seatMember) });
}

/** The link that was being set up is off. Left anonymous, the room would go on hiding what the counsellor writes. */
export function expectNobody(room: RoomManager) {
  room.set({ lianjiezhong: undefined });
  expectAnonymous(room, false);
}

/** The counsellor tells the room who is being connected; without a wish, that nobody is. */
export function announceLink(room: RoomManager, wish?: SeatWish) {
  const ext = wish && {
    type: wish.seatIndex === Seat.anonymous ? '2' : '1',
    yxUserId: wish.account,
  };
  room.sendMessage({ type: 'microphone', ext: ext ?? {} });
}

/** The counsellor invites somebody from the queue. */
export function yaoQing(room: RoomManager, { seatIndex, account }: SeatWish): void {
  voiceRoomLog('yaoQing', seatIndex, account);
  room.kit.sendSeatInvitation({ seatIndex, account }).catch(ignore);
  announceLink(room, { seatIndex, account });
  room.set({ lianjiezhong: account });
  expectAnonymous(room, seatIndex === Seat.anonymous);
}

/** Whom the counsellor invited has left the queue and will not answer: the next one can be called. */
export function forgetAbsent(room: RoomManager): void {
  const { lianjiezhong: invited, micPositionInfoes: queue = [] } = room.roomData;
  if (!room.isHost || !invited || queue.some(({ yxUserId }) => yxUserId === invited)) return;
  room.kit.cancelSeatInvitation({ user: invited }).catch(ignore);
  announceLink(room);
  expectNobody(room);
}

/** The invitation went unanswered: the member loses their place. Never fails. */
export async function cancalYaoqing(
  room: RoomManager,
  { user, yxId }: { user: Id; yxId: string },
): Promise<void> {
  voiceRoomLog('cancalYaoqing', user, yxId);
  const withdraw = room.stay.guard(() => {
    // They accepted in the last second: taking them off the server's list would end the link.
    if (room.roomData.seatMember?.account === yxId) return;
    room.kit.cancelSeatInvitation({ user: yxId }).catch(ignore);
    room.microDown(user);
    announceLink(room);
    expectNobody(room);
    room.set({ zhuDongId: undefined });
  });
  // Still in the queue, they are called off again after the next countdown.
  await liveMicroReject(user, room.liveId ?? '').then(withdraw, room.stay.guard(room.upMember));
}

/** The kit on iOS does not report answers to invitations, so they go round as messages too. */
function relayAnswer(room: RoomManager, type: string) {
  const { seatIndex, user: account } = room.roomData.showYaoqing ?? {};
  room.sendMessageAndReceive({ type, ext: { seatIndex, account } });
}

export function acceptSeatInvitation(room: RoomManager): void {
  voiceRoomLog('acceptSeatInvitation');
  room.kit.acceptSeatInvitation().catch(ignore);
  relayAnswer(room, 'onSeatInvitationAccepted');
}

/** Leaves the queue as well. */
export function rejectSeatInvitation(room: RoomManager): void {
  voiceRoomLog('rejectSeatInvitation');
  room.kit.rejectSeatInvitation().catch(ignore);
  relayAnswer(room, 'onSeatInvitationRejected');
  room.microDown();
}

/** A newcomer gets the guide first, which ends in `guidingEnd`. */
export async function guiding(room: RoomManager): Promise<void> {
  const begin = room.stay.guard((isNew: boolean) =>
    isNew ? room.set({ showGuiding: true }) : guidingEnd(room),
  );
  await liveUserGuideCheckNew().then(begin, ignore);
}

/** A listener has five seconds to look around before the room invites them. */
export function guidingEnd(room: RoomManager): void {
  const cancel = room.stay.after(5000, () => {
    if (!room.roomData.apply && !room.roomData.isOnSeat) zijiYaoqing(room);
  });
  room.callBack.push(cancel);
}

/** The room's own invitation, if the server allows it and nothing else is open. */
export async function zijiYaoqing(room: RoomManager): Promise<void> {
  const { stay } = room;
  const mayInvite = await microUpperPop(room.liveId ?? '').catch(ignore);
  const { showYaoqing, hostSeatMember, payType } = room.roomData;
  if (!mayInvite || showYaoqing || !hostSeatMember || payType) return;
  const user = room.user?.yxUserId ?? '';
  stay.set({ zhudongyaoqing: false, showYaoqing: { seatIndex: Seat.public, user } });
}
