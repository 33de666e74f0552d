/*
 * Leads to the right way of choosing two profiles, then has the store fetch the selection, and
 * reports a change until every such fetch has ended.
 */
import { useEffect, useRef, useState } from 'react';
import type { CombinArchiveHandle } from '#/features/profiles/CombinArchivePopup';
import { addThenPick, pick } from '#/features/profiles/gatherProfiles';
import { withProfiles } from '#/features/profiles/withProfiles';
import { NavigationService } from '#/navigation/service';
import { store } from '#/store';
import { getUserSelectProfile } from '#/store/profiles';

/** Changing the pair. The picker calls back before the store holds the new one. */
export function usePair() {
  const prompt = useRef<CombinArchiveHandle>(null);
  // A count and not a flag: when two fetches overlap, the first to end brings 2 down to 1 and the
  // page still waits.
  const [waits, setWaits] = useState(0);

  async function awaitSelection() {
    setWaits((count) => count + 1);
    // The promise of a dispatched thunk resolves even if the fetch fails, so the count comes down
    // again.
    await store.dispatch(getUserSelectProfile());
    setWaits((count) => count - 1);
  }
  // The page is often opened by a picker too.
  useEffect(() => {
    if (store.getState().profiles.isPairOutdated) void awaitSelection();
  }, []);

  function picked() {
    NavigationService.goBack();
    void awaitSelection();
  }

  const goArchiveManage = () =>
    withProfiles(({ profilesCount }) => {
      // With two or more profiles the picker opens at once and with none adding starts directly;
      // with one the person is asked before adding.
      const addFirst = () => addThenPick(2, picked);
      if (profilesCount >= 2) pick(2, picked);
      else if (profilesCount === 0) addFirst();
      else prompt.current?.show({ cb: () => {}, confirmCb: addFirst });
    });

  return { prompt, goArchiveManage, awaitSelection, isChanging: waits > 0 };
}
