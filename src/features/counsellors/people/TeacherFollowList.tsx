/*
 * Draws a paged list of people whose rows each carry a follow button, for either of two list
 * types. The type picks a query and the words for an empty list. useFollowList turns that query
 * into the people and the callbacks, and the rows hand their own entry back to those callbacks.
 */
import { type FollowListEntry, queryFansList, queryFollowList } from '#/api/users';
import { navigate } from '#/navigation/service';
import { identityIsTeacher } from '#/session/identity';
import { showToast } from '#/shell/toast';
import { Screen } from '#/ui/Screen';
import { FollowButton } from '../FollowButton';
import { PeopleList } from './PeopleList';
import { PersonRow } from './PersonRow';
import { type FollowListType, useFollowList } from './useFollowList';

const lists = {
  follow: { query: queryFollowList, empty: ['这里还什么都没有呢~', '去关注你感兴趣的人吧'] },
  fans: { query: queryFansList, empty: ['还没有被粉丝关注哦~'] },
};

/** The server's name for somebody who has deleted their account. */
const DEACTIVATED = '用户已注销';

/**
 * Rows react only for a teacher. An entry named exactly like DEACTIVATED gives a toast instead of
 * a page.
 */
function handleItemPress({ userId, nickname }: FollowListEntry) {
  if (!identityIsTeacher()) return;
  if (nickname === DEACTIVATED) showToast(DEACTIVATED);
  else navigate('CustomerIndex', { masterUserId: userId });
}

/** A counsellor's fans, or those whom they follow. */
export function TeacherFollowList({ type }: { type: FollowListType }) {
  const { query, empty } = lists[type];
  const { people, isPending, retry, handleLoadMore, handleFollow } = useFollowList(type, query);
  // The empty words are withheld while the list is loading, so an unfinished request is not told
  // as an empty list.
  return (
    <Screen>
      <PeopleList
        people={people}
        empty={isPending ? undefined : empty}
        retry={retry}
        onEnd={handleLoadMore}
        row={(person) => (
          <PersonRow
            name={person.nickname}
            avatar={person.avatar}
            onPress={() => handleItemPress(person)}
            button={
              <FollowButton status={person.followStatus} onPress={() => handleFollow(person)} />
            }
          />
        )}
      />
    </Screen>
  );
}
