import { type ReactElement, useEffect, useRef } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { FunctionUtils, LIVE_SCREEN_LIST_REFRESH } from '#/navigation/functionUtils';
import { size, windowSize } from '#/platform/windowSize';
import { useSteady } from './hooks/useSteady';
import { NormalEmptyText } from './NormalEmptyText';
import { PagedList } from './PagedList';
import { StarRing } from './StarRing';
import { EndOfList } from './states';
import { Touch } from './Touch';
import { useTheme } from './theme';
import { usePages } from './usePages';

/** Keeps count of which entries the user has seen. */
export interface Exposure<Item> {
  see(item: Item, index: number): void;
  /** A refresh begins. */
  forget(): void;
  /** It has ended, and these entries head the list. */
  refreshed(items: Item[]): void;
}

interface Props<Item> {
  renderItem: (item: Item, index: number) => ReactElement | null;
  /** Pages count from 1. Later ones are asked for with the first entry, which anchors the paging. */
  onLoadData: (
    page: number,
    first?: Item,
  ) => Promise<{ dataList?: Item[] | null; last?: boolean | null }>;
  /** The picture of an empty list. */
  emptyView?: () => ReactElement;
  emptyText?: string;
  numColumns?: number;
  exposure?: Exposure<Item>;
  /** The list of live rooms can be refreshed from elsewhere. */
  source?: 'live';
}

export function ListPage<Item>({
  renderItem,
  onLoadData,
  emptyView,
  emptyText,
  numColumns,
  exposure,
  source,
}: Props<Item>) {
  const theme = useTheme();
  const firstPage = useRef<Item[]>([]);
  const pages = usePages<Item, { page: number; first?: Item }>(async (from) => {
    const { page, first } = from ?? { page: 1 };
    const loaded = await onLoadData(page, first);
    const dataList = loaded.dataList ?? [];
    if (page === 1) firstPage.current = dataList;
    return {
      items: dataList,
      next: loaded.last ? undefined : { page: page + 1, first: first ?? dataList[0] },
    };
  });
  const { items, refreshing, state } = pages;
  const isLoadingMore = state === 'more';
  const isBusy = isLoadingMore || refreshing || state === 'loading';
  const reload = async () => {
    if (!isBusy) await pages.refresh();
  };
  const { refresh } = useSteady({
    async refresh() {
      exposure?.forget();
      if (isBusy) return;
      await pages.refresh();
      exposure?.refreshed(firstPage.current);
    },
  });
  useEffect(() => {
    if (source === 'live') return FunctionUtils.register(LIVE_SCREEN_LIST_REFRESH, refresh);
  }, [source]);

  return (
    <PagedList
      pages={{ ...pages, refresh, state: refreshing && !items.length ? 'loading' : state }}
      row={renderItem}
      columns={numColumns}
      hidesScrollBar
      onSeen={exposure?.see}
      empty={
        // The caller's view may hold a button, which no other button may.
        <Touch role={emptyView ? undefined : 'button'} onPress={reload} style={styles.empty}>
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
