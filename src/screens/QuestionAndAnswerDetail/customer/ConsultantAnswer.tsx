/*
 * Shows what has come of a question so far, one card per group of turns. Without any group there
 * is only the waiting notice. Inside a card the turns come first, then either the countdown to a
 * live match or a waiting notice, and last the actions, which get the counsellor found among the
 * turns.
 */
import { StyleSheet, View } from 'react-native';
import { QUESTION_STATUS } from '#/api/questionRecords';
import { onMatchConsultantPopupChange } from '#/features/matching/popup';
import { useTimeLeft } from '#/features/matching/useCountdown';
import { ANSWER_TYPE } from '#/features/questions/record';
import { UserChat } from '#/features/questions/turns/UserChat';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { Text } from '#/ui/Text';
import { day, radius, space } from '#/ui/tokens';
import { ActionButtons } from './ActionButtons';
import { ConsultantInfo } from './ConsultantInfo';
import type { QuestionPage } from './page';
import type { Group } from './useQuestionDetail';
import { Waiting } from './Waiting';

export function ConsultantAnswer({ groups, page }: { groups: Group[]; page: QuestionPage }) {
  // The section's heading is left out too, as there is no answer for it to stand over.
  if (!groups.length) {
    return (
      <View style={styles.unanswered}>
        <Waiting page={page} />
      </View>
    );
  }
  return (
    <View style={styles.section}>
      <Text size={17} bold role="heading">
        咨询师解答
      </Text>
      {groups.map((group) => (
        <ChatList key={group.questionId} group={group} page={page} />
      ))}
    </View>
  );
}

function ChatList({ group, page }: { group: Group; page: QuestionPage }) {
  const { contents, status, liveAskTimestamp, showComplaint } = group;
  // Taken from the first turn that is an answer. It stays undefined while the card holds only the
  // asker's turns, and the waiting notice and the buttons have to cope with that.
  const counsellor = contents.find((turn) => turn.answerType === ANSWER_TYPE.ANSWER)?.userInfo;
  // Without turns the card would be bare, as it is in the moment after a match has run out.
  const isWaiting = status === QUESTION_STATUS.CANCELLED || !contents.length;

  // A liveAskTimestamp above 0 wins over waiting: a cancelled group that still has one shows the
  // countdown and no notice. With 0, a group that has turns and is not cancelled shows neither.
  return (
    <View style={styles.card}>
      {contents.map((turn, index) =>
        turn.answerType === ANSWER_TYPE.ANSWER ? (
          <ConsultantInfo key={index} turn={turn} />
        ) : (
          <UserChat
            key={index}
            userInfo={turn.userInfo}
            notice={turn.notice}
            messageList={turn.details}
          />
        ),
      )}
      {liveAskTimestamp > 0 ? (
        <CountdownTimer group={group} onEnd={page.fetchDetail} />
      ) : (
        isWaiting && (
          <Waiting page={page} showComplaint={showComplaint} counsellorId={counsellor?.userId} />
        )
      )}
      <ActionButtons group={group} counsellor={counsellor} page={page} />
    </View>
  );
}

/** The way to a live counsellor, for as long as it is open. */
function CountdownTimer({ group, onEnd }: { group: Group; onEnd: () => void }) {
  // The hook gets the page's fetchDetail as onEnd, so that the card can be brought up to date when
  // the time is up. With no time left the button is gone, and a match can no longer be started
  // from here.
  const left = useTimeLeft(group.liveAskTimestamp, onEnd);
  if (!left) return null;
  return (
    <Button
      title="匹配直播咨询师"
      note={`剩余 ${left}`}
      onPress={() => onMatchConsultantPopupChange({ visible: true, questionId: group.questionId })}
    />
  );
}

const styles = StyleSheet.create({
  unanswered: { marginTop: size(32) },
  section: { paddingHorizontal: space.margin, paddingTop: size(24), gap: space.gap },
  card: {
    padding: size(12),
    gap: size(20),
    borderRadius: radius.card,
    backgroundColor: day.raised,
  },
});
