/*
 * Keeps the user's like and favourite for one post. useMark does the work for both, and the table
 * gives it the request, the word for the messages and the event to report. A toggle asks the
 * server first, and then changes the state and notes the mark for the post's copies elsewhere.
 */
import { useEffect, useRef, useState } from 'react';
import { reportBuryingPoint } from '#/analytics';
import type { Id } from '#/api/calls';
import { type PostDetail, postFavorite, postLike } from '#/api/posts';
import { noteMark } from '#/features/community/postCopy';
import { rememberUser } from '#/session/user';
import { showToast } from '#/shell/toast';
import { useOneAtATime } from '#/ui/hooks/useOneAtATime';

const marks = {
  like: { send: postLike, name: '点赞', event: 'post_card_like_click' },
  favorite: { send: postFavorite, name: '收藏', event: 'post_card_collect_click' },
};

function useMark(postId: Id, kind: keyof typeof marks, isOn: boolean, count: number) {
  const { send, name, event } = marks[kind];
  const [mark, setMark] = useState({ isOn, count });
  const [loading, setLoading] = useState(false);
  // The post comes after the first render, so the marks start as off and 0 and are set here when
  // it arrives. The dependencies are plain values, so a render with the same ones does not undo a
  // tap.
  useEffect(() => setMark({ isOn, count }), [isOn, count]);
  // The picture viewer keeps the function that it was opened with.
  const latest = useRef(mark);
  latest.current = mark;
  const alone = useOneAtATime();

  async function turn() {
    const wanted = !latest.current.isOn;
    // Taken before the request, so that a mark is not noted for somebody else if the user changes
    // while it is on its way.
    const isSameUser = rememberUser();
    setLoading(true);
    // A failed request becomes null, which keeps it apart from a refusal, a reply without content.
    const reply = await send({ postId, action: wanted ? 1 : 2 }).catch(() => null);
    setLoading(false);
    if (reply && !reply.content) {
      showToast(reply.errorMsg || `${name}失败`);
      return false;
    }
    if (reply) {
      // Counts from the state at that moment: 12 becomes 13 when turned on and 11 when turned off.
      setMark(({ count }) => ({ isOn: wanted, count: count + (wanted ? 1 : -1) }));
      if (isSameUser()) noteMark(postId, kind, wanted);
    } else showToast(`${name}失败，请稍后再试！`);
    if (wanted) reportBuryingPoint(event, { from: 'post_detail' });
    return Boolean(reply);
  }

  async function toggle() {
    // A refusal, a failure and a tap while another is running all give something falsy, and so all
    // reject.
    if (!(await alone(turn))) throw new Error('Nothing came of the tap');
  }
  return { ...mark, loading, toggle };
}

/**
 * The user's like and favourite, which change once the server has agreed. A toggle rejects when
 * nothing came of it, also while the one before is on its way: the picture viewer goes by that.
 */
export function useLikeAndFavorite(postId: Id, given: PostDetail['interactionStatus']) {
  const liked = useMark(postId, 'like', Boolean(given?.isLike), given?.likes ?? 0);
  const saved = useMark(postId, 'favorite', Boolean(given?.isFavorite), given?.favorites ?? 0);
  return {
    isLike: liked.isOn,
    likes: liked.count,
    loadingLike: liked.loading,
    toggleLike: liked.toggle,
    isFavorite: saved.isOn,
    favorites: saved.count,
    loadingFavorite: saved.loading,
    toggleFavorite: saved.toggle,
  };
}

export type PostMarks = ReturnType<typeof useLikeAndFavorite>;
