import { cacheManager } from '#/session/cacheManager';
import { get, getContent, type Id, type PageResult, post, postContent } from './calls';
import {
  CHANGE_LIVE,
  CLOSE_LIVE,
  CREATE_LIVE,
  INDEX_HOT,
  LAST_ROOM_INFO,
  LIVE_MICRO_RECENTLY,
  LIVE_MICRO_REJECT,
  LIVE_RESULT,
  LIVE_TOP50_RANDOM,
  LIVE_USER_GUIDE_CHECK_NEW,
  LIVE_USER_GUIDE_FINISH,
  MICRO_DOWN,
  MICRO_UPPER,
  MICRO_UPPER_POP,
  PAGE_LIST,
  QUERY_LIVE,
  SAVE_ROOM_CONFIG,
  UP_MEMBER,
  USER_CONVERT_YX,
  USER_OPEN_LIVE,
  USER_OPEN_LIVE_TARGET_USER,
} from './paths';
import { handleRequest } from './request';
import type { RequestConfig } from './types';

export interface Skill {
  skill: string;
  /** 1 tarot, 2 star chart, 4 birth chart. */
  skillNum?: number;
}

export interface LiveRecord {
  /** The room's id, in the voice-room kit too. */
  liveId: string;
  /** The kit knows the record by this one. */
  id: Id;
  hostUserId: Id;
  /** 2: the live has ended. */
  liveStatus: number;
  liveTitle: string;
  announcementText: string;
  backgroundUrl: string;
  /** Coins a minute, of a public and of an anonymous link. */
  generalPrice: string;
  anonymousPrice: string;
}

interface RoomCounselor {
  userId: Id;
  yxUserId: string;
  nickname: string;
  avatar: string;
  newSkills: Skill[];
  levelNamePic: string;
}

export interface LiveChange {
  /** 2: the counsellor takes no link requests. */
  waitMicroPhoneStatus?: number | null;
  waitSeatMemberNum?: number | null;
  /** IM accounts of everybody in the room. */
  onlineUser?: string[] | null;
  renQiNum?: number | null;
}

/** How the link on the seat is billed. */
export interface MicroChange {
  /** The server's clock, in ms. */
  currentTime?: number | null;
  microPhoneStartTime?: number | null;
  tryMicroPhoneSeconds?: number | null;
  /** 1: a coupon pays for `freeVoucherSeconds`. */
  isUseFreeVoucher?: number | null;
  freeVoucherSeconds?: number | null;
  microCouponText?: string | null;
  /** 3 recharged in the room, 4 balance low, 5 time used up; -1 is this phone's own mark. */
  microPhoneTimeStatus?: number | null;
}

/** The paid question that is answered by voice in the room. All times in ms. */
export interface MicroProduct {
  /** Empty while only the seat's lock is known, which has no `status` either. */
  questionId: string;
  /** 4: answered by voice. */
  questionType?: number | null;
  /** 1 answering, 2 answered, 3 the follow-up is asked, 4 it is answered, 5 complete. */
  status?: number | null;
  userInfo: { userId: Id; yxUserId: string; nickname: string; avatar: string };
  answerStartTime?: number | null;
  answerEndTime?: number | null;
  appendAskStartTime?: number | null;
  appendAskEndTime?: number | null;
  appendAnswerStartTime?: number | null;
  appendAnswerEndTime?: number | null;
  /** Known to the holder's phone only: they ended the follow-up before its time ran out. */
  appendAnswerEnd?: boolean | null;
}

export interface RoomInfo {
  liveRecord: LiveRecord;
  counselor: RoomCounselor;
  liveChange?: LiveChange | null;
  microChange?: MicroChange | null;
  microProduct?: MicroProduct | null;
}

export interface RoomSettings {
  hostUserId: Id;
  title: string;
  liveTitle?: string;
  coverUrl: string;
  backgroundUrls: string[];
  backgroundUrl: string;
  welcomeText: string;
  announcementText: string;
  labelOfLive: string;
}

export const createLive = (settings: RoomSettings) =>
  postContent<{ liveId: string }>(CREATE_LIVE, settings);

export const saveRoomConfig = (settings: RoomSettings) =>
  postContent<{ liveId: string }>(SAVE_ROOM_CONFIG, settings);

/** A word that a counsellor can put on their room. */
export interface LiveTag {
  code: string;
  label: string;
}

export const liveTagList = () =>
  get<LiveTag[] | null>('/lumi-master/counselor/combobox', { boxType: 15 });

export const changeLive = (change: {
  liveId: Id;
  userId?: Id;
  /** 1 opens the room for link requests, 2 closes it. */
  waitMicroPhoneStatus: number;
}) => postContent(CHANGE_LIVE, change);

export const queryLive = (room: { liveId: Id }) => postContent<RoomInfo | null>(QUERY_LIVE, room);

export const closeLive = (room: { liveId: Id; userId: Id }) => postContent(CLOSE_LIVE, room);

/** The counsellor's settings of last time. */
export const lastRoomInfo = () => getContent<Partial<RoomSettings> | null>(LAST_ROOM_INFO);

/** The open room of the counsellor who asks. Asked by itself, so a failure is not shown. */
export const userOpenLive = () =>
  getContent<RoomInfo | null>(USER_OPEN_LIVE, undefined, { quiet: true });

export const userOpenLiveTargetUser = (userId: Id) =>
  getContent<RoomInfo | null>(USER_OPEN_LIVE_TARGET_USER, { userId });

/** What the counsellor sees when a live has ended. All lengths in seconds. */
export interface LiveEndSummary {
  liveStatus: number;
  liveSeconds: number;
  viewerNum: number;
  followerIncrement: number;
  publicMicrophoneCount: number;
  publicMicrophoneSeconds: number;
  privateMicrophoneCount: number;
  privateMicrophoneSeconds: number;
  /** Links paid by the coupon of new users, and by coupon packs. */
  microphoneVoucherCount: number;
  microphoneVoucherSeconds: number;
  microCouponVoucherCount?: number;
  microCouponVoucherSeconds?: number;
}

export const liveResult = (liveId: Id) => getContent<LiveEndSummary>(LIVE_RESULT, { liveId });

/** One room of a list. A counsellor who is not live has no `live`. */
export interface CounselorLiveItem {
  counselor: {
    userId: Id;
    yxUserId?: string;
    nickname: string;
    avatar: string;
    newSkills?: Skill[] | null;
    /** 1 metaphysics, 2 psychology. */
    serviceCategory: number;
    levelNamePic?: string | null;
    /** What they help with. */
    adeptFields?: string[] | null;
    score?: Id | null;
    /** Links of late. */
    microphoneCount?: number | null;
    followCount?: number | null;
    /** Coins a minute. */
    anonymousMicPrice?: number | null;
  };
  live?: {
    liveId: string;
    title: string;
    coverUrl?: string;
    renQiCount: number;
    memberSize?: number;
    microphoneOpenStatus: boolean | number;
    /** Who is on the link; 1 publicly, 2 anonymously. */
    microUser?: { microphoneType: number; avatar: string } | null;
    labelOfLive?: string;
  } | null;
}

export interface LiveFilter {
  masterLevels?: Id[];
  skills?: Id[];
  microphoneStatuses?: number[];
  gender?: number;
}

export const pageList = (page = 1) =>
  postContent<PageResult<CounselorLiveItem>>(PAGE_LIST, { size: 20, page });

/** The filter may bring a page size of its own. */
export const liveIndexList = (
  page: number,
  filter?: LiveFilter & { page?: number; size?: number },
) => postContent<PageResult<CounselorLiveItem>>(PAGE_LIST, { page, size: 20, ...filter });

/** Every counsellor who fits the filter, on air or not; `pages` is how many there are. */
export const oneToOneList = (page: number, filter: LiveFilter) =>
  post<{ records?: CounselorLiveItem[] | null; pages?: number | null } | null>(
    '/lumi-live/live/index/1v1-list',
    { page, size: 20, ...filter },
  );

/** The open rooms, the most popular first. */
export const hotLiveList = () => get<CounselorLiveItem[] | null>(INDEX_HOT);

/** Picks one of the fifty most popular rooms. A refusal rejects with the bare reason code. */
export function liveTop50Random(limitType: Id) {
  const type = typeof limitType === 'number' ? limitType : Number.parseInt(limitType, 10);
  return handleRequest<{ toast?: string; counselor?: { userId: Id } } | null>({
    path: LIVE_TOP50_RANDOM,
    method: 'POST',
    // A text without a number becomes null in the body.
    data: { page: 1, size: 50, limitType: type },
  });
}

export const liveUserGuideFinish = (liveId: Id) =>
  post(LIVE_USER_GUIDE_FINISH, { liveId }, { quiet: true });

/** Whether this is somebody's first visit to a room. */
export const liveUserGuideCheckNew = () => getContent<boolean>(LIVE_USER_GUIDE_CHECK_NEW);

/** Asks for a link. 1: the seat can be requested now; otherwise the user waits in the queue. */
export const microUpper = (liveId: Id, userId: Id, microphoneType: number, couponId?: Id) =>
  postContent<number>(MICRO_UPPER, { liveId, userId, microphoneType, couponId });

/** Off the seat, or out of the queue. */
export const microDown = (liveId: Id, userId: Id, config?: RequestConfig) =>
  post(MICRO_DOWN, { liveId, userId }, config);

/** Somebody who waits for a link. */
export interface MicPositionInfo {
  userId: Id;
  yxUserId: string;
  nickname: string;
  avatar: string;
  gender?: number | null;
  microphoneType: number;
  firstMicroPhone?: boolean | number | null;
}

export const upMember = (liveId: Id) => getContent<MicPositionInfo[] | null>(UP_MEMBER, { liveId });

/** Whether the room may ask this user to come on the link. */
export const microUpperPop = (liveId: Id) => getContent<boolean>(MICRO_UPPER_POP, { liveId });

export const liveMicroReject = (receiveUserId: Id, liveId: Id) =>
  getContent(LIVE_MICRO_REJECT, { receiveUserId, liveId });

export const liveMicroRecently = (userId: Id) =>
  getContent<{ liveMicrophoneId: Id } | null>(LIVE_MICRO_RECENTLY, { userId });

/** The application's user behind an IM account. Accounts never change hands, so one answer is enough. */
export async function userConvertYx(yxUserId: string, config?: RequestConfig) {
  const known = cacheManager.yx2user[yxUserId];
  if (yxUserId && known) return { yxUserId, userId: known };

  const user = await getContent<{ yxUserId: string; userId: Id }>(
    USER_CONVERT_YX,
    { yxUserId },
    config,
  );
  cacheManager.yx2user[yxUserId] = user.userId;
  return user;
}

export interface CounselorSearchItem {
  userId: Id;
  nickname: string;
  avatar: string;
  levelName: string;
  newSkills?: Skill[] | null;
  liveVO?: { liveId: string } | null;
  followStatus: number;
}

/** Finds counsellors by their names, live or not. */
export const imSearchMaster = (search: { keywords: string; page: number; size: number }) =>
  post<CounselorSearchItem[]>('/lumi-live/live/index/search', search);

/** Counsellors of these skills, live or not; `pages` is how many pages there are. */
export const searchCounsellors = (skills: string[], page = 1) =>
  post<{ records: CounselorLiveItem[]; pages: number }>('/lumi-live/live/index/search-tab', {
    skills,
    size: 20,
    page,
  });

export const getChatCureList = (skills: string[]) => searchCounsellors(skills);

/** The few to show beside a reading. */
export const counsellorsForSkills = (skills: string[]) =>
  post<CounselorLiveItem[]>('/lumi-live/live/index/search-tab/v2', { skills });

export const liveMicroStatus = (query: object) =>
  post('/lumi-live/live/micro/initial-status', query);

/** What a link took and cost, as texts to show. The time may come a moment later. */
export interface MicroResult {
  totalTime?: string;
  voucherTime?: string;
  microPrice: Id;
  coinCost?: Id | null;
  liveMicrophoneId: Id;
}

/** Asked until the time has come, so a failure is not shown. */
export const queryMicroResult = (link: { liveId: Id; userId?: Id }) =>
  get<MicroResult>('/lumi-live/live/micro/over/result', link, { quiet: true });

/** How a counsellor can be reached now. */
export interface LiveConsultInfo {
  /** 1: live now. */
  liveStatus: number;
  /** 1: somebody is on the link. */
  microphoneStatus: number;
  liveId?: string;
  /** 2: the link is anonymous. */
  microphoneType?: number;
  microAvatar?: string;
  /** 1: the first minutes are free for this user. */
  isFreeVoucher?: number;
  yxUserId?: string;
}

export const queryLiveConsultInfoApi = (userId: Id) =>
  get<LiveConsultInfo>('/lumi-live/live/user/consult', { userId });

/** The counsellor's day so far. */
export interface TodayContribution {
  publicMicroMinutes: Id;
  publicContribution: Id;
  privateMicroMinutes: Id;
  privateContribution: Id;
  liveQuestionTimes: Id;
  liveQuestionContribution: Id;
  monthContribution: Id;
}

export const getTodayContribution = () =>
  get<TodayContribution>('/lumi-live/live/user/today/contribution');

export interface ContributionEntry {
  description: string;
  microTime: string;
  totalTime?: string | null;
  contribution: Id;
}

export interface MonthlyContribution {
  monthTime: string;
  monthlyTotalContribution: Id;
  monthlyDetails?: ContributionEntry[] | null;
}

export interface ContributionSummary {
  totalContribution: Id;
  monthlyRecords?: MonthlyContribution[] | null;
}

/** `type`: 1 links, 2 questions, 3 chats. */
export const getContributionDetail = (query: { type: number }) =>
  get<ContributionSummary>('/lumi-live/live/user/contribution/detail', query);
