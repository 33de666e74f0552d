/*
 * Shows one past reading as a history card. The head and the action 再次提问 both lead back to the
 * master through `handleSession`, while a press on the card itself opens the question's detail
 * page. `onMore` gets the whole item, so the list above can tell which entry is meant.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import type { AiHistoryItem } from '#/features/conversation/aiHistoryItem';
import { openMaster } from '#/features/counsellors/masterTalk';
import { keepChartMode } from '#/features/profiles/chartMode';
import { HistoryCard, ToolName } from '#/features/questions/history/HistoryCard';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { touch } from '#/ui/tokens';

interface Props {
  item: AiHistoryItem;
  onMore: (item: AiHistoryItem) => void;
}

/**
 * `memo` skips the render as long as `item` and `onMore` are the same references, so a caller that
 * makes a new `onMore` each time gives up that saving.
 */
export const ReadingCard = memo(function ReadingCard({ item, onMore }: Props) {
  function handleSession() {
    // One profile sets 'single', two or more set 'combin'. With an empty or absent list the mode
    // is left as it was. This comes before the master is opened.
    const people = item.profilesList?.length;
    if (people) keepChartMode(people > 1 ? 'combin' : 'single');
    openMaster(NavigationService.navigate, item.masterInfo, {}, 17);
  }
  const handleSelectQuestion = () =>
    NavigationService.navigate('QuestionDetail', { item, type: 'astro' });

  return (
    <HistoryCard
      head={
        <Touch label={item.nickName ?? undefined} onPress={handleSession} style={styles.master}>
          <Avatar round size={28} uri={item.avatar} name={item.nickName} />
          <Text bold>{item.nickName}</Text>
        </Touch>
      }
      question={item.question}
      lines={1}
      dateStr={item.dateStr}
      foot={<ToolName icon={item.consultUrl} name={item.consultDesc} />}
      action="再次提问"
      onAction={handleSession}
      onPress={handleSelectQuestion}
      onMore={() => onMore(item)}
    />
  );
});

const styles = StyleSheet.create({
  master: { flexDirection: 'row', alignItems: 'center', gap: size(8), minHeight: touch },
});
