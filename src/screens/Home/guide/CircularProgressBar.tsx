/*
 * Draws the close sign of the home guide inside a ring that shows which share of `max` is left. It
 * keeps no state: the caller passes a new `progress` for each step.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { size } from '#/platform/windowSize';
import { Glyph } from '#/ui/Glyph';

const side = size(24);
const middle = side / 2;
const radius = middle - size(2);
/**
 * The length of the ring, used as one dash. The offset hides the part that has run out: at 5 of 10
 * it is half of this length.
 */
const around = 2 * Math.PI * radius;

/** A close sign in a ring that empties, clockwise from the top. */
export const CircularProgressBar = ({ progress, max }: { progress: number; max: number }) => (
  <View style={styles.box}>
    <Svg width={side} height={side} style={styles.ring}>
      <Circle cx={middle} cy={middle} r={middle} fill="rgba(0, 0, 0, 0.4)" />
      <Circle
        cx={middle}
        cy={middle}
        r={radius}
        fill="none"
        stroke="#FFFFFF"
        strokeWidth={size(1.5)}
        strokeLinecap="round"
        strokeDasharray={around}
        strokeDashoffset={(1 - progress / max) * around}
      />
    </Svg>
    <View>
      <Glyph name="close" size={size(14)} color="#FFFFFF" width={2.4} />
    </View>
  </View>
);

/**
 * SVG starts a circle at three o'clock; the quarter turn back moves the start to the top.
 */
const styles = StyleSheet.create({
  box: { width: side, height: side, alignItems: 'center', justifyContent: 'center' },
  ring: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
});
