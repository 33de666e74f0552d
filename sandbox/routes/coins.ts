/*
 * Serves the coin balance and the ledger of one person. The account decides the starting coins and
 * the ledger starts empty; the routes then read both from the person, so a change made there shows
 * on the next call.
 */
import type { SpendingRecord } from '#/api/coins';
import { type Area, get, post } from '../server/area';
import { isPlayedCustomer, who } from '../world/people';

function firstCoins(account: string) {
  if (account === who.customer) return 128.5;
  if (account === who.shortOfCoins) return 30;
  return isPlayedCustomer(account) ? 200 : 0;
}

export const coins: Area = {
  person: ({ account }) => ({ coins: firstCoins(account), ledger: [] }),
  routes: [
    get('/lumi/coin', ({ person }) => ({ lumiCoinBalance: person.coins })),
    post<{ pageNo: number; pageSize: number }>('/lumi/coin/details', ({ person, body }) => {
      const { pageNo = 1, pageSize = 20 } = body;
      // Pages count from 1: page 2 of 20 has end 40 and takes the rows at index 20 to 39. A ledger
      // of exactly 40 rows then reports no next page, since that takes a 41st.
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
