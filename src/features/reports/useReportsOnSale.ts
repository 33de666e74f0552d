import { queryYearReportList } from '#/api/reports';
import { store } from '#/store';
import { useContent } from '#/ui/hooks/useContent';
import { LIST_SCENE } from './reportTypes';

function ask() {
  const { reportYear, singleUser } = store.getState().profiles;
  const profileId = singleUser[0]?.profileId ?? '';
  return queryYearReportList({ year: reportYear, scene: LIST_SCENE, profileId });
}

/** The reports on sale for the chosen profile, asked for once. Undefined until the answer. */
export function useReportsOnSale() {
  const content = useContent(ask);
  return content === undefined ? undefined : (content?.reports ?? []);
}
