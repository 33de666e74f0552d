/*
 * Turns a one-tap code, a WeChat code or an SMS code into the accounts behind it, opening one
 * where a phone number has none. The three ways meet in loginResult, which takes a list because
 * one number may hold several identities. For SMS the order matters: sms/login sends the code, and
 * verify checks it before any account is touched.
 */
import type { LoginResult } from '#/api/login';
import { type Area, get, post, refuse } from '../server/area';
import type { Person } from '../server/state';
import { tokens, userRecord } from '../world/login';
import { who } from '../world/people';
import { sendSms, smsFits } from '../world/sms';
import { accountOf, weChatUsers } from '../world/weChat';

declare module '../server/state' {
  interface Person {
    /** Asked for the account's deletion and may still think better of it. */
    leaving: boolean;
  }
}

/** The account itself, with each identity beside it when there are several. */
function loginResult([first, ...others]: Person[]): LoginResult {
  const result = (person: Person) => ({ ...userRecord(person), cancelType: person.leaving });
  if (!others.length) return result(first!);
  // Built only when there are several accounts. The first one also fills the top level, and a type
  // that none of them has stays undefined.
  const identity = (type: number) => {
    const person = [first!, ...others].find((one) => one.userType === type);
    return person && result(person);
  };
  return {
    ...result(first!),
    normalUser: identity(1),
    counselorUser: identity(2),
    customerUser: identity(3),
  };
}

/**
 * Eleven digits with 3 to 9 in second place; who.review passes whatever its form.
 */
const isPhone = (text: string) => /^1[3-9]\d{9}$/.test(text) || text === who.review;

export const login: Area = {
  person: ({ account }) => ({ leaving: account === who.leaving }),
  world: () => ({ smsSent: {} }),
  routes: [
    post<{ code?: string }>('/login/shanyan', ({ state, body }) =>
      loginResult(state.byPhoneOrNew(accountOf(body.code))),
    ),
    post<{ code?: string }>('/login/wechat', ({ state, body }) => {
      const account = accountOf(body.code);
      // Accounts already tied to WeChat win. Only null or undefined leads on to byPhoneOrNew.
      return loginResult(weChatUsers(state, account) ?? state.byPhoneOrNew(account));
    }),

    post<{ mobile?: string; validateCode?: string }>('/login/sms/login', ({ state, body }) => {
      const phone = String(body.mobile);
      if (!isPhone(phone)) refuse('手机号格式不正确');
      if (!body.validateCode) refuse('请先完成验证');
      sendSms(state, phone);
      return true;
    }),

    post<{ phone?: string; code?: string }>('/login/verify', ({ state, body }) => {
      const phone = String(body.phone);
      if (!smsFits(state, phone, String(body.code))) refuse('验证码错误或已过期');
      // Reached only with a fitting code, so a wrong one opens no account.
      return loginResult(state.byPhoneOrNew(phone));
    }),

    get('/lumi-user/user/logout/cancel', ({ person }) => {
      person.leaving = false;
      return true;
    }),

    get('/lumi-im/user-token/get', ({ person }) => tokens(person)),
  ],
};
