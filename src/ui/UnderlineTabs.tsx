/*
 * Draws a tab list that keeps no state of its own: the caller passes the open tab's value and has
 * to pass a new one after `onPress`, or the underline stays where it is. Each press is reported
 * with the item's value, and the theme gives the line its colour.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from './Text';
import { Touch } from './Touch';
import { useTheme } from './theme';
import { touch } from './tokens';

interface Props<Value> {
  items: readonly { value: Value; title: string }[];
  value: Value;
  /** Also for a tap on the open one. */
  onPress: (value: Value) => void;
  style?: StyleProp<ViewStyle>;
}

/** A few tabs that share the page's width; the open one is dark and underlined. */
export function UnderlineTabs<Value extends string>({
  items,
  value,
  onPress,
  style,
}: Props<Value>) {
  const theme = useTheme();
  return (
    <View role="tablist" style={[styles.row, style]}>
      {items.map((item) => {
        // Values have to be unique, since they are the React keys too, and two equal ones would
        // both look open. When none matches, no tab is underlined.
        const open = item.value === value;
        return (
          <Touch
            key={item.value}
            role="tab"
            aria-selected={open}
            onPress={() => onPress(item.value)}
            style={styles.tab}
          >
            <Text bold={open} tone={open ? 'text' : 'second'} numberOfLines={1}>
              {item.title}
            </Text>
            {open && <View style={[styles.line, { backgroundColor: theme.action }]} />}
          </Touch>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  tab: { flexGrow: 1, height: touch, alignItems: 'center', justifyContent: 'center' },
  line: { position: 'absolute', bottom: size(3), width: size(20), height: 3, borderRadius: 2 },
});
