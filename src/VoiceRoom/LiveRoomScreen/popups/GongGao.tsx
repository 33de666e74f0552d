/*
 * Draws the room's announcement as a small card with a pointer, in a modal over the room.
 * `gongGao` in `roomData` opens it, and a tap outside or the modal's own request to close sets it
 * back to false.
 */
import { StyleSheet, View } from 'react-native';
import { roomManager } from '#/features/room/roomManager';
import { size } from '#/platform/windowSize';
import { LuMiModal } from '#/ui/LuMiModal';
import { TopStatusBarPlaceholderCompat } from '#/ui/safeArea';
import { TapOutside } from '#/ui/TapOutside';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';

const close = () => roomManager.set({ gongGao: false });

/** The counsellor's announcement, hanging from the button "公告". */
export function GongGao() {
  const { gongGao, roomInfo } = roomManager.roomData;
  // Without a room or a text the card still opens, with its heading alone.
  const text = roomInfo?.liveRecord.announcementText;
  return (
    <LuMiModal
      visible={gongGao}
      onClose={close}
      noAnimation
      backdropOpacity={0.01}
      style={styles.area}
    >
      <TopStatusBarPlaceholderCompat />
      <TapOutside onPress={close} />
      <View style={styles.card}>
        <View style={styles.pointer} />
        <Text size={16} bold role="heading">
          公告
        </Text>
        {text ? <Text style={styles.text}>{text}</Text> : null}
      </View>
    </LuMiModal>
  );
}

/**
 * The pointer is a square turned by 45 degrees and raised by 5, so one corner sticks out above the
 * card, whose colour it shares. The card's top margin has to follow the button if that moves.
 */
const styles = StyleSheet.create({
  area: { justifyContent: 'flex-start', alignItems: 'stretch' },
  card: {
    marginTop: size(91),
    marginHorizontal: size(12),
    paddingVertical: size(12),
    paddingHorizontal: size(16),
    gap: size(4),
    borderRadius: size(12),
    backgroundColor: day.card,
  },
  pointer: {
    position: 'absolute',
    top: size(-5),
    left: size(24),
    width: size(12),
    height: size(12),
    borderRadius: size(2),
    backgroundColor: day.card,
    transform: [{ rotate: '45deg' }],
  },
  text: { lineHeight: size(22), color: '#00000099' },
});
