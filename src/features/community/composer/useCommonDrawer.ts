import { useRef, useState } from 'react';
import type { Id } from '#/api/calls';
import { commentAdd, type PostComment } from '#/api/comments';
import { rememberUser } from '#/session/user';
import { hideLoading, showLoading } from '#/shell/loading';
import { showToast } from '#/shell/toast';
import { useOneAtATime } from '#/ui/hooks/useOneAtATime';
import type { WrittenComment } from './checkComment';

export const OFFLINE = '似乎已经断开与互联网的连接';

/** What the composer is opened for. */
export interface ReplyTarget {
  postId: Id;
  /** The comment that is answered; none for a comment on the post. */
  parentId?: Id;
  replyName?: string | null;
  /** Gets the comment once it is posted. */
  cb?: (comment: PostComment, parentId?: Id) => void;
  /** A user id, despite its name: who wrote the comment that is answered. */
  commentId?: Id;
}

/** A page's side of its `CommentIpt`: opens it, knows what is answered, and posts the comment. */
export function useCommonDrawer() {
  const [commentVisible, setCommentVisible] = useState(false);
  const [replyName, setReplyName] = useState('');
  const [loading, setLoading] = useState(false);
  /** While the sheet is open. */
  const target = useRef<ReplyTarget>(undefined);
  const alone = useOneAtATime();

  function commentVisibleChange(visible: boolean, opened?: ReplyTarget) {
    // A slow check ends late: what is being written stays with whom it was meant for.
    if (visible && target.current) return;
    setCommentVisible(visible);
    target.current = visible ? opened : undefined;
    if (visible) setReplyName(opened?.replyName ?? '');
  }

  async function post({ content: comment, imgList }: WrittenComment) {
    const answered = target.current;
    if (!answered) return;
    const { postId, parentId, cb } = answered;
    const picture = imgList[0]?.url ?? '';
    const isSameUser = rememberUser();
    setLoading(true);
    showLoading();
    try {
      const { content, errorMsg } = await commentAdd({ postId, parentId, comment, picture });
      if (!isSameUser()) return;
      // Without a reply it stays open with all that was written. By now it may be open for another.
      if (target.current === answered) commentVisibleChange(false);
      if (!content) return showToast(errorMsg || '评论失败');
      showToast(content.firstAddComment ? '第一次评论就如此优秀🎉' : '评论已发布');
      cb?.({ ...content, manuallyAdd: true }, parentId);
    } catch {
      showToast(OFFLINE);
    } finally {
      hideLoading();
      setLoading(false);
    }
  }

  /** Never fails. */
  const onSendComment = (written: WrittenComment) => alone(() => post(written));

  return { commentVisible, loading, replyName, commentVisibleChange, onSendComment };
}
