/*
 * Shows the like count of a comment and lets the user like it or take the like back. Count and
 * heart are local state, started from the props and overwritten when these change. A tap sends the
 * wanted end state, and the answer moves both.
 */
import Heart from 'lucide-react-native/icons/heart';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { Id } from '#/api/calls';
import { commentLike } from '#/api/comments';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { useOneAtATime } from '#/ui/hooks/useOneAtATime';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';
import { likeCountFormat } from '../counts';
import { useDetailParams } from '../params';

interface Props {
  commentId: Id;
  count: number;
  isLike: number;
}

/** A comment's likes. They change by the server's answer, not by the tap. */
export function Like({ commentId, count, isLike }: Props) {
  const { postId } = useDetailParams();
  const [likes, setLikes] = useState(count);
  const [isLiked, setLiked] = useState(isLike === 1);
  useEffect(() => setLikes(count), [count]);
  useEffect(() => setLiked(isLike === 1), [isLike]);
  const alone = useOneAtATime();

  async function handleLike() {
    // Names the wanted state, 1 for liked and 2 for not, instead of a toggle. If the answer is
    // lost, the next tap sends the same wish again and cannot undo it.
    const wish = { commentId, postId, likeType: isLiked ? 2 : 1 } as const;
    const reply = await commentLike(wish).catch(() => null);
    // A rejected request and a refusal end alike: a toast, with heart and count unchanged.
    if (!reply?.success) return showToast('点赞失败,请稍后再试');
    const likeType = reply.content?.likeType;
    setLiked(likeType === 1);
    // Counts from the latest value: at 3 an answer of 1 gives 4, and a later 2 gives 3 again.
    setLikes((before) => before + (likeType === 2 ? -1 : 1));
  }

  const text = likeCountFormat(likes);
  return (
    <Touch
      label={`点赞 ${text}`}
      aria-pressed={isLiked}
      onPress={() => alone(handleLike)}
      style={styles.like}
    >
      <Heart
        size={size(16)}
        strokeWidth={1.7}
        color={isLiked ? day.danger : day.third}
        fill={isLiked ? day.danger : 'none'}
      />
      <Text size={11} tone={isLiked ? 'danger' : 'third'}>
        {text}
      </Text>
    </Touch>
  );
}

const styles = StyleSheet.create({
  like: { width: touch, height: touch, alignItems: 'center', paddingTop: size(2) },
});
