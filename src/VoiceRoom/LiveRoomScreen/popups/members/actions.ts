import type { Id } from '#/api/calls';
import { requestFollow } from '#/features/counsellors/follow';
import { neVoiceRoomKit, roomManager } from '#/features/room/roomManager';
import type { RoomMember } from '#/features/room/types';
import { RoomUtils } from '#/navigation/roomUtils';
import { showToast } from '#/shell/toast';

/** Follows a member or stops doing so; true once the server has done it. */
export async function changeFollow(followedUserId: Id, follow: boolean) {
  const where = { scene: 'live', liveId: roomManager.liveId };
  return (await requestFollow(followedUserId, follow, where)) !== undefined;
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
