/*
 * Fetches the recommended lives once on mounting and splits them into the first entry and the
 * rest. A rejected request or a reply with an errorMsg ends in a toast and leaves the state
 * untouched, so the caller still gets an empty list.
 */
import { useEffect, useState } from 'react';
import { getRecommendedLives, type RecommendedLive } from '#/api/lovePortrait';
import { showToast } from '#/shell/toast';
import { useVisit } from '#/ui/hooks/useVisit';

interface Lives {
  /** For the floating ball. */
  firstLiveInfo?: RecommendedLive;
  /** All the others. */
  liveList: RecommendedLive[];
}

export function useLiveList() {
  const [lives, setLives] = useState<Lives>({ liveList: [] });
  const beginVisit = useVisit();

  async function load() {
    const visit = beginVisit();
    const reply = await getRecommendedLives().catch(() => undefined);
    // A reply whose visit no longer goes on is dropped here, before it can change the state or
    // show a toast.
    if (!visit.goesOn()) return;
    if (!reply || reply.errorMsg)
      return showToast(reply?.errorMsg ?? '直播列表获取失败，请稍后重试');
    const { content } = reply;
    // An empty list gives undefined and []. A live's own freeMicroSeconds counts first, even when
    // it is 0, because ?? passes over null and undefined only; hasCoupon is taken from the reply
    // as a whole.
    const [firstLiveInfo, ...liveList] = (content?.liveList ?? []).map((live) => ({
      ...live,
      freeMicroSeconds: live.freeMicroSeconds ?? content?.freeMicroSeconds ?? 0,
      hasCoupon: content?.hasCoupon ?? false,
    }));
    setLives({ firstLiveInfo, liveList });
  }
  useEffect(() => void load(), []);

  return lives;
}
