/*
 * Draws a small badge with one word; a missing or empty tag reads 咨询师.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';

/** Beside a name. */
export const Tag = ({ tag }: { tag?: string }) => (
  <View style={styles.tag}>
    <Text size={10} bold tone="onAction">
      {tag || '咨询师'}
    </Text>
  </View>
);

/**
 * The gradient is spread last, so its keys would win over those above.
 */
const styles = StyleSheet.create({
  tag: {
    paddingHorizontal: size(6),
    borderRadius: size(8),
    backgroundColor: day.action,
    ...gradient(`linear-gradient(135deg, #A57BF7, ${day.action})`),
  },
});
