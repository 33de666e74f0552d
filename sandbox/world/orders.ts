import { randomUUID } from 'node:crypto';
import { findGoods } from '../goods';
import type { Goods } from '../goods/goods';
import { refuse } from '../server/area';
import type { Person, State } from '../server/state';
import { book } from './ledger';

export interface Order {
  id: number;
  outTradeNo: string;
  userId: string;
  skuId: number;
  payType: string;
  /** In yuan, as it was when the order was placed. */
  price: number;
  extraParams: Record<string, unknown>;
  createdAt: number;
  /** What was charged for it; a subscription is charged again each time it renews. */
  payments: string[];
  /** What its delivery gave: whoever pays from the coins once more gets that again. */
  addRightVO?: unknown;
}

declare module '../server/state' {
  interface World {
    orders: Order[];
  }
}

export const findOrder = ({ world }: State, outTradeNo: unknown) =>
  world.orders.find((order) => order.outTradeNo === outTradeNo);

export const goodsOf = ({ skuId }: Order) => findGoods(skuId) ?? refuse('商品已下架');

/** Its name in the App Store. */
export const productOf = ({ product, skuId }: Goods) => product ?? `com.cglumi.app.goods${skuId}`;

export function placeOrder(
  state: State,
  buyer: Person,
  wish: { skuId: unknown; payType: string; extraParams?: Record<string, unknown> },
) {
  const goods = findGoods(wish.skuId) ?? refuse('商品不存在');
  const refusal = goods.refusal?.(buyer, wish.extraParams ?? {}, state);
  if (refusal) refuse(refusal);
  if (wish.payType === '4' && !goods.supportPayTypes.includes('4')) refuse('不能用璐米币购买');

  const order: Order = {
    id: state.nextId(),
    outTradeNo: randomUUID(),
    userId: buyer.userId,
    skuId: goods.skuId,
    payType: wish.payType,
    price: goods.price,
    extraParams: wish.extraParams ?? {},
    createdAt: Date.now(),
    payments: [],
  };
  state.world.orders.push(order);
  return order;
}

/** Notes a payment and hands the goods to whoever placed the order, in one step. */
function deliver(state: State, order: Order, payment: string) {
  const goods = goodsOf(order);
  const buyer = state.byId(order.userId) ?? refuse('用户不存在');
  order.payments.push(payment);
  order.addRightVO = goods.deliver({ buyer, order, state });
}

/** A payment service reports a payment, as often as it takes until it hears an answer. */
export function settle(state: State, order: Order, payment: string) {
  if (order.payments.includes(payment)) return;
  if (order.payments.length) refuse('订单已支付');
  deliver(state, order, payment);
}

/** Whether the App Store's payment stands for this order now; each one delivers once. */
export function settleStorePurchase(state: State, order: Order, transactionId: string) {
  const owner = state.world.orders.find(({ payments }) => payments.includes(transactionId));
  if (!owner) deliver(state, order, transactionId);
  return !owner || owner === order;
}

export function payFromCoins(state: State, buyer: Person, orderId: unknown) {
  const order =
    state.world.orders.find(
      ({ id, userId }) => String(id) === String(orderId) && userId === buyer.userId,
    ) ?? refuse('订单不存在');
  // A phone whose connection breaks before the answer sends this a second time by itself.
  if (!order.payments.length) {
    const goods = goodsOf(order);
    if (!goods.supportPayTypes.includes('4')) refuse('不能用璐米币购买');
    const refusal = goods.refusal?.(buyer, order.extraParams, state);
    if (refusal) refuse(refusal);
    if (buyer.coins < order.price) refuse('璐米币余额不足');

    book(buyer, goods.title, -order.price);
    deliver(state, order, `coins-${order.id}`);
  }
  const { id, outTradeNo, skuId, price, addRightVO = null } = order;
  return { id, outTradeNo, skuId, price, addRightVO };
}
