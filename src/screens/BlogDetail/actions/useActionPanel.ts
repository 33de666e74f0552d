/*
 * Keeps the state of the action sheet and carries out what is chosen on it. Opening stores the
 * parameters in a ref and derives the entries from them, and a choice reads that ref again, so a
 * choice on a closed sheet does nothing. Deletions ask first, then run through one shared guard,
 * and report their end in a toast.
 */
import { useRef, useState } from 'react';
import type { Id } from '#/api/calls';
import { commentDelete } from '#/api/comments';
import { postDelete } from '#/api/posts';
import type { ApiEnvelope } from '#/api/types';
import { notePostDeleted } from '#/features/community/deletedPosts';
import { navigate } from '#/navigation/service';
import { hideLoading, showLoading } from '#/shell/loading';
import { showToast } from '#/shell/toast';
import { DialogUtils } from '#/ui/Dialog';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { useOneAtATime } from '#/ui/hooks/useOneAtATime';
import { useVisit } from '#/ui/hooks/useVisit';
import { ActionCode, type ActionPanelParams, allEntries, entriesFor } from './entries';
import { sharePost } from './sharePost';

const askToDelete = (title: string, onAlert: () => void) =>
  DialogUtils.showDialog({
    title,
    description: '',
    cancelText: '取消',
    alertText: '删除',
    onCancel: () => {},
    onAlert,
  });

/** Tells the user how a deletion ended, and answers whether it was done. */
async function isDeleted(deletion: Promise<ApiEnvelope<unknown>>) {
  // A rejected request becomes null and gets a fixed text, while a refusal that did arrive shows
  // the server's own errorMsg if there is one.
  const reply = await deletion.catch(() => null);
  if (!reply) showToast('删除失败,请稍后再试');
  else showToast(reply.content ? '删除成功' : reply.errorMsg || '删除失败');
  return Boolean(reply?.content);
}

/** The sheet of what can be done with the post, or with one of its comments. */
export function useActionPanel() {
  const [actionPanelVisible, setVisible] = useState(false);
  const [actionList, setActionList] = useState(allEntries);
  const opened = useRef<ActionPanelParams>(undefined);
  const alone = useOneAtATime();
  const visit = useVisit();
  const closePage = useClosePage();

  function actionPanelVisibleChange(visible: boolean, params?: ActionPanelParams) {
    setVisible(visible);
    // Closing forgets the parameters but leaves the entries as they are; the next opening replaces
    // them.
    opened.current = visible ? params : undefined;
    if (opened.current) setActionList(entriesFor(opened.current));
  }

  const deletePost = (postId: Id) =>
    alone(async () => {
      // Taken before the request is sent, because goesOn is asked only after it has ended.
      const { goesOn } = visit();
      if (!(await isDeleted(postDelete(postId)))) return;
      notePostDeleted(postId);
      // By then another post may have taken this page.
      if (goesOn()) closePage();
    });

  const deleteComment = (commentId: Id, deleteCb: ActionPanelParams['deleteCb']) =>
    alone(async () => {
      showLoading();
      // isDeleted answers false for a rejected request and does not throw, so the loading sign and
      // the sheet go away after a failure too. The callback runs only once the server has
      // confirmed.
      if (await isDeleted(commentDelete(commentId))) deleteCb?.({ commentId });
      hideLoading();
      actionPanelVisibleChange(false);
    });

  function onOption(code: ActionCode) {
    // Held in a constant, because the sheet may close and clear the ref while the dialog is still
    // waiting for its answer.
    const params = opened.current;
    if (!params) return;
    const { postId, deleteCb } = params;
    // For a reply both ids are set and the reply's wins: commentId 1 with secondCommentId 5 gives
    // 5. For the post neither is set, and undefined makes the deletion below take the post.
    const commentId = params.secondCommentId || params.commentId;
    switch (code) {
      case ActionCode.Complaint:
        return navigate('ComplaintCommunity', { postId, commentId });
      case ActionCode.Delete:
        return commentId === undefined
          ? askToDelete('确认删除该帖子吗？', () => deletePost(postId))
          : askToDelete('确认删除该评论吗？', () => deleteComment(commentId, deleteCb));
      case ActionCode.WeChat:
      case ActionCode.WeChatMoment:
        return void sharePost(code, params);
    }
  }

  const getParams = () => opened.current;
  return { actionPanelVisible, actionList, actionPanelVisibleChange, getParams, onOption };
}
