/*
 * Builds the settings menu as groups of rows and picks the groups by who is using the app. The
 * fixed rows are constants made once at load, while the recommendations row comes from a hook,
 * because its label changes with a tap. The rows written out here carry their own action, and
 * SettingsMenu receives them already grouped and in order.
 */
import Bell from 'lucide-react-native/icons/bell';
import Flag from 'lucide-react-native/icons/flag';
import Music from 'lucide-react-native/icons/music';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import Sparkles from 'lucide-react-native/icons/sparkles';
import Sprout from 'lucide-react-native/icons/sprout';
import SunMoon from 'lucide-react-native/icons/sun-moon';
import Tags from 'lucide-react-native/icons/tags';
import UserX from 'lucide-react-native/icons/user-round-x';
import { useState } from 'react';
import { reportBuryingPoint } from '#/analytics';
import { useConfigSettings } from '#/features/settings/configSettings';
import { aboutRow, logOutRow } from '#/features/settings/menuRows';
import { SettingsMenu } from '#/features/settings/SettingsMenu';
import { navigate } from '#/navigation/service';
import { identityIsCustomer } from '#/session/identity';
import { SettingType } from '#/shell/constants';
import { getDataSync, setDataSync } from '#/shell/storage';
import type { MenuRow } from '#/ui/MenuRows';
import { Text } from '#/ui/Text';

function openInterests() {
  navigate('UserInterestTagModify', {});
  reportBuryingPoint('onboarding_preference_entry_click', {});
}

/**
 * Shared by the full menu and the youth menu, where it is the only row.
 */
const youth: MenuRow = { title: '青少年模式', icon: Sprout, action: () => navigate('Youth') };
const report: MenuRow = { title: '内容举报', icon: Flag, action: () => navigate('ContentReport') };
/**
 * The spread comes first, so this right value replaces whatever logOutRow holds there.
 */
const leave: MenuRow = { ...logOutRow, right: false };

const account: MenuRow[] = [
  { title: '账号与安全', icon: ShieldCheck, action: () => navigate('AccountSecurity') },
  { title: '通知设置', icon: Bell, action: () => navigate('NotifySetting') },
  { title: '黑名单', icon: UserX, action: () => navigate('BlacklistIndex', {}) },
];

const preferences: MenuRow[] = [
  { title: '内容偏好设置', icon: Tags, action: openInterests },
  { title: '背景音乐设置', icon: Music, action: () => navigate('MusicSetting') },
  { title: '外观设置', icon: SunMoon, action: () => navigate('AppearanceSetting') },
  youth,
];

/** The settings of ordinary users; agents and the young get a few of the rows. */
export default function Setting() {
  // Both hooks run before the early returns below; React needs the same hooks in the same order on
  // each render.
  const { isYouth } = useConfigSettings();
  const recommendations = useRecommendationsRow();

  // Asked before the youth mode, so an agent gets the agent's menu even when that mode is on.
  if (identityIsCustomer()) return <SettingsMenu groups={[[aboutRow], [leave]]} />;
  if (isYouth) return <SettingsMenu groups={[[youth]]} />;
  return (
    <SettingsMenu groups={[account, preferences, [aboutRow, recommendations, report], [leave]]} />
  );
}

/** The switch is kept on this phone only. */
function useRecommendationsRow(): MenuRow {
  // Storage is read on the first render only. Just '1' means on, so a phone where nothing was
  // stored starts with the row off.
  const [isOn, setOn] = useState(() => getDataSync(SettingType.CUSTOM_RECS) === '1');
  return {
    title: '个性化推荐',
    icon: Sparkles,
    right: <BarRightContent isOn={isOn} />,
    action() {
      // Setting the state does not change isOn within this call, so the next line still sees the
      // old value: with true, the state becomes false and '0' is stored.
      setOn(!isOn);
      setDataSync(SettingType.CUSTOM_RECS, isOn ? '0' : '1');
    },
  };
}

const BarRightContent = ({ isOn }: { isOn: boolean }) => (
  <Text size={12} tone={isOn ? 'action' : 'second'}>
    {isOn ? '开启中' : '已关闭'}
  </Text>
);
