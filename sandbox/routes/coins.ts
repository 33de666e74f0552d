import type { CoinTransaction, SpendingRecord } from '#/api/coins';
import type { CouponRecord } from '#/api/coupons';
import { type Area, get, post } from '../area';
import { who } from '../people';

declare module '../state' {
  interface Person {
    coupons: CouponRecord[];
  }
}

const coupon: CouponRecord = {
  title: '连麦体验券',
  description: '与任意咨询师连麦，前5分钟免费',
  obtainTime: '2026-12-20 10:00',
  expireTime: '2027-12-31 23:59',
  status: 1,
  statusDesc: '可使用',
};

const ledger: CoinTransaction[] = [
  { description: '1次问询', createTime: '2026-12-22 21:14:05', transactionType: 2, amount: 12 },
  { description: '公开连麦', createTime: '2026-12-21 20:02:40', transactionType: 2, amount: 15.5 },
  { description: '璐米币充值', createTime: '2026-12-20 19:58:11', transactionType: 1, amount: 128 },
  { description: '新人礼', createTime: '2026-12-18 09:30:00', transactionType: 1, amount: 28 },
];

export const coins: Area = {
  person: ({ account }) =>
    account === who.customer
      ? { coins: 128.5, ledger: structuredClone(ledger), coupons: [{ ...coupon }] }
      : { coins: 0, ledger: [], coupons: [] },
  routes: [
    get('/lumi/coin', ({ person }) => ({ lumiCoinBalance: person.coins })),
    post<{ pageNo: number; pageSize: number }>('/lumi/coin/details', ({ person, body }) => {
      const { pageNo = 1, pageSize = 20 } = body;
      const end = pageNo * pageSize;
      return {
        records: person.ledger.slice(end - pageSize, end),
        hasNext: person.ledger.length > end,
      };
    }),
    get('/order/queryCostLumiBeanList', ({ person }) => ({
      costLumiBeanList: person.ledger
        .filter(({ transactionType }) => transactionType !== 1)
        .map(
          ({ description, createTime, transactionType, amount }): SpendingRecord => ({
            describes: description,
            operateTime: createTime,
            type: transactionType,
            amount,
          }),
        ),
    })),
    get('/coupon/amount', ({ person }) => ({
      result: person.coupons.filter(({ status }) => status === 1).length,
      couponLabel: '',
    })),
  ],
};
