/*
 * Shows the offer of a coupon package and lets counsellors and agents give it to another person.
 * Both routes find the person through `receiver`, which also checks the right to give, so the page
 * and the gift itself follow the same rule.
 */
import type { CouponDetail } from '#/api/coupons';
import { writeMessage } from '../chats/messages';
import { giveLinkCoupons, linkCouponPackage } from '../goods/linkCoupons';
import { type Area, type Call, post, refuse } from '../server/area';
import { areBlocked } from '../world/blocking';

type Gift = Call<{ userId: string }>;

/** Counsellors and agents give; customers receive. */
function receiver({ state, person, body }: Gift) {
  if (person.userType === 1) refuse('没有赠送权限');
  return state.byId(body.userId) ?? refuse('用户不存在');
}

/**
 * The same for everybody. `allowExchange` is left out because it depends on the receiver and is
 * added for each request.
 */
const detail: Omit<CouponDetail, 'allowExchange'> = {
  title: '连麦券包兑换',
  subTitle: '10璐米币余额兑换',
  couponName: linkCouponPackage.title,
  priceText: '价值￥50',
  price: '10.00',
  contentList: [
    { title: '消耗余额', content: '10.00' },
    { title: '有效时间', content: '1年' },
    { title: '兑换次数', content: '每位用户只能兑换一次' },
    { title: '兑换说明', content: '虚拟产品不可退还,最终解释权归平台所有' },
  ],
};

const withGift = `送你一张「${linkCouponPackage.title}」，已经放进你的卡券。想找人说说话的时候，去直播间连麦就能用。`;

export const couponGifts: Area = {
  routes: [
    post('/lumi-live/user/coupon/detail', (call: Gift) => ({
      ...detail,
      allowExchange: !receiver(call).hasLinkCoupons,
    })),
    post('/lumi-live/send/user/coupon', (call: Gift) => {
      const { state, person } = call;
      const customer = receiver(call);
      // Checked again at the moment of giving, since the detail page may have been loaded before
      // an earlier gift.
      if (customer.hasLinkCoupons) refuse('该用户已兑换过，不可再兑换');
      giveLinkCoupons(customer);
      // A block between the two stops only the chat message; the coupons have been given by then.
      if (!areBlocked(person, customer))
        writeMessage(state, person, customer, { kind: 'text', text: withGift });
      return true;
    }),
  ],
};
