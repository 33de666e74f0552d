/*
 * Dresses a paged list for orders: the caller brings the pages and draws each order through `row`,
 * while the empty text, the spinner and the closing line come from here.
 */
import type { ReactElement } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { OrderRecord } from '#/api/orders';
import { size } from '#/platform/windowSize';
import { EmptyContent } from '#/ui/EmptyContent';
import { PagedList } from '#/ui/PagedList';
import { EndOfList } from '#/ui/states';
import { day } from '#/ui/tokens';
import type { Pages } from '#/ui/usePages';

interface Props {
  pages: Pages<OrderRecord>;
  row: (order: OrderRecord) => ReactElement;
}

/** The orders of either side. A load that fails leaves the cards as they are. */
export function OrderList({ pages, row }: Props) {
  // A failed load with no cards is passed on as `end`, so `PagedList` never learns of the error.
  // With 20 cards already there, the state stays `error`. The spinner below still reads the
  // original state.
  const hasFailedEmpty = pages.state === 'error' && !pages.items.length;
  return (
    <PagedList
      pages={hasFailedEmpty ? { ...pages, state: 'end' } : pages}
      row={row}
      style={styles.list}
      empty={
        <View style={styles.empty}>
          <EmptyContent emptyText="暂无订单" />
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

const styles = StyleSheet.create({
  list: { marginTop: size(8) },
  empty: { flexGrow: 1, justifyContent: 'center', paddingBottom: size(120) },
  more: { marginTop: size(16) },
});
