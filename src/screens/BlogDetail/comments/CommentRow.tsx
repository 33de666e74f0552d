/*
 * Lays out one comment or reply: avatar, then name, text, picture and time, then the like button.
 * The same row serves both levels, and isReply changes only the avatar's size and whether the
 * answered user is named.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import type { PostComment } from '#/api/comments';
import { size } from '#/platform/windowSize';
import { Like } from './Like';
import {
  AuthorLikeTag,
  AuthorName,
  CommentContent,
  ReplyImg,
  TimeDesc,
  UserAvatar,
} from './pieces';

interface Props {
  comment: PostComment;
  postType: number;
  onPress: () => void;
  onLongPress: () => void;
}

/** What somebody wrote. Its middle holds buttons, and so cannot be one itself. */
export function CommentRow({ comment, postType, isReply, ...on }: Props & { isReply?: boolean }) {
  const { id, user, toUser, content, imageUrl, commentTime, likes, isLike } = comment;
  // The avatar and the like button stand beside the Pressable, not in it, so tapping them neither
  // starts a reply nor opens the actions.
  return (
    <View role="article" style={styles.row}>
      <UserAvatar user={user} postType={postType} imgSize={isReply ? 20 : 28} />
      <Pressable
        {...on}
        accessible={false}
        style={({ pressed }) => [styles.middle, pressed && styles.pressed]}
      >
        <AuthorName user={user} postType={postType} tag={comment.isAuthor ? '作者' : ''} />
        <CommentContent content={content ?? ''} replyName={isReply ? toUser?.nickname : ''} />
        <ReplyImg img={imageUrl} />
        <TimeDesc timestamp={commentTime} />
        {comment.isAuthorLike === 1 && <AuthorLikeTag />}
      </Pressable>
      <Like commentId={id} count={likes ?? 0} isLike={isLike ?? 0} />
    </View>
  );
}

/**
 * A reply gets an avatar of 20 where a comment has 28, and its text starts with the nickname of
 * toUser, if there is one.
 */
export const ReplyCommon = (props: Props) => <CommentRow {...props} isReply />;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', paddingVertical: size(10) },
  // A long press opens the actions, not the browser's selection.
  middle: { flex: 1, gap: size(4), marginLeft: size(10), userSelect: 'none' },
  pressed: { opacity: 0.65 },
});
