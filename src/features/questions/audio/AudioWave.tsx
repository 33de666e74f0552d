import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { day, fade } from '#/ui/tokens';

/** The heights of one stretch of the wave. */
const bars = [5, 10, 14, 8, 12, 6];

export const getWaveCount = (seconds: number) => Math.min(5, Math.max(0, Math.ceil(seconds / 12)));

/** A still wave, the longer the longer its clip is. */
export const AudioWave = ({ totalSeconds }: { totalSeconds: number }) => (
  <View style={styles.wave} aria-hidden>
    {Array.from({ length: getWaveCount(totalSeconds) }, () => bars)
      .flat()
      .map((height, index) => (
        <View key={index} style={[styles.bar, { height: size(height) }]} />
      ))}
  </View>
);

const styles = StyleSheet.create({
  wave: { flexShrink: 1, overflow: 'hidden', flexDirection: 'row', alignItems: 'center' },
  bar: {
    width: size(2),
    marginHorizontal: size(2),
    borderRadius: size(1),
    backgroundColor: fade(day.action, 0.6),
  },
});
