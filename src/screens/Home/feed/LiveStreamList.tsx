import { useFocusEffect } from '@react-navigation/native';
import { memo, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CounselorLiveItem } from '#/api/live';
import { cardOfRoom, LiveStreamCard } from '#/features/room/LiveStreamCard';
import { afterDrawing } from '#/ui/afterDrawing';
import { space } from '#/ui/tokens';
import { reportExposure } from './exposure';

const traceParams = { event: 'home_hot_live' };

/** The hot rooms, two in a row. */
export const LiveStreamList = memo(function LiveStreamList({
  liveRoomList,
}: {
  liveRoomList: CounselorLiveItem[];
}) {
  useFocusEffect(
    useCallback(
      () => afterDrawing(() => reportExposure(liveRoomList, '首页热门直播')),
      [liveRoomList],
    ),
  );

  return (
    <View testID="hot-rooms" style={styles.grid}>
      {liveRoomList.map((room) => (
        <LiveStreamCard
          key={room.counselor.userId}
          {...cardOfRoom(room)}
          liveEnterFromValue="Homepage"
          traceParams={traceParams}
        />
      ))}
    </View>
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
