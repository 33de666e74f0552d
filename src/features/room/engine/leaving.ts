import { routeAnalytics } from '#/analytics/routeAnalytics';
import type { Id } from '#/api/calls';
import { closeLive, microDown } from '#/api/live';
import { timeout } from '#/lib/timing';
import { RoomUtils } from '#/navigation/roomUtils';
import { identityIsTeacher } from '#/session/identity';
import { isLogin } from '#/session/isLogin';
import { clearTokenInfo } from '#/session/logout';
import { isMe } from '#/session/user';
import { crashClient } from '#/shell/crashClient';
import { voiceRoomLog } from '#/shell/logUtils';
import { showToast } from '#/shell/toast';
import type { RoomManager } from '../roomManager';
import { roomSlots } from '../slots';
import { clearServiceNotice } from './notifications';
import { isOrderSeat } from './orders';
import RoomLog from './roomLog';
import { ignore, ignoring } from './stay';

/** The reasons with which a live is over for everybody. */
const closings = ['CLOSE_BY_MEMBER', 'END_OF_LIFE', 'ALL_MEMBERS_OUT', 'CLOSE_BY_BACKEND'];

/** How soon a hang-up that nobody has heard is repeated. */
const HANG_UP_AGAIN = 10_000;
/** A server that refuses so often, after an exit, knows of no link that could be ended. */
const MOST_REFUSALS = 6;

/** The counsellor's exit while it waits for the server; a second one waits with it. */
let closing: Promise<boolean> | undefined;

const stopListening = ({ kit, listener }: RoomManager) =>
  ignoring(() => kit.removeVoiceRoomListener({ listener }));

/** The last step back on the room's page. Only a follower with nothing to lose leaves unasked. */
export function endRoom(room: RoomManager): void {
  voiceRoomLog('endRoom');
  const { isOnSeat, apply, isFollow, hostSeatMember } = room.roomData;
  if (isFollow && !isOnSeat && !apply) {
    exitRoom(room);
    RoomUtils.removeRoom();
  } else if (room.isCurrentUserOrderHolder() && !hostSeatMember) {
    voiceRoomLog('持单用户退出：咨询师不在线，显示掉线弹窗');
    room.stay.after(100, () => roomSlots.testBroadcasterOffline?.());
  } else room.set({ showClose: true });
}

/**
 * Leaves the room; a counsellor who has set `closeRoom` ends it. With `closeShengYin` the next
 * room follows at once, and the music stays off. False: the server did not close the room.
 */
export async function exitRoom(room: RoomManager, closeShengYin?: boolean): Promise<boolean> {
  voiceRoomLog('exitRoom', closeShengYin);
  if (closing) return closing;
  room.stay.isOver = true;
  for (const clearUp of room.callBack.splice(0)) ignoring(clearUp);
  room.sounds.stopShangMaiTiXIng();
  clearServiceNotice();
  if (!closeShengYin) room.statusMap.watchNow = undefined;

  let isClosed = true;
  if (room.roomInfo) {
    routeAnalytics.onPageClose();
    RoomLog.sendLog();
    room.kit.muteMyAudio().catch(ignore);
    stopListening(room);
    if (room.isHost && room.roomData.closeRoom) {
      closing = closeRoom(room);
      isClosed = await closing;
      closing = undefined;
    } else leaveKit(room);
  }
  room.reset({ closeShengYin });
  return isClosed;
}

async function closeRoom(room: RoomManager) {
  const { liveId } = room;
  const userId = room.user?.userId;
  // A phone that may not end the room leaves it, or would go on hearing it without its page.
  const end = () => room.kit.endRoom().catch(() => room.kit.leaveRoom());
  await room.inTurn(end).catch(ignore);
  if (!liveId || !userId) return false;
  return closeLive({ liveId, userId }).then(
    () => true,
    () => false,
  );
}

/** Nobody waits for it: a slow kit keeps no one in the room. One that has joined the next stays there. */
export function leaveKit(room: RoomManager) {
  const forget = () => {
    room._roomStatus.leaveBySelf = false;
  };
  const leave = () => {
    if (room.roomData.isJoin) return;
    room._roomStatus.leaveBySelf = true;
    return room.kit.leaveRoom().then(() => setTimeout(forget, 3000), forget);
  };
  room.inTurn(leave).catch(ignore);
}

/** Nobody waits for it or learns how it went. */
export async function logoutRoom(room: RoomManager): Promise<void> {
  await exitRoom(room).catch(ignore);
  await room.inTurn(() => room.kit.logout()).catch(ignore);
}

/** The kit has ended the room, for this user or for all. */
export function onRoomEnded(room: RoomManager, { reason }: { reason: string }) {
  const { _roomStatus: status, liveId, hostUser } = room;
  voiceRoomLog('onRoomEnded', reason, status.leaveBySelf);
  if (reason === 'LEAVE_BY_SELF' && status.leaveBySelf) {
    status.leaveBySelf = false;
    return;
  }
  if (reason === 'END_OF_RTC' || reason === 'LEAVE_BY_SELF') return offerReconnect(room, reason);

  RoomUtils.removeRoom();
  const exit = exitRoom(room);
  if (!isLogin()) return;
  if (reason === 'KICK_BY_SELF') {
    clearTokenInfo();
    room.navigate('Login');
    showToast('您已在别的设备登录');
  } else if (!closings.includes(reason)) {
    // A counsellor who was put out has left her live open. Nobody else is asked.
    exit.then(room.checkLive);
  } else if (!identityIsTeacher()) {
    room.navigate('FinishPage', { avatarUrl: hostUser.avatar, liveId });
  }
}

/** The connection broke. All that the room knows stays, for `reloadRoom`. */
function offerReconnect(room: RoomManager, reason: string) {
  const { liveId, isHost } = room;
  crashClient.capture({
    level: 'info',
    message: 'RoomEndedError',
    extra: { reason, liveId, isHost },
  });
  stopListening(room);
  room.inTurn(() => room.kit.leaveRoom()).catch(ignore);
  room.set({ isReload: true });
}

/** Lets the user rate the link that has just ended. */
export function goEvaluation(
  room: RoomManager,
  liveId?: Id,
  masterUserId?: Id,
  replace = false,
): void {
  if (!liveId || !masterUserId) return;
  const open = replace ? room.replace : room.navigate;
  open('IMEvaluation', { liveId, userId: room.user?.userId, masterUserId });
}

/** A seated user is asked first; one who waits just leaves the queue. */
export function leaveSeat(room: RoomManager): void {
  voiceRoomLog('下麦');
  if (room.roomData.isOnSeat) room.set({ showXiamai: true });
  else room.microDown();
}

/**
 * Ends the link, and again until somebody has heard it: behind a broken line it would go on, and be
 * charged. After an exit too, when no page shows it any more.
 */
async function hangUp(room: RoomManager) {
  const { stay, liveId, user } = room;
  if (!liveId || !user?.userId) return;
  const { userId } = user;
  stay.hasHungUp = true;
  let isLinked: boolean | undefined;
  let refusals = 0;
  do {
    voiceRoomLog('hangUp', liveId);
    room.closeMicrophone();
    room.kit.leaveSeat().catch(ignore);
    const asked = microDown(liveId, userId, { quiet: true, timeout: HANG_UP_AGAIN });
    const [reply] = await Promise.all([asked.catch(ignore), timeout(HANG_UP_AGAIN)]);
    if (reply && !reply.success) refusals += 1;
    // In the room the seat list tells. After an exit the reply does, and the next room ends the
    // link by itself: the kit is in one at a time.
    isLinked = stay.isOver
      ? !reply?.success && refusals < MOST_REFUSALS && !room.roomInfo && isMe(userId)
      : stay.hasHungUp && room.roomData.isOnSeat;
  } while (isLinked);
}

/** Ends the link; with `exit` the stay too. */
export async function realLeaveSeat(room: RoomManager, exit = false): Promise<void> {
  voiceRoomLog('realLeaveSeat', exit);
  const { liveId, hostUserid } = room;
  const wasOrder = isOrderSeat(room);
  room.set({ showClose: false });
  hangUp(room);
  if (exit) {
    await exitRoom(room).catch(ignore);
    RoomUtils.removeRoom();
  }
  if (!wasOrder) goEvaluation(room, liveId, hostUserid);
}
