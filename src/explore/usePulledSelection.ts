import { useState } from 'react';
import { useAppDispatch } from '#/store';
import { getUserSelectProfile } from '#/store/profiles';

/**
 * Pulling a section down reads anew who is chosen, whom the chart follows, and what is said about
 * them. `pulls` counts: as a key it has other parts of the page ask again too.
 */
export function usePulledSelection(loadReading: () => Promise<unknown>) {
  const dispatch = useAppDispatch();
  const [refreshing, setRefreshing] = useState(false);
  const [pulls, setPulls] = useState(0);
  async function onRefresh() {
    setRefreshing(true);
    setPulls((count) => count + 1);
    await dispatch(getUserSelectProfile());
    await loadReading();
    setRefreshing(false);
  }
  return { pulls, pulling: { refreshing, onRefresh } };
}
