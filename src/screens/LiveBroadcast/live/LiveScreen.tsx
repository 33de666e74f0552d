/*
 * Shows the live rooms in a grid of two columns under a filter bar. A search turns the selection
 * into a query, the query becomes the key of Rooms, and a new key mounts a new list that loads
 * from its first page. Rooms reports back when a request has ended, which takes the skeleton away,
 * and its empty view can reset the filters through a ref.
 */
import { useNavigation } from '@react-navigation/native';
import { memo, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type CounselorLiveItem, type LiveFilter, liveIndexList } from '#/api/live';
import { DiscountMessage } from '#/features/coupons/DiscountMessage';
import { cardOfRoom, LiveStreamCard } from '#/features/room/LiveStreamCard';
import { useFreshRooms } from '#/features/room/useFreshRooms';
import { FunctionUtils, LIVE_SCREEN_LIST_REFRESH } from '#/navigation/functionUtils';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { ListPage } from '#/ui/ListPage';
import { EmptyStateComponent } from '../EmptyStateComponent';
import { DropdownSearch } from '../filter/DropdownSearch';
import { filterQuery, isValidSearchParams, OFFLINE_TAG } from '../filter/selection';
import { useExposure } from '../useExposure';
import { LiveScreenSkeleton } from './LiveScreenSkeleton';

/**
 * The rooms listed here are on air, so the offline status is not offered. One object serves all
 * renders.
 */
const hide = { status: [OFFLINE_TAG] };

/** The rooms that are on air. `tabIndex` is 0 while this is the sub-tab shown. */
export function LiveScreen({ tabIndex }: { tabIndex: number }) {
  const navigation = useNavigation();
  useLayoutEffect(() => navigation.setOptions({ gestureEnabled: false }), []);

  // Starts without any field, so the first list loads unfiltered before anything is searched.
  const [filter, setFilter] = useState<LiveFilter>({});
  // Goes to true once and never back: the skeleton covers the first load only, not the one after a
  // change of filter.
  const [hasAnswer, setHasAnswer] = useState(false);
  const [mayHaveOffer, setMayHaveOffer] = useState(true);
  // DropdownSearch gets this ref to put its reset function in. Until then it is null, hence the
  // optional call below.
  const reset = useRef<() => void>(null);

  return (
    <DropdownSearch
      hide={hide}
      onResetRef={reset}
      onSearch={(selection) => setFilter(filterQuery(selection))}
    >
      {mayHaveOffer && <DiscountMessage setShowDiscount={setMayHaveOffer} />}
      <View testID="live-rooms" style={styles.fill}>
        {/* Each filter has a list of its own, which no reply to another one can reach. */}
        <Rooms
          key={JSON.stringify(filter)}
          filter={filter}
          tabIndex={tabIndex}
          onAnswer={() => setHasAnswer(true)}
          onReset={() => reset.current?.()}
        />
        {!hasAnswer && <LiveScreenSkeleton />}
      </View>
    </DropdownSearch>
  );
}

interface RoomsProps {
  filter: LiveFilter;
  /**
   * Called for later pages too, where setting the same true again changes nothing.
   */
  tabIndex: number;
  /** A request has ended, well or not. */
  onAnswer: () => void;
  onReset: () => void;
}

/**
 * A component of its own so that the key can replace it as a whole: the pages loaded and the
 * record of cards seen start anew with each filter.
 */
function Rooms({ filter, tabIndex, onAnswer, onReset }: RoomsProps) {
  // The live pane comes first with or without the square, so its index is 0 in both cases.
  const isShown = tabIndex === 0;
  const exposure = useExposure({ location: '在线直播列表', inSight: 6, tabIndex, isShown });

  const keepFresh = useFreshRooms(() => FunctionUtils.invoke(LIVE_SCREEN_LIST_REFRESH));

  // A failed request still calls onAnswer, so the skeleton does not stay for good, and then
  // rejects towards the list. The line after it is reached only on success.
  async function load(page: number) {
    const { records, hasNext } = await liveIndexList(page, filter).finally(onAnswer);
    // Only a first page counts as fresh rooms; scrolling on to page 2 does not call this.
    if (page === 1) keepFresh();
    // A reply without records becomes an empty list, and one without hasNext ends the paging.
    return { dataList: records ?? [], last: !hasNext };
  }

  return (
    <ListPage
      source="live"
      numColumns={2}
      onLoadData={load}
      exposure={exposure}
      renderItem={renderRoom}
      emptyView={() => (
        <EmptyStateComponent
          isSearch={isValidSearchParams(filter)}
          title="现在暂无直播"
          subTitle="看看其他内容，或者预约下方咨询师的直播吧～"
          icon={`${settings.PICTURE_HOST}/online/no-live.png`}
          emptyStyle={styles.icon}
          onReset={onReset}
        />
      )}
    />
  );
}

/**
 * Kept outside the cell so that each card gets the same object.
 */
const traceParams = { event: 'tab_live' };

/**
 * Memoised on the room and its side, so a redraw of the list leaves cells alone whose room object
 * is the same.
 */
const Cell = memo(function Cell({ room, isRight }: { room: CounselorLiveItem; isRight: boolean }) {
  return (
    <View style={[styles.cell, isRight && styles.right]}>
      <LiveStreamCard
        {...cardOfRoom(room)}
        showDiscount
        liveEnterFromValue="live_tab"
        traceParams={traceParams}
      />
    </View>
  );
});

/**
 * Indexes 0 and 2 are in the left column, 1 and 3 in the right one, where the card is pushed to
 * the outer edge.
 */
const renderRoom = (room: CounselorLiveItem, index: number) => (
  <Cell room={room} isRight={index % 2 === 1} />
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  /** The list keeps its rows apart, so the card's own lower margin is taken back. */
  cell: { width: '50%', marginBottom: -size(8) },
  right: { alignItems: 'flex-end' },
  icon: { width: size(32), height: size(32) },
});
