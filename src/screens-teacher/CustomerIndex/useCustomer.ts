import { useEffect, useState } from 'react';
import type { Id } from '#/api/calls';
import { counselorUserRemark } from '#/api/counsellors';
import { type CustomerDetail, queryUserDetail, queryUserFollowStatus } from '#/api/userQueries';
import type { FollowStatistics } from '#/api/users';
import { requestFollow } from '#/features/counsellors/follow';
import { getTokenInfo } from '#/session/tokenInfo';
import { useOnReturn } from '#/ui/hooks/useOnReturn';

export type Customer = Partial<CustomerDetail> & FollowStatistics;

/** The client has told the user of a call without a reply, and the page keeps what it shows. */
const keepAsItIs = () => {};

async function fetchCustomer(userId: Id): Promise<Customer | undefined> {
  const counselorId = getTokenInfo().userId ?? '';
  const { content: detail } = await queryUserDetail({ userId, counselorId });
  if (!detail) return undefined;
  const { content: follows } = await queryUserFollowStatus(userId);
  if (!follows) return undefined;
  const { followNum, fansNum, followStatus } = follows;
  return { ...detail, followNum: followNum ?? 0, fansNum: fansNum ?? 0, followStatus };
}

export function useCustomer(userId: Id, onLoaded: () => void) {
  const [customer, setCustomer] = useState<Customer>({ followNum: 0, fansNum: 0, followStatus: 0 });

  const [hasFailed, setFailed] = useState(false);

  async function load() {
    setFailed(false);
    const record = await fetchCustomer(userId).catch(() => undefined);
    if (!record) return setFailed(true);
    setCustomer(record);
    onLoaded();
  }
  useEffect(() => void load(), [userId]);

  // It is edited on a page above this one.
  useOnReturn(() =>
    counselorUserRemark(userId).then(
      (remark) => setCustomer((known) => ({ ...known, remark: remark ?? '' })),
      keepAsItIs,
    ),
  );

  async function toggleFollow() {
    const follow = !customer.followStatus;
    if ((await requestFollow(userId, follow)) === undefined) return;
    setCustomer((known) => {
      // A record that came meanwhile may have counted this follow already.
      const change = Number(follow) - Number(Boolean(known.followStatus));
      return { ...known, followStatus: Number(follow), fansNum: known.fansNum + change };
    });
  }

  return { customer, hasFailed, load, toggleFollow };
}
