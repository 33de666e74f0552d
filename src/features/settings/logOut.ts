import { NavigationService } from '#/navigation/service';
import { isIos } from '#/platform/device';
import { clearTokenInfo } from '#/session/logout';
import { nativeMethod } from '#/shell/nativeCalls';

/** The user leaves by themselves, and no way leads back to their pages. */
export function logOut() {
  clearTokenInfo();
  if (isIos) nativeMethod('loginOutNotification').catch(() => {}); // Nobody waits for it.
  NavigationService.reset([{ name: 'Login' }]);
}
