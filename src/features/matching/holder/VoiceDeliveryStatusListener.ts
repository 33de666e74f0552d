/*
 * Follows the changes of the room's order and acts on two steps for its holder: the microphone
 * closes when the follow-up gives way to its answer, and the seat is left on completion. It draws
 * nothing. Comparing status and question with those last seen keeps a repeated notification from
 * acting twice.
 */
import { useEffect } from 'react';
import type { MicroProduct } from '#/api/live';
import { roomManager } from '#/features/room/roomManager';
import { VoiceDeliveryStatus } from '#/features/room/types';
import LogUtils from '#/shell/logUtils';
import { showToast } from '#/shell/toast';
import { currentOrder, leaveOrderSeat } from '../order';

const TAG = 'VoiceDeliveryStatusListener';
const { followingUp, answeringFollowUp, complete } = VoiceDeliveryStatus;

function followUpEnded({ appendAnswerEnd }: MicroProduct) {
  LogUtils.print(TAG, '追问结束', { appendAnswerEnd });
  // endFollowUp sets the mark when the holder ends the follow-up; without it the toast explains
  // the closing.
  if (!appendAnswerEnd) showToast('追问超限时，已自动关麦');
  void roomManager.closeMicrophone();
}

const delivered = () =>
  leaveOrderSeat().then(
    () => LogUtils.print(TAG, '交付完成，已下麦'),
    (error) => LogUtils.printError(TAG, '下麦失败', error),
  );

/** Closes the holder's microphone after the follow-up, and takes them off the seat at the end. */
export function VoiceDeliveryStatusListener() {
  useEffect(() => {
    let seen: Pick<Partial<MicroProduct>, 'status' | 'questionId'> = {};
    function follow() {
      const order = currentOrder();
      const before = seen;
      // The fields are copied because endStep changes the status on the order object itself; a
      // kept reference would show no difference.
      seen = { status: order?.status, questionId: order?.questionId };
      if (!order || !roomManager.isCurrentUserOrderHolder()) return;
      if (seen.status === before.status && seen.questionId === before.questionId) return;
      if (before.status === followingUp && seen.status === answeringFollowUp) followUpEnded(order);
      if (seen.status === complete) void delivered();
    }
    follow();
    return roomManager.addOrderChangeListener(follow);
  }, []);
  return null;
}
