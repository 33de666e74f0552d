/*
 * Draws a dot in the theme's `good` colour before a small line of text. It asks nobody about
 * presence, so whoever renders it answers for the text being true.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';

/** AI masters never sleep. */
export function AlwaysOnline({ text = '24h在线' }: { text?: string }) {
  const theme = useTheme();
  return (
    <View style={styles.line}>
      <View style={[styles.dot, { backgroundColor: theme.good }]} />
      <Text size={11} tone="second">
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: size(4) },
  dot: { width: size(6), height: size(6), borderRadius: size(3) },
});
