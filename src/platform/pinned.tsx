import { useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import type { PinnedProps, ScrollListener } from './pinned.types';

export const PinningScrollView = Animated.ScrollView;

/** `onScroll` is for the `PinningScrollView`. Only the first `listener` is kept. */
export function usePinning(listener: ScrollListener) {
  const [pinning] = useState(() => {
    const offset = new Animated.Value(0);
    const onScroll: ScrollListener = Animated.event(
      [{ nativeEvent: { contentOffset: { y: offset } } }],
      { useNativeDriver: true, listener },
    );
    return { offset, onScroll };
  });
  return pinning;
}

/** Lies over the scrolled content, as its last child, and moves with it until it comes to `stop`. */
export function Pinned({ offset, top, stop, children }: PinnedProps<Animated.Value>) {
  const from = Math.max(top - stop, 1);
  const translateY = offset.interpolate({
    inputRange: [0, from, from + 1],
    outputRange: [0, 0, 1],
  });
  return (
    <Animated.View style={[styles.bar, { top, transform: [{ translateY }] }]}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({ bar: { position: 'absolute', left: 0, right: 0 } });
