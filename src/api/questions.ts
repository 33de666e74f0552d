import { get, type Id, type PageResult, post } from './calls';
import type { MasterInfo } from './masters';
import type { GoodsList } from './orders';
import { USER_CONVERT_YX } from './paths';
import type { CustomerQuestionRecord } from './questionRecords';
import type { RequestConfig } from './types';

/** A tool that one counsellor works with. */
export interface CounselorSkill {
  /** A code of `TYPE_ENUM`. */
  skillNum: number;
  skill: string;
  skillPic: string;
}

export const queryCounselorSkill = (query: { counselorId: Id }) =>
  get<CounselorSkill[] | null>('/lumi-master/live-question/skillQuery', query);

/** A tool of the quick question. */
export interface ConsultTypeRecord {
  type: number;
  name: string;
  pic: string;
}

export const queryConsultTypes = () =>
  get<ConsultTypeRecord[] | null>('/lumi-server/live-question/consult-type');

export interface CounselorAskCard {
  /** 0 not live, 1 live, any other value in a link. */
  status: number;
  avatar: string;
  nickname: string;
  levelNamePic?: string | null;
  averageRating?: number | null;
  /** In years. */
  workDuration?: number | null;
  /** Of one question, in coins. */
  price?: number | null;
}

export const queryCounselorInfo = (query: { counselorId: Id }) =>
  get<CounselorAskCard | null>('/lumi-server/live-question/counselor', query);

export const queryCounselorId = (query: { yxUserId: string }) =>
  get<{ userId?: Id | null } | null>(USER_CONVERT_YX, query);

export interface QuestionGuide {
  recommendedQuestions?: string[] | null;
  /** These two hold a title and a detail each, joined by "：". */
  suitableQuestions?: string[] | null;
  unsuitableQuestions?: string[] | null;
  examples?: string[] | null;
}

export const queryRecommendQuestion = (query: { consultType: number }) =>
  get<QuestionGuide | null>('/lumi-server/live-question/config', query);

/** Who may answer a quick question. */
export interface ResponderOption {
  uniqueId: Id;
  /** 1 an AI master, 2 human counsellors. */
  aiType: number;
  name: string;
  brief?: string | null;
  avatar: string;
  proIcon?: string | null;
  /** Questions left with this master. */
  rightNum?: number | null;
  /** The master may be asked without buying. */
  aiHaveRight?: boolean | null;
  masterInfo?: MasterInfo | null;
}

export const queryResponders = (query: { consultType: number }) =>
  get<ResponderOption[] | null>('/lumi-server/live-question/counselor-list', query);

/** Whether the customer's quick questions are matched to a counsellor who is live. */
export const queryLiveGrayUser = () => get<boolean | null>('/lumi-server/live-question/gray-user');

/** "10003" quick questions, "10005" one that is answered live, "10007" a follow-up, "1000" a text pack. */
export const queryQuestionGoods = (masterType: '10003' | '10005' | '10007' | '1000') =>
  get<GoodsList | null>('/lumi-server/pay/queryGoods', { masterType });

/** The body of `submitMasterQuestion`, or the `extraParams` of a payment that buys a question. */
export type AskQuestionRequest = {
  content: string;
  counselorUserId?: Id;
  consultType?: number;
  /** A `QuestionType`. */
  questionType: number;
  parentQuestionId?: Id;
  /** A `QuestionToolParam` as JSON text. */
  questionParam?: string;
};

/** A question to one counsellor, paid from the balance, or the free follow-up to an answer. */
export const submitMasterQuestion = (question: AskQuestionRequest) =>
  post<{ questionId: Id } | null>('/lumi-server/live-question/ask', question);

export interface QuestionListRecord {
  /** The cursor for the next page. */
  id?: Id | null;
  questionId?: Id | null;
  undirectedId?: Id | null;
  /** Only of an AI reading, which has no `questionId`. */
  sessionId?: Id | null;
  question: string;
  askTime: string;
  consultDesc: string;
  consultUrl: string;
  counselor?: { userId?: Id | null; nickname?: string | null } | null;
  avatar?: string[] | null;
  /** The line beside the avatars. */
  info?: string | null;
  /** Until when a live counsellor is sought: ms, or a date as text. */
  liveAskTimestamp?: number | string | null;
}

export const queryMasterQuestionV2 = (
  page: { pageNo: number; pageSize: number; lastId: Id | null },
  config?: RequestConfig,
) =>
  post<Partial<PageResult<QuestionListRecord>> | null>(
    '/lumi-server/live-question/list-v2',
    page,
    config,
  );

export interface QuestionKey {
  questionId: Id;
  undirectedId?: Id | null;
}

export const queryCustomerQuestion = (question: QuestionKey, config?: RequestConfig) =>
  get<CustomerQuestionRecord | null>('/lumi-server/live-question/ask/detail-v2', question, config);

export const deleteQuestion = (question: QuestionKey) =>
  get<boolean | null>('/lumi-server/live-question/delete', question);

/** Full names, with the orientation in front. `userId` is the counsellor's. */
export const queryDrawnCards = (query: { userId?: Id; questionId?: Id }) =>
  get<string[] | null>('/lumi-server/live-question/drawn-card/list', query);

export const saveDrawnCards = (drawn: { questionId?: Id; cardNames: string[] }) =>
  post<boolean | null>('/lumi-server/live-question/drawn-card/save', drawn);

interface QuestionEvaluation {
  questionId: Id;
  /** 0.5 to 5. */
  rating: number;
  comments: string;
  /** Joined with ",". */
  evaluationTags: string;
  isAnonymous: 0 | 1;
}

export const evaluateQuestion = (evaluation: QuestionEvaluation) =>
  post<boolean | null>('/lumi-server/live-question/evaluate', evaluation);

/** A finished reading of an AI master. */
export interface AiQuestionRecord {
  masterInfo: MasterInfo;
  question: string;
  dateStr: string;
  consultType: number;
  consultTypeName: string;
  consultIcon: string;
  /** Lines are parted by line feeds. */
  answer?: string | null;
  pic?: string | null;
  profilesList?:
    | {
        profileAvatar?: string | null;
        nickname: string;
        sex?: Id | null;
        constellation?: string | null;
      }[]
    | null;
  sessionId: string;
}

export const queryAiQuestion = (page: { pageNo: number; pageSize: number }) =>
  post<Partial<PageResult<AiQuestionRecord>> | null>('/lumi-server/ai-question/list', page);
