/*
 * Keeps the held room going from outside its page and draws a small draggable window that leads
 * back to it. `RoomWindow` runs the upkeep and owns the drag state, and it follows the navigation
 * state to know whether the room page exists. `SmallWindow` is mounted only while it is to be
 * seen, and shows the host's picture with either a queue count or sound bars.
 */
import { useEffect, useRef, useSyncExternalStore } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { RoomUtils } from '#/navigation/roomUtils';
import { rootNavigationRef } from '#/navigation/service';
import { Picture } from '#/platform/picture';
import { anyWay, ignoreClicks } from '#/platform/swipes';
import { StarRing } from '#/ui/StarRing';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { fade, night } from '#/ui/tokens';
import { roomManager } from '../roomManager';
import { SoundBars } from '../SoundBars';
import { useRoomUpkeep } from './useRoomUpkeep';
import { useWindowDrag, WINDOW_SIDE } from './useWindowDrag';

/**
 * Returns the function that removes the listener, as `useSyncExternalStore` expects. Both
 * functions live outside the component, because a new subscribe function on each render would make
 * React subscribe again.
 */
const followRoutes = (changed: () => void) => rootNavigationRef.addListener('state', changed);
const isPageOpen = () => RoomUtils.isExistRoute('LiveRoom');

/** Looks after a held room wherever the user is, and stands for it while its page is closed. */
export function RoomWindow() {
  // Called before anything is decided about the window, so the upkeep goes on while the window is
  // hidden.
  useRoomUpkeep();
  // Kept here, so that the window comes back where it was left.
  const drag = useWindowDrag();
  const { roomInfo, isShowFloat } = roomManager.roomData;
  // The first page of a run still loads when the room is there.
  const isOpen = useSyncExternalStore(followRoutes, isPageOpen);
  return roomInfo && isShowFloat && !isOpen ? <SmallWindow drag={drag} /> : null;
}

function SmallWindow({ drag }: { drag: ReturnType<typeof useWindowDrag> }) {
  const frame = useRef<View>(null);
  // Runs after mounting, when the ref is filled. The window mounts anew each time it comes back,
  // so the new view gets its own registration, and the returned value serves as the cleanup.
  useEffect(() => ignoreClicks(frame.current, drag.wasDragged), []);
  // Counted only for a user who has applied. A list of 3 shows "麦序 3"; 0 shows the sound bars.
  const queued = roomManager.roomData.apply ? roomManager.getXv().length : 0;

  return (
    <Animated.View
      ref={frame}
      style={[styles.window, anyWay, { transform: drag.position.getTranslateTransform() }]}
      {...drag.panHandlers}
    >
      <Touch label="返回直播间" onPress={RoomUtils.backToRoom} style={styles.face}>
        <StarRing size={150} style={styles.stars} />
        <View style={[styles.ring, styles.outer]} />
        <View style={[styles.ring, styles.inner]} />
        <View style={styles.avatar}>
          <Picture uri={RoomUtils.getAvatar(roomManager.hostUser.avatar)} fit="cover" />
          <View style={styles.shade}>
            {queued > 0 ? (
              <Text size={11} bold tone="onAction" numberOfLines={1}>{`麦序 ${queued}`}</Text>
            ) : (
              <SoundBars color={night.onAction} height={20} />
            )}
          </View>
        </View>
      </Touch>
    </Animated.View>
  );
}

/**
 * Half the side as radius makes a circle: 48 gives a radius of 24.
 */
const circle = (side: number) => ({ width: side, height: side, borderRadius: side / 2 });
const centred = { alignItems: 'center', justifyContent: 'center' } as const;

/**
 * The window sits at the top left corner, and the drag moves it by its transform alone. The
 * circles of 78, 60 and 48 share one centre because `face` centres its children and the rings are
 * absolute. The star ring of 150 is cut off by `overflow` where it exceeds the window.
 */
const styles = StyleSheet.create({
  window: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: WINDOW_SIDE,
    height: WINDOW_SIDE,
    borderRadius: 20,
    boxShadow: '0 6px 20px rgba(25, 24, 34, 0.3)',
    ...gradient(`linear-gradient(180deg, #43238F, ${night.page})`),
  },
  face: { flex: 1, borderRadius: 20, overflow: 'hidden', ...centred },
  stars: { position: 'absolute', opacity: 0.16 },
  ring: { position: 'absolute', borderWidth: 1 },
  outer: { ...circle(78), borderColor: fade(night.gold, 0.3), backgroundColor: night.raised },
  inner: { ...circle(60), borderColor: fade(night.gold, 0.75) },
  avatar: { ...circle(48), overflow: 'hidden' },
  shade: { flex: 1, backgroundColor: 'rgba(0, 0, 0, 0.6)', ...centred },
});
