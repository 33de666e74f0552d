import { useIsFocused } from '@react-navigation/native';
import { memo, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { Lottie } from '#/platform/lottie';
import { size } from '#/platform/windowSize';
import { gradient } from '#/ui/styling';
import { fade, night } from '#/ui/tokens';

/** The screen that the animations are made for. */
const MADE_FOR = { width: 375, height: 812 };

/** The night sky, and over it the day's animation, enlarged until it leaves no bands. */
export const Backdrop = memo(function Backdrop({ lottieUrl }: { lottieUrl?: string | null }) {
  const [scale, setScale] = useState(1);
  // Below a reading it would take its share of every frame, and nobody sees it.
  const speed = useIsFocused() ? 1 : 0;

  function handleLayout({ nativeEvent: { layout } }: LayoutChangeEvent) {
    if (!layout.width || !layout.height) return;
    const shares = [layout.width / MADE_FOR.width, layout.height / MADE_FOR.height];
    setScale(Math.max(...shares) / Math.min(...shares));
  }

  return (
    <View onLayout={handleLayout} style={[StyleSheet.absoluteFill, styles.sky]}>
      {lottieUrl ? (
        <Lottie
          source={lottieUrl}
          loop
          speed={speed}
          style={[StyleSheet.absoluteFill, { transform: [{ scale }] }]}
        />
      ) : null}
      <View style={styles.shade} />
    </View>
  );
});

const styles = StyleSheet.create({
  sky: {
    overflow: 'hidden',
    ...gradient(`radial-gradient(130% 58% at 50% 45%, #462693, #271D4E 55%, ${night.page})`),
  },
  shade: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: size(200),
    ...gradient(`linear-gradient(to bottom, ${fade(night.page, 0)}, ${fade(night.page, 0.6)})`),
  },
});
