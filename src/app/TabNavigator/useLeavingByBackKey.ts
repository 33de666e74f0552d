/*
 * Handles the back key while the screen with the tabs has the focus.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { FUNCTION_KEY_HOME_LUCK_CLOSE, FunctionUtils } from '#/navigation/functionUtils';
import { onBackKey } from '#/platform/backKey';
import { nativeSyncMethod } from '#/shell/nativeCalls';
import { showToast } from '#/shell/toast';

let wasPressed = false;

function leaveOnSecondPress() {
  // A handler that answers true has used up the press, so it does not count towards leaving.
  if (FunctionUtils.invoke(FUNCTION_KEY_HOME_LUCK_CLOSE) === true) return true;
  if (wasPressed) {
    nativeSyncMethod('exitApp');
    return true;
  }
  // Only a second press within 2000 ms leaves; a later one counts as the first again.
  wasPressed = true;
  setTimeout(() => {
    wasPressed = false;
  }, 2000);
  showToast('再按一次退出');
  return true;
}

/** Back on the tabs leaves the application, but never by one press alone. */
export const useLeavingByBackKey = () =>
  useFocusEffect(useCallback(() => onBackKey(leaveOnSecondPress), []));
