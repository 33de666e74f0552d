/*
 * Lists likes and saves in one list. `MessageList` hands each post message to `Row`, which picks
 * the icon and sentence from the kind of action and then from what it was done to. A press on any
 * of the rows goes to `openLiked`.
 */
import Heart from 'lucide-react-native/icons/heart';
import Star from 'lucide-react-native/icons/star';
import { ActionType, MessageType, ProductType } from '#/api/postCodes';
import { MessageList } from '#/features/community/messages/MessageList';
import { ACTION_ICON, MessageRow, Quote } from '#/features/community/messages/MessageRow';
import { isPostMessage, openLiked, type PostMessage } from '#/features/community/messages/opening';
import { day } from '#/ui/tokens';

/** Who liked the user's posts and comments, and who saved their posts. */
export default function MsgLikeAndCollection() {
  return (
    <MessageList
      messageType={MessageType.LIKES}
      understands={isPostMessage}
      row={(message) => <Row message={message} />}
      emptyText="还没有人赞或收藏过你哦～"
    />
  );
}

function Row({ message }: { message: PostMessage }) {
  const { commentStatus, commentContent } = message.post;
  // Shared by the three variants below, so that they open the same way.
  const row = { message, onPress: () => openLiked(message) };

  // Every action other than a like is shown as a saved post, so a further kind of action would
  // need its own branch before this one.
  if (message.actionType !== ActionType.LIKE) {
    const star = <Star size={ACTION_ICON} color={day.gold} fill={day.gold} />;
    return <MessageRow {...row} icon={star} action="收藏了你的帖子" />;
  }
  const heart = <Heart size={ACTION_ICON} color={day.danger} fill={day.danger} />;
  if (message.productType === ProductType.POST)
    return <MessageRow {...row} icon={heart} action="赞了你的帖子" />;
  // A like of a comment also quotes it; status 0 means the comment is deleted, and a notice takes
  // the place of its text.
  return (
    <MessageRow {...row} icon={heart} action="赞了你的评论">
      <Quote text={commentStatus === 0 ? '抱歉，该评论已被删除' : commentContent} />
    </MessageRow>
  );
}
