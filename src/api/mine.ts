import { get } from './calls';

/** What stands under the user's name. */
export interface UserStat {
  /** Their posts. */
  dynamics?: number | null;
  likeAndFavorite?: number | null;
  followNum?: number | null;
  fansNum?: number | null;
}

export const getUserStat = () => get<UserStat | null>('/lumi-user/user/stat/v2');

export interface MineBanner {
  imageUrl: string;
  /** A link, as an app message names it. */
  linkUrl?: string | null;
}

export const getMineBanners = () => get<MineBanner[] | null>('/lumi-server/banner/get');

/** How many answers to the user's questions they have not seen. */
export const getUnreadAnswers = () =>
  get<number | null>('/lumi-server/live-question/my/answer/unread');

export const markAnswersRead = () =>
  get('/lumi-server/live-question/my/answer/read', undefined, { quiet: true });
