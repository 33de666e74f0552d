import type { CouponPromotionData } from '#/api/home';
import { type Area, get } from '../area';
import { who } from '../people';

declare module '../state' {
  interface Person {
    /** Shown once, when they next come to the home page. */
    promotion: CouponPromotionData | null;
  }
}

const page = (name: string) =>
  `cglumiAction://jump?url=${encodeURIComponent(`index?routeName=${name}`)}`;

const welcome: CouponPromotionData = {
  type: 1,
  typeTitle: '新人见面礼',
  gifts: [
    {
      giftUrl: '/pictures/gift/连麦.svg',
      title: '连麦体验券',
      description: '与任意咨询师连麦，前5分钟免费',
      prize: 25,
      action: page('CardCoupons'),
    },
    {
      giftUrl: '/pictures/gift/提问.svg',
      title: '提问立减券',
      description: '向咨询师提问时可用',
      prize: '9.9',
      action: page('MasterQuickAskScreen'),
    },
  ],
};

export const promotions: Area = {
  person: ({ account }) => ({ promotion: account === who.newcomer ? welcome : null }),
  routes: [
    get('/pop/new/user/gift/pack/v2', ({ person }) => {
      const { promotion } = person;
      person.promotion = null;
      return promotion;
    }),
  ],
};
