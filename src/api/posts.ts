import { logger } from '#/shell/logger';
import { get, type Id, post } from './calls';

export interface CommunityUser {
  userId: Id;
  nickname?: string | null;
  avatar?: string | null;
}

export interface CommunityPost {
  postId: Id;
  title?: string | null;
  content?: string | null;
  topicTitle?: string | null;
  imageUrls?: string[] | null;
  likes: number;
  /** 1: by the user who asks. */
  isLike: number;
  favorites: number;
  isFavorite: number;
  comments: number;
  createTime: string;
}

/** A post as it stands in a feed. */
export interface CommunityPostItem {
  post?: CommunityPost | null;
  user?: CommunityUser | null;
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

/** The posts that are chosen for youth mode. */
export const getYouthCommunityPostsApi = (query: { pageNo?: number; pageSize?: number }) =>
  listPosts('getYouthCommunityPostsApi', '/lumi-community/post/list/adolescent', query);

/** `action`: 1 likes, 2 takes it back. No content means that the server did not do it. */
export const communityPostLikeApi = async (like: { postId: Id; action: 1 | 2 }) =>
  (await post('/lumi-community/post-action/like', like)).content;

export interface PostDetail {
  user?: CommunityUser | null;
  post?: {
    title?: string | null;
    content?: string | null;
    topicId?: number | null;
    topicTitle?: string | null;
    imageUrls?: string[] | null;
    /** When it was published, in the server's words. */
    time?: string | null;
    isDelete?: boolean | null;
  } | null;
  interactionStatus?: { likes?: number | null; isLike?: number | boolean | null } | null;
}

export const getPostDetail = (postId: Id) =>
  get<PostDetail | null>('/lumi-community/post/detail', { postId });
