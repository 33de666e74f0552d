/*
 * Pages through the people the user has blocked and lets each be unblocked. useBlacklist supplies
 * the pages and the action, PagedList draws them, and BlacklistIndexBar turns one entry into a row
 * with its links to the profile and the live room.
 */
import { StyleSheet } from 'react-native';
import type { BlacklistEntry } from '#/api/users';
import { useBlacklist } from '#/features/account/useBlacklist';
import { LevelBadge } from '#/features/counsellors/LevelBadge';
import { Nobody } from '#/features/counsellors/people/PeopleList';
import { PersonRow } from '#/features/counsellors/people/PersonRow';
import { SkillTags } from '#/features/counsellors/SkillTags';
import { roomManager } from '#/features/room/roomManager';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { Card } from '#/ui/Card';
import { PagedList } from '#/ui/PagedList';
import { Screen } from '#/ui/Screen';
import { EndOfList } from '#/ui/states';

export default function BlacklistIndex() {
  // The id of the blocked person serves both as the list key and as the argument for unblocking.
  const { pages, handleBlacklist } = useBlacklist();
  return (
    <Screen>
      <PagedList
        pages={pages}
        keyOf={({ blockedUserId }) => blockedUserId}
        empty={<Nobody lines={['暂无黑名单用户']} />}
        footer={<EndOfList text={pages.state === 'more' ? '加载中...' : ''} />}
        hidesScrollBar
        style={styles.list}
        row={(entry) => (
          <BlacklistIndexBar entry={entry} onRemove={() => handleBlacklist(entry.blockedUserId)} />
        )}
      />
    </Screen>
  );
}

/**
 * Knows nothing of the list: removing is left to the callback from the parent.
 */
function BlacklistIndexBar({
  entry,
  onRemove,
}: {
  entry: BlacklistEntry;
  onRemove: () => unknown;
}) {
  // An entry without live is shown as not live, and the press for entering a room then does
  // nothing, as there is no id to go to.
  const { blockedUserId, live } = entry;
  return (
    <Card style={styles.card}>
      <PersonRow
        name={entry.blockedNickName}
        avatar={entry.blockedAvatar}
        avatarSize={48}
        isLive={Boolean(live)}
        onPress={() => navigate('TalentIndex', { masterUserId: blockedUserId })}
        onEnterRoom={() => live && roomManager.goRoom(live.liveId)}
        badge={<LevelBadge levelName={entry.masterLevelName} />}
        detail={<SkillTags skills={entry.skillList} />}
        button={<Button small look="outline" title="取消拉黑" onPress={onRemove} />}
      />
    </Card>
  );
}

/**
 * The row brings its own spacing, so the card gives up its padding and clips what reaches its
 * rounded corners.
 */
const styles = StyleSheet.create({
  list: { paddingTop: size(10) },
  card: { padding: 0, overflow: 'hidden' },
});
