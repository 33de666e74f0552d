/*
 * Shows the other live rooms in a panel that slides over the room. The room data's `showMore` flag
 * mounts it; it slides in, and the list is loaded once it has arrived. A tap beside it or a swipe
 * slides it out, and only then is the flag cleared, which unmounts it. Opening, closing and
 * dragging all work on one animated offset, 0 when open and `windowWidth` when out of sight.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { ActivityIndicator, Animated, ScrollView, StyleSheet, View } from 'react-native';
import type { CounselorLiveItem } from '#/api/live';
import { cardOfRoom, LiveStreamCard } from '#/features/room/LiveStreamCard';
import { otherRooms, useOpenRooms } from '#/features/room/otherRooms';
import { roomManager } from '#/features/room/roomManager';
import { sideways } from '#/platform/swipes';
import { size, windowWidth } from '#/platform/windowSize';
import { useSidewaysDrag } from '#/ui/hooks/useSidewaysDrag';
import { StarRing } from '#/ui/StarRing';
import { BottomNavBarPlaceholder, TopStatusBarPlaceholder } from '#/ui/safeArea';
import { ErrorState } from '#/ui/states';
import { nativeDriver } from '#/ui/styling';
import { TapOutside } from '#/ui/TapOutside';
import { Text } from '#/ui/Text';
import { night } from '#/ui/tokens';

const traceParams = { event: 'live_room_click_more_checkout' };

/** The other counsellors who are live. The list of last time shows until the new one has come. */
export function SlidingDrawer() {
  const showMore = Boolean(roomManager.roomData.showMore);
  // Called here, above the early return, so the rooms outlive a closed drawer and can be shown at
  // the next opening.
  const { rooms, hasFailed, load } = useOpenRooms();
  useEffect(() => roomManager.voiceRoomLog('room 查看更多', 'show', showMore), [showMore]);

  if (!showMore) return null;
  return (
    <Sliding onOpened={load}>
      <TopStatusBarPlaceholder useIos />
      <Text size={16} bold role="heading" style={styles.title}>
        在线咨询师
      </Text>
      {hasFailed ? (
        <ErrorState onRetry={load} isLow />
      ) : (
        <Rooms rooms={rooms && otherRooms(rooms, roomManager.liveId)} />
      )}
      <BottomNavBarPlaceholder useIos />
    </Sliding>
  );
}

function Rooms({ rooms }: { rooms?: CounselorLiveItem[] }) {
  // No list yet means that it is still being loaded; an empty one means that it came and holds
  // nobody else.
  if (!rooms) return <ActivityIndicator color={night.second} style={styles.middle} />;
  if (!rooms.length) {
    return (
      <View style={styles.middle}>
        <StarRing size={size(88)} style={styles.ring} />
        <Text size={13} tone="third" center>
          暂无其他咨询师在线
        </Text>
      </View>
    );
  }
  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.cards}>
      {rooms.map((room) => (
        <LiveStreamCard key={room.live?.liveId} {...cardOfRoom(room)} traceParams={traceParams} />
      ))}
    </ScrollView>
  );
}

/** Comes in from the right, and goes by a tap beside it or a swipe. */
function Sliding({ onOpened, children }: { onOpened: () => void; children: ReactNode }) {
  const [offset] = useState(() => new Animated.Value(windowWidth));
  const start = useRef(0);
  const hasOpened = useRef(false);

  // `finished` is false when a finger or the unmounting stops the slide, so a drawer caught
  // halfway neither loads the list nor clears the flag.
  function slide(toValue: number, arrived: () => void) {
    Animated.timing(offset, { toValue, duration: 300, useNativeDriver: nativeDriver }).start(
      ({ finished }) => finished && arrived(),
    );
  }
  // A finger may catch it on its way in; it is open once it has first come to rest.
  const open = () =>
    slide(0, () => {
      // A swipe that is too short calls `open` again; the ref keeps that from loading the list a
      // second time.
      if (!hasOpened.current) onOpened();
      hasOpened.current = true;
    });
  // The flag must wait for the slide to end: clearing it first would take the drawer away at once.
  const close = () => slide(windowWidth, () => roomManager.update(() => ({ showMore: false })));

  useEffect(() => {
    open();
    return () => offset.stopAnimation();
  }, []);

  const drag = useSidewaysDrag({
    begin: () =>
      offset.stopAnimation((now) => {
        start.current = now;
      }),
    // The drawer can't be pulled to the left of its open place.
    follow: (way) => offset.setValue(Math.max(0, start.current + way)),
    // Here the length of the swipe decides, not the drawer's position. At a width of 400, a swipe
    // of 120 to the right closes it, while one of 80, or any to the left, opens it again.
    letGo: (way) => (way > windowWidth / 4 ? close() : open()),
  });

  // The shade follows the offset, also under a finger: with the drawer halfway in, it has half its
  // strength.
  const opacity = offset.interpolate({ inputRange: [0, windowWidth], outputRange: [1, 0] });
  return (
    <View style={[StyleSheet.absoluteFill, styles.layer, sideways]} {...drag}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.shade, { opacity }]} />
      <Animated.View style={[styles.strip, { transform: [{ translateX: offset }] }]}>
        <TapOutside onPress={close} />
        <View style={styles.panel}>{children}</View>
      </Animated.View>
    </View>
  );
}

/**
 * The panel fills the right half of the window; the strip around it spans the full width.
 */
const styles = StyleSheet.create({
  layer: { zIndex: 10 },
  shade: { backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  strip: { flex: 1, alignItems: 'flex-end' },
  panel: { flex: 1, width: windowWidth / 2, backgroundColor: night.page },
  title: { marginHorizontal: size(12), marginVertical: size(14) },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: size(16) },
  ring: { opacity: 0.5 },
  cards: { alignItems: 'center', paddingBottom: size(16) },
});
