import { logger } from '#/shell/logger';
import { get, type Id, type PageResult, post } from './calls';
import type { PostTopic } from './community';
import { request } from './request';
import type { RequestOptions } from './types';

/** Whoever wrote a post or a comment. The codes are those of `postCodes.ts`. */
export interface CommunityUser {
  userId: Id;
  nickname?: string | null;
  avatar?: string | null;
  userType?: number | null;
  followStatus?: number | null;
  /** Marks an AI master: the link that a tap on them opens. */
  aiUser?: string | null;
  liveStatus?: number | null;
}

/** A vote as a feed shows it: the counts come with the post's detail only. */
export interface VotePreview {
  title?: string | null;
  options?: { optionId: Id; desc: string }[] | null;
}

export interface CommunityPost {
  postId: Id;
  /** A `PostType`. */
  type?: number | null;
  title?: string | null;
  content?: string | null;
  topicId?: Id | null;
  /** May begin with "#". */
  topicTitle?: string | null;
  imageUrls?: string[] | null;
  vote?: VotePreview | null;
  /** A `VisibilityState`. */
  visibility?: number | null;
  /** 1: written by the user who asks. */
  isOwn?: number | null;
  likes: number;
  /** 1: by the user who asks. */
  isLike: number;
  favorites: number;
  isFavorite: number;
  comments: number;
  createTime: string;
}

/** The newest first-level comment of a post. */
export interface CommentPreview {
  id: Id;
  name?: string | null;
  avatar?: string | null;
  content?: string | null;
  picture?: string | null;
}

/** A post as it stands in a feed. */
export interface CommunityPostItem {
  post?: CommunityPost | null;
  user?: CommunityUser | null;
  /** The author's room. */
  live?: { liveStatus?: number | null } | null;
  comment?: CommentPreview | null;
}

export interface PostListQuery {
  pageNo?: number;
  pageSize?: number;
  /** A `PostListType`. */
  postListType?: number;
  param?: { consultType?: number; postLabel?: number; topicId?: Id; rankType?: number };
  /** From the second page on: as the page before gave them, or 0. */
  lastScore?: number;
  lastPostId?: Id;
}

export interface PostListPage {
  records: CommunityPostItem[];
  total: number;
  pageNo: number;
  pageSize: number;
  hasNext: boolean;
  /** Where the next page of the feeds without page numbers begins. */
  lastScore?: number | null;
  lastPostId?: Id | null;
}

async function listPosts(name: string, path: string, query: object): Promise<PostListPage> {
  try {
    const reply = await post<Partial<PostListPage> | null>(path, query);
    const page = reply.content;
    if (!page) {
      logger.error('Invalid API response structure:', reply);
      throw new Error('Invalid API response structure');
    }
    return {
      ...page,
      records: page.records || [],
      total: page.total || 0,
      pageNo: page.pageNo || 1,
      pageSize: page.pageSize || 10,
      hasNext: page.hasNext || false,
      lastScore: page.lastScore || undefined,
      lastPostId: page.lastPostId || undefined,
    };
  } catch (error) {
    logger.error(`${name} error:`, error);
    throw error;
  }
}

export const getCommunityPostsApi = (query: PostListQuery) =>
  listPosts('getCommunityPostsApi', '/lumi-community/post/list', query);

/** The posts that are chosen for youth mode. */
export const getYouthCommunityPostsApi = (query: { pageNo?: number; pageSize?: number }) =>
  listPosts('getYouthCommunityPostsApi', '/lumi-community/post/list/adolescent', query);

/** For the lists of one's own posts, likes and favourites, whose tabs each name their path. */
export const postsApi = (options: RequestOptions) =>
  request<Partial<PageResult<CommunityPostItem>> | null>(options);

export interface PostAction {
  postId: Id;
  /** 1 does it, 2 takes it back. */
  action: 1 | 2;
}

/** No content means that the server did not do it. */
export const postLike = (like: PostAction) => post('/lumi-community/post-action/like', like);

export const postFavorite = (favorite: PostAction) =>
  post('/lumi-community/post-action/favorite', favorite);

export const communityPostLikeApi = async (like: PostAction) => (await postLike(like)).content;

export const communityPostFavoriteApi = async (favorite: PostAction) =>
  (await postFavorite(favorite)).content;

export interface PostPublishState {
  /** A `PublishState`. */
  state: number;
  firstPicture?: string | null;
  failureReason?: string | null;
}

export const getCommunityPostStateApi = (postId: Id) =>
  get<PostPublishState | null>('/lumi-community/post/state', { postId }, { quiet: true });

/** The record of a post that has just been published. */
export const getCommunityPostListItemStateApi = (postId: Id) =>
  get<CommunityPostItem | null>('/lumi-community/post/list-item', { postId }, { quiet: true });

export interface TopicHeader {
  title?: string | null;
  desc?: string | null;
  joinCount?: number | null;
  browseCount?: number | null;
}

export const getCommunityPostTopicApi = (topicId: Id) =>
  get<TopicHeader | null>('/lumi-community/post/topic', { topicId });

export interface TopicQuery {
  searchWords?: string;
  pageNo: number;
  pageSize: number;
}

export const communityTopicsApi = async (query: TopicQuery) =>
  (await post<PageResult<PostTopic> | null>('/lumi-community/post/topics', query)).content;

export interface CommunityPostConfig {
  showFloatingBall?: boolean | null;
  message?: string | null;
}

export const getCommunityPostConfigApi = () =>
  get<CommunityPostConfig | null>('/lumi-community/post/config');

interface ReleaseChoice {
  title?: string | null;
  content?: string | null;
  /** Of its picture. */
  url?: string | null;
}

/** The words of the page on which a kind of post is chosen. */
export interface CommunityReleaseConfig {
  title?: string | null;
  subtitle?: string | null;
  secretTreeHole?: ReleaseChoice | null;
  askHelp?: ReleaseChoice | null;
  dynamics?: ReleaseChoice | null;
}

export const getCommunityReleaseConfigApi = () =>
  get<CommunityReleaseConfig | null>('/lumi-community/post/release/config');

export interface VoteOption {
  optionId: number;
  desc: string;
  /** Its votes so far. */
  num?: number | null;
}

export interface PostVote {
  voteId?: Id | null;
  /** Without one the post has no vote. */
  title?: string | null;
  options?: VoteOption[] | null;
  /** The choice of the user who asks; -1: none yet. */
  selectedOptionId?: number | null;
  /** A `VoteState`. */
  voteState?: number | null;
}

export interface PostDetail {
  user?: CommunityUser | null;
  /** The author's room. */
  live?: { liveStatus?: number | null } | null;
  /** Who asks. */
  loginUser?: CommunityUser | null;
  post?: {
    /** A `PostType`. */
    postType?: number | null;
    title?: string | null;
    content?: string | null;
    topicId?: number | null;
    topicTitle?: string | null;
    imageUrls?: string[] | null;
    /** When it was published, in the server's words. */
    time?: string | null;
    /** The label under the post: an `InquiryType`, its text and its icon. */
    consultType?: number | null;
    consultName?: string | null;
    consultPic?: string | null;
    /** A `VisibilityState`. */
    visibility?: number | null;
    isDelete?: boolean | null;
  } | null;
  vote?: PostVote | null;
  interactionStatus?: {
    likes?: number | null;
    isLike?: number | boolean | null;
    favorites?: number | null;
    isFavorite?: number | boolean | null;
    comments?: number | null;
  } | null;
}

export const getPostDetail = (postId: Id) =>
  get<PostDetail | null>('/lumi-community/post/detail', { postId });

export interface Ballot {
  postId: Id;
  voteId?: Id | null;
  optionId: number;
}

export const postVote = (ballot: Ballot) =>
  post<boolean | null>('/lumi-community/post-action/vote', ballot);

/** Counts a share. */
export const postShare = (postId: Id) =>
  post('/lumi-community/post-action/share', { postId }, { quiet: true });

export const postDelete = (postId: Id) =>
  get<boolean | null>('/lumi-community/post/delete', { postId });
