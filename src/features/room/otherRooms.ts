import type { Id } from '#/api/calls';
import type { CounselorLiveItem } from '#/api/live';
import { isSameId } from '#/lib/ids';

/** The first two rooms of a list, besides the one the user is in or comes from. */
export const twoOtherRooms = (rooms: CounselorLiveItem[] | null | undefined, liveId?: Id) =>
  (rooms ?? []).filter(({ live }) => live && !isSameId(live.liveId, liveId)).slice(0, 2);
