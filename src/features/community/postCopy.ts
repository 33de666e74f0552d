import { useSyncExternalStore } from 'react';
import { reportBuryingPoint } from '#/analytics';
import type { Id } from '#/api/calls';
import { type CommunityPost, communityPostFavoriteApi, communityPostLikeApi } from '#/api/posts';
import { isSameId } from '#/lib/ids';
import { rememberUser } from '#/session/user';
import { logger } from '#/shell/logger';

const marks = {
  like: {
    flag: 'isLike',
    count: 'likes',
    event: 'post_card_like_click',
    failure: 'Like action failed:',
    send: communityPostLikeApi,
  },
  favorite: {
    flag: 'isFavorite',
    count: 'favorites',
    event: 'post_card_collect_click',
    failure: 'Favorite action failed:',
    send: communityPostFavoriteApi,
  },
} as const;

type Kind = keyof typeof marks;

/** The post with the user's mark, or without it. */
function marked(post: CommunityPost, kind: Kind, isOn: boolean) {
  const { flag, count } = marks[kind];
  if ((post[flag] === 1) === isOn) return post;
  return { ...post, [flag]: isOn ? 1 : 0, [count]: (post[count] ?? 0) + (isOn ? 1 : -1) };
}

/** What was confirmed on the posts' own pages, in its order. */
const notes: { postId: Id; kind: Kind; isOn: boolean }[] = [];
const listeners = new Set<() => void>();
const tell = () => {
  for (const listener of listeners) listener();
};

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** For the post's own page, once the server has agreed: the cards that are there take it over. */
export function noteMark(postId: Id, kind: Kind, isOn: boolean) {
  notes.push({ postId, kind, isOn });
  tell();
}

/** A post as the user's likes and favourites leave it. */
class PostCopy {
  /** The last call of each kind that waits or is on its way. */
  private readonly sending: Partial<Record<Kind, Promise<void>>> = {};

  /** How many of the notes it has taken over. Those before it are in the server's object. */
  private noted = notes.length;

  constructor(private post: CommunityPost) {}

  read = () => {
    for (const { postId, kind, isOn } of notes.slice(this.noted))
      if (isSameId(postId, this.post.postId)) this.post = marked(this.post, kind, isOn);
    this.noted = notes.length;
    return this.post;
  };

  /**
   * Shows at once, and is sent after the taps before it. When it fails, the post is again as the
   * server last confirmed it, and this tap rejects with all that wait behind it.
   */
  toggle(kind: Kind) {
    const { flag, count, event, failure, send } = marks[kind];
    const post = this.read();
    const turnsOn = post[flag] !== 1;
    if (turnsOn) reportBuryingPoint(event, { from: 'post_card' });
    this.change(marked(post, kind, turnsOn));

    const isSameUser = rememberUser();
    const call = async () => {
      try {
        if (!isSameUser()) throw new Error('The user has left');
        const isDone = await send({ postId: this.post.postId, action: turnsOn ? 1 : 2 });
        if (!isDone) throw new Error('The server refused');
      } catch (error) {
        logger.error(failure, error);
        this.sending[kind] = undefined;
        this.change({ [flag]: post[flag], [count]: post[count] });
        throw error;
      }
    };
    const sent = this.sending[kind]?.then(call) ?? call();
    this.sending[kind] = sent;
    return sent;
  }

  private change(fields: Partial<CommunityPost>) {
    this.post = { ...this.post, ...fields };
    tell();
  }
}

/** Kept with the server's object: a list drops cards and makes them anew, a refresh brings new objects. */
const copies = new WeakMap<CommunityPost, PostCopy>();

export function copyOf(post: CommunityPost) {
  const copy = copies.get(post) ?? new PostCopy(post);
  copies.set(post, copy);
  return copy;
}

export function usePostCopy(post: CommunityPost) {
  return useSyncExternalStore(subscribe, copyOf(post).read);
}
