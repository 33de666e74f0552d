import { contentOr, get, type Id } from './calls';

export interface InviteTask {
  pic: string;
  title: string;
  taskDesc: string[];
  taskSecondDesc?: string[] | null;
  progress?: string | null;
  /** 1: done. */
  finish: number;
}

export interface InviteRecord {
  avatar: string;
  nickname: string;
  times: string;
  content: string;
}

export interface InvitePage {
  task?: { list?: InviteTask[] | null } | null;
  record?: { recordList?: InviteRecord[] | null } | null;
}

export const queryInvitePage = () => get<InvitePage>('/invite/queryInvitePage');

export const queryOldUserInvitePageApi = (query: object = {}) =>
  get<Omit<InvitePage, 'task'>>('/invite/queryOldUserInvitePage', query);

export interface InviteActivity {
  /** 3: the user is past the activity for new users. */
  state: number;
  /** Its end in ms; without one it ends `activityDuration` hours from now. */
  countdownTimeStamp?: number | null;
  activityDuration: number;
}

export const checkInviteActive = () => get<InviteActivity>('/invite/checkInviteActive');

/** The user's poster. */
export const getInvitePic = () => get<{ pic: string }>('/invite/getInvitePic');

/** The code that the user's link carries. */
export const getUserInfoCodeApi = (query: { scene?: string } = {}) =>
  get<string>('/verificationCode/getUserInfoCode', query);

/** Counts that the user shared something. */
export const firstShare = () => get('/invite/firstShare', undefined, { quiet: true });

/** Tells who brought a new user. */
export const share = (query: { openId: Id; inviter: Id; scene: string }) =>
  get('/mini/share', query, { quiet: true });

export const todayShare = (query: object) => get('/mini/clickShare', query);
export const getWechatQrPic = () => contentOr(get<object | null>('/mini/wechatQrPic'), {});
