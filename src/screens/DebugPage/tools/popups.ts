import { useEffect, useReducer } from 'react';
import {
  hasInsufficientTimeModal,
  testInsufficientTime,
} from '#/features/matching/counsellor/deliveryNotices';
import { roomManager } from '#/features/room/roomManager';
import { roomSlots } from '#/features/room/slots';
import { getMessage } from '#/lib/messages';
import LogUtils from '#/shell/logUtils';
import { showToast } from '#/shell/toast';

/** Fetches the popups of paid questions, though no room has been entered. */
export const useOrderPopups = () =>
  useEffect(() => {
    roomSlots.isTrying = true;
    roomManager.update(() => undefined);
  }, []);

/** Draws a panel anew when the room changes: the held order is also changed in place, and elsewhere. */
export function useRoomChanges() {
  const [, redraw] = useReducer((count) => count + 1, 0);
  useEffect(() => roomManager.watch(redraw), []);
}

/** A test that breaks says so, and leaves the page standing. */
export const guarded = (tag: string, failure: string, test: () => void) => () => {
  try {
    test();
  } catch (error) {
    LogUtils.printError(tag, failure, error);
    showToast(`测试失败: ${getMessage(error)}`);
  }
};

export function tryInsufficientTime() {
  if (!hasInsufficientTimeModal()) return showToast('时长不足弹窗测试方法未就绪');
  testInsufficientTime();
  showToast('时长不足弹窗已显示');
}

export function tryBroadcasterOffline(notReady: string) {
  if (!roomSlots.testBroadcasterOffline) return showToast(notReady);
  roomSlots.testBroadcasterOffline();
  showToast('主播掉线弹窗已显示');
}
