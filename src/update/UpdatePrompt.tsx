import { isAndroid } from '#/platform/device';
import { roomManager } from '#/room/roomManager';
import { AndroidUpdate } from './AndroidUpdate';
import { UpdatePopup } from './UpdatePopup';

/** This phone's way to a newer version. */
export function UpdatePrompt() {
  if (roomManager.removeUpdateApp) return null;
  return isAndroid ? <AndroidUpdate /> : <UpdatePopup />;
}
