/*
 * Animates a clipping window between no height and the measured height of its children. The
 * children are mounted on opening, measured by onLayout, and unmounted once a closing movement has
 * run to its end.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

/** Opens to the height of its content, and closes again. */
export function Unfolding({ open, children }: { open: boolean; children: ReactNode }) {
  const [height, setHeight] = useState(0);
  const [isClosed, setIsClosed] = useState(true);
  const part = useRef(new Animated.Value(0)).current;

  useEffect(() => {
    if (!height) return;
    if (open) setIsClosed(false);
    const movement = Animated.timing(part, {
      toValue: open ? 1 : 0,
      duration: 300,
      useNativeDriver: false,
    });
    // A movement that is stopped reports finished as false, so a closing cut short by a new
    // opening does not unmount the children.
    movement.start(({ finished }) => finished && setIsClosed(!open));
    return () => movement.stop();
  }, [open, height]);

  if (isClosed && !open) return null;
  return (
    <Animated.View style={[styles.window, { height: Animated.multiply(part, height) }]}>
      <View
        style={styles.content}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      >
        {children}
      </View>
    </Animated.View>
  );
}

/**
 * Out of the flow, the content keeps its full height inside a window of height 0 and can be
 * measured there.
 */
const styles = StyleSheet.create({
  window: { overflow: 'hidden' },
  content: { position: 'absolute', top: 0, left: 0, right: 0 },
});
