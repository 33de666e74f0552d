import { get, type Id, post } from './calls';
import type { MicroProduct } from './live';
import { checkAutoMicPermission } from './matching';

/** `grabStatus` 1: won. Of a voice question the rest is its order. */
export interface GrabResult extends Partial<MicroProduct> {
  grabStatus: number;
}

export interface QuestionSimpleInfo {
  /** 1 cards, 2 chart, 3 two people's chart, 4 birth chart; others bring no material. */
  consultType: number;
  consultTypeName: string;
  question: string;
  /** JSON text of `cardList`, `profiles` and `consultType`. */
  toolParam?: string | null;
}

const product = '/lumi-live/live/micro/product';

export const grabMicroQuestion = (questionId: Id) =>
  get<GrabResult | null>('/lumi-master/grab/grab-live', { questionId });

/** `type`: 1 the answer, with the picture of its material; 2 the answer to the follow-up. */
export const submitMicroAnswer = (liveId: Id, type: 1 | 2, toolIcon?: string) =>
  post(`${product}/submit`, { liveId, type, toolIcon });

export const startUserFollowUp = (liveId: Id) => post(`${product}/user/start/ask`, { liveId });

export const endUserFollowUp = (liveId: Id) => post(`${product}/user/end/ask`, { liveId });

export const giveUpUserFollowUp = (liveId: Id, questionId: Id) =>
  post(`${product}/user/giveUpAppendAsk`, { liveId, questionId });

export const restartUserMatch = (liveId: Id, questionId: Id) =>
  post(`${product}/user/restartMatch`, { liveId, questionId });

export const getQuestionSimpleInfo = (questionId: Id) =>
  get<QuestionSimpleInfo | null>('/lumi-master/live-question/simple-info', { questionId });

export const checkLiveQuestionRight = () => get('/api/live-question/check-right');

export const checkInDeliveryOrder = () => get('/api/live-question/check-in-delivery');

export const setMicroProduct = (liveId: Id, userId: Id) =>
  post(`${product}/setMicroProduct`, { liveId, userId });

/** The calls that carry a paid question through its answer by voice. */
export const text2SpeechAPI = {
  grabMicroQuestion,
  submitMicroAnswer,
  startUserFollowUp,
  endUserFollowUp,
  giveUpUserFollowUp,
  restartUserMatch,
  getQuestionSimpleInfo,
  checkAutoMicPermission,
  checkLiveQuestionRight,
  checkInDeliveryOrder,
  setMicroProduct,
};
