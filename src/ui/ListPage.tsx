import type { ReactElement } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { size, windowSize } from '#/platform/windowSize';
import { NormalEmptyText } from './NormalEmptyText';
import { PagedList } from './PagedList';
import { StarRing } from './StarRing';
import { EndOfList } from './states';
import { Touch } from './Touch';
import { useTheme } from './theme';
import { usePages } from './usePages';

interface Props<Item> {
  renderItem: (item: Item, index: number) => ReactElement | null;
  /** Pages count from 1. Later ones are asked for with the first entry, which anchors the paging. */
  onLoadData: (page: number, first?: Item) => Promise<{ dataList?: Item[]; last?: boolean }>;
  /** The picture of an empty list. */
  emptyView?: () => ReactElement;
  emptyText?: string;
  numColumns?: number;
}

/** A list that fails quietly: after a page that did not come, it waits for a refresh. */
export function ListPage<Item>({
  renderItem,
  onLoadData,
  emptyView,
  emptyText,
  numColumns,
}: Props<Item>) {
  const theme = useTheme();
  const pages = usePages<Item, { page: number; first?: Item }>(async (from) => {
    const { page, first } = from ?? { page: 1 };
    const { dataList = [], last } = await onLoadData(page, first);
    return {
      items: dataList,
      next: last ? undefined : { page: page + 1, first: first ?? dataList[0] },
    };
  });
  const { items, refreshing } = pages;
  const state = pages.state === 'error' ? 'end' : pages.state;
  const isLoadingMore = state === 'more';
  const more = () => {
    if (state === 'ready') pages.more();
  };
  const refresh = async () => {
    if (!isLoadingMore && !refreshing) await pages.refresh();
  };

  return (
    <PagedList
      pages={{ ...pages, more, refresh, state: refreshing && !items.length ? 'loading' : state }}
      row={renderItem}
      columns={numColumns}
      empty={
        <Touch onPress={refresh} style={styles.empty}>
          {emptyView?.() ?? <StarRing size={size(72)} color={theme.third} />}
          {emptyText && <NormalEmptyText text={emptyText} />}
        </Touch>
      }
      footer={
        <>
          {isLoadingMore && <ActivityIndicator size="large" color={theme.actionText} />}
          <EndOfList text="- 我是有底线的哦 -" />
        </>
      }
    />
  );
}

const styles = StyleSheet.create({
  empty: { flexGrow: 1, paddingTop: windowSize.height / 3, alignItems: 'center' },
});
