import type { Person } from '../state';
import type { Goods } from './goods';

declare module '../state' {
  interface Person {
    /** Everybody gets the package once, bought or given. */
    hasLinkCoupons: boolean;
  }
}

const year = 365 * 86_400_000;
/** "2026-12-26 09:30", here and now. */
export const minuteOf = (time: number) =>
  new Date(time).toLocaleString('sv-SE', { timeZone: 'Asia/Shanghai' }).slice(0, 16);

export function giveLinkCoupons(person: Person) {
  person.hasLinkCoupons = true;
  person.coupons.unshift({
    title: '5分钟公开连麦券',
    description: '与任意咨询师公开连麦，前5分钟免费',
    obtainTime: minuteOf(Date.now()),
    expireTime: minuteOf(Date.now() + year),
    status: 1,
    statusDesc: '可使用',
  });
}

/** The package that pays for going on a counsellor's microphone. Its `basePrice` is in yuan. */
export const linkCouponPackage: Goods = {
  skuId: 20001,
  title: '5分钟公开连麦券',
  describes: '与任意咨询师公开连麦时使用，每位用户只能购买一次',
  price: 10,
  basePrice: 50,
  supportPayTypes: ['1', '2', '4'],
  refusal: (buyer) => (buyer.hasLinkCoupons ? '已购买过，不能重复购买' : undefined),
  deliver: ({ buyer }) => giveLinkCoupons(buyer),
};

export const linkCoupons = { goods: [linkCouponPackage] };
