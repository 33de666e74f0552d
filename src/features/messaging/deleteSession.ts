/*
 * Deletes a conversation once the user has confirmed it: closes the dialog, asks the server if
 * there is a `sessionId`, answers the shell and then tells the user. A failed request becomes
 * `false`, so the shell is answered in that case too.
 */
import { delMiniMyTalk } from '#/api/masters';
import { ImManager } from '#/features/contact/imManager';
import { hideLoading, showLoading } from '#/shell/loading';
import { showToast } from '#/shell/toast';
import { DialogUtils } from '#/ui/Dialog';
import type { DeleteSession } from './imRequests';

async function deleteTalk(masterId: string) {
  showLoading('删除中...');
  try {
    const { content } = await delMiniMyTalk({ masterId });
    return content ?? false;
  } catch (error) {
    console.error('Error during deletion:', error);
    return false;
  } finally {
    hideLoading();
  }
}

/** The conversations with AI masters are the server's; for the shell's own there is nothing to ask. */
export const deleteSession: DeleteSession = async (
  requestId,
  requestMethod,
  selected,
  sessionId,
) => {
  DialogUtils.closeDialog();
  const content = sessionId ? await deleteTalk(sessionId) : true;
  await ImManager.imFetchInfoRespose({ content, requestId, requestMethod, selected });
  // Comes after the shell has taken the answer; if that call rejects, no toast is shown and the
  // caller gets the error.
  showToast(content ? '删除成功' : '删除失败');
};
