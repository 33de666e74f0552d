import { LoginType } from '#/shell/constants';
import { post } from './calls';

/** Sends a code by SMS; it has a content when it did. `validateCode` is what the captcha gave. */
export const sendBindCode = (mobile: string, validateCode: string) =>
  post('/user/rn/bind/send', { mobile, validateCode });

export const bindPhone = (sms: { code: string; phone: string }) =>
  post<{ bindRes?: boolean; bindResMessage?: string } | null>('/user/rn/bindOther', {
    bindType: LoginType.BindPhoneNumber,
    ...sms,
  });
