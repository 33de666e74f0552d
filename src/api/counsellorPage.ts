import { get, type Id } from './calls';
import type { MasterInfo } from './masters';

type Absent<Fields> = { [Name in keyof Fields]?: Fields[Name] | null };

/** A counsellor's public page. That of a closed account has `logout` and nothing else. */
export type CounselorDetail = Absent<{
  logout: boolean;
  /** 1: an AI counsellor, who is talked to as `counselorTalkCard`. */
  aiState: number;
  counselorTalkCard: MasterInfo;
  nickname: string;
  avatar: string;
  /** 1 male, 2 female. */
  gender: number;
  carouselImage: string[];
  counselorLevelName: string;
  constellation: string;
  mbti: string;
  voiceUrl: string;
  /** In seconds. */
  voiceTime: number;
  introduceDetailed: string;
  skills: string[];
  styles: string[];
  fieldInfos: { field: string; fieldPic: string }[];
  certificateInformations: string[];
  fansNum: number;
  /** In years. */
  durationEmployment: number;
  /** In minutes. */
  serviceDuration: number;
  score: number;
  evaluateCount: number;
  /** Coins a minute. */
  openMicPrice: number;
  anonymousMicPrice: number;
  questionTips: { title: string; content: string }[];
  /** 1 is Monday. */
  repeatDays: (number | string)[];
  /** HH:mm. */
  onlineStartTime: string;
  onlineEndTime: string;
  onlineEndTimeSameDay: boolean;
}>;

export const queryMasterDetail = ({ userId }: { userId: Id }) =>
  get<CounselorDetail | null>('/lumi-master/counselor/detailByUserId', { userId });

/** Something that the user had of a counsellor and has not rated. */
export interface PendingEvaluation {
  /** 1: a link, named by the three ids. Anything else: an order, named by its number. */
  evaluateType: number;
  liveId?: Id | null;
  userId?: Id | null;
  masterUserId?: Id | null;
  outTradeNo?: string | null;
  title?: string | null;
  orderCreateTime?: string | null;
}

export const queryUserHaveNotEvaluateOrder = ({ userId }: { userId: Id }) =>
  get<PendingEvaluation | null>('/lumi-master/consultant/queryUserHaveNotEvaluateOrder', {
    consultantUserId: userId,
  });

export type EvaluationItem = Absent<{
  avatar: string;
  nickname: string;
  createdAt: string | number;
  /** 0 to 5, with fractions. */
  score: number;
  evaluationTags: string[];
  evaluationContent: string;
}>;

export interface EvaluationPage {
  evaluateList?: EvaluationItem[] | null;
  pageNum: number;
  /** 0 when there are no reviews. */
  maxPageNum: number;
}

export const queryMasterEvaluateList = ({ userId, pageNum }: { userId: Id; pageNum: number }) =>
  get<EvaluationPage | null>('/lumi-master/consultant/evaluateList', {
    consultantUserId: userId,
    pageNum,
    pageSize: 20,
  });

/** The tags as the main server keeps them; the rating pages ask the counsellors' service. */
export const queryMasterEvaluateTagList = () => get('/mini/queryMasterEvaluateTagList');

export const checkUserIsMaster = () => get('/mini/checkUserIsMaster');

export const getUserIsBuyTarotMater = (query: object) => get('/mini/getUserIsBuyTarotMater', query);
