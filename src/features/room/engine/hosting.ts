import * as live from '#/api/live';
import { sentenceOf } from '#/lib/messages';
import { RoomUtils } from '#/navigation/roomUtils';
import { identityIsTeacher } from '#/session/identity';
import { voiceRoomLog } from '#/shell/logUtils';
import { DialogUtils } from '#/ui/Dialog';
import type { RoomManager } from '../roomManager';
import { ignore } from './stay';

/** How soon a look for an open live, or its closing, is followed by another look when it failed. */
const LOOK_AGAIN = 10_000;

const asSentence = (error: unknown) => Promise.reject(sentenceOf(error));

/** Gives the new room's id. */
export async function createLive(settings: live.RoomSettings) {
  voiceRoomLog('createLive', settings);
  return (await live.createLive(settings)).liveId;
}

/** These two fail with a sentence. */
export const saveLiveConfig = (settings: live.RoomSettings) =>
  live.saveRoomConfig(settings).then((saved) => saved?.liveId, asSentence);
export const getLastRoomInfo = () => live.lastRoomInfo().catch(asSentence);

export const getRoomInfo = live.queryLive;

/**
 * A counsellor whose room is still open on the server goes back into it, or closes it. Whatever
 * takes one out of a live without closing it ends with this question.
 */
export async function checkLive(room: RoomManager): Promise<void> {
  if (!identityIsTeacher()) return;
  const { stay } = room;
  stay.cancelLook?.();
  // The line that broke the live may still be down, and the live goes on all the same.
  const lookLater = (): undefined => {
    stay.cancelLook?.();
    stay.cancelLook = stay.after(LOOK_AGAIN, () => checkLive(room));
  };
  const open = (await live.userOpenLive().catch(lookLater))?.liveRecord;
  if (!open || stay.isOver || room.roomInfo || room.roomData.isJoining) return;
  const { liveId, backgroundUrl } = open;
  room.removeUpdateApp = true;
  room.flush();
  voiceRoomLog('checkLive', liveId);

  DialogUtils.showDialog({
    title: '您当前存在正在直播的直播间',
    confirmText: '立即前往',
    onCancel: stay.guard(() =>
      live.closeLive({ liveId, userId: room.user?.userId ?? '' }).then(
        stay.guard(() => room.navigate('EndLivePage', { liveId, backgroundUrl })),
        // Not at once: a server that always refuses would leave her nothing but this question.
        lookLater,
      ),
    ),
    onConfirm: stay.guard(async () => {
      if ((await room.checkMicrophone()) && !stay.isOver) room.goRoom(liveId, backgroundUrl);
    }),
  });
}

export const takesLinks = ({ roomInfo }: RoomManager) =>
  (roomInfo?.liveChange?.waitMicroPhoneStatus ?? 1) === 1;

/** Opens the room for link requests, or closes it. */
export async function switchPaimai(room: RoomManager): Promise<void> {
  const { stay, roomInfo, liveId, user } = room;
  if (!roomInfo || !liveId) return;
  const waitMicroPhoneStatus = takesLinks(room) ? 2 : 1;
  const liveChange = { ...roomInfo.liveChange, waitMicroPhoneStatus };
  room.set({ roomInfo: { ...roomInfo, liveChange } });
  voiceRoomLog('switchPaimai', waitMicroPhoneStatus);
  try {
    await live.changeLive({ liveId, userId: user?.userId, waitMicroPhoneStatus });
  } catch (error) {
    if (stay.isOver) return;
    RoomUtils.showToast(error);
    // What the server has said since is newer.
    const now = room.roomInfo;
    if (now?.liveChange === liveChange)
      room.set({ roomInfo: { ...now, liveChange: roomInfo.liveChange } });
  }
}

/** Takes the guest off the seat, after a word of warning. */
export function kickSeat(room: RoomManager): void {
  const account = room.roomData.seatMember?.account;
  if (!room.isHost || !account) return;
  DialogUtils.showDialog({
    title: '确定将该用户强制下麦',
    description: '若非异常，请不要将用户强制下麦，导致用户体验感欠佳',
    confirmText: '强制下麦',
    onCancel: () => voiceRoomLog('kickSeat', '取消'),
    onConfirm: room.stay.guard(() => kick(room, account)),
  });
}

async function kick(room: RoomManager, account: string) {
  const { stay } = room;
  try {
    await room.kit.kickSeat({ account });
  } catch (error) {
    RoomUtils.showToast(error);
    return voiceRoomLog('kickSeat', 'error');
  }
  stay.set({ showCancelMai: false, showPaiList: false });
  voiceRoomLog('kickSeat', 'success');
  const guest = await live.userConvertYx(account).catch(ignore);
  if (guest && !stay.isOver) room.microDown(guest.userId);
}
