import { StyleSheet } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { lookOf } from './look';
import { itemMargins, textOf } from './parts';
import type { BubbleProps, Themed } from './types';

const Line = ({ blackStyle, text }: Themed & { text: string }) => (
  <Text size={12} center style={[styles.line, { color: lookOf(blackStyle).third }]}>
    {text}
  </Text>
);

/** Above the list, while there are older talks. */
export const PullDownViewHistoryTips = ({ blackStyle }: Themed) => (
  <Line blackStyle={blackStyle} text="下拉查看历史记录" />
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
