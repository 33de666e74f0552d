import type { MasterInfo } from '#/api/masters';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';

interface Talk {
  /** The section of the tab 探索 that the conversation leads back to. */
  tab: string;
  theme?: string;
}

/** Pushes the page, or puts it in the place of the one on top. */
export type Open = (route: string, params: object) => void;

/** Opens the conversation with a master, if the record names one; `place` tells the logs where. */
export function openMaster(
  open: Open,
  master: MasterInfo | null | undefined,
  params: object,
  place: number,
) {
  const masterId = master?.masterId;
  if (masterId) open('TarotSession', { masterId, master, ...params });
  else {
    logger.info(`大师masterId为空${place}`, masterId);
    showToast('操作太快了，请重试');
  }
  return Boolean(masterId);
}

/** The same from the tab 探索, to which it leads back. */
export const openTalk = (open: Open, master: MasterInfo, talk: Talk, place: number) =>
  openMaster(open, master, { routeName: 'Explore', ...talk }, place);
