/*
 * Shows the follow button beside a follower and changes the relation when it is pressed. The
 * `after` table gives the next relation, `requestFollow` asks the server, and the state moves on
 * only if that brought an answer. Following happens at once; unfollowing asks first.
 */
import { useState } from 'react';
import type { CommunityMessage } from '#/api/community';
import { FOLLOWS_ME, FollowStatus } from '#/api/postCodes';
import { FollowButton } from '#/features/counsellors/FollowButton';
import { requestFollow } from '#/features/counsellors/follow';
import { DialogUtils } from '#/ui/Dialog';

export type Follower = NonNullable<CommunityMessage['user']>;

/** Where a press leads from each relation. */
const after: Record<number, number> = {
  [FollowStatus.UNFOLLOWED]: FollowStatus.FOLLOWED,
  [FollowStatus.FOLLOWED]: FollowStatus.UNFOLLOWED,
  [FollowStatus.MUTUAL_FOLLOW]: FOLLOWS_ME,
  [FOLLOWS_ME]: FollowStatus.MUTUAL_FOLLOW,
};

/** A follower's button, which keeps the relation for itself. */
export function RightView({ communityUser }: { communityUser: Follower }) {
  // Later props do not reach this state. The list puts `followStatus` into the row's key, so a
  // changed relation mounts a new button instead.
  const [status, setStatus] = useState(communityUser.followStatus ?? FollowStatus.UNFOLLOWED);
  const next = after[status];
  // Somebody who has left cannot be followed.
  if (next === undefined) return null;
  const isFollowed = status === FollowStatus.FOLLOWED || status === FollowStatus.MUTUAL_FOLLOW;

  const change = async () => {
    // An undefined result leaves the button as it was. Otherwise `FOLLOWS_ME`, for example,
    // becomes `MUTUAL_FOLLOW`.
    if ((await requestFollow(communityUser.userId, !isFollowed)) !== undefined) setStatus(next);
  };
  const confirm = () =>
    DialogUtils.showDialog({
      title: '确认不再关注此人？',
      onCancel: () => {},
      confirmText: '确定',
      cancelText: '取消',
      onConfirm: change,
    });

  // A one-sided follower is passed as `UNFOLLOWED`, and only the invitation, 回关 instead of 关注,
  // tells the difference.
  return (
    <FollowButton
      status={isFollowed ? status : FollowStatus.UNFOLLOWED}
      invitation={status === FOLLOWS_ME ? '回关' : '关注'}
      onPress={isFollowed ? confirm : change}
    />
  );
}
