import WifiOff from 'lucide-react-native/icons/wifi-off';
import { RoomUtils } from '#/navigation/roomUtils';
import { hideLoading, showLoading } from '#/shell/loading';
import { day } from '#/ui/tokens';
import { roomManager } from '../roomManager';
import { Emblem, RoomDialog } from './RoomDialog';

const log = (action: string) => roomManager.voiceRoomLog('Reload', action);

/** Without a line there is nobody to take leave of. */
const exit = () => roomManager.exitRoom().catch(() => {});

async function leave() {
  log('退出直播');
  // The link may go on behind the broken line, and be charged.
  if (roomManager.roomData.isOnSeat && !roomManager.isHost) return roomManager.realLeaveSeat(true);
  await exit();
  RoomUtils.removeRoom();
  void roomManager.checkLive();
}

function close() {
  log('close');
  roomManager.set({ isReload: false });
}

async function reconnect() {
  log('重新连接');
  const { stay } = roomManager;
  const ended = { avatarUrl: roomManager.hostUser.avatar, liveId: roomManager.liveId };
  showLoading('');
  try {
    const isBack = await roomManager.reloadRoom();
    // Left or logged out meanwhile: the answer is about a room that is no longer held.
    if (stay.isOver) return;
    if (isBack) {
      RoomUtils.showToast('已重新连接');
      return close();
    }
    RoomUtils.showToast('连接失败，直播间已关闭');
    RoomUtils.removeRoom();
    roomManager.navigate('FinishPage', ended);
    void exit();
  } catch {
    if (!stay.isOver) RoomUtils.showToast('操作失败');
  } finally {
    hideLoading();
  }
}

/** The line to the room broke; only its own buttons take it away. */
export const Reload = () => (
  <RoomDialog
    visible={Boolean(roomManager.roomData.isReload)}
    picture={<Emblem icon={WifiOff} color={day.warm} />}
    title="您的网络不佳，服务已中断"
    left={{ title: '退出直播', onPress: leave }}
    right={{ title: '重新连接', onPress: reconnect }}
  />
);
