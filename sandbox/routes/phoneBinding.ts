/*
 * Binds a phone number to the visitor's account, or WeChat if asked to, after checking a code sent
 * by SMS. Where the number belongs to other customers, their coins and coupons move to the
 * visitor. The early checks only report, and binding repeats them, since things may have changed
 * in between.
 */
import { type Area, post, refuse } from '../server/area';
import type { Person, State } from '../server/state';
import { moveCoins } from '../world/ledger';
import { sendSms, smsFits } from '../world/sms';
import { bindWeChat } from '../world/weChat';

interface Sms {
  phone?: string;
  code?: string;
}

/** The accounts that a number belongs to already, the visitor's own aside. */
const othersWith = (state: State, phone: string, person: Person) =>
  state.people.filter((other) => other.phone === phone && other !== person);

/** A customer's account gives way; counsellors and agents work with theirs. */
const isTaken = (others: Person[]) => others.some(({ userType }) => userType !== 1);

/**
 * A refusal ends the request, so callers go on only with a code that fits.
 */
function checkCode(state: State, { phone, code }: Sms) {
  if (!smsFits(state, String(phone), String(code))) refuse('验证码错误或已过期');
}

export const phoneBinding: Area = {
  routes: [
    post<Sms>('/lumi-user/user/checkPhoneUsed', ({ state, person, body }) =>
      isTaken(othersWith(state, String(body.phone), person))
        ? { checkResult: 2, checkMessage: '该手机号已被其他身份使用，请换一个手机号' }
        : { checkResult: 1 },
    ),

    post<{ mobile?: string; validateCode?: string }>('/user/rn/bind/send', ({ state, body }) => {
      if (!body.validateCode) refuse('请先完成验证');
      sendSms(state, String(body.mobile));
      return true;
    }),

    post<Sms>('/user/rn/checkBindPhone', ({ state, person, body }) => {
      checkCode(state, body);
      // Any other account gives 2 here, even a customer's that would give way; `checkPhoneUsed`
      // gives 2 only for other kinds of user.
      return { checkResult: othersWith(state, String(body.phone), person).length ? 2 : 1 };
    }),

    post<Sms & { bindType?: number }>('/user/rn/bindOther', ({ state, person, body }) => {
      // For WeChat the code is not from an SMS, so this must come before `checkCode`.
      if (body.bindType === 1) return bindWeChat(state, person, body.code);
      checkCode(state, body);
      const others = othersWith(state, String(body.phone), person);
      // Has to come before the loop: past this point all the others are customers, and nothing has
      // been moved yet.
      if (isTaken(others)) return { bindRes: false, bindResMessage: '该手机号已被其他身份使用' };
      for (const other of others) {
        moveCoins(other, person);
        person.coupons.push(...other.coupons);
        // Emptied only after the move, so that no coupon counts twice and the number ends up with
        // one account.
        Object.assign(other, { phone: '', coupons: [] });
      }
      person.phone = String(body.phone);
      return { bindRes: true };
    }),
  ],
};
