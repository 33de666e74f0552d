/*
 * Lets a row be dragged sideways and settles it open or closed on release. A drag first mounts the
 * actions, then moves the animated values directly, without a render for each step, and at the end
 * hands over to `glide`. The actions are unmounted again when a closing movement has run to its
 * end.
 */
import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { onLetGo, sideways } from '#/platform/swipes';
import { size } from '#/platform/windowSize';
import { useSidewaysDrag } from './hooks/useSidewaysDrag';

export interface SwipeCellHandle {
  /** Does nothing to a closed row. */
  closeCell(): void;
}

interface Props {
  ref?: Ref<SwipeCellHandle>;
  content: ReactNode;
  /** What a drag to the left uncovers. */
  deleteButton: ReactNode;
  /** How wide that is, in points. */
  rightDistance?: number;
  /**
   * Called on release, before the row has come to rest.
   */
  onOpen?: () => void;
  /**
   * Replaces the default bottom margin instead of adding to it.
   */
  containerWrapStyle?: StyleProp<ViewStyle>;
  rightWrapStyle?: StyleProp<ViewStyle>;
}

/** A row of a list that hides its actions behind its right end. */
export function SwipeCell({
  ref,
  content,
  deleteButton,
  rightDistance = 70,
  onOpen,
  containerWrapStyle = styles.row,
  rightWrapStyle,
}: Props) {
  const offset = useRef(new Animated.Value(0)).current;
  const opacity = useRef(new Animated.Value(0)).current;
  const isOpen = useRef(false);
  // A long list would otherwise draw twice as much, and keyboards would reach what is out of sight.
  const [isUncovered, setUncovered] = useState(false);

  // `isOpen` changes before the movement starts, so `closeCell` can already turn back a row that
  // is still opening. A closing that is interrupted reports `finished` as false, and the actions
  // stay mounted for the movement that took over.
  function glide(open: boolean) {
    isOpen.current = open;
    const movement = { useNativeDriver: false };
    Animated.parallel([
      Animated.spring(offset, { toValue: open ? -rightDistance : 0, ...movement }),
      Animated.timing(opacity, { toValue: open ? 1 : 0, duration: 300, ...movement }),
    ]).start(({ finished }) => finished && !open && setUncovered(false));
  }
  const closeCell = () => {
    if (isOpen.current) glide(false);
  };
  useImperativeHandle(ref, () => ({ closeCell }), [rightDistance]);

  const drag = useSidewaysDrag({
    begin: () => setUncovered(true),
    follow(way: number) {
      offset.setValue(way);
      // With a distance of 70, a drag of -35 gives 0.5; from -70 on it stays at 1.
      opacity.setValue(Math.min(Math.abs(way) / rightDistance, 1));
    },
    letGo(way: number) {
      // More than half the distance opens: with 70, -36 does and -35 springs back.
      const open = way < -rightDistance / 2;
      glide(open);
      if (open) onOpen?.();
    },
  });

  return (
    <View style={[containerWrapStyle, sideways]} {...drag}>
      {isUncovered && (
        <Animated.View
          style={[styles.actions, { width: rightDistance, opacity }, rightWrapStyle]}
          {...onLetGo(closeCell)}
        >
          {deleteButton}
        </Animated.View>
      )}
      <Animated.View style={{ transform: [{ translateX: offset }] }}>{content}</Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { marginBottom: size(8) },
  actions: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: 0,
    borderTopRightRadius: 5,
    borderBottomRightRadius: 5,
    overflow: 'hidden',
  },
});
