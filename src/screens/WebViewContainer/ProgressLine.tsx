/*
 * Draws a thin line that suggests progress while a page loads. A load starts it small and lets it
 * creep on ever more slowly; the end of the load fills it and fades it out. One effect, run
 * whenever loading changes, drives both animated values.
 */
import { useEffect, useRef } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';
import { nativeDriver } from '#/ui/styling';
import { useTheme } from '#/ui/theme';

/** How long the line takes to get nearly to the end; pages don't tell how far they are. */
const USUAL_LOAD = 6000;

export function ProgressLine({ loading }: { loading: boolean }) {
  const theme = useTheme();
  // Kept in refs so that the same values live through all renders. This one is the filled part of
  // the width, from 0 to 1.
  const share = useRef(new Animated.Value(0)).current;
  const opacity = useRef(new Animated.Value(0)).current;

  useEffect(() => {
    const move = (value: Animated.Value, toValue: number, duration: number) =>
      Animated.timing(value, {
        toValue,
        duration,
        easing: Easing.out(Easing.cubic),
        useNativeDriver: nativeDriver,
      });
    // The previous load left the line full and invisible, so a new one has to reset both values
    // first.
    if (loading) {
      share.setValue(0.05);
      opacity.setValue(1);
    }
    // It stops at 0.9, leaving a rest to fill once the load is really over: 150 ms to the end,
    // then 200 ms to fade. Mounted without a load, it runs unseen, as the opacity is still 0.
    const movement = loading
      ? move(share, 0.9, USUAL_LOAD)
      : Animated.sequence([move(share, 1, 150), move(opacity, 0, 200)]);
    movement.start();
    // Stops the old movement before the next one takes over the same value.
    return () => movement.stop();
  }, [loading]);

  return (
    <Animated.View
      pointerEvents="none"
      style={[
        styles.line,
        { backgroundColor: theme.action, opacity, transform: [{ scaleX: share }] },
      ]}
    />
  );
}

/**
 * Scaling from the left edge looks like growing, and unlike the width a transform can be animated
 * by the native driver.
 */
const styles = StyleSheet.create({
  line: {
    position: 'absolute',
    zIndex: 1,
    top: 0,
    left: 0,
    right: 0,
    height: 2,
    transformOrigin: 'left',
  },
});
