/*
 * Shows the shared people list, set to those followed.
 */
import { UserFollowList } from '#/features/counsellors/people/UserFollowList';

export default function UserFollow() {
  return <UserFollowList type="follow" />;
}
