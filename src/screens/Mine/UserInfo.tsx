/*
 * Draws the head of the user's page: avatar, name and join day, with four counts below unless the
 * settings hide them. The user comes from the parent, while the counts are asked for here on
 * focus. Each count is also a button that opens its own list and reports the tap.
 */
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { getUserStat } from '#/api/mine';
import { MineHead } from '#/features/account/MineHead';
import { useConfigSettings } from '#/features/settings/configSettings';
import { RoomUtils } from '#/navigation/roomUtils';
import { navigate } from '#/navigation/service';
import { isAndroid } from '#/platform/device';
import { size } from '#/platform/windowSize';
import type { UserInfo as User } from '#/store/userInfo';
import { useOnEveryFocus } from '#/ui/hooks/useOnEveryFocus';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';

/**
 * The default covers a missing user, and single fields may be missing as well, so they are passed
 * on as they are, undefined or not.
 */
export function UserInfo({ userInfo = {} }: { userInfo?: Partial<User> }) {
  const { hideFate, showContentReportBtn } = useConfigSettings();

  // On Android with showContentReportBtn set the tap does nothing. Either condition alone still
  // opens the profile.
  function onUserTap() {
    if (!(isAndroid && showContentReportBtn)) navigate('UserProfile');
  }

  return (
    <View style={styles.header}>
      <MineHead
        avatar={RoomUtils.getAvatar(userInfo.avatar)}
        nickname={userInfo.nickname}
        joinDay={userInfo.joinDay}
        onPress={onUserTap}
      />
      {!hideFate && <UserFollowStats />}
    </View>
  );
}

/**
 * Kept as constants so that the field names stay literal types: a name that the reply does not
 * have then fails to compile where the count is looked up.
 */
const counts = [
  { field: 'dynamics', label: '动态', route: 'Dynamics', event: 'my_post_click' },
  {
    field: 'likeAndFavorite',
    label: '赞和收藏',
    route: 'LikeAndCollection',
    event: 'my_likes_and_collect_click',
  },
  { field: 'followNum', label: '关注', route: 'UserFollow', event: 'my_followee_click' },
  { field: 'fansNum', label: '粉丝', route: 'UserFans', event: 'my_follower_click' },
] as const;

const askStat = async () => (await getUserStat()).content;

/**
 * After an answer a missing field counts as 0: a reply holding just 3 dynamics shows 3, 0, 0, 0.
 * Before it all four show dashes.
 */
function UserFollowStats() {
  const stat = useOnEveryFocus(askStat);
  return (
    <View style={styles.counts}>
      {counts.map(({ field, label, route, event }) => (
        <Touch
          key={field}
          style={styles.count}
          onPress={() => {
            navigate(route);
            reportBuryingPoint(event);
          }}
        >
          <Text size={20} number bold numberOfLines={1}>
            {/* Nobody has none before the server has said so. */}
            {stat ? String(stat[field] ?? 0) : '--'}
          </Text>
          <Text size={12} tone="second">
            {label}
          </Text>
        </Touch>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { gap: size(12), marginBottom: size(14) },
  counts: { flexDirection: 'row' },
  count: { flex: 1, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
});
