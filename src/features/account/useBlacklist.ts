/*
 * Loads the blocked users page by page and lets one be unblocked. Pages come through `loadPage` of
 * `useRemovals`, which is told of each successful removal, while `usePages` holds the rows that
 * the page draws.
 */
import { allUsersBlacklist, type BlacklistEntry, userBlacklistDelete } from '#/api/users';
import { RoomUtils } from '#/navigation/roomUtils';
import { rememberUser } from '#/session/user';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { usePages } from '#/ui/usePages';
import { useRemovals } from '#/ui/useRemovals';

const SIZE = 20;

async function fetchBlacklist(page: number) {
  try {
    return (await allUsersBlacklist({ page, size: SIZE })).records;
  } catch (error) {
    logger.debug('Error in fetchBlacklist:', error);
    // Thrown on after logging, so that a failure does not pass for an empty page.
    throw error;
  }
}

/** Those whom the user has blocked. A page may repeat entries: the list needs its `keyOf`. */
export function useBlacklist() {
  const { loadPage, noteRemoval } = useRemovals(SIZE);
  const pages = usePages<BlacklistEntry>(async (next = 1) => {
    const { page, records } = await loadPage(next, fetchBlacklist);
    // A page of fewer than 20 ends the list. With exactly 40 entries a third, empty page is asked
    // for.
    return { items: records, next: records.length === SIZE ? page + 1 : undefined };
  });

  async function handleBlacklist(userId: BlacklistEntry['blockedUserId']) {
    // Taken before the request: if the user has changed by the time it ends, neither the list nor
    // a toast is touched.
    const isSameUser = rememberUser();
    try {
      await userBlacklistDelete(userId);
    } catch (error) {
      if (isSameUser()) RoomUtils.showToast(error);
      return;
    }
    if (!isSameUser()) return;
    noteRemoval();
    pages.change((rows) => rows.filter(({ blockedUserId }) => blockedUserId !== userId));
    showToast('已取消拉黑');
  }

  // Without rows the page says so at once, also while it is still asking.
  const saysNone = !pages.items.length && pages.state !== 'ready' && pages.state !== 'error';
  return { pages: saysNone ? { ...pages, state: 'end' as const } : pages, handleBlacklist };
}
