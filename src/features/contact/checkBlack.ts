import type { Id } from '#/api/calls';
import { userConvertYx } from '#/api/live';
import { userBlacklistDelete, userBlacklistStatus } from '#/api/users';
import { RoomUtils } from '#/navigation/roomUtils';
import { cacheManager } from '#/session/cacheManager';
import { rememberUser } from '#/session/user';
import { showToast } from '#/shell/toast';
import { DialogUtils } from '#/ui/Dialog';

interface OtherUser {
  userId?: string | number;
  /** Enough alone, when the user id is not known. */
  yxUserId?: string;
  /** What to say when this user was blocked by the other one. */
  laheiText?: string;
  /** Asked before a dialog: whoever has turned to another page by then is told nothing there. */
  isWanted?: () => boolean;
}

/**
 * Whether the blacklist lets the user get in touch with somebody. Tells them when it does not,
 * and offers to lift their own block. Never fails; without a reply it answers nothing.
 */
export async function checkBlack({
  userId,
  yxUserId = '',
  laheiText,
  isWanted = () => true,
}: OtherUser): Promise<boolean | undefined> {
  const isSameUser = rememberUser();
  try {
    const id = userId || (await userConvertYx(yxUserId)).userId;
    const { status, blockedNickName } = await userBlacklistStatus(id);
    if (!isSameUser() || !isWanted()) return false;
    const name = cacheManager.getNickname({ yxUserId, nickname: blockedNickName });

    if (status === 1)
      return await offerToUnblock(name, id, () => checkBlack({ userId: id, isWanted }));
    if (status === 2) {
      tellBlocked(name, laheiText);
      return false;
    }
    return true;
  } catch (error) {
    RoomUtils.showToast(error);
    return undefined;
  }
}

/** Offers to lift the user's own block. `checkAgain` decides then: the other one may have blocked this user too. */
export async function offerToUnblock(
  name: string,
  userId: Id,
  checkAgain: () => Promise<boolean | undefined>,
) {
  if (!(await wantsToUnblock(name))) return false;
  try {
    await userBlacklistDelete(userId);
  } catch {
    showToast('网络异常');
    return false;
  }
  const allowed = await checkAgain();
  showToast('已取消拉黑');
  return Boolean(allowed);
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

/** Nobody waits until it has been read: a wheel would turn under it. */
export const tellBlocked = (name: string, text?: string) =>
  DialogUtils.showDialog({
    title: text || `抱歉，您已被${name}拉黑，无法进行相关操作`,
    confirmText: '我知道了',
    onConfirm() {},
  });
