/*
 * Draws the line above a post that shows its author, and at its right end one of two things. The
 * user's own post shows who may see it, and somebody else's offers a follow button, unless the
 * author is an aiUser. An anonymous post shows neither, and its author cannot be tapped. The
 * follow button keeps its own state and disappears once the server has confirmed.
 */
import Globe from 'lucide-react-native/icons/globe';
import Lock from 'lucide-react-native/icons/lock';
import Users from 'lucide-react-native/icons/users';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FollowStatus, LiveStatus, PostType, UserType, VisibilityState } from '#/api/postCodes';
import type { CommunityUser } from '#/api/posts';
import { userFollow } from '#/api/users';
import { Avatar } from '#/features/community/card/Avatar';
import { openAuthor } from '#/features/community/openAuthor';
import { visibilityText } from '#/features/community/records';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { useDebounced } from '#/ui/hooks/useDebounced';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';
import { Tag } from '../Tag';

interface Props {
  user: CommunityUser;
  postType: number;
  isSelfPost: boolean;
  blogVisible: number;
}

/** Who wrote the post. In the tree hole nothing here leads anywhere. */
export function UserInfoBar({ user, postType, isSelfPost, blogVisible }: Props) {
  const { nickname, avatar, userType, aiUser, liveStatus } = user;
  // useBlogDetail falls back to the anonymous type when the post has none, so an unclear case
  // hides the links and does not expose the author.
  const isTreeHole = postType === PostType.ANONYMOUS;
  return (
    <View style={styles.bar}>
      <Touch
        label={nickname ?? ''}
        disabled={isTreeHole}
        onPress={() => openAuthor(user)}
        style={styles.author}
      >
        {avatar ? (
          <Avatar
            side={32}
            url={avatar}
            isLive={liveStatus === LiveStatus.LIVE}
            userType={userType}
            aiUser={aiUser}
          />
        ) : (
          <View style={styles.faceless} />
        )}
        <Text size={15} bold numberOfLines={1} style={styles.name}>
          {nickname}
        </Text>
        {userType === UserType.CONSULTANT && <Tag />}
      </Touch>
      {!isTreeHole && isSelfPost && <BlogStatus visibility={blogVisible} />}
      {!isTreeHole && !isSelfPost && !aiUser && <Follow {...user} />}
    </View>
  );
}

/**
 * Anything but UNFOLLOWED counts as followed, a missing status included, so the button appears
 * just when the server says that it is needed. The status is read on the first render alone; that
 * suffices because the page mounts this bar after the post has come.
 */
function Follow({ userId, followStatus }: CommunityUser) {
  const [followed, setFollowed] = useState(followStatus !== FollowStatus.UNFOLLOWED);

  const follow = useDebounced(async () => {
    try {
      const reply = await userFollow({ followedUserId: userId, scene: 'post_detail' });
      // A refusal arrives as a normal reply with errorMsg, not as an exception, so it has to be
      // tested before anything is marked as done.
      if (reply.errorMsg) return showToast(reply.errorMsg);
      // A reply with neither an error nor a follow status ends silently, and the button stays.
      if (!reply.content?.followStatus) return;
      showToast('关注成功');
      setFollowed(true);
    } catch {
      // Reached when the request itself fails. The state is untouched, so the user can tap again.
      showToast('关注失败,请稍后再试！');
    }
  }, 300);

  if (followed) return null;
  return (
    <Touch onPress={follow} style={styles.line}>
      <View style={styles.follow}>
        <Text size={13} bold tone="action">
          关注
        </Text>
      </View>
    </Touch>
  );
}

/**
 * Keyed by the post's visibility. A value that is not listed gives undefined at run time, though
 * the type does not say so, and BlogStatus then draws nothing.
 */
const visibilityIcons: Record<number, typeof Globe> = {
  [VisibilityState.PUBLIC]: Globe,
  [VisibilityState.FANS_ONLY]: Users,
  [VisibilityState.PRIVATE]: Lock,
};

function BlogStatus({ visibility }: { visibility: number }) {
  const Icon = visibilityIcons[visibility];
  if (!Icon) return null;
  return (
    <View style={styles.line}>
      <Icon size={size(13)} color={day.third} strokeWidth={1.8} />
      <Text size={12} tone="third">
        {visibilityText(visibility)}
      </Text>
    </View>
  );
}

/**
 * The empty face has a padding of 16 on each side, which makes 32, the side given to Avatar, and a
 * radius of half that turns it into a circle. The name therefore starts at about the same place
 * with or without a picture.
 */
const styles = StyleSheet.create({
  bar: { height: touch, flexDirection: 'row', justifyContent: 'space-between' },
  author: { flexDirection: 'row', alignItems: 'center', gap: size(8) },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(4) },
  faceless: { padding: size(16), borderRadius: size(16), backgroundColor: day.raised },
  name: { maxWidth: size(160) },
  follow: {
    paddingVertical: size(4),
    paddingHorizontal: size(16),
    borderRadius: size(15),
    borderWidth: 1,
    borderColor: day.action,
  },
});
