/*
 * A scroll view that can be pulled to refresh and asks for more near its end. Each scroll event
 * goes to `follow`, which compares the lower edge of what is visible with the length of the
 * content. The parent scrolls it through the handle and owns `refreshing`.
 */
import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
} from 'react-native';
import { useDebounced } from './hooks/useDebounced';
import { PullDown } from './PullDown';

export interface PullRefreshHandle {
  scrollToTop(): void;
  scrollToPosition(y: number): void;
  getRef(): ScrollView | null;
}

interface Props {
  ref?: Ref<PullRefreshHandle>;
  /** The user pulled the content down. */
  onRefresh?: () => void;
  /** The end of the content is near. */
  onLoadMore?: () => void;
  refreshing?: boolean;
  /** Milliseconds. */
  scrollEventThrottle?: number;
  enableRefresh?: boolean;
  /**
   * When false, scrolling is not listened to at all.
   */
  enableLoadMore?: boolean;
  children?: ReactNode;
}

/** So many points from the end more is loaded. */
const NEAR = 20;

export function PullRefreshScrollView({
  ref,
  onRefresh,
  onLoadMore,
  refreshing = false,
  scrollEventThrottle = 16,
  enableRefresh = true,
  enableLoadMore = true,
  children,
}: Props) {
  const view = useRef<ScrollView>(null);
  // `follow` calls this for each event near the end, not just the first, hence the debouncing.
  const loadMore = useDebounced(() => onLoadMore?.(), 300);
  // Made once; its methods look up the view when they are called.
  useImperativeHandle(
    ref,
    () => ({
      scrollToTop: () => view.current?.scrollTo({ y: 0, animated: true }),
      scrollToPosition: (y) => view.current?.scrollTo({ y, animated: true }),
      getRef: () => view.current,
    }),
    [],
  );

  function follow({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    const { layoutMeasurement, contentOffset, contentSize } = nativeEvent;
    // With 600 visible of 2000, this holds from an offset of 1380 on. Content shorter than the
    // view passes at any scroll event, but without one nothing is loaded.
    if (layoutMeasurement.height + contentOffset.y >= contentSize.height - NEAR) loadMore();
  }

  return (
    <ScrollView
      ref={view}
      style={styles.fill}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={scrollEventThrottle}
      onScroll={enableLoadMore ? follow : undefined}
      refreshControl={
        enableRefresh ? <PullDown refreshing={refreshing} onRefresh={onRefresh} /> : undefined
      }
    >
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
