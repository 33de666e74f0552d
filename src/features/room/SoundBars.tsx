import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { type Frame, Moving } from '#/ui/Moving';

/** Each bar swells at its own moment of the round. */
const swell = (peak: number): Frame[] => [
  { at: 0, opacity: 0.45, scale: 0.6 },
  { at: peak, opacity: 1, scale: 1 },
  { at: 1, opacity: 0.45, scale: 0.6 },
];

const bars = [
  { share: 0.6, frames: swell(0.2) },
  { share: 1, frames: swell(0.4) },
  { share: 0.75, frames: swell(0.6) },
  { share: 0.9, frames: swell(0.8) },
];

/** Says that somebody is on the air; it does not follow a voice. */
export function SoundBars({ color, height }: { color: string; height: number }) {
  return (
    <View style={styles.row} aria-hidden>
      {bars.map(({ share, frames }) => (
        <Moving
          key={share}
          frames={frames}
          to={1}
          ms={1100}
          loop
          style={[styles.bar, { height: size(height * share), backgroundColor: color }]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: size(2) },
  bar: { width: size(3), borderRadius: size(1.5) },
});
