import type { CouponRecord } from '#/api/coupons';
import type { Person } from '../server/state';
import { minuteOf } from './ledger';
import { pageLink } from './links';

const kinds = {
  /** For somebody's first link. */
  welcome: { title: '连麦体验券', description: '与任意咨询师连麦，前5分钟免费' },
  pack: { title: '5分钟公开连麦券', description: '与任意咨询师公开连麦，前5分钟免费' },
  /** For an activity code. */
  activity: { title: '活动连麦券', description: '与任意咨询师公开连麦，前5分钟免费' },
};

export type CouponKind = keyof typeof kinds;

/** Pays for the first minutes of one public link. */
export interface Coupon extends CouponRecord {
  couponId: string;
  kind: CouponKind;
  seconds: number;
}

declare module '../server/state' {
  interface Person {
    /** Newest first. */
    coupons: Coupon[];
  }
}

const year = 365 * 86_400_000;

/** Everybody gets one of a kind at most. */
export const linkCoupon = (
  kind: CouponKind,
  { userId }: Pick<Person, 'userId'>,
  obtained = Date.now(),
): Coupon => ({
  couponId: `${kind}-${userId}`,
  kind,
  seconds: 300,
  ...kinds[kind],
  obtainTime: minuteOf(obtained),
  expireTime: minuteOf(obtained + year),
  status: 1,
  statusDesc: '可使用',
});

const expiry = ({ expireTime }: Coupon) => expireTime ?? '9999';

const isUsable = (coupon: Coupon) => coupon.status === 1 && expiry(coupon) >= minuteOf(Date.now());

/** As its owner's list shows it: a usable one leads to the live rooms. */
export function listed(coupon: Coupon): Coupon {
  if (isUsable(coupon)) return { ...coupon, action: pageLink('LiveBroadcast') };
  return coupon.status === 1 ? { ...coupon, status: 3, statusDesc: '已过期' } : coupon;
}

/** The one that expires first comes first. */
export const usableCoupons = ({ coupons }: Person) =>
  coupons.filter(isUsable).sort((one, other) => expiry(one).localeCompare(expiry(other)));

export const usableCoupon = (person: Person, id: unknown) =>
  usableCoupons(person).find(({ couponId }) => couponId === String(id));

export function spend(coupon: Coupon, time = Date.now()) {
  Object.assign(coupon, { status: 2, statusDesc: '已使用', useTime: minuteOf(time) });
}
