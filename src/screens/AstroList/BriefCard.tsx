/*
 * Draws one type of chart as a radio choice, with a round mark beside a card of picture, name and
 * short text. It keeps no state: the parent says whether it is selected or locked and hears of a
 * tap anywhere on the line.
 */
import { Image } from 'expo-image';
import Lock from 'lucide-react-native/icons/lock';
import { StyleSheet, View } from 'react-native';
import type { AstroBrief } from '#/api/charts';
import { size } from '#/platform/windowSize';
import { ProBadge } from '#/ui/ProBadge';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { fade, radius } from '#/ui/tokens';

interface Props {
  brief: AstroBrief;
  selected: boolean;
  /**
   * Adds the lock icon and nothing else. The line still takes taps, so onPress has to deal with a
   * locked chart.
   */
  locked: boolean;
  onPress: () => void;
}

/** A type of chart to choose, behind its selection mark. */
export function BriefCard({ brief, selected, locked, onPress }: Props) {
  const theme = useTheme();
  const frame = selected ? theme.action : theme.line;
  // The mark is a ring whose border grows inwards when selected: if size(n) is n, 18 less 5 on
  // both sides leaves a hole of 8. The badge needs isPro to be exactly 1, so a missing value shows
  // none.
  return (
    <Touch
      role="radio"
      aria-checked={selected}
      label={brief.name}
      onPress={onPress}
      style={styles.line}
    >
      <View
        style={[
          styles.mark,
          selected
            ? { borderColor: theme.action, borderWidth: size(5) }
            : { borderColor: fade(theme.third, 0.7) },
        ]}
      />
      <View style={[styles.card, { backgroundColor: theme.card, borderColor: frame }]}>
        <Image source={brief.avatar} cachePolicy="memory-disk" style={styles.icon} />
        <View style={styles.grow}>
          <View style={styles.name}>
            <Text size={16} bold numberOfLines={1}>
              {brief.name}
            </Text>
            {brief.isPro === 1 && <ProBadge label="专业" />}
          </View>
          <Text size={12} tone="second" numberOfLines={1}>
            {brief.brief}
          </Text>
        </View>
        {locked && <Lock size={size(16)} color={theme.third} strokeWidth={1.6} />}
      </View>
    </Touch>
  );
}

/**
 * The growing middle part pushes the lock to the right edge and gives long texts a width at which
 * to be cut to one line.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: size(12), marginBottom: size(10) },
  mark: { width: size(18), height: size(18), borderRadius: size(9), borderWidth: 1 },
  card: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(12),
    padding: size(12),
    borderWidth: 1,
    borderRadius: radius.card,
  },
  icon: { width: size(44), height: size(44), borderRadius: size(12) },
  grow: { flex: 1 },
  name: { flexDirection: 'row', alignItems: 'center', gap: size(6) },
});
