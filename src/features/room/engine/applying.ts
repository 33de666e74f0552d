import type { Id } from '#/api/calls';
import { microUpper } from '#/api/live';
import { isRecord } from '#/lib/json';
import { voiceRoomLog } from '#/shell/logUtils';
import { showToast } from '#/shell/toast';
import { freeCouponUtils } from '../freeCouponUtils';
import type { RoomManager } from '../roomManager';
import { type FreeLink, LinkPayType, Seat } from '../types';
import { takesLinks } from './hosting';

const HOLDS_ORDER = '语音交付进行中，无法申请连麦';
export const LINK_FIRST = '请在连麦后发送工具档案';
/** The kit's code for a request from somebody whom it does not count as in the room. */
const NOT_IN_ROOM = '1021';

/** Reloads the user's free link with this counsellor. Its bubble follows, unless `keepBubble`. */
export async function isFree(room: RoomManager, keepBubble = false): Promise<FreeLink | undefined> {
  const { stay, hostUserid } = room;
  if (!hostUserid) return undefined;
  const free = await freeCouponUtils.getFreeTimeAsync(hostUserid);
  stay.set(keepBubble && free ? { free } : { free, showCoupons: free && true });
  return free;
}

async function openApplication(room: RoomManager, payType: LinkPayType): Promise<void> {
  if (room.isCurrentUserOrderHolder()) return showToast(HOLDS_ORDER);
  const { stay, liveId } = room;
  if (payType === LinkPayType.public && liveId && room.roomData.isShowFloat) room.goRoom(liveId);
  if (await room.checkMicrophone()) stay.set({ payType, showYaoqing: undefined });
}

export const freeLink = (room: RoomManager) => openApplication(room, LinkPayType.public);
export const anonymousLink = (room: RoomManager) => openApplication(room, LinkPayType.anonymous);

/** From the room's own invitation to the application. */
export function yaoqingFree(room: RoomManager): Promise<void> {
  voiceRoomLog('yaoqingFree');
  room.switchYaoqing();
  return freeLink(room);
}

function whyNoLink(room: RoomManager) {
  if (room.isCurrentUserOrderHolder()) return HOLDS_ORDER;
  if (!room.roomData.haveJoin) return '操作太快了，请重试';
  if (!room.roomData.hostSeatMember) return '房主暂时离开了，不能申请上麦';
  if (!room.isHost && !takesLinks(room)) return '咨询师已关闭连麦权限，去其他直播间看看吧～';
}

export function canNotLink(room: RoomManager): boolean {
  const reason = whyNoLink(room);
  if (reason) showToast(reason);
  return Boolean(reason);
}

/** Cards, profiles and pictures are sent from a seat. */
export function canNotContinue(room: RoomManager): boolean {
  if (room.isCurrentUserOrderHolder() || room.roomData.isOnSeat) return false;
  if (!room.roomData.apply) freeLink(room);
  showToast(LINK_FIRST);
  return true;
}

/**
 * Submits the application, with the coupon that the user chose or else the room's. The server's
 * refusal is passed on, with its code.
 */
export async function realLink(
  room: RoomManager,
  payType: LinkPayType,
  couponId?: Id | null,
): Promise<void> {
  voiceRoomLog('realLink', payType);
  const { stay, liveId = '', roomData: data } = room;
  if (data.lianMaiClick || canNotLink(room)) return;
  room.set({ lianMaiClick: true });

  try {
    const userId = room.user?.userId ?? '';
    const answer = await microUpper(liveId, userId, payType, couponId ?? data.free?.couponId);
    if (stay.isOver) return;
    const applied = { payType: undefined, showYaoqing: undefined };
    if (answer !== 1) {
      room.set({ ...applied, apply: true });
      return showToast('排麦成功，请关注麦序动态');
    }

    const seatIndex = payType === LinkPayType.anonymous ? Seat.anonymous : Seat.public;
    if (!(await requestSeat(room, seatIndex)) || stay.isOver) return;
    room.set(applied);
    showToast('连麦申请已发送，请稍候');
    // A quick counsellor has seated the user by now, and nothing would end the wait.
    if (!data.isOnSeat) room.linkTimeout();
  } catch (error) {
    if (!stay.isOver) throw error;
  } finally {
    stay.set({ lianMaiClick: false });
  }
}

/** Whether the kit took the request. A kit that has lost the room joins it again, once. */
async function requestSeat(room: RoomManager, seatIndex: number) {
  const { stay } = room;
  // The counsellor's side expects this `ext` for both kinds of link; the seat tells them apart.
  const request = { seatIndex, exclusive: false, ext: JSON.stringify({ isO2O: true }) };
  const refused = (fields: object) => {
    if (!stay.isOver) room.sendFeiShu('上麦申请失败', { seatIndex, ...fields });
    return false;
  };

  try {
    await room.kit.submitSeatRequest(request);
    return true;
  } catch (reason) {
    if (stay.isOver || room.roomData.disconnected) return false;
    if (!isRecord(reason) || String(reason.code) !== NOT_IN_ROOM) return refused({ reason });
  }

  if (!(await room.reloadRoom().catch(() => false))) {
    stay.set({ isReload: true });
    return false;
  }
  return room.kit.submitSeatRequest(request).then(
    () => true,
    (r) => refused({ r }),
  );
}
