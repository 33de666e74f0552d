import StorageKeys from '#/shell/constants';
import { nativeMethod } from '#/shell/nativeCalls';
import { removeDataSync } from '#/shell/storage';
import { cacheManager } from './cacheManager';

type Step = () => unknown;

const steps: Step[] = [];

/**
 * Adds what a feature has to end when the user logs out, and gives back what removes it. The stored
 * login is gone by then, and nobody waits for the step or learns of its failure.
 */
export const onLogout = (step: Step) => {
  steps.push(step);
  return () => {
    steps.splice(steps.indexOf(step), 1);
  };
};

async function start(step: Step) {
  try {
    await step();
  } catch {
    // The user is logged out all the same.
  }
}

/** Logs out of everything on this phone. False: the stored login could not be cleared. */
export function clearTokenInfo(): boolean {
  start(() => nativeMethod('clearUserNotifications'));
  removeDataSync(StorageKeys.APP_TOKEN_COUNSELORUSER_KEY);
  removeDataSync(StorageKeys.APP_TOKEN_NORMALUSER_KEY);
  if (!removeDataSync(StorageKeys.APP_TOKEN_KEY)) {
    console.error('清除tokenInfoStr时出错');
    return false;
  }
  steps.forEach(start);
  cacheManager.userUserInfo = {};
  // A birth profile of this user.
  cacheManager.del('fateProfile');
  return true;
}
