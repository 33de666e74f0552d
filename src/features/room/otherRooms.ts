import { useState } from 'react';
import type { Id } from '#/api/calls';
import { type CounselorLiveItem, pageList } from '#/api/live';
import { isSameId } from '#/lib/ids';

/** The open rooms of a list, besides the one the user is in or comes from. */
export const otherRooms = (rooms: CounselorLiveItem[] | null | undefined, liveId?: Id) =>
  (rooms ?? []).filter(({ live }) => live && !isSameId(live.liveId, liveId));

/** The open rooms, once `load` has been called. Those of last time are better than none. */
export function useOpenRooms() {
  const [rooms, setRooms] = useState<CounselorLiveItem[]>();
  const [hasFailed, setFailed] = useState(false);

  async function load() {
    setFailed(false);
    try {
      setRooms((await pageList())?.records ?? []);
    } catch {
      setFailed(true);
    }
  }
  return { rooms, hasFailed: hasFailed && !rooms?.length, load };
}
