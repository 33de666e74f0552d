import { getTestPermission } from '#/api/psychology';
import { useContent } from '#/ui/hooks/useContent';

/** Whether psychology tests are offered to this user; not until the server says so. */
export const useRecommendedTestStatus = () => ({
  showEvaluation: useContent(getTestPermission)?.showEvaluation === true,
});
