import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, PanResponder, StyleSheet, View } from 'react-native';
import { anyWay } from '#/platform/swipes';
import { onWheel } from '#/platform/wheel';
import { size } from '#/platform/windowSize';
import { gradient } from '../styling';
import { Text } from '../Text';
import { useTheme } from '../theme';
import { fade } from '../tokens';
import { useGlide } from './glide';
import { useKeys } from './keys';

const ROW = size(40);
/** Above and below the chosen one. */
const BESIDE = 2;
const HEIGHT = (2 * BESIDE + 1) * ROW;

/** A finger that moved less than this has tapped. */
const TAP = 6;
/** The speed of a finger is that of its last moments: one that rested before it left flings nothing. */
const LAST_MOMENTS = 100;

/** Wheels side by side, with the band in which the chosen rows stand. */
export function Wheels({ children }: { children: ReactNode }) {
  const { card, field } = useTheme();
  const shade = (angle: number) =>
    gradient(`linear-gradient(${angle}deg, ${card}, ${fade(card, 0)})`);
  return (
    <View style={styles.wheels}>
      <View style={[styles.band, { backgroundColor: field }]} />
      {children}
      <View style={[styles.shade, { top: 0 }, shade(180)]} />
      <View style={[styles.shade, { bottom: 0 }, shade(0)]} />
    </View>
  );
}

interface Props {
  /** What it sets, for those who can't see it. */
  label: string;
  count: number;
  /** The text of a row. */
  text: (index: number) => string;
  index: number;
  /** Called as soon as it is known where the wheel will come to rest. */
  onChange: (index: number) => void;
}

/**
 * One column to turn by finger, mouse, mouse wheel or keyboard, within `Wheels`. It draws only the
 * rows in sight, however many there are.
 */
export function Wheel({ label, count, text, index, onChange }: Props) {
  const view = useRef<View>(null);
  const glide = useGlide({ count, index, onChange });
  const latest = useRef(glide);
  latest.current = glide;
  const pan = useRef(panOf(latest)).current;
  const keys = useKeys({ count, text, choose: glide.choose, step: glide.step });

  useEffect(() => turnByMouse(view.current, latest), []);

  const first = Math.max(0, glide.middle - BESIDE - 1);
  const end = Math.min(count, glide.middle + BESIDE + 2);
  const rows = Array.from({ length: Math.max(0, end - first) }, (_, offset) => first + offset);
  return (
    <View
      ref={view}
      role="slider"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={count - 1}
      aria-valuenow={index}
      aria-valuetext={text(index)}
      accessible
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) =>
        glide.step(nativeEvent.actionName === 'increment' ? 1 : -1)
      }
      style={[styles.wheel, anyWay]}
      {...pan.panHandlers}
      {...keys}
    >
      <Animated.View
        pointerEvents="none"
        style={[styles.rows, { transform: [{ translateY: Animated.multiply(glide.place, -ROW) }] }]}
      >
        {rows.map((row) => (
          <Text
            key={row}
            size={17}
            center
            numberOfLines={1}
            tone={row === glide.middle ? 'text' : 'third'}
            style={[styles.row, { top: row * ROW }]}
          >
            {text(row)}
          </Text>
        ))}
      </Animated.View>
    </View>
  );
}

type Latest = { current: ReturnType<typeof useGlide> };

function panOf(glide: Latest) {
  let held = 0;
  let touched = 0;
  let moves: { dy: number; at: number }[] = [];
  const lately = () => moves.filter(({ at }) => at > Date.now() - LAST_MOMENTS);

  return PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onPanResponderTerminationRequest: () => false,
    onPanResponderGrant({ nativeEvent }) {
      held = glide.current.hold();
      touched = nativeEvent.locationY;
      moves = [];
    },
    onPanResponderMove(_, { dy }) {
      moves = [...lately(), { dy, at: Date.now() }];
      glide.current.follow(held - dy / ROW);
    },
    onPanResponderRelease(_, { dy }) {
      if (Math.abs(dy) < TAP) {
        return glide.current.choose(held + Math.floor(touched / ROW) - BESIDE);
      }
      const [first] = lately();
      const seconds = first ? (Date.now() - first.at) / 1000 : 0;
      glide.current.release(first && seconds ? (first.dy - dy) / ROW / seconds : 0);
    },
    onPanResponderTerminate: () => glide.current.release(0),
  });
}

/** A notch of a mouse wheel moves one row; a touchpad moves as far as the fingers do. */
function turnByMouse(view: View | null, glide: Latest) {
  let rest: ReturnType<typeof setTimeout> | undefined;
  const stop = onWheel(view, ({ down }) => {
    clearTimeout(rest);
    if (Math.abs(down) >= ROW) return glide.current.step(Math.sign(down));
    glide.current.follow(glide.current.hold() + down / ROW);
    rest = setTimeout(() => glide.current.release(0), 100);
  });
  return () => {
    clearTimeout(rest);
    stop();
  };
}

const styles = StyleSheet.create({
  wheels: { height: HEIGHT, flexDirection: 'row' },
  band: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: BESIDE * ROW,
    height: ROW,
    borderRadius: size(12),
  },
  shade: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: BESIDE * ROW,
    pointerEvents: 'none',
  },
  wheel: { flex: 1, height: HEIGHT, overflow: 'hidden', cursor: 'grab' as 'auto' },
  rows: { position: 'absolute', left: 0, right: 0, top: BESIDE * ROW },
  row: { position: 'absolute', left: 0, right: 0, height: ROW, lineHeight: ROW },
});
