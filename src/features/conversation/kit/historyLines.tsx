import { StyleSheet } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { lookOf } from './look';
import { itemMargins, textOf } from './parts';
import type { BubbleProps, Themed } from './types';

const Line = ({ blackStyle, children }: Themed & { children: string }) => (
  <Text size={12} center style={[styles.line, { color: lookOf(blackStyle).third }]}>
    {children}
  </Text>
);

/** Above the list, while there are older talks. */
export const PullDownViewHistoryTips = ({ blackStyle }: Themed) => (
  <Line blackStyle={blackStyle}>下拉查看历史记录</Line>
);

/** Between the older talks and this one. */
export const TopHistoryMessageTips = ({ blackStyle }: Themed) => (
  <Line blackStyle={blackStyle}>以上为历史记录</Line>
);

/** Heads an older talk. */
export const ChatTime = ({ blackStyle, content }: BubbleProps) => (
  <Line blackStyle={blackStyle}>{textOf(content)}</Line>
);

const styles = StyleSheet.create({ line: { ...itemMargins, paddingVertical: size(4) } });
