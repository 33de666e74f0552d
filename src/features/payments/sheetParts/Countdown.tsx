import { Fragment, useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { checkInviteActive, type InviteActivity } from '#/api/invitations';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';
import { fade } from '#/ui/tokens';

const HOUR = 3_600_000;
const MINUTE = 60_000;

const twoDigits = (amount: number) => String(Math.floor(amount)).padStart(2, '0');

/** Hours, minutes and seconds. */
const timeLeft = (end: number) => {
  const left = Math.max(0, end - Date.now());
  return [left / HOUR, (left % HOUR) / MINUTE, (left % MINUTE) / 1000].map(twoDigits);
};

/** In ms; undefined when the activity does not say. */
function endOf({ countdownTimeStamp, activityDuration }: InviteActivity) {
  if (countdownTimeStamp) return countdownTimeStamp;
  return activityDuration ? Date.now() + activityDuration * HOUR : undefined;
}

/** How long the invitation offer lasts. */
export function Countdown({ timeStyle }: { timeStyle?: StyleProp<TextStyle> }) {
  const theme = useTheme();
  const [end, setEnd] = useState<number>();
  const [parts, setParts] = useState(['', '', '']);

  useEffect(() => {
    checkInviteActive().then(
      ({ content }) => content && setEnd(endOf(content)),
      // The boxes stay empty.
      () => {},
    );
  }, []);
  useEffect(() => {
    if (end === undefined) return;
    const show = () => setParts(timeLeft(end));
    show();
    const timer = setInterval(show, 1000);
    return () => clearInterval(timer);
  }, [end]);

  return (
    <View role="timer" style={styles.line}>
      <Text size={11}>福利</Text>
      {['时', '分', '秒后失效'].map((unit, index) => (
        <Fragment key={unit}>
          <Text
            size={11}
            center
            style={[styles.box, { backgroundColor: fade(theme.action, 0.45) }, timeStyle]}
          >
            {parts[index]}
          </Text>
          <Text size={11}>{unit}</Text>
        </Fragment>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: size(4) },
  box: { minWidth: size(22), paddingHorizontal: size(3), borderRadius: size(4) },
});
