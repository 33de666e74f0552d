/*
 * Loads the reports on sale for the first profile and the year in the store, both read anew at
 * each request.
 */
import { queryYearReportList } from '#/api/reports';
import { store } from '#/store';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { useOnSight } from '#/ui/hooks/useOnSight';
import { LIST_SCENE } from './reportTypes';

function ask() {
  const { reportYear, singleUser } = store.getState().profiles;
  const profileId = singleUser[0]?.profileId ?? '';
  return queryYearReportList({ year: reportYear, scene: LIST_SCENE, profileId });
}

/** The reports on sale for the chosen profile, undefined until the answer. */
export function useReportsOnSale() {
  const { content, hasFailed, load } = useLoaded(ask);
  // Coming back into sight retries after a failure, not after an answer.
  useOnSight(() => hasFailed && load());
  // An answer without content becomes an empty list.
  return { reports: content === undefined ? undefined : (content?.reports ?? []), hasFailed, load };
}
