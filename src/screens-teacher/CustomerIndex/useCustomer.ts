/*
 * Loads a customer's details and follow figures into one state and keeps that state current.
 * `useLoaded` runs `fetchCustomer` and hands the record to `take`; a return to the page renews the
 * remark alone, and `toggleFollow` adjusts the follow figures without a reload. Both later changes
 * use updater functions, so they build on the newest record.
 */
import { useState } from 'react';
import type { Id } from '#/api/calls';
import { counselorUserRemark } from '#/api/counsellors';
import { type CustomerDetail, queryUserDetail, queryUserFollowStatus } from '#/api/userQueries';
import type { FollowStatistics } from '#/api/users';
import { requestFollow } from '#/features/counsellors/follow';
import { getTokenInfo } from '#/session/tokenInfo';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { useOnReturn } from '#/ui/hooks/useOnReturn';

export type Customer = Partial<CustomerDetail> & FollowStatistics;

/** The client has told the user of a call without a reply, and the page keeps what it shows. */
const keepAsItIs = () => {};

/**
 * The second request waits for the first and is skipped when that brings no content. Either one
 * without content fails the whole load, so no half-filled record is returned. `counts` is spread
 * last and wins over fields of the same name in the details.
 */
async function fetchCustomer(userId: Id) {
  const counselorId = getTokenInfo().userId ?? '';
  const { content: detail } = await queryUserDetail({ userId, counselorId });
  if (!detail) return { success: false };
  const { content: follows } = await queryUserFollowStatus(userId);
  if (!follows) return { success: false };
  const { followNum, fansNum, followStatus } = follows;
  const counts = { followNum: followNum ?? 0, fansNum: fansNum ?? 0, followStatus };
  return { content: { ...detail, ...counts } };
}

export function useCustomer(userId: Id, onLoaded: () => void) {
  const [customer, setCustomer] = useState<Customer>({ followNum: 0, fansNum: 0, followStatus: 0 });
  const { hasFailed, load } = useLoaded<Customer>(() => fetchCustomer(userId), {
    take(record) {
      if (record) setCustomer(record);
      onLoaded();
    },
  });

  // It is edited on a page above this one.
  useOnReturn(() =>
    counselorUserRemark(userId).then(
      (remark) => setCustomer((known) => ({ ...known, remark: remark ?? '' })),
      keepAsItIs,
    ),
  );

  async function toggleFollow() {
    const follow = !customer.followStatus;
    // `undefined` means that the request did not go through, so the state stays as it was.
    if ((await requestFollow(userId, follow)) === undefined) return;
    // With 10 fans and a known status of 0, following adds 1 - 0 and gives 11. If a reload has
    // already brought status 1 and 11 fans, 1 - 1 leaves 11.
    setCustomer((known) => {
      // A record that came meanwhile may have counted this follow already.
      const change = Number(follow) - Number(Boolean(known.followStatus));
      return { ...known, followStatus: Number(follow), fansNum: known.fansNum + change };
    });
  }

  return { customer, hasFailed, load, toggleFollow };
}
