import { type ReactElement, useState } from 'react';
import { ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { windowSize } from '#/platform/windowSize';

interface Props<Item> extends ScrollViewProps {
  items: Item[];
  row: (item: Item) => ReactElement;
  /** Of every row, with the room below it. */
  rowHeight: number;
  /** In place of the rows when there are none. */
  empty: ReactElement;
}

/** Rows drawn above the ones in sight, and below them. */
const AHEAD = 5;

/**
 * A list of thousands of rows, all equally high: it draws those in sight and a few more, and a row
 * that scrolls away becomes the next one that comes.
 */
export function EvenList<Item>({ items, row, rowHeight, empty, ...rest }: Props<Item>) {
  const [top, setTop] = useState(0);
  const [height, setHeight] = useState(windowSize.height);
  if (!items.length) return <ScrollView {...rest}>{empty}</ScrollView>;

  const count = Math.min(items.length, Math.ceil(height / rowHeight) + 2 * AHEAD);
  const first = Math.max(0, Math.min(top - AHEAD, items.length - count));
  const places = Array.from({ length: count }, (_, slot) => {
    // The one place of this slot that lies among the drawn ones.
    const place = first - (first % count) + slot;
    return place < first ? place + count : place;
  });
  return (
    <ScrollView
      {...rest}
      scrollEventThrottle={16}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      onScroll={({ nativeEvent }) => setTop(Math.floor(nativeEvent.contentOffset.y / rowHeight))}
    >
      <View style={{ height: items.length * rowHeight }}>
        {places.map((place, slot) => (
          <View key={slot} style={[styles.row, { top: place * rowHeight }]}>
            {row(items[place]!)}
          </View>
        ))}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({ row: { position: 'absolute', left: 0, right: 0 } });
