/*
 * Draws a row of small pills: the notice, the state of the network and, at the far end, what suits
 * the user's role. A press on a pill mostly just sets a flag in the room data, and another
 * component that reads the flag shows the result. The network pill has a component of its own,
 * which turns the measured level into bars and words.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Megaphone from 'lucide-react-native/icons/megaphone';
import Radio from 'lucide-react-native/icons/radio';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { roomManager } from '#/features/room/roomManager';
import { size } from '#/platform/windowSize';
import { defaultConfig } from '#/session/defaultConfig';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { night, touch } from '#/ui/tokens';
import { glass } from '../glass';
import { PictureButton } from '../PictureButton';
import { type NetworkLevel, useNetworkLevel } from './network';

/**
 * Setting `showMore` is what mounts the drawer with the other rooms; the drawer clears the flag
 * itself once it has slid out.
 */
function showMoreRooms() {
  const { seatMember, roomInfo } = roomManager.roomData;
  reportBuryingPoint('live_room_click_more', {
    status: seatMember ? '连麦中' : '可连麦',
    counselor_name: roomInfo?.counselor.nickname,
    counselor_userId: roomInfo?.counselor.userId,
  });
  roomManager.update(() => ({ showMore: true }));
}

/** The thin row under the header. */
export function RoomStatus() {
  const { isHost } = roomManager;
  // A listener on the seat isn't offered other rooms. The counsellor gets the note button only
  // while someone is on the seat and the link is not an anonymous one.
  const { isOnSeat, seatMember, isO2O } = roomManager.roomData;
  const icon = { size: size(13), strokeWidth: 1.8 };
  return (
    <View style={styles.row}>
      {!defaultConfig.hideTarot && (
        <Entry onPress={() => roomManager.update(() => ({ gongGao: true }))}>
          <Megaphone color={night.gold} {...icon} />
          <Text size={11}>公告</Text>
        </Entry>
      )}
      <Network />
      <View style={styles.free} />
      {!isOnSeat && !isHost && (
        <Entry onPress={showMoreRooms}>
          <Radio color={night.actionText} {...icon} />
          <Text size={11}>更多直播</Text>
          <ChevronRight color={night.second} {...icon} style={styles.arrow} />
        </Entry>
      )}
      {isHost && seatMember && !isO2O && (
        <PictureButton name="write-note" onPress={() => roomManager.openNode()} />
      )}
    </View>
  );
}

/**
 * The touch target is at least `touch` high, though the pill inside it is only `size(24)`.
 */
const Entry = ({ onPress, children }: { onPress: () => void; children: ReactNode }) => (
  <Touch onPress={onPress} style={styles.target}>
    <View style={styles.pill}>{children}</View>
  </Touch>
);

/**
 * The `Record` type makes the compiler ask for an entry here when a level is added.
 */
const signals: Record<NetworkLevel, { bars: number; color: string; words: string }> = {
  net1: { bars: 3, color: night.good, words: '网络良好' },
  net2: { bars: 2, color: night.warm, words: '网络一般' },
  net3: { bars: 1, color: night.danger, words: '网络较差' },
  net4: { bars: 0, color: night.danger, words: '网络断开' },
};

/**
 * The hook is called here and not in the row, so a change of level draws only this pill again. The
 * bars light up from the left: `net2` has two, so those of 4 and 7 get the colour and the one of
 * 10 stays faint. With no bars lit, the words turn to the danger tone.
 */
function Network() {
  const { bars, color, words } = signals[useNetworkLevel()];
  return (
    <View style={styles.pill}>
      <View style={styles.bars}>
        {[4, 7, 10].map((height, index) => (
          <View
            key={height}
            style={[
              styles.bar,
              { height: size(height) },
              index < bars && { backgroundColor: color },
            ]}
          />
        ))}
      </View>
      <Text size={11} tone={bars ? 'second' : 'danger'}>
        {words}
      </Text>
    </View>
  );
}

/**
 * `free` takes up the spare width and so pushes what follows it to the right end.
 */
const styles = StyleSheet.create({
  // Always as high, so that what lies below keeps its measured place.
  row: {
    height: size(36),
    marginBottom: size(4),
    paddingHorizontal: size(6),
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
  },
  free: { flex: 1 },
  target: { minHeight: touch, justifyContent: 'center' },
  pill: {
    ...glass,
    height: size(24),
    paddingHorizontal: size(9),
    borderRadius: size(12),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(4),
  },
  arrow: { marginHorizontal: size(-3) },
  bars: { flexDirection: 'row', alignItems: 'flex-end', gap: size(1.5) },
  bar: { width: size(2.5), borderRadius: 1, backgroundColor: '#FFFFFF33' },
});
