import { saveInterestTagsApi } from '#/api/interestTags';
import {
  FUNCTION_KEY_HOME_TITLE_HOT_REFRESH,
  FunctionUtils,
  LIVE_SCREEN_LIST_REFRESH,
} from '#/navigation/functionUtils';

/** Stores the codes; the lists of live rooms, which follow them, load anew. */
async function saveTags(codes: string[]) {
  const reply = await saveInterestTagsApi(codes);
  FunctionUtils.invoke(FUNCTION_KEY_HOME_TITLE_HOT_REFRESH);
  FunctionUtils.invoke(LIVE_SCREEN_LIST_REFRESH);
  return reply;
}

export const useSaveTags = () => ({ saveTags });
