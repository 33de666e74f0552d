import StorageKeys from '#/shell/constants';
import { nativeMethod } from '#/shell/nativeCalls';
import { removeDataSync } from '#/shell/storage';
import { cacheManager } from './cacheManager';

type Step = () => unknown;

let steps: { run: Step }[] = [];

/**
 * Adds what a feature has to end when the user logs out, and gives back what removes it. The stored
 * login is gone by then, and nobody waits for the step or learns of its failure.
 */
export const onLogout = (step: Step) => {
  const entry = { run: step };
  steps = [...steps, entry];
  return () => {
    steps = steps.filter((other) => other !== entry);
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
  for (const { run } of steps) start(run);
  // Not steps of their features: what is stored must go though their code was never loaded.
  removeDataSync(StorageKeys.ASK_DRAFT);
  removeDataSync(StorageKeys.PSYCHOLOGY_SESSION);
  // Births, as earlier versions stored them. Nothing reads or writes them any more.
  removeDataSync('LS_BIRTHDAY_DATA');
  removeDataSync('LS_BIRTHDAY_DATA_LIUPAN');
  cacheManager.userUserInfo = {};
  // A birth profile of this user.
  cacheManager.del('fateProfile');
  return true;
}
