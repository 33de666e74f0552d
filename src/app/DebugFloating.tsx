/*
 * A round button above the pages that tells a tap from a drag. A touch first clears hasMoved; once
 * it has gone further than TAP, the responder takes the gesture, moves the button and at release
 * springs it to a side. `position` is what is drawn, `place` where the button rests and `base`
 * where the running drag began.
 */
import { useEffect, useRef } from 'react';
import { Animated, PanResponder, StyleSheet, type View } from 'react-native';
import { anyWay, ignoreClicks } from '#/platform/swipes';
import { size, windowHeight, windowWidth } from '#/platform/windowSize';
import { nativeDriver } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';

const diameter = size(60);
const TAP = 10;
const right = windowWidth - diameter;
const bottom = windowHeight - diameter;

/** Opens the developers' page. It can be dragged out of the way and settles at the nearer side. */
export function DebugFloating({ onPress }: { onPress: () => void }) {
  const position = useRef(new Animated.ValueXY({ x: right, y: size(100) })).current;
  const place = useRef({ x: right, y: size(100) });
  /** Where the drag counts from. */
  const base = useRef(place.current);
  const view = useRef<View>(null);
  const hasMoved = useRef(false);
  // A function is passed, not the flag's value, so that the flag is read when the click comes,
  // after the drag has set it.
  useEffect(() => ignoreClicks(view.current, () => hasMoved.current), []);

  const drag = useRef(
    PanResponder.create({
      // Asked at the start of a touch, before the button inside. Answering false leaves the press
      // to that button; the question serves to clear the flag.
      onStartShouldSetPanResponderCapture() {
        hasMoved.current = false;
        return false;
      },
      onPanResponderGrant() {
        hasMoved.current = true;
        position.setValue(base.current);
      },
      onMoveShouldSetPanResponder(_, { dx, dy }) {
        // Once the drag is granted, `base` must stay put, or the distance would be added twice.
        if (hasMoved.current) return false;
        // The responder counts from 0 once it has the gesture, but the finger has come this far.
        base.current = { x: place.current.x + dx, y: place.current.y + dy };
        // The larger distance counts: 10 across and 10 up is still a tap, 11 either way a drag.
        return Math.max(Math.abs(dx), Math.abs(dy)) > TAP;
      },
      onPanResponderMove: (_, { dx, dy }) =>
        position.setValue({ x: base.current.x + dx, y: base.current.y + dy }),
      onPanResponderRelease: (_, { dx, dy }) => {
        // In a window 375 wide with a button of 60, an x of 150 is below 187.5 and goes to 0,
        // while 225 goes to 315. A y of -100 becomes 0.
        const x = base.current.x + dx < windowWidth / 2 ? 0 : right;
        const y = Math.min(Math.max(base.current.y + dy, 0), bottom);
        // Set to the target at once, so a new drag counts from there even while the spring is
        // running.
        place.current = { x, y };
        Animated.spring(position, {
          toValue: place.current,
          useNativeDriver: nativeDriver,
        }).start();
      },
      onPanResponderTerminationRequest: () => false,
    }),
  ).current;

  return (
    <Animated.View
      ref={view}
      {...drag.panHandlers}
      style={[styles.place, anyWay, { transform: position.getTranslateTransform() }]}
    >
      <Touch onPress={onPress} style={styles.button}>
        <Text size={10} bold tone="onAction">
          DEBUG
        </Text>
      </Touch>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', left: 0, top: 0, zIndex: 1000 },
  button: {
    width: diameter,
    height: diameter,
    borderRadius: diameter / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(33, 32, 54, 0.7)',
    boxShadow: '0 4px 12px rgba(0, 0, 0, 0.25)',
  },
});
