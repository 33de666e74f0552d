/*
 * Draws an advertisement picture over the whole screen with a skip button that counts down. A
 * one-second ticker lowers the count and, at zero, runs the same callback as the button. The
 * component never hides itself: its owner has to stop drawing it in that callback, and unmounting
 * runs the cleanup that `runEvery` returned.
 */
import { useEffect, useRef, useState } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import type { SplashAdInfo } from '#/api/home';
import { runEvery } from '#/platform/backgroundTimer';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, night } from '#/ui/tokens';

const SECONDS = 3;

interface Props {
  adData: SplashAdInfo;
  /** The seconds are over, or the person does not want to wait. */
  onSkip: () => void;
  onPress: () => void;
}

/** Lies over whatever the start shows, and goes by itself. */
export function SplashAd({ adData, onSkip, onPress }: Props) {
  const [countdown, setCountdown] = useState(SECONDS);
  // The ticker is set up once and its closure would see only the first `countdown`, so the current
  // number is kept here.
  const left = useRef(SECONDS);
  // Renewed at each drawing, so that the ticker calls the latest `onSkip` and not the one from the
  // first drawing.
  const leave = useRef(onSkip);
  leave.current = onSkip;

  useEffect(
    () =>
      runEvery(1000, () => {
        left.current -= 1;
        // The label reads 3, 2, 1; the third tick brings 0 and leaves instead of showing it.
        if (left.current > 0) setCountdown(left.current);
        else leave.current();
      }),
    [],
  );

  return (
    <View style={styles.page}>
      <Pressable role="link" aria-label="广告" style={StyleSheet.absoluteFill} onPress={onPress}>
        <Image
          source={{ uri: adData.cachedImage || adData.pic }}
          resizeMode="cover"
          style={styles.picture}
        />
      </Pressable>
      <Touch style={styles.skip} hitSlop={size(8)} onPress={onSkip}>
        <Text size={14} tone="onAction">
          跳过 {countdown}
        </Text>
      </Touch>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, zIndex: 200, backgroundColor: night.page },
  picture: { width: '100%', height: '100%' },
  skip: {
    position: 'absolute',
    top: size(60),
    right: size(16),
    height: size(32),
    paddingHorizontal: size(14),
    justifyContent: 'center',
    borderRadius: size(16),
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: `${day.card}66`,
    backgroundColor: 'rgba(25, 24, 34, 0.5)',
  },
});
