/*
 * Draws the two small buttons under a comment message, one to like it and one to answer it. Both
 * are built on `Action`, which gives them the same shape. The like button asks the server itself
 * and keeps the result in its state and on the message, while the reply button only passes the
 * press on.
 */
import Heart from 'lucide-react-native/icons/heart';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import { type ComponentProps, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { commentLike } from '#/api/comments';
import { isAnswerable, type PostMessage, tellDeleted } from '#/features/community/messages/opening';
import { RoomUtils } from '#/navigation/roomUtils';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';

const ICON = size(14);

/** Follows the server's answer, not the press. */
export function LikeView({ communityRecord }: { communityRecord: PostMessage }) {
  const { post } = communityRecord;
  // Read from the record at mount only; after that `toggle` alone changes it.
  const [isLiked, setIsLiked] = useState(post.isLike === 1);

  async function toggle() {
    const { postId, actionCommentId: commentId } = post;
    // The request needs a comment id, so without one, or when the message cannot be answered,
    // nothing is sent.
    if (!commentId || !isAnswerable(communityRecord)) return tellDeleted();
    try {
      // 1 asks for a like and 2 takes it back. The reply holds the resulting state: 1 is liked,
      // and any other value, or a reply without content, counts as not liked.
      const reply = await commentLike({ commentId, postId, likeType: isLiked ? 2 : 1 });
      if (!reply.success) return showToast(reply.errorMsg);
      // On the record too: the row is made anew after scrolling far away.
      post.isLike = reply.content?.likeType ?? 0;
      setIsLiked(post.isLike === 1);
    } catch (error) {
      // The heart stays as it was, since the state changes only after a successful reply.
      RoomUtils.showToast(error);
    }
  }

  const heart = (
    <Heart
      size={ICON}
      color={isLiked ? day.danger : day.second}
      fill={isLiked ? day.danger : 'none'}
    />
  );
  return <Action icon={heart} title="赞" aria-pressed={isLiked} onPress={toggle} />;
}

export const ReplyButton = ({ onPress }: { onPress: () => void }) => (
  <Action icon={<MessageCircle size={ICON} color={day.second} />} title="回复" onPress={onPress} />
);

/**
 * Further props go to `Touch`, which is how `aria-pressed` and `onPress` reach it.
 */
const Action = ({
  icon,
  title,
  ...rest
}: { icon: ReactNode; title: string } & ComponentProps<typeof Touch>) => (
  <Touch style={styles.target} {...rest}>
    <View style={styles.face}>
      {icon}
      <Text size={12} tone="second">
        {title}
      </Text>
    </View>
  </Touch>
);

/**
 * `target` is the area that takes the press and `face` the visible pill centred in it, so their
 * heights can differ.
 */
const styles = StyleSheet.create({
  target: { height: touch, justifyContent: 'center' },
  face: {
    height: size(28),
    paddingHorizontal: size(12),
    borderRadius: size(14),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(4),
    backgroundColor: day.raised,
  },
});
