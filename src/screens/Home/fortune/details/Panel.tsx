/*
 * Gives the drawer's cards a shared frame and a thin rule, with fixed measures in the style sheet
 * and colours taken from the drawer's palette hook.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { size } from '#/platform/windowSize';
import { radius, space } from '#/ui/tokens';
import { useDrawerColors } from '../colors';

/** The frame of a card in the drawer. */
export function usePanelStyle(): StyleProp<ViewStyle> {
  const { panel, edge } = useDrawerColors();
  return [styles.panel, { backgroundColor: panel, borderColor: edge }];
}

/**
 * Calls a hook within its JSX, so render it as an element rather than call it inside a condition.
 */
export const Divider = () => (
  <View style={[styles.divider, { backgroundColor: useDrawerColors().edge }]} />
);

const styles = StyleSheet.create({
  panel: {
    marginBottom: space.gap,
    padding: size(16),
    borderRadius: radius.card,
    borderWidth: size(0.5),
    overflow: 'hidden',
  },
  divider: { height: size(0.5), marginVertical: size(14) },
});
