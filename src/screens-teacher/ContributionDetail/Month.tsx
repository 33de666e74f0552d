/*
 * Draws one month as a row with its total and, while it is open, the entries behind that total.
 * Whether it is open is decided by the parent; a tap only reports itself through onPress.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { StyleSheet, View } from 'react-native';
import type { ContributionEntry, MonthlyContribution } from '#/api/live';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';

interface Props {
  month: MonthlyContribution;
  /**
   * Held by the parent, which can thus keep a single month open at a time.
   */
  isOpen: boolean;
  onPress: () => void;
}

export function Month({ month, isOpen, onPress }: Props) {
  const Arrow = isOpen ? ChevronUp : ChevronDown;
  // A closed month and an open one without details both give an empty array, so the box below,
  // with its padding and background, is left out.
  const entries = (isOpen && month.monthlyDetails) || [];
  return (
    <View>
      <Touch onPress={onPress} aria-expanded={isOpen} style={[styles.row, styles.month]}>
        <Text size={15} bold>
          {month.monthTime}
        </Text>
        <Arrow size={size(16)} color={day.third} />
        <Text size={12} tone="second" style={styles.sum}>
          {'贡献值 '}
          <Text size={17} number bold tone="text">
            {month.monthlyTotalContribution}
          </Text>
        </Text>
      </Touch>
      {entries.length > 0 && (
        <View role="list" style={styles.entries}>
          {entries.map((entry, index) => (
            <Entry key={index} {...entry} />
          ))}
        </View>
      )}
    </View>
  );
}

/**
 * The total time is added only when there is one; otherwise microTime stands alone on its line.
 */
const Entry = ({ description, microTime, totalTime, contribution }: ContributionEntry) => (
  <View role="listitem" style={styles.row}>
    <View style={styles.fill}>
      <Text>{description}</Text>
      <Text size={12} tone="second">
        {microTime} {totalTime ? `共计${totalTime}` : ''}
      </Text>
    </View>
    <Text size={16} number bold tone="action">
      {contribution}
    </Text>
  </View>
);

/**
 * The automatic left margin of sum takes up the free width: the total goes to the right edge while
 * the arrow stays beside the month.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: size(4) },
  fill: { flex: 1 },
  month: { height: size(56) },
  sum: { marginLeft: 'auto' },
  entries: {
    marginBottom: size(14),
    padding: size(12),
    gap: size(14),
    borderRadius: size(12),
    backgroundColor: day.raised,
  },
});
