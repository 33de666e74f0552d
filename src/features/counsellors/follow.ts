import type { Id } from '#/api/calls';
import { userFollow, userUnFollow } from '#/api/users';
import { rememberUser } from '#/session/user';
import { showToast } from '#/shell/toast';

/** How the logged-in user stands to somebody. */
export const FollowStatus = { UNFOLLOWED: 0, FOLLOWED: 1, MUTUAL_FOLLOW: 2 } as const;

/** Those for whom an answer is awaited. */
const changing = new Set<string>();

/**
 * Follows somebody or stops doing so, and says so once the server has done it. Answers the new
 * `FollowStatus`, or nothing when nothing is to change: the request was refused or lost, an earlier
 * one for this person is still under way, or another user has logged in. Never rejects.
 */
export async function requestFollow(
  followedUserId: Id,
  follow: boolean,
  where?: { scene: string; liveId?: Id },
): Promise<number | undefined> {
  const key = String(followedUserId);
  if (changing.has(key)) return;
  changing.add(key);
  const isSameUser = rememberUser();
  try {
    const reply = follow
      ? await userFollow({ followedUserId, ...where })
      : { ...(await userUnFollow({ followedUserId })), content: undefined };
    if (!reply.success || !isSameUser()) return;
    showToast(follow ? '关注成功' : '已取消关注');
    // The server has agreed, also where it does not say how the two stand now.
    return follow
      ? (reply.content?.followStatus ?? FollowStatus.FOLLOWED)
      : FollowStatus.UNFOLLOWED;
  } catch {
    // The user was told of a request that got no reply.
  } finally {
    changing.delete(key);
  }
}
