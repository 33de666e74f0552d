import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatNumber } from '#/lib/numbers';
import { size } from '#/platform/windowSize';
import { useOneAtATime } from '#/ui/hooks/useOneAtATime';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { touch } from '#/ui/tokens';
import { LikeBurst, useLikeBurst } from './LikeBurst';

interface Props {
  /** Likes: youth mode knows no favourites. */
  favoriteCount: number;
  isFavorite: boolean;
  /** Rejects when the like did not reach the server. */
  onLikePress: () => Promise<unknown>;
}

/** The one thing that can be done with a post in youth mode. It shows at once and is taken back if it fails. */
export function YouthPostFooter({ favoriteCount, isFavorite, onLikePress }: Props) {
  const [{ isLiked, count }, setShown] = useState({ isLiked: isFavorite, count: favoriteCount });
  const burst = useLikeBurst();
  const oneAtATime = useOneAtATime();

  useEffect(
    () => setShown({ isLiked: isFavorite, count: favoriteCount }),
    [isFavorite, favoriteCount],
  );

  async function press() {
    if (isLiked) burst.end();
    else burst.play();
    setShown({ isLiked: !isLiked, count: count + (isLiked ? -1 : 1) });
    try {
      await onLikePress();
    } catch {
      // A lost connection has been reported, and a refusal shows in the count.
      setShown({ isLiked, count });
      burst.end();
    }
  }

  return (
    <View style={styles.row}>
      <Touch
        label={`点赞 ${formatNumber(count)}`}
        aria-pressed={isLiked}
        onPress={() => oneAtATime(press)}
        style={styles.like}
      >
        <LikeBurst burst={burst} isLiked={isLiked} />
        <Text tone={isLiked ? 'danger' : 'second'}>{formatNumber(count)}</Text>
      </Touch>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'flex-end' },
  like: {
    minWidth: touch,
    minHeight: touch,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: size(6),
  },
});
