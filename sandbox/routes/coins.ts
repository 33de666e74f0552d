import type { CouponRecord } from '#/api/coupons';
import { type Area, get } from '../area';
import { who } from '../people';

declare module '../state' {
  interface Person {
    coins: number;
    coupons: CouponRecord[];
  }
}

const coupon: CouponRecord = {
  title: '连麦体验券',
  description: '与任意咨询师连麦，前5分钟免费',
  obtainTime: '2026-12-20 10:00',
  expireTime: '2027-12-31 23:59',
  status: 1,
  statusDesc: '可使用',
};

export const coins: Area = {
  person: ({ account }) =>
    account === who.customer ? { coins: 128.5, coupons: [coupon] } : { coins: 0, coupons: [] },
  routes: [
    get('/lumi/coin', ({ person }) => ({ lumiCoinBalance: person.coins })),
    get('/coupon/amount', ({ person }) => ({
      result: person.coupons.filter(({ status }) => status === 1).length,
      couponLabel: '',
    })),
  ],
};
