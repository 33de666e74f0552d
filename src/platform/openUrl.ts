import { getMessage } from '#/lib/messages';
import { alert } from './alert';
import { isIos } from './device';
import { canOpen, open } from './openUrlSystem';

/** Hands an address to the system, which opens it in the application it belongs to. */
export async function openURL(url: string, appName = '对应的应用') {
  try {
    if (await canOpen(url)) await open(url);
    else alert('错误', `不能处理URL: ${url}，请确认 ${appName} 是否已安装。`);
  } catch (error) {
    alert('错误', '操作失败', [{ text: getMessage(error) }]);
  }
}

export const openAppStore = (appId: string | number) =>
  openURL(
    isIos ? `itms-apps://apps.apple.com/app/id${appId}` : `market://details?id=${appId}`,
    '应用商店',
  );
