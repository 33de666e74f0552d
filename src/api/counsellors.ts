import { type CounselorUserCard, cacheManager } from '#/session/cacheManager';
import { get, getContent, type Id, post, postContent } from './calls';
import {
  CHECK_QUESTION_SKILL,
  COUNSELOR_BRIEF,
  COUNSELOR_USER_INFO,
  COUNSELOR_USER_REMARK,
  USER_NOTE_QUERY,
  USER_NOTE_UPSERT,
  USER_REMARK_UPSERT,
} from './paths';
import type { RequestConfig } from './types';

export type { CounselorUserCard };

/** A counsellor as customers see them in a room. */
export interface CounselorBrief {
  avatar: string;
  nickname: string;
  fansNum: number;
  /** Days since they joined. */
  entryDay: number;
  counselorLevelPriceVO?: { levelNamePic: string } | null;
  score: number;
  /** Links of late. */
  connectionCount?: number | null;
  fields: string[];
}

export const counselorBrief = (counselorId: Id) =>
  getContent<CounselorBrief>(COUNSELOR_BRIEF, { counselorId });

/** Brings the remark under which this user is shown to the counsellor from now on. */
export async function counselorUserInfo(userId: Id, config?: RequestConfig) {
  const cards = cacheManager.userUserInfo;
  const card = await getContent<CounselorUserCard>(COUNSELOR_USER_INFO, { userId }, config);
  cards[userId] = card;
  return card;
}

export const counselorUserRemark = (userId: Id) =>
  getContent<string | null>(COUNSELOR_USER_REMARK, { userId });

export const userRemarkUpsert = (userId: Id, remark: string) =>
  postContent<boolean>(USER_REMARK_UPSERT, { userId, remark });

/** The counsellor's notes belong to one link with a customer. */
export const userNoteUpsert = (
  userId: Id,
  note: string,
  liveMicrophoneId: Id,
  config?: RequestConfig,
) => post<boolean>(USER_NOTE_UPSERT, { userId, note, liveMicrophoneId }, config);

export const userNoteQuery = (liveMicrophoneId: Id) =>
  postContent<string | null>(USER_NOTE_QUERY, { liveMicrophoneId });

/** Tells a counsellor that somebody waits for them; the content is what to say to that person. */
export const counselorReminderOnline = (counselorId: Id) =>
  get<string>('/lumi-master/counselor/reminder/online', { counselorId });

/** Whether this counsellor takes paid questions. */
export const checkQuestionSkill = (counselorId: Id) =>
  getContent<{ question: boolean }>(CHECK_QUESTION_SKILL, { counselorId });

/** 1: the counsellor who asks is busy with a question. */
export const grabAnsweringCheck = () =>
  get<{ inSolutionQuestionStatus: number }>('/lumi-master/grab/answering/check');

/** Where people apply to become counsellors. */
export const registrationPage = () => getContent<string>('/lumi-master/registration/page');

/** Whether the counsellor must show their face before going live. */
export const volcengineCertNeedCert = () =>
  postContent<boolean>('/lumi-master/volcengine/facecert/needCert');

/** Credentials for one face verification. They never go into a log. */
export interface FaceCertificate {
  credential: { sessionToken: string; accessKeyId: string; secretAccessKey: string };
  certToken: { bytedToken: string; clientConfig: unknown };
}

export const volcengineCertCertToken = () =>
  postContent<FaceCertificate | null>('/lumi-master/volcengine/facecert/certToken');

export const volcengineCertResult = (
  result: { bytedToken?: string; clientConfig?: unknown; resultJson?: string } = {},
) => postContent('/lumi-master/volcengine/facecert/result', result);

/** The counsellor's own record. */
export interface CounselorMeInfo {
  id: Id;
  nickname: string;
  avatar: string;
  /** 1 male, 2 female. */
  gender: number;
  /** yyyy-MM-dd and HH:mm. */
  birthday: string;
  birthtime: string;
  region: string[];
  /** 1 to 12. */
  counselorLevel: number;
  dynamics?: number | null;
  likeAndFavorite?: number | null;
  followNum: number;
  fansNum: number;
}

export const queryUserInfo = (query?: object) =>
  get<CounselorMeInfo>('/lumi-master/counselor/me', query);

/** Saves one field at a time. */
export const setUserInfo = (change: Pick<CounselorMeInfo, 'id'> & Partial<CounselorMeInfo>) =>
  post('/lumi-master/counselor/editMeInfo', change);

export interface CounselorIntroduce {
  introduceBrief: string;
  /** Changed by the staff only. */
  introduceDetailed?: string | null;
  carouselImage: string[];
  voiceUrl: string;
  /** In seconds. */
  voiceTime: number;
}

export const queryIntroduce = (query?: object) =>
  get<Partial<CounselorIntroduce>>('/lumi-master/person/introduce', query);

/** Text, pictures and voice are replaced together. */
export const updatePersonInfo = (introduce: Omit<CounselorIntroduce, 'introduceDetailed'>) =>
  post('/lumi-master/person/update/introduce', introduce);

/** `select` 1: chosen, 2: on offer. */
export interface SkillChoice {
  skillName: string;
  select: number;
}

export interface FieldChoice {
  fieldName: string;
  select: number;
}

export const querySkillsList = (query?: object) =>
  get<{ skills?: SkillChoice[] }>('/lumi-master/person/good-at/skill', query);

export const setSkills = (chosen: { list: string[] }) =>
  post('/lumi-master/person/good-at-setting/skill', chosen);

export const queryDomainList = (query?: object) =>
  get<{ fields?: FieldChoice[] }>('/lumi-master/person/good-at/field', query);

export const setDomains = (chosen: { list: string[] }) =>
  post('/lumi-master/person/good-at-setting/field', chosen);

/** When customers usually find a counsellor online. */
export interface OnlineSchedule {
  /** HH:mm. */
  onlineStartTime: string;
  onlineEndTime: string;
  /** False: the end falls on the next day. */
  sameDay: boolean;
  /** Codes of the weekdays on which it starts. */
  repeatDaysList: number[];
}

export const getOnlineTime = (query?: object) =>
  get<OnlineSchedule | null>('/lumi-master/person/online-time/get', query);

export const setOnlineTime = (schedule: OnlineSchedule) =>
  post('/lumi-master/person/online-time/set', schedule);

/** What a counsellor wants to be notified of. `buttonState` 1: on, 2: off. */
export interface NotifySwitchItem {
  id: Id;
  pic: string;
  title: string;
  describe: string;
  buttonState: number;
}

export const buttonStateListApi = () => get<NotifySwitchItem[]>('/lumi-master/person/buttonState');

export const editButtonStateApi = (id: Id, states: number) =>
  get<boolean>('/lumi-master/person/editButtonState', { id, states });

export interface CounsellorBanner {
  imageUrl: string;
  jumpUrl: string;
}

export const getTeacherBanner = () =>
  get<CounsellorBanner[] | null>('/lumi-master/counselor/bannerList');

/** How many questions wait for the counsellor. */
export const getQuestionCount = () =>
  get<{ pendingQuantity: number }>('/lumi-master/live-question/questionCount');

/** `serviceCategory`: 1 metaphysics, 2 psychology. */
export const getAnsweringSquareBtnStatus = () =>
  get<{ serviceCategory: number; showGrab: boolean }>('/lumi-master/grab/show');

/** Tags to choose from, for scores from 4 up and for lower ones. */
export interface EvaluateTagList {
  moreThanFourTages: string[];
  lessThanFourTages: string[];
}

export const queryMasterEvaluateTagList = (config?: RequestConfig) =>
  get<EvaluateTagList>('/lumi-master/consultant/queryMasterEvaluateTagList', undefined, config);

export interface EvaluationRequest {
  /** 1 anonymous, 2 with the customer's name. */
  anonymousState: number;
  /** 0.5 to 5. */
  score: number;
  evaluationTags: string[];
  evaluationContent: string;
  counselorUserId: Id;
  liveId: Id;
  liveMicrophoneId: Id;
  outTradeNo: string;
}

export const addEvaluate = (evaluation: EvaluationRequest) =>
  post('/lumi-master/consultant/addEvaluate', evaluation);

/** 0: the counsellor has not signed the rules yet. */
export const getUserAgreement = () =>
  get<{ isAgreementSign?: number } | null>('/lumi-master/user/agreement');

export const getUserAgreementSign = () => get('/lumi-master/user/agreement/sign');
