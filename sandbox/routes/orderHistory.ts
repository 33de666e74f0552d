/*
 * Gathers a customer's orders from links, products, questions and goods, each turned into the same
 * kind of record by its own function. `ordersOf` joins and sorts them, and the route cuts out a
 * page. Payment times are compared as text, so they must be written in a form that sorts by time.
 * Each list is reversed before the stable sort, so that among equal times the later entry of a
 * list stays first.
 */
import type { OrderRecord } from '#/api/orders';
import { hasAnswer, orderCardOf, payTypeNames } from '../consulting/views';
import { findGoods } from '../goods';
import { ANONYMOUS } from '../rooms/records';
import { type Area, post } from '../server/area';
import { pageOf } from '../server/paging';
import type { Person, State } from '../server/state';
import { secondOf } from '../world/ledger';
import { QuestionStatus } from '../world/questions';
import { endedLinksOf, isLinkRated, isProductRated, isRecent, productsOf } from '../world/reviews';
import { spokenTime } from './rateService';

/**
 * Questions are not named here, as `orderCardOf` fills in their card.
 */
const OrderType = { LINK: 1, GOODS: 3, PRODUCT: 4 };
const [WECHAT, COINS] = ['1', '4'];

/** What the cards of all services share that are over once they are paid. */
const finished = (time: number, payType: string, price: number) => ({
  questionId: '',
  questionStatus: QuestionStatus.DELIVERED,
  paymentTime: secondOf(time),
  payType,
  payTypeName: payTypeNames[payType],
  price,
});

/**
 * A link has no order number of its own, so one is made from the live and the microphone. The
 * payment method is named only if coupon seconds were used: with a cost of 0 it is the coupon
 * alone, with a cost of 30 coupon and coins. Rating is offered only while the link is recent.
 */
const links = (state: State, person: Person) =>
  endedLinksOf(state, person).map(
    (link): OrderRecord => ({
      ...finished(link.startedAt, COINS, link.cost),
      ...(link.couponSeconds > 0 && { paymentMethod: link.cost ? '连麦券 + 璐米币' : '连麦券' }),
      orderType: OrderType.LINK,
      outTradeNo: `L${link.liveId}${link.liveMicrophoneId}`,
      type: link.type === ANONYMOUS ? '1v1匿名连麦' : '公开连麦',
      description: `与${state.byId(link.hostId)?.nickname ?? '咨询师'}连麦 ${spokenTime(link.seconds)}`,
      liveId: link.liveId,
      counselorUserId: link.hostId,
      showEvaluate: Number(isRecent(link)),
      isEvaluated: Number(isLinkRated(state, link)),
    }),
  );

/**
 * Unlike links, products can be rated however long ago they were paid.
 */
const products = (state: State, person: Person) =>
  productsOf(state, person).map(
    (order): OrderRecord => ({
      ...finished(order.paidAt, WECHAT, order.price),
      orderType: OrderType.PRODUCT,
      outTradeNo: order.outTradeNo,
      type: '咨询师服务',
      description: order.title,
      counselorUserId: order.counsellorId,
      showEvaluate: 1,
      isEvaluated: Number(isProductRated(state, order)),
    }),
  );

/** A follow-up is among the goods, also where another counsellor answers it. */
const questions = (state: State, { userId }: Person) =>
  state.world.questions
    .filter(({ askerId, parentId }) => askerId === userId && !parentId)
    .map(
      (question): OrderRecord => ({
        ...orderCardOf(state, question),
        outTradeNo: `Q${question.questionId}`,
        showEvaluate: Number(hasAnswer(question) && !question.isDeleted),
        isEvaluated: Number(Boolean(question.evaluation)),
      }),
    );

const goods = (state: State, { userId }: Person) =>
  state.world.orders.flatMap((order): OrderRecord[] => {
    // Left out are orders of others, orders without a payment, and goods that can no longer be
    // found. Questions are skipped because they have a list of their own and would show up twice.
    const bought = findGoods(order.skuId);
    if (order.userId !== userId || !order.payments.length || !bought || bought.isQuestion)
      return [];
    return [
      {
        ...finished(order.createdAt, order.payType, order.price),
        orderType: OrderType.GOODS,
        outTradeNo: order.outTradeNo,
        type: '商品购买',
        description: bought.title,
      },
    ];
  });

/** Everything a customer has paid for, newest first. */
export const ordersOf = (state: State, person: Person) =>
  [links, products, questions, goods]
    .flatMap((list) => list(state, person).toReversed())
    .sort((one, other) => other.paymentTime.localeCompare(one.paymentTime));

/**
 * The page is cut after joining and sorting, so page numbers run across all four kinds together.
 */
export const orderHistory: Area = {
  routes: [
    post<{ pageNo?: number; pageSize?: number }>('/order/list', ({ state, person, body }) =>
      pageOf(ordersOf(state, person), body.pageNo, body.pageSize),
    ),
  ],
};
