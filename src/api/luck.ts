import { get, type Id, post } from './calls';
import type { MasterInfo } from './masters';
import type { RequestConfig } from './types';

/** One influence of the sky on a birth chart. */
export interface FateCard {
  title?: string | null;
  /** A word for how good it is, with the colours of its badge. */
  fortuneLevel?: string | null;
  levelColor?: string | null;
  levelBgColor?: string | null;
  content?: string | null;
  /** The aspect by name. */
  square?: string | null;
  /** Days since it began, and until it ends. */
  startNum?: number | null;
  endNum?: number | null;
  pic?: string[] | null;
  /** What one might ask the master about it. */
  question?: string | null;
  masterInfo?: MasterInfo | null;
}

/** Love, work or money in a few words, and a question for the cards. */
export interface LuckTopic {
  icon?: string | null;
  title?: string | null;
  content?: string | null;
  question?: string | null;
  hotTopicId?: Id | null;
  masterInfo?: MasterInfo | null;
}

/** One person's fortune of a day, week or month. Scores go from 0 to 100. */
export interface FateIndex {
  score?: number | null;
  scoreInfos?: { title: string; score: number }[] | null;
  signPic?: string[] | null;
  signDescribe?: string | null;
  todaySummarize?: string | null;
  luckyInfo?: LuckTopic[] | null;
  luckyNum?: number | null;
  luckyColor?: string | null;
  luckySign?: string | null;
  luckyFoods?: string | null;
  favorableFor?: string[] | null;
  unfavorableFor?: string[] | null;
  /** The influence that weighs most, and those that last. */
  moreImportant?: FateCard | null;
  continuous?: FateCard[] | null;
  /** Whether this user has unlocked the details. */
  showState?: boolean | null;
}

export interface LuckyQuery {
  profileId: number;
  /** yyyy-MM-dd, of a week its Monday; yyyy-MM for a month. */
  date: string;
  /** 1 day, 2 week, 3 month. */
  type: number;
}

export const getLucky = (query: LuckyQuery, config?: RequestConfig) =>
  post<FateIndex | null>('/lumi-server/lucky/getLucky', query, config);

/** The address of the fortune's poster, by night. */
export const getLuckyImage = (query: LuckyQuery) =>
  post<string | null>('/lumi-server/lucky/getLuckyImage', query);

/** The same by day. */
export const getLuckyImageV2 = (query: LuckyQuery) =>
  post<string | null>('/lumi-server/lucky/getLuckyImageV2', query);

/** Tells the server that the day's fortune was shared, which unlocks it. */
export const shareLuck = () => get('/lumi-server/lucky/share', undefined, { quiet: true });
