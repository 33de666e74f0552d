/*
 * Draws the top row of a card: picture, name and counsellor label on the left, a link to the topic
 * on the right. The post's type decides how the row behaves. An anonymous post shows no topic and
 * its author cannot be opened, while for other posts a tap on the author goes to `onPress` and a
 * tap on the topic navigates from here.
 */
import Hash from 'lucide-react-native/icons/hash';
import { Pressable, StyleSheet, View } from 'react-native';
import { LiveStatus, PostType, UserType } from '#/api/postCodes';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade, touch } from '#/ui/tokens';
import { type FeedRecord, topicText } from '../records';
import { Avatar } from './Avatar';

/** Who wrote a post, and under which topic. */
export function AuthorRow({ record, onPress }: { record: FeedRecord; onPress: () => void }) {
  const { user, live, post } = record;
  const { topicId, topicTitle } = post;
  const isTreeHole = post.type === PostType.ANONYMOUS;
  // The empty string stands for "no topic" and is what the row tests below, so an anonymous post
  // loses the link even when it has a topic title.
  const topic = isTreeHole ? '' : topicText(topicTitle);

  // Built once and put into either wrapper below, so that both kinds of post look the same and
  // differ in what a tap does.
  const author = (
    <>
      <Avatar
        url={user.avatar}
        isLive={live?.liveStatus === LiveStatus.LIVE}
        userType={user.userType}
        aiUser={user.aiUser}
      />
      <Text bold numberOfLines={1} style={styles.shrinks}>
        {user.nickname}
      </Text>
      {user.userType === UserType.CONSULTANT && (
        <View style={styles.label}>
          <Text size={10} tone="gold" bold>
            咨询师
          </Text>
        </View>
      )}
    </>
  );

  return (
    <View style={styles.row}>
      {isTreeHole ? (
        // Takes the tap, which would else open the post, and does nothing with it.
        <Pressable onPress={() => {}} tabIndex={-1} style={styles.author}>
          {author}
        </Pressable>
      ) : (
        <Touch label={user.nickname ?? ''} onPress={onPress} style={styles.author}>
          {author}
        </Touch>
      )}
      {topic !== '' && (
        <Touch
          onPress={() => NavigationService.navigate('TopicScreen', { topicId, topicTitle })}
          style={styles.topic}
        >
          <View style={styles.sign}>
            <Hash size={size(10)} color={day.action} strokeWidth={2.6} />
          </View>
          <Text size={12} tone="action" numberOfLines={1} style={styles.shrinks}>
            {topic}
          </Text>
        </Touch>
      )}
    </View>
  );
}

/**
 * `as const` keeps `'row'` and `'center'` as literal types; widened to `string`, they would not
 * fit the style types when spread below. The shrinking lets a long name or topic be cut to one
 * line instead of pushing its neighbour out.
 */
const line = { flexDirection: 'row', alignItems: 'center', flexShrink: 1 } as const;
const styles = StyleSheet.create({
  row: { height: touch, flexDirection: 'row', justifyContent: 'space-between', gap: size(12) },
  author: { ...line, gap: size(8) },
  shrinks: { flexShrink: 1 },
  label: {
    width: size(42),
    height: size(16),
    borderRadius: size(8),
    marginLeft: -size(2),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: fade(day.gold, 0.24),
  },
  topic: { ...line, maxWidth: '80%', gap: size(4) },
  sign: {
    width: size(16),
    height: size(16),
    borderRadius: size(8),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: day.chosen,
  },
});
