/*
 * Draws the bottom sheet that lists who waits for the microphone, with the controls that fit the
 * viewer. State is read from the shared roomManager during each draw and nothing here subscribes
 * to it, so a change shows once a parent draws again. The host gets a switch in the title bar that
 * opens or closes linking; everybody else gets a button under the list instead. Presses go back to
 * roomManager.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { roomManager } from '#/features/room/roomManager';
import { roomSlots } from '#/features/room/slots';
import { size, windowSize } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { DialogUtils } from '#/ui/Dialog';
import { useInsets } from '#/ui/Screen';
import { SheetFrame } from '#/ui/SheetFrame';
import { StarRing } from '#/ui/StarRing';
import { Switch } from '#/ui/Switch';
import { Text } from '#/ui/Text';
import { Theme } from '#/ui/theme';
import { day, radius, space } from '#/ui/tokens';
import { QueueRow } from './QueueRow';

/**
 * Without a record this gives 1, which counts as open: until liveChange arrives the switch stands
 * on and people can queue.
 */
const linkStatus = () => roomManager.roomInfo?.liveChange?.waitMicroPhoneStatus ?? 1;

/** A second call, while the sheet slides away, would open it again. */
function close() {
  if (roomManager.roomData.showPaiList) roomManager.switchMicroList();
}

/** The queue for the microphone. */
export function RankingComponent() {
  const visible = Boolean(roomManager.roomData.showPaiList);
  return (
    <Theme mode="day">
      <SheetFrame visible={visible} onClose={close}>
        <Queue />
      </SheetFrame>
    </Theme>
  );
}

function Queue() {
  const insets = useInsets();
  // One list serves the count, the rows and the choice of the empty view. Rows are keyed by
  // yxUserId, so they keep their identity when somebody ahead leaves, while the shown position
  // moves up: index 0 is position 1.
  const queue = roomManager.getXv();
  const { isHost } = roomManager;
  return (
    <View style={[styles.sheet, { paddingBottom: Math.max(insets.bottom, size(16)) }]}>
      <View style={styles.bar}>
        <Text size={17} bold role="heading" style={styles.title}>
          麦序 ( <Text tone="action">{queue.length}</Text>人 )
        </Text>
        {isHost && <LinkSwitch />}
      </View>
      {queue.length ? (
        <ScrollView contentContainerStyle={styles.rows}>
          {queue.map((entry, index) => (
            <QueueRow key={entry.yxUserId} entry={entry} position={index + 1} />
          ))}
        </ScrollView>
      ) : (
        <View style={styles.empty}>
          <StarRing size={size(88)} />
          <Text tone="third">当前暂时无人排麦</Text>
        </View>
      )}
      {!isHost && (
        <View style={styles.bottom}>
          <QueueButton />
        </View>
      )}
    </View>
  );
}

function LinkSwitch() {
  const isOpen = linkStatus() === 1;
  const label = isOpen ? '关闭连麦' : '开启连麦';

  // Opening takes effect at once, closing only after the dialog is confirmed. The choice follows
  // isOpen as it was drawn, so it fits the label that was pressed.
  function toggle() {
    roomManager.voiceRoomLog('RankingComponent', 'toggleSwitch', linkStatus());
    if (!isOpen) return roomManager.switchPaimai();
    DialogUtils.showDialog({
      title: '是否关闭连麦',
      confirmText: '确定',
      onConfirm: roomManager.stay.guard(() => roomManager.switchPaimai()),
      onCancel: DialogUtils.closeDialog,
    });
  }
  return (
    <>
      <Text tone="second">{label}</Text>
      <Switch label={label} value={isOpen} onChange={toggle} />
    </>
  );
}

/**
 * The seat is checked before the link status, so that whoever is on the seat can still leave after
 * linking was closed. The button for closed linking has no onPress.
 */
function QueueButton() {
  if (roomManager.roomData.isOnSeat) return <Button title="下麦" onPress={leaveSeat} />;
  if (linkStatus() !== 1) return <Button look="outline" title="咨询师已关闭连麦" />;

  const isQueued = roomManager.getXv().some(({ yxUserId }) => roomManager.isMe(yxUserId));
  const title = isQueued ? '取消排麦' : '立即排麦';
  function press() {
    if (isQueued) roomManager.cancelLink();
    else void roomManager.freeLink();
    // The title was fixed when the button was drawn, so the report names what was pressed, even if
    // the queue has changed since.
    reportBuryingPoint('live_room_click_micro_now', { btn_name: title });
  }
  return <Button look={isQueued ? 'outline' : 'strong'} title={title} onPress={press} />;
}

/**
 * Somebody without the order simply leaves. The order's holder is held back by a toast while the
 * host is seated; with the host's seat empty, the offline check runs after 100 ms, if one is set.
 */
function leaveSeat() {
  if (!roomManager.isCurrentUserOrderHolder()) roomManager.leaveSeat();
  else if (roomManager.roomData.hostSeatMember) showToast('语音交付进行中，无法下麦');
  else setTimeout(() => roomSlots.testBroadcasterOffline?.(), 100);
}

const styles = StyleSheet.create({
  sheet: {
    height: windowSize.height / 2,
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    backgroundColor: day.card,
  },
  bar: {
    height: size(60),
    paddingHorizontal: size(20),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(8),
  },
  title: { flex: 1 },
  rows: { paddingHorizontal: size(8) },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.gap },
  bottom: { paddingHorizontal: space.margin, paddingTop: size(8) },
});
