import { isAndroid } from '#/platform/device';
import { cacheManager } from '#/session/cacheManager';
import { nativeMethod, nativeSyncMethod } from '#/shell/nativeCalls';
import type { RoomState } from './roomState';
import { ignore, ignoring } from './stay';

export function notify(notice: { title: string; body: string; [field: string]: unknown }) {
  nativeMethod('displayNotification', notice).catch(ignore);
}

/** With this notice Android lets the room go on in the background. */
export function showServiceNotice() {
  if (isAndroid)
    notify({ title: '您已进入直播间', body: '已为您开启直播间相关服务', isService: true });
}

export function clearServiceNotice() {
  if (isAndroid) ignoring(() => nativeSyncMethod('clearNotification', { stopService: true }));
}

export const isOutOfSight = ({ roomData }: RoomState) =>
  Boolean(roomData.background || roomData.isShowFloat);

/** Tells a counsellor who is looking elsewhere what a member did; a tap leads back into the room. */
export function callBackToRoom(
  room: RoomState,
  member: { yxUserId?: string; nickname: string },
  deed: string,
  body: string,
) {
  const page = encodeURIComponent(`index?routeName=LiveRoom&liveId=${room.liveId}`);
  const title = cacheManager.getNickname(member) + deed;
  notify({ title, body, activityName: `cglumiAction://jump?url=${page}` });
}
