import { getContent, type Id, type PageResult, postContent } from './calls';
import {
  COMMUNITY_MESSAGE_CLEAR,
  COMMUNITY_MESSAGE_LIST,
  NEW_MESSAGE_COMMUNITY,
  POST_ANONYMOUS,
  POST_RELEASE,
  POST_RELEASE_FIRST,
  RECOMMEND_QUESTION,
} from './paths';

export interface PostTopic {
  topicId: Id;
  title: string;
  desc?: string | null;
}

/** 1 public, 2 followers only, 3 nobody else. */
export interface VisibilityChoice {
  visibilityId: number;
  visibilityDesc: string;
}

/** What the editor starts with. */
export interface ReleasePrefill {
  title: string;
  content: string;
  topics: PostTopic[];
  visibility?: VisibilityChoice[] | null;
  /** The placeholders of the inputs. */
  userPostCiphertext?: { titleCiphertext: string; contentCiphertext: string } | null;
}

/** `releaseType`: 1 tree hole, 2 ask for help, 3 dynamic post. */
export const postReleaseFirst = (releaseType: number) =>
  getContent<ReleasePrefill>(POST_RELEASE_FIRST, { releaseType });

export interface PostReleaseRequest {
  /** As in `postReleaseFirst`. */
  type: number;
  title: string;
  content: string;
  imageUrls: string[];
  topicId?: Id;
  topicTitle?: string;
  vote?: { title: string; options: { optionId: Id; desc: string }[] };
  anonymousName?: string;
  anonymousAvatar?: string;
  /** The attached reading as JSON text, and its kind. */
  tool?: string;
  consultType?: Id;
  visibility?: number;
}

export const publishPostRelease = (post: PostReleaseRequest) =>
  postContent<{ postId: Id }>(POST_RELEASE, { ...post });

/** The name and picture under which the next tree-hole post appears. */
export interface AnonymousIdentity {
  anonymousName: string;
  anonymousAvatar: string;
}

export const postAnonymous = () => getContent<AnonymousIdentity>(POST_ANONYMOUS);

/** Questions to ask with one of the reading tools. */
export const recommendQuestion = (consultType: Id) =>
  getContent<{ content: string }[]>(RECOMMEND_QUESTION, { consultType }, { quiet: true });

export interface CommunityMessageCount {
  likesAndFavorites: number;
  newFollows: number;
  comments: number;
  /** When to ask again. */
  seconds: number;
}

export const newMessageCommunity = () =>
  getContent<CommunityMessageCount>(NEW_MESSAGE_COMMUNITY, undefined, { quiet: true });

export const communityMessageClear = (messageType: number) =>
  getContent(COMMUNITY_MESSAGE_CLEAR, { messageType }, { quiet: true });

/** Somebody did something to a post or a comment of the user. */
export interface CommunityMessage {
  id: Id;
  /** An `ActionType`. */
  actionType: number;
  /** A `ProductType`. */
  productType?: number | null;
  user?: {
    userId: Id;
    nickname?: string | null;
    avatar?: string | null;
    userType?: number | null;
    /** A `FollowStatus`, or `FOLLOWS_ME`. */
    followStatus?: number | null;
    liveStatus?: number | null;
    actionTime?: string | null;
  } | null;
  post?: {
    postId: Id;
    /** 2 published, 4 deleted. */
    postStatus: number;
    postPicture?: string | null;
    postContent?: string | null;
    actionTime: string;
    /** The user's own comment. Level 2: a reply to the one above it. */
    commentId?: Id | null;
    commentLevel?: number | null;
    parentCommentId?: Id | null;
    commentContent?: string | null;
    /** 1: can be seen. */
    commentStatus?: number | null;
    /** The other user's comment. */
    actionCommentId?: Id | null;
    actionCommentContent?: string | null;
    actionCommentStatus?: number | null;
    isLike?: number | null;
  } | null;
}

/** Later pages name the first message of the list, so that new ones do not shift them. */
export const communityMessageList = (messageType: number, pageNo: number, id?: Id) =>
  postContent<PageResult<CommunityMessage>>(COMMUNITY_MESSAGE_LIST, {
    messageType,
    pageNo,
    id,
    pageSize: 20,
  });
