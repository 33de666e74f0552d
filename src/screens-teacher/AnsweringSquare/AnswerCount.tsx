/*
 * Draws one band from three numbers. While recovery hours are left it shows only the notice about
 * the lost permission; otherwise it shows two counts side by side. It keeps no state of its own.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { day, fade } from '#/ui/tokens';
import { convertRecoveryHours } from './recovery';

interface Props {
  answerTimes: number;
  remainingTimes: number;
  recoveryHours: number;
}

/** How much the counsellor has answered today and may still answer, or how long they may not. */
export function AnswerCount({ answerTimes, remainingTimes, recoveryHours }: Props) {
  // The list hook gives 0 while nothing is loaded, so the counts are the default and the notice
  // needs a positive number.
  if (recoveryHours > 0) return <NoAuthTips hours={recoveryHours} />;
  return (
    <View style={[styles.band, styles.halves]}>
      <Count label="今日已回答:" times={answerTimes} />
      <View style={styles.divider} />
      <Count label="剩余回答:" times={remainingTimes} />
    </View>
  );
}

const Count = ({ label, times }: { label: string; times: number }) => (
  <View style={styles.half}>
    <Text tone="second">{label}</Text>
    <Text size={20} number bold tone="action">
      {times}
    </Text>
    <Text tone="second">次</Text>
  </View>
);

/**
 * Nothing counts down here: the text changes only with a new prop. 30 hours read as "2 天", as
 * begun days count.
 */
const NoAuthTips = ({ hours }: { hours: number }) => (
  <View role="status" style={[styles.band, styles.tips]}>
    <Text>近 7 天内已释放 3 次订单，暂无答题权限。</Text>
    <Text>
      <Text bold tone="danger">
        {convertRecoveryHours(hours)}
      </Text>
      后恢复权限
    </Text>
  </View>
);

const styles = StyleSheet.create({
  band: { alignItems: 'center', paddingVertical: size(12), backgroundColor: day.card },
  halves: { flexDirection: 'row' },
  half: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'center',
    gap: size(5),
  },
  divider: { width: 1, height: size(16), backgroundColor: fade(day.third, 0.35) },
  tips: { gap: size(2), backgroundColor: fade(day.danger, 0.08) },
});
