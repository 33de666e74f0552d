/*
 * Draws a decorative ring that ignores touches and is hidden from screen readers, turning if asked
 * to.
 */
import { useMemo } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Drawing } from './Drawing';
import { starRing } from './drawings';
import { Turning } from './Turning';
import { day } from './tokens';

interface Props {
  size: number;
  color?: string;
  /** Seconds for one turn; still when absent. */
  turn?: number;
  style?: StyleProp<ViewStyle>;
}

/** The look's one ornament. */
export function StarRing({ size, color = day.gold, turn, style }: Props) {
  const shapes = useMemo(() => starRing(size), [size]);
  // The width falls as the size grows: 0.7 at 200, 0.35 at 400. Multiplied by `size / 200` it
  // stays 0.7.
  const ring = <Drawing size={size} box={200} width={140 / size} color={color} shapes={shapes} />;
  return (
    <View style={[{ width: size, height: size }, style]} pointerEvents="none" aria-hidden>
      {turn ? <Turning seconds={turn}>{ring}</Turning> : ring}
    </View>
  );
}
