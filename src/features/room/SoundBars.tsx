import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { type Frame, Moving } from '#/ui/Moving';

/** Of the whole height, bar by bar. */
const shares = [0.45, 1, 0.6, 0.85];
const BAR = size(3);
const GAP = size(2);
const WAVE = shares.length * (BAR + GAP);

const passing: Frame[] = [
  { at: 0, x: 0 },
  { at: 1, x: -WAVE },
];

/**
 * Says that somebody is on the air; it does not follow a voice. Lists show it on every card, so it
 * is a single movement: two equal waves pass behind a window as wide as one.
 */
export const SoundBars = ({ color, height }: { color: string; height: number }) => (
  <View style={styles.window} aria-hidden>
    <Moving frames={passing} to={1} ms={1400} loop style={styles.waves}>
      {[...shares, ...shares].map((share, index) => (
        <View
          key={index}
          style={[styles.bar, { height: size(height * share), backgroundColor: color }]}
        />
      ))}
    </Moving>
  </View>
);

const styles = StyleSheet.create({
  window: { width: WAVE - GAP, overflow: 'hidden' },
  waves: { width: 2 * WAVE, flexDirection: 'row', alignItems: 'center', gap: GAP },
  bar: { width: BAR, borderRadius: BAR / 2 },
});
