import type { MicroProduct } from '#/api/live';
import { checkAutoMicPermission } from '#/api/matching';
import { isSameId } from '#/lib/ids';
import { timeout } from '#/lib/timing';
import { FunctionUtils, SHOW_ANSWER_COMPLETE_MODAL } from '#/navigation/functionUtils';
import { identityIsTeacher } from '#/session/identity';
import LogUtils from '#/shell/logUtils';
import type { RoomManager } from '../roomManager';
import { VoiceDeliveryStatus } from '../types';
import { ignoring } from './stay';

type Order = MicroProduct | null | undefined;

const log = (...items: unknown[]) => ignoring(() => LogUtils.print('RoomManager', ...items));

/** Of the running order, if none is given. */
export function isCurrentUserOrderHolder(room: RoomManager, order?: Order): boolean {
  const holder = (order ?? room.roomData.currentMicrophoneProduct)?.userInfo;
  return isSameId(holder?.userId, room.user?.userId);
}

/** The user's seat is that of an order, or was until a moment ago: there is no link to rate. */
export const isOrderSeat = (room: RoomManager) =>
  isCurrentUserOrderHolder(room) || Boolean(room.roomData.microphoneProductFinish);

export function canViewVoiceDeliveryContent(room: RoomManager, order?: Order): boolean {
  return identityIsTeacher() || isCurrentUserOrderHolder(room, order);
}

/** The order of the room's record becomes the running one, unless a message has overtaken the record. */
export function adoptOrder(room: RoomManager): void {
  const recorded = room.roomInfo?.microProduct ?? undefined;
  const known = room.roomData.currentMicrophoneProduct;
  const isSame = isSameId(known?.questionId, recorded?.questionId);
  if (isSame && (known?.status ?? 0) > (recorded?.status ?? 0)) return;
  room.set({ currentMicrophoneProduct: recorded });
}

/**
 * Takes over the room's order and seats its holder. With `forceRefresh` the server is asked first,
 * and `time` more times while it knows of none. Never fails.
 */
export async function checkAuto(
  room: RoomManager,
  { forceRefresh = false, time = 0 } = {},
): Promise<void> {
  const { stay } = room;
  if (!room.roomInfo) return;
  if (forceRefresh) await room.updateRoomInfo();
  if (stay.isOver) return;

  const isWatching = Boolean(room.statusMap.watchNow);
  if (room.roomInfo.microProduct) {
    room.statusMap.watchNow = undefined;
    adoptOrder(room);
    log('成功进入直播间，发现正在进行的语音交付订单:', room.roomData.currentMicrophoneProduct);
    await checkAutoMicForCurrentUser(room);
  } else if (forceRefresh && time > 0) {
    await timeout(500);
    if (!stay.isOver) await checkAuto(room, { forceRefresh, time: time - 1 });
  } else if (isWatching) {
    room.statusMap.watchNow = undefined;
    FunctionUtils.invoke(SHOW_ANSWER_COMPLETE_MODAL, VoiceDeliveryStatus.complete);
  }
}

/** Seats the holder of the running order; a seat that does not come is asked for `tries` more times. */
export async function checkAutoMicForCurrentUser(room: RoomManager, tries = 10): Promise<void> {
  const { stay, user } = room;
  const { currentMicrophoneProduct: order, isOnSeat } = room.roomData;
  if (!order || !user) return;
  if (!isCurrentUserOrderHolder(room)) {
    const ids = { orderUserId: order.userInfo?.userId, currentUserId: user.userId };
    return log('订单不属于当前用户，跳过自动上麦检查', ids);
  }
  if (isOnSeat) return log('当前用户已在麦上，跳过自动上麦');

  try {
    await takeHolderSeat(room);
  } catch (error) {
    LogUtils.printError('RoomManager', '检查自动上麦权限失败', error);
    if (tries <= 0) return;
    await timeout(1000);
    if (!stay.isOver) await checkAutoMicForCurrentUser(room, tries - 1);
  }
}

async function takeHolderSeat(room: RoomManager) {
  const { stay, liveId = '' } = room;
  log('检查自动上麦权限', { liveId });
  const { success, content, errorMsg } = await checkAutoMicPermission(liveId);
  if (stay.isOver) return;
  if (!success || !content?.autoUp) {
    return log('不能自动上麦', { autoUp: content?.autoUp, errorMsg });
  }

  log('可以自动上麦，申请麦位', { seatIndex: content.index });
  await room.kit.submitSeatRequest({ seatIndex: content.index, exclusive: true });
  await timeout(1000);
  if (!stay.isOver && !room.roomData.isOnSeat) {
    throw new Error('checkAutoMicForCurrentUser,自动上麦已申请，但是上麦没有成功');
  }
}
