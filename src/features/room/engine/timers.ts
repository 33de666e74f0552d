/*
 * Works out what the clock of a link shows, from the room's data and its current time. Nothing
 * ticks or is stored here: each call computes afresh, so a running display has to ask again. An
 * order takes precedence over the bill, and its status then picks the text and the direction of
 * counting.
 */
import type { MicroProduct } from '#/api/live';
import type { RoomManager } from '../roomManager';
import { type LinkTimer, VoiceDeliveryStatus } from '../types';

const USUAL_TRIAL = 30;
const FOLLOW_UP = 90;

/** Whole ones, and none backwards: the phone's clock may be behind the server's. */
const secondsBetween = (start: number, end: number) =>
  Math.max(0, Math.floor((end - start) / 1000));

/** Coins a minute. */
export function getMoney({ roomInfo }: RoomManager, anonymous = false): number {
  const record = roomInfo?.liveRecord;
  // A missing or empty price counts as 0.
  return Number.parseFloat((anonymous ? record?.anonymousPrice : record?.generalPrice) || '0');
}

/** The clock of a link: the trial counts down, then the coupon's time and the paid time count up. */
export function getMicroInfo(room: RoomManager): LinkTimer {
  const { currentMicrophoneProduct: order, isO2O } = room.roomData;
  if (order) return getVoiceDeliveryTimerInfo(room, order);
  const bill = room.roomInfo?.microChange;
  if (!bill?.microPhoneStartTime) return { delay: USUAL_TRIAL, text: '免费试麦' };

  const elapsed = secondsBetween(bill.microPhoneStartTime, room.getCurDate());
  // Negative while the trial lasts: 10 seconds into a trial of 30 gives -20, shown as 20 left.
  const afterTrial = elapsed - (bill.tryMicroPhoneSeconds ?? 0);
  if (afterTrial < 0) return { delay: -afterTrial, text: '免费试麦' };

  const freeVoucherSeconds = bill.isUseFreeVoucher === 1 ? (bill.freeVoucherSeconds ?? 0) : 0;
  if (afterTrial < freeVoucherSeconds) {
    return { delay: afterTrial, text: bill.microCouponText || '连麦券时长', freeVoucherSeconds };
  }
  const delay = afterTrial - freeVoucherSeconds;
  // The money grows by the second, unrounded: 150 seconds elapsed, less 30 of trial and 60 of
  // coupon, leave 60; at a price of 6 that is 6 coins.
  return { delay, text: '咨询时长', money: (delay / 60) * getMoney(room, isO2O) };
}

/** The clock of an order, the running one if none is given. */
export function getVoiceDeliveryTimerInfo(
  room: RoomManager,
  order: MicroProduct | null | undefined = room.roomData.currentMicrophoneProduct,
): LinkTimer {
  const now = room.getCurDate();
  const linked = { delay: 0, text: '连麦中', showConnecting: true };
  const answering = (since?: number | null) => ({
    delay: secondsBetween(since || now, now),
    text: '解答时长',
  });
  if (!room.canViewVoiceDeliveryContent(order)) return linked;

  switch (order?.status) {
    case VoiceDeliveryStatus.answering:
      return answering(order.answerStartTime);
    case VoiceDeliveryStatus.answered:
      return linked;
    case VoiceDeliveryStatus.followingUp: {
      // 40 seconds after the start 50 are left; past the end secondsBetween holds it at 0. Without
      // a start time the full 90 show.
      const end = (order.appendAskStartTime || now) + FOLLOW_UP * 1000;
      return { delay: secondsBetween(now, end), text: '追问时长', isCountdown: true };
    }
    case VoiceDeliveryStatus.answeringFollowUp:
      return answering(order.appendAnswerStartTime);
    case VoiceDeliveryStatus.complete:
      return { delay: 0, text: '', hidden: true };
    default:
      return answering();
  }
}
