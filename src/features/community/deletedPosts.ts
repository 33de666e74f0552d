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

export const withoutDeleted = (records: CommunityPostItem[]) =>
  records.filter((record) => !deleted.has(String(record?.post?.postId)));

/** A list as it is left by what is deleted while it is open. */
export function useRemaining(records: CommunityPostItem[]) {
  const gone = useSyncExternalStore(subscribe, () => deleted);
  return useMemo(() => withoutDeleted(records), [records, gone]);
}
