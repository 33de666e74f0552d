/*
 * Shows a card with the progress of a post, which slides in and, unless the post is still
 * uploading, leaves after a pause. One animated value from 0 to 1 drives both opacity and offset.
 * Each change of state cancels the running timer and animation and starts the cycle again.
 */
import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { PublishState } from '#/api/postCodes';
import type { PostPublishState } from '#/api/posts';
import { size } from '#/platform/windowSize';
import { useSteady } from '#/ui/hooks/useSteady';
import { nativeDriver } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { day, fade } from '#/ui/tokens';

const texts: Record<number, [first: string, second?: string]> = {
  [PublishState.UPLOADING]: ['正在上传中...⌛\uFE0F'],
  [PublishState.PUBLISHED]: ['发布成功！🎉', '发帖内容可在我的动态查看～'],
  [PublishState.REJECTED]: ['发布失败！⚠\uFE0F', '审核未通过，涉及违规内容，请检查后重新发布'],
};

const STAYS = 5000;

interface Props extends Pick<PostPublishState, 'state' | 'firstPicture'> {
  /** It has slid away, five seconds after the post was published or rejected. */
  onHide: () => void;
}

/** How a released post is getting on; nothing for a state without words. Its page places it. */
export function PostStateBar({ state, firstPicture, onHide }: Props) {
  const [shown] = useState(() => new Animated.Value(0));
  // The effect depends on `state` alone, so the callback is reached through this object and a new
  // `onHide` doesn't restart the timer.
  const latest = useSteady({ onHide });

  useEffect(() => {
    const slide = (toValue: number, easing: typeof Easing.cubic) =>
      Animated.timing(shown, { toValue, easing, duration: 400, useNativeDriver: nativeDriver });
    // `finished` is false when the slide was interrupted, so a card that gets a new state halfway
    // out doesn't report itself hidden.
    const hide = () =>
      slide(0, Easing.in(Easing.cubic)).start(({ finished }) => finished && latest.onHide());
    slide(1, Easing.out(Easing.cubic)).start();
    // An upload has no known end, so its card stays until the state changes.
    const timer = state === PublishState.UPLOADING ? undefined : setTimeout(hide, STAYS);
    return () => {
      clearTimeout(timer);
      // The value stays where it stopped, and the next slide starts from there: from 0.4 the card
      // rises to 1 without a jump.
      shown.stopAnimation();
    };
  }, [state]);

  // This return has to come after the hooks, which must run in the same order on every render.
  const [first, second] = texts[state] ?? [];
  if (!first) return null;
  // At 0.5 the card is half opaque and 10 above its place.
  const translateY = shown.interpolate({ inputRange: [0, 1], outputRange: [-20, 0] });
  return (
    <Animated.View
      role="status"
      style={[styles.card, { opacity: shown, transform: [{ translateY }] }]}
    >
      {firstPicture ? <Image source={firstPicture} style={styles.picture} /> : null}
      <View style={styles.lines}>
        <Text size={12} bold>
          {first}
        </Text>
        {second && (
          <Text size={12} tone="second" numberOfLines={1}>
            {second}
          </Text>
        )}
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  card: {
    height: size(60),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(10),
    paddingHorizontal: size(14),
    borderRadius: size(12),
    backgroundColor: day.card,
    boxShadow: `0 4px 20px ${fade(day.text, 0.16)}`,
  },
  picture: { width: size(36), height: size(36), borderRadius: size(4) },
  lines: { flex: 1 },
});
