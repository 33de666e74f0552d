/*
 * Shows a sheet that confirms a cancelled queue place and suggests up to two other open rooms.
 * `roomData.showCancelMai` decides whether it is visible, and each opening starts a new load of
 * the open rooms. The result goes through `otherRooms` together with the current `liveId`, is cut
 * to two and handed to `Rooms`; a failed load shows a retry instead.
 */
import CircleCheck from 'lucide-react-native/icons/circle-check';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CounselorLiveItem } from '#/api/live';
import { size } from '#/platform/windowSize';
import { SheetPanel } from '#/ui/Sheet';
import { SheetFrame } from '#/ui/SheetFrame';
import { ErrorState } from '#/ui/states';
import { Text } from '#/ui/Text';
import { Theme } from '#/ui/theme';
import { day } from '#/ui/tokens';
import { cardOfRoom, LiveStreamCard } from '../LiveStreamCard';
import { otherRooms, useOpenRooms } from '../otherRooms';
import { roomManager } from '../roomManager';

/** A second call, while the sheet slides away, would open it again. */
function close() {
  if (roomManager.roomData.showCancelMai) roomManager.switchCancleMai();
}

/** Offers other rooms to somebody who has given up their place in the queue. */
export function CancelledQueueComponent() {
  const visible = Boolean(roomManager.roomData.showCancelMai);
  const { rooms, hasFailed, load } = useOpenRooms();

  // `visible` is the only dependency, so the many renders of an open sheet do not start further
  // loads.
  useEffect(() => {
    if (visible) void load();
  }, [visible]);

  return (
    <Theme mode="day">
      <SheetFrame visible={visible} onClose={close}>
        <SheetPanel onClose={close}>
          <View style={styles.header}>
            <CircleCheck size={size(20)} color={day.goodText} strokeWidth={1.8} />
            <Text size={17} bold role="heading">
              已取消排麦
            </Text>
          </View>
          {hasFailed ? (
            <ErrorState onRetry={load} isLow />
          ) : (
            <Rooms rooms={rooms && otherRooms(rooms, roomManager.liveId).slice(0, 2)} />
          )}
        </SheetPanel>
      </SheetFrame>
    </Theme>
  );
}

/**
 * An undefined list means that nothing has been loaded yet and keeps an empty space; an empty
 * array means that no other room is open. The caller has already cut the list, so five remaining
 * rooms arrive here as the first two.
 */
function Rooms({ rooms }: { rooms?: CounselorLiveItem[] }) {
  if (!rooms) return <View style={styles.waiting} />;
  if (rooms.length === 0) {
    return (
      <View style={styles.none}>
        <Text tone="third">暂无其他咨询师在线</Text>
      </View>
    );
  }
  // Two cards are pushed to the opposite edges by `space-between`. A single one would stick to the
  // left edge that way, so the `single` style centres it.
  return (
    <>
      <Text tone="second" center>
        想要快速上麦？可以看看这些达人
      </Text>
      <View style={[styles.cards, rooms.length === 1 && styles.single]}>
        {rooms.map((room) => (
          <LiveStreamCard
            key={room.live?.liveId}
            {...cardOfRoom(room)}
            numberInRoom={room.live?.memberSize}
            traceParams={{ event: 'cancel_wheat_sorting' }}
          />
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(6),
    marginVertical: size(4),
  },
  /** As high as the cards will be, so that the sheet does not jump when they come. */
  waiting: { height: size(251) },
  none: { height: size(200), alignItems: 'center', justifyContent: 'center' },
  cards: { flexDirection: 'row', justifyContent: 'space-between', marginTop: size(14) },
  single: { justifyContent: 'center' },
});
