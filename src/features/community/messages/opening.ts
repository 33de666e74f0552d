import type { Id } from '#/api/calls';
import type { CommunityMessage } from '#/api/community';
import { ProductType, PublishState } from '#/api/postCodes';
import { navigate } from '#/navigation/service';
import { runAfter } from '#/platform/backgroundTimer';
import { showToast } from '#/shell/toast';

/** A message about a post or a comment, with all that its row needs. */
export interface PostMessage extends CommunityMessage {
  user: NonNullable<CommunityMessage['user']>;
  post: NonNullable<CommunityMessage['post']>;
}

export const isPostMessage = (message: CommunityMessage): message is PostMessage =>
  Boolean(message.user && message.post) &&
  (message.productType === ProductType.POST || message.productType === ProductType.COMMENT);

export const tellDeleted = () => showToast('原内容已删除');

/** Whether the other user's comment can still be liked and answered. */
export const isAnswerable = ({ post }: PostMessage) =>
  post.postStatus !== PublishState.GONE && post.actionCommentStatus === 1;

interface Pinned {
  topFirstLevelId?: Id | null;
  topSecondLevelId?: Id | null;
}

/** Opens the post at a comment, or at its comments when that one is gone. */
function openAt({ post }: PostMessage, commentStatus: number | null | undefined, pinned: Pinned) {
  if (post.postStatus === PublishState.GONE) return tellDeleted();
  const stands = commentStatus === 1;
  navigate('BlogDetail', { postId: post.postId, ...(stands && pinned), fromType: 'comment' });
  if (!stands) runAfter(1000, tellDeleted);
}

/** A like or a favourite leads to the post, or to the user's own comment. */
export function openLiked(message: PostMessage) {
  const { postId, postStatus, commentId, commentLevel, parentCommentId, commentStatus } =
    message.post;
  if (message.productType === ProductType.COMMENT)
    return openAt(
      message,
      commentStatus,
      commentLevel === 2 && parentCommentId
        ? { topFirstLevelId: parentCommentId, topSecondLevelId: commentId }
        : { topFirstLevelId: commentId },
    );
  if (postStatus === PublishState.GONE) tellDeleted();
  else navigate('BlogDetail', { postId });
}

/** A comment or a reply leads to what the other user wrote, in its thread. */
export function msgItemClick(message: PostMessage) {
  const { commentId, parentCommentId, actionCommentId, actionCommentStatus } = message.post;
  const thread = parentCommentId || commentId;
  openAt(
    message,
    actionCommentStatus,
    thread
      ? { topFirstLevelId: thread, topSecondLevelId: actionCommentId }
      : { topFirstLevelId: actionCommentId },
  );
}
