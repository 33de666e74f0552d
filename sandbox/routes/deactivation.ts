import { type Area, get, post, refuse } from '../server/area';
import { sendSms, smsFits } from '../world/sms';

declare module '../server/state' {
  interface Person {
    /** When a right code last proved that this person holds the bound phone. */
    provedAt: number;
    /** When they last asked for the account's deletion. */
    leftAt: number;
  }
}

const fiveMinutes = 5 * 60_000;
const day = 86_400_000;

const reasons = [
  '不再需要这类服务',
  '有多个账号，想注销这一个',
  '内容不符合我的期待',
  '担心个人信息的安全',
  '收到的通知太多',
  '价格太高',
  '其他原因',
];

export const deactivation: Area = {
  person: () => ({ provedAt: 0, leftAt: 0 }),
  routes: [
    get('/user/logoutReason', () => reasons),

    post<{ mobile?: string; validateCode?: string }>(
      '/user/logout/send',
      ({ state, person, body }) => {
        if (!body.validateCode) refuse('请先完成验证');
        if (body.mobile !== person.phone) refuse('请输入当前账号绑定的手机号');
        sendSms(state, person.phone);
        return true;
      },
    ),

    get('/user/checkLogoutVerificationCode', ({ state, person, query }) => {
      if (query.phone !== person.phone || !smsFits(state, person.phone, String(query.code))) {
        return null;
      }
      person.provedAt = Date.now();
      return true;
    }),

    get('/user/logout', ({ person }) => {
      // Asked again after a lost reply, by the person or by the browser itself.
      if (person.leaving) return true;
      if (person.phone && Date.now() - person.provedAt > fiveMinutes) refuse('请先验证手机号');
      if (Date.now() - person.leftAt < day) refuse('24小时内仅可注销一次');
      Object.assign(person, { leaving: true, leftAt: Date.now(), provedAt: 0 });
      return true;
    }),
  ],
};
