/*
 * Keeps a list of counsellors that grows by a page at a time and starts over whenever the screen
 * gains focus. Both the refresh and the request for more run through getLiveList, which writes to
 * a ref and to the state together. Decisions read the ref; drawing reads the state.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { type CounselorLiveItem, searchCounsellors } from '#/api/live';
import { logger } from '#/shell/logger';
import { useLatestCall } from '#/ui/hooks/useLatestCall';
import { useSteady } from '#/ui/hooks/useSteady';

const start = { page: 1, loading: false, hasMore: true, liveList: [] as CounselorLiveItem[] };

/** Counsellors of some skills, page by page, from the first one again at each visit. */
export function useLiveRecommendList(skills: string[] = []) {
  const [shown, setShown] = useState(start);
  // What was decided a moment ago counts before it is drawn.
  const latest = useRef(start);
  const refreshes = useLatestCall();

  function set(change: Partial<typeof start>) {
    latest.current = { ...latest.current, ...change };
    setShown(latest.current);
  }

  async function getLiveList(page = 1, replace = true) {
    // A refresh begins a new call, while loading more only watches the current one. A later
    // refresh thus outdates both, but loading more never outdates a refresh.
    const isLatest = replace ? refreshes.begin() : refreshes.watch();
    set({ loading: true });
    const found = await search(skills, page);
    // The list has begun anew meanwhile.
    if (!isLatest()) return;
    // Page and hasMore stay as they were after a failure, so loadMore can ask for the same page
    // again.
    if (!found) set({ loading: false });
    else if (!found.records.length) set({ loading: false, hasMore: false });
    else {
      // Read after the wait, so the new rows join the list as it is now. With 3 pages, page 2
      // leaves hasMore true and page 3 makes it false.
      const before = replace ? [] : latest.current.liveList;
      set({
        page: replace ? 1 : page,
        loading: false,
        hasMore: page < found.pages,
        liveList: [...before, ...found.records],
      });
    }
  }

  async function loadMore() {
    const { page, loading, hasMore } = latest.current;
    if (!loading && hasMore) await getLiveList(page + 1, false);
  }

  const actions = useSteady({ getLiveList, loadMore });
  useFocusEffect(useCallback(() => void actions.getLiveList(), []));

  const { liveList, loading, hasMore } = shown;
  return { liveList, loading, hasMore, ...actions };
}

/** Nothing when the search failed. */
async function search(skills: string[], page: number) {
  // An unsuccessful reply ends in undefined just as an exception does. A successful one without
  // content counts as an empty page, which ends the list.
  try {
    const { success, content } = await searchCounsellors(skills, page);
    if (success) return { records: content?.records ?? [], pages: content?.pages ?? 0 };
  } catch (error) {
    logger.error('[useLiveRecommendList:getLiveList]', error);
  }
}
