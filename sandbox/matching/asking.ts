import {
  ConsultType,
  type Question,
  type QuestionDraft,
  QuestionStatus,
  QuestionType,
} from '../questions';
import type { Person, State } from '../state';
import { announce } from './announcing';

const day = 86_400_000;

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
    liveAskTimestamp: payTime + day,
    status: QuestionStatus.PAID,
    isReminded: false,
    ...draft,
    counsellorId,
  };
  state.world.questions.push(question);
  announce(state, question);
  return question;
}
