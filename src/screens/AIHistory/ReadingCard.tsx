import { Image } from 'expo-image';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AiHistoryItem } from '#/features/conversation/aiHistoryItem';
import { openMaster } from '#/features/counsellors/masterTalk';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Button } from '#/ui/Button';
import { IconButton } from '#/ui/IconButton';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, radius, touch } from '#/ui/tokens';

interface Props {
  item: AiHistoryItem;
  onMore: (item: AiHistoryItem) => void;
}

export const ReadingCard = memo(function ReadingCard({ item, onMore }: Props) {
  const handleSession = () => void openMaster(NavigationService.navigate, item.masterInfo, {}, 17);
  const handleSelectQuestion = () =>
    NavigationService.navigate('QuestionDetail', { item, type: 'astro' });

  return (
    <Touch role="article" onPress={handleSelectQuestion} style={styles.card}>
      <View style={[styles.line, styles.apart]}>
        <Touch
          label={item.nickName ?? undefined}
          onPress={handleSession}
          style={[styles.line, styles.master]}
        >
          <Avatar round size={28} uri={item.avatar} name={item.nickName} />
          <Text bold>{item.nickName}</Text>
        </Touch>
        <IconButton
          icon={Ellipsis}
          label="更多"
          color={day.third}
          onPress={() => onMore(item)}
          style={styles.more}
        />
      </View>
      <View style={[styles.line, styles.question]}>
        <View style={styles.words}>
          <Text size={16} bold numberOfLines={1}>
            {item.question}
          </Text>
          <Text size={12} tone="third">
            {item.dateStr}
          </Text>
        </View>
        <ChevronRight size={size(18)} color={day.third} strokeWidth={1.6} />
      </View>
      <View style={[styles.line, styles.apart]}>
        <View style={styles.line}>
          <Image source={item.consultUrl} style={styles.kind} />
          <Text size={12} tone="second">
            {item.consultDesc}
          </Text>
        </View>
        <Button small look="outline" title="再次提问" onPress={handleSession} />
      </View>
    </Touch>
  );
});

const styles = StyleSheet.create({
  card: {
    paddingHorizontal: size(16),
    paddingVertical: size(6),
    borderRadius: radius.card,
    backgroundColor: day.card,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(8) },
  apart: { justifyContent: 'space-between' },
  master: { minHeight: touch },
  more: { marginRight: -size(12) },
  question: {
    paddingBottom: size(12),
    marginBottom: size(4),
    borderBottomWidth: 1,
    borderColor: day.line,
  },
  words: { flex: 1, gap: size(2) },
  kind: { width: size(20), height: size(20), marginRight: -size(4) },
});
