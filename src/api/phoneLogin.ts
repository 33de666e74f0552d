import { LoginType } from '#/shell/constants';
import { type Id, post } from './calls';
import type { LoginResult } from './login';

/** Sends a code by SMS; it has a content when it did. `validateCode` is what the captcha gave. */
export const sendLoginCode = (mobile: string, validateCode: string) =>
  post('/login/sms/login', { mobile, validateCode });

export const loginWithCode = (phone: string, code: string, deviceId: Id) =>
  post<LoginResult | null>('/login/verify', {
    loginType: LoginType.VerifyCode,
    deviceId,
    code,
    phone,
  });
