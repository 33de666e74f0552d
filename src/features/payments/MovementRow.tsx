/*
 * Draws one movement of coins as a row, the title over its time on the left and the amount on the
 * right, and formats none of them.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';
import { space } from '#/ui/tokens';

interface Props {
  title: string;
  /** As the server sent it. */
  time: string;
  /**
   * Shown as it stands, so a sign has to be in it already: `isIncome` changes only the colour.
   */
  amount: string;
  isIncome: boolean;
}

/** Coins that came in or went out; its list leaves `space.gap` between two. */
export function MovementRow({ title, time, amount, isIncome }: Props) {
  const theme = useTheme();
  return (
    <View style={[styles.row, { borderColor: theme.line }]}>
      <View style={styles.words}>
        <Text bold>{title}</Text>
        <Text size={12} tone="third">
          {time}
        </Text>
      </View>
      <Text size={17} number tone={isIncome ? 'action' : 'second'}>
        {amount}
      </Text>
    </View>
  );
}

/**
 * The padding above the border equals the gap below it, which puts the line midway between two
 * rows.
 */
const styles = StyleSheet.create({
  row: {
    paddingBottom: space.gap,
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(12),
    borderBottomWidth: 1,
  },
  words: { flex: 1, gap: size(2) },
});
