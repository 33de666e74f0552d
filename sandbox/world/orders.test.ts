// @vitest-environment node
import { afterAll, afterEach, beforeAll, expect, it } from 'vitest';
import { startSandbox } from '../server/sandbox';

let sandbox: Awaited<ReturnType<typeof startSandbox>>;
beforeAll(async () => {
  // Port 0 lets the system pick a free port, which is why requests take their address from the
  // running sandbox.
  sandbox = await startSandbox({ port: 0 });
});
// The tests expect exact balances, so what one of them buys must not reach the next.
afterEach(() => ask('/_sandbox/reset', {}));
afterAll(() => sandbox.close());

const customer = '100001';
const newcomer = '100002';
const counsellor = '200004';

/**
 * With a body it posts, without one it gets. The header with the user id decides who is asking,
 * the customer unless another is named.
 */
async function ask(path: string, body?: object, userId = customer) {
  const reply = await fetch(sandbox.addresses[0] + path, {
    method: body ? 'POST' : 'GET',
    headers: { 'content-type': 'application/json', 'lumi-userid': userId },
    body: body && JSON.stringify(body),
  });
  return reply.json();
}
const pay = '/lumi-server/pay';
const order = async (skuId: number, payType: string, userId?: string) =>
  (await ask(`${pay}/place/order`, { skuId, payType }, userId)).content;
const coins = async () => (await ask('/lumi-server/lumi/coin')).content.lumiCoinBalance;
const refused = (errorMsg: string) => ({ success: false, errorMsg });

it('sells for coins once, to the buyer, who has enough of them', async () => {
  const { id } = await order(1052, '4');
  // Somebody else's order is looked up by id and buyer together, so it reads as one that does not
  // exist.
  expect(await ask(`${pay}/order`, { orderId: id }, newcomer)).toMatchObject(refused('订单不存在'));
  const paid = await ask(`${pay}/order`, { orderId: id });
  expect(paid.success).toBe(true);
  // Paying again returns the same answer without a second charge: the customer starts with 128.5
  // coins, and 98.5 are left after one payment of 30.
  expect(await ask(`${pay}/order`, { orderId: id })).toEqual(paid);
  expect(await coins()).toBe(98.5);
  const { content } = await ask('/lumi-server/lumi/coin/details', { pageNo: 1, pageSize: 1 });
  expect(content).toMatchObject({ hasNext: true, records: [{ transactionType: 2, amount: 30 }] });

  // Placing an order does not look at the balance; only paying does, so the refusal comes with the
  // second request.
  const dear = await order(1052, '4', newcomer);
  const short = await ask(`${pay}/order`, { orderId: dear.id }, newcomer);
  expect(short).toMatchObject(refused('璐米币余额不足'));
  // These goods do not accept coins, and that is already refused when the order is placed.
  expect(await ask(`${pay}/place/order`, { skuId: 3, payType: '4' })).toMatchObject(
    refused('不能用璐米币购买'),
  );
});

it('hears of one payment as often as it is told, and refuses another one', async () => {
  const { outTradeNo } = await order(3, '1');
  const tell = (payment: string, number = outTradeNo) =>
    ask(`${pay}/notify`, { outTradeNo: number, payment });
  // A repeated report of the same payment is a success that delivers nothing more. The balance
  // below shows it: 128.5 and a single 30 make 158.5.
  expect([await tell('a'), await tell('a')]).toMatchObject([{ success: true }, { success: true }]);
  // A payment under another name would be a second charge for an order that is already paid.
  expect(await tell('b')).toMatchObject(refused('订单已支付'));
  expect(await tell('a', 'nothing')).toMatchObject(refused('订单不存在'));
  expect(await coins()).toBe(158.5);
});

it('credits whoever placed the order with what the receipt really names', async () => {
  const { outTradeNo, skufull } = await order(3, '3');
  // The token is in capitals while the order's number is in small letters, so the two have to
  // match regardless of case.
  const bought = { transactionId: 't', productId: skufull, accountToken: outTradeNo.toUpperCase() };
  const check = async (transactionId: string, applicationUsername: string) => {
    const orderParam = [{ transactionId, applicationUsername, productId: skufull }];
    const receiptData = btoa(JSON.stringify([bought]));
    // The newcomer sends the receipt, but the delivery goes to the owner of the order. The
    // customer's balance is the one that grows.
    return ask('/lumi-server/V3/iosVerifyReceipt', { receiptData, orderParam }, newcomer);
  };
  // The second round finds the transaction already noted on this very order, so it is confirmed
  // again without another credit.
  for (const _ of ['first', 'again'])
    expect((await check('t', outTradeNo)).content).toMatchObject({ transactionIds: ['t'] });
  expect(await coins()).toBe(158.5);

  // The receipt names only the transaction "t", so a claim for "x" has nothing behind it.
  const invented = { verifySuccess: false, invalidTransactionIds: ['x'] };
  expect((await check('x', outTradeNo)).content).toMatchObject(invented);
  // One transaction pays for one order: "t" already belongs to the first, and a second order
  // cannot have it too.
  const other = await order(3, '3');
  expect((await check('t', other.outTradeNo)).content.verifySuccess).toBe(false);
  expect(await check('t', 'lost')).toMatchObject(refused('订单不存在'));
});

it('preselects the package that covers what is missing', async () => {
  const chosen = async (price: number) =>
    (await ask(`/lumi-server/lumi/coin/list?goodsPrice=${price}`, undefined, newcomer)).content
      .selectorChooseId;
  expect([await chosen(6), await chosen(19), await chosen(9999)]).toEqual([0, 2, 5]);
});

it('lets a counsellor give the coupons that a customer does not have yet', async () => {
  const gift = { userId: newcomer, rightType: '20001' };
  const send = (from: string) => ask('/lumi-live/send/user/coupon', gift, from);
  expect(await send(customer)).toMatchObject(refused('没有赠送权限'));
  expect(await send(counsellor)).toMatchObject({ success: true });
  const { messages } = await ask('/_sandbox/state', {});
  expect(messages.at(-1)).toMatchObject({
    fromId: counsellor,
    toId: newcomer,
    body: { text: expect.stringContaining('5分钟公开连麦券') },
  });
  // A coupon's id is made of its kind and its owner, so nobody gets a second one of the same kind.
  expect(await send(counsellor)).toMatchObject(refused('该用户已兑换过，不可再兑换'));
  const goods = { rightType: '20001' };
  const reply = await ask('/lumi-server/order/queryCouponGoods', goods, newcomer);
  // The page of the goods must agree with the refusal above and offer no exchange.
  expect(reply.content.allowExchange).toBe(false);
});
