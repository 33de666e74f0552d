/*
 * Joins the search bar to a list of counsellors. SearchBar hands a submitted text to handleSearch,
 * useSearch turns it into pages of people, and PeopleList draws a row for each and asks for more
 * at its end. From a row the user can open the counsellor's page, enter a live room or change the
 * follow status.
 */
import { Keyboard } from 'react-native';
import type { CounselorSearchItem } from '#/api/live';
import { FollowButton } from '#/features/counsellors/FollowButton';
import { LevelBadge } from '#/features/counsellors/LevelBadge';
import { PeopleList } from '#/features/counsellors/people/PeopleList';
import { PersonRow } from '#/features/counsellors/people/PersonRow';
import { toggleFollow } from '#/features/counsellors/people/rows';
import { SkillTags } from '#/features/counsellors/SkillTags';
import { liveEnterFrom } from '#/features/room/liveEnterFrom';
import { roomManager } from '#/features/room/roomManager';
import { navigate } from '#/navigation/service';
import { Screen } from '#/ui/Screen';
import { SearchBar } from './SearchBar';
import { useSearch } from './useSearch';

/**
 * Given to the list only after a search, so that the untouched page doesn't claim that nobody was
 * found.
 */
const nobodyFound = ['没有搜索到相关咨询师', '随便去逛逛，了解更多有趣的事儿吧～'];

/**
 * Without a liveVO there is no room to enter and nothing happens. The entry source is shared
 * module state, so it is set before goRoom, for whatever reads it on the way in.
 */
function enterRoom({ liveVO }: CounselorSearchItem) {
  if (!liveVO) return;
  liveEnterFrom.enter_from = 'tab_search';
  roomManager.goRoom(liveVO.liveId);
}

/** Finds counsellors by their names. */
export default function TarotListScreen() {
  const { pages, hasSearched, showsLoading, handleSearch } = useSearch();

  // Puts the keyboard away, then hands toggleFollow both the row and the pages it belongs to. The
  // result goes back to FollowButton through onPress.
  function handleFollow(counsellor: CounselorSearchItem) {
    Keyboard.dismiss();
    return toggleFollow(pages, counsellor);
  }

  // Retrying and reaching the end both call pages.more, so a retry goes on from the loaded pages
  // and does not submit the search again.
  return (
    <Screen>
      <SearchBar onSearch={handleSearch} />
      <PeopleList
        people={pages.items}
        empty={hasSearched ? nobodyFound : undefined}
        retry={pages.state === 'error' ? pages.more : undefined}
        footer={showsLoading ? '加载中...' : undefined}
        onEnd={pages.more}
        row={(counsellor) => (
          <PersonRow
            name={counsellor.nickname}
            avatar={counsellor.avatar}
            isLive={Boolean(counsellor.liveVO)}
            onPress={() => navigate('TalentIndex', { masterUserId: counsellor.userId })}
            onEnterRoom={() => enterRoom(counsellor)}
            badge={<LevelBadge levelName={counsellor.levelName} />}
            detail={<SkillTags skills={counsellor.newSkills?.map(({ skill }) => skill)} />}
            button={
              <FollowButton
                status={counsellor.followStatus}
                onPress={() => handleFollow(counsellor)}
              />
            }
          />
        )}
      />
    </Screen>
  );
}
