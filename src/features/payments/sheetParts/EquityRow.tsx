/*
 * Lays out icons with their captions in columns of equal width. The callers choose the pairs,
 * while size, colour and stroke are set here, so that the rows look alike.
 */
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';
import { fade } from '#/ui/tokens';

/**
 * The props that the row passes on; whatever component accepts them can serve as an icon.
 */
type Icon = ComponentType<{ size?: number; color?: string; strokeWidth?: number }>;

/** What a master does especially well, as pairs of an icon and its caption. */
export function EquityRow({ items }: { items: readonly (readonly [Icon, string])[] }) {
  // The caption is also the key, so two items of one row must not share it.
  const theme = useTheme();
  return (
    <View style={styles.row}>
      {items.map(([Icon, caption]) => (
        <View key={caption} style={styles.item}>
          <View style={[styles.circle, { backgroundColor: fade(theme.gold, 0.16) }]}>
            <Icon size={size(20)} color={theme.gold} strokeWidth={1.6} />
          </View>
          <Text size={12} tone="second" center>
            {caption}
          </Text>
        </View>
      ))}
    </View>
  );
}

/**
 * The radius of 18 is half of the 36 wide box, which makes it a circle.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: size(8) },
  item: { flex: 1, alignItems: 'center', gap: size(4) },
  circle: {
    width: size(36),
    height: size(36),
    borderRadius: size(18),
    alignItems: 'center',
    justifyContent: 'center',
  },
});
