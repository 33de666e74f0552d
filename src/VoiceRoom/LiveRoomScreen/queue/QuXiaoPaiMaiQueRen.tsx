/*
 * Asks for confirmation before the user leaves the queue. Whether the box is open is held in the
 * room's data as `showCancelMaiQueDing`, so other code can open it. It goes away by choosing to
 * stay, or through the effect once the user is no longer waiting.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { roomManager } from '#/features/room/roomManager';
import { Button } from '#/ui/Button';
import { DialogBox } from '#/ui/DialogBox';
import { LuMiModal } from '#/ui/LuMiModal';
import { TapOutside } from '#/ui/TapOutside';

const close = () => roomManager.update(() => ({ showCancelMaiQueDing: false }));

/**
 * Serves both "再想想" and a tap outside the box. The event is reported here and not in `close`, so a
 * box that closes by itself isn't counted as a click.
 */
function stay() {
  close();
  reportBuryingPoint('live_room_click_cancel_micro', { name: '关闭' });
}

/** Asks before somebody gives up their place in the queue. */
export function QuXiaoPaiMaiQueRen() {
  const visible = Boolean(roomManager.roomData.showCancelMaiQueDing);
  // Once seated there is no place to give up, and "取消排麦" would end the link.
  const isQueued =
    !roomManager.roomData.isOnSeat &&
    roomManager.getXv().some(({ yxUserId }) => roomManager.isMe(yxUserId));
  // The user may be seated or drop out of the queue while the box is open. Closing makes `visible`
  // false, so the effect doesn't close a second time.
  useEffect(() => {
    if (visible && !isQueued) close();
  }, [visible, isQueued]);

  return (
    <LuMiModal visible={visible} animationIn="zoomIn" animationOut="zoomOut">
      <TapOutside onPress={stay} />
      <DialogBox
        title="确定要取消排麦？"
        description="取消排麦将会移除您当前的排队位置，若需再次排麦，请重新申请～"
        buttons={
          <>
            <Button look="outline" title="再想想" onPress={stay} style={styles.button} />
            <Button
              look="danger"
              title="取消排麦"
              onPress={() => roomManager.cancelMicroDown(true)}
              style={styles.button}
            />
          </>
        }
      />
    </LuMiModal>
  );
}

const styles = StyleSheet.create({ button: { flex: 1, height: 44 } });
