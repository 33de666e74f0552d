/*
 * Draws the dialog in which a counsellor accepts or refuses a paid question, and the same dialog
 * once the question is won. The question and the won flag come in through props, while the time
 * left is read from the shared queue by a clock that runs as long as an unwon question is visible.
 * The grab button runs handleGrabOrder and passes a won id to the caller, who decides what is
 * shown next. The dialog's own state is little more than the flag of a running grab.
 */
import { Image } from 'expo-image';
import { useEffect, useReducer, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MicroQuestionData } from '#/api/matching';
import { RoomUtils } from '#/navigation/roomUtils';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Button } from '#/ui/Button';
import { DialogBox } from '#/ui/DialogBox';
import { useOneAtATime } from '#/ui/hooks/useOneAtATime';
import { useSteady } from '#/ui/hooks/useSteady';
import { imgUrl } from '#/ui/ImgSquare';
import { LuMiModal } from '#/ui/LuMiModal';
import { Text } from '#/ui/Text';
import { day, space } from '#/ui/tokens';
import { handleGrabOrder } from './grab';
import {
  GRAB_SECONDS,
  microQuestionModalManager as queue,
  TEXT_QUESTION,
  VOICE_QUESTION,
} from './grabQueue';

interface Props {
  /**
   * Not enough by itself: without questionData the dialog stays hidden.
   */
  visible: boolean;
  questionData?: MicroQuestionData;
  /** Rejects the question, or closes a won one. */
  onClose: () => void;
  /**
   * The id can differ from the one inside `grabbed`, because handleGrabOrder prefers the id in the
   * server's reply.
   */
  onGrabSuccess: (questionId: string, grabbed: MicroQuestionData) => void;
  /** However the grab went. */
  onGrabEnd?: () => void;
  isGrabSuccessState?: boolean;
  /**
   * Decides the label of the confirm button; the badge goes by questionData instead.
   */
  grabSuccessQuestionType?: number;
  onGrabSuccessConfirm?: () => void;
}

/** The seconds that the queue's first question has left. It is this clock that expires questions. */
function useSecondsLeft(isRunning: boolean, onOver: () => void) {
  // The time lives in the queue, which React does not watch, so this count exists to force a
  // redraw on each tick.
  const [, tick] = useReducer((count: number) => count + 1, 0);
  // The effect depends on isRunning alone, so onOver is reached through this holder; a new
  // callback on a later render does not restart the interval.
  const steady = useSteady({ onOver });
  useEffect(() => {
    if (!isRunning) return;
    const timer = setInterval(() => {
      // Expired questions go before the time is read. If a grabbed A has run out and B behind it
      // has 10 seconds left, A is dropped, the time reads 10 and the clock goes on with B. A time
      // of 0 here means that the queue is empty.
      queue.cleanExpiredQuestions();
      tick();
      if (queue.getCurrentQuestionRemainingTime() <= 0) steady.onOver();
    }, 1000);
    return () => clearInterval(timer);
  }, [isRunning]);
  // Read afresh on each render. The bar's width follows from it: 12 seconds left of 30 give 100 *
  // 12 / 30 = 40%.
  return queue.getCurrentQuestionRemainingTime();
}

/** One paid question on offer. A tap beside it does nothing: a stray one would reject the question. */
export function MicroQuestionModal({ visible, questionData, onClose, ...props }: Props) {
  const { isGrabSuccessState: isWon = false, onGrabSuccessConfirm = onClose } = props;
  // A won question must not run out, so the clock stops with the win and leaves the dialog open
  // until it is confirmed or closed.
  const seconds = useSecondsLeft(visible && !isWon, onClose);
  const [isGrabbing, setGrabbing] = useState(false);
  const oneAtATime = useOneAtATime();

  async function grab() {
    if (!questionData) return;
    setGrabbing(true);
    // The question is the one from the render in which the button was pressed, so a win can be
    // reported even if the queue has dropped it meanwhile. A failed grab gives undefined instead
    // of throwing, so the lines below still end the grabbing state.
    const wonId = await handleGrabOrder(questionData);
    if (wonId) props.onGrabSuccess(wonId, questionData);
    setGrabbing(false);
    // Clearing the queue's grab mark notifies no listener, so the caller needs this call to draw
    // again without the mark.
    props.onGrabEnd?.();
  }

  const asker = questionData?.askQuestionUserInfo;
  return (
    <LuMiModal
      visible={visible && Boolean(questionData)}
      animationIn="zoomIn"
      animationOut="zoomOut"
      onClose={onClose}
    >
      <DialogBox style={styles.card}>
        <Image
          source={imgUrl(questionData?.questionType === VOICE_QUESTION ? 23 : 24)}
          accessibilityLabel={
            questionData?.questionType === VOICE_QUESTION ? '语音解答' : '文字解答'
          }
          style={styles.badge}
        />
        <View style={styles.avatar}>
          <Avatar uri={RoomUtils.getAvatar(asker?.avatar)} name={asker?.nickname} size={72} round />
        </View>
        <Text size={17} bold center numberOfLines={1} role="heading">
          {asker?.nickname}
        </Text>
        <Text size={20} bold center tone={isWon ? 'good' : 'action'}>
          {isWon ? '抢单成功！' : '用户提问待接单'}
        </Text>
        <Text center tone="second">
          {`提问类型：${questionData?.question.consultTypeName || '综合咨询'}`}
        </Text>

        {isWon ? (
          <Button
            title={props.grabSuccessQuestionType === TEXT_QUESTION ? '去答题' : '我知道了'}
            onPress={onGrabSuccessConfirm}
            style={styles.confirm}
          />
        ) : (
          <>
            <View style={styles.buttons}>
              {!isGrabbing && (
                <Button title="拒绝" look="quiet" onPress={onClose} style={styles.fill} />
              )}
              <Button
                title={isGrabbing ? '抢单中...' : '抢单'}
                loading={isGrabbing}
                onPress={() => oneAtATime(grab)}
                style={styles.fill}
              />
              {seconds > 0 && !isGrabbing && <Expiry seconds={seconds} />}
            </View>
            <View style={styles.track}>
              <View style={[styles.left, { width: `${(100 * seconds) / GRAB_SECONDS}%` }]} />
            </View>
          </>
        )}
      </DialogBox>
    </LuMiModal>
  );
}

/**
 * The bubble hangs over the corner of the grab button, so it lets touches through; otherwise it
 * would swallow presses there.
 */
const Expiry = ({ seconds }: { seconds: number }) => (
  <View style={styles.expiry} pointerEvents="none">
    <Text size={11} bold tone="onAction" style={styles.bubble}>
      {`${seconds}s后失效`}
    </Text>
    <Image source={imgUrl(25)} style={styles.pointer} />
  </View>
);

/**
 * The avatar's frame measures 72 + 2 * 4 = 80, so a top of -40 puts half of it above the card. The
 * card's top padding of 52 then leaves 12 between the frame and the name.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  card: { paddingTop: size(52), gap: size(4) },
  badge: { position: 'absolute', top: 0, left: 0, width: size(88), height: size(28) },
  avatar: {
    position: 'absolute',
    top: size(-40),
    alignSelf: 'center',
    padding: size(4),
    borderRadius: size(40),
    backgroundColor: day.card,
  },
  confirm: { marginTop: size(16) },
  buttons: { flexDirection: 'row', gap: space.gap, marginTop: size(28) },
  expiry: { position: 'absolute', top: size(-22), right: size(4), alignItems: 'center' },
  bubble: {
    paddingHorizontal: size(8),
    paddingVertical: size(1),
    borderRadius: size(10),
    overflow: 'hidden',
    backgroundColor: day.danger,
  },
  pointer: { width: size(10), height: size(5) },
  track: {
    height: size(4),
    marginTop: size(12),
    borderRadius: size(2),
    overflow: 'hidden',
    backgroundColor: day.field,
  },
  left: { height: '100%', borderRadius: size(2), backgroundColor: day.action },
});
