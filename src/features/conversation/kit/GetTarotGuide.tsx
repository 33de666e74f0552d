import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, night, touch } from '#/ui/tokens';
import { lookOf } from './look';
import { itemMargins } from './parts';
import type { BubbleProps } from './types';

/** Ends a reading. */
export function GetTarotGuide({ master, handleEndTarot, blackStyle }: BubbleProps) {
  // The full purple can hardly be read on the dark page.
  const color = (lookOf(blackStyle).dark ? night : day).actionText;

  // At once, the second half of a double tap would press what comes in the link's place.
  const [isPressed, setPressed] = useState(false);
  useEffect(() => {
    if (!isPressed) return;
    const timer = setTimeout(() => {
      handleEndTarot?.();
      reportBuryingPoint('no_problem_click', { name: master?.nickname });
    }, 300);
    return () => clearTimeout(timer);
  }, [isPressed]);

  return (
    <Touch onPress={() => setPressed(true)} style={styles.target}>
      <Text size={15} style={{ color }}>
        暂时没有问题，获取箴言指引🎉
      </Text>
      <View style={[styles.underline, { backgroundColor: color }]} />
    </Touch>
  );
}

const styles = StyleSheet.create({
  target: {
    ...itemMargins,
    minHeight: touch,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(2),
  },
  underline: { width: size(216), height: 1, opacity: 0.6 },
});
