import { type ReactElement, type ReactNode, useEffect, useMemo, useRef } from 'react';
import { FlatList, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { size } from '#/platform/windowSize';
import { PullDown } from './PullDown';
import { useInsets } from './Screen';
import { Empty, EndOfList, ErrorState, Loading } from './states';
import { Text } from './Text';
import { Touch } from './Touch';
import { space, touch } from './tokens';
import type { Pages } from './usePages';

interface Props<Item> {
  pages: Pages<Item>;
  row: (item: Item, index: number) => ReactElement | null;
  /** The sentence of a list without entries, or what stands there instead. */
  empty?: string | ReactElement;
  /** What tells two entries apart; one that a later page repeats is then shown once. */
  keyOf?: (item: Item) => string | number;
  /** Scrolls with the list, above it. */
  header?: ReactElement;
  /** Below the entries, in place of what usually tells how far the list has come. */
  footer?: ReactElement;
  columns?: number;
  style?: StyleProp<ViewStyle>;
}

/** A list of `usePages` with all that can happen to it. */
export function PagedList<Item>({
  pages,
  row,
  empty,
  keyOf,
  header,
  footer,
  columns,
  style,
}: Props<Item>) {
  const insets = useInsets();
  const { items, state, refreshing, refresh, more } = pages;
  const shown = useMemo(
    () => (keyOf ? [...new Map(items.map((item) => [keyOf(item), item])).values()] : items),
    [items],
  );

  // The list's own `onEndReached` comes once for each length; one that came during a refresh is lost.
  const place = useRef({ offset: 0, visible: 0, whole: 0 });
  const look = (news: Partial<typeof place.current> = {}) => {
    const { offset, visible, whole } = Object.assign(place.current, news);
    if (state === 'ready' && whole - offset < visible * 1.5) more();
  };
  useEffect(() => look(), [state, refreshing]);

  return (
    <FlatList
      data={shown}
      renderItem={({ item, index }) => row(item, index)}
      keyExtractor={(item, index) => String(keyOf?.(item) ?? index)}
      ListHeaderComponent={header}
      ListEmptyComponent={<Nothing pages={pages} empty={empty} />}
      ListFooterComponent={shown.length ? (footer ?? <Foot state={state} more={more} />) : null}
      numColumns={columns}
      ItemSeparatorComponent={Gap}
      onScroll={({ nativeEvent }) => look({ offset: nativeEvent.contentOffset.y })}
      onLayout={({ nativeEvent }) => look({ visible: nativeEvent.layout.height })}
      onContentSizeChange={(_, whole) => look({ whole })}
      scrollEventThrottle={100}
      refreshControl={<PullDown refreshing={refreshing} onRefresh={refresh} />}
      keyboardShouldPersistTaps="handled"
      style={[styles.list, style]}
      contentContainerStyle={[styles.content, { paddingBottom: insets.bottom + size(16) }]}
    />
  );
}

const Gap = () => <View style={{ height: space.gap }} />;

function Nothing({ pages, empty }: { pages: Pages<unknown>; empty?: string | ReactNode }) {
  if (pages.state === 'loading') return <Loading />;
  if (pages.state === 'error')
    return <ErrorState text={refusal(pages.error)} onRetry={pages.refresh} />;
  return typeof empty === 'object' ? empty : <Empty text={empty as string | undefined} />;
}

/** The server's own sentence when it refused; a broken connection has none worth reading. */
const refusal = (error: unknown) =>
  (error as { errorMsg?: string } | undefined)?.errorMsg || undefined;

function Foot({ state, more }: Pick<Pages<unknown>, 'state' | 'more'>) {
  if (state === 'end') return <EndOfList />;
  if (state !== 'error') return <EndOfList text="加载中..." />;
  return (
    <Touch onPress={more} style={styles.again}>
      <Text size={12} tone="action">
        加载失败，点击重试
      </Text>
    </Touch>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { flexGrow: 1, paddingHorizontal: space.margin, paddingTop: size(4) },
  again: { minHeight: touch, alignItems: 'center', justifyContent: 'center' },
});
