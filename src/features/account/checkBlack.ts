import { userConvertYx } from '#/api/live';
import { userBlacklistDelete, userBlacklistStatus } from '#/api/users';
import { RoomUtils } from '#/navigation/roomUtils';
import { cacheManager } from '#/session/cacheManager';
import { showToast } from '#/shell/toast';
import { DialogUtils } from '#/ui/Dialog';

interface OtherUser {
  userId?: string | number;
  /** Enough alone, when the user id is not known. */
  yxUserId?: string;
  /** What to say when this user was blocked by the other one. */
  laheiText?: string;
}

/**
 * Whether the blacklist lets the user get in touch with somebody. Tells them when it does not,
 * and offers to lift their own block. Never fails.
 */
export async function checkBlack({
  userId,
  yxUserId = '',
  laheiText,
}: OtherUser): Promise<boolean> {
  try {
    const id = userId || (await userConvertYx(yxUserId)).userId;
    const { status, blockedNickName } = await userBlacklistStatus(id);
    const name = cacheManager.getNickname({ yxUserId, nickname: blockedNickName });

    if (status === 1) return (await wantsToUnblock(name)) && unblock(id);
    if (status === 2) {
      await tell(laheiText || `抱歉，您已被${name}拉黑，无法进行相关操作`);
      return false;
    }
    return true;
  } catch (error) {
    RoomUtils.showToast(error);
    return false;
  }
}

const wantsToUnblock = (name: string) =>
  new Promise<boolean>((answer) =>
    DialogUtils.showDialog({
      title: `您已将${name}拉黑，是否取消拉黑？`,
      confirmText: '是',
      cancelText: '否',
      onConfirm: () => answer(true),
      onCancel: () => answer(false),
    }),
  );

const tell = (title: string) =>
  new Promise<void>((read) =>
    DialogUtils.showDialog({ title, confirmText: '我知道了', onConfirm: () => read() }),
  );

async function unblock(userId: string | number) {
  try {
    await userBlacklistDelete(userId);
  } catch {
    showToast('网络异常');
    return false;
  }
  // The other one may have blocked this user too.
  const allowed = await checkBlack({ userId });
  showToast('已取消拉黑');
  return allowed;
}
