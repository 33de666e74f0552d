import { get, type Id, post } from './calls';

/** What a complaint says, in words to choose from and in the user's own. */
export interface Complaint {
  tags: string[];
  content: string;
}

/** A complaint that was sent, with all the words there were to choose from. */
export interface ConsultantComplaintRecord {
  complaintTags?: string[] | null;
  content?: string | null;
  tages?: string[] | null;
}

export const consultantComplaintTags = () =>
  get<{ tages?: string[] | null } | null>('/lumi-master/consultant/queryComplaintTagList');

export const consultantComplaint = (id: Id) =>
  get<ConsultantComplaintRecord | null>('/lumi-master/consultant/complaint', { id });

/** `type` is where it began: 1 a live room, 2 and 4 a question, 5 the counsellor's own page. */
export const complainAboutConsultant = (
  complaint: Complaint & { masterUserId?: Id; type: number },
) => post('/lumi-master/consultant/complaint', complaint);

export const communityComplaintTags = () =>
  get<{ tags?: string[] | null } | null>('/lumi-community/post-action/complaint/reason');

/** About a comment when there is a `commentId`, else about the post. */
export const complainAboutPost = (complaint: Complaint & { postId?: Id; commentId?: Id }) =>
  post('/lumi-community/post-action/complaint', complaint);
