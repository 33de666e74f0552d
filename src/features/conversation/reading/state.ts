import type { BirthPreCheck } from '#/api/birthCalendar';
import type { EvaluationConfig, IssuesAndCard, MasterInfo, TalkConfig } from '#/api/masters';
import type { TarotCard } from '#/features/tarot/deck';
import type { AiStage, ChartType, ChatBubble, ProfileMode } from '../types';
import type { Setup } from './setup';

export const AnswerState = { idle: 1, finished: 2, streaming: 3 } as const;
export const SocketState = { open: 1, closed: 2 } as const;

export const StartLabel = {
  draw: '去抽牌',
  /** The question is not one for this master of birth charts. */
  insist: '继续解读',
  confirm: '没问题，开始解读',
} as const;

/** What belongs to one question, and goes when the next is asked. */
interface QuestionState {
  userQuestionText: string;
  postTarotQuestion: Partial<IssuesAndCard>;
  /** The whole answer so far. */
  tarotResultMsg: string;
  /** Its paragraph under way. */
  currAIMsg: string;
  /** What came behind a paragraph's end: the next one begins with it. */
  residueParagraph: string;
  selectCardList: readonly TarotCard[];
}

/** What a conversation knows beside its items and stage. It goes into the local copy. */
export interface TarotSessionState extends QuestionState {
  sessionId: string;
  /** The next page of the history. */
  pageNo: number;
  recommendTry: TalkConfig['recommendTry'];
  /** The item that takes the answer's text, and afterwards the one that proposes the reading. */
  answerId?: number;
  /** The service has heard the request, and so can go on with its answer. */
  isRequestSent: boolean;
  aiMessageState: (typeof AnswerState)[keyof typeof AnswerState];
  socketState: (typeof SocketState)[keyof typeof SocketState];
  /** Frames of this answer, pings too. */
  aiTriggerNum: number;
  /** The spread in use. */
  cardType: string;
  /** The spread was fixed before the conversation. */
  isDisableSwitchCardBtn: boolean;
  drawCardShotSrc: string;
  singleAstro?: ChartType;
  combinAstro?: ChartType;
  judgeBirthdayMaster: Partial<BirthPreCheck['content']> & { moYunSou?: MasterInfo };
  startBtnText: string;
}

export const noQuestion = (): QuestionState => ({
  userQuestionText: '',
  postTarotQuestion: {},
  tarotResultMsg: '',
  currAIMsg: '',
  residueParagraph: '',
  selectCardList: [],
});

export const initialState = ({ spreadName }: Setup): TarotSessionState => ({
  ...noQuestion(),
  sessionId: '',
  pageNo: 1,
  recommendTry: [],
  isRequestSent: false,
  aiMessageState: AnswerState.idle,
  socketState: SocketState.open,
  aiTriggerNum: 0,
  cardType: '',
  isDisableSwitchCardBtn: spreadName !== '',
  drawCardShotSrc: '',
  judgeBirthdayMaster: {},
  startBtnText: StartLabel.draw,
});

/** What the page draws. */
export interface ReadingView {
  items: ChatBubble[];
  stage: AiStage;
  master?: MasterInfo;
  /** Questions left; missing until the server has said. */
  quota?: number;
  feedbackObj: Partial<EvaluationConfig>;
  hasHistory: boolean;
  isLoadingHistory: boolean;
  isSocketOpen: boolean;
  /** Cards from elsewhere wait for their reading. */
  hasGivenCards: boolean;
  mode: ProfileMode;
  useAstro?: ChartType;
  placeholder: string;
  prefill: string;
  inputFocus: boolean;
  startBtnText: string;
  cardType: string;
  isSpreadSheetOpen: boolean;
  isPaySheetOpen: boolean;
}

export const initialView = ({ master, prefill, inputFocus, givenCards }: Setup): ReadingView => ({
  items: [],
  stage: 'pre-tarot',
  master,
  feedbackObj: {},
  hasHistory: false,
  isLoadingHistory: false,
  isSocketOpen: false,
  hasGivenCards: givenCards.length > 0,
  mode: 'single',
  placeholder: '请输入您的问题',
  prefill,
  inputFocus,
  startBtnText: StartLabel.draw,
  cardType: '',
  isSpreadSheetOpen: false,
  isPaySheetOpen: false,
});
