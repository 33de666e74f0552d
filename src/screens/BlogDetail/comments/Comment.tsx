/*
 * Draws a first-level comment, the replies loaded so far and a button for more. The replies live
 * in useReplyCommonList, while the actions come from the list above and reach the page. One helper
 * builds the press handlers for the comment and for each reply, so that both send the same kind of
 * request and differ only in where an answer is put.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { memo, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { PostComment } from '#/api/comments';
import type { ReplyTarget } from '#/features/community/composer/useCommonDrawer';
import { size } from '#/platform/windowSize';
import { isMe } from '#/session/user';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';
import type { CommentActionRequest } from '../actions/entries';
import { useDetailParams } from '../params';
import { CommentRow, ReplyCommon } from './CommentRow';
import { useReplyCommonList } from './useReplyCommonList';

export interface ThreadActions {
  onReply: (target: ReplyTarget) => void;
  onLongPressCommon: (request: CommentActionRequest) => void;
  /**
   * This and the next keep the page's total in step when a reply is added to or removed from a
   * thread.
   */
  addUserCommentCount: () => void;
  reduceUserCommentCount: () => void;
}

interface Props {
  comment: PostComment;
  postType: number;
  requestId: string;
  actions: ThreadActions;
}

/** A first-level comment with its replies. */
export const Comment = memo(function Comment({ comment, postType, requestId, actions }: Props) {
  const { postId } = useDetailParams();
  const replies = useReplyCommonList(comment, {
    postId,
    requestId,
    onAdd: actions.addUserCommentCount,
    onReduce: actions.reduceUserCommentCount,
  });

  /** What a tap and a long press do, on the comment itself or on one of its replies. */
  function presses(pressed: PostComment) {
    const { id, user, actionList } = pressed;
    // Compared by identity: the first row passes the comment object itself, so any other object is
    // a reply.
    const isReply = pressed !== comment;
    const replyName = user?.nickname;
    // An answer to the comment goes to the top of its replies, an answer to a reply directly below
    // the one answered.
    const cb = isReply ? replies.insertCommentItem : replies.unshiftcommonItem;
    // In onReply, parentId is the id of the pressed row, but commentId carries the user id of its
    // writer. In the long press request commentId is a comment's id. A deleteCb goes along only
    // for a reply, since this component does not hold the first-level list.
    return {
      onPress: () =>
        actions.onReply({ postId, parentId: id, commentId: user?.userId, replyName, cb }),
      onLongPress: () =>
        actions.onLongPressCommon({
          commentId: comment.id,
          actionOpts: actionList ?? [],
          isSelfCommon: isMe(user?.userId),
          replyName,
          replyCb: cb,
          ...(isReply && { secondCommentId: id, deleteCb: () => replies.deleteLevleItem(id) }),
        }),
    };
  }

  return (
    <View>
      <CommentRow comment={comment} postType={postType} {...presses(comment)} />
      <View style={styles.replies}>
        {replies.commonList.map((reply) => (
          <ReplyCommon key={reply.id} comment={reply} postType={postType} {...presses(reply)} />
        ))}
        <CommentSummary
          count={replies.unReadCommonCount}
          loading={replies.loading}
          onLoad={replies.loadMoreCommonList}
        />
      </View>
    </View>
  );
});

interface SummaryProps {
  count: number;
  loading: boolean;
  onLoad: () => void;
}

/**
 * The number is shown only until the first tap, because count does not shrink page by page. With 8
 * replies left and a page of 5, count is still 8 although 3 remain; it drops to 0 with the last
 * page.
 */
function CommentSummary({ count, loading, onLoad }: SummaryProps) {
  const [wasTapped, setTapped] = useState(false);
  function load() {
    setTapped(true);
    onLoad();
  }

  // Tested before loading, so a thread with nothing left shows neither button nor spinner.
  if (count <= 0) return null;
  // The spinner takes the button's place, which leaves nothing to tap during a load.
  if (loading) return <ActivityIndicator size="small" color={day.action} style={styles.summary} />;
  return (
    <Touch onPress={load} style={styles.summary}>
      <Text size={13} tone="action">
        {wasTapped ? '展开更多评论' : `展开${count}条回复`}
      </Text>
      <ChevronDown size={size(14)} color={day.action} />
    </Touch>
  );
}

const styles = StyleSheet.create({
  replies: { marginLeft: size(38) },
  summary: {
    alignSelf: 'flex-start',
    height: size(40),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(2),
    marginTop: -size(8),
    marginLeft: size(30),
  },
});
