/*
 * Lists the first-level comments of a post, or shows an empty state in their place. It stands
 * between the page and the threads: long presses and count changes pass through, while a wish to
 * reply is first checked against the blacklist and only then opens the composer.
 */
import { StyleSheet, View } from 'react-native';
import type { PostComment } from '#/api/comments';
import type { CommunityUser } from '#/api/posts';
import { COMMENTS_CLOSED, checkBlack } from '#/features/community/checkBlack';
import type { ReplyTarget } from '#/features/community/composer/useCommonDrawer';
import { size } from '#/platform/windowSize';
import { EmptyContent } from '#/ui/EmptyContent';
import { useSteady } from '#/ui/hooks/useSteady';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { space, touch } from '#/ui/tokens';
import { Comment, type ThreadActions } from './Comment';

interface Props extends Omit<ThreadActions, 'onReply'> {
  /** The post's author. */
  user: CommunityUser;
  postType: number;
  comments: PostComment[];
  requestId: string;
  loadError: boolean;
  onRetry: () => void;
  commentVisibleChange: (visible: boolean, target: ReplyTarget) => void;
}

export function CommentList({ user, postType, comments, requestId, loadError, ...on }: Props) {
  // Comment is memoised and gets this object as a prop, so it has to keep its identity between
  // drawings; a new one would redraw every thread.
  const actions = useSteady({
    async onReply(target: ReplyTarget) {
      // Both fields hold user ids here: target.commentId is the writer of the pressed comment, and
      // postId is given the post's author, not the post.
      const concerned = { userId: target.commentId, postId: user.userId };
      if (await checkBlack({ ...concerned, laheiText: COMMENTS_CLOSED }))
        on.commentVisibleChange(true, target);
    },
    onLongPressCommon: on.onLongPressCommon,
    addUserCommentCount: on.addUserCommentCount,
    reduceUserCommentCount: on.reduceUserCommentCount,
  });

  // A load error shows only while nothing is listed. Once there are comments, they stay and the
  // error is not drawn here.
  if (!comments.length) return <CommentsEmptyState loadError={loadError} onRetry={on.onRetry} />;
  // The key is the comment's id, so the replies a thread has loaded stay with it when a new
  // comment is put in front.
  return (
    <View style={styles.list}>
      {comments.map((comment) => (
        <Comment
          key={comment.id}
          comment={comment}
          postType={postType}
          requestId={requestId}
          actions={actions}
        />
      ))}
    </View>
  );
}

/**
 * After a failure the two texts read as one sentence, and only its second half is the button that
 * retries.
 */
const CommentsEmptyState = ({ loadError, onRetry }: Pick<Props, 'loadError' | 'onRetry'>) => (
  <View style={styles.empty}>
    <EmptyContent>
      <View style={styles.words}>
        <Text tone="third">{loadError ? '评论加载失败，请' : '这是一片荒草地'}</Text>
        {loadError && (
          <Touch onPress={onRetry} style={styles.words}>
            <Text bold tone="action">
              稍后再试
            </Text>
          </Touch>
        )}
      </View>
    </EmptyContent>
  </View>
);

const styles = StyleSheet.create({
  list: { paddingLeft: space.margin, paddingRight: size(6) },
  empty: { paddingVertical: size(36) },
  words: { height: touch, flexDirection: 'row', alignItems: 'center' },
});
