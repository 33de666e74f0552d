import {
  type ReactElement,
  type ReactNode,
  type Ref,
  useEffect,
  useImperativeHandle,
  useMemo,
  useRef,
} from 'react';
import {
  FlatList,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
  type ViewToken,
} from 'react-native';
import { size } from '#/platform/windowSize';
import { afterDrawing } from './afterDrawing';
import { useSteady } from './hooks/useSteady';
import { PullDown } from './PullDown';
import { useInsets } from './Screen';
import { Empty, EndOfList, ErrorState, LoadAgain, Loading } from './states';
import { space } from './tokens';
import type { Pages } from './usePages';

export interface PagedListHandle {
  scrollToTop(animated?: boolean): void;
}

type Shown<Item> = Omit<Pages<Item>, 'change'>;

interface Props<Item> {
  pages: Shown<Item>;
  row: (item: Item, index: number) => ReactElement | null;
  /** The sentence of a list without entries, or what stands there instead. */
  empty?: string | ReactElement;
  /** What tells two entries apart; one that a later page repeats is then shown once. */
  keyOf?: (item: Item) => string | number;
  /** Scrolls with the list, above it. */
  header?: ReactElement;
  /** Below the entries, in place of what usually tells how far the list has come; not of a failure. */
  footer?: ReactElement;
  columns?: number;
  hidesScrollBar?: boolean;
  /** Told of every entry that counts as seen, each time another one does or stops doing so. */
  onSeen?: (item: Item, index: number) => void;
  ref?: Ref<PagedListHandle>;
  testID?: string;
  style?: StyleProp<ViewStyle>;
}

/** Milliseconds in which new rows are laid out and measured. */
const MEASURING = 300;

const seenWhen = { itemVisiblePercentThreshold: 50, minimumViewTime: 500 };

/**
 * A list of `usePages` with all that can happen to it.
 * `ListPage` is for numbered pages of what others do, such as live rooms: its empty picture asks anew.
 * `HistoryList` is for cards of one's own orders or coupons.
 */
export function PagedList<Item>({
  pages,
  row,
  empty,
  keyOf,
  header,
  footer,
  columns,
  hidesScrollBar,
  onSeen,
  ref,
  testID,
  style,
}: Props<Item>) {
  const insets = useInsets();
  const { items, state, refreshing, refresh, more } = pages;
  const shown = useMemo(
    () => (keyOf ? [...new Map(items.map((item) => [keyOf(item), item])).values()] : items),
    [items],
  );

  const list = useRef<FlatList<Item>>(null);
  useImperativeHandle(ref, () => ({
    scrollToTop: (animated = false) => list.current?.scrollToOffset({ offset: 0, animated }),
  }));

  // The list throws when it is given another function than at first.
  const { tellSeen } = useSteady({
    tellSeen({ viewableItems }: { viewableItems: ViewToken<Item>[] }) {
      for (const { item, index } of viewableItems)
        if (item && index !== null) onSeen?.(item, index);
    },
  });

  // The list's own `onEndReached` comes once for each length; one that came during a refresh is lost.
  const place = useRef({ offset: 0, visible: 0, whole: 0 });
  /** New rows move the end away as well, and nobody has left it then. */
  const hasLeftEnd = useRef(true);
  const look = (news: Partial<typeof place.current> = {}) => {
    const before = place.current.offset;
    const { offset, visible, whole } = Object.assign(place.current, news);
    // A list that begins with entries learns its own height before theirs.
    const isNearEnd = whole > 0 && whole - offset < visible * 1.5;
    // After a page that did not come, coming back to the end asks again.
    const triesAgain = state === 'error' && shown.length > 0 && hasLeftEnd.current;
    if (isNearEnd) hasLeftEnd.current = false;
    else if (offset < before) hasLeftEnd.current = true;
    if (isNearEnd && (state === 'ready' || triesAgain)) more();
  };
  useEffect(() => {
    // At once it would judge by the length before the reply, and ask for a page nobody scrolled to.
    // The wait begins with the drawing, since on a busy phone that alone can outlast it.
    let timer: ReturnType<typeof setTimeout> | undefined;
    const cancel = afterDrawing(() => {
      timer = setTimeout(() => look(), MEASURING);
    });
    return () => {
      cancel();
      clearTimeout(timer);
    };
  }, [state, refreshing]);

  return (
    <FlatList
      ref={list}
      testID={testID}
      data={shown}
      renderItem={({ item, index }) => row(item, index)}
      keyExtractor={(item, index) => String(keyOf?.(item) ?? index)}
      ListHeaderComponent={header}
      ListEmptyComponent={<Nothing pages={pages} empty={empty} />}
      ListFooterComponent={shown.length ? <Foot state={state} more={more} usual={footer} /> : null}
      numColumns={columns}
      showsVerticalScrollIndicator={!hidesScrollBar}
      ItemSeparatorComponent={Gap}
      onScroll={({ nativeEvent }) => look({ offset: nativeEvent.contentOffset.y })}
      onLayout={({ nativeEvent }) => look({ visible: nativeEvent.layout.height })}
      onContentSizeChange={(_, whole) => look({ whole })}
      {...(onSeen && { onViewableItemsChanged: tellSeen, viewabilityConfig: seenWhen })}
      scrollEventThrottle={100}
      refreshControl={<PullDown refreshing={refreshing} onRefresh={refresh} />}
      keyboardShouldPersistTaps="handled"
      style={[styles.list, style]}
      contentContainerStyle={[styles.content, { paddingBottom: insets.bottom + size(16) }]}
    />
  );
}

const Gap = () => <View style={{ height: space.gap }} />;

function Nothing({ pages, empty }: { pages: Shown<unknown>; empty?: string | ReactNode }) {
  // Of an empty page with more to come nobody knows yet that there is nothing.
  if (pages.state === 'loading' || pages.state === 'ready') return <Loading />;
  if (pages.state === 'error')
    return <ErrorState text={refusal(pages.error)} onRetry={pages.refresh} />;
  return typeof empty === 'object' ? empty : <Empty text={empty as string | undefined} />;
}

/** The server's own sentence when it refused; a broken connection has none worth reading. */
const refusal = (error: unknown) =>
  (error as { errorMsg?: string } | undefined)?.errorMsg || undefined;

interface FootProps extends Pick<Pages<unknown>, 'state' | 'more'> {
  usual?: ReactElement;
}

function Foot({ state, more, usual }: FootProps) {
  if (state === 'error') return <LoadAgain onPress={more} />;
  return usual ?? <EndOfList text={state === 'end' ? undefined : '加载中...'} />;
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { flexGrow: 1, paddingHorizontal: space.margin, paddingTop: size(4) },
});
