import type { PostComment } from '#/api/comments';
import type { Person, State } from '../server/state';
import { type Comment, commentsOf, type Post, writerOf } from '../world/posts';
import { notify } from './messages';
import { timeText } from './views';

const DELETE = 1;
const COMPLAIN = 2;

const likesOf = ({ likedBy, otherLikes = 0 }: Comment) => otherLikes + likedBy.length;

export const mayDelete = ({ userId }: Person, post: Post, comment: Comment) =>
  userId === comment.authorId || userId === post.authorId;

export const repliesTo = (state: State, post: Post, { id }: Comment) =>
  commentsOf(state, post).filter(({ parentId }) => parentId === id);

export function commentView(
  state: State,
  viewer: Person,
  post: Post,
  comment: Comment,
): PostComment {
  const { id, authorId, toUserId, content, picture, likedBy } = comment;
  return {
    id,
    user: writerOf(state, viewer, post, authorId),
    toUser: toUserId ? writerOf(state, viewer, post, toUserId) : null,
    content,
    imageUrl: picture,
    commentTime: timeText(comment.createdAt).slice(5),
    likes: likesOf(comment),
    isLike: Number(likedBy.includes(viewer.userId)),
    isAuthor: authorId === post.authorId,
    isAuthorLike: Number(likedBy.includes(post.authorId)),
    actionList: [
      ...(mayDelete(viewer, post, comment) ? [DELETE] : []),
      ...(authorId === viewer.userId ? [] : [COMPLAIN]),
    ],
  };
}

interface Written extends Pick<Comment, 'content' | 'isByHand'> {
  picture?: string;
  /** A comment of either level. */
  answered?: Comment;
}

/** Keeps a comment and tells whom it concerns. */
export function addComment(state: State, writer: Person, post: Post, written: Written) {
  const { answered, picture = '', ...rest } = written;
  const comment: Comment = {
    id: state.nextId(),
    postId: post.postId,
    parentId: answered ? answered.parentId || answered.id : 0,
    toUserId: answered?.parentId ? answered.authorId : undefined,
    authorId: writer.userId,
    picture,
    createdAt: Date.now(),
    likedBy: [],
    isDelete: false,
    ...rest,
  };
  state.world.comments.push(comment);
  notify(state, writer, { kind: 'comment', post, comment, answered });
  return comment;
}

export function setCommentLike(state: State, person: Person, comment: Comment, isOn: boolean) {
  comment.likedBy = comment.likedBy.filter((userId) => userId !== person.userId);
  if (!isOn) return;
  comment.likedBy.push(person.userId);
  notify(state, person, { kind: 'likeComment', comment });
}

const KEPT_LISTINGS = 100;
const listings = new WeakMap<Post, Map<string, Comment[]>>();

/**
 * A post's first-level comments, the pinned one and then the most liked first, as they stood when
 * this listing began: a like in between would else move a comment from page to page.
 */
export function listingOf(state: State, post: Post, name: string, pinnedId: number) {
  const kept = listings.get(post) ?? new Map<string, Comment[]>();
  listings.set(post, kept);
  const isPinned = ({ id }: Comment) => Number(id === pinnedId);
  const listing =
    kept.get(name) ??
    commentsOf(state, post)
      .filter(({ parentId }) => !parentId)
      .reverse()
      .sort((one, other) => isPinned(other) - isPinned(one) || likesOf(other) - likesOf(one));
  kept.set(name, listing);
  if (kept.size > KEPT_LISTINGS) kept.delete(kept.keys().next().value!);
  return listing;
}

/** The page behind a comment, which may have been deleted since; the first behind an unknown one. */
export function pageAfter(all: Comment[], lastId: unknown, pageSize: number) {
  const start = all.findIndex(({ id }) => id === Number(lastId)) + 1;
  const rest = all.slice(start).filter(({ isDelete }) => !isDelete);
  return { page: rest.slice(0, pageSize), haveNextPage: rest.length > pageSize };
}
