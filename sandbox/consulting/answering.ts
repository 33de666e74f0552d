/*
 * Carries a counsellor's work on an order: finding it, starting, writing items, and submitting.
 * The items gather in a draft, which is either the first answer or the reply to the latest
 * follow-up, depending on the status. Changes go through refuseClosed first, so an order that has
 * ended or lost its asker stays as it is. Submitting checks the draft and hands over to
 * deliverAnswer.
 */
import type { AnswerItem } from '#/api/questionRecords';
import { refuse } from '../server/area';
import { recordIn } from '../server/line';
import type { Person, State } from '../server/state';
import {
  isUnderWay,
  type Question,
  QuestionStatus,
  QuestionType,
  questionById,
} from '../world/questions';
import { deliverAnswer } from './outcomes';
import { shortStepOf, steps } from './steps';

/** What a counsellor is told while the asker's account is being deleted. */
export const ASKER_GONE = 10;

/**
 * Only an explicit false counts as present; a person who is no longer found is gone as well.
 */
export const isAskerGone = (state: State, { askerId }: Question) =>
  state.byId(askerId)?.leaving !== false;

export const statusForCounsellor = (state: State, question: Question) =>
  isUnderWay(question) && isAskerGone(state, question) ? ASKER_GONE : question.status;

export const ordersOf = (state: State, { userId }: Pick<Person, 'userId'>) =>
  state.world.questions.filter(({ counsellorId }) => counsellorId === userId);

/**
 * An order that was once theirs and has been released gets a different message from one they never
 * had.
 */
export function ownOrder(state: State, counsellor: Person, questionId: unknown) {
  const question = questionById(state, questionId);
  if (question?.counsellorId === counsellor.userId) return question;
  const wasTheirs = counsellor.releases.some((one) => one.questionId === question?.questionId);
  return refuse(wasTheirs ? '订单已超时释放' : '订单不存在', 403);
}

/** What the counsellor is writing now, if anything. */
export function draftIn({ status, answer, followUps }: Question) {
  // Gives the stored array itself and not a copy: addItem and deleteItem change the question
  // through it.
  if (status === QuestionStatus.FOLLOWED_UP) return followUps.at(-1)?.reply;
  return status === QuestionStatus.ANSWERING ? answer : undefined;
}

function refuseClosed(state: State, question: Question) {
  if (!isUnderWay(question)) refuse('订单已结束');
  if (isAskerGone(state, question)) refuse('该用户已注销并关闭当前订单');
  // A live question is answered in the live room; only its follow-ups may be written here.
  if (question.questionType === QuestionType.LIVE && question.status !== QuestionStatus.FOLLOWED_UP)
    refuse('请在直播间内完成解答');
}

function openDraft(state: State, question: Question) {
  refuseClosed(state, question);
  return draftIn(question) ?? refuse('请先开始解答');
}

export function startAnswer(state: State, question: Question) {
  refuseClosed(state, question);
  // Calling it again does no harm, since only a paid question moves on.
  if (question.status === QuestionStatus.PAID) question.status = QuestionStatus.ANSWERING;
}

export function setStep(state: State, question: Question, step: number) {
  refuseClosed(state, question);
  // Steps count from 1 here, so step 1 looks up steps[0] and step 0 is refused before anything is
  // stored.
  question.step = steps[step - 1] ? step : refuse('没有这个步骤');
}

/** The item in a JSON text, with nothing in it that a reader would stumble over. */
export function itemIn(text: unknown): AnswerItem {
  const { contentType, data } = recordIn(text);
  // Object() turns missing data into an empty object, so the check below refuses it instead of the
  // destructuring failing.
  const { content, type, order, url, totalSeconds } = Object(data);
  if (typeof content !== 'string' || !Number.isInteger(type) || !steps[type])
    refuse('解答内容有误');
  // A missing, zero or unreadable order becomes 1.
  const place = { type, order: Number(order) || 1 };
  if (contentType === 'text' && content.trim()) return { contentType, data: { content, ...place } };
  // Blank text also ends up here, as its type is not audio.
  if (contentType !== 'audio' || !url || typeof url !== 'string') refuse('解答内容不能为空');
  return { contentType, data: { content, ...place, url, totalSeconds: Number(totalSeconds) || 0 } };
}

export function addItem(state: State, question: Question, item: AnswerItem) {
  const draft = openDraft(state, question);
  const id = state.nextId();
  draft.push({ id, item });
  return id;
}

export function deleteItem(state: State, counsellor: Person, itemId: unknown) {
  const isIt = ({ id }: { id: number }) => String(id) === String(itemId);
  // Looks only at drafts still being written in the counsellor's own orders, so submitted items
  // cannot be found.
  const question = ordersOf(state, counsellor).find((order) => draftIn(order)?.some(isIt));
  const draft = openDraft(state, question ?? refuse('这条解答已提交或已删除'));
  draft.splice(draft.findIndex(isIt), 1);
}

export function submitAnswer(state: State, question: Question, toolIcon?: string) {
  const draft = openDraft(state, question);
  // A reply to a follow-up needs just one item, while a first answer must reach the minimum of its
  // steps.
  if (question.status === QuestionStatus.FOLLOWED_UP) {
    if (draft.length === 0) refuse('请先回复用户的追问');
  } else {
    const short = shortStepOf(draft);
    if (short) refuse(`「${short.title}」至少需要${short.minWords}字或${short.minSeconds}秒语音`);
  }
  if (toolIcon) question.toolIcon = toolIcon;
  deliverAnswer(state, question);
}
