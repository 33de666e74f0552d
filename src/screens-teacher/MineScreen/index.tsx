/*
 * Shows a counsellor's own tab: the head, four figures and two groups of menu rows.
 * `useOnEveryFocus` runs `loadMe`, and the one result goes to both `UserInfo` and
 * `FollowLevelData`, so they agree with each other. The menu rows do not depend on it and can be
 * used before it arrives.
 */
import FileText from 'lucide-react-native/icons/file-text';
import MessageSquareWarning from 'lucide-react-native/icons/message-square-warning';
import Radio from 'lucide-react-native/icons/radio';
import Settings from 'lucide-react-native/icons/settings';
import UserRound from 'lucide-react-native/icons/user-round';
import { ScrollView, StyleSheet } from 'react-native';
import { type CounselorMeInfo, queryUserInfo } from '#/api/counsellors';
import { openFeedbackPage, openManagementRules } from '#/features/workbench/counsellorPages';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Card } from '#/ui/Card';
import { useOnEveryFocus } from '#/ui/hooks/useOnEveryFocus';
import { type MenuRow, MenuRows } from '#/ui/MenuRows';
import { Screen } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { space } from '#/ui/tokens';
import { UserInfo } from './UserInfo';

/**
 * Stands outside the component so that the hook gets the same function on every render.
 */
const loadMe = async () => (await queryUserInfo()).content;

/**
 * The list is built once, when the module loads. The arrow functions put off `navigate` until a
 * row is pressed.
 */
const ownRows: MenuRow[] = [
  { title: '个人主页', icon: UserRound, action: () => navigate('TeacherHomeSetting') },
  {
    title: '直播设置',
    icon: Radio,
    action: () => navigate('CreateRoomPage', { onlySaveConfig: true }),
  },
];

const platformRows: MenuRow[] = [
  { title: '管理规范', icon: FileText, action: openManagementRules },
  { title: '问题反馈', icon: MessageSquareWarning, action: openFeedbackPage },
  { title: '设置', icon: Settings, action: () => navigate('TeacherConfig') },
];

/** A counsellor's tab 我的. */
export default function MineScreen() {
  // Undefined until the first reply, so both parts that take it have to draw without it.
  const me = useOnEveryFocus(loadMe);
  return (
    <Screen>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.column}>
        <UserInfo me={me} />
        <FollowLevelData me={me} />
        <MenuRows rows={ownRows} />
        <MenuRows rows={platformRows} />
      </ScrollView>
    </Screen>
  );
}

/**
 * Until `me` is there the counts are undefined and the cells show only their labels, which can
 * still be pressed. A 0 therefore stands for a loaded figure and not for one on its way.
 */
function FollowLevelData({ me }: { me?: CounselorMeInfo }) {
  // `me &&` keeps "not loaded" apart from "none": without `me` the count is undefined, while a
  // loaded `me` that lacks `dynamics` gives 0.
  const cells = [
    { label: '动态', count: me && (me.dynamics ?? 0), route: 'TeacherDynamics' },
    { label: '赞和收藏', count: me && (me.likeAndFavorite ?? 0), route: 'LikeAndCollection' },
    { label: '关注', count: me?.followNum, route: 'TeacherFollows' },
    { label: '粉丝', count: me?.fansNum, route: 'TeacherFans' },
  ];
  return (
    <Card style={styles.counts}>
      {cells.map(({ label, count, route }) => (
        <Touch key={label} onPress={() => navigate(route)} style={styles.cell}>
          <Text size={20} number bold style={styles.count}>
            {count}
          </Text>
          <Text size={12} tone="second">
            {label}
          </Text>
        </Touch>
      ))}
    </Card>
  );
}

/**
 * The fixed height of `count` holds the place of a number that has not come yet, so the card does
 * not grow when it does. `counts` has no padding, so the press areas reach the edge of the card.
 */
const styles = StyleSheet.create({
  column: { paddingHorizontal: space.margin, paddingBottom: size(20), gap: space.gap },
  counts: { flexDirection: 'row', padding: 0 },
  cell: { flex: 1, alignItems: 'center', paddingVertical: size(16), gap: size(2) },
  count: { height: size(24) },
});
