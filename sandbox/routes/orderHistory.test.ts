// @vitest-environment node
import { expect, test } from 'vitest';
import type { PageResult } from '#/api/calls';
import type { CoinTransaction } from '#/api/coins';
import type { OrderRecord } from '#/api/orders';
import { type Somebody, talkService } from '../talks/testService';

const RATE = '/lumi-master/consultant/addEvaluate';

/**
 * One page of 99 stands for the whole list, which holds while a customer has no more orders than
 * that.
 */
const ordersOf = async (who: Somebody) =>
  (await who.ask<PageResult<OrderRecord>>('/order/list', { pageNo: 1, pageSize: 99 })).records;

const unrated = async (who: Somebody) =>
  (await ordersOf(who)).filter(
    ({ orderType, showEvaluate, isEvaluated }) => orderType !== 2 && showEvaluate && !isEvaluated,
  );

test('a link and a product are rated once each, by their customer only', async () => {
  const { customer, newcomer } = await talkService();
  // Needs the customer to start with exactly one unrated link and one unrated product, in this
  // order. Anything further lands in `others` and fails the test.
  const [link, product, ...others] = await unrated(customer);
  expect([link?.orderType, product?.orderType, others]).toEqual([1, 4, []]);

  // A link is named by its live, a product by its order number.
  for (const subject of [{ liveId: link?.liveId }, { outTradeNo: product?.outTradeNo }]) {
    const rate = async (who: Somebody, score: number) =>
      (await who.reply(RATE, { ...subject, score })).success;
    // The refused tries come first, so the accepted one also shows that they left no rating
    // behind.
    expect(await rate(newcomer, 5)).toBe(false);
    expect(await rate(customer, 6)).toBe(false);
    expect(await rate(customer, 3.5)).toBe(true);
    // A score of 5 is in range, so this can only fail because the subject has been rated.
    expect(await rate(customer, 5)).toBe(false);
  }
  expect(await unrated(customer)).toEqual([]);
});

test('goods are listed once they are paid, and first', async () => {
  const { customer } = await talkService();
  const before = await ordersOf(customer);
  const { skuId } = await customer.ask<{ skuId: number }>('/order/queryCouponGoods', {
    rightType: '20001',
  });
  const order = await customer.ask<{ id: number; outTradeNo: string }>('/pay/place/order', {
    skuId,
    payType: '4',
  });
  // The order is placed but not paid, so the list must not have grown yet.
  expect(await ordersOf(customer)).toHaveLength(before.length);
  await customer.ask('/pay/order', { orderId: order.id });
  expect((await ordersOf(customer))[0]?.outTradeNo).toBe(order.outTradeNo);
});

test('the ledger tells what the first orders cost, and leads to the balance', async () => {
  const { customer } = await talkService();
  const { records } = await customer.ask<{ records: CoinTransaction[] }>('/lumi/coin/details', {
    pageSize: 99,
  });
  // Rounds to cents, because sums of decimals drift: 0.1 + 0.2 is not exactly 0.3.
  const sum = (amounts: number[]) => Math.round(amounts.reduce((a, b) => a + b, 0) * 100) / 100;
  const changes = records.map(({ amount, transactionType }) =>
    transactionType === 1 ? Number(amount) : -Number(amount),
  );
  // Records come newest first, so adding up from a place to the end gives the balance just after
  // that change. Changes of -5, 10 and 20 give 25, 30 and 20, the first being the present balance.
  const balances = changes.map((_, place) => sum(changes.slice(place)));
  expect(balances[0]).toBe(128.5);
  // No change may have spent more than was there at the time.
  expect(Math.min(...balances)).toBeGreaterThanOrEqual(0);
  const times = records.map(({ createTime }) => createTime);
  expect(times).toEqual(times.toSorted().reverse());

  const inCoins = (await ordersOf(customer)).filter(({ payType }) => payType === '4');
  // What left the balance must equal the total price of the orders paid in coins.
  expect(sum(changes.filter((change) => change < 0))).toBe(
    -sum(inCoins.map(({ price }) => Number(price))),
  );
});
