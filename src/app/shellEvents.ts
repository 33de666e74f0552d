import { maskParams } from '#/analytics';
import { type AppMessage, fromOutside, handleAppMessage, readAppMessage } from '#/features/links';
import { NavigationService, rootNavigationRef } from '#/navigation/service';
import { clearTokenInfo } from '#/session/logout';
import { logger } from '#/shell/logger';
import nativeBridge from '#/shell/nativeBridge';
import { showToast } from '#/shell/toast';
import { DialogUtils } from '#/ui/Dialog';

/** What was asked for before the pages stood: the last request of each kind. */
const waiting = new Map<string, () => void>();

function whenPagesStand(kind: string, open: () => void) {
  if (rootNavigationRef.isReady()) open();
  else waiting.set(kind, open);
}

/** The pages stand now. */
export function openWaiting() {
  const requests = [...waiting.values()];
  waiting.clear();
  for (const open of requests) open();
}

function reLogin() {
  try {
    logger.debug('[im]reLogin');
    clearTokenInfo();
    // A question to this user is none for the next one.
    DialogUtils.closeDialog();
    whenPagesStand('reLogin', () => NavigationService.navigate('Login', {}));
    showToast('账号被登出');
  } catch (error) {
    logger.debug('[im]Failed to parse params:', error);
  }
}

const openMessage = (kind: string) => (sent?: AppMessage | string | null) => {
  const message = readAppMessage(sent);
  logger.info(`[imToCustomRoute]${kind}`, maskParams(message));
  whenPagesStand(kind, () => handleAppMessage(message, fromOutside));
};

/** What the shell asks for whatever page is open. Returns what ends it. */
export function listenToShell(setDebugPageShown: (shown: boolean) => void) {
  const subscriptions = [
    nativeBridge.addListener('reLogin', reLogin),
    nativeBridge.addListener('splashAdNavigation', ({ url }: { url?: string }) => {
      if (url) whenPagesStand('ad', () => handleAppMessage({ activityName: url }, fromOutside));
    }),
    nativeBridge.addListener('imToCustomRoute', openMessage('imReceivedNotification')),
    nativeBridge.addListener('touchReceiveNotification', openMessage('clickNotification')),
    nativeBridge.addListener('debugPageVisibility', ({ visible }: { visible: boolean }) =>
      setDebugPageShown(visible),
    ),
  ];
  return () => {
    for (const end of subscriptions) end();
  };
}
