import type { Id } from '#/api/calls';
import type { MasterInfo } from '#/api/masters';
import { keepChartMode } from '#/features/profiles/chartMode';
import type { ArchivePickResult } from '#/features/profiles/picking';
import { TAB_ASTROLABE, TAB_COMBIN } from '#/navigation/exploreSections';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';

interface Talk {
  /** The section of the tab 探索 that the conversation leads back to. */
  tab: string;
  theme?: string;
}

/** Pushes the page, or puts it in the place of the one on top. */
export type Open = (route: string, params: object) => void;

/** Opens the conversation with a master, if there is an id; `place` tells the logs where. */
export function openMasterById(
  open: Open,
  masterId: Id | null | undefined,
  params: object,
  place: number,
) {
  if (masterId) open('TarotSession', { masterId, ...params });
  else {
    logger.info(`大师masterId为空${place}`, masterId);
    showToast('操作太快了，请重试');
  }
  return Boolean(masterId);
}

/** The same with the master's record, which the conversation then need not ask for. */
export const openMaster = (
  open: Open,
  master: MasterInfo | null | undefined,
  params: object,
  place: number,
) => openMasterById(open, master?.masterId, { master, ...params }, place);

const chartModes: Record<string, ArchivePickResult['type'] | undefined> = {
  [TAB_ASTROLABE]: 'single',
  [TAB_COMBIN]: 'combin',
};

/**
 * The same from the tab 探索, to which it leads back. Beside a chart it is about those on it, or about
 * those who were picked on the way.
 */
export function openTalk(
  open: Open,
  master: MasterInfo,
  talk: Talk,
  place: number,
  picked?: ArchivePickResult,
) {
  const mode = picked?.type ?? chartModes[talk.tab];
  if (mode) keepChartMode(mode);
  return openMaster(open, master, { routeName: 'Explore', ...talk }, place);
}
