import { get, type Id, type PageResult, post } from './calls';
import type { OrderRecord } from './orders';
import type { AnswerItem, AnswerStepConfig, QuestionRecord } from './questionRecords';

/** Where the answering counsellor and the asker read a question's record. */
export const COUNSELLOR_QUESTION_DETAIL = '/lumi-master/live-question/questionDetail';
export const CUSTOMER_QUESTION_DETAIL = '/lumi-server/live-question/ask/detail';

export const queryQuestionRecord = (path: string, questionId: Id) =>
  get<QuestionRecord | null>(path, { questionId });

export const getStepConfig = () =>
  get<AnswerStepConfig[] | null>('/lumi-master/live-question/getStepConfig');

/** `step` counts from 1. */
export const setQuestionStep = (questionId: Id, step: number) =>
  post('/lumi-master/live-question/setQuestionStep', { questionId, step });

export interface QuestionBaseInfo {
  /** A code of `QUESTION_STATUS`, also as text. */
  status: number | string;
  statusDesc?: string | null;
}

export const queryOrderStatus = (query: { questionId: Id }) =>
  get<QuestionBaseInfo | null>('/lumi-master/live-question/base-info', query);

/** The rules of answering as HTML: 3 for a grabbed question, 1 for all others. */
export const getNotice = (questionType: 1 | 3) =>
  get<{ noticeRichText?: string | null } | null>('/lumi-master/live-question/getNotice', {
    questionType,
  });

export const startAnswer = (questionId: Id) =>
  post('/lumi-master/live-question/answer/start', { questionId });

export const saveAnswerItem = (questionId: Id, item: AnswerItem) =>
  post<Id | null>('/lumi-master/live-question/answer', {
    questionId,
    content: JSON.stringify(item),
  });

export const deleteAnswerItem = (id: Id) =>
  get<boolean | null>('/lumi-master/live-question/answer/del', { id });

/** `toolIcon`: the address of a picture of the cards or the chart. */
export const submitAnswer = (questionId: Id, toolIcon?: string) =>
  get<boolean | null>('/lumi-master/live-question/answer/submit', { questionId, toolIcon });

/** The counts are over all of the counsellor's orders, whatever the filter. */
export interface OrderPage extends PageResult<OrderRecord> {
  totalOrders: number;
  waitingServiceOrders: number;
  inServiceOrders: number;
  followUpOrders?: number | null;
}

/** `orderStatus` is a filter, no status: 1 all, 2 waiting, 3 in service, 4 follow-ups. */
export const queryOrderList = (query: { orderStatus: number; pageNo: number; pageSize: number }) =>
  get<OrderPage | null>('/lumi-master/live-question/getAllOrders', query);

export interface GrabSquareEntry {
  questionId: Id;
  undirectedId: Id;
  nickname: string;
  consultTypeName: string;
  /** Of the payment, as it is shown. */
  time: string;
  canGrab: boolean;
}

export interface GrabSquareList {
  /** Answers given today, and those that may still be given. */
  answerTimes?: number | null;
  remainingTimes?: number | null;
  /** Above 0: hours until the counsellor may grab again. */
  recoveryHours?: number | null;
  list?: GrabSquareEntry[] | null;
}

export const queryGrabList = () => get<GrabSquareList | null>('/lumi-master/grab/list');

/** The granted question may be another place of the same undirected question. */
export const grabQuestion = (question: { questionId: Id; undirectedId: Id }) =>
  get<{ questionId?: Id | null } | null>('/lumi-master/grab/grab', question);

export interface OpenLiveStatus {
  openLive: boolean;
  bannedDays?: number | null;
  remainDays?: number | null;
}

export const queryOpenLiveStatus = () =>
  get<OpenLiveStatus | null>('/lumi-live/live/user/open/live/status');
