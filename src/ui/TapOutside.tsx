import { Pressable, StyleSheet } from 'react-native';

/**
 * First child of a `LuMiModal` that closes on a tap beside its content: the modal itself never
 * answers one.
 */
export const TapOutside = ({ onPress }: { onPress?: () => void }) => (
  <Pressable style={StyleSheet.absoluteFill} onPress={onPress} focusable={false} aria-hidden />
);
