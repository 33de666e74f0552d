import type { CounselorLiveItem } from '#/api/live';

/** What the reports learn of a counsellor's card that was seen; `location` names the list. */
export const exposureRecord = (
  { counselor, live }: CounselorLiveItem,
  index: number,
  location: string,
) => ({
  counselor_user_id: counselor.userId,
  counselor_name: counselor.nickname,
  live_id: live?.liveId,
  live_title: live?.title,
  live_label: live?.labelOfLive,
  itemKey: `${counselor.userId}${index + 1}`,
  location,
});
