import type { Area } from './area';
import type { Person, State } from './state';

export const QuestionStatus = { PAID: 1, ANSWERING: 2, DELIVERED: 3 } as const;

/** To one counsellor, after an answer, or to whoever takes it first: in writing or in a live room. */
export const QuestionType = { DIRECTED: 1, FOLLOW_UP: 2, UNDIRECTED: 3, LIVE: 4 } as const;

/** A paid question to a human counsellor. All times in ms. */
export interface Question {
  questionId: string;
  /** By this one counsellors take a question that was put to all of them. */
  undirectedId: number;
  askerId: string;
  /** Null until somebody has taken it. */
  counsellorId: string | null;
  content: string;
  /** 1 cards, 2 chart, 3 two people's chart, 4 birth chart, 6 counselling. */
  consultType: number;
  questionType: number;
  /** JSON text of `cardList`, `profiles` and `consultType`. */
  toolParam: string;
  payTime: number;
  /** 1 in the application, 2 on a web page. */
  payOrigin: number;
  /** Until when it waits for its answer. */
  liveAskTimestamp: number;
  status: number;
  /** The home page has reminded the asker of it. */
  isReminded: boolean;
}

export type QuestionDraft = Partial<Question>;

declare module './state' {
  interface World {
    /** The oldest first. */
    questions: Question[];
  }
}

const day = 86_400_000;

/** The one way a question comes to be. What the draft leaves out is that of a plain one, just paid. */
export function createQuestion(state: State, asker: Person, draft: QuestionDraft = {}) {
  const { consultType = 6, payTime = Date.now() } = draft;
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
  return question;
}

export const questions: Area = { world: () => ({ questions: [] }) };
