/*
 * Lays out a row of the bar as three columns, two of a fixed width around one that takes the rest,
 * and supplies the text button used in the outer ones.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { touch } from '#/ui/tokens';

interface Props {
  /**
   * A caller may pass `false` from a `condition && element`; the side then draws nothing but keeps
   * its width.
   */
  left?: ReactNode;
  right?: ReactNode;
  children: ReactNode;
}

/** A row of the bar. What stands in its middle stays there while the sides come and go. */
export const BarRow = ({ left, right, children }: Props) => (
  <View style={styles.row}>
    <View style={styles.side}>{left}</View>
    <View style={styles.middle}>{children}</View>
    <View style={[styles.side, styles.right]}>{right}</View>
  </View>
);

interface ActionProps {
  title: string;
  tone: 'second' | 'action';
  onPress: () => void;
}

export const TextAction = ({ title, tone, onPress }: ActionProps) => (
  <Touch onPress={onPress} style={styles.action}>
    <Text tone={tone} bold={tone === 'action'}>
      {title}
    </Text>
  </Touch>
);

/**
 * Both sides take `size(76)` even when empty, so a button that appears on one of them does not
 * push the middle off centre.
 */
const styles = StyleSheet.create({
  row: { minHeight: touch, flexDirection: 'row', alignItems: 'center', paddingHorizontal: size(8) },
  side: { width: size(76), flexDirection: 'row' },
  right: { justifyContent: 'flex-end' },
  middle: { flex: 1, alignItems: 'center' },
  action: { height: touch, justifyContent: 'center', paddingHorizontal: size(8) },
});
