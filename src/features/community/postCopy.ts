import { useSyncExternalStore } from 'react';
import { reportBuryingPoint } from '#/analytics';
import { type CommunityPost, communityPostFavoriteApi, communityPostLikeApi } from '#/api/posts';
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

/** A post as the user's likes and favourites leave it. */
class PostCopy {
  private readonly listeners = new Set<() => void>();
  /** The last call of each kind that waits or is on its way. */
  private readonly sending: Partial<Record<Kind, Promise<void>>> = {};

  constructor(private post: CommunityPost) {}

  read = () => this.post;

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  /**
   * Shows at once, and is sent after the taps before it. When it fails, the post is again as the
   * server last confirmed it, and this tap rejects with all that wait behind it.
   */
  toggle(kind: Kind) {
    const { flag, count, event, failure, send } = marks[kind];
    const before = { [flag]: this.post[flag], [count]: this.post[count] };
    const turnsOn = this.post[flag] !== 1;
    if (turnsOn) reportBuryingPoint(event, { from: 'post_card' });
    this.change({ [flag]: turnsOn ? 1 : 0, [count]: (this.post[count] ?? 0) + (turnsOn ? 1 : -1) });

    const isSameUser = rememberUser();
    const call = async () => {
      try {
        if (!isSameUser()) throw new Error('The user has left');
        const isDone = await send({ postId: this.post.postId, action: turnsOn ? 1 : 2 });
        if (!isDone) throw new Error('The server refused');
      } catch (error) {
        logger.error(failure, error);
        this.sending[kind] = undefined;
        this.change(before);
        throw error;
      }
    };
    const sent = this.sending[kind]?.then(call) ?? call();
    this.sending[kind] = sent;
    return sent;
  }

  private change(fields: Partial<CommunityPost>) {
    this.post = { ...this.post, ...fields };
    for (const listener of this.listeners) listener();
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
  const { subscribe, read } = copyOf(post);
  return useSyncExternalStore(subscribe, read);
}
