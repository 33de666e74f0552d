import { isAndroid } from '#/platform/device';
import type { TokenInfo } from '#/session/tokenInfo';
import { LoginType } from '#/shell/constants';
import { logger } from '#/shell/logger';
import { get, type Id, post } from './calls';
import { USER_TOKEN_GET } from './paths';
import { handleRequestWithMsg } from './request';
import type { RequestConfig } from './types';

/** An account as a login answers it. One person may hold several, of which one is chosen. */
export interface LoginResult extends Omit<TokenInfo, 'userId' | 'userType'> {
  userId: Id;
  /** 1 ordinary user, 2 counsellor, 3 customer-service agent. */
  userType?: number | null;
  /** The account is about to be deleted, and can still be kept. */
  cancelType?: boolean | null;
  normalUser?: LoginResult | null;
  counselorUser?: LoginResult | null;
  customerUser?: LoginResult | null;
}

// The user has been told of a failure by then; all that is left to know is that no answer came.
const noAnswer = () => undefined;

export const wxLoginRequest = (code: string, deviceId: Id) =>
  post<LoginResult>('/login/wechat', { code, loginType: LoginType.WeChat, deviceId }).catch(
    noAnswer,
  );

/** The carrier's one-click login. */
export const shanYanLoginRequest = (code: string, deviceId: Id) =>
  post<LoginResult>('/login/shanyan', {
    code,
    loginType: LoginType.ShanYan,
    deviceId,
    platformType: isAndroid ? 1 : 2,
  }).catch(noAnswer);

/** The accounts and tokens for IM and voice rooms, of a user whose login is not stored yet. */
export const userTokenGet = (userId: Id) =>
  handleRequestWithMsg<Pick<TokenInfo, 'yxUserId' | 'imToken' | 'userToken'> | null>({
    path: USER_TOKEN_GET,
    config: { headers: { 'lumi-userid': String(userId) } },
  });

/** 1: can be bound; otherwise the message says why not. */
interface BindCheck {
  checkResult: Id;
  checkMessage?: string | null;
}

export const checkPhone = (phone: string) =>
  post<BindCheck>('/lumi-user/user/checkPhoneUsed', { phone });

/** The header `lumi-userid` names a user whose login is not stored yet. */
export const checkBindPhoneApi = (sms: { code: string; phone: string }, options?: RequestConfig) =>
  post<BindCheck>('/user/rn/checkBindPhone', sms, options);

export const checkBindPhone = (code: string) => post('/user/bindPhone', { code });

/** 2: this WeChat account has a history of its own, which can be merged. */
export interface WxBindCheck extends BindCheck {
  userInfo?: { nickname: string; avatar: string; joinDay: number } | null;
}

export const getBindWxStatusApi = (code: string) =>
  post<WxBindCheck>('/user/rn/checkBindWx', { bindType: LoginType.BindWxChat, code });

export const bindWxChatApi = (code: string) =>
  post<{ bindRes: boolean }>('/user/rn/bindOther', { bindType: LoginType.BindWxChat, code });

/** Deleting the account: reasons, a code by SMS, and the request itself. Each has a content when it worked. */
export const logoutReasonApi = () => get<string[]>('/user/logoutReason');

export const sendLogoutVerificationCodeApi = ({
  mobile,
  validateCode,
}: {
  mobile: string;
  validateCode: string;
}) => {
  logger.debug('sendLogoutVerificationCodeApi');
  return post('/user/logout/send', { mobile, validateCode });
};

export const checkLogoutVerificationCodeApi = ({ code, phone }: { code: string; phone: string }) =>
  get('/user/checkLogoutVerificationCode', { code, phone });

/** Whoever asks tells of a lost reply: the account may go all the same. */
export const logoutApi = () => get('/user/logout', undefined, { quiet: true });

export const reset = (query: object) => get('/mini/deleteUser', query);

/** Nobody waits for it or learns how it went. */
export function saveOpenIdLog(query: object) {
  get('/mini/saveOpenIdLog', query).catch(noAnswer);
}
