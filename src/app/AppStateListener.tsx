import { useEffect } from 'react';
import { AppState } from 'react-native';
import { GDTAction } from '#/analytics';
import { roomManager } from '#/features/room/roomManager';
import { voiceRoomLog } from '#/shell/logUtils';
import { nativeSyncMethod } from '#/shell/nativeCalls';

/** Written without an update: nothing on the screen depends on it. */
function setInBackground(background: boolean) {
  roomManager.roomData.background = background;
  voiceRoomLog('background', background ? '进入后台了' : '进入前台了');
}

/** Tells the voice room, which then posts notifications, and the advertising network. */
export function AppStateListener() {
  useEffect(() => {
    let before: string = AppState.currentState;
    const subscription = AppState.addEventListener('change', (state) => {
      // "inactive" is a glance at the notifications: nothing happens until the person is back.
      if (state === 'active' && /inactive|background/.test(before)) {
        setInBackground(false);
        nativeSyncMethod('clearNotification');
        GDTAction.reportAppLaunch();
      } else if (state === 'background' && before !== state) setInBackground(true);
      before = state;
    });
    return () => subscription.remove();
  }, []);
  return null;
}
