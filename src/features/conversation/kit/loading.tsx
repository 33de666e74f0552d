/*
 * Shows that an answer or a birth chart is still awaited. The dots share one loop of PULSE
 * milliseconds, and each plays its own list of frames, computed once when the module loads.
 * BirthWaiting sets a star animation beside LoadingText, whose sentence depends on the type of
 * master.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Lottie } from '#/platform/lottie';
import { size } from '#/platform/windowSize';
import { type Frame, Moving } from '#/ui/Moving';
import { Text } from '#/ui/Text';
import { MasterType } from '../masterType';
import { lookOf } from './look';
import { stars } from './stars';
import type { Themed } from './types';

const PULSE = 1000;
/**
 * Makes 21 frames, 50 milliseconds apart, as both ends of the loop are included.
 */
const STEPS = 20;

/** One swell to 1.9 and back, which begins `delay` milliseconds into the loop. */
const pulse = (delay: number): Frame[] =>
  Array.from({ length: STEPS + 1 }, (_, step) => {
    const at = step / STEPS;
    // With no delay the scale is 1 at the start, 1 + 0.45 * 2 = 1.9 halfway and 1 again at the
    // end. A delay of 300 moves the low point to 0.3 and the peak to 0.8. The cosine repeats after
    // a full turn, so the first and last frames agree and the loop has no jump.
    return { at, scale: 1 + 0.45 * (1 - Math.cos(2 * Math.PI * (at - delay / PULSE))) };
  });

const pulses = [0, 300, 600].map(pulse);

interface Props extends Themed {
  marginHorizontal?: number;
  /** Within a line of text, which must not grow by it. */
  inline?: boolean;
}

/** An answer is awaited, or still arriving. */
export const LoadingDot = memo(({ blackStyle, marginHorizontal = size(5), inline }: Props) => {
  const look = { marginHorizontal, backgroundColor: lookOf(blackStyle).text };
  return (
    <View role="progressbar" aria-label="正在输入" style={inline ? styles.inline : styles.row}>
      {pulses.map((frames, index) => (
        <Moving key={index} frames={frames} to={1} ms={PULSE} loop style={[styles.dot, look]} />
      ))}
    </View>
  );
});

/**
 * Only `birth` itself gets the first sentence; any other type, or none, gets the second.
 */
export const LoadingText = ({ masterType }: { masterType?: number }) => (
  <Text size={16} style={styles.sentence}>
    {masterType === MasterType.birth ? '凝气聚神，且候玄机自显…' : '气运周流，天干地支归位…'}
  </Text>
);

/** A birth chart is being read. */
export const BirthWaiting = ({ masterType }: { masterType?: number }) => (
  <View style={styles.waiting}>
    <Lottie source={stars} loop speed={0.8} fit="cover" style={styles.stars} />
    <LoadingText masterType={masterType} />
  </View>
);

/**
 * `inline` lifts the dots with a transform, which leaves the layout of the line untouched.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingTop: size(11), paddingBottom: size(10) },
  inline: { flexDirection: 'row', paddingLeft: size(4), transform: [{ translateY: size(-4) }] },
  dot: { width: size(3), height: size(3), borderRadius: size(1.5), opacity: 0.8 },
  waiting: { flexDirection: 'row', alignItems: 'center', gap: size(4) },
  stars: { width: size(24), height: size(24) },
  sentence: { color: 'rgba(0, 0, 0, 0.26)' },
});
