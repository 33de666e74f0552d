import type { Id } from '#/api/calls';
import { nERoomServerUrl } from '#/api/constants';
import { userConvertYx, userOpenLiveTargetUser } from '#/api/live';
import { startPush } from '#/features/permissions/push';
import { FUNCTION_KEY_HOME_TITLE_HOT_MORE, FunctionUtils } from '#/navigation/functionUtils';
import { NavigationService } from '#/navigation/service';
import { BACKEND_SERVER_URL, IM_APP_KEY } from '#/shell/environment';
import { nativeMethod, nativeSyncMethod } from '#/shell/nativeCalls';
import { showToast } from '#/shell/toast';
import type { RoomManager } from './roomManager';

/** Starts the voice-room kit, once a run, and after it push. */
export async function initRtc() {
  if (!nativeSyncMethod<boolean>('isInitialized')) {
    const extras = { serverUrl: nERoomServerUrl, baseUrl: BACKEND_SERVER_URL };
    await nativeMethod('roomInitialize', { appKey: IM_APP_KEY, extras });
  }
  startPush();
}

/** False: the server did not hear that the host closed the room. */
export async function exitRoom(room: RoomManager, closeShengYin?: boolean) {
  // TODO: leave the kit's room, or end it for the host, once rooms can be entered.
  room.reset(closeShengYin);
  return true;
}

/** Nobody waits for it or learns how it went. */
export function logoutRoom(room: RoomManager) {
  const logoutKit = () => nativeMethod('logoutRoom').catch(() => {});
  room.exitRoom().then(logoutKit, logoutKit);
}

/** Opens a live room; `replace` puts it in the place of the page on top. */
export function goRoom(liveId: Id, background?: string, replace = false) {
  // TODO: join the room, once rooms can be entered. Until then its page only says which one it is.
  const open = replace ? NavigationService.replace : NavigationService.navigate;
  open('LiveRoom', { liveId, background });
}

export const gotoLiveByLiveId = (liveId: Id) => goRoom(liveId);

const openRoomOf = async (userId: Id) => (await userOpenLiveTargetUser(userId))?.liveRecord?.liveId;

/** The user has been told of a lost connection by then; a refusal leaves them where they are. */
const stay = () => {};

/** Enters the counsellor's open room. Without one the user sees the other rooms, unless `quiet`. */
export const gotoLiveByUserId = (userId: Id, quiet = false) =>
  openRoomOf(userId).then((liveId) => {
    if (liveId) return gotoLiveByLiveId(liveId);
    showToast('直播已结束');
    if (!quiet) FunctionUtils.invoke(FUNCTION_KEY_HOME_TITLE_HOT_MORE);
  }, stay);

export const gotoLiveByYxId = (yxUserId: string) =>
  userConvertYx(yxUserId).then(({ userId }) => gotoLiveByUserId(userId), stay);

/** Enters the counsellor's open room, and says whether there was one; nothing when nobody knows. */
export const gotoLiveByUserIdCallBack = (userId: Id, done: (isLive: boolean) => void) =>
  openRoomOf(userId).then((liveId) => {
    if (liveId) gotoLiveByLiveId(liveId);
    done(Boolean(liveId));
  }, stay);
