import { contentOr, get, type Id, post } from './calls';
import type { RequestConfig } from './types';

/** An AI persona that holds conversations. */
export interface MasterInfo {
  masterId: number;
  /** 1 and 2 tarot, 3 healing, 5 and 27 charts, 28 and 40 birth charts. */
  masterType: number;
  nickname: string;
  avatar: string;
  gender?: number | null;
  describes?: string | null;
  featureList?: string[] | null;
  featureListWithColor?: { name: string; color: string; backgroundColor: string }[] | null;
  likeUserAvatarList?: string[] | null;
  usedCount?: Id | null;
  numberOfPeople?: Id | null;
  score?: Id | null;
  levelNamePic?: string | null;
  /** Whose public page belongs to this master. */
  counselorUserId?: Id | null;
}

export const getMasterList = () => get<MasterInfo[]>('/mini/queryMaster');
export const getMasterListV2 = () => get<MasterInfo[]>('/mini/queryMasterV2');
export const queryCollaborateMaster = (query: object) => get('/mini/queryCollaborateMaster', query);

/** `type` is a skill; 4: the healers. */
export const getCounselorList = (type: Id = 1) =>
  get<{ list: MasterInfo[] }>('/lumi-master/counselor/ai/list', { type });

/** One entry of a past talk. */
export interface TalkMessage {
  content: string;
  contentType: number;
  /** 1: the user wrote it. */
  chatType: number;
  feedbackType?: number | null;
  messageIdStr: string;
  /** The same, as the healing chat reads it. */
  messageId?: Id | null;
  /** JSON text. */
  extra?: string | null;
}

/** The talk with this master that was left unfinished, if there is one. */
export interface TalkCheck {
  sessionId?: string | null;
  lastTalk?: { messageList?: TalkMessage[] | null } | null;
  haveHistoryTalk?: boolean | null;
}

export const getSessionRecored = (query: { masterId: Id }) =>
  contentOr(get<TalkCheck | null>('/mini/judgeBeforeStartTalk', query), 0);

export const getSessionId = (query: { masterId: Id }) =>
  get<{ sessionId: string }>('/mini/startNewTalk', query);

export const newUserSessionId = (query: object) => get('/mini/newUserSessionId', query);

/** One entry of a talk to keep. */
export interface TalkContentRecord {
  role: 'user' | 'assistant';
  sessionId: string;
  userId: Id;
  content: string;
  /** 1 user, 2 master. */
  userType: number;
  index: number;
  contentType: number;
  tarotResultFlag: number;
  extra?: string;
  openId?: Id;
  /** Given when an entry is saved again. */
  messageIdStr?: string;
}

export const saveSession = (record: Partial<TalkContentRecord>) =>
  post<{ messageId: Id }>('/mini/addTalkContent', record);

export const finishChat = (query: { sessionId: string }) => get('/mini/finishTalk', query);

export interface TalkHistoryPage {
  userTalkList: { chatTimeStr: string; sessionId: string; messageList: TalkMessage[] }[];
  pageNo: number;
  haveNext: boolean;
}

export const getHistoryTalk = (query: { masterId: Id; pageSize: number; pageNo: number }) =>
  get<TalkHistoryPage>('/mini/queryTalkContentHistory', query);

/** How a talk opens. */
export interface TalkConfig {
  /** The first talk with this master. */
  firstFlag: boolean;
  greeting: string;
  /** Instead, when the spread is fixed from the start. */
  tarotSpreadGreeting: string;
  cueWordList: string[];
  recommendTry: { src: string; text: string }[];
  /** What a healer says. */
  greetingNew: string[];
}

export const getTalkConfig = (query: {
  masterInfoId: Id;
  hotTopicId: Id;
  spreadId: Id;
  profileIds?: Id[];
}) => post<TalkConfig>('/mini/getTalkConfig', query);

/** What to show after an answer. */
export interface IssuesAndCard {
  relationQuestion: { question: string }[];
  /** A blessing, and its poster. */
  picUrl: string;
  bigPicUrl: string;
}

const noIssues: IssuesAndCard = { relationQuestion: [], bigPicUrl: '', picUrl: '' };

/** Masters of charts are told the profiles too, their ids joined by commas. */
export const getIssuesAndCard = (query: { question: string; masterId: Id; profileIds?: string }) =>
  contentOr(get<IssuesAndCard | null>('/mini/getIssuesAndCard', query), { ...noIssues });

export const checkMsgLockState = (query: object) =>
  contentOr(get<object | null>('/mini/checkMsgLockState', query), {});

export const getReplies = (query: object) => get('/mini/queryRelationSelectedReplies', query);

export interface HotTopic {
  topicId: number;
  topicName: string;
  iconUrl: string;
  useCount: number;
  masterInfoVO: Partial<MasterInfo>;
}

export const getHotTopic = () => post<HotTopic[]>('/mini/hotTopicV2');

/** Counts that a topic was chosen. */
export const doHotTopic = (topic: { topicId?: Id }) =>
  post('/mini/doHotTopic', topic, { quiet: true });

export const hotTopicInWelcomePage = () => get('/mini/hotTopicInWelcomePage');
export const hotTopicUseTimes = () => get('/mini/hotTopicUseTimes');

export interface UserRight {
  /** The master it counts for. */
  masterInfoId: number;
  /** Questions, or minutes with a healer. */
  rightNum: number;
  /** 3 healing minutes, 5 healing membership, else questions. */
  rightType: number;
  /** When a membership runs, in ms. */
  startTime?: number | null;
  endTime?: number | null;
}

/** The content alone; `queryUserRightV2` answers the whole envelope. */
export const queryUserRight = async (query?: object, config?: RequestConfig) =>
  (await queryUserRightV2(query, config)).content;

export const queryUserRightV2 = (query?: object, config?: RequestConfig) =>
  get<UserRight[]>('/mini/queryUserRight', query, config);

/** Which readings are still free. */
export const freeState = () =>
  get<{ taLuoFreeFrequency: boolean; starDiskFreeFrequency: boolean }>('/mini/query/free/state');

/** What somebody thinks of an answer, or of a whole talk. */
export interface AiFeedback {
  messageId: string;
  sessionId: string;
  /** 1 good, 2 bad. */
  feedbackType: number;
  feedbackScore: number;
  /** Joined by commas. */
  feedbackLabel: string;
  feedbackReason: string;
}

/** An opinion that does not arrive disturbs nobody: this never fails. */
export const userFeedback = (feedback: AiFeedback) =>
  get('/mini/feedback', feedback, { quiet: true }).catch(() => ({}));

export const evaluateLike = (query: object) => get('/mini/evaluateLike', query);

/** How answers of a master can be rated. */
export interface EvaluationConfig {
  /** 2: a reading ends with a question for a score. */
  evaluationType: number;
  evaluationReason: { bad: string[]; good: string[] };
}

export const getSharePic = (query: { masterId: Id }) =>
  get<EvaluationConfig>('/mini/getSharePic', query);

/** Deletes a talk, or all that was said with a master. */
export const delMiniMyTalk = ({ sessionId, masterId }: { sessionId?: Id; masterId?: Id } = {}) =>
  get<boolean>('/mini/myTalk/del', {
    ...(sessionId && { sessionId }),
    ...(masterId && { masterId }),
  });

/** The last word with each master, for the list of conversations. */
export const fetchMyTalkAiHistoryApi = () => get<unknown[]>('/mini/myTalk/last/history');

export const fetchMiniImTopApi = (masterId: Id, isTop: Id) =>
  get('/mini/im/master/top', { masterId, isTop });

export const fetchMiniImHideApi = (masterId: Id) => get('/mini/im/master/hide', { masterId });

/** The longest recording, in ms. */
export const getVoiceLength = () =>
  contentOr(get<number | null>('/mini/voiceLength'), 6000).catch(() => 6000);

export const uploadMp3 = (recording: object) => contentOr(post('/mini/uploadMp3', recording), 0);

export const getWordToMp3 = (text: object) =>
  contentOr(post<unknown[] | null>('/mini/getWordToMp3', text), []);

/** A tap on a question that others asked about the same thing. */
export const uploadRecommendQuestionLog = (click: {
  showQuestionList: string[];
  clickQuestionList: string;
  /** From 1. */
  clickQuestionIndex: number;
  hotTopicid?: Id;
  position: string;
  masterId?: Id;
}) => post('/mini/saveRelationQuestionClick', click);
