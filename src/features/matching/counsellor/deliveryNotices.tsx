/*
 * Holds two room dialogs for a counsellor with a current order: one for a refused answer, one for
 * the user's finished follow-up. The first is opened from outside React through a function that
 * the mounted dialog leaves in a module variable. The second listens to order changes and compares
 * each status with the one before.
 */
import MessageCircleQuestionMark from 'lucide-react-native/icons/message-circle-question-mark';
import PenLine from 'lucide-react-native/icons/pen-line';
import { useEffect, useState } from 'react';
import { Emblem, RoomDialog } from '#/features/room/dialogs/RoomDialog';
import { roomManager } from '#/features/room/roomManager';
import { VoiceDeliveryStatus } from '#/features/room/types';
import LogUtils from '#/shell/logUtils';
import { day } from '#/ui/tokens';
import { currentOrder } from '../order';

const isAnswering = () => Boolean(currentOrder()) && roomManager.identityIsTeacher();

let showRefusal: (() => void) | undefined;

/** Tells the counsellor that the server has refused their answer; the reason is `roomData.errorMsg`. */
export function testInsufficientTime() {
  LogUtils.print('InsufficientTimeModal', '收到测试时长不足事件');
  showRefusal?.();
}

/**
 * Tells whether the dialog is mounted and can be opened, not whether it is on screen.
 */
export const hasInsufficientTimeModal = () => Boolean(showRefusal);

/** A tap beside it does nothing: a stray one would hide the reason. */
export function InsufficientTimeModal() {
  const [isShown, setShown] = useState(false);
  useEffect(() => {
    const show = () => setShown(true);
    showRefusal = show;
    return () => {
      // If another instance has mounted and put its own function here, this cleanup must not
      // remove it.
      if (showRefusal === show) showRefusal = undefined;
    };
  }, []);

  function confirm() {
    LogUtils.print('InsufficientTimeModal', '主播确认时长不足提示');
    setShown(false);
  }
  return (
    <RoomDialog
      visible={isShown && isAnswering()}
      zooms
      onBackKey={confirm}
      picture={<Emblem icon={PenLine} color={day.warm} />}
      title="解答内容需补充完善"
      text={roomManager.roomData.errorMsg}
      right={{ title: '我知道了', onPress: confirm }}
    />
  );
}

const log = (...items: unknown[]) => LogUtils.print('UserFollowUpCompleteModal', ...items);

/** Tells the counsellor that the follow-up has been asked, and that it is their turn again. */
export function UserFollowUpCompleteModal() {
  const [isShown, setShown] = useState(false);
  useEffect(() => {
    // Lives as long as the subscription. It starts undefined, so an order that is already at
    // status 4 on mounting opens nothing.
    let from: number | undefined;
    function follow() {
      const to = currentOrder()?.status ?? undefined;
      log('订单变化', { from, to, questionId: currentOrder()?.questionId });
      // Any other status closes the notice. A repeated 4 matches neither branch, so a notice that
      // was confirmed stays closed.
      if (to !== VoiceDeliveryStatus.answeringFollowUp) setShown(false);
      else if (from === VoiceDeliveryStatus.followingUp) {
        log('检测到用户追问结束（3→4），显示弹窗');
        setShown(true);
      }
      from = to;
    }
    // Records the present status before the first change; without it, a dialog mounted at 3 would
    // miss the step to 4.
    follow();
    return roomManager.addOrderChangeListener(follow);
  }, []);

  function confirm() {
    log('咨询师确认用户追问完成');
    setShown(false);
  }
  return (
    <RoomDialog
      visible={isShown && isAnswering()}
      zooms
      onOutside={confirm}
      onBackKey={confirm}
      picture={<Emblem icon={MessageCircleQuestionMark} />}
      title="用户已完成问题追问，请根据追问内容为用户进行解答"
      right={{ title: '我知道了', onPress: confirm }}
    />
  );
}
