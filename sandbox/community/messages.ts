import type { CommunityMessageCount } from '#/api/community';
import type { Person, State } from '../server/state';
import type { Comment, Post } from '../world/posts';

/** What one person does that another hears of. */
export type Deed =
  | { kind: 'follow'; followedId: string }
  | { kind: 'like' | 'favorite'; post: Post }
  | { kind: 'likeComment'; comment: Comment }
  /** `answered` is the comment, of either level, that it replies to. */
  | { kind: 'comment'; post: Post; comment: Comment; answered?: Comment };

/** Holds ids only: people, posts and comments are told as they are when it is read. */
export interface Message {
  id: number;
  kind: Deed['kind'];
  at: number;
  /** Never given out as it is: `writerOf` says who it was. */
  actorId: string;
  readerId: string;
  postId?: number;
  /** The reader's own comment, which was liked or answered. */
  commentId?: number;
  /** What the actor wrote. */
  actionCommentId?: number;
}

export type News = Omit<CommunityMessageCount, 'seconds'>;

declare module '../server/state' {
  interface World {
    /** Oldest first, with rising ids. */
    communityMessages: Message[];
  }
  interface Person {
    /** New community messages of each kind. */
    news: News;
  }
}

/** The list in which each kind is read. */
export const listOf: Record<Deed['kind'], keyof News> = {
  like: 'likesAndFavorites',
  favorite: 'likesAndFavorites',
  likeComment: 'likesAndFavorites',
  follow: 'newFollows',
  comment: 'comments',
};

/** Who hears of a deed, and what it is about. */
export function addressed(deed: Deed): Omit<Message, 'id' | 'at' | 'actorId'> {
  const { kind } = deed;
  switch (kind) {
    case 'follow':
      return { kind, readerId: deed.followedId };
    case 'likeComment': {
      const { authorId, postId, id } = deed.comment;
      return { kind, readerId: authorId, postId, commentId: id };
    }
    case 'comment':
      return {
        kind,
        readerId: (deed.answered ?? deed.post).authorId,
        postId: deed.post.postId,
        commentId: deed.answered?.id,
        actionCommentId: deed.comment.id,
      };
    default:
      return { kind, readerId: deed.post.authorId, postId: deed.post.postId };
  }
}

const subject = ['kind', 'readerId', 'postId', 'commentId', 'actionCommentId'] as const;

/**
 * Tells whom a deed concerns. Nobody hears of their own, and a like or a follow that is taken back
 * and given again is told once.
 */
export function notify(state: State, actor: Person, deed: Deed) {
  const about = addressed(deed);
  const reader = state.byId(about.readerId);
  if (!reader || reader.userId === actor.userId) return;
  const messages = state.world.communityMessages;
  const isTold = messages.some(
    (told) => told.actorId === actor.userId && subject.every((key) => told[key] === about[key]),
  );
  if (isTold) return;
  messages.push({ ...about, id: state.nextId(), at: Date.now(), actorId: actor.userId });
  reader.news[listOf[deed.kind]] += 1;
}
