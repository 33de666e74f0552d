/*
 * Draws a row of the question list in one of two states. While time is left for live matching, the
 * foot shows a countdown and the button opens the matching popup; afterwards the foot shows the
 * counsellor and the button opens the answer. The change needs no reload: the countdown reports
 * its end, and the card remembers for which item that was.
 */
import { memo, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { QuestionListRecord } from '#/api/questions';
import { onMatchConsultantPopupChange } from '#/features/matching/popup';
import { useTimeLeft } from '#/features/matching/useCountdown';
import { HistoryCard, ToolName } from '#/features/questions/history/HistoryCard';
import { calculateTimestamp } from '#/lib/dates';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { Avatar } from '#/ui/Avatar';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';

interface Props {
  item: QuestionListRecord;
  onMore: (item: QuestionListRecord) => void;
}

/**
 * `memo` compares by identity, so a row skips the redraws of its list as long as `item` and
 * `onMore` stay the same objects.
 */
export const QuestionCard = memo(function QuestionCard({ item, onMore }: Props) {
  const { questionId, undirectedId, counselor } = item;
  // From the deadline: a row that scrolls back into sight is drawn anew, and must not start over.
  const seconds = useMemo(() => calculateTimestamp(item.liveAskTimestamp), [item]);
  // Holds the item that ran out rather than a flag. With 30 seconds at the start, `seconds` is
  // still 30 when the countdown ends, and `ended === item` is what stops the matching. A refreshed
  // item is a new object, so its own deadline counts again.
  const [ended, setEnded] = useState<QuestionListRecord>();
  const isMatching = seconds > 0 && ended !== item;

  const handleSelectQuestion = () =>
    NavigationService.navigate('QuestionAndAnswerDetail', { questionId, undirectedId });
  const match = () =>
    onMatchConsultantPopupChange({ visible: true, questionId: questionId ?? undefined });
  // The foot can be pressed in both states; until a counsellor is assigned, it just says so.
  function handleSession() {
    if (!counselor?.userId) return showToast('待分配咨询师');
    NavigationService.navigate('TalentIndex', { masterUserId: counselor.userId });
  }

  // A press on the card opens the answer in either state; the button is what changes with
  // `isMatching`.
  return (
    <HistoryCard
      head={<ToolName icon={item.consultUrl} name={item.consultDesc} />}
      isRuled
      question={item.question}
      lines={2}
      dateStr={item.askTime}
      foot={
        <Touch onPress={handleSession} style={styles.counsellor}>
          {isMatching ? (
            <CountdownTimer time={seconds} onEnd={() => setEnded(item)} />
          ) : (
            <ConsultantAvatar list={item.avatar ?? []} nickName={item.info} />
          )}
        </Touch>
      }
      action={isMatching ? '匹配直播咨询师' : '去查看'}
      onAction={isMatching ? match : handleSelectQuestion}
      onPress={handleSelectQuestion}
      onMore={() => onMore(item)}
    />
  );
});

/**
 * The hook that counts lives here rather than in the card, so a tick redraws this text alone.
 * Nothing is drawn once no time is left.
 */
function CountdownTimer({ time, onEnd }: { time: number; onEnd: () => void }) {
  const left = useTimeLeft(time, onEnd);
  if (!left) return null;
  return (
    <Text size={12} tone="second">
      直播匹配仅剩{' '}
      <Text size={12} bold tone="danger" style={styles.clock}>
        {left}
      </Text>
    </Text>
  );
}

/**
 * Overlaps the avatars with the first on top: three of them get the z-indexes 3, 2 and 1, and
 * those after the first are pulled to the left. The name keeps its distance only where an avatar
 * stands before it.
 */
const ConsultantAvatar = ({ list, nickName }: { list: string[]; nickName?: string | null }) => (
  <>
    {list.map((uri, place) => (
      <View
        key={place}
        style={[styles.avatar, { zIndex: list.length - place }, place > 0 && styles.tucked]}
      >
        <Avatar round size={24} uri={uri} />
      </View>
    ))}
    <Text
      size={12}
      tone="second"
      numberOfLines={1}
      style={[styles.info, list.length > 0 && styles.beside]}
    >
      {nickName}
    </Text>
  </>
);

/**
 * Digits of equal width keep the countdown from shifting as it runs.
 */
const styles = StyleSheet.create({
  counsellor: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', minHeight: touch },
  clock: { fontVariant: ['tabular-nums'] },
  avatar: { borderRadius: size(13), borderWidth: 1, borderColor: day.card },
  tucked: { marginLeft: -size(8) },
  info: { flexShrink: 1 },
  beside: { marginLeft: size(6) },
});
