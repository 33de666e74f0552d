/*
 * Shows the asker beside a countdown to the release of the order. `AnswerInfo` turns the remaining
 * milliseconds into whole seconds and hands them to `ReleaseCountdown`, which keeps its own count
 * from there. At zero it tells the counsellor that the order is released, passing on the function
 * that closes the page.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatTime } from '#/lib/durations';
import { countDown } from '#/platform/backgroundTimer';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { Text } from '#/ui/Text';
import { day, space } from '#/ui/tokens';
import { tell } from './notices';

interface Props {
  avatar: string;
  nickname: string;
  /** Milliseconds. */
  remainingProcessingTime: number | string;
}

/** Whose question was grabbed, and how long until it goes back to the square. */
export function AnswerInfo({ avatar, nickname, remainingProcessingTime }: Props) {
  const remaining = Number(remainingProcessingTime);
  // Written as a negation so that NaN, from a text that is no number, hides the row just as zero
  // and less do.
  if (!(remaining > 0)) return null;
  // 90500 ms become 90 seconds. The number is also the key of the countdown, so a different value
  // after a reload mounts a new one that starts from there.
  const seconds = Math.floor(remaining / 1000);
  return (
    <View style={styles.row}>
      <Avatar uri={avatar} name={nickname} size={24} round />
      <Text numberOfLines={1} style={styles.name}>
        {nickname}
      </Text>
      <ReleaseCountdown key={seconds} seconds={seconds} />
    </View>
  );
}

function ReleaseCountdown({ seconds }: { seconds: number }) {
  const closePage = useClosePage();
  const [left, setLeft] = useState(seconds);

  // Runs once for each mount, which is enough because a new start value comes with a new key. What
  // `countDown` returns serves as the cleanup.
  useEffect(
    () =>
      countDown(seconds, (now) => {
        setLeft(now);
        if (!now) tell('超时订单已释放', '请在倒计时结束前提交解答，下次请及时提交～', closePage);
      }),
    [],
  );

  return (
    <Text size={12} tone="second">
      <Text bold tone="danger" style={styles.time}>
        {`${Math.floor(left / 60)}分${formatTime(left, 'SS')}秒`}
      </Text>
      {' 后释放，请及时提交'}
    </Text>
  );
}

const styles = StyleSheet.create({
  row: {
    height: size(40),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(8),
    paddingHorizontal: space.margin,
    backgroundColor: day.raised,
  },
  name: { flex: 1 },
  time: { fontVariant: ['tabular-nums'] },
});
