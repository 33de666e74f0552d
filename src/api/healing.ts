import { contentOr, get, type Id } from './calls';
import type { MasterInfo } from './masters';

/** Told every few seconds while a healing talk is open. */
export const checkSessionState = (query: { masterId: Id; duringTimeSecond: number }) =>
  contentOr(
    get<{ chatDurationMin: number; popEvaluate: boolean } | null>(
      '/emotion/checkSessionState',
      query,
    ),
    0,
  );

export interface EmotionBanner {
  topChat: MasterInfo;
  hotTopics: { list: { pic: string; describe: string[]; hotTopicMaster: MasterInfo }[] };
}

export const emotionBanner = () => get<EmotionBanner>('/emotion/emotionBanner');

export const emotionHistory = () => get('/emotion/emotionHistory');

/** An answer to one of the guide's questions. The first question's answers lead to healers. */
export interface EmotionOption {
  id: Id;
  guideText: string;
  icon?: string | null;
  masterInfo?: MasterInfo | null;
}

/** `type` 1 to 4; `lastId` is the answer to the question before. */
export const emotionQuestionQuery = (query: { type: number; lastId?: Id }) =>
  get<EmotionOption[]>('/emotion/emotionQuestionQuery', query);
