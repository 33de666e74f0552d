/*
 * Asks for confirmation before the user leaves a room or the host closes it. `question` picks
 * wording and buttons from the room data, and each button leads to one of the handlers above it,
 * which hide the dialog, leave the seat or exit the room. An `exitThan` function in the room data
 * can replace the usual way out for somebody in the queue.
 */
import X from 'lucide-react-native/icons/x';
import { StyleSheet } from 'react-native';
import { RoomUtils } from '#/navigation/roomUtils';
import { size } from '#/platform/windowSize';
import { hideLoading, showLoading } from '#/shell/loading';
import { IconButton } from '#/ui/IconButton';
import { day } from '#/ui/tokens';
import { ignore } from '../engine/stay';
import { MemberAvatar } from '../MemberAvatar';
import { roomManager } from '../roomManager';
import { CouponTimeLeft, useCouponSecondsLeft } from './couponTime';
import { type DialogContent, Halo, RoomDialog } from './RoomDialog';

const log = (action: string) => roomManager.voiceRoomLog('CloseModal', action);

function handleCancel() {
  log('handleCancel');
  // `exitThan` belongs to the one attempt to leave. If it stayed after a cancel, a later attempt
  // could run the old function.
  roomManager.set({ showClose: false, exitThan: undefined });
}

async function endRoom() {
  log('endRoom');
  handleCancel();
  roomManager.roomData.closeRoom = true;
  // Read before the exit, because the end page needs these values when the room's record may
  // already be gone.
  const { liveId, backgroundUrl } = roomManager.roomInfo?.liveRecord ?? {};
  showLoading('正在关闭直播间');
  // A failure counts as false, so the loading sign is hidden and the room removed in either case.
  // Only a true answer leads to the end page.
  const isClosed = await roomManager.exitRoom().catch(() => false);
  hideLoading();
  RoomUtils.removeRoom();
  if (isClosed) roomManager.navigate('EndLivePage', { liveId, backgroundUrl });
  else void roomManager.checkLive();
}

function xiaMaiLeave() {
  log('xiaMaiLeave');
  return roomManager.realLeaveSeat(true);
}

/**
 * Does not wait for `exitRoom`: the user is out at once, and an error from the exit is passed to
 * `ignore`.
 */
function leave() {
  roomManager.set({ showClose: false });
  RoomUtils.removeRoom();
  roomManager.exitRoom().catch(ignore);
}

function cancelAndLeave() {
  log('cancelAndLeave');
  // Where `exitThan` is set it replaces `leave` as a whole, including the hiding of the dialog.
  (roomManager.roomData.exitThan ?? leave)();
}

function normalLeave() {
  log('normalLeave');
  leave();
}

function followLeave() {
  log('followLeave');
  const counsellorId = roomManager.hostUserid;
  if (counsellorId !== undefined) void roomManager.userFollow(counsellorId);
  normalLeave();
}

/** What leaving means depends on who leaves. */
function question(couponSeconds: number | undefined): DialogContent {
  // The order of the cases matters. Somebody on the seat with a running coupon fits two of them
  // and must get the coupon warning, so that check comes before the one for the seat.
  const { isOnSeat, apply } = roomManager.roomData;
  const left = { title: '取消', onPress: handleCancel };

  if (roomManager.isHost) {
    return { title: '确定要关闭直播间吗', left, right: { title: '确认关闭', onPress: endRoom } };
  }
  // Compared with undefined because 0 seconds left is still a coupon and must not fall through to
  // the next case.
  if (couponSeconds !== undefined) {
    return {
      title: <CouponTimeLeft seconds={couponSeconds} />,
      text: '退出后连麦券将视为已消耗，将不会返还未消耗时长，请谨慎考虑',
      left,
      right: { title: '仍然退出', onPress: xiaMaiLeave, danger: true },
    };
  }
  if (isOnSeat) {
    return {
      title: '当前正在连麦中，确定要下麦并退出房间吗？',
      left,
      right: { title: '下麦并退出', onPress: xiaMaiLeave, danger: true },
    };
  }
  if (apply) {
    return {
      title: '当前正在排麦中，确定要取消排麦并退出房间吗？',
      left,
      right: { title: '取消并退出', onPress: cancelAndLeave, danger: true },
    };
  }
  const { name, avatar } = roomManager.hostUser;
  return {
    picture: (
      <Halo>
        <MemberAvatar avatar={avatar} size={64} />
      </Halo>
    ),
    title: name,
    text: '看了这么久，喜欢就点点关注吧!',
    left: { title: '狠心离开', onPress: normalLeave },
    right: { title: '关注并退出', onPress: followLeave },
    children: (
      <IconButton
        icon={X}
        label="关闭"
        size={20}
        color={day.third}
        onPress={handleCancel}
        style={styles.close}
      />
    ),
  };
}

/** Asks before a room is left, or closed by its counsellor. */
export function CloseModal() {
  const visible = Boolean(roomManager.roomData.showClose && roomManager.roomInfo);
  const couponSeconds = useCouponSecondsLeft(visible);
  return (
    <RoomDialog visible={visible} zooms onOutside={handleCancel} {...question(couponSeconds)} />
  );
}

const styles = StyleSheet.create({
  close: { position: 'absolute', top: size(6), right: size(6) },
});
