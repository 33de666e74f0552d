/*
 * Sells healing memberships and a pack of minutes. One factory builds the memberships and fixes
 * their payment ways and delivery, while each caller brings its texts and prices. Delivery writes
 * to the buyer's `rights`: the right of type 5 carries the end of the membership and the one of
 * type 3 the minutes, both under master 0.
 */
import { addRight } from '../world/rights';
import type { Goods, Shelf } from './goods';

const day = 86_400_000;
/**
 * `as const` makes this list readonly, so each of the goods spreads it into an array of its own.
 */
const payable = { choosePayType: '1', supportPayTypes: ['1', '2', '4'] } as const;

const membership = (
  level: number,
  days: number,
  rest: Omit<Goods, 'deliver' | 'supportPayTypes'>,
): Goods => ({
  ...payable,
  supportPayTypes: [...payable.supportPayTypes],
  level,
  product: `com.vornel.lumen.renewal.${days}days`,
  ...rest,
  deliver({ buyer }) {
    const right = buyer.rights.find(({ rightType }) => rightType === 5);
    const startTime = Date.now();
    // Time still running is extended, and a lapsed or absent right counts from now. With 10 days
    // left, a purchase of 31 days ends 41 days from now; after a lapse it ends in 31.
    const endTime = Math.max(right?.endTime ?? 0, startTime) + days * day;
    buyer.membershipLevel = level;
    // Changed in place, the right keeps its `startTime`, and a renewal adds no second one.
    if (right) Object.assign(right, { endTime });
    else buyer.rights.push({ masterInfoId: 0, rightNum: 1, rightType: 5, startTime, endTime });
    // Minutes count only beside this right, even when there are none.
    addRight(buyer, { masterInfoId: 0, rightType: 3, rightNum: 0 });
  },
});

/** Time with the healers. */
export const healing: Shelf = {
  masterTypes: [3],
  chosen: 0,
  goods: [
    membership(1, 31, {
      skuId: 301,
      title: '聊愈会员月卡',
      describes: '连续包月',
      price: 28,
      basePrice: 3900,
      discountInfo: '限时特惠',
      discountList: [],
      aboutPriceInfo: '每天不到1元',
      hintLanguage: '首月28元，',
      suffixHintLanguage: '次月起每月39元，可随时取消',
      buyNum: '已有12,680人开通',
    }),
    membership(2, 92, {
      skuId: 302,
      title: '聊愈会员季卡',
      describes: '连续包季',
      price: 78,
      basePrice: 11700,
      discountInfo: '省39元',
      recommendInfo: '更划算',
      aboutPriceInfo: '每月26元',
      hintLanguage: '每季78元，',
      suffixHintLanguage: '到期自动续费，可随时取消',
      buyNum: '已有5,326人开通',
    }),
    {
      ...payable,
      supportPayTypes: [...payable.supportPayTypes],
      skuId: 303,
      title: '聊愈时长60分钟',
      describes: '60分钟',
      price: 18,
      basePrice: 2400,
      hintLanguage: '一次购买，',
      suffixHintLanguage: '用完为止，不会过期',
      deliver: ({ buyer }) => addRight(buyer, { masterInfoId: 0, rightType: 3, rightNum: 60 }),
    },
  ],
};
