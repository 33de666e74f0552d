import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { allUsersBlacklist, type BlacklistEntry, userBlacklistDelete } from '#/api/users';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { Avatar } from '#/ui/Avatar';
import { Button } from '#/ui/Button';
import { Card } from '#/ui/Card';
import { PagedList } from '#/ui/PagedList';
import { Screen } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { space } from '#/ui/tokens';
import { usePages } from '#/ui/usePages';

const SIZE = 20;

export default function TeacherBlacklistIndex() {
  /** Rows taken away since the last page. */
  const removed = useRef(0);
  const pages = usePages<BlacklistEntry>(async (next = 1) => {
    const gone = removed.current;
    // The rows behind them have moved up to the page before, which is then asked for again.
    const page = gone && next > 1 ? next - 1 : next;
    const { records } = await allUsersBlacklist({ page, size: SIZE });
    removed.current -= gone;
    return { items: records, next: records.length === SIZE ? page + 1 : undefined };
  });

  const handleBlacklist = async (userId: BlacklistEntry['blockedUserId']) => {
    try {
      await userBlacklistDelete(userId);
    } catch {
      return; // The row stays; a lost connection has been told.
    }
    removed.current += 1;
    pages.change((rows) => rows.filter(({ blockedUserId }) => blockedUserId !== userId));
    showToast('已取消拉黑');
  };

  // Without rows the page says so at once, also while it is still asking.
  const isEmpty = !pages.items.length && pages.state !== 'ready';
  return (
    <Screen>
      <PagedList
        pages={isEmpty ? { ...pages, state: 'end' } : pages}
        keyOf={({ blockedUserId }) => blockedUserId}
        empty="暂无黑名单用户"
        style={styles.list}
        row={({ blockedUserId, blockedAvatar, blockedNickName }) => (
          <Card style={styles.row}>
            <Avatar uri={blockedAvatar} name={blockedNickName} size={50} round />
            <Text size={16} numberOfLines={1} style={styles.name}>
              {blockedNickName || 'Unknown User'}
            </Text>
            <Button
              small
              look="outline"
              title="取消拉黑"
              onPress={() => handleBlacklist(blockedUserId)}
            />
          </Card>
        )}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  list: { paddingTop: size(10) },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.gap },
  name: { flex: 1 },
});
