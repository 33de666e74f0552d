/*
 * Gathers what the page shows about one counsellor from separate requests and returns it as one
 * object. A failed detail request is reported as `hasFailed`, while a failed live, follow or
 * evaluation request leaves its part as it was. The pending evaluation and the reviews are loaded
 * again through `useOnReturn`, and the live record whenever a caller runs `loadLive`.
 */
import { useEffect, useRef, useState } from 'react';
import { reportBuryingPoint } from '#/analytics';
import type { Id } from '#/api/calls';
import {
  type PendingEvaluation,
  queryMasterDetail,
  queryMasterEvaluateList,
  queryUserHaveNotEvaluateOrder,
} from '#/api/counsellorPage';
import { type LiveConsultInfo, queryLiveConsultInfoApi } from '#/api/live';
import { followStatus } from '#/api/users';
import { requestFollow } from '#/features/counsellors/follow';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { useOnReturn } from '#/ui/hooks/useOnReturn';
import { usePages } from '#/ui/usePages';

/** The client has told the user of a call without a reply, and the page keeps what it shows. */
export const keepAsItIs = () => {};

/** What the page knows about one counsellor. Each reply changes its own part only. */
export function useTalent(userId: Id) {
  const { content: detail, hasFailed } = useLoaded(() => queryMasterDetail({ userId }));
  const [live, setLive] = useState<LiveConsultInfo | null>();
  // Undefined means not known yet. Only then may the first status reply set it; callers see it as
  // false.
  const [isFollowing, setFollowing] = useState<boolean>();

  // Returns the record besides storing it, because `goChat` needs it at once and the state changes
  // only with the next drawing.
  async function loadLive() {
    const { content } = await queryLiveConsultInfoApi(userId);
    setLive(content);
    return content;
  }
  useEffect(() => {
    loadLive().catch(keepAsItIs);
    // What the user has done meanwhile is newer than this reply.
    followStatus(userId).then((status) => setFollowing((done) => done ?? status), keepAsItIs);
  }, [userId]);
  const pending = usePendingEvaluation(userId);
  const reviews = useReviews(userId);

  async function toggleFollow() {
    // The button changes only after the request has given something other than undefined. A follow
    // is reported without waiting for that result, and an unfollow is not reported.
    const change = requestFollow(userId, !isFollowing);
    if (!isFollowing)
      reportBuryingPoint('counselor_homepage_follow_click', { counselor_id: userId });
    if ((await change) !== undefined) setFollowing(!isFollowing);
  }

  return {
    detail,
    hasFailed,
    live,
    loadLive,
    isFollowing: Boolean(isFollowing),
    toggleFollow,
    pending,
    reviews,
  };
}

function usePendingEvaluation(userId: Id) {
  const [pending, setPending] = useState<PendingEvaluation | null>();
  // `void` makes `load` return undefined. React would take a returned promise for the effect's
  // cleanup.
  const load = () =>
    void queryUserHaveNotEvaluateOrder({ userId }).then(
      ({ content }) => setPending(content),
      keepAsItIs,
    );
  useEffect(load, [userId]);
  useOnReturn(load);
  return pending;
}

function useReviews(userId: Id) {
  const { items, state, more, refresh } = usePages(async (pageNum = 1) => {
    const { content, errorMsg } = await queryMasterEvaluateList({ userId, pageNum });
    // A reply without content has to throw, or it would pass for an empty last page.
    if (!content) throw new Error(errorMsg);
    // With a `maxPageNum` of 3, page 2 leads to 3, and page 3 gives undefined, as no page follows.
    const next = pageNum < content.maxPageNum ? pageNum + 1 : undefined;
    return { items: content.evaluateList ?? [], next };
  });
  useOnReturn(refresh);

  // Once the end has been seen this stays true, even when a refresh moves `state` away from 'end'.
  // It is set while drawing, so the same drawing already returns it.
  const hasEnded = useRef(false);
  if (state === 'end') hasEnded.current = true;
  return { items, more, hasEnded: hasEnded.current };
}
