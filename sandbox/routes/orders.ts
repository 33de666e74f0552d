/*
 * Lists goods, places orders and takes their payment. An order is placed first, and its pay type
 * decides the way on: coins are taken by '/pay/order', WeChat and Alipay go through the cashier
 * and '/pay/notify', and App Store purchases are settled from a receipt. All these ways meet in
 * the orders kept in the shared world, found again by id or by order number.
 */
import type {
  GoodsList,
  GoodsSku,
  IapOrderParam,
  PlaceOrderResult,
  ReceiptVerdict,
} from '#/api/orders';
import { shelves } from '../goods';
import { coinPackages } from '../goods/coinPackages';
import type { Goods } from '../goods/goods';
import { linkCouponPackage } from '../goods/linkCoupons';
import { type Area, type Call, get, post, refuse } from '../server/area';
import type { Person } from '../server/state';
import { minuteOf } from '../world/ledger';
import {
  findOrder,
  goodsOf,
  type Order,
  payFromCoins,
  placeOrder,
  productOf,
  settle,
  settleStorePurchase,
} from '../world/orders';

const year = 365 * 86_400_000;

/** An iPhone pays through its App Store while nothing hides that. */
const paysInAppStore = ({ headers, state, visitor }: Call) =>
  headers['lumi-brand'] === 'iphone' &&
  !{ ...state.world.switches, ...visitor?.switches }.hideForIosIAP;

/**
 * Takes out the fields that are for the server's use before the goods are sent. In the App Store
 * case the pay types come after the spread, so they replace those of the goods. `selectorChooseId`
 * is a place in the list, not an id.
 */
export const listed = (call: Call, goods: Goods[], selectorChooseId = 0): GoodsList => ({
  goodsDetailList: goods.map(({ refusal, deliver, product, ...sku }) => ({
    ...sku,
    ...(paysInAppStore(call) && { choosePayType: '3', supportPayTypes: ['3'] }),
  })),
  selectorChooseId,
});

/**
 * A missing or unknown master type matches no shelf and gives an empty list.
 */
function shelfOfType(call: Call) {
  const shelf = shelves.find(({ masterTypes }) =>
    masterTypes?.includes(Number(call.query.masterType)),
  );
  return listed(call, shelf?.goods ?? [], shelf?.chosen);
}

/** The smallest package that covers what is missing, else the largest. */
function coveringPackage(missing: number) {
  // The first hit is the smallest only because packages stand in rising order. If they added 10,
  // 50 and 100, then 30 missing would give place 1, and 200 missing would find nothing and fall
  // back to place 2.
  const place = coinPackages.goods.findIndex(({ addCount }) => (addCount ?? 0) >= missing);
  return place < 0 ? coinPackages.goods.length - 1 : place;
}

/** What changes when somebody with a running membership subscribes; the first one needs no question. */
function subscriptionChange({ level }: Goods, buyer: Person) {
  // A right without an end time counts as over.
  const isMember = buyer.rights.some(
    ({ rightType, endTime }) => rightType === 5 && (endTime ?? 0) > Date.now(),
  );
  if (!level || !isMember) return { subscribeType: 0 };
  // Reached only with a running membership, so a level left from an expired one plays no part.
  // Level 3 over a present 1 is an upgrade, 1 over 3 has to wait, and equal levels need no
  // purchase.
  const difference = level - buyer.membershipLevel;
  if (difference > 0)
    return { subscribeType: 1, subscribeContent: '您已是聊愈会员，升级后立即生效，确定升级吗？' };
  if (difference < 0)
    return { subscribeType: 2, subscribeContent: '当前会员到期后，才能换成更低一档的会员' };
  return { subscribeType: 3, subscribeContent: '您已订阅该会员，无需重复购买' };
}

/** What WeChat or Alipay is started with; only the order's number counts in the played cashier. */
function prepaid({ payType, outTradeNo, price }: Order, title: string) {
  // Alipay takes its order as a query string, with the amount always at two decimals: 30 becomes
  // 30.00.
  if (payType === '2')
    return String(
      new URLSearchParams({
        out_trade_no: outTradeNo,
        subject: title,
        total_amount: price.toFixed(2),
      }),
    );
  return JSON.stringify({
    partnerId: '1900000000',
    prepayId: outTradeNo,
    packageVal: 'Sign=WXPay',
    timestamp: String(Math.floor(Date.now() / 1000)),
    nonceStr: outTradeNo.slice(0, 8),
    sign: 'sandbox',
  });
}

/**
 * `transactionId` finds the entry for a purchase, `accountToken` carries our order number, and
 * `productId` must be the product of the goods ordered.
 */
interface Receipt {
  transactionId: string;
  productId: string;
  accountToken: string;
}

/**
 * A receipt is a JSON list in base64. Text that cannot be parsed is refused with a message instead
 * of surfacing as a syntax error.
 */
function readReceipt(text: unknown): Receipt[] {
  try {
    return JSON.parse(Buffer.from(String(text), 'base64').toString());
  } catch {
    return refuse('收据无效');
  }
}

export const orders: Area = {
  person: () => ({ hasLinkCoupons: false }),
  world: () => ({ orders: [] }),
  routes: [
    get('/lumi/coin/list', (call) => {
      // A price of 50 with 20 coins leaves 30 missing. Without a price, or with enough coins,
      // nothing is missing and the usual package is chosen.
      const missing = Number(call.query.goodsPrice ?? 0) - (call.visitor?.coins ?? 0);
      const chosen = missing > 0 ? coveringPackage(missing) : coinPackages.chosen;
      return listed(call, coinPackages.goods, chosen);
    }),
    get('/order/queryGoodsList', shelfOfType),
    get('/pay/queryGoods', shelfOfType),
    post('/order/queryCouponGoods', ({ person, body }): Partial<GoodsSku> => {
      if (body.rightType !== '20001') refuse('商品不存在');
      const { refusal, deliver, ...sku } = linkCouponPackage;
      return {
        ...sku,
        createTime: minuteOf(Date.now()),
        expireTime: minuteOf(Date.now() + year),
        allowExchange: !person.hasLinkCoupons,
      };
    }),

    post<{ skuId: unknown; payType: string; extraParams?: Record<string, unknown> }>(
      '/pay/place/order',
      ({ state, person, body }): PlaceOrderResult => {
        const order = placeOrder(state, person, body);
        const goods = goodsOf(order);
        const { id, outTradeNo, payType } = order;
        // Coins need no more than the id, as the client pays with a second call. The other ways
        // also get what their payment service is started with.
        if (payType === '4') return { id, outTradeNo };
        if (payType !== '3')
          return { id, outTradeNo, prepayPaymentResult: prepaid(order, goods.title) };
        // The product given here is the one that the receipt has to name later.
        return { id, outTradeNo, skufull: productOf(goods), ...subscriptionChange(goods, person) };
      },
    ),
    post('/pay/order', ({ state, person, body }) => payFromCoins(state, person, body.orderId)),

    // The next two are for the payment services, which know orders by their numbers only.
    get('/pay/cashier', ({ state, query }) => {
      const order = findOrder(state, query.outTradeNo) ?? refuse('订单不存在');
      return { title: goodsOf(order).title, price: order.price, isPaid: order.payments.length > 0 };
    }),
    post('/pay/notify', ({ state, body: { outTradeNo, payment } }) => {
      settle(state, findOrder(state, outTradeNo) ?? refuse('订单不存在'), String(payment));
      return true;
    }),

    post<{ receiptData: string; orderParam: IapOrderParam[] }>(
      '/V3/iosVerifyReceipt',
      ({ state, body: { receiptData, orderParam } }): ReceiptVerdict => {
        const receipt = readReceipt(receiptData);
        const verdict = { transactionIds: [] as string[], invalidTransactionIds: [] as string[] };
        for (const { transactionId, applicationUsername } of orderParam) {
          // The purchase is looked up in the receipt by its transaction, and the order by the user
          // name that was sent along.
          const paid = receipt.find((one) => one.transactionId === transactionId);
          const order = findOrder(state, applicationUsername);
          // Somebody has paid: this one waits until its order turns up.
          if (paid && !order) continue;
          // Settling comes last in the chain, so it runs only when order number and product match.
          // A mismatch changes nothing.
          const fits =
            paid &&
            order &&
            // The store writes the number in capitals.
            order.outTradeNo === paid.accountToken.toLowerCase() &&
            productOf(goodsOf(order)) === paid.productId &&
            settleStorePurchase(state, order, transactionId);
          verdict[fits ? 'transactionIds' : 'invalidTransactionIds'].push(transactionId);
        }
        const { transactionIds, invalidTransactionIds } = verdict;
        // Both lists are empty when every purchase is still waiting for its order, or when none
        // was sent.
        if (!transactionIds.length && !invalidTransactionIds.length) refuse('订单不存在');
        // One settled purchase is enough for success; the others are still named as invalid.
        return { ...verdict, verifySuccess: transactionIds.length > 0 };
      },
    ),
  ],
};
