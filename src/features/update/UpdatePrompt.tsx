import { roomManager } from '#/features/room/roomManager';
import { isAndroid } from '#/platform/device';
import { AndroidUpdate } from './AndroidUpdate';
import { UpdatePopup } from './UpdatePopup';

/** This phone's way to a newer version. */
export function UpdatePrompt() {
  if (roomManager.removeUpdateApp) return null;
  return isAndroid ? <AndroidUpdate /> : <UpdatePopup />;
}
