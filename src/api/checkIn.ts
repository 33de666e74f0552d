import { get } from './calls';

/** How the user stands with the daily check-in. */
export interface SignRecord {
  /** The place reached in the cycle of seven days; today counts once it is done. */
  consecutiveDays: number;
  /** Today's check-in is done. */
  signInStatus: boolean;
}

export const getSignRecord = () => get<SignRecord | null>('/daily/sign/record');
