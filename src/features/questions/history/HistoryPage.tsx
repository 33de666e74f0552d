/*
 * Shows a paged list of past questions for whatever `source` it is given. `useHistory` loads and
 * deletes; this page turns its flags into the list's state and footer, and `row` draws each item.
 * Deleting goes from a row's `onMore` to the sheet, then to a confirmation, and only then to
 * `realDeleteItem`.
 */
import { type ReactElement, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { BottomSeparateModal, confirmDeletion } from '#/ui/BottomSeparateModal';
import { CustomBackButton } from '#/ui/CustomBackButton';
import { EmptyContent } from '#/ui/EmptyContent';
import { NavigationBar } from '#/ui/NavigationBar';
import { PagedList } from '#/ui/PagedList';
import { EndOfList } from '#/ui/states';
import { Text } from '#/ui/Text';
import { day, space } from '#/ui/tokens';
import { type HistorySource, useHistory } from './useHistory';

interface Props<Item> {
  title: string;
  /**
   * Supplies the pages and the deletion, so that one page serves several kinds of item.
   */
  source: HistorySource<Item>;
  /** `onMore` offers to delete the entry; it stays the same function. */
  row: (item: Item, onMore: (item: Item) => void) => ReactElement;
}

/** A page of past questions, each of which can be deleted. */
export function HistoryPage<Item>({ title, source, row }: Props<Item>) {
  const { items, hasNext, load, isPulled, hasFailed, pull, more, realDeleteItem } =
    useHistory(source);
  // Holding an item opens the sheet, and undefined closes it. The setter goes to the rows as
  // `onMore`, since React keeps it the same across renders.
  const [chosen, setChosen] = useState<Item>();

  // The blank stands for an idle list that has more pages, so the closing words appear only after
  // the last one.
  const footer = load ? '加载中...' : hasNext ? ' ' : '- 我是有底线的哦 -';
  // The order matters. An empty list after a failure is an error, or loading during the next
  // attempt, and must be caught before the second line calls every empty list ended. With items
  // and a further page, any load gives `more`; after it, a failure gives `error` and success
  // `ready`.
  function listState() {
    if (!items.length && hasFailed) return load ? 'loading' : 'error';
    if (!items.length || !hasNext) return 'end';
    if (load) return 'more';
    return hasFailed ? 'error' : 'ready';
  }
  // A `reset` puts the spinner in place of the list, which is mounted afresh afterwards; other
  // loads leave it standing.
  return (
    <View style={styles.page}>
      <NavigationBar
        LeftContent={<CustomBackButton />}
        CenterContent={
          <Text size={17} bold role="heading">
            {title}
          </Text>
        }
      />
      {load === 'reset' ? (
        <ActivityIndicator size="large" color={day.action} style={styles.fill} />
      ) : (
        <PagedList
          pages={{ items, state: listState(), refreshing: isPulled, refresh: pull, more }}
          row={(item) => row(item, setChosen)}
          empty={
            <View style={styles.empty}>
              {!load && <EmptyContent emptyText="暂无历史，快去试试吧！" />}
            </View>
          }
          footer={<EndOfList text={footer} />}
          header={<View style={styles.top} />}
        />
      )}
      <BottomSeparateModal
        isVisible={Boolean(chosen)}
        item={chosen}
        onClose={() => setChosen(undefined)}
        onDelete={(item) => item && confirmDeletion(() => realDeleteItem(item))}
      />
    </View>
  );
}

/**
 * The bottom padding of `empty` lifts its centred content above the middle.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: day.page },
  fill: { flex: 1 },
  top: { height: space.gap - size(4) },
  empty: { flex: 1, justifyContent: 'center', paddingBottom: size(80) },
});
