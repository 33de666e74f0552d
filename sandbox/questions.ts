import type { State } from './state';

export const QuestionStatus = { PAID: 1, ANSWERING: 2, DELIVERED: 3 } as const;

/** To one counsellor, after an answer, or to whoever takes it first: in writing or in a live room. */
export const QuestionType = { DIRECTED: 1, FOLLOW_UP: 2, UNDIRECTED: 3, LIVE: 4 } as const;

export const ConsultType = { TAROT: 1, ASTRO: 2, COMBIN: 3, BIRTHDAY: 4, COUNSELLING: 6 } as const;

/** A paid question to a human counsellor. All times in ms. */
export interface Question {
  questionId: string;
  /** By this one counsellors take a question that was put to all of them. */
  undirectedId: number;
  askerId: string;
  /** Null until somebody has taken it. */
  counsellorId: string | null;
  content: string;
  consultType: number;
  questionType: number;
  /** JSON text of `cardList`, `profiles` and `consultType`. */
  toolParam: string;
  /** The picture of that material, as the counsellor saw it while answering by voice. */
  toolIcon?: string;
  payTime: number;
  /** 1 in the application, 2 on a web page. */
  payOrigin: number;
  /** Until when it waits for its answer. */
  liveAskTimestamp: number;
  status: number;
  /** The home page has reminded the asker of it. */
  isReminded: boolean;
  /** The asker has been to their questions since it was delivered. */
  isAnswerRead?: boolean;
}

export type QuestionDraft = Partial<Question>;

declare module './state' {
  interface World {
    /** The oldest first. */
    questions: Question[];
  }
}

export const questionById = (state: State, questionId: unknown) =>
  state.world.questions.find((question) => question.questionId === String(questionId));

/** Nobody has taken it, and its time has not run out. */
export const isWaiting = ({ status, counsellorId, liveAskTimestamp }: Question) =>
  status === QuestionStatus.PAID && !counsellorId && Date.now() < liveAskTimestamp;

const names: Record<number, string> = { 1: '卡牌', 2: '星图', 3: '缘分', 4: '生辰', 6: '心理咨询' };

export const consultTypeName = ({ consultType }: Question) => names[consultType] ?? '';
