import type { CommunityUser } from '#/api/posts';
import { userBlacklistBatchStatus } from '#/api/users';
import { rememberPage } from '#/navigation/rememberPage';
import { showToast } from '#/shell/toast';
import { goToIndex } from '#/shell/userPages';

/** Opens the page or the live room of a post's author, unless they have blocked the user. */
export async function openAuthor(user: CommunityUser) {
  const isSamePage = rememberPage();
  // Without an answer the tap ends; a lost connection has been told of.
  const statuses = await userBlacklistBatchStatus([user.userId ?? '']).catch(() => null);
  const status = statuses?.[0];
  if (!status || !isSamePage()) return;
  if (status.beingBlockStatus === 1) return showToast('该咨询师主页暂未开放');
  goToIndex(user);
}
