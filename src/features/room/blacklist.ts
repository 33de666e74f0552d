import type { Id } from '#/api/calls';
import { userBlacklist, userBlacklistDelete } from '#/api/users';
import { isSameId } from '#/lib/ids';
import { RoomUtils } from '#/navigation/roomUtils';
import { cacheManager } from '#/session/cacheManager';
import { rememberUser } from '#/session/user';
import { showToast } from '#/shell/toast';
import { DialogUtils } from '#/ui/Dialog';
import { neVoiceRoomKit, roomManager } from './roomManager';

/** The `status` of somebody whom the user has blocked. */
export const BLOCKED = 1;

/**
 * The blacklist does not change while the customer of the two is on the link or waits for it.
 * True, after saying so, when that is the case.
 */
export function refusesBlacklisting(otherAccount: string) {
  const customer = roomManager.identityIsTeacher() ? otherAccount : roomManager.user?.yxUserId;
  if (!customer) return false;
  const { seatMember, micPositionInfoes } = roomManager.roomData;
  const isLinked = seatMember?.account === customer;
  if (!isLinked && !micPositionInfoes?.some(({ yxUserId }) => yxUserId === customer)) return false;
  showToast(isLinked ? '正在连麦，请结束连麦后操作' : '正在排麦，请取消排麦后操作');
  return true;
}

const onlyClose = () => {};

export const askToBlock = (onAlert: () => void) =>
  DialogUtils.showDialog({
    title: '确定加入黑名单吗？',
    description: '加入黑名单后，将无法发送和接收消息，无法支付或提供任何咨询服务',
    onCancel: onlyClose,
    alertText: '加入黑名单',
    onAlert,
  });

export const askToUnblock = (
  person: { yxUserId: string; nickname: string },
  onConfirm: () => void,
) =>
  DialogUtils.showDialog({
    title: `您已将${cacheManager.getNickname(person)}拉黑，是否取消拉黑？`,
    cancelText: '否',
    onCancel: onlyClose,
    confirmText: '是',
    onConfirm,
  });

/** Says why nothing has changed. */
function refused(error: unknown) {
  RoomUtils.showToast(error);
  return false;
}

/** False when the server did not do it. */
export async function unblock(userId: Id) {
  const isSameUser = rememberUser();
  const isDone = await userBlacklistDelete(userId).catch(refused);
  if (isDone && isSameUser()) showToast('已取消拉黑');
  return Boolean(isDone);
}

/** Blocks somebody, and parts the two wherever they are together. False when the server did not. */
export async function block(why: Parameters<typeof userBlacklist>[0], account: string) {
  const isSameUser = rememberUser();
  if (!(await userBlacklist(why).catch(refused))) return false;
  // Whoever has logged in since keeps their room and their chats.
  if (!isSameUser()) return true;
  showToast('拉黑成功');
  if (roomManager.identityIsTeacher()) {
    // It fails when they are not in the room, which is just as good.
    neVoiceRoomKit.kickMemberOut({ account }).catch(() => {});
  } else if (isSameId(roomManager.hostUserid, why.blockedUserId)) {
    void roomManager.exitRoom().finally(RoomUtils.removeRoom);
  }
  RoomUtils.removeRoute('InstantP2PMessagingPage');
  return true;
}
