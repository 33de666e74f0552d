/*
 * Draws a row of tabs that scrolls sideways. It keeps no selection of its own: a press hands the
 * item's value to `onChange`, and the look changes once the caller passes that value back.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from './Text';
import { Touch } from './Touch';
import { touch } from './tokens';

interface Props<Value> {
  /**
   * Values must differ from one another, as each is also the React key.
   */
  items: { value: Value; title: string }[];
  value: Value;
  onChange: (value: Value) => void;
}

/** The parts of a page side by side; the open one speaks up. */
export const Segments = <Value extends string | number>({
  items,
  value,
  onChange,
}: Props<Value>) => (
  <ScrollView
    horizontal
    role="tablist"
    showsHorizontalScrollIndicator={false}
    style={styles.bar}
    contentContainerStyle={styles.items}
  >
    {items.map((item) => {
      // Compared strictly, so 1 and '1' are different; a value that no item has leaves every tab
      // small.
      const open = item.value === value;
      return (
        <Touch
          key={item.value}
          role="tab"
          aria-selected={open}
          onPress={() => onChange(item.value)}
          style={styles.item}
        >
          <Text
            size={open ? 22 : 16}
            bold={open}
            tone={open ? 'text' : 'third'}
            style={!open && styles.small}
          >
            {item.title}
          </Text>
        </Touch>
      );
    })}
  </ScrollView>
);

/**
 * A scroll view grows by default; `flexGrow: 0` keeps the bar from taking the spare height of a
 * column.
 */
const styles = StyleSheet.create({
  // Both sizes of letters stand on one line.
  small: { marginBottom: size(2) },
  bar: { flexGrow: 0 },
  items: { paddingHorizontal: size(9), alignItems: 'flex-end' },
  item: {
    minWidth: touch,
    height: touch,
    paddingHorizontal: size(11),
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingBottom: size(4),
  },
});
