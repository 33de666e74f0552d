import { isIos } from '#/platform/device';
import { checkPermission, requestPermission } from '#/platform/permissions';
import { logger } from '#/shell/logger';
import { nativeMethod } from '#/shell/nativeCalls';
import { getDataSync, setDataSync } from '#/shell/storage';

/** After a refusal: from when on a person may be asked about notifications again. */
const NEXT_CHECK_KEY = 'Notification_check_date';
const DAYS_OF_REST = 7;

/** Whether the start of push has run in this process. */
export let isInitialized = false;

/** Asks for notifications once a process, a moment after whoever calls first. */
export function startPush() {
  setTimeout(() => {
    // Nobody waits for it, and without notifications the application works all the same.
    initialize().catch(() => {});
  }, 1500);
}

async function initialize() {
  if (isInitialized) return;
  isInitialized = true;
  if (!isIos && (await shouldCheckPermissionAgain())) await nativeMethod('requestNotifications');
}

/** Whether the application may now ask about notifications. */
export async function shouldCheckPermissionAgain() {
  const nextCheck = getDataSync(NEXT_CHECK_KEY);
  logger.debug('[通知权限]', nextCheck, isInitialized);
  if (!nextCheck) return isInitialized;
  // Written this way, a text that is no date doesn't forbid the question for ever.
  return !(Date.now() < Date.parse(nextCheck));
}

/**
 * Tells whether notifications are off, so that the caller can speak for them: an Android phone asks
 * the person first, an iPhone only looks. When the system gives no answer, nobody is called.
 */
export async function requestNotificationPermission(callback: (isOff: boolean) => void) {
  try {
    const status = await (isIos ? checkPermission : requestPermission)('notifications');
    logger.debug('[通知权限]请求通知权限', status);
    const isOff = status === 'denied' || status === 'blocked';
    logger.debug(isOff ? '[通知权限]显示通知权限弹窗' : '[通知权限]通知权限已授予');
    callback(isOff);
    setDataSync(NEXT_CHECK_KEY, isOff ? afterRest() : '');
    logger.debug('[通知权限]通知权限return:', isOff);
  } catch (error) {
    console.error('Error requesting notification permission:', error);
  }
}

/** The same time of day, whatever the clocks do in between. */
function afterRest() {
  const date = new Date();
  date.setDate(date.getDate() + DAYS_OF_REST);
  return date.toISOString();
}
