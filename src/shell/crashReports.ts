import { getMessage } from '#/lib/messages';
import { scriptPackage } from './buildInfo';
import { type CrashEvent, crashClient } from './crashClient';
import { ENV } from './environment';
import { owners } from './owners';
import { settings } from './settings';

function stampCrash(event: CrashEvent): CrashEvent {
  if (!event.exception) return event;
  return { ...event, extra: { ...event.extra, crashTimestamp: new Date().toISOString() } };
}

/** Starts crash reporting for the active environment, whichever one the caller names. */
export function initializeSentry(_env?: string) {
  crashClient.start({
    dsn: ENV === 'prod' ? settings.PROD_CRASH_DSN : settings.TEST_CRASH_DSN,
    environment: ENV,
    release: scriptPackage.version,
    beforeSend: stampCrash,
  });
  bindUser();
}

/** Names the logged-in user in all reports from now on, also after a logout. */
export function bindUser() {
  const { userId, yxUserId } = owners.currentUser();
  if (userId) crashClient.setUser({ id: String(userId), yxUserId });
}

export const sentryLog = (message: string, data?: unknown) =>
  realSentryLog(message, { extra: { data } });

export function realSentryLog(
  message: string,
  { tags = {}, extra = {} }: Pick<CrashEvent, 'tags' | 'extra'> = {},
) {
  const logTime = new Date().toISOString();
  crashClient.capture({ level: 'log', message, tags, extra: { ...extra, logTime } });
}

function report(error: unknown, handled: boolean) {
  const { name, stack } = error instanceof Error ? error : { name: 'Error', stack: undefined };
  const mechanism = { type: handled ? 'generic' : 'onerror', handled };
  crashClient.capture({
    level: handled ? 'error' : 'fatal',
    exception: { values: [{ type: name, value: getMessage(error), mechanism }] },
    extra: { stack },
  });
}

export const sentryError = (error: unknown) => report(error, true);

/** For the handler of errors that nobody caught. */
export const reportUncaught = (error: unknown) => report(error, false);

interface NavigationContainer {
  getCurrentRoute(): { name: string } | undefined;
  addListener(event: 'state', listener: () => void): () => void;
}

/** Screen changes on the way to a crash. Route parameters may hold secrets and stay out. */
export const navigationIntegration = {
  registerNavigationContainer(container: NavigationContainer) {
    let screen = container.getCurrentRoute()?.name;
    let since = Date.now();
    return container.addListener('state', () => {
      const next = container.getCurrentRoute()?.name;
      if (next === screen) return;
      if (screen) crashClient.trace(screen, 'navigation', since);
      crashClient.addBreadcrumb('navigation', `${screen ?? ''} → ${next ?? ''}`);
      screen = next;
      since = Date.now();
    });
  },
};
