/*
 * Looks up the customer service account, then opens the chat with it while a loading indicator
 * covers the wait. The page is remembered before the request, so a late answer opens nothing over
 * another page. A missing `yxUserId` and a failed request both end in a toast.
 */
import { askForGreeting, queryServiceAccount } from '#/api/help';
import { rememberPage } from '#/navigation/rememberPage';
import { NavigationService } from '#/navigation/service';
import { hideLoading, showLoading } from '#/shell/loading';
import { showToast } from '#/shell/toast';

async function goCustomerServiceDialogue() {
  const isSamePage = rememberPage();
  showLoading();
  try {
    const { yxUserId, userId } = (await queryServiceAccount()).content ?? {};
    if (!isSamePage()) return;
    if (!yxUserId) return showToast('获取客服信息失败，请稍后再试');
    NavigationService.navigate('InstantP2PMessagingPage', { sessionId: yxUserId, sessionType: 0 });
    // The chat works without a greeting.
    if (userId) askForGreeting(userId).catch(() => {});
  } catch {
    showToast('获取客服信息失败，请稍后再试!');
  } finally {
    // Runs after the early returns too, so the indicator goes away on those paths as well.
    hideLoading();
  }
}

/** Opens the chat with customer service. */
export const useCustomerServiceDialogue = () => ({ goCustomerServiceDialogue });
