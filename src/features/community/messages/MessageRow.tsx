/*
 * Draws one message as a row: the other user's avatar and name, what they did and when, and a
 * small tile that stands for the post. It relies on `PostMessage` having both user and post, and
 * leaves the icon, the wording and the tap to its caller. `Tile` picks its look from the post's
 * status before it looks at any content, and `Quote` is a line that can be passed in as
 * `children`.
 */
import { Image } from 'expo-image';
import FileX from 'lucide-react-native/icons/file-x';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FOLLOWS_ME, FollowStatus, PublishState, UserType } from '#/api/postCodes';
import { LevelBadge } from '#/features/counsellors/LevelBadge';
import { RoomUtils } from '#/navigation/roomUtils';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Chip } from '#/ui/Chip';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, space } from '#/ui/tokens';
import type { PostMessage } from './opening';

export const LONGEST_NAME = 10;
export const ACTION_ICON = size(13);

/**
 * A status without an entry here gives no chip.
 */
const relations: Record<number, string> = {
  [FollowStatus.FOLLOWED]: '我的关注',
  [FollowStatus.MUTUAL_FOLLOW]: '互相关注',
  [FOLLOWS_ME]: '我的粉丝',
};

interface Props {
  message: PostMessage;
  icon: ReactNode;
  /** What they did. */
  action: string;
  onPress: () => void;
  /** Under that. */
  children?: ReactNode;
}

/** Who did what to which post. */
export function MessageRow({ message: { user, post }, icon, action, onPress, children }: Props) {
  // A missing status is looked up as 0. A counsellor gets the level badge in place of the chip,
  // whatever the relation.
  const relation = relations[user.followStatus ?? 0];
  return (
    // Not a button itself: buttons may lie in it.
    <Touch role="article" onPress={onPress} style={styles.row}>
      <Avatar uri={user.avatar} name={user.nickname} size={44} round />
      <View style={styles.body}>
        <View style={styles.words}>
          <View style={styles.line}>
            <Text size={15} bold numberOfLines={1} style={styles.shrinks}>
              {RoomUtils.getName(user.nickname, LONGEST_NAME)}
            </Text>
            {user.userType === UserType.CONSULTANT ? (
              <LevelBadge levelName="咨询师" />
            ) : (
              relation && <Chip title={relation} />
            )}
          </View>
          <View style={styles.line}>
            {icon}
            <Text size={12} tone="second">
              {action}
            </Text>
            <Text size={12} tone="third" numberOfLines={1} style={styles.shrinks}>
              {post.actionTime}
            </Text>
          </View>
          {children}
        </View>
        <Tile post={post} />
      </View>
    </Touch>
  );
}

/**
 * The status comes first, so a deleted or unpublished post shows neither picture nor text, even if
 * the message still carries them. Among published posts a picture wins over the text, and an empty
 * or null picture falls through to it.
 */
function Tile({ post: { postStatus, postPicture, postContent } }: Pick<PostMessage, 'post'>) {
  if (postStatus === PublishState.GONE)
    return (
      <View role="img" aria-label="内容已删除" style={[styles.tile, styles.filled]}>
        <FileX size={size(20)} color={day.third} strokeWidth={1.6} />
      </View>
    );
  // An empty tile still takes its room, so the words keep the same width as in other rows.
  if (postStatus !== PublishState.PUBLISHED) return <View style={styles.tile} />;
  if (postPicture) return <Image source={postPicture} style={styles.tile} />;
  return (
    <View style={[styles.tile, styles.filled]}>
      <Text size={10} tone="second" numberOfLines={2}>
        {postContent}
      </Text>
    </View>
  );
}

/** One line of the user's own comment. */
export const Quote = ({ text }: { text?: string | null }) =>
  text ? (
    <View style={[styles.line, styles.quote]}>
      <View style={styles.bar} />
      <Text size={12} tone="third" numberOfLines={1} style={styles.shrinks}>
        {text}
      </Text>
    </View>
  ) : null;

/**
 * `words` takes the width that the tile leaves. `shrinks` lets a long name or time be cut short
 * instead of pushing the chip or its neighbours out, as React Native does not shrink items by
 * default. The border belongs to `body`, so the dividing line starts after the avatar.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.gap },
  body: {
    flex: 1,
    flexDirection: 'row',
    gap: space.gap,
    paddingBottom: space.gap,
    borderBottomWidth: 1,
    borderColor: day.line,
  },
  words: { flex: 1, gap: size(3) },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(6) },
  shrinks: { flexShrink: 1 },
  tile: { width: size(44), height: size(44), borderRadius: size(6) },
  filled: {
    padding: size(4),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: day.raised,
  },
  quote: { marginTop: size(3) },
  bar: { width: size(3), height: size(12), borderRadius: size(2), backgroundColor: '#DCDCE6' },
});
