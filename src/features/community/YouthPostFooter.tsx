import Heart from 'lucide-react-native/icons/heart';
import { useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { formatNumber } from '#/lib/numbers';
import { size } from '#/platform/windowSize';
import { nativeDriver } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { touch } from '#/ui/tokens';
import { LikeBurst } from './LikeBurst';

interface Props {
  /** Likes: youth mode knows no favourites. */
  favoriteCount: number;
  isFavorite: boolean;
  /** Rejects when the like did not reach the server. */
  onLikePress: () => Promise<unknown>;
}

/** The one thing that can be done with a post in youth mode. It shows at once and is taken back if it fails. */
export function YouthPostFooter({ favoriteCount, isFavorite, onLikePress }: Props) {
  const theme = useTheme();
  const [{ isLiked, count }, setShown] = useState({ isLiked: isFavorite, count: favoriteCount });
  const [isBursting, setIsBursting] = useState(false);
  const iconOpacity = useRef(new Animated.Value(1)).current;
  const isSending = useRef(false);

  useEffect(
    () => setShown({ isLiked: isFavorite, count: favoriteCount }),
    [isFavorite, favoriteCount],
  );

  function endBurst() {
    setIsBursting(false);
    Animated.timing(iconOpacity, {
      toValue: 1,
      duration: 200,
      useNativeDriver: nativeDriver,
    }).start();
  }

  async function press() {
    if (isSending.current) return;
    isSending.current = true;
    if (isLiked) endBurst();
    else {
      iconOpacity.setValue(0);
      setIsBursting(true);
    }
    setShown({ isLiked: !isLiked, count: count + (isLiked ? -1 : 1) });
    try {
      await onLikePress();
    } catch {
      // A lost connection has been reported, and a refusal shows in the count.
      setShown({ isLiked, count });
      endBurst();
    } finally {
      isSending.current = false;
    }
  }

  return (
    <View style={styles.row}>
      <Touch
        label={`点赞 ${formatNumber(count)}`}
        aria-pressed={isLiked}
        onPress={press}
        style={styles.like}
      >
        <View>
          <Animated.View style={{ opacity: iconOpacity }}>
            <Heart
              size={size(20)}
              color={isLiked ? theme.danger : theme.second}
              fill={isLiked ? theme.danger : 'none'}
              strokeWidth={1.6}
            />
          </Animated.View>
          {isBursting && <LikeBurst onEnd={endBurst} />}
        </View>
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
