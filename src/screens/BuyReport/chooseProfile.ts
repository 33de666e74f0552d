import type { Id } from '#/api/calls';
import { add } from '#/features/profiles/gatherProfiles';
import type { ArchiveManageParams } from '#/features/profiles/picking';
import { RoomUtils } from '#/navigation/roomUtils';
import { NavigationService } from '#/navigation/service';

/** Leads through the list of profiles, and the form if there is none, and back to the caller's page. */
export function chooseProfile(profilesCount: number, onChosen: (id: Id | undefined) => void) {
  const params: ArchiveManageParams = {
    select: 1,
    selectLimit: 'single',
    showTab: false,
    pageCb({ data }) {
      NavigationService.goBack();
      onChosen(data[0]?.id);
    },
  };
  // Another list may still lie below: going back to that one would drop the page.
  if (profilesCount) RoomUtils.push('ArchiveManage', params);
  else add(() => NavigationService.replace('ArchiveManage', params));
}
