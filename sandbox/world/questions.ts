import type { AnswerItem } from '#/api/questionRecords';
import type { State } from '../server/state';

export const QuestionStatus = {
  PAID: 1,
  ANSWERING: 2,
  DELIVERED: 3,
  CANCELLED: 4,
  FOLLOWED_UP: 5,
  FOLLOW_UP_DELIVERED: 6,
} as const;

/** To one counsellor, after an answer, or to whoever takes it first: in writing or in a live room. */
export const QuestionType = { DIRECTED: 1, FOLLOW_UP: 2, UNDIRECTED: 3, LIVE: 4 } as const;

export const ConsultType = { TAROT: 1, ASTRO: 2, COMBIN: 3, BIRTHDAY: 4, COUNSELLING: 6 } as const;

/** A text or a recording in a written answer. */
export interface Piece {
  id: number;
  item: AnswerItem;
}

export interface FollowUp {
  id: number;
  content: string;
  /** 0: the free one. */
  price: number;
  askedAt: number;
  reply: Piece[];
  /** Until then the reply is the counsellor's alone. */
  answeredAt?: number;
}

export interface Evaluation {
  rating: number;
  comments: string;
  tags: string[];
  isAnonymous: boolean;
  time: number;
}

/** One counsellor's share of a paid question. All times in ms. */
export interface Question {
  questionId: string;
  /** Shared by the places that were bought together, and by follow-ups that went to somebody else. */
  undirectedId: number;
  askerId: string;
  /** Null until somebody has taken it. */
  counsellorId: string | null;
  content: string;
  consultType: number;
  questionType: number;
  /** JSON text of `cardList`, `profiles` and `consultType`. */
  toolParam: string;
  /** The picture of that material, as the counsellor saw it while answering. */
  toolIcon?: string;
  /** In coins. */
  price: number;
  /** "4": from the balance. */
  payType: string;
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
  /** When a question that was put to all was taken for an answer in writing. */
  grabbedAt?: number;
  /** The step that the counsellor has reached, from 1. */
  step: number;
  /** The six steps. Empty after an answer by voice, and with a `parentId`. */
  answer: Piece[];
  /** Until then the answer is the counsellor's alone. */
  answeredAt?: number;
  followUps: FollowUp[];
  /** Another counsellor's answer, which this one follows up. */
  parentId?: string;
  /** Drawn for follow-ups, by their full names. */
  drawnCards: string[];
  evaluation?: Evaluation;
  /** Why it was cancelled: 1 no answer in a day, 2 none to a follow-up. */
  showComplaint: number;
  /** By its asker. The counsellor keeps the order. */
  isDeleted?: boolean;
  /** Asked by somebody played: it is there for real counsellors. */
  isPlayed?: boolean;
  /** When a played counsellor began to write. */
  playedSince?: number;
  /** Its clock stands still at this time until a counsellor first looks. */
  asleepSince?: number;
}

export type QuestionDraft = Partial<Question>;

declare module '../server/state' {
  interface World {
    /** The oldest first. */
    questions: Question[];
  }
}

export const questionById = (state: State, questionId: unknown) =>
  state.world.questions.find((question) => question.questionId === String(questionId));

/** All that its asker sees as one question, the first place first. */
export const familyOf = (state: State, { undirectedId }: Question) =>
  state.world.questions.filter((question) => question.undirectedId === undirectedId);

/** Without the follow-ups that went to somebody else. */
export const placesOf = (state: State, question: Question) =>
  familyOf(state, question).filter(({ parentId }) => !parentId);

/** Its asker waits for an answer. */
export const isUnderWay = ({ status }: Question) =>
  status === QuestionStatus.PAID ||
  status === QuestionStatus.ANSWERING ||
  status === QuestionStatus.FOLLOWED_UP;

export const isAnswered = ({ status }: Question) =>
  status === QuestionStatus.DELIVERED || status === QuestionStatus.FOLLOW_UP_DELIVERED;

/** Nobody has taken it, and its time has not run out. */
export const isWaiting = ({ status, counsellorId, liveAskTimestamp }: Question) =>
  status === QuestionStatus.PAID && !counsellorId && Date.now() < liveAskTimestamp;

const names: Record<number, string> = { 1: '卡牌', 2: '星图', 3: '缘分', 4: '生辰', 6: '心理咨询' };

export const consultTypeName = ({ consultType }: Pick<Question, 'consultType'>) =>
  names[consultType] ?? '';

export const consultTypeIcon = (question: Pick<Question, 'consultType'>) =>
  `/pictures/tool/${consultTypeName(question)}.svg`;
