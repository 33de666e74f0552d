import { get, post } from './calls';

export interface InterestTag {
  /** What is stored. */
  skillSaveName: string;
  /** What a person reads. */
  skillShowName: string;
  /** The user has it already. */
  select: boolean;
}

export const interestTagsApi = () => get<InterestTag[] | null>('/lumi-server/interest-tags/query');

export const saveInterestTagsApi = (skillSaveNames: string[]) =>
  post('/lumi-server/interest-tags/save', { skillSaveNames });
