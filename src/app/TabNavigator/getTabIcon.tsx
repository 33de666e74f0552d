/*
 * Supplies the icons of the users' and agents' tab bar. The pictures are prepared once, and the
 * returned function draws the one for its route by the `focused` it is given.
 */
import House from 'lucide-react-native/icons/house';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import Orbit from 'lucide-react-native/icons/orbit';
import Radio from 'lucide-react-native/icons/radio';
import UserRound from 'lucide-react-native/icons/user-round';
import { size } from '#/platform/windowSize';
import { type GetTabIcon, TabIcon, tabPictures } from '#/ui/tabBar';

const home = tabPictures(House);
const explore = tabPictures(Orbit);
const messages = tabPictures(MessageCircle);

/**
 * `Home` has no entry: it falls back to `home` below, as does a name that is not listed.
 */
const pictures = new Map([
  ['LiveBroadcast', tabPictures(Radio)],
  ['Explore', explore],
  ['YouthExplore', explore],
  ['CommunityList', explore],
  ['ChatCure', messages],
  ['InstantMessaging', messages],
  ['Mine', tabPictures(UserRound)],
]);

export const getTabIcon: GetTabIcon =
  (routeName, focusedTab) =>
  ({ focused }) => (
    <TabIcon
      {...(pictures.get(routeName) ?? home)}
      focused={focused}
      focusedTab={focusedTab}
      size={size(28)}
    />
  );
