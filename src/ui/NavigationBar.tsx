import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { useInsets } from './Screen';
import { useTheme } from './theme';
import { touch } from './tokens';

interface Props {
  LeftContent?: ReactNode;
  CenterContent?: ReactNode;
  RightContent?: ReactNode;
  /** Also behind the phone's own bar. */
  backgroundColor?: string;
}

/**
 * The top of a page that needs more than `Screen`'s title and one action. What stands in the middle
 * stays there, whatever the sides hold.
 */
export function NavigationBar({
  LeftContent,
  CenterContent,
  RightContent,
  backgroundColor,
}: Props) {
  const theme = useTheme();
  const paddingTop = useInsets().top;
  return (
    <View style={{ paddingTop, backgroundColor: backgroundColor ?? theme.card }}>
      <View style={styles.bar}>
        <View style={styles.slot}>{LeftContent}</View>
        <View style={[styles.slot, styles.center]}>{CenterContent}</View>
        <View style={[styles.slot, styles.right]}>{RightContent}</View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: touch, flexDirection: 'row' },
  slot: { width: `${100 / 3}%`, flexDirection: 'row', alignItems: 'center' },
  center: { justifyContent: 'center' },
  right: { justifyContent: 'flex-end', paddingRight: size(8) },
});
