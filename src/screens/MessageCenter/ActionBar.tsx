/*
 * Draws the buttons of one notice side by side, each opening its own link, with a countdown under
 * those that expire. `stillOffered` turns the deadlines into seconds once, at mount; from then on
 * `CountdownTimer` keeps the time and its end comes back through `dropTimed`. When no button is
 * left, the bar vanishes.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { handleAppMessage } from '#/features/links';
import { useTimeLeft } from '#/features/matching/useCountdown';
import { calculateTimestamp } from '#/lib/dates';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';
import type { NoticeAction } from './notices';

/** The actions that have not expired; `seconds` only for those that will. */
const stillOffered = (actions: NoticeAction[]) =>
  actions
    .map(({ hideOnTimeout, ...action }) => ({
      ...action,
      seconds: hideOnTimeout ? calculateTimestamp(hideOnTimeout) : undefined,
    }))
    .filter(({ seconds }) => seconds !== 0);

/** A notice's buttons. The first countdown that ends takes all timed ones with it. */
export function ActionBar({ actions }: { actions: NoticeAction[] }) {
  // Computed for the first render only, so a later change of `actions` is not taken up while the
  // bar stays mounted.
  const [shown, setShown] = useState(() => stillOffered(actions));
  // With buttons at 30 seconds, 90 seconds and no limit, the end of the first countdown leaves
  // only the last button.
  const dropTimed = () => setShown((all) => all.filter(({ seconds }) => !seconds));
  if (!shown.length) return null;

  return (
    <View style={styles.bar}>
      {shown.map(({ label, labelColor, url, seconds }, index) => {
        // `||` rather than `??`, so an empty colour string falls back as well.
        const color = labelColor || day.action;
        return (
          <Touch
            key={`${label} ${url}`}
            onPress={() => handleAppMessage({ activityName: url })}
            style={[styles.action, index > 0 && styles.divided]}
          >
            <Text size={seconds ? 14 : 16} bold numberOfLines={1} style={{ color }}>
              {label}
            </Text>
            {seconds ? <CountdownTimer color={color} time={seconds} onEnd={dropTimed} /> : null}
          </Touch>
        );
      })}
    </View>
  );
}

interface TimerProps {
  color: string;
  /** Seconds left. */
  time: number;
  onEnd: () => void;
}

/**
 * Apart from `ActionBar` because each timed button needs its own hook call, which cannot stand in
 * a loop whose length changes. Nothing is drawn while `left` is empty.
 */
function CountdownTimer({ color, time, onEnd }: TimerProps) {
  const left = useTimeLeft(time, onEnd);
  return left && <Text size={11} style={[styles.digits, { color }]}>{`剩余 ${left}`}</Text>;
}

/**
 * The buttons share the width equally. Digits of equal width keep the countdown from shifting as
 * it runs.
 */
const styles = StyleSheet.create({
  bar: { height: size(52), flexDirection: 'row', borderTopWidth: 1, borderColor: day.line },
  action: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  divided: { borderLeftWidth: 1, borderColor: day.line },
  digits: { fontVariant: ['tabular-nums'] },
});
