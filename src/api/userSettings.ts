import { post } from './calls';

/** "BLACK_MODE" is the display theme: "1" by night, "2" by day. */
interface UserSetting {
  settingField: string;
  settingValue: string;
}

export const getUserSettings = (wanted: { settingFields: string[] }) =>
  post<UserSetting[] | null>('/lumi-user/user/settings/get', wanted);

export const saveUserSettings = (setting: {
  settingField: string;
  settingValue: string | number;
}) => post('/lumi-user/user/settings/save', setting);
