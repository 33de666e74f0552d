import { get, type Id, post } from './calls';

/** The record exists before it is paid: the payment carries its id. */
export const createLovePortrait = (profileId: Id | undefined, partnerGender: number) =>
  post<{ reportId: Id }>('/lumi-server/love/image/create', { profileId, partnerGender });

export interface LovePortraitReport {
  /** A `ReportStatus`. */
  reportStatus?: number | null;
  /** `type` is a `Content_Type`. */
  contentList?: { type: number; content: string }[] | null;
  image?: string | null;
  tagList?: string[] | null;
  /** How well the two fit, in percent. */
  tacitUnderstanding?: number | null;
  /** `type` says which placement the sign is; `enName` is an `EnName`. */
  constellationList?: { name: string; type: string; enName: string }[] | null;
  nickname?: string | null;
  profileAvatar?: string | null;
  /** The JSON of a list of `PortraitTag`, once one has been saved. */
  tagStyle?: string | null;
}

export const getLovePortrait = (reportId: Id) =>
  post<LovePortraitReport | null>('/lumi-server/love/image/detail', { reportId });

export const updateTagStyle = (reportId: Id, tagStyle: string) =>
  post('/lumi-server/love/image/updateTagStyle', { reportId, tagStyle });

export const getLovePortraitQuestions = () =>
  get<string[] | null>('/lumi-server/love/image/getQuestion');

export interface LovePortraitReportEntry {
  reportId: Id;
  nickname?: string | null;
  profileAvatar?: string | null;
  profileRelationName?: string | null;
  birthDay?: string | null;
  birthTime?: string | null;
  birthPlace?: string | null;
  updateTime?: string | null;
}

export const getLovePortraitList = () =>
  post<LovePortraitReportEntry[] | null>('/lumi-server/love/image/reportList');

export interface RecommendedLive {
  liveId?: Id | null;
  avatar?: string | null;
  nickname?: string | null;
  title?: string | null;
  /** Free time on the link ("micro"), in seconds. */
  freeMicroSeconds?: number | null;
  hasCoupon?: boolean | null;
}

export interface RecommendedLives extends Pick<RecommendedLive, 'freeMicroSeconds' | 'hasCoupon'> {
  liveList?: RecommendedLive[] | null;
}

export const getRecommendedLives = () =>
  post<RecommendedLives | null>('/lumi-live/love/image/recommended/live', {});
