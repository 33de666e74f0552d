/*
 * Draws one tab's list and ties its scrolling to the shared header. The list registers a scroll
 * function under its tab's name, notes its position in `folding` at each scroll event and, while
 * focused, drives `folding.offset`, from which the header's shift is computed. A snap or a drag on
 * the header comes back through the registered function.
 */
import { useEffect, useMemo, useRef, useState } from 'react';
import { Animated, FlatList, type FlatListProps, type ScrollViewProps } from 'react-native';
import { DragScrollView } from '#/platform/dragScroll';
import { type ScrollEvent, useScrollRest } from '#/platform/scrollRest';
import { sideways } from '#/platform/swipes';
import { PullDown } from '../PullDown';
import { nativeDriver } from '../styling';
import { useFolding, useTab } from './folding';

const AnimatedList = Animated.createAnimatedComponent(FlatList) as unknown as typeof FlatList;

const draggable = (props: ScrollViewProps) => <DragScrollView {...props} />;

/** The list of one of the `FoldingTabs`. */
export function FoldingList<Item>({ refreshing, onRefresh, ...props }: FlatListProps<Item>) {
  const { folding, topHeight, height } = useFolding();
  const { name, isFocused } = useTab();
  const list = useRef<FlatList<Item>>(null);
  const [wasFocused, setWasFocused] = useState(isFocused);
  // Once true it stays true, so the window grows from 1 to 21 at the first visit and doesn't
  // shrink when the user leaves.
  if (isFocused && !wasFocused) setWasFocused(true);

  useEffect(
    () =>
      folding.add(name, (offset, animated) => list.current?.scrollToOffset({ offset, animated })),
    [name],
  );

  const rest: ScrollViewProps = useScrollRest(() => folding.snap());
  const onScroll = useMemo(() => {
    function listener(event: ScrollEvent) {
      folding.note(name, event.nativeEvent.contentOffset.y);
      rest.onScroll?.(event);
    }
    // Only the focused list may drive the shared offset; the others are moved by `align`, and
    // their events would shift the header.
    if (!isFocused) return listener;
    return Animated.event([{ nativeEvent: { contentOffset: { y: folding.offset } } }], {
      useNativeDriver: nativeDriver,
      listener,
    });
  }, [name, isFocused]);

  // What stands after the caller's props wins: an `onScroll`, `style` or `contentContainerStyle`
  // passed in is replaced.
  return (
    <AnimatedList
      ref={list}
      // A tab that nobody has looked at draws no more than its first screen.
      initialNumToRender={3}
      windowSize={wasFocused ? 21 : 1}
      {...props}
      {...rest}
      onScroll={onScroll}
      scrollEventThrottle={16}
      onScrollBeginDrag={() => {
        folding.isHeld = true;
      }}
      onScrollEndDrag={(event) => {
        // Cleared before the event goes on, because `snap` does nothing while it is true.
        folding.isHeld = false;
        rest.onScrollEndDrag?.(event);
      }}
      renderScrollComponent={draggable}
      refreshControl={
        <PullDown
          refreshing={Boolean(refreshing)}
          onRefresh={onRefresh ?? undefined}
          progressViewOffset={topHeight}
        />
      }
      scrollsToTop={isFocused}
      style={sideways}
      // However short, it can be scrolled as far as the header folds, which else would jump back.
      contentContainerStyle={{ paddingTop: topHeight, minHeight: height + folding.height }}
    />
  );
}
