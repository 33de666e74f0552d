import type { CoinTransaction, SpendingRecord } from '#/api/coins';
import { type Area, get, post } from '../server/area';
import { isPlayedCustomer, who } from '../world/people';

const ledger: CoinTransaction[] = [
  { description: '1次问询', createTime: '2026-12-22 21:14:05', transactionType: 2, amount: 12 },
  { description: '公开连麦', createTime: '2026-12-21 20:02:40', transactionType: 2, amount: 15.5 },
  { description: '璐米币充值', createTime: '2026-12-20 19:58:11', transactionType: 1, amount: 128 },
  { description: '新人礼', createTime: '2026-12-18 09:30:00', transactionType: 1, amount: 28 },
];

function firstCoins(account: string) {
  if (account === who.shortOfCoins) return 30;
  return isPlayedCustomer(account) ? 200 : 0;
}

export const coins: Area = {
  person: ({ account }) =>
    account === who.customer
      ? { coins: 128.5, ledger: structuredClone(ledger) }
      : { coins: firstCoins(account), ledger: [] },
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
  ],
};
