/*
 * Takes questions and follow-ups from askers, checking the raw request before anything is created.
 * A direct question is paid for here; an open one becomes several records that share an
 * undirectedId. A follow-up adds a turn to the old record, or to a new one if another counsellor
 * is to answer.
 */
import { remind } from '../matching/announcing';
import { ANSWER_TIME, createQuestion, QUESTION_PRICE } from '../matching/asking';
import { refuse } from '../server/area';
import type { Person, State } from '../server/state';
import { refuseBlocked } from '../world/blocking';
import { book } from '../world/ledger';
import {
  consultTypeName,
  isAnswered,
  type Question,
  type QuestionDraft,
  QuestionStatus,
  QuestionType,
  questionById,
} from '../world/questions';

/** The fields of an `AskQuestionRequest` as they were sent: nothing in them has been checked. */
type Wish = Record<string, unknown>;

const FREE_FOLLOW_UP_TIME = 30 * 86_400_000;

export function counsellorById(state: State, userId: unknown) {
  const person = state.byId(userId);
  return person?.userType === 2 ? person : refuse('咨询师不存在');
}

/** To anybody but its asker a question does not exist. */
export function ownQuestion(state: State, asker: Person, questionId: unknown) {
  const question = questionById(state, questionId);
  // A missing question and somebody else's get the same refusal. Only the asker learns that one
  // was deleted.
  if (question?.askerId !== asker.userId) refuse('提问不存在', 403);
  return question.isDeleted ? refuse('您已删除该提问') : question;
}

const textIn = ({ content }: Wish) =>
  typeof content === 'string' && content.trim() ? content : refuse('请输入问题');

export function checkedDraft(wish: Wish): QuestionDraft {
  const consultType = Number(wish.consultType);
  if (!consultTypeName({ consultType })) refuse('请选择提问工具');
  // Without a text this is false, and spreading false adds no field.
  const material = typeof wish.questionParam === 'string' && { toolParam: wish.questionParam };
  return { content: textIn(wish), consultType, ...material };
}

export function askCounsellor(state: State, asker: Person, wish: Wish) {
  const draft = checkedDraft(wish);
  const counsellor = counsellorById(state, wish.counselorUserId);
  if (counsellor.account === asker.account) refuse('不能向自己提问');
  refuseBlocked(asker, counsellor);
  // Every check stands before the booking, so a refused question costs nothing. A balance equal to
  // the price is enough.
  if (asker.coins < QUESTION_PRICE) refuse('璐米币余额不足');
  book(asker, `向${counsellor.nickname}提问`, -QUESTION_PRICE);
  return createQuestion(state, asker, { ...draft, counsellorId: counsellor.userId });
}

/** One record for each counsellor who is to answer. Gives the first. */
export function askEverybody(state: State, asker: Person, draft: QuestionDraft, places: number) {
  const first = createQuestion(state, asker, draft);
  // Starts at 1 because the first record exists already: three places make two more. The shared id
  // ties them together.
  for (let place = 1; place < places; place++)
    createQuestion(state, asker, { ...draft, undirectedId: first.undirectedId });
  return first;
}

/** Until when the answer may be followed up for nothing, if it still may. */
export function freeFollowUpUntil(question: Question) {
  // An answer without a time of its own counts from the payment.
  const { parentId, followUps, answeredAt = question.payTime } = question;
  const until = answeredAt + FREE_FOLLOW_UP_TIME;
  // The free turn is used up by one follow-up at price 0. Records made for another counsellor have
  // a parentId and never offer one.
  const isUsed = parentId || followUps.some(({ price }) => price === 0);
  return isAnswered(question) && !isUsed && Date.now() < until ? until : undefined;
}

export function checkedFollowUp(state: State, asker: Person, wish: Wish) {
  const content = textIn(wish);
  const parent = ownQuestion(state, asker, wish.parentQuestionId);
  if (parent.status === QuestionStatus.CANCELLED) refuse('订单已取消，无法追问');
  if (!isAnswered(parent)) refuse('请等咨询师解答后再追问');
  const counsellor = counsellorById(state, wish.counselorUserId ?? parent.counsellorId);
  refuseBlocked(asker, counsellor);
  return { content, parent, counsellor };
}

/** Adds the asker's turn. One for another counsellor becomes a record of its own. */
export function followUp(state: State, asker: Person, wish: Wish, price: number, payType = '4') {
  const { content, parent, counsellor } = checkedFollowUp(state, asker, wish);
  const isSameCounsellor = counsellor.userId === parent.counsellorId;
  // Price 0 passes only for the same counsellor and within the free period.
  if (!price && !(isSameCounsellor && freeFollowUpUntil(parent))) refuse('免费追问次数已用完');

  // The new record repeats the original question at price 0; the price of this turn is kept on the
  // turn. Nothing is booked here.
  const question = isSameCounsellor
    ? parent
    : createQuestion(state, asker, {
        undirectedId: parent.undirectedId,
        parentId: parent.questionId,
        counsellorId: counsellor.userId,
        questionType: QuestionType.FOLLOW_UP,
        content: parent.content,
        consultType: parent.consultType,
        toolParam: parent.toolParam,
        price: 0,
        payType,
      });
  const askedAt = Date.now();
  // The turn must be in place along with the status: draftIn then finds its empty reply, which
  // becomes the counsellor's draft.
  question.followUps.push({ id: state.nextId(), content, price, askedAt, reply: [] });
  question.status = QuestionStatus.FOLLOWED_UP;
  // The time to answer starts afresh with each turn, and is set before the reminder goes out.
  question.liveAskTimestamp = askedAt + ANSWER_TIME;
  remind(state, question);
  return question;
}
