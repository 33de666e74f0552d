import type { Person, State } from '../server/state';
import {
  ConsultType,
  isUnderWay,
  placesOf,
  type Question,
  type QuestionDraft,
  QuestionStatus,
  QuestionType,
} from '../world/questions';
import { announce } from './announcing';

export const ANSWER_TIME = 86_400_000;

/** Of a question to one counsellor, in coins. */
export const QUESTION_PRICE = 38;

/** What a record holds before anybody has worked on it. */
export const untouched = () => ({
  price: QUESTION_PRICE,
  payType: '4',
  step: 1,
  answer: [],
  followUps: [],
  drawnCards: [],
  showComplaint: 0,
});

/** The one way a question comes to be. What the draft leaves out is that of a plain one, just paid. */
export function createQuestion(state: State, asker: Person, draft: QuestionDraft = {}) {
  const { consultType = ConsultType.COUNSELLING, payTime = Date.now() } = draft;
  const counsellorId = draft.counsellorId ? String(draft.counsellorId) : null;
  const id = state.nextId();
  const question: Question = {
    questionId: String(id),
    undirectedId: id,
    askerId: asker.userId,
    content: '这段关系还值得我继续坚持吗？',
    consultType,
    questionType: counsellorId ? QuestionType.DIRECTED : QuestionType.UNDIRECTED,
    toolParam: JSON.stringify({ cardList: [], profiles: [], consultType }),
    payTime,
    payOrigin: 1,
    liveAskTimestamp: payTime + ANSWER_TIME,
    status: QuestionStatus.PAID,
    isReminded: false,
    ...untouched(),
    ...draft,
    counsellorId,
  };
  if (counsellorId && question.questionType === QuestionType.UNDIRECTED)
    question.grabbedAt ??= payTime;
  state.world.questions.push(question);
  const isFirstPlace = placesOf(state, question)[0] === question;
  if (isFirstPlace && isUnderWay(question) && !question.asleepSince) announce(state, question);
  return question;
}
