/*
 * Draws the small centred lines that tell older talks from the present one. All of them go through
 * `Line`, which picks the colour from the theme; they differ only in their text, and the line that
 * heads a talk takes it from the item's `content`.
 */
import { StyleSheet } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { lookOf } from './look';
import { itemMargins, textOf } from './parts';
import type { BubbleProps, Themed } from './types';

function Line({ blackStyle, text, isHint }: Themed & { text: string; isHint?: boolean }) {
  const look = lookOf(blackStyle);
  // Only a hint on the dark theme gets the full text colour; otherwise the line stays faint.
  const color = isHint && look.dark ? look.text : look.third;
  return (
    <Text size={12} center style={[styles.line, { color }]}>
      {text}
    </Text>
  );
}

/** Above the list, while there are older talks. */
export const PullDownViewHistoryTips = ({ blackStyle }: Themed) => (
  <Line blackStyle={blackStyle} text="下拉查看历史记录" isHint />
);

/** Between the older talks and this one. */
export const TopHistoryMessageTips = ({ blackStyle }: Themed) => (
  <Line blackStyle={blackStyle} text="以上为历史记录" />
);

/** Heads an older talk. */
export const ChatTime = ({ blackStyle, content }: BubbleProps) => (
  <Line blackStyle={blackStyle} text={textOf(content)} />
);

const styles = StyleSheet.create({ line: { ...itemMargins, paddingVertical: size(4) } });
