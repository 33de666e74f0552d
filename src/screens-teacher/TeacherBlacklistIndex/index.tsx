/*
 * Lists the people a counsellor has blocked, page by page, with a button on each row to unblock.
 * Both the pages and the action come from useBlacklist, so this component keeps no state of its
 * own.
 */
import { StyleSheet } from 'react-native';
import { useBlacklist } from '#/features/account/useBlacklist';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Button } from '#/ui/Button';
import { Card } from '#/ui/Card';
import { PagedList } from '#/ui/PagedList';
import { Screen } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { space } from '#/ui/tokens';

export default function TeacherBlacklistIndex() {
  // The blockedUserId does two jobs below: it is the key of a row, so it has to be unique across
  // the pages, and it is what handleBlacklist receives. A missing nickname is replaced in the text
  // only; the avatar gets it as it came.
  const { pages, handleBlacklist } = useBlacklist();
  return (
    <Screen>
      <PagedList
        pages={pages}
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
