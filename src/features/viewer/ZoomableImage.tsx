/*
 * Shows one picture that fingers and the wheel enlarge, move and leave for the next. `scale`, `x`
 * and `y` place it from the centre of its page, while `position`, shared by all pages, moves the
 * whole row. The gestures write these values in worklets and the style follows without a render.
 * When the fingers lift, the picture settles within its limits and `position` springs to a whole
 * page. React state holds only the loading state and the picture's proportions.
 */
import { Image } from 'expo-image';
import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withDecay,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { onWheel } from '#/platform/wheel';
import {
  clamp,
  draggedSideways,
  MAX_SCALE,
  type Place,
  restingPage,
  room,
  scaled,
} from './movement';

interface Props {
  uri: string;
  /** Which page this is, and the last one. */
  index: number;
  last: number;
  /** The page in the middle of the screen; between two pages a fraction. The fingers move it. */
  position: SharedValue<number>;
  width: number;
  height: number;
  /** From one page to the next. */
  step: number;
  onPress: () => void;
  /** Offered once the picture has loaded. */
  onLongPress?: () => void;
}

/**
 * `overshootClamping` stops a spring at its target, so no page swings past its place.
 */
const spring = { mass: 1, stiffness: 260, damping: 32, overshootClamping: true };
const DOUBLE_TAP_SCALE = 2.5;

/** One page: a picture as wide as the screen, which the fingers enlarge, move and leave for the next. */
export function ZoomableImage({
  uri,
  index,
  last,
  position,
  width,
  height,
  step,
  onPress,
  onLongPress,
}: Props) {
  const [aspectRatio, setAspectRatio] = useState(1);
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading');
  const page = useRef<View>(null);

  // The height at scale 1: a picture of 1000 by 2000 has the ratio 0.5 and is 780 tall at a width
  // of 390.
  const tall = width / aspectRatio;
  const scale = useSharedValue(1);
  const x = useSharedValue(0);
  const y = useSharedValue(0);
  // Where the pinch was last, from the centre of the page; its end needs the point again.
  const fingers = useSharedValue({ x: 0, y: 0 });
  const touched = useSharedValue({ x: 0, y: 0 });
  // `x` and `y` are the translation at the last event; `sideways` and `fromEdge` are settled at
  // the start and hold for the whole drag.
  const drag = useSharedValue({ x: 0, y: 0, sideways: false, fromEdge: false });

  /** Whole again; a picture taller than the screen shows its upper end. */
  const rest = () => {
    'worklet';
    scale.value = 1;
    x.value = 0;
    // The greatest offset `fitted` allows; moving down that far brings the upper end into view.
    y.value = room(tall, 1, height);
  };
  // Runs again once the real proportions are known or the area changes, as the old offset would no
  // longer fit.
  useEffect(rest, [tall, height]);
  useAnimatedReaction(
    () => Math.abs(position.value - index) >= 1,
    (isAway) => {
      // A full page away it is out of sight, so nobody sees the jump.
      if (isAway) rest();
    },
  );

  const place = (): Place => {
    'worklet';
    return { scale: scale.value, x: x.value, y: y.value };
  };
  /** The nearest place without black where the picture could be. */
  const fitted = (wanted: Place): Place => {
    'worklet';
    // The limits depend on the scale, which passes through unchanged; callers bring it into range
    // first.
    const sides = room(width, wanted.scale, width);
    const ends = room(tall, wanted.scale, height);
    return {
      scale: wanted.scale,
      x: clamp(wanted.x, -sides, sides),
      y: clamp(wanted.y, -ends, ends),
    };
  };
  const moveTo = (next: Place) => {
    'worklet';
    scale.value = withTiming(next.scale, { duration: 220 });
    x.value = withTiming(next.x, { duration: 220 });
    y.value = withTiming(next.y, { duration: 220 });
  };

  const pan = Gesture.Pan()
    .onBegin((event) => {
      touched.value = { x: event.absoluteX, y: event.absoluteY };
    })
    .onStart((event) => {
      const right = event.absoluteX - touched.value.x;
      const down = event.absoluteY - touched.value.y;
      drag.value = {
        // What the finger has gone until now told a drag from a tap; taking it over would be a jump.
        x: event.translationX,
        y: event.translationY,
        sideways: Math.abs(right) > Math.abs(down),
        fromEdge: Math.abs(x.value) >= room(width, scale.value, width) - 1,
      };
    })
    .onUpdate((event) => {
      const { x: beforeX, y: beforeY, sideways } = drag.value;
      // Translations count from the start of the gesture: 30 after 24 is a step of 6.
      const right = event.translationX - beforeX;
      const down = event.translationY - beforeY;
      drag.value = { ...drag.value, x: event.translationX, y: event.translationY };
      if (event.numberOfPointers > 1) {
        // With more fingers the pan runs beside the pinch and moves freely; the limits return at
        // the end.
        x.value += right;
        y.value += down;
        return;
      }
      const sides = room(width, scale.value, width);
      if (sideways) {
        // How far the row is from this page, in pixels: on page 2 at position 2.25 with a step of
        // 406 it is -101.5. The new movement is shared between picture and row, then turned back
        // into pages.
        const pushed = (index - position.value) * step;
        const next = draggedSideways(x.value, sides, pushed, right);
        x.value = next.x;
        position.value = index - next.pushed / step;
      } else {
        // A drag that began up or down never turns the page, so its sideways part stops at the
        // edge.
        x.value = clamp(x.value + right, -sides, sides);
      }
      // Otherwise a tall picture would slide up or down while its page is turned.
      if (sideways && scale.value === 1) return;
      const ends = room(tall, scale.value, height);
      // Beyond the limits it follows at a third: 12 pixels of the finger move it by 4.
      const isBeyond = Math.abs(y.value) > ends;
      if (ends > 0) y.value += isBeyond ? down / 3 : down;
    })
    .onEnd((event) => {
      const { sideways, fromEdge } = drag.value;
      // In pages per second, and reversed since a finger going left raises `position`: -812 at a
      // step of 406 gives 2. A drag that began away from the edge counts as 0, so a fling inside
      // an enlarged picture has no speed for turning.
      const speed = sideways && fromEdge ? -event.velocityX / step : 0;
      const target = restingPage(position.value, index, speed, last);
      position.value = withSpring(target, { ...spring, velocity: speed });

      const now = place();
      // The end of the pinch brings back such a scale together with the place; springs from here
      // would work against it.
      if (now.scale < 1 || now.scale > MAX_SCALE) return;
      const near = fitted(now);
      const sides = room(width, now.scale, width);
      const ends = room(tall, now.scale, height);
      // Outside its limits it springs back; inside, it glides on to the edge, but only if this
      // page stays.
      if (near.x !== now.x) x.value = withSpring(near.x, spring);
      else if (sides && target === index)
        x.value = withDecay({ velocity: event.velocityX, clamp: [-sides, sides] });
      if (near.y !== now.y) y.value = withSpring(near.y, spring);
      else if (ends && !(sideways && now.scale === 1))
        y.value = withDecay({ velocity: event.velocityY, clamp: [-ends, ends] });
    });

  const pinch = Gesture.Pinch()
    .onChange((event) => {
      const isBeyond = scale.value < 1 || scale.value > MAX_SCALE;
      // Beyond the limits the change is damped: 1.2 becomes about 1.08.
      const next = scale.value * event.scaleChange ** (isBeyond ? 0.4 : 1);
      fingers.value = { x: event.focalX - width / 2, y: event.focalY - height / 2 };
      const moved = scaled(place(), next, fingers.value);
      scale.value = moved.scale;
      x.value = moved.x;
      y.value = moved.y;
    })
    .onEnd(() => {
      // First the scale returns to its range around the last point of the pinch, then the place is
      // fitted to that scale.
      moveTo(fitted(scaled(place(), clamp(scale.value, 1, MAX_SCALE), fingers.value)));
    });

  const doubleTap = Gesture.Tap()
    .numberOfTaps(2)
    .maxDelay(250)
    .onEnd((event) => {
      const at = { x: event.x - width / 2, y: event.y - height / 2 };
      moveTo(fitted(scaled(place(), scale.value > 1.01 ? 1 : DOUBLE_TAP_SCALE, at)));
    });
  // `Exclusive` below lets it wait until a second tap is ruled out, or a double tap would also
  // call `onPress`.
  const tap = Gesture.Tap().maxDuration(500).runOnJS(true).onEnd(onPress);
  const longPress = Gesture.LongPress()
    .minDuration(500)
    .enabled(state === 'loaded' && Boolean(onLongPress))
    .runOnJS(true)
    .onStart(() => onLongPress?.());

  // The handler closes over the sizes, so it is registered anew when they change.
  useEffect(() => {
    let lastSideways = 0;
    return onWheel(page.current, ({ right, down, isPinch, ...at }) => {
      const now = place();
      const isSideways = Math.abs(right) > Math.abs(down);
      if (isSideways && now.scale === 1) {
        // One swipe on a touchpad is many turns in a row, and one page.
        const isNew = Date.now() - lastSideways > 150;
        // Renewed by each turn: events at 0, 100 and 200 ms turn one page, the next at 400 ms
        // another.
        lastSideways = Date.now();
        if (isNew) position.value = withSpring(clamp(index + Math.sign(right), 0, last), spring);
        return;
      }
      // A picture longer than the screen scrolls, as pages do.
      const scrolls = !isPinch && (isSideways || tall > height);
      // An exponential makes equal turns cancel out: without a pinch, -100 enlarges by about 1.22
      // and 100 shrinks by about 0.82.
      const factor = Math.exp(-down * (isPinch ? 0.01 : 0.002));
      const near = fitted(
        scrolls
          ? { ...now, x: now.x - right, y: now.y - down }
          : scaled(now, clamp(now.scale * factor, 1, MAX_SCALE), at),
      );
      scale.value = near.scale;
      x.value = near.x;
      y.value = near.y;
    });
  }, [tall, width, height, last]);

  // The layout is `MAX_SCALE` times too large, so the scale is divided by it. Moving comes before
  // scaling, which keeps `x` and `y` in screen pixels.
  const placed = useAnimatedStyle(() => ({
    transform: [
      { translateX: x.value },
      { translateY: y.value },
      { scale: scale.value / MAX_SCALE },
    ],
  }));

  return (
    <GestureDetector
      gesture={Gesture.Race(
        Gesture.Simultaneous(pan, pinch),
        longPress,
        Gesture.Exclusive(doubleTap, tap),
      )}
    >
      <View
        ref={page}
        collapsable={false}
        // A browser lets a click follow the finger; it would press what a long press has opened.
        onTouchEnd={(event) => event.preventDefault()}
        style={[styles.page, { width, height }]}
      >
        {state !== 'failed' && (
          <Animated.View
            pointerEvents="none"
            style={[
              {
                // Laid out as large as it can become: phones thin a picture out to its layout.
                width: width * MAX_SCALE,
                height: tall * MAX_SCALE,
                opacity: state === 'loaded' ? 1 : 0,
              },
              placed,
            ]}
          >
            <Image
              source={uri}
              contentFit="contain"
              priority="high"
              cachePolicy="memory-disk"
              loading="eager"
              style={styles.picture}
              onLoad={({ source }) => {
                // Without both sizes the ratio stays 1, as a zero would make the height useless.
                if (source.width && source.height) setAspectRatio(source.width / source.height);
                setState('loaded');
              }}
              onError={() => setState('failed')}
            />
          </Animated.View>
        )}
        {state === 'loading' && (
          <View style={styles.waiting} pointerEvents="none">
            <ActivityIndicator size="large" color="#FFFFFF" />
          </View>
        )}
      </View>
    </GestureDetector>
  );
}

/**
 * `overflow` cuts an enlarged picture off at its page, or it would cover its neighbours.
 */
const styles = StyleSheet.create({
  page: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  picture: { width: '100%', height: '100%' },
  waiting: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
