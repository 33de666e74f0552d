import {
  get,
  getContent,
  type Id,
  type PageQuery,
  type PageResult,
  post,
  postContent,
} from './calls';
import {
  ALL_USER_BLACKLIST,
  FOLLOW_STATUS,
  STAT_BY_USER,
  USER_BLACKLIST,
  USER_BLACKLIST_BATCH_STATUS,
  USER_BLACKLIST_DELETE,
  USER_BLACKLIST_STATUS,
  USER_GET_INFO,
  USER_INFO_AUDIT,
} from './paths';

export const userGetInfo = () => getContent<{ nickname: string; avatar: string }>(USER_GET_INFO);

/** Changes what is given of the logged-in user's own record. */
export const reviseUserMessage = (change: {
  avatar?: string;
  nickname?: string;
  gender?: number;
  genderStr?: string;
  /** The background music: 1 plays, 2 is off. */
  noticeState?: number;
}) => post('/mini/editUserInfo', { ...change });

/** Asks whether a name or a picture is fit to be seen by others. */
export const userInfoAudit = ({ nickname, avatarUrl }: { nickname?: string; avatarUrl?: string }) =>
  postContent<{ hasRisky: boolean }>(USER_INFO_AUDIT, { nickname, avatarUrl });

export const followStatus = (followedUserId: Id) =>
  getContent<boolean>(FOLLOW_STATUS, { followedUserId });

export interface FollowStatistics {
  fansNum: number;
  followNum: number;
  /** 0: the asking user does not follow this one. */
  followStatus: number;
}

export const statByUser = (followedUserId: Id) =>
  getContent<FollowStatistics>(STAT_BY_USER, { followedUserId });

/** `scene` and `liveId` tell where somebody was followed. */
export const userFollow = (follow: { followedUserId: Id; scene?: string; liveId?: Id }) =>
  post<{ followStatus: number }>('/lumi-user/user-follow/follow', follow);

export const userUnFollow = (follow: { followedUserId: Id }) =>
  post('/lumi-user/user-follow/unfollow', follow);

/** A row of a counsellor's lists. */
export interface FollowListEntry {
  userId: Id;
  nickname: string;
  avatar: string;
  /** 0 not followed, 1 followed, 2 they follow each other. */
  followStatus: number;
}

/** A row of an ordinary user's lists. */
export interface FollowListUser extends FollowListEntry {
  /** 1 an ordinary user, 2 a counsellor. */
  userType: number;
  dynamics?: number | null;
  fansNum?: number | null;
  counselor?: { live: boolean; skills: string[] } | null;
}

export const queryFollowList = (page: PageQuery) =>
  get<PageResult<FollowListEntry>>('/lumi-user/user-follow/follow-list', page);

export const queryFansList = (page: PageQuery) =>
  get<PageResult<FollowListEntry>>('/lumi-user/user-follow/fans-list', page);

export const queryUserFollowList = (page: PageQuery) =>
  get<PageResult<FollowListUser>>('/lumi-user/user-follow/follow-list/normal', page);

export const queryUserFansList = (page: PageQuery) =>
  get<PageResult<FollowListUser>>('/lumi-user/user-follow/fans-list/normal', page);

export const userBlacklist = (block: {
  blockedUserId: Id;
  reason: string;
  reasonDetail?: string;
  blockImages?: string[];
}) => postContent<boolean>(USER_BLACKLIST, block);

export interface BlacklistEntry {
  blockedUserId: Id;
  blockedAvatar: string;
  blockedNickName: string;
  masterLevelName?: string | null;
  skillList?: string[] | null;
  /** There while this person is live. */
  live?: { liveId: string } | null;
}

export const allUsersBlacklist = (page: PageQuery) =>
  postContent<PageResult<BlacklistEntry>>(ALL_USER_BLACKLIST, page);

export const userBlacklistDelete = (blockedUserId: Id) =>
  postContent<boolean>(USER_BLACKLIST_DELETE, { blockedUserId });

export interface BlacklistStatus {
  /** 1: blocked by the asking user; 2: the asking user is blocked; anything else: neither. */
  status: number;
  blockedNickName: string;
}

export const userBlacklistStatus = (blockedUserId: Id) =>
  getContent<BlacklistStatus>(USER_BLACKLIST_STATUS, { blockedUserId });

export interface BlacklistBatchStatus {
  /** 1: the asking user is blocked by this one. */
  beingBlockStatus: number;
  /** 1: the asking user has blocked this one. */
  blockStatus: number;
  blockedNickName: string;
}

/** One entry for each id, in the same order. */
export const userBlacklistBatchStatus = (userIds: Id[]) =>
  postContent<BlacklistBatchStatus[]>(USER_BLACKLIST_BATCH_STATUS, { userIds });
