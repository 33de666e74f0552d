/*
 * Small parts of the post page: author, text, topic and time. They keep no state and draw what
 * they are given; the text and the topic leave themselves out when there is nothing to show.
 */
import Tag from 'lucide-react-native/icons/tag';
import { StyleSheet, View } from 'react-native';
import { defaultAvatar } from '#/api/constants';
import type { CommunityUser } from '#/api/posts';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';

/**
 * An empty avatar address falls back to the default picture, which also covers the placeholder
 * author shown while the post loads.
 */
export const YouthUserInfoBar = ({ nickname, avatar }: CommunityUser) => (
  <View style={styles.user}>
    <Avatar uri={avatar || defaultAvatar} name={nickname} size={40} round />
    <Text size={16} bold numberOfLines={1} style={styles.name}>
      {nickname}
    </Text>
  </View>
);

export function YouthMainContent({ title, content }: { title: string; content: string }) {
  // Returning nothing matters for the spacing: an empty view would still take a gap in the column
  // of the page.
  if (!title && !content) return null;
  return (
    <View style={styles.main}>
      {title && (
        <Text size={20} bold numberOfLines={2} role="heading">
          {title}
        </Text>
      )}
      {content && (
        <Text size={16} selectable>
          {content}
        </Text>
      )}
    </View>
  );
}

export function YouthTopic({ topicId, topicTitle }: { topicId: number; topicTitle: string }) {
  const theme = useTheme();
  // An id of 0 means no topic, the default while loading. The negated test also catches an
  // undefined id, for which `topicId <= 0` would be false.
  if (!(topicId > 0)) return null;
  return (
    <View style={[styles.topic, { backgroundColor: theme.chosen }]}>
      <Tag size={size(14)} color={theme.actionText} />
      <Text size={12} tone="action" numberOfLines={1} style={styles.name}>
        {topicTitle}
      </Text>
    </View>
  );
}

export const YouthPublishTime = ({ time }: { time: string }) => (
  <Text size={12} tone="third">
    {`发布于 ${time}`}
  </Text>
);

/**
 * `name` lets a long nickname or topic shrink and be cut off instead of pushing past its row.
 */
const styles = StyleSheet.create({
  user: { flexDirection: 'row', alignItems: 'center', gap: size(10) },
  name: { flexShrink: 1 },
  main: { gap: size(10) },
  topic: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(4),
    paddingVertical: size(4),
    paddingHorizontal: size(10),
    borderRadius: size(14),
  },
});
