/*
 * Redeems an activity code once per person for a coupon and one question right. The checks come
 * first, then the code is recorded and the gifts are added.
 */
import type { ExchangeRight } from '#/api/coupons';
import { type Area, post, refuse } from '../server/area';
import { linkCoupon } from '../world/coupons';
import { addRight } from '../world/rights';

declare module '../server/state' {
  interface Person {
    /** The activity codes that they have used. */
    redeemedCodes: string[];
  }
}

const CODE = 'LUMI2026';

export const exchange: Area = {
  person: () => ({ redeemedCodes: [] }),
  routes: [
    post<{ exchangeCode?: string }>('/exchange/take', ({ person, body }) => {
      // Case doesn't matter. A missing code becomes the text 'UNDEFINED' and is refused like a
      // wrong one.
      if (String(body.exchangeCode).toUpperCase() !== CODE) refuse('兑换码无效');
      if (person.redeemedCodes.includes(CODE)) refuse('兑换码已使用');
      person.redeemedCodes.push(CODE);

      const coupon = linkCoupon('activity', person);
      // Put at the front, so it heads the coupon list.
      person.coupons.unshift(coupon);
      addRight(person, { masterInfoId: 117, rightType: 1, rightNum: 1 });
      // These lines are only the wording of the reply; the amounts must be kept in step with the
      // gifts above.
      const rightList: ExchangeRight[] = [
        { rightDesc: `${coupon.title} 1 张` },
        { rightDesc: '沐夕问询 1 次' },
      ];
      return { rightList };
    }),
  ],
};
