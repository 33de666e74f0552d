import { get, type Id, post } from './calls';

/** False once the user has blacklisted as many people as seven days allow. */
export const queryBlackListLimit = () => get<boolean | null>('/lumi-user/user/blacklist/limit');

export interface Reasons {
  reasons?: string[] | null;
}

export const queryBlackListReason = () => get<Reasons | null>('/lumi-user/user/blacklist/reason');

export const queryFeedbackReason = () => get<Reasons | null>('/lumi-user/user/feedback/reason');

export interface UserFeedback {
  feedbackedUserId: Id;
  feedbackType: string;
  feedbackDetail: string;
  feedbackImages: string[];
}

export const submitFeedback = (feedback: UserFeedback) =>
  post('/lumi-user/user/feedback', feedback);
