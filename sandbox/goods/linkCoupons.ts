import type { Person } from '../server/state';
import { linkCoupon } from '../world/coupons';
import type { Goods } from './goods';

declare module '../server/state' {
  interface Person {
    /** Everybody gets the package once, bought or given. */
    hasLinkCoupons: boolean;
  }
}

export function giveLinkCoupons(person: Person) {
  person.hasLinkCoupons = true;
  person.coupons.unshift(linkCoupon('pack', person));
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
