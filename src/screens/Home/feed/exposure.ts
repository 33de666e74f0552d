import { reportBuryingPoint } from '#/analytics';
import type { CounselorLiveItem } from '#/api/live';

/** Reports each room of a section as seen. */
export function reportExposure(
  rooms: CounselorLiveItem[],
  location: '首页热门直播' | '首页TA们的喜欢',
) {
  for (const [index, { counselor, live }] of rooms.entries()) {
    reportBuryingPoint('belichtung_melden', {
      counselor_user_id: counselor.userId,
      counselor_name: counselor.nickname,
      live_id: live?.liveId,
      live_title: live?.title,
      live_label: live?.labelOfLive,
      itemKey: `${counselor.userId}${index + 1}`,
      location,
    });
  }
}
