/*
 * Shapes questions into the records that pages and order lists read. A question may be answered by
 * several counsellors, each place being a Question of its own, and familyOf gathers them. recordOf
 * describes a single place, while recordForAsker and listRecordOf fold the family into one record,
 * with foremost choosing the status that speaks for it. The time left for an answer is worked out
 * on each call, so a record kept for later goes stale.
 */
import type { OrderRecord } from '#/api/orders';
import type {
  AnswerGroup,
  AnswerTurn,
  CustomerQuestionRecord,
  QuestionHeader,
  QuestionRecord,
} from '#/api/questionRecords';
import type { QuestionListRecord } from '#/api/questions';
import type { State } from '../server/state';
import { minuteOf, secondOf } from '../world/ledger';
import {
  consultTypeIcon,
  consultTypeName,
  familyOf,
  isAnswered,
  isUnderWay,
  isWaiting,
  placesOf,
  type Question,
  QuestionStatus,
  QuestionType,
} from '../world/questions';
import { freeFollowUpUntil } from './asking';
import { closingTimeOf, releaseTimeOf } from './deadlines';
import { turnsForAsker } from './turns';

const headerOf = (question: Question): QuestionHeader => ({
  consultTypeTag: consultTypeIcon(question),
  consultTypeName: consultTypeName(question),
  consultType: question.consultType,
  question: question.content,
  payTime: minuteOf(question.payTime),
  questionType: question.questionType,
  toolParam: question.toolParam,
  status: question.status,
  showComplaint: question.showComplaint,
});

/**
 * Set only while a LIVE question still waits for a counsellor. recordForAsker keeps a group
 * without turns as long as this is set.
 */
const matchingUntil = (question: Question) =>
  question.questionType === QuestionType.LIVE && isWaiting(question)
    ? question.liveAskTimestamp
    : null;

function offersOf(question: Question) {
  const freeUntil = freeFollowUpUntil(question);
  // While a follow-up waits for its reply, no further one is offered.
  const paidType = isAnswered(question) ? 2 : null;
  // isEvaluated is 1 whenever no evaluation can be given now, so also before the first answer.
  // probeType is 1 for a free follow-up, 2 for a paid one and null for none; a free one goes
  // first.
  return {
    isEvaluated: isEvaluable(question) ? 0 : 1,
    canProbe: freeUntil ? 1 : 0,
    probeType: freeUntil ? 1 : paidType,
    probeTime: freeUntil ? minuteOf(freeUntil).slice(5) : '',
    liveAskTimestamp: matchingUntil(question),
  };
}

/** Its counsellor has answered at least once. */
export const hasAnswer = (question: Question) =>
  isAnswered(question) || [question, ...question.followUps].some(({ answeredAt }) => answeredAt);

const isEvaluable = (question: Question) => hasAnswer(question) && !question.evaluation;

/** One counsellor's share, with the turns that its reader may see. */
export function recordOf(state: State, question: Question, contents: AnswerTurn[]): QuestionRecord {
  const { nickname, avatar } = state.byId(question.askerId)!;
  // Without a release time the remaining time below is 0, and a time already past is held at 0
  // too, so no reader gets a negative number.
  const releaseTime = releaseTimeOf(state, question) ?? 0;
  return {
    ...headerOf(question),
    ...offersOf(question),
    step: question.step,
    contents,
    remainingProcessingTime: Math.max(0, releaseTime - Date.now()),
    numberOfPeopleAnswer: placesOf(state, question).length,
    userInfo: { nickname, avatar },
  };
}

/** Whose status stands for the whole: one that is under way, else one that was answered. */
const foremost = (family: Question[]) =>
  family.find(isUnderWay) ?? family.find(isAnswered) ?? family[0]!;

export function recordForAsker(state: State, question: Question): CustomerQuestionRecord {
  // Text and tool come from the family's first question, but status and showComplaint from the
  // foremost one. A first place that was cancelled thus does not hide a second that is still under
  // way.
  const family = familyOf(state, question);
  const { status, showComplaint } = foremost(family);
  const groups = family.map(
    (one): AnswerGroup => ({
      ...offersOf(one),
      questionId: one.questionId,
      status: one.status,
      showComplaint: one.showComplaint,
      contents: turnsForAsker(state, one),
    }),
  );
  // A place with neither turns nor a live wait, such as a paid one that nobody has begun, is
  // dropped from questionAnswers.
  return {
    ...headerOf(family[0]!),
    status,
    showComplaint,
    questionAnswers: groups.filter((group) => group.contents?.length || group.liveAskTimestamp),
  };
}

/**
 * Here names holds one entry for each known counsellor, while family also counts places nobody has
 * taken. With three places, one answered and two still open, the text is therefore 1/3.
 */
function infoOf(family: Question[], names: string[]) {
  const { status, showComplaint } = foremost(family);
  const answered = family.filter(hasAnswer).length;
  const who = names.length > 1 ? `${names.length}位咨询师` : names[0];
  if (status === QuestionStatus.CANCELLED)
    return showComplaint === 2 ? '追问未获回复' : '超时未解答，已退款';
  if (status === QuestionStatus.FOLLOWED_UP) return '追问等待回复';
  if (!family.some(isUnderWay))
    return answered < names.length ? `${answered}位咨询师已解答` : `${who}已解答`;
  if (answered > 0) return `${answered}/${family.length}位已解答`;
  if (!who) return '正在分配咨询师';
  return status === QuestionStatus.ANSWERING ? `${who}解答中` : `等待${who}解答`;
}

/** The one row of a question, however many answer it. */
export function listRecordOf(state: State, first: Question): QuestionListRecord {
  const family = familyOf(state, first);
  // Places without a counsellor fall out through the empty array, and the Set keeps a counsellor
  // who holds several places from appearing twice.
  const counsellors = [...new Set(family.flatMap((one) => state.byId(one.counsellorId) ?? []))];
  const [counsellor] = counsellors;
  return {
    id: first.undirectedId,
    questionId: first.questionId,
    undirectedId: first.questionType === QuestionType.DIRECTED ? null : first.undirectedId,
    question: first.content,
    askTime: minuteOf(first.payTime),
    consultDesc: consultTypeName(first),
    consultUrl: consultTypeIcon(first),
    counselor: counsellor ? { userId: counsellor.userId, nickname: counsellor.nickname } : null,
    avatar: counsellors.map(({ avatar }) => avatar),
    info: infoOf(
      family,
      counsellors.map(({ nickname }) => nickname),
    ),
    liveAskTimestamp: matchingUntil(first),
  };
}

/**
 * Keys are the values of questionType. A new type needs its entry here, or the label in
 * orderCardOf reads undefined.
 */
const kinds: Record<number, string> = { 1: '定向提问', 2: '追问', 3: '快速提问', 4: '直播解答' };
export const payTypeNames: Record<string, string> = {
  1: '微信支付',
  2: '支付宝',
  3: '苹果支付',
  4: '璐米币',
};

/** The card of a question in the order lists of both sides. */
export const orderCardOf = (state: State, question: Question): OrderRecord => ({
  questionId: question.questionId,
  questionStatus: question.status,
  closeOrderTimeStamp: isUnderWay(question) ? closingTimeOf(state, question) : null,
  questionType: question.questionType,
  type: `${kinds[question.questionType]} · ${consultTypeName(question)}`,
  numberOfPeopleAnsweringQuestions: placesOf(state, question).length,
  description: question.content,
  payType: question.payType,
  price: question.parentId ? (question.followUps[0]?.price ?? 0) : question.price,
  paymentTime: secondOf(question.payTime),
  payTypeName: payTypeNames[question.payType],
  orderType: 2,
  counselorUserId: question.counsellorId,
});
