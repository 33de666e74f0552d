import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';

/** Sooner comes only the second half of a double tap on what opened the modal. */
const DOUBLE_TAP = 300;

/**
 * First child of a `LuMiModal` that closes on a tap beside its content: the modal itself never
 * answers one.
 */
export function TapOutside({ onPress }: { onPress?: () => void }) {
  const [openedAt] = useState(Date.now);
  const press = () => {
    if (Date.now() - openedAt > DOUBLE_TAP) onPress?.();
  };
  return (
    <Pressable style={StyleSheet.absoluteFill} onPress={press} focusable={false} aria-hidden />
  );
}
