import type { FreeMicroOffer, RoomCoupon } from '#/api/coupons';
import { type Area, get, post } from '../area';
import { linkCoupon, usableCoupons } from '../coupons';
import { who } from '../people';

const sixDays = 6 * 86_400_000;

export const coupons: Area = {
  person: (person) => ({
    coupons:
      person.account === who.customer ? [linkCoupon('welcome', person, Date.now() - sixDays)] : [],
  }),
  routes: [
    get('/coupon/amount', ({ person }) => ({
      result: usableCoupons(person).length,
      couponLabel: '',
    })),

    post<{ pageNo?: number; pageSize?: number }>('/coupon/list', ({ person, body }) => {
      const { pageNo = 1, pageSize = 20 } = body;
      const end = pageNo * pageSize;
      return {
        records: person.coupons.slice(end - pageSize, end),
        hasNext: person.coupons.length > end,
      };
    }),

    get('/coupon/free-live-micro/config/v2', ({ person }): FreeMicroOffer | undefined => {
      const [first] = usableCoupons(person);
      return first && { couponId: first.couponId, freeMicroSeconds: first.seconds };
    }),

    get('/coupon/free-live-micro/list', ({ person }): RoomCoupon[] =>
      usableCoupons(person).map((coupon, place) => ({
        couponId: coupon.couponId,
        couponListShowName: coupon.title,
        desc: coupon.description,
        time: coupon.obtainTime,
        expireTime: coupon.expireTime,
        isDefault: place === 0,
      })),
    ),
  ],
};
