import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isIos } from '#/platform/device';
import { printSafely } from '#/shell/logUtils';
import { settings } from '#/shell/settings';
import { getDataSync, setDataSync } from '#/shell/storage';
import { updateService } from '#/shell/updateService';
import { isSigned } from '#/shell/updates';

const LAST_ANSWER = 'updateRnTime';
/** A restart so soon after an answer may be the update's own: it must not end in a circle. */
const RESTART = 10_000;
const LONGEST_WAIT = 3000;

const log = (...items: unknown[]) => printSafely('HotUpdate', ...items);

/** These hold for the whole run, also when the pages are drawn anew after an error. */
const mayApply = Date.now() - Number(getDataSync(LAST_ANSWER) || 0) >= RESTART;
let isReleased = !mayApply;
let isSettled = false;
let check: Promise<boolean> | undefined;

/** Answers whether there is nothing to wait for. */
async function askForUpdate() {
  const appKey = isIos ? settings.IOS_UPDATE_KEY : settings.ANDROID_UPDATE_KEY;
  const info = await updateService.check(appKey);
  log('check', info);
  setDataSync(LAST_ANSWER, Date.now());
  if (info.upToDate || info.expired) return true;

  const script = await updateService.download();
  const isGenuine = isSigned(script, settings.UPDATE_PUBLIC_KEY);
  log('download', isGenuine ? 'signed' : 'not signed by us');
  if (!isGenuine) return true;
  if (isSettled) return false;
  isSettled = true;
  if (mayApply) updateService.apply();
  return false;
}

/** Holds the pages back while a newer script may replace them, for three seconds at most. */
export function HotUpdateView({ children }: { children: ReactNode }) {
  const [shown, setShown] = useState(isReleased);

  useEffect(() => {
    const release = () => {
      isReleased = true;
      setShown(true);
    };
    check ??= askForUpdate().catch((error) => {
      log('failed', error);
      return false;
    });
    void check.then((isCurrent) => isCurrent && release());
    const timer = setTimeout(() => {
      isSettled = true;
      release();
    }, LONGEST_WAIT);
    return () => clearTimeout(timer);
  }, []);

  return <View style={styles.fill}>{shown && children}</View>;
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
