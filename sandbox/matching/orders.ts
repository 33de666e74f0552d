/*
 * Carries one voice-answered question through its states on the room where it was won: answer,
 * answered, a possible follow-up, last answer, done. A change of state goes through step, which
 * merges the fields into the order, replaces the time at which it moves on by itself, announces
 * the change and keeps the state. People drive the order through functions that first check the
 * caller and the current state. Time drives it through watchOrder, which has to be called again
 * and again, since nothing here sets a timer.
 */
import type { MicroProduct } from '#/api/live';
import { deliverAnswer } from '../consulting/outcomes';
import type { Room } from '../rooms/room';
import { leaveSeat } from '../rooms/seats';
import { refuse } from '../server/area';
import type { Person } from '../server/state';
import { imAccount } from '../world/login';
import { type Question, QuestionStatus, questionById } from '../world/questions';
import { waitsOf } from './waits';

/** The five states of a question that is answered by voice. They lie on the room. */
export const Order = { ANSWER: 1, ANSWERED: 2, FOLLOW_UP: 3, LAST_ANSWER: 4, DONE: 5 } as const;

/** Sent with the last state, the release would hide it from the holder's popup. */
const RELEASE = 1;
/** A holder who goes on to a paid link drops the order on their phone first. */
const GIVING_UP = 0.5;

declare module '../rooms/records' {
  interface Live {
    /** When the order moves on by itself. */
    orderDue?: number;
  }
}

/**
 * No seconds means no due time, so the order then stays in its state until somebody acts.
 */
const dueIn = (seconds?: number) =>
  seconds === undefined ? undefined : Date.now() + seconds * 1000;

const questionOf = ({ state, live }: Room) => questionById(state, live.microProduct?.questionId);

/**
 * Needs an order on the room. The due time is overwritten even when no seconds are given, so a
 * deadline of the previous state cannot fire in the new one.
 */
function step(room: Room, change: Partial<MicroProduct>, seconds?: number) {
  Object.assign(room.live.microProduct!, change);
  room.live.orderDue = dueIn(seconds);
  room.announce('voice_time_change', change);
  room.state.keep();
}

/** Locks the guest seat for the asker. */
export function beginOrder(room: Room, question: Question) {
  const asker = room.state.byId(question.askerId)!;
  const { userId, nickname, avatar } = asker;
  const userInfo = { userId, yxUserId: imAccount(asker), nickname, avatar };
  const { questionId, questionType } = question;
  const start = { questionId, questionType, status: Order.ANSWER, answerStartTime: Date.now() };

  question.status = QuestionStatus.ANSWERING;
  // The order must lie on the room before step runs, because step merges into it.
  room.live.microProduct = { ...start, userInfo };
  room.announce('micro_user', { micro: true, ...userInfo });
  step(room, start);
  return room.live.microProduct;
}

/**
 * Refuses a late or repeated request: a second submit of the first answer finds ANSWERED instead
 * of ANSWER and changes nothing.
 */
function orderIn(room: Room, status: number) {
  const order = room.live.microProduct ?? refuse('当前没有进行中的订单');
  return order.status === status ? order : refuse('订单状态已变化，请稍后再试');
}

function heldBy(room: Room, person: Person) {
  if (!room.holdsOrder(imAccount(person))) refuse('这不是您的订单');
}

/**
 * A missing time counts as 1970, so the result is huge: it passes a minimum such as leastAnswer
 * and fails a maximum such as followUpWindow.
 */
const secondsSince = (time?: number | null) => (Date.now() - (time ?? 0)) / 1000;

/**
 * The done order stays on the room for RELEASE seconds, until watchOrder releases it.
 */
function complete(room: Room, times: Partial<MicroProduct> = {}) {
  const question = questionOf(room);
  if (question) deliverAnswer(room.state, question);
  step(room, { ...times, status: Order.DONE }, RELEASE);
}

export function submitAnswer(room: Room, person: Person, isLast: boolean, toolIcon?: string) {
  if (person.userId !== room.live.hostId) refuse('没有操作权限', 403);
  const waits = waitsOf(room.state);
  const order = orderIn(room, isLast ? Order.LAST_ANSWER : Order.ANSWER);
  // The last answer is measured from the end of the follow-up, the first from the start of the
  // order. With the usual wait of 5 seconds, a submit after 3 is refused.
  if (secondsSince(order.appendAnswerStartTime ?? order.answerStartTime) < waits.leastAnswer)
    refuse('解答时间过短，请结合用户的问题补充解答后再提交');

  if (isLast) return complete(room, { appendAnswerEndTime: Date.now() });
  const question = questionOf(room);
  if (question) question.toolIcon = toolIcon;
  step(room, { status: Order.ANSWERED, answerEndTime: Date.now() }, waits.unusedWindow);
}

export function startFollowUp(room: Room, person: Person) {
  heldBy(room, person);
  const waits = waitsOf(room.state);
  if (secondsSince(orderIn(room, Order.ANSWERED).answerEndTime) > waits.followUpWindow)
    refuse('免费追问时间已过');
  step(room, { status: Order.FOLLOW_UP, appendAskStartTime: Date.now() }, waits.followUp);
}

/**
 * Sets no due time, so the last answer lasts until the host submits it.
 */
function closeFollowUp(room: Room) {
  const now = Date.now();
  step(room, { status: Order.LAST_ANSWER, appendAskEndTime: now, appendAnswerStartTime: now });
}

export function endFollowUp(room: Room, person: Person) {
  heldBy(room, person);
  orderIn(room, Order.FOLLOW_UP);
  closeFollowUp(room);
}

export function giveUpFollowUp(room: Room, person: Person) {
  heldBy(room, person);
  orderIn(room, Order.ANSWERED);
  // The state stays ANSWERED. Half a second later the order is due, and watchOrder completes it
  // like one whose follow-up went unused.
  room.live.orderDue = dueIn(GIVING_UP);
}

/** Takes the order off its room. A question that was not answered to its end waits again. */
export function dropOrder(room: Room) {
  // Looked up first, because the question is found through the order that is cleared below.
  const question = questionOf(room);
  if (question?.status === QuestionStatus.ANSWERING)
    Object.assign(question, { status: QuestionStatus.PAID, counsellorId: null });
  Object.assign(room.live, { microProduct: null, orderDue: undefined });
}

function release(room: Room) {
  // Read before dropOrder sets the order to null, as the announcement still needs it.
  const { userInfo } = room.live.microProduct!;
  dropOrder(room);
  room.announce('micro_user', { micro: false, ...userInfo });
  // Nobody keeps a seat that no link pays for.
  if (room.guest && !room.link) leaveSeat(room, room.guest);
  room.state.keep();
}

export function restartMatch(room: Room, person: Person) {
  heldBy(room, person);
  if (room.host?.seat) refuse('咨询师已重新连接，请继续收听解答');
  if (room.live.microProduct?.status === Order.DONE) refuse('问题已解答完成');
  release(room);
}

/** Moves an order on whose time has come. */
export function watchOrder(room: Room) {
  const { microProduct, orderDue } = room.live;
  if (!microProduct || !orderDue || Date.now() < orderDue) return;
  // ANSWER and LAST_ANSWER carry no due time, so the final branch is for ANSWERED: the follow-up
  // was not used, and the order completes without one.
  if (microProduct.status === Order.FOLLOW_UP) closeFollowUp(room);
  else if (microProduct.status === Order.DONE) release(room);
  else complete(room);
}
