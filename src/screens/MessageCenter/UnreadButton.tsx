/*
 * Draws a floating pill with the number of unread notices and passes its press on. A count of 99
 * is written out, 100 becomes '99+', and 0 draws nothing.
 */
import ChevronsDown from 'lucide-react-native/icons/chevrons-down';
import { StyleSheet } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';

/** Floats over the list while unread notices lie further down. */
export const UnreadButton = ({ count, onPress }: { count: number; onPress: () => void }) =>
  count > 0 && (
    <Touch onPress={onPress} style={styles.button}>
      <ChevronsDown size={size(16)} color={day.action} />
      <Text tone="action">{`${count > 99 ? '99+' : count} 条未读来信`}</Text>
    </Touch>
  );

/**
 * Absolute, so it lies over its parent's content without moving it. Half the height as radius
 * makes the ends round.
 */
const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    bottom: size(56),
    alignSelf: 'center',
    height: touch,
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(4),
    paddingHorizontal: size(16),
    borderRadius: touch / 2,
    backgroundColor: day.card,
    boxShadow: '0 2px 12px rgba(33, 32, 54, 0.14)',
  },
});
