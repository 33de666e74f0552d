/*
 * Draws the recommended questions of a bubble as rows to tap, and the line that introduces them.
 * Neither part keeps state: a tap hands the question and its position to the parent, which does
 * the sending and guards against double taps.
 */
import ArrowUpRight from 'lucide-react-native/icons/arrow-up-right';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { lookOf } from '../look';
import type { Themed } from '../types';

/** Only a newcomer is told what the questions below are. */
export const AskMe = ({ blackStyle, isNewUserWelcome }: Themed & { isNewUserWelcome?: boolean }) =>
  isNewUserWelcome ? (
    <Text style={{ color: lookOf(blackStyle).second }}>你可能想问我：</Text>
  ) : null;

interface Props extends Themed {
  /**
   * Shown in this order. Rows are keyed by position, so two equal questions do not clash.
   */
  recommendQuestion: string[];
  /**
   * Gets the whole question, even where the row cuts it to one line, and its index counted from 0.
   */
  handleRecommendSend(text: string, index: number): void;
}

export function Recommends({ blackStyle, recommendQuestion, handleRecommendSend }: Props) {
  const look = lookOf(blackStyle);
  return (
    <View style={styles.list}>
      {recommendQuestion.map((question, index) => (
        <Touch
          key={index}
          onPress={() => handleRecommendSend(question, index)}
          style={[styles.row, { backgroundColor: look.inset }]}
        >
          <Text size={15} numberOfLines={1} style={[styles.question, { color: look.text }]}>
            {question}
          </Text>
          <ArrowUpRight size={size(16)} color={look.accent} strokeWidth={1.8} />
        </Touch>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { marginTop: size(10), marginBottom: size(4), gap: size(8) },
  row: {
    height: size(48),
    paddingHorizontal: size(14),
    borderRadius: size(12),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(6),
  },
  question: { flex: 1 },
});
