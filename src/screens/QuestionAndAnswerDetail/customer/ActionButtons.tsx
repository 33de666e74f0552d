/*
 * Draws the row of buttons under one answer: evaluate it, ask further, or talk to the counsellor
 * live. What is offered follows from the group's own status, follow-up and evaluation, while the
 * page supplies the reload, the follow-up form and the question's text. Asking further splits in
 * two, a free follow-up going to the page's form and a paid one to the payment flow.
 */
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { handleGoAppendPay } from '#/features/payments/popups';
import type { PreparedTurn } from '#/features/questions/record';
import { roomManager } from '#/features/room/roomManager';
import {
  FUNCTION_KEY_MODAL_CONSULTANT_ONLINE_REMINDER,
  FunctionUtils,
} from '#/navigation/functionUtils';
import { rememberPage } from '#/navigation/rememberPage';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { getTokenInfo } from '#/session/tokenInfo';
import { Button } from '#/ui/Button';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade, touch } from '#/ui/tokens';
import { followUpOf, hasActions } from './actions';
import type { QuestionPage } from './page';
import type { Group } from './useQuestionDetail';

interface Props {
  group: Group;
  counsellor?: PreparedTurn['userInfo'];
  page: QuestionPage;
}

/** What can be done with one answer. All of it concerns the group's question, not the page's. */
export function ActionButtons({ group, counsellor, page }: Props) {
  const { questionId, status, isEvaluated, probeTime } = group;
  // The counsellor is missing until an answer has come. The handlers below then return early,
  // since both need the userId.
  const { userId, yxUserId } = counsellor ?? {};
  const followUp = followUpOf(group);
  if (!hasActions(status)) return null;

  const evaluate = () => NavigationService.navigate('QuestionEvalution', { questionId });

  // A free follow-up only hands its target to the page, which opens the form with it. A paid one
  // goes through handleGoAppendPay, which is given fetchDetail so that the question can be loaded
  // anew.
  async function askFurther() {
    if (!userId) return;
    if (followUp?.isFree)
      return page.onFollowUp({ questionId, counselorUserId: userId, probeTime });
    const { consultType, question, fetchDetail } = page;
    // A call that got no reply has told the user so.
    await handleGoAppendPay(userId, questionId, consultType, question ?? '', fetchDetail).catch(
      () => {},
    );
  }

  function connect() {
    if (!userId) return;
    // Taken before the lookup starts, because its answer may come after the user has moved on; the
    // reminder must not open over another page.
    const isSamePage = rememberPage();
    void roomManager.gotoLiveByUserIdCallBack(userId, (isLive) => {
      if (isLive || !isSamePage()) return;
      const reminder = { userId, sessionId: yxUserId };
      FunctionUtils.invoke(FUNCTION_KEY_MODAL_CONSULTANT_ONLINE_REMINDER, reminder);
    });
    // Sent without waiting for the lookup, so it counts taps, whether or not the counsellor turns
    // out to be live.
    reportBuryingPoint('question_detail_lianmai', {
      counselor_id: userId,
      user_id: getTokenInfo().userId,
    });
  }

  // The deadline floats above its button and takes up no room itself, so the row's top padding
  // grows from 6 to 30 when there is both a follow-up and a time. The evaluate button needs an
  // exact 0: a missing isEvaluated shows none.
  return (
    <View style={[styles.row, Boolean(followUp && probeTime) && styles.underDeadline]}>
      {isEvaluated === 0 && <Button title="评价" look="outline" small onPress={evaluate} />}
      {followUp && (
        <View>
          {probeTime ? <Deadline time={probeTime} /> : null}
          <Button title={followUp.title} look="outline" small onPress={askFurther} />
        </View>
      )}
      <Touch onPress={connect} style={styles.target}>
        <View style={styles.connect}>
          <Text tone="action" bold>
            连麦咨询
          </Text>
        </View>
      </Touch>
    </View>
  );
}

/** Points down at its button, and is wider than that. */
const Deadline = ({ time }: { time: string }) => (
  <View style={styles.deadline} pointerEvents="none">
    <View style={styles.pointer} />
    <View style={styles.pill}>
      <Text size={11} tone="onAction" numberOfLines={1}>{`${time}前可追问`}</Text>
    </View>
  </View>
);

/**
 * The deadline reaches 80 past its button on both sides so that its single line has room. The
 * pointer is a square of 8 turned by 45 degrees and set 3 below the pill, so that only its lower
 * corner shows.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'flex-end',
    gap: size(8),
    marginTop: -size(4),
    marginBottom: -size(6),
    paddingTop: size(6),
    borderTopWidth: 1,
    borderTopColor: fade(day.third, 0.18),
  },
  underDeadline: { paddingTop: size(30) },
  target: { minHeight: touch, justifyContent: 'center' },
  connect: {
    height: size(32),
    paddingHorizontal: size(14),
    justifyContent: 'center',
    borderRadius: size(16),
    borderWidth: 1,
    borderColor: day.action,
    backgroundColor: day.card,
  },
  deadline: {
    position: 'absolute',
    bottom: '100%',
    left: -size(80),
    right: -size(80),
    alignItems: 'center',
  },
  pill: {
    paddingHorizontal: size(8),
    paddingVertical: size(1),
    borderRadius: size(10),
    backgroundColor: day.danger,
  },
  pointer: {
    position: 'absolute',
    bottom: -size(3),
    width: size(8),
    height: size(8),
    backgroundColor: day.danger,
    transform: [{ rotate: '45deg' }],
  },
});
