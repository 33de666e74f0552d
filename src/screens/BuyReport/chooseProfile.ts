import type { Id } from '#/api/calls';
import { addThenPick, pick } from '#/features/profiles/gatherProfiles';
import { NavigationService } from '#/navigation/service';

/** Leads through the list of profiles, and the form if there is none, and back to the caller's page. */
export const chooseProfile = (profilesCount: number, onChosen: (id: Id | undefined) => void) =>
  (profilesCount ? pick : addThenPick)(1, (result) => {
    NavigationService.goBack();
    onChosen(result?.data[0]?.id);
  });
