/*
 * Shows one of two dialogs while `showPayWarn` is set: the counsellor can only acknowledge it, the
 * customer can cancel or go on to the recharge. Both contain the same `Countdown`, which reads
 * `YuEManager` at each draw. The answers go through `answer`, which reports them.
 */
import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { roomManager } from '#/features/room/roomManager';
import { DialogBox } from '#/ui/DialogBox';
import { LuMiModal } from '#/ui/LuMiModal';
import { TapOutside } from '#/ui/TapOutside';
import { Text } from '#/ui/Text';
import { YuEManager } from '../YuEManager';
import { SheetButton } from './PersonSheet';

/**
 * Withdraws the warning without a report; the counsellor's button and the modal's own closing use
 * it.
 */
const hide = () => roomManager.switchPayWarn(false);

/**
 * The caption is also the value reported, so rewording a button changes the statistics. A tap
 * outside counts as "取消", on the counsellor's side as well.
 */
function answer(button: '取消' | '立即充值') {
  if (button === '立即充值') roomManager.switchPay(true);
  hide();
  reportBuryingPoint('live_room_click_insufficient_balance', { btn_name: button });
}

/** Warns both ends of a link that the customer's coins are about to run out. */
export const YuEBuZu = () => (
  <LuMiModal
    visible={roomManager.roomData.showPayWarn}
    onClose={hide}
    animationIn="zoomIn"
    animationOut="zoomOut"
  >
    <TapOutside onPress={() => answer('取消')} />
    {roomManager.isHost ? (
      <ForCounsellor />
    ) : (
      <ForCustomer price={roomManager.getMoney(Boolean(roomManager.roomData.isO2O))} />
    )}
  </LuMiModal>
);

const ForCounsellor = () => (
  <DialogBox
    title="用户咨询时长不足提示"
    buttons={<SheetButton title="我知道了" strong onPress={hide} />}
  >
    <Text center style={styles.text}>
      {'当前用户咨询时长不足，预计 '}
      <Countdown />
      {
        ' 后断开链接。为了良好的咨询体验，请提醒用户及时充值，断麦前，可充值任意金额，断麦后，需充值满足5分钟以上连麦消耗'
      }
    </Text>
  </DialogBox>
);

const ForCustomer = ({ price }: { price: number }) => (
  <DialogBox
    title="璐米币余额不足提示"
    buttons={
      <>
        <SheetButton title="取消" onPress={() => answer('取消')} />
        <SheetButton title="立即充值" strong onPress={() => answer('立即充值')} />
      </>
    }
  >
    <Text center style={styles.text}>
      {`你的璐米币余额（${price}璐米币）不足，预计`}
      <Countdown />
      {' 后断开链接，为了良好的咨询体验，请及时充值。'}
    </Text>
  </DialogBox>
);

/** Keeps its last number while the dialog closes: by then the clock stands at the beginning again. */
function Countdown() {
  // Nothing here subscribes to the clock: the number moves when the dialog is redrawn.
  const seconds = YuEManager.getValue();
  const shown = useRef(seconds);
  // Updated only while the warning is on: if it is withdrawn at 12, the closing dialog still says
  // 12s.
  if (roomManager.roomData.showPayWarn) shown.current = seconds;
  return <Text bold tone="danger">{`${shown.current}s`}</Text>;
}

const styles = StyleSheet.create({ text: { color: '#5C5B6E' } });
