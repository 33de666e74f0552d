import { useState } from 'react';
import { useAppDispatch } from '#/store';
import { getUserSelectProfile } from '#/store/profiles';

/** Pulling a chart's page down reads anew who is chosen; the chart follows what has changed. */
export function usePulledSelection() {
  const dispatch = useAppDispatch();
  const [refreshing, setRefreshing] = useState(false);
  async function onRefresh() {
    setRefreshing(true);
    await dispatch(getUserSelectProfile());
    setRefreshing(false);
  }
  return { refreshing, onRefresh };
}
