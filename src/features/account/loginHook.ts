import { type LoginResult, userTokenGet } from '#/api/login';
import { getUserLogoutCancelApi } from '#/api/logoutCancel';
import { ImManager } from '#/features/contact/imManager';
import { IosIAP } from '#/features/payments/iosIap';
import { roomManager } from '#/features/room/roomManager';
import { NavigationService } from '#/navigation/service';
import { isIos } from '#/platform/device';
import { coinDisplayKey } from '#/session/coinDisplay';
import { defaultConfig } from '#/session/defaultConfig';
import { Identity, type IdentityCode } from '#/session/identity';
import { onLogout } from '#/session/logout';
import { isYouth } from '#/session/youthFlag';
import StorageKeys from '#/shell/constants';
import { hideLoading, showLoading } from '#/shell/loading';
import { nativeMethod } from '#/shell/nativeCalls';
import { setDataSync } from '#/shell/storage';
import { showToast } from '#/shell/toast';
import { whileLoading } from '#/shell/whileLoading';
import { store } from '#/store';
import { fetchScorePop } from '#/store/alert';
import { DialogUtils } from '#/ui/Dialog';
import { afterLoginCb } from './afterLogin';
import { chooseCoinDisplay } from './chooseCoinDisplay';
import { checkForAdContent } from './splashAd';

/** With `notGoHome` the stored login is only refreshed: the user stays where they are. */
type Login = LoginResult & { notGoHome?: boolean };

/** For what a login starts and does not wait for; it stands without it. */
const ignore = () => {};

/** Counts logins and logouts. A login that finds a later one of either leaves the field to it. */
let latest = 0;
onLogout(() => {
  latest += 1;
});

/** Asked before a login asks anybody; its answer says afterwards whether no other one, or a logout, came first. */
export function rememberLogin() {
  const login = latest;
  return () => login === latest;
}

/** Turns the server's answer to a login into a logged-in user, who then sees their tabs. */
async function userLogin(result: Login, type?: 'wechat'): Promise<void> {
  latest += 1;
  if (result.cancelType) return askToKeepAccount(result, type);

  const { normalUser, counselorUser, customerUser, notGoHome } = result;
  const ordinary = normalUser ?? result;
  if (!counselorUser && !customerUser) return userSelection(ordinary, notGoHome);

  if (type) nativeMethod('loginSuccessNotification', { type }).catch(ignore);
  return new Promise((resolve) => {
    const choice = (record?: LoginResult | null) =>
      record ? () => resolve(userSelection(record, notGoHome)) : undefined;
    DialogUtils.showDialog({
      title: '登录成功',
      description: '请选择您的身份',
      cancelText: '我是学生',
      onCancel: choice(ordinary),
      alertText: '我是客服',
      onAlert: choice(customerUser),
      confirmText: '我是老师',
      onConfirm: choice(counselorUser),
    });
  });
}

function askToKeepAccount(result: Login, type?: 'wechat') {
  const keep = async () => {
    const login = latest;
    const reply = await whileLoading(getUserLogoutCancelApi(result.userId));
    if (!reply || login !== latest) return;
    if (!reply.success && reply.errorMsg) showToast(reply.errorMsg);
    await userLogin({ ...result, cancelType: false }, type);
  };
  DialogUtils.showDialog({
    title:
      '此账号处于注销反悔期，若登录成功则视作终止注销流程。如需继续注销，请在注销申请提交后的15天内避免使用该账号登录',
    cancelText: '返回',
    onCancel: ignore,
    confirmText: '继续登录',
    onConfirm: () => void keep().catch(ignore),
  });
}

function userSelection(record: LoginResult, notGoHome?: boolean) {
  showLoading();
  return finishLogin(record, notGoHome).finally(hideLoading);
}

async function finishLogin(record: LoginResult, notGoHome = false) {
  const login = latest;
  const tokens = await userTokenGet(record.userId);
  if (login !== latest) return;

  // Half a login would take the place of a whole one, and be thrown out by the next page that looks.
  if (!tokens?.yxUserId || !tokens.imToken) throw new Error('登录失败');
  if (!setDataSync(StorageKeys.APP_TOKEN_KEY, JSON.stringify({ ...tokens, ...record })))
    throw new Error('登录失败');
  roomManager.refreshUser();
  roomManager.chooseIdentity(String(record.userType ?? Identity.user) as IdentityCode);
  if (record.userType === 1) checkForAdContent().catch(ignore);

  await goHomeHook();
  if (notGoHome || login !== latest) return;

  await ImManager.loginIM(tokens.yxUserId, tokens.imToken);
  if (login !== latest) return;
  roomManager.initRtc().catch(ignore);
  // Youth mode decides which tabs these are, and the configuration may still be on its way.
  defaultConfig.updateConfig({ isYouth: isYouth() });
  NavigationService.reset([
    { name: roomManager.identityIsTeacher() ? 'TeacherTabs' : 'TabNavigator' },
  ]);
}

/** What follows every stored login. Only the question whether coins are shown is waited for. */
async function goHomeHook() {
  const login = latest;
  void defaultConfig.loadConfig();
  if (isIos) requestAnimationFrame(() => void restorePurchases().catch(ignore));
  // Coins stay hidden until the server has said otherwise.
  setDataSync(coinDisplayKey(), 'hide');
  await chooseCoinDisplay().catch(ignore);
  if (login !== latest) return;

  if (roomManager.identityIsStu()) void store.dispatch(fetchScorePop());
  void defaultConfig.loadConfig();
  afterLoginCb().catch(ignore);
}

async function restorePurchases() {
  const purchases = IosIAP.getInstance();
  await purchases.setupTransactionObserver();
  await purchases.restoreYub();
}

/** The one way in, behind every kind of login. */
export const loginHook = () => ({ userLogin });
