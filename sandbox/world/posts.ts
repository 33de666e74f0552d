import { FollowStatus, LiveStatus, PostType, UserType, VisibilityState } from '#/api/postCodes';
import type { CommunityUser } from '#/api/posts';
import { consultantById } from '../data/consultants';
import { openLiveOf } from '../rooms/records';
import type { Person, State } from '../server/state';
import { followStatus, isFollowing } from './follows';
import { pageLink } from './links';

/** A like or a favourite. */
export interface Mark {
  userId: string;
  at: number;
}

export interface Face {
  name: string;
  avatar: string;
}

export interface Vote {
  title: string;
  /** `voters` are user ids; `otherVotes` came from people who are not here. */
  options: { optionId: number; desc: string; voters: string[]; otherVotes: number }[];
}

export interface Post {
  postId: number;
  /** Never given out as it is: `writerOf` says who wrote. */
  authorId: string;
  /** A `PostType`. */
  type: number;
  /** A `VisibilityState`. */
  visibility: number;
  /** Stands in no feed: it is for youth mode, or explains the word of birth charts that is its title. */
  shelf?: 'youth' | 'term';
  /** An author who is none of our people. */
  byline?: Face;
  /** Under which a tree-hole post appears. */
  alias?: Face;
  title: string;
  content: string;
  /** 0: none. */
  topicId: number;
  imageUrls: string[];
  vote?: Vote;
  /** The tool of the attached reading; 0: none. */
  consultType: number;
  /** That reading as JSON text. It holds birth data, and is never given out. */
  tool?: string;
  /** The square's tab: 1 cards, 2 charts, 3 birth charts, 5 psychology; 0: none. */
  label: number;
  createdAt: number;
  /** When the review ends; until then the post is uploading. */
  publishedAt: number;
  isRejected: boolean;
  isDelete: boolean;
  likedBy: Mark[];
  savedBy: Mark[];
  /** By people who are not here. */
  otherLikes: number;
  otherFavorites: number;
  /** A played reader followed its author for it, which happens once to each. */
  hasWonFan?: boolean;
}

export interface Comment {
  id: number;
  postId: number;
  /** The first-level comment that it stands under; 0: it is one itself. */
  parentId: number;
  /** Never given out as it is: `writerOf` says who wrote. */
  authorId: string;
  content: string;
  picture: string;
  createdAt: number;
  /** User ids. */
  likedBy: string[];
  /** By people who are not here. */
  otherLikes?: number;
  /** Of an answer to a reply: who wrote that. Never given out as it is. */
  toUserId?: string;
  /** It came from a phone, so a played author may answer it. */
  isByHand?: boolean;
  isDelete: boolean;
}

export interface Topic {
  topicId: number;
  title: string;
  desc: string;
  browseCount: number;
}

declare module '../server/state' {
  interface World {
    /** In no order; deleted, rejected and private ones too. */
    communityPosts: Post[];
    /** Oldest first. */
    comments: Comment[];
    topics: Topic[];
    /** How long a released post is uploading. */
    reviewSeconds: number;
  }
}

/** A public dynamic post of this moment, but for what is given. */
export function newPost(given: Partial<Post> & Pick<Post, 'postId' | 'authorId'>): Post {
  const { createdAt = Date.now() } = given;
  return {
    type: PostType.DYNAMIC,
    visibility: VisibilityState.PUBLIC,
    title: '',
    content: '',
    topicId: 0,
    imageUrls: [],
    consultType: 0,
    label: 0,
    createdAt,
    publishedAt: createdAt,
    isRejected: false,
    isDelete: false,
    likedBy: [],
    savedBy: [],
    otherLikes: 0,
    otherFavorites: 0,
    ...given,
  };
}

export const isTreeHole = ({ type }: Post) => type === PostType.ANONYMOUS;

export const isPublished = (post: Post) =>
  !post.isDelete && !post.isRejected && post.publishedAt <= Date.now();

/** The first rule: who may see a post. Blocks hide nothing. */
export function maySee(state: State, viewer: Person | undefined, post: Post) {
  if (!isPublished(post)) return false;
  if (post.visibility === VisibilityState.PUBLIC || post.authorId === viewer?.userId) return true;
  if (!viewer || post.visibility !== VisibilityState.FANS_ONLY) return false;
  return isFollowing(state, viewer, { userId: post.authorId });
}

/** Belongs to nobody, and differs from post to post. */
const aliasIdOf = ({ postId }: Post) => String(900_000_000 + postId);

/** Whether somebody appears under the post's alias there: its author in the tree hole. */
export const isAliased = (post: Post, userId: string) =>
  isTreeHole(post) && userId === post.authorId;

const unreachable = (userId: string, userType: number, face?: Face): CommunityUser => ({
  userId,
  nickname: face?.name ?? '用户已注销',
  avatar: face?.avatar ?? '',
  userType,
  followStatus: FollowStatus.CANNOT_FOLLOW,
  aiUser: '',
  liveStatus: LiveStatus.NOT_LIVE,
});

/**
 * The second rule: who wrote a post, or with `userId` something under it, as they are now. The
 * author of a tree-hole post is its alias to everybody, also to themselves.
 */
export function writerOf(
  state: State,
  viewer: Person | undefined,
  post: Post,
  userId = post.authorId,
): CommunityUser {
  if (isAliased(post, userId)) return unreachable(aliasIdOf(post), UserType.REGULAR, post.alias);
  if (post.byline && userId === post.authorId) return unreachable(userId, 0, post.byline);
  return userOf(state, viewer, userId);
}

/** Somebody under their own name. For whatever belongs to a post, ask `writerOf`. */
export function userOf(state: State, viewer: Person | undefined, userId: string): CommunityUser {
  const person = state.byId(userId);
  const master = person ? undefined : consultantById(userId);
  const writer = person ?? master;
  if (!writer || person?.leaving) return unreachable(userId, 0);
  return {
    userId,
    nickname: writer.nickname,
    avatar: writer.avatar,
    userType: person?.userType ?? UserType.CONSULTANT,
    followStatus:
      viewer && viewer !== person
        ? followStatus(state, viewer, { userId })
        : FollowStatus.CANNOT_FOLLOW,
    aiUser: master ? pageLink('TalentIndex', { masterUserId: userId }) : '',
    liveStatus: openLiveOf(state, userId) ? LiveStatus.LIVE : LiveStatus.NOT_LIVE,
  };
}

/** Whatever state it is in, and whoever asks: see `maySee` before giving anything of it out. */
export const postById = ({ world }: State, postId: unknown) =>
  world.communityPosts.find((post) => post.postId === Number(postId));

export function visiblePost(state: State, viewer: Person, postId: unknown) {
  const post = postById(state, postId);
  return post && maySee(state, viewer, post) ? post : undefined;
}

/** What the feeds choose from for this viewer, the newest first. */
export const feedPosts = (state: State, viewer?: Person) =>
  state.world.communityPosts
    .filter((post) => !post.shelf && maySee(state, viewer, post))
    .sort((one, other) => other.publishedAt - one.publishedAt || other.postId - one.postId);

export const topicById = ({ world }: State, topicId: unknown) =>
  world.topics.find((topic) => topic.topicId === Number(topicId));

/** Both levels, oldest first, without the deleted ones. */
export const commentsOf = ({ world }: State, { postId }: Post) =>
  world.comments.filter((comment) => comment.postId === postId && !comment.isDelete);

export const likeCount = ({ otherLikes, likedBy }: Post) => otherLikes + likedBy.length;
export const favoriteCount = ({ otherFavorites, savedBy }: Post) => otherFavorites + savedBy.length;

export const markOf = (marks: Mark[], { userId }: Person) =>
  marks.find((mark) => mark.userId === userId);

/** Gives or takes back a like or a favourite, and tells whether that changed anything. */
export function setMark(post: Post, kind: 'likedBy' | 'savedBy', person: Person, isOn: boolean) {
  const mark = markOf(post[kind], person);
  if (Boolean(mark) === isOn) return false;
  if (isOn) post[kind].push({ userId: person.userId, at: Date.now() });
  else post[kind] = post[kind].filter((other) => other !== mark);
  return true;
}

/** Somebody's posts and what they received. The tree hole counts in their own eyes only. */
export function postCounts(state: State, viewer: Person, authorId: string) {
  const posts = feedPosts(state, viewer).filter(
    (post) => post.authorId === authorId && (viewer.userId === authorId || !isTreeHole(post)),
  );
  return {
    dynamics: posts.length,
    likeAndFavorite: posts.reduce((sum, post) => sum + likeCount(post) + favoriteCount(post), 0),
  };
}
