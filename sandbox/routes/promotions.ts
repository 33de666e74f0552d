/*
 * Hands out the offers of the home page: a gift shown once, the flags for coupons and a link to a
 * free seat. The waiting gift is a field of the person, and the gift route empties it on delivery,
 * adding the coupon if it is the welcome gift. The other two routes change nothing and judge by
 * the person's first usable coupon.
 */
import type { CouponPromotionData, FreeMicroCouponOffer, GiftPackState } from '#/api/home';
import { openLives } from '../rooms/records';
import { roomOf } from '../rooms/room';
import { type Area, get } from '../server/area';
import type { Person, State } from '../server/state';
import { linkCoupon, usableCoupons } from '../world/coupons';
import { minuteOf } from '../world/ledger';
import { pageLink } from '../world/links';
import { who } from '../world/people';

declare module '../server/state' {
  interface Person {
    /** Shown once, when they next come to the home page. */
    promotion: CouponPromotionData | null;
  }
}

/**
 * Newcomers all refer to this one object, so it must not be changed for one of them.
 */
const welcome: CouponPromotionData = {
  type: 1,
  typeTitle: '新人见面礼',
  gifts: [
    {
      giftUrl: '/pictures/gift/连麦.svg',
      title: '连麦体验券',
      description: '与任意咨询师连麦，前5分钟免费',
      prize: 25,
      action: pageLink('CardCoupons'),
    },
  ],
};

function giveWelcomeCoupon(person: Person) {
  // Three days from now, which lies within the week that `isUrgent` looks ahead.
  const expireTime = minuteOf(Date.now() + 3 * 86_400_000);
  // The expiry follows the spread so that it wins over one in the coupon, and the coupon goes to
  // the front of the list.
  person.coupons.unshift({ ...linkCoupon('welcome', person), expireTime });
}

const rooms = pageLink('LiveBroadcast');

/** Into a room whose seat is free, the host's before any other; without one, to the list. */
function freeSeatLink(state: State) {
  // A room is free when it takes links and has no guest at the moment.
  const free = openLives(state).filter((live) => live.takesLinks && !roomOf(state, live).guest);
  // The host's room wins wherever it stands in the list, then the first free one. With no free
  // room this is undefined and the link leads to the list.
  const live = free.find(({ hostId }) => state.byId(hostId)?.account === who.host) ?? free[0];
  return live ? pageLink('LiveRoom', { liveId: live.liveId }) : rooms;
}

const microCoupon = (person: Person) => usableCoupons(person)[0];

/** Expires within a week. */
const isUrgent = (expireTime = '') =>
  Date.parse(`${expireTime.replace(' ', 'T')}+08:00`) < Date.now() + 7 * 86_400_000;

export const promotions: Area = {
  person: ({ account }) => ({ promotion: account === who.newcomer ? welcome : null }),
  routes: [
    get('/pop/new/user/gift/pack/v2', ({ person, state }) => {
      const { promotion } = person;
      // Tested before the field is cleared, so a gift keeps waiting while popups are switched off.
      if (!promotion || !state.world.homePopups) return null;
      person.promotion = null;
      // Other promotions are shown without adding a coupon here.
      if (promotion.type === welcome.type) giveWelcomeCoupon(person);
      return promotion;
    }),

    get(
      '/pop/coupon/gift/pack',
      ({ person }): GiftPackState => ({
        showNewGiftPack: person.account === who.newcomer,
        showFreeMicroCoupon: isUrgent(microCoupon(person)?.expireTime ?? ''),
        freeMicroJumpUrl: rooms,
      }),
    ),
    get('/pop/free/micro/coupon', ({ person, state }): FreeMicroCouponOffer | null => {
      // The description uses the first ten characters of the expiry, the date without the time. A
      // coupon without an expiry reads '长期'.
      const coupon = microCoupon(person);
      return coupon
        ? {
            prompt: '你有一张,免费连麦券',
            description: `有效期至,${coupon.expireTime?.slice(0, 10) ?? '长期'}`,
            freeMicroJumpUrl: freeSeatLink(state),
          }
        : null;
    }),
  ],
};
