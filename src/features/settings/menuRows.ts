/*
 * Holds the menu rows that several menus share, as constants with a title, an icon and an action.
 * Two rows open a page by its route name; the third runs `logOut` directly, with no question
 * first.
 */
import Info from 'lucide-react-native/icons/info';
import LogOut from 'lucide-react-native/icons/log-out';
import Settings from 'lucide-react-native/icons/settings';
import { navigate } from '#/navigation/service';
import type { MenuRow } from '#/ui/MenuRows';
import { logOut } from './logOut';

// The rows that stand in more than one menu.

export const settingRow: MenuRow = {
  title: '设置',
  icon: Settings,
  action: () => navigate('Setting'),
};

export const aboutRow: MenuRow = {
  title: '关于澄观璐米',
  icon: Info,
  action: () => navigate('AboutLumi'),
};

export const logOutRow: MenuRow = { title: '退出账号', icon: LogOut, action: logOut };
