import { setDataSync } from '#/shell/storage';
import type { ArchivePickResult } from './picking';

export const CHART_MODE_KEY = 'LS_ASTROLABEMODE';

/** A master of charts goes by what was chosen last: one person, or a pair. False when it is not stored. */
export const keepChartMode = (mode: ArchivePickResult['type']) =>
  setDataSync(CHART_MODE_KEY, JSON.stringify(mode));
