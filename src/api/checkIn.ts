import { get, type Id } from './calls';
import type { MasterInfo } from './masters';

/** Questions or minutes with an AI master. The server credits them when their day is reached. */
export interface SignPrize {
  prizeName: string;
  prizeUrl: string;
  /** What it grants. */
  authorityDescription: string;
  masterType: number;
  masterId?: Id | null;
}

export interface SignDay {
  /** Its place in the cycle, from 1 to 7. */
  days: number;
  /** Being there makes it a prize day, even when it is empty. */
  userSignPrizes?: SignPrize[] | null;
}

/** How the user stands with the daily check-in. */
export interface SignRecord {
  /** The place reached in the cycle of seven days; today counts once it is done. */
  consecutiveDays: number;
  /** Today's check-in is done. */
  signInStatus: boolean;
  todayPositiveThought?: string | null;
  todayPositiveThoughtId?: Id | null;
  /** The user has liked it. */
  todayPositiveThoughtLikes?: boolean | null;
  todayPositiveThoughtLikesCount?: number | null;
  signSevenDays?: SignDay[] | null;
}

/** The record after today's check-in. */
export interface SignResult extends SignRecord {
  /** Check-ins still needed for the next prize. */
  nextRewardDays?: number | null;
}

export interface SignTheme {
  /** A Lottie animation, made for a screen of 375 × 812. */
  themeUrl?: string | null;
  /** The poster's background. */
  shareImgUrl?: string | null;
}

/** A question that many ask, with the master who answers it. */
export interface SignQuestion extends MasterInfo {
  highFrequencyIssues: string;
  /** Its icon. */
  highFrequencyIssuesUrl?: string | null;
}

export const getSignRecord = () => get<SignRecord | null>('/daily/sign/record');

/** Checks in. Any further call on the same day answers the same and changes nothing. */
export const signIn = () => get<SignResult | null>('/daily/sign');

export const getSignTheme = () => get<SignTheme | null>('/daily/sign/theme');

export const getSignQuestions = () => get<SignQuestion[] | null>('/daily/sign/question');

export const likeThought = (id: Id, isLiked: boolean) =>
  get('/daily/positive/thought/likes', { id, status: isLiked ? 1 : 2 });
