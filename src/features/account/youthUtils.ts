import { useEffect, useReducer, useSyncExternalStore } from 'react';
import { useConfigSettings } from '#/features/settings/configSettings';
import { DateTimeUtils } from '#/lib/clock';
import {
  FUNCTION_KEY_CLEAR_POPUPS,
  FUNCTION_KEY_YOUTH_UPDATE,
  FunctionUtils,
} from '#/navigation/functionUtils';
import { RoomUtils } from '#/navigation/roomUtils';
import { navigate as openPage } from '#/navigation/service';
import { isInFront, onInFront } from '#/platform/appState';
import { runEvery } from '#/platform/backgroundTimer';
import { currentUser } from '#/session/user';
import { isYouth, setYouth } from '#/session/youthFlag';
import { getDataSync, setDataSync } from '#/shell/storage';

/** In youth mode the application may be used 40 minutes a day, and not at all by night. */
export const todayUseTimeMax = 40 * 60_000;

/** Use is counted in whole steps of this length. */
export const youthDelayTime = 10_000;

/** In the middle of the key of a day's use: the date stands before it, the user id after it. */
export const KEE_USE_TIME = '_kee_use_time';

/** In the asynchronous store of the phone. */
export const YOUTH_PASSWORD_KEY = 'youth_password';

const getFormattedDate = () => DateTimeUtils.getCurrentFormattedTime().slice(0, 10);
const getKey = () => `${getFormattedDate()}${KEE_USE_TIME}${currentUser()?.userId ?? ''}`;

const usedToday = () => Number(getDataSync(getKey())) || 0;
const isToLong = (extra = 0) => usedToday() + extra > todayUseTimeMax;

function isToLateYouth() {
  const hour = new Date().getHours();
  return hour >= 22 || hour < 6;
}

const refreshYouthPage = () => FunctionUtils.invoke(FUNCTION_KEY_YOUTH_UPDATE);

function navigate() {
  if (RoomUtils.isExistRoute('Youth')) return refreshYouthPage();
  FunctionUtils.invoke(FUNCTION_KEY_CLEAR_POPUPS);
  openPage('Youth');
}

function check() {
  if (isToLateYouth() || isToLong()) navigate();
  else refreshYouthPage();
}

function countStep() {
  // A logout does not draw the navigator again, so the timer outlives its user.
  if (!isYouth()) return;
  if (!isToLong()) setDataSync(getKey(), usedToday() + youthDelayTime);
  check();
}

/** For the root navigator: counts while somebody in youth mode has the application in front. */
function useMonitor() {
  // Draws the caller again when youth mode is switched, so that counting starts and ends with it.
  useConfigSettings();
  const userId = currentUser()?.userId;
  const inFront = useSyncExternalStore(onInFront, isInFront);
  const isCounting = Boolean(userId) && isYouth() && inFront;

  useEffect(() => {
    if (!isCounting) return;
    check();
    return runEvery(youthDelayTime, countStep);
  }, [userId, isCounting]);
}

/** For the youth page: draws it again whenever the time is looked at. */
function useYouthUpdates() {
  const [count, redraw] = useReducer((before: number) => before + 1, 0);
  // Anew with each drawing: of several youth pages the one drawn last is in front.
  useEffect(() => FunctionUtils.register(FUNCTION_KEY_YOUTH_UPDATE, redraw));
  return count;
}

export const YouthUtils = {
  /** Between 22:00 and 06:00. */
  isToLateYouth,
  youthCreate: useYouthUpdates,
  /** Opens the youth page, which holds the user while the lock lasts. */
  navigate,
  monitor: useMonitor,
  /** Whether today's use, and so many milliseconds more, is over the limit. */
  isToLong,
  /** In milliseconds. */
  useTime: usedToday,
  isYouth,
  setYouth,
  getKey,
  getFormattedDate,
};
