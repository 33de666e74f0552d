import type { Id } from '#/api/calls';
import { userBlacklistBatchStatus } from '#/api/users';
import { offerToUnblock, tellBlocked } from '#/features/contact/checkBlack';
import { rememberPage } from '#/navigation/rememberPage';
import { RoomUtils } from '#/navigation/roomUtils';
import { rememberUser } from '#/session/user';

/** What somebody reads who may not comment. */
export const COMMENTS_CLOSED = '该帖子已关闭互动，不可评论';

interface Concerned {
  /** The post's author, or the author of the comment that is answered. */
  userId?: Id | null;
  /** A second user, despite its name: the post's author, when a comment is answered. */
  postId?: Id | null;
  /** What to say when one of them has blocked the user. */
  laheiText?: string;
}

/**
 * Whether the blacklist lets the user comment. Tells them when it does not, and offers to lift
 * their own block; a refusal wins over that offer. False for somebody who has left the page by then.
 * Never fails.
 */
export async function checkBlack({ userId, postId, laheiText }: Concerned): Promise<boolean> {
  const ids = [userId ?? '', postId ?? ''] as const;
  const [isSameUser, isSamePage] = [rememberUser(), rememberPage()];
  try {
    const statuses = await userBlacklistBatchStatus([...ids]);
    if (!isSameUser() || !isSamePage()) return false;
    const blocker = statuses.find(({ beingBlockStatus }) => beingBlockStatus === 1);
    if (blocker) {
      tellBlocked(blocker.blockedNickName, laheiText);
      return false;
    }
    const blocked = statuses.find(({ blockStatus }) => blockStatus === 1);
    if (!blocked) return true;
    const id = blocked === statuses[0] ? ids[0] : ids[1];
    return await offerToUnblock(blocked.blockedNickName, id, () => checkBlack({ userId: id }));
  } catch (error) {
    RoomUtils.showToast(error);
    return false;
  }
}
