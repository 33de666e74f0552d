/*
 * Shows the shared people list, set to fans.
 */
import { UserFollowList } from '#/features/counsellors/people/UserFollowList';

export default function UserFans() {
  return <UserFollowList type="fans" />;
}
