/*
 * Shows the order's holder a dialog when the answer or the whole order is complete, with a choice
 * between a free follow-up or putting things off, and a link by microphone. `variant` is the
 * status it was opened for, set by the status effect or through the function registered under
 * SHOW_ANSWER_COMPLETE_MODAL; undefined means closed. For an answered order a timer refreshes the
 * seconds left, and they decide what the left button does. The requests run through useOrderStep,
 * whose isBusy disables both main buttons.
 */
import CircleCheckBig from 'lucide-react-native/icons/circle-check-big';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { text2SpeechAPI } from '#/api/voiceDelivery';
import { Emblem, RoomDialog } from '#/features/room/dialogs/RoomDialog';
import { roomManager } from '#/features/room/roomManager';
import { VoiceDeliveryStatus } from '#/features/room/types';
import { FunctionUtils, SHOW_ANSWER_COMPLETE_MODAL } from '#/navigation/functionUtils';
import { size } from '#/platform/windowSize';
import LogUtils from '#/shell/logUtils';
import { showToast } from '#/shell/toast';
import { ImgSquare } from '#/ui/ImgSquare';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';
import { currentOrder, leaveOrderSeat, noOrder, useOrderStep } from '../order';

const TAG = 'AnswerCompleteModal';
const FOLLOW_UP_WINDOW = 30_000;
const { answered, complete } = VoiceDeliveryStatus;

/**
 * Worked out from the clock, so late or skipped ticks do not add up. With an answer that ended 12
 * seconds ago it gives 18; after 40 seconds the result would be -10 and is raised to 0. Without an
 * end time there is no follow-up, hence 0.
 */
function secondsToFollowUp() {
  const end = currentOrder()?.answerEndTime;
  return end ? Math.max(0, Math.round((end + FOLLOW_UP_WINDOW - Date.now()) / 1000)) : 0;
}

/** After the answer it offers the holder the free follow-up, and after the last one a link. */
export function AnswerCompleteModal() {
  /** The order's state that it was opened for. */
  const [variant, setVariant] = useState<number>();
  const [seconds, setSeconds] = useState(30);
  const { isBusy, run } = useOrderStep(TAG);
  const hide = () => setVariant(undefined);
  const status = currentOrder()?.status;
  const mayFollowUp = variant === answered && seconds > 0;

  // `hide` is the effect's cleanup here: it runs when the room's id changes or the dialog
  // unmounts, so one room's offer is not carried into the next.
  useEffect(() => hide, [roomManager.liveId]);
  useEffect(() => FunctionUtils.register(SHOW_ANSWER_COMPLETE_MODAL, setVariant), []);
  // Depends on the status alone, so a dialog closed by hand is not reopened by a redraw with the
  // same status.
  useEffect(() => {
    if (status !== answered && status !== complete) return;
    const isHolder = roomManager.isCurrentUserOrderHolder();
    LogUtils.print(TAG, '订单状态变化', { status, isHolder });
    if (!isHolder) return;
    setVariant(status);
    setSeconds(status === answered ? secondsToFollowUp() : 0);
  }, [status]);
  // Depends on mayFollowUp and not on the seconds, so one interval lasts through the ticks. At 0
  // mayFollowUp turns false and the cleanup stops it.
  useEffect(() => {
    if (!mayFollowUp) return;
    const timer = setInterval(() => setSeconds(secondsToFollowUp()), 1000);
    return () => clearInterval(timer);
  }, [mayFollowUp]);

  /** A reply may come after the order's end has opened the other variant, which stays. */
  const hideOffer = () => setVariant((shown) => (shown === answered ? undefined : shown));

  const startFollowUp = () =>
    run('操作失败，请重试', async () => {
      const { liveId } = roomManager;
      if (!liveId) return showToast('获取直播间信息失败');
      LogUtils.print(TAG, '开始追问', liveId);
      const { success, errorMsg } = await text2SpeechAPI.startUserFollowUp(liveId);
      // A refusal also closes the offer, after showing its message. If the call throws, hideOffer
      // is not reached and the offer stays.
      if (!success) showToast(errorMsg);
      hideOffer();
    });

  // Serves the back key as well. For an answered order it gives the follow-up up on the server,
  // whereas the close button below the dialog merely hides it.
  const later = () =>
    run('操作失败，请重试', async () => {
      if (variant !== answered) return hide();
      const { liveId } = roomManager;
      const questionId = currentOrder()?.questionId;
      if (!liveId || !questionId) return showToast('获取信息失败');
      LogUtils.print(TAG, '放弃追问', { liveId, questionId });
      await text2SpeechAPI.giveUpUserFollowUp(liveId, questionId);
      hideOffer();
    });

  const goOnLink = () =>
    run('连接失败，请稍后重试', async () => {
      // Read before the awaits, because the order is cleared further down and the room may change
      // meanwhile.
      const { liveId, stay } = roomManager;
      const questionId = currentOrder()?.questionId;
      LogUtils.print(TAG, '连麦畅聊', { variant });
      hide();
      if (variant === answered) {
        // The order of steps counts: the seat is left and the follow-up given up before the order
        // is cleared and the link begins. If one of these calls rejects, the order stays in the
        // room.
        await leaveOrderSeat();
        if (liveId && questionId) await text2SpeechAPI.giveUpUserFollowUp(liveId, questionId);
        stay.set(noOrder);
      }
      if (!stay.isOver) await roomManager.freeLink();
    });

  function tooLate() {
    showToast('超过追问时长限制，可连麦继续沟通');
    hide();
  }

  function leftChoice() {
    if (variant !== answered) return { title: '下次再说', onPress: later };
    if (!mayFollowUp) return { title: '免费追问', onPress: tooLate };
    return { title: `免费追问(${seconds})`, onPress: startFollowUp };
  }

  const freeMinutes = roomManager.roomData.free?.freeMicroMin;
  return (
    <RoomDialog
      visible={variant !== undefined}
      zooms
      // A stray tap must not cost the follow-up.
      onOutside={variant === answered ? undefined : hide}
      onBackKey={later}
      picture={<Emblem icon={CircleCheckBig} color={day.goodText} />}
      title="解答完成"
      text="您的问题咨询师已完成解答，如若还有其他问题，可继续上麦与咨询师畅聊"
      left={{ ...leftChoice(), outlined: true, disabled: isBusy }}
      right={{
        title: '连麦畅聊',
        onPress: goOnLink,
        disabled: isBusy,
        badge: freeMinutes ? `可免费连麦${freeMinutes}分钟` : undefined,
      }}
      below={
        mayFollowUp && (
          <Touch label="关闭" onPress={hide} style={styles.close}>
            <ImgSquare imgIndex={28} size={size(32)} />
          </Touch>
        )
      }
    />
  );
}

const styles = StyleSheet.create({ close: { marginTop: size(16), padding: size(8) } });
