/*
 * Decides whether an address belongs to Alipay and what happens instead of loading it. `detourOf`
 * only hands back a function; nothing is opened or shown until the caller runs it.
 */
import { alert } from '#/platform/alert';
import { openURL } from '#/platform/openUrl';
import { canOpen } from '#/platform/openUrlSystem';
import { settings } from '#/shell/settings';
import { showToast } from '#/shell/toast';

const hostOf = (address: string) =>
  address
    .replace(/^https?:\/\//i, '')
    .replace(/^www\./i, '')
    .split('/', 1)[0];

async function openAlipay(address: string) {
  // Asked first, so that a phone without the app gets an offer to install it.
  if (await canOpen(address)) return openURL(address, '支付宝');
  alert('提示', '未检测到支付宝客户端，请安装后重试。', [
    { text: '立即安装', onPress: () => openURL(settings.ALIPAY_STORE_PAGE, '应用商店') },
  ]);
}

async function sendBackToAlipay() {
  const isThere = await canOpen('alipay://');
  showToast(isThere ? '请返回重试' : '未检测到支付宝客户端，请安装后重试');
}

/** What to do in place of loading the address; nothing for those that are simply pages. */
export function detourOf(address: string) {
  // Anchored at the start: an address that merely carries such a link in its query is still a
  // page.
  if (/^alipays?:\/\//i.test(address)) return () => openAlipay(address);
  if (hostOf(address) === settings.ALIPAY_LINK_HOST) return sendBackToAlipay;
}
