/*
 * Lets a counsellor list, open and answer the written questions put to them, and lets the sandbox
 * play an answer in their place. The routes find the order and pass it to the consulting
 * functions, which do the work. The list, its counts and the detail use the status as the
 * counsellor sees it, which can differ from the one stored on the order.
 */
import type { OrderPage, QuestionBaseInfo } from '#/api/answering';
import {
  ASKER_GONE,
  addItem,
  deleteItem,
  isAskerGone,
  itemIn,
  ordersOf,
  ownOrder,
  setStep,
  startAnswer,
  statusForCounsellor,
  submitAnswer,
} from '../consulting/answering';
import { forCounsellor } from '../consulting/calls';
import { playAnswer } from '../consulting/played';
import { notices, steps } from '../consulting/steps';
import { turnsForCounsellor } from '../consulting/turns';
import { orderCardOf, recordOf } from '../consulting/views';
import { type Area, type Call, get, post, refuse } from '../server/area';
import { type Question, QuestionStatus, QuestionType, questionById } from '../world/questions';

const questions = '/lumi-master/live-question';

/**
 * Two pairs of keys need care: 3 and 6 share a text, while a departed asker has a key of its own
 * beside the order statuses.
 */
const statusTexts: Record<number, string> = {
  1: '待服务',
  2: '服务中',
  3: '已完成',
  4: '订单已取消',
  5: '待回复追问',
  6: '已完成',
  [ASKER_GONE]: '该用户已注销并关闭当前订单',
};

/** The status that each filter of the list shows; any other shows all. */
const filters: Record<string, number> = {
  2: QuestionStatus.PAID,
  3: QuestionStatus.ANSWERING,
  4: QuestionStatus.FOLLOWED_UP,
};

/** An answer about the counsellor's own order that the call names; true where it has nothing to tell. */
const onOrder = (answer: (order: Question, call: Call) => unknown) =>
  forCounsellor((call) => {
    // The id may come in the query or the body, so one wrapper serves both GET and POST routes.
    const { state, person, query, body } = call;
    // The order is looked up for this person before the answer runs. Only null and undefined turn
    // into true; a false or a 0 is passed on as it is.
    return answer(ownOrder(state, person, query.questionId ?? body.questionId), call) ?? true;
  });

function orderPage({ state, person, query }: Call): OrderPage {
  // Latest payment first. The sort is stable, so orders paid at the same moment stay in reversed
  // order.
  const all = ordersOf(state, person)
    .reverse()
    .sort((one, other) => other.payTime - one.payTime);
  // Without a status it returns every order. The counts below use it on the whole list, so they
  // stay the same whichever filter is chosen.
  const having = (status?: number) =>
    all.filter((order) => !status || statusForCounsellor(state, order) === status);
  // An orderStatus of 3 shows those being answered; a missing or unknown one finds no filter and
  // shows all.
  const shown = having(filters[String(query.orderStatus)]);
  const size = Number(query.pageSize ?? 10);
  // Page 2 of size 10 ends at 20, which gives records 10 to 19.
  const end = Number(query.pageNo ?? 1) * size;
  return {
    records: shown.slice(end - size, end).map((order) => ({
      ...orderCardOf(state, order),
      questionStatus: statusForCounsellor(state, order),
    })),
    hasNext: shown.length > end,
    totalOrders: all.length,
    waitingServiceOrders: having(QuestionStatus.PAID).length,
    inServiceOrders: having(QuestionStatus.ANSWERING).length,
    followUpOrders: having(QuestionStatus.FOLLOWED_UP).length,
  };
}

function questionCount({ state, person }: Call) {
  // Pending means any status that has a filter, so a new filter also widens this count.
  const open = Object.values(filters);
  const isPending = (order: Question) => open.includes(statusForCounsellor(state, order));
  return { pendingQuantity: ordersOf(state, person).filter(isPending).length };
}

/** Written questions, as their counsellor meets them. */
export const answering: Area = {
  person: () => ({ releases: [] }),
  routes: [
    get(`${questions}/getStepConfig`, () => steps),
    get(`${questions}/getNotice`, ({ query }) => ({
      noticeRichText:
        Number(query.questionType) === QuestionType.UNDIRECTED ? notices.grabbed : notices.directed,
    })),

    get(
      `${questions}/questionDetail`,
      onOrder((order, { state }) => ({
        ...recordOf(state, order, turnsForCounsellor(state, order)),
        status: statusForCounsellor(state, order),
      })),
    ),
    get(
      `${questions}/base-info`,
      onOrder((order, { state }): QuestionBaseInfo => {
        // A departed asker outranks the stored status. Otherwise the order's own status is given
        // here, not the counsellor's view of it as in the detail.
        const status = isAskerGone(state, order) ? ASKER_GONE : order.status;
        return { status, statusDesc: statusTexts[status] };
      }),
    ),

    post(
      `${questions}/answer/start`,
      onOrder((order, { state }) => startAnswer(state, order)),
    ),
    post(
      `${questions}/setQuestionStep`,
      onOrder((order, { state, body }) => setStep(state, order, Number(body.step))),
    ),
    post(
      `${questions}/answer`,
      onOrder((order, { state, body }) => addItem(state, order, itemIn(body.content))),
    ),
    get(
      `${questions}/answer/del`,
      forCounsellor(({ state, person, query }) => {
        // The id is that of an item, not of an order, so this goes without onOrder and hands over
        // the person instead.
        deleteItem(state, person, query.id);
        return true;
      }),
    ),
    get(
      `${questions}/answer/submit`,
      onOrder((order, { state, query }) => submitAnswer(state, order, query.toolIcon)),
    ),

    get(`${questions}/getAllOrders`, forCounsellor(orderPage)),
    get(`${questions}/questionCount`, forCounsellor(questionCount)),
  ],

  controls: [
    post('/question/answer', ({ state, body }) => {
      // The question is found by id alone, whoever its counsellor is. One that nobody has taken is
      // refused, as there is no counsellor to play.
      const question = questionById(state, body.questionId);
      if (!question?.counsellorId) refuse('no such question, or nobody has taken it');
      playAnswer(state, question);
      return question;
    }),
  ],
};
