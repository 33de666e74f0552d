/*
 * Shows a box, or the given children, that opens a sheet with a scrolling list of entries. A tap
 * on an entry stores its index, closes the sheet and then tells the caller. The index is kept here
 * as well as by the caller, so the choice shows even before a new `value` arrives.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '../Text';
import { Touch } from '../Touch';
import { useTheme } from '../theme';
import { space, touch } from '../tokens';
import { PickerSheet } from './PickerSheet';

interface Props<Entry> {
  range?: readonly Entry[];
  /** The field of an entry to show; without it the entry itself. */
  rangeKey?: keyof Entry & string;
  /** The index of the chosen entry. */
  value?: number;
  header?: string;
  /**
   * Also called when the entry tapped is the one already chosen.
   */
  onChange?: (entry: Entry, index: number) => void;
  /** What opens the list; without it a box with the chosen entry. */
  children?: ReactNode;
}

/**
 * Every row has exactly this height, because the scroll position is worked out from it and not
 * measured.
 */
const ROW = Math.max(touch, size(48));

/** A list of a few dozen entries to choose one from. */
export function Picker<Entry>({
  range = [],
  rangeKey,
  value = 0,
  header = '',
  onChange,
  children,
}: Props<Entry>) {
  const theme = useTheme();
  const [open, setOpen] = useState(false);
  const [index, setIndex] = useState(value);
  // Runs only when `value` changes: a caller that leaves it as it was doesn't undo a choice made
  // here.
  useEffect(() => setIndex(value), [value]);

  // Entries that are objects need `rangeKey`, as `String` would show them as "[object Object]".
  const textOf = (entry: Entry) => String(rangeKey ? entry[rangeKey] : entry);
  // Undefined for an empty `range` or an index outside it; the box then asks to choose.
  const chosen = range[index];

  function choose(entry: Entry, index: number) {
    setIndex(index);
    setOpen(false);
    onChange?.(entry, index);
  }

  const list = useRef<ScrollView>(null);
  // Waits for the list's layout, as there is nothing to scroll before. Two rows stay visible above
  // the chosen one: index 5 scrolls by 3 rows and so stands third from the top.
  const showChosen = () => list.current?.scrollTo({ y: (index - 2) * ROW, animated: false });
  return (
    <>
      <Touch
        onPress={() => setOpen(true)}
        style={children ? undefined : [styles.box, { borderColor: theme.line }]}
      >
        {children ?? <Text>{chosen === undefined ? '请选择' : textOf(chosen)}</Text>}
      </Touch>
      <PickerSheet visible={open} title={header} onClose={() => setOpen(false)} height={400}>
        <ScrollView ref={list} onLayout={showChosen}>
          {range.map((entry, row) => (
            <Touch
              key={row}
              onPress={() => choose(entry, row)}
              aria-selected={row === index}
              style={styles.row}
            >
              <Text size={16} bold={row === index} style={row === index && { color: theme.cool }}>
                {textOf(entry)}
              </Text>
            </Touch>
          ))}
        </ScrollView>
      </PickerSheet>
    </>
  );
}

/**
 * `box` is used just when there are no children, which otherwise bring their own looks. `row` must
 * keep its fixed height for the scrolling to meet the chosen entry.
 */
const styles = StyleSheet.create({
  box: {
    minHeight: touch,
    borderWidth: 1,
    borderRadius: size(12),
    paddingHorizontal: size(12),
    justifyContent: 'center',
  },
  row: { height: ROW, paddingHorizontal: space.margin, justifyContent: 'center' },
});
