/*
 * Carries out what the debug page does to the application as a whole: switching the environment,
 * asking for a restart, and showing network and device facts. A switch runs in a fixed order:
 * confirm, clear the login, store the target, then ask the shell to exit. The stored value is
 * written under 'env', and the running code keeps its old `ENV` until the restart.
 */
import { DebugHeadersManager } from '#/api/debugHeaders';
import { alert } from '#/platform/alert';
import { clearTokenInfo } from '#/session/logout';
import { getTokenInfo } from '#/session/tokenInfo';
import { BACKEND_SERVER_URL, ENV, NUXT_H5_BASE_URL } from '#/shell/environment';
import { logger } from '#/shell/logger';
import { mdRNEventEmitter, nativeSyncMethod } from '#/shell/nativeCalls';
import { showToast } from '#/shell/toast';
import { getVersionInfoSync } from '#/shell/version';
import { confirm } from './confirm';

/**
 * A missing, empty or zero id reads as not logged in.
 */
export const userText = () => String(getTokenInfo().userId || '未登录');

/** Whether the shell is ending the application. */
function exitApp(failure: string) {
  try {
    // A falsy reply counts as a refusal, just like a thrown error, and callers then ask the user
    // to restart by hand.
    return Boolean(nativeSyncMethod('exitApp'));
  } catch (error) {
    logger.error(failure, error);
    return false;
  }
}

async function clearLoginInfo() {
  try {
    clearTokenInfo();
    await DebugHeadersManager.getInstance().clearHeaders();
  } catch (error) {
    // The switch goes on: the other server will not know this login anyway.
    logger.warn('[DebugPage]', error);
  }
}

async function switchTo(target: string, onCleared: () => void) {
  try {
    showToast('正在切换环境，请稍等...');
    await clearLoginInfo();
    // `clearLoginInfo` catches its own errors, so this line is reached even when clearing failed.
    onCleared();
    // A falsy result means the target was not stored, so the function returns before the exit is
    // scheduled.
    if (!mdRNEventEmitter.writeString('env', target)) return showToast('环境切换失败，请重试');
    showToast(`环境已切换到${target}，应用即将退出...`);
    // It outlives the page: the old environment must not run on.
    setTimeout(() => {
      if (!exitApp('退出应用失败:'))
        alert('环境已切换', '请手动重启应用以完成切换', [{ text: '知道了' }]);
    }, 1500);
  } catch (error) {
    logger.error('切换环境失败:', error);
    showToast('环境切换失败，请重试');
  }
}

/** `onCleared`: the login and the custom headers are gone. */
export function askToSwitch(target: string, onCleared: () => void) {
  // Choosing the running environment ends here, before anything is cleared.
  if (target === ENV) return showToast(`当前已经是${target}环境，无需切换`);
  confirm(
    '切换环境',
    `确定要从${ENV}切换到${target}环境吗？\n切换后将清理登录信息并重启应用。`,
    () => void switchTo(target, onCleared),
  );
}

export const reloadApp = () =>
  confirm('重新加载', '确定要重新加载应用吗？', () => {
    // The shell is only asked to exit; opening the application again is not requested here.
    if (!exitApp('重启应用失败:')) showToast('请手动重启应用');
  });

export const showNetworkInfo = () =>
  alert('网络信息', `后端: ${BACKEND_SERVER_URL}\nH5: ${NUXT_H5_BASE_URL}\n环境: ${ENV}`);

export function showDeviceInfo() {
  const { appVersion, buildVersion } = getVersionInfoSync();
  alert('设备信息', `版本: ${appVersion}\n构建: ${buildVersion}\n用户: ${userText()}`);
}
