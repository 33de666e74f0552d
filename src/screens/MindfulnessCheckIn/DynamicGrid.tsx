/*
 * Lays items out in centred rows, each cell as wide as in a full row.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

interface Props<Item> {
  items: Item[];
  /**
   * At least 1: with 0 the loop in `rowsOf` would never end.
   */
  maxItemsPerRow: number;
  /** `index` is the place within the row. */
  renderItem: (item: Item, index: number) => ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Filled from the end, so that the short row is on top. */
export function rowsOf<Item>(items: Item[], most: number) {
  const rows: Item[][] = [];
  // Seven items by three give rows of 1, 3 and 3. The last start would be -2, which `slice` counts
  // from the end, so without `Math.max` the first item would be lost.
  for (let end = items.length; end > 0; end -= most)
    rows.unshift(items.slice(Math.max(0, end - most), end));
  return rows;
}

export const DynamicGrid = <Item,>({ items, maxItemsPerRow, renderItem, style }: Props<Item>) => (
  <View style={style}>
    {rowsOf(items, maxItemsPerRow).map((row, place) => (
      <View key={place} style={styles.row}>
        {row.map((item, index) => (
          <View key={index} style={[styles.cell, { width: `${100 / maxItemsPerRow}%` }]}>
            {renderItem(item, index)}
          </View>
        ))}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  cell: { alignItems: 'center' },
});
