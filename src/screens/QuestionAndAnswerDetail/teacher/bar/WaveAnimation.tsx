/*
 * Draws a strip of bars that slides to the left while `isMoving` is set.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { size, windowWidth } from '#/platform/windowSize';
import { InFront } from '#/ui/InFront';
import { Moving } from '#/ui/Moving';
import { day, fade } from '#/ui/tokens';

const BAR = size(2);
const GAP = size(4);

/**
 * Heights run from `size(6)` to `size(20)` and are drawn once, when the module loads, so a new
 * render does not change the pattern.
 */
const heights = Array.from({ length: 80 }, () => size(6 + Math.floor(Math.random() * 15)));
const row = [...heights, ...heights];
const rowWidth = row.length * (BAR + GAP);

/**
 * Ends with the row's right edge at the window's: 160 bars of 6 make 960, so a window of 375 gives
 * an x of -585.
 */
const frames = [
  { at: 0, x: 0 },
  { at: 1, x: windowWidth - rowWidth },
];

/** Shows that a recording runs; it does not follow the voice. */
export const WaveAnimation = memo(({ isMoving }: { isMoving: boolean }) => (
  <View style={styles.strip} aria-hidden>
    <InFront when={isMoving}>
      <Moving frames={frames} to={1} ms={60_000} loop style={styles.row}>
        {row.map((height, index) => (
          <View key={index} style={[styles.bar, { height }]} />
        ))}
      </Moving>
    </InFront>
  </View>
));

const styles = StyleSheet.create({
  strip: { height: size(40), marginBottom: size(8), justifyContent: 'center', overflow: 'hidden' },
  row: { width: rowWidth, flexDirection: 'row', alignItems: 'center', gap: GAP },
  bar: { width: BAR, borderRadius: BAR / 2, backgroundColor: fade(day.action, 0.35) },
});
