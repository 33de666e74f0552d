import {
  FUNCTION_KEY_HOME_TITLE_HOT_REFRESH,
  FunctionUtils,
  LIVE_SCREEN_LIST_REFRESH,
} from '#/navigation/functionUtils';

/** The hot rooms of the home page, and the list of those that are on air. */
export function refreshRoomLists() {
  FunctionUtils.invoke(FUNCTION_KEY_HOME_TITLE_HOT_REFRESH);
  FunctionUtils.invoke(LIVE_SCREEN_LIST_REFRESH);
}
