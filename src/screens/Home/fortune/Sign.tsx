/*
 * Draws the check-in button and takes its taps in two separate components that meet only through a
 * FunctionUtils key. Sign loads the sign record on each focus, turns it into a streak and
 * registers a handler that opens MindfulnessCheckIn with that streak. SignTouch holds no state: it
 * reports the tap and invokes the key, so whatever Sign registered last decides what is passed on.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { getSignRecord } from '#/api/checkIn';
import { streakOf } from '#/features/mindfulness/streak';
import { FUNCTION_KEY_HOME_MINDFULNESS, FunctionUtils } from '#/navigation/functionUtils';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { afterDrawing } from '#/ui/afterDrawing';
import { Drawing } from '#/ui/Drawing';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';
import { useDrawerColors } from './colors';

const box = 'M4 9h16v4H4zM5.5 13v5.5a2 2 0 0 0 2 2h9a2 2 0 0 0 2-2V13';
const bow = 'M12 9C11 3 6 3.5 6.5 6.5 6.8 8.5 9.5 9 12 9c2.5 0 5.2-.5 5.5-2.5C18 3.5 13 3 12 9';
const wrapped = [{ d: box }, { d: bow }, { d: 'M12 9v11.5' }];
const ticked = [{ d: box }, { d: bow }, { d: 'm9.5 16.5 2 1.7 3-3' }];

/** The way to the daily check-in. The tab 我的 takes it too, so it is there also when not shown. */
export function Sign({ isShown }: { isShown: boolean }) {
  const colors = useDrawerColors();
  // Until a record arrives the user counts as not signed in, so the tag shows and the handler
  // passes 0 days.
  const [streak, setStreak] = useState({ consecutiveDays: 0, isSignedInToday: false });

  useFocusEffect(
    useCallback(() => {
      // Goes false when focus is lost, so a slow answer can't overwrite what a later focus has
      // loaded.
      let isLatest = true;
      async function load() {
        const { content } = await getSignRecord();
        // An answer without content keeps the streak as it was.
        if (content && isLatest) setStreak(streakOf(content));
      }
      const cancel = afterDrawing(() => load().catch(() => {})); // The client has told the user.
      return () => {
        isLatest = false;
        cancel();
      };
    }, []),
  );

  useEffect(() => {
    const goMindfulnessCheckIn = () => navigate('MindfulnessCheckIn', streak);
    // The handler closes over streak, so each new streak needs a new registration. What register
    // returns serves as the effect's cleanup.
    return FunctionUtils.register(FUNCTION_KEY_HOME_MINDFULNESS, goMindfulnessCheckIn);
  }, [streak]);

  // Has to stay below the hooks, or their order would change with isShown.
  if (!isShown) return null;
  const shapes = streak.isSignedInToday ? ticked : wrapped;
  return (
    <View style={[styles.button, { backgroundColor: colors.faint }]}>
      <Drawing size={size(20)} box={24} width={1.7} color={colors.actionText} shapes={shapes} />
      {!streak.isSignedInToday && (
        <Text size={8} bold center tone="onAction" allowFontScaling={false} style={styles.tag}>
          签到
        </Text>
      )}
    </View>
  );
}

/** What takes the entry's taps. */
export function SignTouch() {
  function press() {
    reportBuryingPoint('check_in', { name: '首页签到入口' });
    FunctionUtils.invoke(FUNCTION_KEY_HOME_MINDFULNESS);
  }
  return <Touch label="签到" onPress={press} hitSlop={size(5)} style={styles.button} />;
}

const styles = StyleSheet.create({
  button: {
    width: size(32),
    height: size(32),
    borderRadius: size(16),
    alignItems: 'center',
    justifyContent: 'center',
  },
  tag: {
    position: 'absolute',
    top: -size(6),
    left: size(1),
    width: size(30),
    lineHeight: size(12),
    borderRadius: size(6),
    overflow: 'hidden',
    backgroundColor: day.danger,
  },
});
