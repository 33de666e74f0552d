/*
 * Sends one analytics event per room, in list order, with the room's zero-based index and the
 * section's name; an empty list sends none.
 */
import { reportBuryingPoint } from '#/analytics';
import type { CounselorLiveItem } from '#/api/live';
import { exposureRecord } from '#/features/counsellors/exposureRecord';

/** Reports each room of a section as seen. */
export function reportExposure(
  rooms: CounselorLiveItem[],
  location: '首页热门直播' | '首页TA们的喜欢',
) {
  for (const [index, room] of rooms.entries()) {
    reportBuryingPoint('belichtung_melden', exposureRecord(room, index, location));
  }
}
