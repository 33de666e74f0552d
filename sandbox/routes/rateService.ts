/*
 * Lets a customer rate a finished link or a bought product, and serves the result of a link and
 * the details of an order. A rating has its score and text checked first; then `subjectOf` finds
 * the link or order among the person's own and takes the counsellor from it. The review is added
 * to the shared list with the id of what it rates, and something already rated is refused.
 */
import type { EvaluationRequest } from '#/api/counsellors';
import type { MicroResult } from '#/api/live';
import type { MasterOrderInfo } from '#/api/orders';
import { earlierReviews } from '../data/reviews';
import { TRIAL_SECONDS } from '../rooms/link';
import { type LinkRecord, linksOf } from '../rooms/records';
import { type Area, get, post, refuse } from '../server/area';
import type { Person, State } from '../server/state';
import { secondOf } from '../world/ledger';
import { isLinkRated, isProductRated, isRecent, isRunning, productsOf } from '../world/reviews';

const MOST_CHARACTERS = 200;

/**
 * Fills up to two digits and cuts nothing: 5 gives 05 and 125 stays 125.
 */
const pad = (count: number) => String(count).padStart(2, '0');

/** "03分05秒". */
export const spokenTime = (seconds: number) =>
  `${pad(Math.floor(seconds / 60))}分${pad(seconds % 60)}秒`;

/** Without the free seconds the bill would not add up. */
const billedTime = ({ seconds }: LinkRecord) =>
  `${spokenTime(seconds)}（含试麦${Math.min(seconds, TRIAL_SECONDS)}秒）`;

/** The bill of a link is made up a second after its end. */
const isSettled = (state: State, link: LinkRecord) =>
  !isRunning(state, link) && Date.now() >= link.startedAt + (link.seconds + 1) * 1000;

/** Of several links in one room the last that is still to be rated, else the last of all. */
function linkIn(state: State, guest: Person, liveId: unknown) {
  // The ids of links are text, so the requested one is converted before the comparison.
  const links = linksOf(state, guest).filter((link) => link.liveId === String(liveId));
  // Of links A, B and C with B alone unrated this gives B; once all are rated it gives C.
  // Undefined means the person had no link in the room.
  return links.findLast((link) => !isLinkRated(state, link)) ?? links.at(-1);
}

/**
 * Searches the buyer's own orders, so somebody else's number is refused just like an unknown one.
 */
const productOf = (state: State, buyer: Person, outTradeNo: unknown) =>
  productsOf(state, buyer).find((order) => order.outTradeNo === outTradeNo) ?? refuse('订单不存在');

/** Who is rated follows from the order, whoever the request names. */
function subjectOf(state: State, person: Person, request: Partial<EvaluationRequest>) {
  // An order number takes precedence over any link the request names as well.
  if (request.outTradeNo) {
    const order = productOf(state, person, request.outTradeNo);
    if (isProductRated(state, order)) refuse('该订单已评价');
    return { counsellorId: order.counsellorId, outTradeNo: order.outTradeNo };
  }
  // A missing id becomes NaN and, like 0, leads to the search by room. An id that is given has to
  // match exactly and does not fall back to the room.
  const id = Number(request.liveMicrophoneId);
  const link = id
    ? linksOf(state, person).find(({ liveMicrophoneId }) => liveMicrophoneId === id)
    : linkIn(state, person, request.liveId);
  if (!link) refuse('连麦记录不存在');
  // A running link is turned away before the other tests, since its rating and its time limit
  // matter once it has ended.
  if (isRunning(state, link)) refuse('连麦结束后才能评价');
  if (isLinkRated(state, link)) refuse('该订单已评价');
  if (!isRecent(link)) refuse('已超过评价期限');
  return { counsellorId: link.hostId, liveMicrophoneId: link.liveMicrophoneId };
}

/** A customer rates a link or a counsellor's product. */
export const rateService: Area = {
  world: () => ({
    reviews: earlierReviews(),
    productOrders: [
      {
        outTradeNo: '7304158200420001',
        buyerId: '100001',
        counsellorId: '200003',
        title: '年度事业星图详解',
        price: 128,
        paidAt: Date.now() - 6 * 86_400_000,
      },
    ],
  }),
  routes: [
    get('/lumi-live/live/micro/over/result', ({ state, person, query }): MicroResult => {
      const link = linkIn(state, person, query.liveId) ?? refuse('连麦记录不存在');
      // `totalTime` is left out until the bill is settled, since spreading false adds no field. A
      // link of 65 seconds gets it 66 seconds after its start, beginning with "01分05秒".
      return {
        liveMicrophoneId: link.liveMicrophoneId,
        microPrice: link.price,
        coinCost: link.cost,
        voucherTime: link.couponSeconds ? spokenTime(link.couponSeconds) : '',
        ...(isSettled(state, link) && { totalTime: billedTime(link) }),
      };
    }),

    get('/order/master', ({ state, person, query }): MasterOrderInfo => {
      const order = productOf(state, person, query.outTradeNo);
      return {
        masterId: order.counsellorId,
        masterAvatar: state.byId(order.counsellorId)?.avatar ?? '',
        goodName: order.title,
        outTradeNo: order.outTradeNo,
        paymentTime: secondOf(order.paidAt),
      };
    }),

    post<Partial<EvaluationRequest>>(
      '/lumi-master/consultant/addEvaluate',
      ({ state, person, body }) => {
        const score = Number(body.score);
        const content = String(body.evaluationContent ?? '');
        // Accepts half steps from 0.5 to 5: 4.5 doubles to 9 and passes, 4.3 doubles to 8.6 and
        // fails. A missing score is NaN, which fails each comparison; the negated form turns that
        // into a refusal.
        if (!(score >= 0.5 && score <= 5 && Number.isInteger(score * 2))) refuse('请先选择评分');
        // `length` counts UTF-16 units, so an emoji can count as two or more.
        if (content.length > MOST_CHARACTERS) refuse(`评价最多${MOST_CHARACTERS}个字`);
        // `subjectOf` runs while the review is being put together. If it refuses, nothing has been
        // added to the list.
        state.world.reviews.push({
          ...subjectOf(state, person, body),
          authorId: person.userId,
          isAnonymous: body.anonymousState === 1,
          score,
          tags: Array.isArray(body.evaluationTags) ? body.evaluationTags.map(String) : [],
          content,
          createdAt: Date.now(),
        });
        return true;
      },
    ),
  ],
};
