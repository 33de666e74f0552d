import type { Id } from '#/api/calls';
import * as counsellors from '#/api/counsellors';
import { userConvertYx } from '#/api/live';
import * as users from '#/api/users';
import { voiceRoomLog } from '#/shell/logUtils';
import { showToast } from '#/shell/toast';
import type { RoomManager } from '../roomManager';
import { ignore } from './stay';

/** Follows the counsellor, or stops. Never fails. */
export async function follow(room: RoomManager, userId: Id): Promise<void> {
  const { stay } = room;
  voiceRoomLog('follow', room.roomData.isFollow);
  if (!room.roomData.isFollow) return userFollow(room, userId);
  const reply = await users.userUnFollow({ followedUserId: userId }).catch(ignore);
  if (!reply?.success) return;
  showToast('已取消关注');
  stay.set({ isFollow: false });
}

/** The user hears of the success also when they have left the room by then. Never fails. */
export async function userFollow(room: RoomManager, userId: Id): Promise<void> {
  voiceRoomLog('关注');
  const { stay, liveId } = room;
  const reply = await users
    .userFollow({ followedUserId: userId, scene: 'live', liveId })
    .catch(ignore);
  if (!reply?.success) return;
  showToast('关注成功');
  stay.set({ isFollow: true });
}

/** What may have changed while another page covered the room's. */
export function refresh(room: RoomManager): void {
  const { stay, hostUserid } = room;
  if (room.isHost || !hostUserid) return;
  const { isFollow, showCoupons } = room.roomData;
  const take = (is: boolean) => {
    // A tap meanwhile is newer than the reply.
    if (room.roomData.isFollow === isFollow) stay.set({ isFollow: Boolean(is) });
  };
  users.followStatus(hostUserid).then(take, ignore);
  // A bubble that the user has closed stays closed.
  room.isFree(showCoupons === false).catch(ignore);
}

/** Loads the counsellor's card. Never fails. */
export async function counselorBrief({ stay, hostUserid }: RoomManager): Promise<void> {
  if (!hostUserid) return;
  const userProfile = await counsellors.counselorBrief(hostUserid).catch(ignore);
  if (userProfile) stay.set({ userProfile });
}

/**
 * Loads what names and badges of a member are drawn from. Says whether it came; never fails, and
 * bothers nobody when it does not come.
 */
export async function loadMemberCard({ stay }: RoomManager, yxUserId: string): Promise<boolean> {
  const config = { quiet: true };
  try {
    const { userId } = await userConvertYx(yxUserId, config);
    if (stay.isOver) return false;
    await counsellors.counselorUserInfo(userId, config);
    return true;
  } catch {
    return false;
  }
}

/** The same, and shows it at once. */
export async function refreshCounselorUserInfo(
  room: RoomManager,
  yxUserId: string,
): Promise<boolean> {
  const { stay } = room;
  const hasCome = await loadMemberCard(room, yxUserId);
  if (hasCome && !stay.isOver) room.flush();
  return hasCome;
}
