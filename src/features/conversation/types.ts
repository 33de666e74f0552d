import type { Id } from '#/api/calls';
import type { EvaluationConfig, IssuesAndCard, MasterInfo, TalkConfig } from '#/api/masters';
import type { ArchiveProfile } from '#/api/profiles';

export type { AiChatFrame, AiChatRequest, AiStage } from '#/api/readings';

/** The look of a conversation: a dark page, a light one, or the warm one of birth charts. */
export type BlackStyle = 'black' | 'white' | 'yellow';

/** Whether a chart is of one person or of two. */
export type ProfileMode = 'single' | 'combin';

export interface ChartType {
  name: string;
  englishName: string;
}

/** Chosen, or from the full list. */
type TalkProfile = Partial<ArchiveProfile> & { id: number; profileId?: number };

export type BubbleName =
  | 'PullDownViewHistoryTips'
  | 'MessageBox'
  | 'TopHistoryMessageTips'
  | 'ChatTime'
  | 'OOps'
  | 'GetTarotGuide'
  | 'TryTry'
  | 'Blessing'
  | 'NPSQuestion'
  | 'GeneralQuestion'
  | 'TarotCardShot';

/** The card under a proposal. "histroy" (so the server keeps it): the user has moved past it. */
type SessionType = 'tarot' | 'histroyTarot' | 'astro' | 'histroyAstro' | 'birth' | 'histroyBirth';

/** An assistant's item with this content waits for the reading of a birth chart. */
export const BIRTH_PLACEHOLDER = 'bazi';

/** One item of a conversation. It is never changed in place: a changed item is a new record. */
export interface ChatBubble {
  /** From `newItemId`. */
  id: number;
  name: BubbleName;
  role?: 'user' | 'assistant';
  /** A text, the address of a picture, or the suggestions of a "TryTry". */
  content?: string | TalkConfig['recommendTry'];
  masterId?: number;
  /** The user in whose conversation it was made; items of the history have none. */
  openId?: Id;
  sessionId?: string;
  /** Of its record on the server, once it is saved. */
  messageId?: string;
  contentType?: number;
  /** 1 liked, 2 disliked. */
  feedbackType?: number | null;
  /** Shows the row for like and dislike. */
  showOperator?: boolean;
  /** Refused for lack of questions: it can be sent again, and is never saved. */
  resendMsg?: boolean;
  noSave?: boolean;
  /** Text is still arriving. */
  isAiAnswer?: boolean;
  recommendQuestion?: string[] | null;
  /** The greeting of a first conversation. */
  isNewUserWelcome?: boolean;
  /** Of a greeting: "result" once its pillars belong to an answer and stay as they are. */
  state?: 'answer' | 'result';
  sessionType?: SessionType;
  profiles?: TalkProfile[];
  /** The name of the chart type. */
  astroString?: string;
  /** The name of the spread. */
  switchCardStyle?: string;
  /** Not a spread's name: any text offers to change the spread. */
  spreadName?: string;
  /** Stems, then branches, of year, month, day and hour; "" for what is not known. */
  baziArr?: string[][] | null;
  /** Whether the question is one for this master of birth charts. */
  baziType?: 'outRange' | 'noOutRange';
  /** The reading was started from this item. */
  baziConfirmFile?: boolean;
  /** The master who is offered instead, and the question for him. */
  moYunSou?: MasterInfo;
  userQuestionText?: string;
  /** What a "TarotCardShot" shows. */
  type?: 'tarot' | 'astro';
  /** The poster of a "Blessing". */
  bigPicUrl?: string;
  /** Of an "OOps". */
  btnText?: string;
  feedbackObj?: Partial<EvaluationConfig>;
  /** The answer to a "GeneralQuestion": 1 good, 2 bad. */
  feedbackState?: number;
}

/** What a record keeps of its item beside the content. */
export type TalkExtra = Partial<
  Pick<
    ChatBubble,
    | 'name'
    | 'type'
    | 'baziArr'
    | 'baziType'
    | 'baziConfirmFile'
    | 'sessionType'
    | 'profiles'
    | 'moYunSou'
    | 'astroString'
    | 'switchCardStyle'
  >
> & { postTarotQuestion?: Partial<IssuesAndCard> };

export const TalkContentType = {
  text: 1,
  blessing: 5,
  picture: 6,
  /** Stored behind a reading: the talk is complete. */
  followUp: 7,
} as const;
