/*
 * Takes complaints about counsellors and about posts and keeps them in one list on the person who
 * sent them. Both kinds draw their ids from the shared state, and a stored complaint is read back
 * by its id from the sender's own list.
 */
import type { Complaint, ConsultantComplaintRecord } from '#/api/complaints';
import { type Area, get, post, refuse } from '../server/area';

interface SentComplaint extends Complaint {
  id: number;
  masterUserId?: string | number;
  type?: number;
  postId?: string | number;
  commentId?: string | number;
}

/**
 * Declaration merging adds the field to the shared `Person` type. The `person` function of this
 * area has to supply its first value, or `push` would meet undefined.
 */
declare module '../server/state' {
  interface Person {
    /** What this person has complained about. */
    complaints: SentComplaint[];
  }
}

const aboutCounsellors = [
  '态度恶劣',
  '专业度不足',
  '诱导私下交易',
  '泄露隐私',
  '言语骚扰',
  '长时间不回复',
  '内容不实',
  '其他',
];
const aboutPosts = [
  '色情低俗',
  '违法违规',
  '人身攻击',
  '广告引流',
  '虚假信息',
  '侵犯权益',
  '涉未成年人',
  '其他',
];

/**
 * Gives a truthy or falsy value rather than a boolean. It takes at least one tag and a text that
 * is more than blanks; missing fields count as incomplete instead of throwing.
 */
const isComplete = ({ tags, content }: Partial<Complaint>) => tags?.length && content?.trim();

export const complaints: Area = {
  person: () => ({ complaints: [] }),
  routes: [
    get('/lumi-master/consultant/queryComplaintTagList', () => ({ tages: aboutCounsellors })),
    get(
      '/lumi-master/consultant/complaint',
      ({ person, query }): ConsultantComplaintRecord | null => {
        // The query carries text and the stored ids are numbers, hence `String`. An id from
        // somebody else's list is not found and gives null.
        const sent = person.complaints.find(({ id }) => String(id) === query.id);
        return sent
          ? { complaintTags: sent.tags, content: sent.content, tages: aboutCounsellors }
          : null;
      },
    ),
    post<Omit<SentComplaint, 'id'>>(
      '/lumi-master/consultant/complaint',
      ({ state, person, body }) => {
        if (!isComplete(body) || !body.masterUserId) refuse('投诉内容不完整');
        const id = state.nextId();
        // The id stands after the spread, so one sent along in the body cannot replace the new
        // one.
        person.complaints.push({ ...body, id });
        return id;
      },
    ),

    get('/lumi-community/post-action/complaint/reason', () => ({ tags: aboutPosts })),
    post<Omit<SentComplaint, 'id'>>(
      '/lumi-community/post-action/complaint',
      ({ state, person, body }) => {
        if (!isComplete(body) || !body.postId) refuse('投诉内容不完整');
        const id = state.nextId();
        person.complaints.push({ ...body, id });
        return id;
      },
    ),
  ],
};
