import type { Id } from '#/api/calls';
import { userFollow, userUnFollow } from '#/api/users';
import { neVoiceRoomKit, roomManager } from '#/features/room/roomManager';
import type { RoomMember } from '#/features/room/types';
import { RoomUtils } from '#/navigation/roomUtils';
import { showToast } from '#/shell/toast';

/** Members for whom an answer is awaited. */
const changing = new Set<string>();

/** Follows a member or stops doing so, one request at a time; true once the server has done it. */
export async function changeFollow(followedUserId: Id, follow: boolean) {
  const member = String(followedUserId);
  if (changing.has(member)) return false;
  changing.add(member);
  const request = follow
    ? userFollow({ followedUserId, scene: 'live', liveId: roomManager.liveId })
    : userUnFollow({ followedUserId });
  // The user was told of a request that got no reply.
  const reply = await request.catch(() => undefined);
  changing.delete(member);
  if (reply?.success) showToast(follow ? '关注成功' : '已取消关注');
  return Boolean(reply?.success);
}

export const refuseAnonymousFollow = () => showToast('匿名用户不能关注');

export const isChatBanned = (account?: string) =>
  Boolean(account && roomManager.roomData.bannedList?.includes(account));

/** What is shown changes only when the kit reports the member's new state. */
export function switchChatBan({ account: userUuid, name }: Pick<RoomMember, 'account' | 'name'>) {
  const notice = (txt: string) => JSON.stringify({ user: name, txt });
  if (isChatBanned(userUuid)) {
    neVoiceRoomKit.unbanMemberChat({ userUuid, notifyExt: notice('被解禁了') }).then(
      () => showToast('您已将该用户解除禁言'),
      // The action stays on offer.
      () => {},
    );
  } else {
    neVoiceRoomKit
      .banMemberChat({ userUuid, duration: 0, notifyExt: notice('被禁言了') })
      .then(() => showToast('您已将该用户禁言'), RoomUtils.showToast);
  }
}
