import { useState } from 'react';
import { useAppDispatch, useAppSelector } from '#/store';
import { getUserSelectProfile } from '#/store/profiles';

/**
 * Pulling a section down reads anew who is chosen, whom the chart follows, and what is said about
 * them. The other parts ask again when their key changes: the reports also for other people.
 */
export function usePulledSelection(loadReading: () => Promise<unknown>) {
  const dispatch = useAppDispatch();
  const [refreshing, setRefreshing] = useState(false);
  const [pulls, setPulls] = useState(0);
  const people = useAppSelector(({ profiles: { singleUser, combinUser } }) =>
    [...singleUser, ...combinUser].map(({ id }) => id).join(),
  );
  async function onRefresh() {
    setRefreshing(true);
    setPulls((count) => count + 1);
    await dispatch(getUserSelectProfile());
    await loadReading();
    setRefreshing(false);
  }
  return {
    pulling: { refreshing, onRefresh },
    pulls,
    consultationKey: `consultation ${pulls}`,
    reportsKey: `reports ${pulls} ${people}`,
  };
}
