/*
 * Lays out the bar under the chat according to the user's part in the room. Whoever speaks, as
 * host, on the seat or as holder of the order, gets the microphone switch, and all but the host
 * also get a button to leave. Everyone else gets the speaker switch, and then either the waiting
 * button, if they have applied, or the two ways to link. The chat entry is there in each case.
 * Taps go to roomManager, whose roomData also decides what is drawn.
 */
import MicOff from 'lucide-react-native/icons/mic-off';
import Volume2 from 'lucide-react-native/icons/volume-2';
import VolumeX from 'lucide-react-native/icons/volume-x';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { roomManager } from '#/features/room/roomManager';
import { roomSlots } from '#/features/room/slots';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { night, touch } from '#/ui/tokens';
import { PictureButton } from '../PictureButton';
import { VoiceImg } from '../seats/HeaderImage';
import { CouponBubble } from './CouponBubble';

function openInput() {
  reportBuryingPoint('live_room_comment_box_click');
  // The ban is read at the tap, so one that came after the last render still counts. The click is
  // reported even when the field stays shut.
  if (roomManager.roomData.banned) return showToast('您已被禁言');
  roomManager.set({ openChat: true });
}

function leave() {
  // Without an order the seat can simply be left. The holder of an order is refused while the host
  // is on a seat, and otherwise goes through the slot below.
  if (!roomManager.isCurrentUserOrderHolder()) return void roomManager.leaveSeat();
  if (roomManager.roomData.hostSeatMember) return showToast('语音交付进行中，无法下麦');
  // The slot is looked up when the delay ends, and nothing happens if it is empty by then.
  roomManager.stay.after(100, () => roomSlots.testBroadcasterOffline?.());
}

const reportLink = (name: string) =>
  reportBuryingPoint('live_room_click_link_micro', { link_micro_name: name });

/** The bar at the foot of the room: sound, chat, and the way onto and off the microphone. */
export function RoomChat() {
  const { isHost } = roomManager;
  const { isOnSeat, apply, free, showCoupons } = roomManager.roomData;
  // Decides between the two halves of the bar, so the speaker and the microphone switch never show
  // together.
  const speaks = Boolean(isHost || isOnSeat || roomManager.isCurrentUserOrderHolder());
  // Has to agree with the condition for CouponBubble in LinkButtons, which is drawn only when
  // !speaks && !apply. If the two drift apart, the bar is padded for no pill, or the pill lies
  // over the chat.
  const hasBubble = Boolean(!speaks && !apply && free && showCoupons);

  return (
    <View style={[styles.bar, hasBubble && styles.underBubble]}>
      {!speaks && <Speaker />}
      <Touch onPress={openInput} style={[styles.target, styles.grow]}>
        <View style={styles.entry}>
          <Text size={13} numberOfLines={1} style={styles.hint}>
            说点什么...
          </Text>
        </View>
      </Touch>
      {speaks && <Microphone />}
      {speaks && !isHost && <PictureButton name="disconnect" onPress={leave} />}
      {!speaks && apply && (
        <PictureButton name="paimaizhong" onPress={() => roomManager.switchMicroList()} />
      )}
      {!speaks && !apply && <LinkButtons />}
    </View>
  );
}

function LinkButtons() {
  // The coupon decides the picture, the reported name and the pill alike; both pictures call the
  // same freeLink.
  const { free, showCoupons } = roomManager.roomData;
  return (
    <>
      <View>
        <PictureButton
          name={free ? 'free-link' : 'public'}
          onPress={() => {
            // Not awaited, so the report goes out at once, whatever becomes of the link.
            void roomManager.freeLink();
            reportLink(free ? '免费连麦' : '公开连麦');
          }}
        />
        {free && showCoupons ? <CouponBubble minutes={free.freeMicroMin} /> : null}
      </View>
      <PictureButton
        name="anonymous-link"
        onPress={() => {
          void roomManager.anonymousLink();
          reportLink('匿名连麦');
        }}
      />
    </>
  );
}

function Speaker() {
  const { mute } = roomManager.roomData;
  // The icon shows the present state, while the label names what a tap will do.
  const Icon = mute ? VolumeX : Volume2;
  return (
    <Round label={mute ? '打开声音' : '关闭声音'} onPress={() => roomManager.switchMute()}>
      <Icon size={size(20)} color={mute ? night.danger : night.text} strokeWidth={1.6} />
    </Round>
  );
}

function Microphone() {
  const { hostSeatMember, seatMember } = roomManager.roomData;
  // The host and a guest have separate seat records. An empty seat gives undefined, which is drawn
  // as a closed microphone.
  const isOpen = (roomManager.isHost ? hostSeatMember : seatMember)?.isAudioOn;
  return (
    <Round label={isOpen ? '关闭麦克风' : '打开麦克风'} onPress={() => roomManager.switchVoice()}>
      {isOpen ? (
        <VoiceImg account={roomManager.user?.yxUserId} size={40} style={styles.clear} />
      ) : (
        <MicOff size={size(20)} color={night.danger} strokeWidth={1.6} />
      )}
    </Round>
  );
}

const Round = (props: { label: string; onPress: () => void; children: ReactNode }) => (
  <Touch label={props.label} onPress={props.onPress} style={styles.target}>
    <View style={styles.round}>{props.children}</View>
  </Touch>
);

const face = {
  height: size(40),
  borderRadius: size(20),
  justifyContent: 'center',
  backgroundColor: '#00000066',
} as const;

/**
 * The coupon's pill is 28 high and stands 6 above its button, 34 in all, which fits in the 38 of
 * underBubble.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(6),
    paddingTop: size(10),
    paddingBottom: size(8),
  },
  /** The coupon must not cover the newest line of the chat. */
  underBubble: { paddingTop: size(38) },
  target: { minHeight: touch, justifyContent: 'center' },
  grow: { flex: 1 },
  entry: { ...face, paddingLeft: size(14) },
  clear: { backgroundColor: 'transparent' },
  hint: { color: '#FFFFFF59' },
  round: { ...face, width: size(40), alignItems: 'center' },
});
