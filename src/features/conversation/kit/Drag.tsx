/*
 * Lets a round button be dragged over a page and springs it to the nearer side on release.
 * `follow` builds the animated position and the gesture handlers once, starting from the stored
 * place; a move sets the position directly, and letting go animates it and stores where it comes
 * to rest. The same gesture also serves as the tap, told apart by how far the finger travelled.
 * React state holds only whether the button is being dragged, so moves do not render again.
 */
import Files from 'lucide-react-native/icons/files';
import { useEffect, useRef, useState } from 'react';
import { Animated, PanResponder, StyleSheet } from 'react-native';
import { anyWay } from '#/platform/swipes';
import { vibrate } from '#/platform/vibration';
import { size, windowHeight, windowWidth } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { getDataSync, setDataSync } from '#/shell/storage';
import { day } from '#/ui/tokens';
import type { Themed } from './types';

const KEY = 'CIRCLE_POSITION';
const SIDE = size(44);
const MARGIN = size(16);
/** Less is a tap. */
const SLACK = 10;

interface Place {
  x: number;
  y: number;
}

function storedPlace(): Place {
  try {
    const place = JSON.parse(getDataSync(KEY) || '{}');
    // With nothing stored, `x` and `y` are undefined and fail this test, so the default place
    // below is used. Text that is no JSON ends there too, after a log entry.
    if (Number.isFinite(place.x) && Number.isFinite(place.y)) return { x: place.x, y: place.y };
  } catch (error) {
    logger.error('Failed to load position', error);
  }
  return { x: MARGIN, y: windowHeight - SIDE - size(100) };
}

/** Where the button comes to rest when the finger lets go at `x`, `y`. */
const restingPlace = ({ x, y }: Place): Place => ({
  x: x > windowWidth / 2 ? windowWidth - SIDE - MARGIN : MARGIN,
  y: Math.min(Math.max(y, MARGIN), windowHeight - SIDE),
});

/** A button that floats over a page, at the side where it was left. */
export function Drag({ onDrag }: Themed & { onDrag?(): void }) {
  const [isHeld, setHeld] = useState(false);
  const tap = useRef(onDrag);
  // The handlers are made once, so they read the callback from this ref to call the latest one.
  tap.current = onDrag;
  const [{ position, panHandlers }] = useState(() => follow(setHeld, () => tap.current?.()));
  useEffect(() => () => position.stopAnimation(), [position]);

  return (
    <Animated.View
      role="button"
      aria-label="档案"
      onAccessibilityTap={onDrag}
      {...panHandlers}
      style={[
        styles.button,
        anyWay,
        { opacity: isHeld ? 0.7 : 1, transform: position.getTranslateTransform() },
      ]}
    >
      <Files size={size(20)} color={day.text} strokeWidth={1.6} />
    </Animated.View>
  );
}

function follow(setHeld: (isHeld: boolean) => void, tap: () => void) {
  const position = new Animated.ValueXY(storedPlace());
  /** Absent until the finger moves: a press alone leaves the button where it is. */
  let finger: Place | undefined;

  function letGo() {
    if (!finger) return;
    // In a window 390 wide, a finger let go at 200 is past the middle of 195 and sends the button
    // to the right side; at 195 it goes left.
    const toValue = restingPlace(finger);
    finger = undefined;
    setHeld(false);
    // The callback also runs when the spring is stopped early, so the resting place is stored even
    // if the page closes or the button is caught midway.
    Animated.spring(position, { toValue, useNativeDriver: false }).start(() =>
      setDataSync(KEY, JSON.stringify(toValue)),
    );
  }

  const { panHandlers } = PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onPanResponderMove(_, { moveX, moveY }) {
      if (!finger) {
        // A spring still running from the last release would pull against the finger.
        position.stopAnimation();
        setHeld(true);
        vibrate(0, 50);
      }
      finger = { x: moveX, y: moveY };
      position.setValue(finger);
    },
    onPanResponderRelease(_, { dx, dy }) {
      letGo();
      // Travel is measured from press to release: 6 across and 7 down is about 9.2 and a tap, 6
      // and 8 is 10 and a drag. `letGo` has run by then, so a slightly shaky tap still settles at
      // the side.
      if (Math.hypot(dx, dy) < SLACK) tap();
    },
    // Another view that asks for the gesture, such as a scrolling list, does not get it. If it is
    // taken away regardless, the button settles without a tap.
    onPanResponderTerminationRequest: () => false,
    onPanResponderTerminate: letGo,
  });
  return { position, panHandlers };
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    top: 0,
    left: 0,
    zIndex: 10,
    width: SIDE,
    height: SIDE,
    borderRadius: SIDE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.8)',
    boxShadow: '0 2px 12px rgba(0, 0, 0, 0.16)',
  },
});
