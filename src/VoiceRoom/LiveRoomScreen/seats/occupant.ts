import { getMemberByAccount, roomManager } from '#/features/room/roomManager';
import type { RoomMember } from '#/features/room/types';

export const queueEntryOf = (account?: string) =>
  roomManager.getXv().find(({ yxUserId }) => yxUserId === account);

/** On an anonymous link, or waiting for one. */
export function isO2OMember(account: string) {
  const { isO2O, seatMember, lianjiezhong } = roomManager.roomData;
  if (isO2O && (account === seatMember?.account || account === lianjiezhong)) return true;
  return queueEntryOf(account)?.microphoneType === 2;
}

/** Who is being connected, or else who is on the link. */
export function seatCandidate() {
  const { lianjiezhong, seatMember } = roomManager.roomData;
  return lianjiezhong ? getMemberByAccount(lianjiezhong) : seatMember;
}

export interface Occupant extends RoomMember {
  anonymous: boolean;
  /** An order's holder who is not on the seat that is kept for them. */
  dimmed: boolean;
}

/** Whom the guest seat shows. */
export function seatOccupant(): Occupant | undefined {
  const { currentMicrophoneProduct: order, isOnSeat, isO2O } = roomManager.roomData;
  const holdsSeat = order && isOnSeat && roomManager.isCurrentUserOrderHolder();
  const member = seatCandidate() ?? (holdsSeat ? roomManager.me : undefined);
  if (member) {
    return { ...member, anonymous: Boolean(isO2O) || isO2OMember(member.account), dimmed: false };
  }
  if (!order) return undefined;

  const { yxUserId, userId, nickname, avatar } = order.userInfo ?? {};
  return {
    account: yxUserId || String(userId ?? ''),
    name: nickname || '语音交付用户',
    avatar: avatar || '',
    isAudioOn: false,
    anonymous: Boolean(isO2O),
    dimmed: true,
  };
}
