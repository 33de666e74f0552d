import { alert } from '#/platform/alert';
import { isIos } from '#/platform/device';
import {
  checkPermission,
  type PermissionName,
  type PermissionStatus,
  requestPermission,
} from '#/platform/permissions';
import { openSettings } from '#/platform/settingsPage';
import { logger } from '#/shell/logger';

export interface PermissionResult {
  /** Some photos are enough. */
  granted: boolean;
  /** Whether the system may still show its question. */
  canAskAgain: boolean;
  explanation?: string;
}

const results: Record<PermissionStatus, PermissionResult> = {
  granted: { granted: true, canAskAgain: false },
  limited: { granted: true, canAskAgain: false },
  denied: { granted: false, canAskAgain: true },
  blocked: {
    granted: false,
    canAskAgain: false,
    explanation: 'The permission has been blocked and cannot be requested again.',
  },
};

const check = async (name: PermissionName) => results[await checkPermission(name)];

export const checkNotificationPermission = () => check('notifications');

/** Shows nothing: whoever needs notifications sends the person to the settings. */
export const requestNotificationPermission = checkNotificationPermission;

export const checkStoragePermission = () => check('photos');

/** Asks the person, when the system still allows it. */
export const requestStoragePermission = async () => results[await requestPermission('photos')];

/** Opens the application's page, which has them all. */
export function openNotificationSettings() {
  openSettings().catch((error) => {
    logger.error('打开设置页面失败:', error);
    if (!isIos) alert('无法打开设置', '请手动前往设置页面');
  });
}

export const openStorageSettings = openNotificationSettings;
