import type { CounselorUserCard } from '#/session/cacheManager';
import { get, type Id } from './calls';
import type { FollowStatistics } from './users';

/** Whether a counsellor may take questions in the answering square, and what that depends on. */
export interface GrabEligibility {
  eligible: boolean;
  conditions: {
    /** Live in the last seven days. */
    liveHours: { requiredHours: number; fulfilled: boolean };
    /** Questions that were taken and ran out of time. */
    orderReleases: { maxReleases: number; fulfilled: boolean };
    complaints: { fulfilled: boolean };
  };
}

export const queryGrabCheck = (query?: object) =>
  get<GrabEligibility>('/lumi-master/grab/check', query);

/** A customer as a counsellor sees them. */
export interface CustomerDetail extends CounselorUserCard {
  yxUserId: string;
  /** Questions asked of this counsellor, and of all. */
  questionTimesWithMe: number;
  questionTimes: number;
}

/** `counselorId` is the asking counsellor's own. */
export const queryUserDetail = ({ userId, counselorId }: { userId: Id; counselorId: Id }) =>
  get<CustomerDetail | null>('/lumi-master/counselor/user/info', { userId, counselorId });

export const queryUserFollowStatus = (followedUserId: Id) =>
  get<FollowStatistics>('/lumi-user/user-follow/stat/by-user', { followedUserId });

interface CustomerPage {
  userId: Id;
  pageNum: number;
  pageSize: number;
}

/** The customer's links with the counsellor who asks. */
export interface LinkRecords {
  microphoneList: {
    liveMicrophoneId: Id;
    microPhoneStartTime: string;
    microphoneTotal?: string | null;
    note?: string | null;
  }[];
  pageNum: number;
  maxPageNum: number;
}

export const queryUserMicrophoneInfos = (page: CustomerPage) =>
  get<LinkRecords>('/lumi-master/counselor/user/microphoneInfo', page);

/** The customer's questions to the counsellor who asks. */
export interface QuestionRecords {
  records: {
    questionId: Id;
    time: string;
    /** Address of a badge. */
    consultTypeTag?: string | null;
    consultTypeName: string;
    status: number;
    question: string;
  }[];
  pageNo: number;
  total: number;
  pageSize: number;
}

export const queryUserQuestionInfo = (page: CustomerPage) =>
  get<QuestionRecords>('/lumi-master/counselor/user/questionInfo', page);

/** Any content means that a question of the user is still in progress. */
export const queryUserIncomplete = (query?: object) =>
  get('/lumi-server/live-question/incomplete', query);
