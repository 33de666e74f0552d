/*
 * Draws the counsellors' four tabs through the shared `Tabs`, with icons of their own, and answers
 * messaging requests while they are mounted. No `onSwitch` is passed, so a change of tab only
 * refreshes the conversations, when `MessageScreen` is the one opened.
 */
import LayoutDashboard from 'lucide-react-native/icons/layout-dashboard';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import UserRound from 'lucide-react-native/icons/user-round';
import UsersRound from 'lucide-react-native/icons/users-round';
import { useEffect } from 'react';
import { handleImTeacherFetchInfo } from '#/features/messaging/teacherRequests';
import { roomManager } from '#/features/room/roomManager';
import { size } from '#/platform/windowSize';
import WorkbenchScreen from '#/screens-teacher/WorkbenchScreen';
import { type GetTabIcon, TabIcon, tabPictures } from '#/ui/tabBar';
import { lazyPage } from '../lazyPage';
import { Tab, Tabs } from '../TabNavigator/Tabs';

/**
 * `WorkbenchScreen` is imported directly, as it is the initial tab and its code comes with this
 * module; these three are fetched when first drawn.
 */
const CommunityList = lazyPage(() => import('#/screens/CommunityList'));
const MessageScreen = lazyPage(() => import('#/screens-teacher/MessageScreen'));
const MineScreen = lazyPage(() => import('#/screens-teacher/MineScreen'));

/**
 * The keys have to equal the screen names below. The cast in `getTabIcon` hides a missing one from
 * the type checker, and `TabIcon` would then get no picture.
 */
const pictures = {
  WorkbenchScreen: tabPictures(LayoutDashboard),
  CommunityList: tabPictures(UsersRound),
  MessageScreen: tabPictures(MessageCircle),
  MineScreen: tabPictures(UserRound),
};

const getTabIcon: GetTabIcon =
  (routeName, focusedTab) =>
  ({ focused }) => (
    <TabIcon
      {...pictures[routeName as keyof typeof pictures]}
      focused={focused}
      focusedTab={focusedTab}
      size={size(24)}
    />
  );

/** The tabs of counsellors. */
export default function TeacherTabs() {
  // Runs once for each mount; React calls `stopAnswering` when the tabs go.
  useEffect(() => {
    const stopAnswering = handleImTeacherFetchInfo();
    roomManager.checkLive();
    return stopAnswering;
  }, []);

  return (
    <Tabs initialRouteName="WorkbenchScreen" getTabIcon={getTabIcon} messagesTab="MessageScreen">
      <Tab.Screen
        name="WorkbenchScreen"
        component={WorkbenchScreen}
        options={{ title: '工作台' }}
      />
      <Tab.Screen name="CommunityList" component={CommunityList} options={{ title: '社区' }} />
      <Tab.Screen name="MessageScreen" component={MessageScreen} options={{ title: '消息' }} />
      <Tab.Screen name="MineScreen" component={MineScreen} options={{ title: '我的' }} />
    </Tabs>
  );
}
