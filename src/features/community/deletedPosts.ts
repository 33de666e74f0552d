import { useMemo, useSyncExternalStore } from 'react';
import type { Id } from '#/api/calls';
import type { CommunityPostItem } from '#/api/posts';

/** Those that were deleted on this phone. The lists that are open still hold them. */
let deleted: ReadonlySet<string> = new Set();
const listeners = new Set<() => void>();

export function notePostDeleted(postId: Id) {
  deleted = new Set([...deleted, String(postId)]);
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** A list without the posts that were deleted since it came. */
export function useRemaining(records: CommunityPostItem[]) {
  const gone = useSyncExternalStore(subscribe, () => deleted);
  return useMemo(
    () => records.filter((record) => !gone.has(String(record?.post?.postId))),
    [records, gone],
  );
}
