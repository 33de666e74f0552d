/*
 * Keeps each person's coupons and lists them for the wallet and for joining a room by microphone.
 * The wallet shows the whole list in pages, while the other routes work from `usableCoupons`. Both
 * of the free microphone routes treat the first usable coupon as the one to offer, so the order of
 * that list matters.
 */
import type { FreeMicroOffer, RoomCoupon } from '#/api/coupons';
import { type Area, get, post } from '../server/area';
import { pageOf } from '../server/paging';
import type { PersonBase } from '../server/state';
import { linkCoupon, listed, spend, usableCoupons } from '../world/coupons';
import { minuteOf } from '../world/ledger';
import { who } from '../world/people';

const daysAgo = (days: number) => Date.now() - days * 86_400_000;

/** One to use, a used one and an expired one. */
function firstCoupons(person: PersonBase) {
  // The id is built from a fixed word and the user's id, so these sample coupons have predictable
  // ids that differ between people.
  const earlier = (id: string, days: number) => ({
    ...linkCoupon('activity', person, daysAgo(days)),
    couponId: `${id}-${person.userId}`,
  });
  const used = { ...earlier('autumn', 45), title: '秋日连麦券' };
  // Dated 43 days ago, two days after the 45 days given to the coupon itself, so it was spent
  // after it was obtained.
  spend(used, daysAgo(43));
  // Never spent: it is dated 90 days ago and its expiry is overwritten with a day 60 days ago.
  const expired = {
    ...earlier('fullMoon', 90),
    title: '满月连麦券',
    expireTime: minuteOf(daysAgo(60)),
  };
  return [linkCoupon('welcome', person, daysAgo(6)), used, expired];
}

export const coupons: Area = {
  person: (person) => ({
    coupons: person.account === who.customer ? firstCoupons(person) : [],
  }),
  // At first a coupon was only a line in a list, with no id to spend it by.
  renew(person) {
    // The kept values are spread last and win; the fresh coupon only fills in fields that the
    // stored one lacks. An old entry without an id gets one, while a complete coupon keeps its
    // own.
    person.coupons = person.coupons.map((kept) => ({
      ...linkCoupon(kept.title === '连麦体验券' ? 'welcome' : 'pack', person),
      ...kept,
    }));
  },
  routes: [
    get('/coupon/amount', ({ person }) => ({
      result: usableCoupons(person).length,
      couponLabel: '',
    })),

    post<{ pageNo?: number; pageSize?: number }>('/coupon/list', ({ person, body }) =>
      pageOf(person.coupons.map(listed), body.pageNo, body.pageSize),
    ),

    get('/coupon/free-live-micro/config/v2', ({ person }): FreeMicroOffer | undefined => {
      // With no usable coupon `first` is undefined, and so is the reply.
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
