import { RoomUtils } from '#/navigation/roomUtils';
import { NavigationService, navigate } from '#/navigation/service';
import { keepChartMode } from './chartMode';
import type { ArchivePickResult } from './picking';
import { withPair, withProfiles } from './withProfiles';

/** What needs profiles. It gets the choice when the user had to make one first. */
export type Action = (result?: ArchivePickResult) => void;

export const add = (pageCb: Action) => navigate('ModifyArchive', { pageCb });
/** Always on top: a picker may have opened this page, and going back to that one would close it. */
export const pick = (select: number, pageCb?: Action) =>
  RoomUtils.push('ArchiveManage', { select, pageCb });
export const addThenPick = (select: number, pageCb: Action) =>
  add(() => NavigationService.replace('ArchiveManage', { select, pageCb }));

/**
 * Leads to a reading about one person or two, through the pages for profiles where nobody is chosen
 * yet. `go` is told how to open it: the reading takes the editor's place, but lies above the chooser.
 */
export function gatherProfiles(
  needed: number | undefined,
  go: (open: (route: string, params?: object) => void) => void,
) {
  if (needed !== 1 && needed !== 2) return go(navigate);
  const read = (open: typeof navigate) => {
    keepChartMode(needed === 1 ? 'single' : 'combin');
    go(open);
  };
  const onTop = () => read(navigate);
  const gate = needed === 1 ? withProfiles : withPair;
  gate(({ profilesCount, singleUser, combinUser }) => {
    if ((needed === 1 ? singleUser : combinUser).length >= needed) onTop();
    else if (needed === 1) add(() => read(NavigationService.replace));
    else if (profilesCount < 2) addThenPick(2, onTop);
    else pick(2, onTop);
  });
}
