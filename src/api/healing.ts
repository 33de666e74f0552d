import type { Params } from '#/shell/contract';
import { contentOr, get, type Id, type PageResult } from './calls';
import type { MasterInfo } from './masters';
import { request } from './request';

/** Told every few seconds while a healing talk is open. */
export const checkSessionState = (query: { masterId: Id; duringTimeSecond: number }) =>
  contentOr(
    get<{ chatDurationMin: number; popEvaluate: boolean } | null>(
      '/emotion/checkSessionState',
      query,
    ),
    0,
  );

/** Something that many people come to talk about. */
export interface HealingTopic {
  pic: string;
  /** One sentence in pieces; the second is what it is about. */
  describe?: string[] | null;
  hotTopicMaster?: MasterInfo | null;
}

export interface EmotionBanner {
  topChat?: MasterInfo | null;
  hotTopics?: { list?: HealingTopic[] | null } | null;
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

/** How far a person has come with a healer. */
export interface HealingLevel {
  /** The name of the stage reached. */
  levelName?: string | null;
  /** The progress within that stage, and at which value it is complete. */
  progressRangeStart?: number | null;
  progressRangeEnd?: number | null;
  badgeUrl?: string | null;
  encourageContent?: string | null;
  /** The two parts of the level card's last line. */
  prefixLevelRemark?: string | null;
  suffixLevelRemark?: string | null;
  /** How often the person has spoken. */
  talkMoment?: number | null;
}

export interface HealingEmotion {
  /** Empty when none was read. */
  emotion?: string | null;
  emotionUrl?: string | null;
}

/** Both lists have one entry a stage, in the stages' order. */
export interface LevelDetails {
  prefixLanguage?: string | null;
  /** Despite its name, `lock` is true for a stage that is reached. */
  userLevelsConfigs?: { lock: boolean }[] | null;
  userLevelsConfigDetails?:
    | { levelDescribe: string; stageGoals: string; stageGoalsDesc: string }[]
    | null;
}

/** A memory card: a sentence of the person's that the healer has kept. */
export interface MemoryEvent {
  id: Id;
  event: string;
  emotion: string;
  emotionUrl: string;
  /** The day, and the time of day. */
  timeText: string;
  timeStage: string;
}

export type MemoryEventPage = PageResult<MemoryEvent>;

type OfHealer = { masterId: Id };

/** The memory service reads some fields from the address and some from the body. */
const postTwice = <Content>(path: string, fields: Params) =>
  request<Content>({ path, method: 'POST', params: fields, data: fields });

export const getLevel = (query: OfHealer) => get<HealingLevel | null>('/user/memory/level', query);

/** Of the person's latest message. */
export const getEmotion = (query: OfHealer) =>
  get<HealingEmotion | null>('/user/memory/message/emotion', query);

export const getLevelDetails = (query: OfHealer) =>
  get<LevelDetails | null>('/user/memory/level/details', query);

export const getMemoryDetails = (query: OfHealer) =>
  get<{ userLevels?: HealingLevel | null } | null>('/user/memory/details', query);

/** Newest first; pages count from 1. */
export const getMemoryEvent = (page: OfHealer & { pageNo: number; pageSize: number }) =>
  postTwice<Partial<MemoryEventPage> | null>('/user/memory/event', page);

/** The address of a card's poster. */
export const getMemoryDetailsShare = (query: { eventId: Id }) =>
  get<string | null>('/user/memory/event/poster', query);

export const deleteMemoryEvent = (card: { eventId: Id }) =>
  postTwice<unknown>('/user/memory/event/del', card);
