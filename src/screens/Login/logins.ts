import { getDeviceIdNumber } from '#/api/deviceId';
import { shanYanLoginRequest, wxLoginRequest } from '#/api/login';
import { loginHook, rememberLogin } from '#/features/account/loginHook';
import { RoomUtils } from '#/navigation/roomUtils';
import { SINGLE_SIGN_ON_ACCOUNT } from '#/shell/environment';
import { hideLoading, showLoading } from '#/shell/loading';
import { logger } from '#/shell/logger';
import nativeBridge from '#/shell/nativeBridge';
import { showToast } from '#/shell/toast';
import { whileLoading } from '#/shell/whileLoading';

const { userLogin } = loginHook();

/** By the carrier, who knows the number of this phone. */
export async function oneClickLogin() {
  const isLatest = rememberLogin();
  // The carrier's own page has said what went wrong.
  const answer = await nativeBridge.getLocalPhoneNumberToken().catch(() => 'failed' as const);
  if (answer === 'failed') return;
  if (!answer?.token) return showToast('登录失败，请重试');

  showLoading();
  try {
    const reply = await shanYanLoginRequest(answer.token, await getDeviceIdNumber());
    hideLoading();
    if (!isLatest()) return;
    if (reply?.content) await userLogin(reply.content);
    else showToast('登录失败');
  } catch (error) {
    hideLoading();
    logger.error('one-click login', error);
  }
}

/** No wheel turns while WeChat is open: it never answers a person who just comes back from it. */
export async function weChatLogin() {
  const isLatest = rememberLogin();
  try {
    const deviceId = await whileLoading(getDeviceIdNumber());
    if (deviceId === undefined) throw new Error('no device id');
    const authorisation = await nativeBridge.wxLoginMethod();
    if (!isLatest()) return;

    const reply = await whileLoading(wxLoginRequest(authorisation?.code ?? '', deviceId));
    if (!reply || (reply.success && !reply.content)) throw new Error('no answer');
    if (reply.success && isLatest()) userLogin(reply.content, 'wechat').catch(RoomUtils.showToast);
  } catch (error) {
    logger.error('WeChat login', error);
    if (isLatest()) showToast('微信登录失败，请尝试其他登录方式');
  }
}

/** For the people who review the application before a store offers it. */
export async function reviewLogin() {
  if (!SINGLE_SIGN_ON_ACCOUNT) return showToast('登录失败');
  await userLogin({ userId: SINGLE_SIGN_ON_ACCOUNT }).catch(RoomUtils.showToast);
}
