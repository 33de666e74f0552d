import { useHandleAstrolabeFileBtn } from '#/features/profiles/useAstrolabeJudge';
import { communityABTest } from '#/features/settings/configSettings';
import { TAB_ASTROLABE, TAB_COMBIN } from '#/navigation/exploreSections';
import { NavigationService } from '#/navigation/service';
import type { ChartMode } from './controls/chartTypes';
import type { ProfileGate } from './controls/types';

export interface ProfileState {
  astrolabeType: ChartMode;
  /** The chosen profiles, and how many there are: most controls work only with enough of them. */
  modelAstrolabeUser?: unknown[];
  profilesCount?: number;
  /** Nobody knows yet whose chart it is: it waits for them, and asks for nobody. */
  isWaiting?: boolean;
}

/** Whether a chart has the profiles it needs, and the way to choosing them and on to their chart. */
export function useFileManage({
  astrolabeType,
  modelAstrolabeUser = [],
  profilesCount = -1,
  isWaiting = false,
}: ProfileState): ProfileGate {
  const needed = astrolabeType === 'single' ? 1 : 2;
  const openChart = () =>
    communityABTest(NavigationService, needed === 1 ? TAB_ASTROLABE : TAB_COMBIN);
  return {
    fileManageState: () =>
      isWaiting || (profilesCount >= needed && modelAstrolabeUser.length >= needed),
    fileManage: useHandleAstrolabeFileBtn(profilesCount, astrolabeType, openChart, openChart),
  };
}
