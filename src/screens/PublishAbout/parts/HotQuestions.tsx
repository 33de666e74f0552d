/*
 * Shows a bar of suggested questions for the selected tool and hands the tapped one to `onSelect`.
 * The list is asked for again when the tool's type changes, and the bar's position follows the
 * keyboard height given by the parent.
 */
import Flame from 'lucide-react-native/icons/flame';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { recommendQuestion } from '#/api/community';
import type { ConsultTool } from '#/api/consultTools';
import { isAndroid } from '#/platform/device';
import { keepsFocus } from '#/platform/keyboard';
import { size } from '#/platform/windowSize';
import { useAskingEffect } from '#/ui/hooks/useAskingEffect';
import { useInsets } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { day, space } from '#/ui/tokens';
import { styles } from '../styles';
import { Pill, Strip } from './controls';

interface Props {
  tool?: ConsultTool;
  keyboardHeight: number;
  onSelect: (question: string) => void;
}

/** Questions that suit the tool, on top of the keyboard. */
export function HotQuestions({ tool, keyboardHeight, onSelect }: Props) {
  const insets = useInsets();
  const [questions, setQuestions] = useState<{ content: string }[]>([]);

  // The old questions go first, so that those of another tool never stand under the new one while
  // the reply is awaited. A reply counts only while `isCurrent()` holds, and an empty one becomes
  // an empty list. The dependency is the type, so a new object for the same tool asks nothing.
  useAskingEffect(
    (isCurrent) => {
      setQuestions([]);
      if (!tool) return;
      recommendQuestion(tool.type).then(
        (reply) => isCurrent() && setQuestions(reply ?? []),
        // They are only suggestions.
        () => {},
      );
    },
    [tool?.type],
  );

  // With a keyboard of 300 and an inset of 34, Android puts the bar at 334 and other platforms at
  // 300. With the keyboard down it is 34 everywhere, which keeps the bar above the bottom inset.
  const bottom = keyboardHeight + (isAndroid || !keyboardHeight ? insets.bottom : 0);
  return (
    <View style={[styles.row, own.bar, { bottom }]} {...keepsFocus}>
      <View style={own.label}>
        <Flame size={size(16)} color={day.danger} />
        <Text size={13} bold>
          热门
        </Text>
      </View>
      <Strip style={styles.fill}>
        {questions.map(({ content }) => (
          <Pill key={content} title={content} onPress={() => onSelect(content)} />
        ))}
      </Strip>
    </View>
  );
}

const own = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: size(52),
    paddingLeft: space.margin,
    borderTopWidth: 1,
    borderColor: day.line,
    backgroundColor: day.card,
  },
  label: { flexDirection: 'row', alignItems: 'center', gap: size(2) },
});
