/*
 * Prepares the handler for changing the people of a chart. It passes on the number of profiles,
 * the chart mode and two ways back, one to the single chart and one to the pair's.
 */
import type { ChartMode } from '#/features/chart/controls/chartTypes';
import { useHandleAstrolabeFileBtn } from '#/features/profiles/useAstrolabeJudge';
import { communityABTest } from '#/features/settings/configSettings';
import { TAB_ASTROLABE, TAB_COMBIN } from '#/navigation/exploreSections';
import { NavigationService } from '#/navigation/service';
import { useAppSelector } from '#/store';

/**
 * Returns a function, so that building the handler during a render opens nothing yet.
 */
const openSection = (tab: string) => () => communityABTest(NavigationService, tab, '');

/** Leads through the profiles to the section that shows who was chosen there. */
export const useChangePeople = (mode: ChartMode) =>
  useHandleAstrolabeFileBtn(
    useAppSelector(({ profiles }) => profiles.profilesCount),
    mode,
    openSection(TAB_ASTROLABE),
    openSection(TAB_COMBIN),
  );
