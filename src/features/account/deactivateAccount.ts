import { logoutApi } from '#/api/login';
import { NavigationService } from '#/navigation/service';
import { clearTokenInfo } from '#/session/logout';
import { rememberUser } from '#/session/user';
import { showToast } from '#/shell/toast';
import { DialogUtils } from '#/ui/Dialog';

/**
 * Asks for the account's deletion. Once it is accepted the login is gone, so the notice lies over
 * all pages and leads to the login, also for somebody who has left the page by then.
 */
export async function deactivateAccount() {
  const isSameUser = rememberUser();
  // A call that got no answer has been told to the user already.
  const reply = await logoutApi().catch(() => undefined);
  // Whoever is logged in by now has not asked for this.
  if (!reply || !isSameUser()) return;
  if (!reply.content) return showToast(reply.errorMsg || '注销失败');

  clearTokenInfo();
  DialogUtils.showDialog({
    title: '您的账号注销申请已提交，15天内再次登录账号，将终止注销流程',
    confirmText: '我知道了',
    onConfirm: () => NavigationService.reset([{ name: 'Login' }]),
  });
}
