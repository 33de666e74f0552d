/*
 * Keeps a floating window under the finger and sends it to the nearer side when the finger lets
 * go. One drag object is made per mount and holds the gesture's state outside React, so a move
 * changes the animated position without a new render. Touch start, capture, grant, move and
 * release run in that order, and each relies on what the one before it stored.
 */
import { useEffect, useRef, useState } from 'react';
import { Animated, PanResponder } from 'react-native';
import { size, windowSize } from '#/platform/windowSize';
import { useInsets } from '#/ui/Screen';

export const WINDOW_SIDE = 108;
/** Less is a tap. */
const SLACK = 6;

/**
 * The upper bound is applied last, so it wins if the two ever cross.
 */
const within = (value: number, least: number, most: number) =>
  Math.min(Math.max(value, least), most);

/**
 * A finger may take the window from 0 to `right`, but it comes to rest only at `minX` or `maxX`.
 */
function limitsOf({ top, bottom }: { top: number; bottom: number }) {
  const right = windowSize.width - WINDOW_SIDE;
  return {
    right,
    minX: size(8),
    maxX: right - size(8),
    top,
    maxTranslateY: windowSize.height - bottom - WINDOW_SIDE - size(50),
  };
}

/** Where the small window is, and how it follows a finger. It starts at the right, above the buttons of pages. */
export function useWindowDrag() {
  const insets = useInsets();
  // The drag is created once, so it reads the insets through this ref; captured directly, they
  // would stay those of the first render.
  const latest = useRef(insets);
  latest.current = insets;
  const [drag] = useState(() => createDrag(() => limitsOf(latest.current)));
  // Leaving the page in the middle of a spring must not leave the animation running.
  useEffect(() => () => drag.position.stopAnimation(), []);
  return drag;
}

function createDrag(limits: () => ReturnType<typeof limitsOf>) {
  let start = { x: limits().maxX, y: limits().maxTranslateY - size(130) };
  const position = new Animated.ValueXY(start);
  let dragged = false;
  /** The finger had come so far when the window began to follow; the toolkit counts from there. */
  let slack = { dx: 0, dy: 0 };

  function placeAt({ dx, dy }: typeof slack) {
    const { right, top, maxTranslateY } = limits();
    return {
      x: within(start.x + slack.dx + dx, 0, right),
      y: within(start.y + slack.dy + dy, top, maxTranslateY),
    };
  }

  // Only x is animated; the height stays where the finger left it. With a window 400 wide, `right`
  // is 292: a left edge at 145 goes to `minX`, one at 146 to `maxX`.
  function snap(way: typeof slack) {
    const { right, minX, maxX } = limits();
    const toValue = placeAt(way).x < right / 2 ? minX : maxX;
    Animated.spring(position.x, { toValue, useNativeDriver: false }).start();
  }

  const { panHandlers } = PanResponder.create({
    // Clears the last gesture's flag at each new touch, but leaves the touch to the views inside.
    // `wasDragged` therefore still answers for a drag after its release, until the next touch.
    onStartShouldSetPanResponderCapture() {
      dragged = false;
      return false;
    },
    onMoveShouldSetPanResponderCapture(_, { dx, dy }) {
      // Frozen once the drag has begun. A first move of (5, 5) measures about 7.07, passes `SLACK`
      // and is added in `placeAt`, so the window does not lag behind the finger by that distance.
      if (!dragged) slack = { dx, dy };
      return Math.hypot(dx, dy) > SLACK;
    },
    onPanResponderGrant() {
      dragged = true;
      // The window may be caught in the middle of a spring; the next drag starts from where it
      // really is, not from where it was heading.
      position.stopAnimation((here) => {
        start = here;
      });
    },
    onPanResponderMove: (_, way) => position.setValue(placeAt(way)),
    onPanResponderRelease: (_, way) => snap(way),
    // A gesture that is taken away ends like a release, or the window would stay between the
    // sides.
    onPanResponderTerminate: (_, way) => snap(way),
    onPanResponderTerminationRequest: () => false,
  });
  return { position, panHandlers, wasDragged: () => dragged };
}
