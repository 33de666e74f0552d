import { getMessage } from '#/lib/messages';
import { compareVersions } from '#/lib/versions';
import { isIos } from '#/platform/device';
import { open } from '#/platform/openUrlSystem';
import { getDeviceBrand } from './deviceBrand';
import { settings } from './settings';

const APP_ID = 'com.oqv.lumenhub.lumi';
const PACKAGE_URL = `${settings.PICTURE_HOST}/tarot/apk/cglumi-stable-latest.apk`;

const byId = (scheme: string) => `${scheme}://details?id=${APP_ID}`;
const byPackageName = `oppomarket://details?packagename=${APP_ID}`;

/** A phone comes with its maker's own market. */
const markets: Record<string, string> = {
  honor: byId('appmarket'),
  huawei: byId('appmarket'),
  oppo: byPackageName,
  oneplus: byPackageName,
  realme: byPackageName,
  vivo: byId('vivomarket'),
};

/** Where this phone's market shows the application: to update it, and to rate it. */
export function getAppMarketScheme() {
  const brand = getDeviceBrand();
  const update = markets[brand] ?? byId('market');
  return { update, common: brand === 'vivo' ? `${update}&th_name=need_comment` : update };
}

/** Opens the application's page in the store; an Android phone without one downloads the package. */
export async function redirectToAppStoreUpdate() {
  if (isIos) {
    await open(`itms-apps://apps.apple.com/app/id${settings.IOS_APP_STORE_ID}`).catch(() =>
      console.error('跳转至iOS App Store失败'),
    );
    return;
  }
  try {
    await open(getAppMarketScheme().update);
  } catch {
    console.error('打开Android应用商店失败, 尝试跳转至浏览器下载APK');
    await open(PACKAGE_URL).catch((error) =>
      console.error('打开浏览器下载APK文件错误: ', getMessage(error)),
    );
  }
}

/** A part that is no number counts as 0. */
const numeric = (version: string) =>
  version
    .split('.')
    .map((part) => Number(part) || 0)
    .join('.');

/** Whether version `a` is newer than `b`. */
export const compareAppVersion = (a: string, b: string) =>
  compareVersions(numeric(a), numeric(b)) > 0;
