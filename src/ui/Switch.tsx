/*
 * Draws a switch whose state belongs to the caller. A press passes the opposite of `value` to
 * `onChange`, and the knob slides once the new `value` comes back.
 */
import { useEffect, useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { nativeDriver } from './styling';
import { Touch } from './Touch';
import { useTheme } from './theme';

interface Props {
  value: boolean;
  onChange: (value: boolean) => void;
  label: string;
  disabled?: boolean;
}

/** How a switch looks, for a row that is one as a whole. */
export function SwitchFace({ value }: Pick<Props, 'value'>) {
  const theme = useTheme();
  // 18 is the way left to the knob: 44 of track, less 2 of padding on either side and 22 of knob.
  // Starting at the place for `value` keeps a switch that is first drawn on from sliding there.
  const place = useRef(new Animated.Value(value ? 18 : 0)).current;
  useEffect(() => {
    Animated.timing(place, {
      toValue: value ? 18 : 0,
      duration: 150,
      useNativeDriver: nativeDriver,
    }).start();
  }, [value]);

  const off = theme.night ? '#48485E' : '#E5E5EC';
  return (
    <View style={[styles.track, { backgroundColor: value ? theme.action : off }]}>
      <Animated.View style={[styles.knob, { transform: [{ translateX: place }] }]} />
    </View>
  );
}

export const Switch = ({ value, onChange, label, disabled }: Props) => (
  <Touch
    role="switch"
    aria-checked={value}
    label={label}
    disabled={disabled}
    onPress={() => onChange(!value)}
    style={[styles.target, disabled && { opacity: 0.4 }]}
  >
    <SwitchFace value={value} />
  </Touch>
);

/**
 * The target is taller than the track, 44 against 26, so a touch just above or below still counts.
 */
const styles = StyleSheet.create({
  target: { width: 44, height: 44, justifyContent: 'center' },
  track: { width: 44, height: 26, borderRadius: 13, padding: 2 },
  knob: { width: 22, height: 22, borderRadius: 11, backgroundColor: '#FFF' },
});
