/*
 * Dresses PagedList with a small gap on top, a notice for an empty list and a closing line. The
 * caller owns `pages` and it goes through unchanged; only its `state` is read here, to show a
 * spinner above the closing line while it is 'more'.
 */
import type { ReactElement } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { EmptyContent } from './EmptyContent';
import { PagedList } from './PagedList';
import { EndOfList } from './states';
import { day } from './tokens';
import type { Pages } from './usePages';

interface Props<Item> {
  pages: Pages<Item>;
  row: (item: Item) => ReactElement;
  /**
   * Shown under the usual picture of EmptyContent, since no icon is passed.
   */
  emptyText: string;
}

/** Cards of orders or coupons. A refresh that fails leaves them as they are. */
export function HistoryList<Item>({ pages, row, emptyText }: Props<Item>) {
  return (
    <PagedList
      pages={pages}
      row={row}
      header={<View style={styles.top} />}
      empty={
        <View style={styles.empty}>
          <EmptyContent emptyText={emptyText} />
        </View>
      }
      footer={
        <>
          {pages.state === 'more' && <ActivityIndicator color={day.action} style={styles.more} />}
          <EndOfList text="- 我是有底线的哦 -" />
        </>
      }
    />
  );
}

/**
 * The notice is centred in the space above its bottom padding, so the 120 there lifts it by 60,
 * both scaled, above the middle of its area.
 */
const styles = StyleSheet.create({
  top: { height: size(8) },
  empty: { flexGrow: 1, justifyContent: 'center', paddingBottom: size(120) },
  more: { marginTop: size(16) },
});
