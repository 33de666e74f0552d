import WifiOff from 'lucide-react-native/icons/wifi-off';
import { useEffect, useState } from 'react';
import { text2SpeechAPI } from '#/api/voiceDelivery';
import { Emblem, RoomDialog } from '#/features/room/dialogs/RoomDialog';
import { roomManager } from '#/features/room/roomManager';
import { roomSlots } from '#/features/room/slots';
import { RoomUtils } from '#/navigation/roomUtils';
import LogUtils from '#/shell/logUtils';
import { showToast } from '#/shell/toast';
import { day } from '#/ui/tokens';
import { currentOrder, leaveOrderSeat, noOrder, useOrderStep } from '../order';
import { onMatchConsultantPopupChange } from '../popup';
import { getMatchPopupStatus } from '../popupStatus';

const TAG = 'BroadcasterOfflineModal';
const REMINDER = 180_000;

/** The counsellor is away. `waits`: the holder has put the question off, and will be asked again. */
interface Absence {
  since: number;
  waits: boolean;
  reminders: number;
  /** A rematch got no reply, and the order is still there. */
  isUnsure?: true;
}

/** Without the seat the holder could not speak their follow-up. */
const takeSeat = () => void roomManager.checkAutoMicForCurrentUser();

const begun = (): Absence => ({ since: Date.now(), waits: false, reminders: 0 });

/** Lets the holder of an order wait for a counsellor who has dropped out, or take another one. */
export function BroadcasterOfflineModal() {
  const [absence, setAbsence] = useState<Absence>();
  const { isBusy, run } = useOrderStep(TAG);
  const { haveJoin, hostSeatMember } = roomManager.roomData;
  const isHolder = roomManager.isCurrentUserOrderHolder();
  const isHostThere = Boolean(hostSeatMember);

  useEffect(() => {
    const show = () => setAbsence(begun());
    roomSlots.testBroadcasterOffline = show;
    return () => {
      if (roomSlots.testBroadcasterOffline === show) roomSlots.testBroadcasterOffline = undefined;
    };
  }, []);

  useEffect(() => {
    if (!isHolder) {
      // The rematch was carried out after all, and nothing else would show the question before the next start.
      if (absence?.isUnsure && haveJoin) void getMatchPopupStatus();
      return setAbsence(undefined);
    }
    if (!haveJoin || isHostThere !== Boolean(absence)) return;
    LogUtils.print(TAG, isHostThere ? '咨询师重新上麦' : '咨询师离线');
    setAbsence(isHostThere ? undefined : begun());
    if (!isHostThere) return;
    showToast('咨询师已重新连接');
    takeSeat();
  }, [isHolder, haveJoin, isHostThere, absence]);

  useEffect(() => {
    if (!absence?.waits) return;
    const timer = setTimeout(() => {
      const reminders = absence.reminders + 1;
      LogUtils.print(TAG, '再次提醒', { reminders, since: absence.since });
      setAbsence({ ...absence, waits: false, reminders });
    }, REMINDER);
    return () => clearTimeout(timer);
  }, [absence]);

  const keepWaiting = () => setAbsence((known) => known && { ...known, waits: true });

  async function restart() {
    const order = currentOrder();
    const { liveId, stay, user } = roomManager;
    if (!order) return setAbsence(undefined);
    const { questionId } = order;
    if (!liveId || !questionId) return showToast('获取信息失败');

    LogUtils.print(TAG, '重新匹配', { liveId, questionId });
    await leaveOrderSeat();
    const reply = text2SpeechAPI.restartUserMatch(liveId, questionId);
    const { success, errorMsg } = await reply.catch((error) => {
      if (stay.isOver || currentOrder()) {
        setAbsence((known) => known && { ...known, isUnsure: true });
        throw error;
      }
      // The order has left the room: only the reply got lost.
      return { success: true, errorMsg: null };
    });
    if (roomManager.user?.userId !== user?.userId) return;
    if (!success) return showToast(errorMsg || '重新匹配失败，请重试');
    if (!stay.isOver) {
      stay.set(noOrder);
      roomManager.exitRoom().then(RoomUtils.removeRoom, RoomUtils.removeRoom);
    }
    onMatchConsultantPopupChange({ visible: true, questionId });
  }
  // After a success the order has gone, and nobody is seated.
  const rematch = () => run('重新匹配失败，请稍后重试', () => restart().finally(takeSeat));

  return (
    <RoomDialog
      visible={isHolder && absence?.waits === false}
      zooms
      onOutside={keepWaiting}
      onBackKey={keepWaiting}
      picture={<Emblem icon={WifiOff} color={day.warm} />}
      title="咨询师网络异常"
      text="抱歉，咨询师网络出现问题，为了保证您的权益，可立即免费更换咨询师提问"
      left={{ title: '继续等待', onPress: keepWaiting, disabled: isBusy }}
      right={{ title: isBusy ? '处理中...' : '重新匹配', onPress: rematch, disabled: isBusy }}
    />
  );
}
