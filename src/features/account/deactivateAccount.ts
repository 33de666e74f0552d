import { logoutApi } from '#/api/login';
import { NavigationService } from '#/navigation/service';
import { clearTokenInfo } from '#/session/logout';
import { showToast } from '#/shell/toast';
import { DialogUtils } from '#/ui/Dialog';
import { rememberLogin } from './loginHook';

const openLogin = () => NavigationService.reset([{ name: 'Login' }]);

/**
 * Asks for the account's deletion. Once it is accepted the login is gone, so the notice lies over
 * all pages and leads to the login, also for somebody who has left the page by then.
 */
export async function deactivateAccount() {
  const isSameLogin = rememberLogin();
  const reply = await logoutApi().catch(() => undefined);
  // Another user has not asked for this, and who has logged in anew has ended it.
  if (!isSameLogin()) return;
  if (!reply) {
    return DialogUtils.showDialog({
      title: '您的注销申请可能已提交',
      description: '网络异常，未收到回复。若已提交，账号将在15天后注销，重新登录即可终止',
      cancelText: '我知道了',
      onCancel() {},
      confirmText: '重新登录',
      onConfirm: openLogin,
    });
  }
  if (!reply.content) return showToast(reply.errorMsg || '注销失败');

  clearTokenInfo();
  DialogUtils.showDialog({
    title: '您的账号注销申请已提交，15天内再次登录账号，将终止注销流程',
    alertText: '我知道了',
    onAlert: openLogin,
  });
}
