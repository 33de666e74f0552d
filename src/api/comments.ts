import { get, type Id, post } from './calls';
import type { CommunityUser } from './posts';
import { request } from './request';

/** A comment on a post, or a reply under one. */
export interface PostComment {
  id: Id;
  user?: CommunityUser | null;
  /** Of a reply: who is answered. */
  toUser?: CommunityUser | null;
  content?: string | null;
  imageUrl?: string | null;
  /** In the server's words. */
  commentTime?: string | null;
  likes?: number | null;
  /** 1: by the user who asks. */
  isLike?: number | null;
  /** Written by the post's author. */
  isAuthor?: boolean | null;
  /** 1: liked by the post's author. */
  isAuthorLike?: number | null;
  /** What the user may do besides answering: 1 delete, 2 complain, 4 and 5 share. */
  actionList?: number[] | null;
  /** The replies that come with a first-level comment, and how many more it has. */
  secondLevels?: PostComment[] | null;
  secondRemainNum?: number | null;
  /** Never from the server: the user has just written it. */
  manuallyAdd?: boolean;
}

export interface CommentCursor {
  postId: Id;
  pageSize: number;
  /** 0 and -1 for the first page. */
  lastCommentId: Id;
  lastLikeCount: number;
  /** To stand first. */
  topFirstLevelId?: Id;
  topSecondLevelId?: Id;
  /** The pages of one listing keep one order. */
  requestId: string;
}

export interface CommentPage {
  /** Replies included. */
  commentCount?: number | null;
  records?: PostComment[] | null;
  haveNextPage?: boolean | null;
}

export const commentFirstLevel = (cursor: CommentCursor) =>
  post<CommentPage | null>('/lumi-community/comment/firstLevel', cursor);

export interface ReplyCursor {
  postId: Id;
  pageSize: number;
  firstCommentId: Id;
  lastCommentId: Id;
  /** A reply that is shown already, wherever it belongs. */
  topSecondLevelId: Id;
  requestId: string;
}

export interface ReplyPage {
  secondLevels?: PostComment[] | null;
  haveNextPage?: boolean | null;
}

export const commentSecondLevel = (cursor: ReplyCursor) =>
  post<ReplyPage | null>('/lumi-community/comment/secondLevel', cursor);

export const commentCount = (postId: Id) =>
  request<{ commentCount?: number | null } | null>({
    path: '/lumi-community/comment/count',
    method: 'POST',
    params: { postId },
    data: {},
  });

export const commentAudit = (comment: { content: string; imageUrl: string }) =>
  post<{ hasRisky?: boolean | null } | null>('/lumi-community/comment/audit', comment);

export interface NewComment {
  postId: Id;
  /** The comment or reply that is answered. */
  parentId?: Id;
  comment: string;
  picture: string;
}

export interface AddedComment extends PostComment {
  /** The first that the user ever wrote. */
  firstAddComment?: boolean | null;
}

export const commentAdd = (comment: NewComment) =>
  post<AddedComment | null>('/lumi-community/comment/add', comment);

/** `likeType`: 1 liked, 2 taken back. */
export const commentLike = (like: { commentId: Id; postId: Id; likeType: 1 | 2 }) =>
  get<{ likeType?: number | null } | null>('/lumi-community/comment/like', like);

export const commentDelete = (commentId: Id) =>
  get<boolean | null>('/lumi-community/comment/delete', { commentId });
