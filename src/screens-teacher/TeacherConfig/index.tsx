import Bell from 'lucide-react-native/icons/bell';
import UserX from 'lucide-react-native/icons/user-round-x';
import { roomManager } from '#/features/room/roomManager';
import { aboutRow, logOutRow } from '#/features/settings/menuRows';
import { SettingsMenu } from '#/features/settings/SettingsMenu';
import { navigate } from '#/navigation/service';
import type { MenuRow } from '#/ui/MenuRows';

/** Nobody could ask her about a live that goes on behind her back: it is closed first. */
const leave: MenuRow = {
  ...logOutRow,
  action: () => (roomManager.roomInfo ? roomManager.endRoom() : logOutRow.action()),
};

const groups: MenuRow[][] = [
  [
    { title: '通知设置', icon: Bell, action: () => navigate('TeacherNotifyConfig') },
    { title: '黑名单', icon: UserX, action: () => navigate('TeacherBlacklistIndex', {}) },
    aboutRow,
  ],
  [leave],
];

/** The settings of a counsellor. */
export default function TeacherConfig() {
  return <SettingsMenu groups={groups} />;
}
