/*
 * Puts a question before a user's link is ended, for as long as showXiamai is set. Cancelling, a
 * touch outside and the back key only clear that flag; confirming clears it and then leaves the
 * seat. While a coupon is running, its remaining time replaces the plain title.
 */
import { useEffect } from 'react';
import { roomManager } from '../roomManager';
import { CouponTimeLeft, useCouponSecondsLeft } from './couponTime';
import { RoomDialog } from './RoomDialog';

function handleCancel() {
  roomManager.voiceRoomLog('XIaMai', 'handleCancel');
  roomManager.set({ showXiamai: false });
}

/**
 * The dialog is hidden first, so it does not stay up while the seat is being left.
 */
function xiaMaiLeave() {
  roomManager.voiceRoomLog('XIaMai', 'xiaMaiLeave');
  handleCancel();
  return roomManager.realLeaveSeat();
}

/** Asks before the user ends their link; they stay in the room. */
export function XIaMai() {
  const { showXiamai, isOnSeat } = roomManager.roomData;
  const visible = Boolean(showXiamai);
  // The link ended by itself meanwhile: the question would lie over the evaluation.
  useEffect(() => {
    if (visible && !isOnSeat) roomManager.set({ showXiamai: false });
  }, [visible, isOnSeat]);

  const couponSeconds = useCouponSecondsLeft(visible);
  // Only undefined means that no coupon is running; 0 seconds left still brings the warning.
  const question =
    couponSeconds === undefined
      ? { title: '确定要结束连麦' }
      : {
          title: <CouponTimeLeft seconds={couponSeconds} />,
          text: '结束连麦后连麦券将视为已消耗，将不会返还未消耗时长，请谨慎考虑',
        };
  return (
    <RoomDialog
      visible={visible}
      zooms
      onOutside={handleCancel}
      onBackKey={handleCancel}
      {...question}
      left={{ title: '取消', onPress: handleCancel }}
      right={{ title: '结束连麦', onPress: xiaMaiLeave, danger: true }}
    />
  );
}
