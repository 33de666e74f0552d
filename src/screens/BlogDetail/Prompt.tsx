/*
 * Draws a pill with a pen and a short invitation to write. It handles no press itself; ActionBar
 * wraps it in a touchable.
 */
import PenLine from 'lucide-react-native/icons/pen-line';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';

/** Looks like a text field; what holds it opens the composer. */
export const Prompt = () => (
  <View style={styles.pill}>
    <PenLine size={size(15)} color={day.third} strokeWidth={1.8} />
    <Text tone="third">说点什么...</Text>
  </View>
);

/**
 * Half the height as radius, 18 of 36, makes the ends round.
 */
const styles = StyleSheet.create({
  pill: {
    flex: 1,
    height: size(36),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(6),
    paddingHorizontal: size(14),
    borderRadius: size(18),
    backgroundColor: day.raised,
  },
});
