/*
 * Shows the comments and replies the user has received and lets them be liked or answered in
 * place. `MessageList` loads the messages, `isComment` picks the ones this screen can draw, and
 * `Row` draws each. A press on the reply button runs `reply`, which checks the message and then
 * opens the one `CommentIpt` that all rows share. What is typed there is sent by the drawer, which
 * remembers the post and comment it was opened for.
 */
import MessageCircle from 'lucide-react-native/icons/message-circle';
import { StyleSheet, View } from 'react-native';
import type { CommunityMessage } from '#/api/community';
import { ActionType, MessageType, ProductType } from '#/api/postCodes';
import { COMMENTS_CLOSED, checkBlack } from '#/features/community/checkBlack';
import { CommentIpt } from '#/features/community/composer/CommentIpt';
import { useCommonDrawer } from '#/features/community/composer/useCommonDrawer';
import { MessageList } from '#/features/community/messages/MessageList';
import { ACTION_ICON, MessageRow, Quote } from '#/features/community/messages/MessageRow';
import {
  isAnswerable,
  isPostMessage,
  msgItemClick,
  type PostMessage,
  tellDeleted,
} from '#/features/community/messages/opening';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';
import { LikeView, ReplyButton } from './buttons';

/**
 * Narrows the type as well as filtering, so `Row` and `reply` can read `post` and `user` without
 * further checks.
 */
const isComment = (message: CommunityMessage): message is PostMessage =>
  isPostMessage(message) && message.actionType === ActionType.COMMENT;

/** What others wrote under the user's posts and comments, to be liked and answered from here. */
export default function MsgComment() {
  const drawer = useCommonDrawer();

  // Both checks come before the input opens, so nobody types an answer that cannot be sent. A
  // falsy result of `checkBlack` ends here without a further message; a message that is no longer
  // answerable is told by `tellDeleted`.
  async function reply(message: PostMessage) {
    const { user, post } = message;
    if (!(await checkBlack({ userId: user.userId, laheiText: COMMENTS_CLOSED }))) return;
    if (!isAnswerable(message)) return tellDeleted();
    // `parentId` puts the answer under the other person's comment; a null id becomes undefined,
    // which leaves the parent out.
    drawer.commentVisibleChange(true, {
      postId: post.postId,
      replyName: user.nickname,
      parentId: post.actionCommentId ?? undefined,
    });
  }

  return (
    <>
      <MessageList
        messageType={MessageType.COMMENTS}
        understands={isComment}
        row={(message) => <Row key={message.id} message={message} onReply={() => reply(message)} />}
        emptyText="还没有人评论过你哦～"
      />
      <CommentIpt
        visible={drawer.commentVisible}
        visibleChange={drawer.commentVisibleChange}
        replyName={drawer.replyName}
        onSend={drawer.onSendComment}
      />
    </>
  );
}

function Row({ message, onReply }: { message: PostMessage; onReply: () => void }) {
  // The first text is what the other person wrote and is left out when empty; the second is the
  // text it refers to, shown as a quote.
  const { actionCommentContent, commentContent } = message.post;
  return (
    <MessageRow
      message={message}
      icon={<MessageCircle size={ACTION_ICON} color={day.cool} fill={day.cool} />}
      action={message.productType === ProductType.POST ? '评论了你的帖子' : '回复了你的评论'}
      onPress={() => msgItemClick(message)}
    >
      {actionCommentContent ? <Text style={styles.comment}>{actionCommentContent}</Text> : null}
      <Quote text={commentContent} />
      <View style={styles.buttons}>
        <LikeView communityRecord={message} />
        <ReplyButton onPress={onReply} />
      </View>
    </MessageRow>
  );
}

const styles = StyleSheet.create({
  comment: { marginTop: size(3) },
  buttons: { flexDirection: 'row', gap: size(10), marginBottom: -size(8) },
});
