/*
 * Draws a centred line of text with a small gap above it, in the theme's third colour at night and
 * in a fixed translucent black otherwise.
 */
import { StyleSheet } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from './Text';
import { useTheme } from './theme';

/** The hint under the picture of an empty list. */
export function NormalEmptyText({ text }: { text?: string }) {
  const theme = useTheme();
  return (
    <Text
      center
      style={[styles.text, { color: theme.night ? theme.third : 'rgba(0, 0, 0, 0.26)' }]}
    >
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({ text: { marginTop: size(8) } });
