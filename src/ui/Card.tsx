/*
 * Puts its children on a rounded ground in the theme's card colour, which can be pressed only if
 * `onPress` is given.
 */
import { Children, Fragment, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { size } from '#/platform/windowSize';
import { Touch } from './Touch';
import { useTheme } from './theme';
import { radius } from './tokens';

interface Props {
  children?: ReactNode;
  onPress?: () => void;
  /** The children are `Row`s: a line between each two. */
  rows?: boolean;
  label?: string;
  style?: StyleProp<ViewStyle>;
}

export function Card({ children, onPress, rows, label, style }: Props) {
  const theme = useTheme();
  // The caller's `style` comes last and so wins over the card's own padding and colour.
  const look = [styles.card, rows && styles.rows, { backgroundColor: theme.card }, style];
  // `toArray` drops null, undefined and booleans, so a row left out by a condition leaves no stray
  // line. Three rows get two lines, since the first has none above it.
  const content = rows
    ? Children.toArray(children).map((row, index) => (
        <Fragment key={index}>
          {index > 0 && <View style={{ height: 1, backgroundColor: theme.line }} />}
          {row}
        </Fragment>
      ))
    : children;

  return onPress ? (
    <Touch onPress={onPress} label={label} style={look}>
      {content}
    </Touch>
  ) : (
    <View style={look}>{content}</View>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: radius.card, padding: size(14) },
  rows: { paddingVertical: size(2), paddingHorizontal: size(16) },
});
