import { routeAnalytics } from '#/analytics/routeAnalytics';
import type { Id } from '#/api/calls';
import { queryLive, userConvertYx, userOpenLiveTargetUser } from '#/api/live';
import { checkBlack } from '#/features/contact/checkBlack';
import { isSameId } from '#/lib/ids';
import { getMessage } from '#/lib/messages';
import { timeout } from '#/lib/timing';
import { FUNCTION_KEY_HOME_TITLE_HOT_MORE, FunctionUtils } from '#/navigation/functionUtils';
import { rememberPage } from '#/navigation/rememberPage';
import { RoomUtils } from '#/navigation/roomUtils';
import { identityIsTeacher } from '#/session/identity';
import { voiceRoomLog } from '#/shell/logUtils';
import { showToast } from '#/shell/toast';
import { DialogUtils } from '#/ui/Dialog';
import { liveEnterFrom } from '../liveEnterFrom';
import { refreshRoomLists } from '../refreshRoomLists';
import type { RoomManager } from '../roomManager';
import { ENDED } from './joining';
import RoomLog from './roomLog';

const ENTRY_GUARD = 4000;

/** Of several wishes to enter a room that wait for the server, the last one holds. */
let lastWish: { liveId: Id } | undefined;
let guardTimer: ReturnType<typeof setTimeout> | undefined;

// `isWanted` is asked after every wait: a tap counts while its page is in front, a link from outside
// from wherever.

function showLiveList() {
  // A room that has ended was on the user's list: others may have too.
  refreshRoomLists();
  FunctionUtils.invoke(FUNCTION_KEY_HOME_TITLE_HOT_MORE);
}

export const getLiveIdByUserId = async (userId: Id) =>
  (await userOpenLiveTargetUser(userId))?.liveRecord?.liveId;

export const getLiveIdBySessionId = async (yxUserId: string) =>
  getLiveIdByUserId((await userConvertYx(yxUserId)).userId);

/** From a list or a link. Counsellors and seated guests stay where they are; who waits is asked. */
export function gotoLiveByLiveId(room: RoomManager, liveId: Id, isWanted = rememberPage()): void {
  const { isOnSeat, apply } = room.roomData;
  const isOther = !isSameId(room.liveId, liveId);
  if (isOther && (room.isHost || isOnSeat)) return;
  if (!isOther || !apply) return void goRoom(room, liveId, undefined, false, { isWanted });

  DialogUtils.showDialog({
    title: '确定要进入新直播间？',
    description: '您正在其他房间排麦，若进入新直播间，将取消当前排麦。是否仍要前往？',
    onCancel: () => voiceRoomLog('gotoLiveByLiveId', '取消'),
    onConfirm: room.stay.guard(async () => {
      await room.exitRoom(true);
      const { stay } = room;
      await goRoom(room, liveId);
      if (stay.isOver || room.roomData.isJoining) return;
      // The new room turned the user away, and the old one is gone.
      stay.set({ closeShengYin: undefined });
      RoomUtils.removeRoom();
    }),
  });
}

/** A failed look-up leaves the user where they are, and says why. */
async function enterFound(
  room: RoomManager,
  lookUp: Promise<string | undefined>,
  done: (isLive: boolean) => void,
  isWanted = rememberPage(),
): Promise<void> {
  const { stay } = room;
  const goesOn = () => !stay.isOver && isWanted();
  try {
    const liveId = await lookUp;
    if (!goesOn()) return;
    if (liveId) gotoLiveByLiveId(room, liveId, isWanted);
    done(Boolean(liveId));
  } catch (error) {
    if (goesOn()) RoomUtils.showToast(error);
  }
}

const tellOfEnd = (quiet: boolean) => (isLive: boolean) => {
  if (isLive) return;
  showToast('直播已结束');
  if (!quiet) showLiveList();
};

/** Enters the counsellor's open room. Without one the user sees the other rooms, unless `quiet`. */
export const gotoLiveByUserId = (
  room: RoomManager,
  userId: Id,
  quiet = false,
  isWanted?: () => boolean,
) => enterFound(room, getLiveIdByUserId(userId), tellOfEnd(quiet), isWanted);

export const gotoLiveByYxId = (room: RoomManager, yxUserId: string, isWanted?: () => boolean) =>
  enterFound(room, getLiveIdBySessionId(yxUserId), tellOfEnd(false), isWanted);

/** Enters the counsellor's open room, and says whether there was one; nothing when nobody knows. */
export const gotoLiveByUserIdCallBack = (
  room: RoomManager,
  userId: Id,
  done: (isLive: boolean) => void,
) => enterFound(room, getLiveIdByUserId(userId), done);

/** To hear the user's own question answered. If it is delivered by then, they are told so. */
export function watchNow(room: RoomManager, liveId: Id): Promise<boolean> {
  if (!isSameId(room.liveId, liveId)) room.statusMap.watchNow = String(liveId);
  // The answer is paid for, so it counts on whatever page.
  return goRoom(room, liveId, undefined, false, { isWanted: () => true });
}

/**
 * Opens the room's page and joins; `replace` puts it in the place of the page on top. Who waits for
 * the microphone elsewhere is asked first, unless `leavesQueue`. Never fails.
 *
 * False: it did not work out, and another try may. True also for a room that has ended, and for a
 * user who was asked something, may not enter, has left by now, or is on the way into the same room
 * by another tap.
 */
export async function goRoom(
  room: RoomManager,
  liveId: Id,
  background?: string,
  replace = false,
  { leavesQueue = false, isWanted = rememberPage() } = {},
): Promise<boolean> {
  voiceRoomLog('goRoom', liveId);
  if (room.stay.isOver) return false;
  if (room.roomData.isJoining) return isSameId(lastWish?.liveId, liveId);
  const { stay } = room;
  const wish = { liveId };
  lastWish = wish;
  const goesOn = () => wish === lastWish && !stay.isOver && isWanted();
  const isOnTheWay = () => wish !== lastWish && isSameId(lastWish?.liveId, liveId);

  let userId: Id | undefined;
  if (!identityIsTeacher()) {
    const info = await queryLive({ liveId }).catch((error) => {
      if (goesOn()) RoomUtils.showToast(error);
      return false as const;
    });
    if (info === false) return false;
    if (!goesOn()) return isOnTheWay();
    userId = info?.counselor?.userId;
    // A room that nobody knows has nobody to be blocked by; joining it tells the user.
    const isAllowed = !userId || (await checkBlack({ userId, isWanted }));
    if (!isAllowed) return isAllowed === false;
    if (!goesOn()) return isOnTheWay();
  }

  RoomLog.sendLog();
  RoomLog.addLog('goRoom');
  const isLeavingAnother = Boolean(room.roomInfo) && !isSameId(room.liveId, liveId);
  if (isLeavingAnother && room.roomData.apply && !leavesQueue) {
    const exitThan = () => {
      room.set({ showClose: false, exitThan: undefined });
      room.flush();
      goRoom(room, liveId, background, replace, { leavesQueue: true });
    };
    room.set({ showClose: true, exitThan });
    return true;
  }

  if (!isSameId(room.statusMap.watchNow, liveId)) room.statusMap.watchNow = undefined;
  raiseGuard(room);
  if (isLeavingAnother) room.set({ hideRoom: true });
  (replace ? room.replace : room.navigate)('LiveRoom', { liveId, background });

  // The page is drawn first.
  await timeout(0);
  return stay.isOver || join(room, liveId, userId);
}

function raiseGuard(room: RoomManager) {
  room.roomData.isJoining = true;
  clearTimeout(guardTimer);
  guardTimer = setTimeout(() => {
    delete room.roomData.isJoining;
  }, ENTRY_GUARD);
}

async function join(room: RoomManager, liveId: Id, userId?: Id) {
  try {
    const hasJoined = await room.joinRoom({ liveId, userId });
    if (hasJoined) routeAnalytics.onPageExposure('live_room_page', { ...liveEnterFrom });
    return true;
  } catch (error) {
    // A kit that could not join says the same of an open room.
    const hasEnded = error === ENDED && !room.roomInfo;
    room.exitRoom().then(room.checkLive);
    RoomUtils.removeRoom();
    RoomUtils.showToast(error);
    voiceRoomLog('joinRoomError', getMessage(error));
    showLiveList();
    return hasEnded;
  }
}

/** Into the floating window, which shows once the room's page has closed. */
export function narrow(room: RoomManager) {
  const { isOnSeat, seatMember } = room.roomData;
  if ((isOnSeat && seatMember) || room.isCurrentUserOrderHolder()) {
    return showToast('正在连麦不支持小窗播放');
  }
  RoomUtils.removeRoom();
  voiceRoomLog('小窗模式');
}

/** Out of the floating window. */
export function normal(room: RoomManager): void {
  if (!room.roomData.isShowFloat) return;
  room.navigate('LiveRoom');
  voiceRoomLog('小窗切换为非小窗');
}
