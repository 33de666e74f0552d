import type { Id } from './calls';
import type { ArchiveProfile } from './profiles';

/** The tools that a question can be asked with. A further code is treated like `ASTRO`. */
export const TYPE_ENUM = {
  TAROT: 1,
  ASTRO: 2,
  COMBIN: 3,
  BIRTHDAY: 4,
  EmotionalCounseling: 6,
} as const;

export const QuestionType = {
  /** To one chosen counsellor. */
  DIRECTED: 1,
  FOLLOW_UP: 2,
  /** To whoever grabs it. */
  UNDIRECTED: 3,
  /** Matched to a counsellor who is live. */
  LIVE: 4,
} as const;

export const QUESTION_STATUS = {
  PENDING: 1,
  IN_SERVICE: 2,
  COMPLETED: 3,
  CANCELLED: 4,
  FOLLOW_UP_PENDING: 5,
  FOLLOW_UP_COMPLETED: 6,
  /** Nobody has taken it yet. */
  TO_BE_GRABBED: 7,
  /** Closed because the asker has deleted the account. */
  FOLLOW_UP_CANCELLED: 10,
} as const;

export const ProbeType = { FREE: 1, PAID: 2 } as const;

/** What a question is read from. It travels as JSON text: `questionParam` up, `toolParam` down. */
export interface QuestionToolParam {
  /** Past, present and future, as the deck holds them. */
  cardList: { number: string; name: string; src: string }[];
  profiles: ArchiveProfile[];
  consultType: number;
}

/** One piece of a turn. It travels as JSON text. */
export interface AnswerItem {
  contentType: 'text' | 'audio';
  data: {
    /** The text, or the transcript of a recording. */
    content: string;
    /** The step, from 0. Older answers and the customer's turns have none. */
    type?: number | null;
    /** The place within its step, from 1. */
    order?: number | null;
    url?: string | null;
    totalSeconds?: number | null;
  };
}

export interface AnswerAuthor {
  userId: Id;
  yxUserId?: string | null;
  nickname: string;
  avatar: string;
  /** 1: a counsellor. */
  userType: number;
  /** 0 not live, 1 may be called on the microphone, 2 in a link. */
  microStatus?: number | null;
}

interface AnswerDetail {
  id: Id;
  canDelete?: boolean | null;
  /** An `AnswerItem` as JSON text. */
  content: string;
}

/** What one author said in one go. */
export interface AnswerTurn {
  userInfo?: AnswerAuthor | null;
  details?: AnswerDetail[] | null;
  /** A line under the author's name. */
  notice?: string | null;
  answerType?: 'answer' | 'question' | '' | null;
  answerTypeTeacher?: string | null;
}

/** What both forms of a question's record begin with. */
export interface QuestionHeader {
  /** Address of the tool's picture. */
  consultTypeTag: string;
  consultTypeName: string;
  consultType: number;
  question: string;
  payTime: string;
  questionType: number;
  /** A `QuestionToolParam` as JSON text. */
  toolParam?: string | null;
  status: number;
  /** 1: refunded after a day without an answer; 2: a follow-up went unanswered. */
  showComplaint?: number | null;
}

/** What the customer may still do with one counsellor's answer. */
interface AnswerOffers {
  /** 0: not yet. */
  isEvaluated?: number | null;
  /** 1: a follow-up may be asked. */
  canProbe?: number | null;
  /** Until when, as it is shown. */
  probeTime?: string | null;
  /** Until when a live counsellor is sought: ms, or a date as text. */
  liveAskTimestamp?: number | string | null;
}

/** A question with one counsellor's conversation. */
export interface QuestionRecord extends QuestionHeader, AnswerOffers {
  /** The step that the counsellor has reached, from 1. */
  step: number;
  contents?: AnswerTurn[] | null;
  /** Milliseconds until a grabbed question is taken away again. */
  remainingProcessingTime?: number | null;
  showAskButton?: boolean | null;
  numberOfPeopleAnswer?: number | null;
  /** The asker. */
  userInfo?: { avatar?: string | null; nickname?: string | null } | null;
  isFreeCoupon?: number | null;
}

/** One counsellor's conversation, as the customer sees it. */
export interface AnswerGroup extends AnswerOffers {
  questionId: Id;
  status: number;
  contents?: AnswerTurn[] | null;
  /** A `ProbeType`. */
  probeType?: number | null;
  showComplaint?: number | null;
}

/** A question with the conversations of all who answer it. */
export interface CustomerQuestionRecord extends QuestionHeader {
  questionAnswers?: AnswerGroup[] | null;
}

/** One of the six steps of an answer. Either minimum completes it. */
export interface AnswerStepConfig {
  title: string;
  promptText: string;
  requirement: string;
  example: string;
  minWords: number;
  minSeconds: number;
}
