import { useRef, useState } from 'react';
import type { Id } from '#/api/calls';
import { communityPostLikeApi } from '#/api/posts';
import { rememberUser } from '#/session/user';
import { noteMark } from './postCopy';

interface Likes {
  likes: number;
  isLiked: boolean;
}

/**
 * The likes of a post as the user leaves them. They start anew with every other `source`, the
 * server's record. `toggleLike` rejects when nothing came of it, also while another one is on its
 * way, so that whoever has already shown the change takes it back.
 */
export function useLike(postId: Id, source: object, { likes, isLiked }: Likes) {
  const [own, setOwn] = useState({ source, likes, isLiked });
  const current = own.source === source ? own : { source, likes, isLiked };
  // The picture viewer keeps the function that it was opened with.
  const latest = useRef(current);
  latest.current = current;
  const isSending = useRef(false);

  async function toggleLike() {
    if (isSending.current) throw new Error('The like before is still being sent');
    isSending.current = true;
    const before = latest.current;
    const isSameUser = rememberUser();
    try {
      const done = await communityPostLikeApi({ postId, action: before.isLiked ? 2 : 1 });
      if (!done) throw new Error('The server refused the like');
      const isLiked = !before.isLiked;
      setOwn({ ...before, isLiked, likes: before.likes + (isLiked ? 1 : -1) });
      if (isSameUser()) noteMark(postId, 'like', isLiked);
    } finally {
      isSending.current = false;
    }
  }

  return { likes: current.likes, isLiked: current.isLiked, toggleLike };
}
