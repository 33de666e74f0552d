/*
 * Draws a paged list of people as FollowBar rows and asks before a follow is taken back. The type
 * picks the query and the empty words, and useFollowList supplies the people and the actions,
 * whose reload is handed to useOnReturn.
 */
import { type FollowListUser, queryUserFansList, queryUserFollowList } from '#/api/users';
import { DialogUtils } from '#/ui/Dialog';
import { useOnReturn } from '#/ui/hooks/useOnReturn';
import { Screen } from '#/ui/Screen';
import { FollowBar } from './FollowBar';
import { PeopleList } from './PeopleList';
import { type FollowListType, useFollowList } from './useFollowList';

const lists = {
  follow: { query: queryUserFollowList, empty: ['这里还什么都没有呢～', '去关注你感兴趣的人吧'] },
  fans: { query: queryUserFansList, empty: ['还没有被粉丝关注哦～'] },
};

/** A customer's fans, or those whom they follow. */
export function UserFollowList({ type }: { type: FollowListType }) {
  const { query, empty } = lists[type];
  const list = useFollowList(type, query);
  useOnReturn(list.reload);

  // A followStatus of 0 goes straight through; any other status opens the dialog first, and
  // cancelling changes nothing. The person is kept as drawn at the tap, so toggleFollow reverses
  // the status the user saw.
  function handleFollow(person: FollowListUser) {
    const change = () => list.handleFollow(person);
    if (!person.followStatus) return change();
    DialogUtils.showDialog({ title: '确认不再关注？', onCancel() {}, onConfirm: change });
  }

  return (
    <Screen>
      <PeopleList
        people={list.people}
        empty={list.isPending ? undefined : empty}
        retry={list.retry}
        onEnd={list.handleLoadMore}
        row={(item) => <FollowBar item={item} type={type} handleFollow={handleFollow} />}
      />
    </Screen>
  );
}
