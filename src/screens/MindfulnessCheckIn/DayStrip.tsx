/*
 * Draws a check-in record as a row of discs, one per day, each with a caption and, for a gift
 * still to come, a badge. `iconOf` sorts a day into one of the states, `looks` turns that state
 * into icon, colours and spoken word, and a press hands the day to `onDay`. It keeps no state, so
 * a new record is all it takes to change the row.
 */
import Check from 'lucide-react-native/icons/check';
import Gift from 'lucide-react-native/icons/gift';
import Sparkle from 'lucide-react-native/icons/sparkle';
import { StyleSheet, View } from 'react-native';
import type { SignDay, SignRecord } from '#/api/checkIn';
import { streakOf } from '#/features/mindfulness/streak';
import { size } from '#/platform/windowSize';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { fade, night, touch } from '#/ui/tokens';
import { type DayIcon, iconOf, prizesToShow, tip } from './strip';

interface Props {
  record?: SignRecord;
  onDay: (day: SignDay) => void;
}

/**
 * `satisfies` makes a missing state a type error, yet keeps the exact type of each entry. `said`
 * is heard rather than seen: it ends up in the label of the touch target.
 */
const looks = {
  ahead: { Icon: Sparkle, ink: night.third, ground: night.field, said: '未打卡' },
  gift: { Icon: Gift, ink: night.gold, ground: fade(night.gold, 0.16), said: '有奖励' },
  signed: { Icon: Check, ink: night.onAction, ground: night.action, said: '已打卡' },
  won: { Icon: Gift, ink: night.raised, ground: night.gold, said: '已领奖' },
} satisfies Record<DayIcon, object>;

/** The seven days of the cycle. It has its height before they come. */
export function DayStrip({ record, onDay }: Props) {
  if (!record) return <View style={styles.strip} />;
  // Two counts that are not interchangeable: the record's own decides the icons, the one from
  // `streakOf` decides which day is today and what the badge says.
  const reached = record.consecutiveDays;
  const { consecutiveDays: today } = streakOf(record);
  return (
    <View style={styles.strip}>
      {record.signSevenDays?.map((day, index) => {
        const icon = iconOf(day, reached);
        const { Icon, ink, ground, said } = looks[icon];
        // Compares the day's own number, whereas `tip` is given the place in the row, counted from
        // 1.
        const isToday = day.days === today;
        return (
          <View key={day.days} style={styles.column}>
            {icon === 'gift' && (
              <View style={styles.badge}>
                <Text size={10} bold tone="onAction" numberOfLines={1} allowFontScaling={false}>
                  {tip(today, index + 1)}
                </Text>
              </View>
            )}
            <Touch
              label={`第${day.days}天，${said}`}
              disabled={!prizesToShow(day)}
              onPress={() => onDay(day)}
              style={[styles.target, isToday && { borderColor: fade(ground, 0.55) }]}
            >
              <View style={[styles.disc, { backgroundColor: ground }]}>
                <Icon size={size(icon === 'ahead' ? 14 : 19)} color={ink} strokeWidth={1.8} />
              </View>
            </Touch>
            <Text
              size={12}
              bold={isToday}
              number={!isToday}
              tone={isToday ? 'text' : 'third'}
              style={styles.label}
            >
              {isToday ? '今天' : day.days}
            </Text>
          </View>
        );
      })}
    </View>
  );
}

/**
 * The height is fixed, so a badge does not move the row. Of the 52 units beside the target, 10 are
 * padding, 18 the label and 4 the two gaps, which leaves 20 for the badge; columns fill from the
 * bottom, so discs line up without one. The target's border is there for every day, only
 * transparent, so marking today shifts nothing.
 */
const styles = StyleSheet.create({
  strip: {
    height: touch + size(52),
    flexDirection: 'row',
    marginHorizontal: size(12),
    paddingBottom: size(10),
  },
  column: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', gap: size(2) },
  badge: {
    width: size(52),
    alignItems: 'center',
    borderRadius: size(8),
    ...gradient('linear-gradient(to right, #F783AC, #E8486F)'),
  },
  target: {
    width: touch,
    height: touch,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: touch / 2,
    borderWidth: 1,
    borderColor: 'transparent',
  },
  disc: {
    width: size(36),
    height: size(36),
    borderRadius: size(18),
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { lineHeight: size(18) },
});
