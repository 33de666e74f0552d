/*
 * Counts down on animation frames and draws the rest as an arc around the seconds, or around
 * `children` if given. Nothing is called at zero: the owner has to time what follows.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';

/**
 * The circumference for the radius of 40, about 251.3. With 2 of 5 seconds left the offset is
 * 150.8, so 100.5 of the ring stays drawn.
 */
const ROUND = 2 * Math.PI * 40;

/** A ring that empties in `time` seconds, by a clock of its own: its frames draw nothing else anew. */
export function CircularProgress({ time = 5, children }: { time?: number; children?: ReactNode }) {
  const [left, setLeft] = useState(time);

  useEffect(() => {
    let start: number | undefined;
    let frame = requestAnimationFrame(function step(now) {
      // Time counts from the first frame, not from mounting.
      start ??= now;
      const rest = Math.max(0, time - (now - start) / 1000);
      setLeft(rest);
      if (rest > 0) frame = requestAnimationFrame(step);
    });
    // `frame` is replaced at each step, so this cancels the one still pending.
    return () => cancelAnimationFrame(frame);
  }, [time]);

  return (
    <View role="timer" style={styles.ring}>
      {left > 0 && (
        <Svg width="100%" height="100%" viewBox="0 0 84 84" style={StyleSheet.absoluteFill}>
          <Circle
            cx={42}
            cy={42}
            r={40}
            fill="none"
            stroke="#FFFFFF"
            strokeWidth={2}
            strokeLinecap="round"
            strokeDasharray={ROUND}
            strokeDashoffset={ROUND - (left / time) * ROUND}
            transform="rotate(-90 42 42)"
          />
        </Svg>
      )}
      {children ?? (
        <Text size={18} bold tone="onAction">
          {Math.ceil(left)}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  ring: { width: size(84), height: size(84), alignItems: 'center', justifyContent: 'center' },
});
