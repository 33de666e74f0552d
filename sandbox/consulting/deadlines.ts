import { announce } from '../matching/announcing';
import { ANSWER_TIME } from '../matching/asking';
import { searches } from '../matching/searches';
import { waitsOf } from '../matching/waits';
import type { Person, State } from '../server/state';
import { book } from '../world/ledger';
import {
  isUnderWay,
  placesOf,
  type Question,
  QuestionStatus,
  QuestionType,
} from '../world/questions';
import { ordersOf } from './answering';

declare module '../server/state' {
  interface Person {
    /** Questions that this counsellor grabbed and let run out, the oldest first. */
    releases: { questionId: string; time: number }[];
  }
}

/** When a grabbed question that is still unsubmitted returns to the square. */
export function releaseTimeOf(state: State, { grabbedAt, status }: Question) {
  const isOpen = status === QuestionStatus.PAID || status === QuestionStatus.ANSWERING;
  return grabbedAt && isOpen ? grabbedAt + waitsOf(state).release * 1000 : undefined;
}

/** When its counsellor loses it, one way or the other. */
export const closingTimeOf = (state: State, question: Question) =>
  releaseTimeOf(state, question) ?? question.liveAskTimestamp;

/** Gives a grabbed question back to the square. */
function passOn(state: State, question: Question) {
  Object.assign(question, {
    counsellorId: null,
    grabbedAt: undefined,
    playedSince: undefined,
    status: QuestionStatus.PAID,
    step: 1,
    answer: [],
  });
  if (!question.isPlayed && Date.now() < question.liveAskTimestamp)
    announce(state, placesOf(state, question)[0]!);
}

function release(state: State, question: Question, time: number) {
  state.byId(question.counsellorId)?.releases.push({ questionId: question.questionId, time });
  passOn(state, question);
}

/** Whoever takes a link leaves what they had grabbed to others, and has let nothing run out. */
export function passOnGrabbed(state: State, counsellor: Pick<Person, 'userId'>) {
  for (const order of ordersOf(state, counsellor))
    if (releaseTimeOf(state, order)) passOn(state, order);
  state.keep();
}

function cancel(state: State, question: Question) {
  const followUp = question.status === QuestionStatus.FOLLOWED_UP && question.followUps.at(-1);
  const { price } = followUp || question;
  const asker = state.byId(question.askerId);
  question.status = QuestionStatus.CANCELLED;
  question.showComplaint = followUp ? 2 : 1;
  if (asker && price) book(asker, followUp ? '追问退款' : '提问退款', price);
}

function answerInWriting(state: State, question: Question) {
  searches(state).delete(question);
  question.questionType = QuestionType.UNDIRECTED;
  question.liveAskTimestamp = Date.now() + ANSWER_TIME;
  announce(state, question);
}

/** Moves on every question whose time has come. */
export function settleDeadlines(state: State) {
  for (const question of state.world.questions) {
    if (!isUnderWay(question) || question.asleepSince) continue;
    const time = closingTimeOf(state, question);
    if (Date.now() < time) continue;
    const isLive =
      question.questionType === QuestionType.LIVE && question.status !== QuestionStatus.FOLLOWED_UP;
    // An answer by voice is never cut off.
    if (isLive && question.counsellorId) continue;

    if (isLive) answerInWriting(state, question);
    else if (releaseTimeOf(state, question)) release(state, question, time);
    else cancel(state, question);
    state.keep();
  }
}

/** Starts the clocks of the seeded questions that this counsellor can see. */
export function wakeFor(state: State, counsellor: Person) {
  for (const question of state.world.questions) {
    const { asleepSince, counsellorId, questionType } = question;
    const isSeen = counsellorId === counsellor.userId || questionType === QuestionType.UNDIRECTED;
    if (!asleepSince || !isSeen) continue;
    const slept = Date.now() - asleepSince;
    question.asleepSince = undefined;
    question.payTime += slept;
    question.liveAskTimestamp += slept;
    if (question.answeredAt) question.answeredAt += slept;
    for (const followUp of question.followUps) followUp.askedAt += slept;
  }
}
