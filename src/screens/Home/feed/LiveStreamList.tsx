/*
 * Shows the hot rooms as a wrapping grid and reports their exposure in idle time. Drawing happens
 * in two steps: the first two cards at once, the others when the app is next idle after rooms have
 * arrived.
 */
import { useFocusEffect } from '@react-navigation/native';
import { memo, useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CounselorLiveItem } from '#/api/live';
import { cardOfRoom, LiveStreamCard } from '#/features/room/LiveStreamCard';
import { space } from '#/ui/tokens';
import { whenIdle } from '#/ui/whenIdle';
import { reportExposure } from './exposure';

/** The first row is all that a phone shows before it scrolls; the others are drawn after it. */
const IN_SIGHT = 2;
const traceParams = { event: 'home_hot_live' };

/** The hot rooms, two in a row. */
export const LiveStreamList = memo(function LiveStreamList({
  liveRoomList,
}: {
  liveRoomList: CounselorLiveItem[];
}) {
  // Runs at each focus, and again when a new list arrives while the page is in front.
  useFocusEffect(
    useCallback(() => whenIdle(() => reportExposure(liveRoomList, '首页热门直播')), [liveRoomList]),
  );

  const hasRooms = liveRoomList.length > 0;
  const [showsAll, setShowsAll] = useState(false);
  // Depends on whether there are rooms, not on the list, so a refresh does not start the wait
  // again. `showsAll` is not set back: of six rooms two are drawn first, then all six, and later
  // lists are drawn whole.
  useEffect(() => {
    if (hasRooms) return whenIdle(() => setShowsAll(true));
  }, [hasRooms]);

  return (
    <View testID="hot-rooms" style={styles.grid}>
      {liveRoomList.slice(0, showsAll ? undefined : IN_SIGHT).map((room) => (
        <RoomCard key={room.counselor.userId} room={room} />
      ))}
    </View>
  );
});

const RoomCard = memo(function RoomCard({ room }: { room: CounselorLiveItem }) {
  return (
    <LiveStreamCard {...cardOfRoom(room)} liveEnterFromValue="Homepage" traceParams={traceParams} />
  );
});

const styles = StyleSheet.create({
  grid: {
    paddingHorizontal: space.margin,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
  },
});
