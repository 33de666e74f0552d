import { getUserSettings, saveUserSettings } from '#/api/userSettings';
import { savesInTurn } from '#/session/inTurn';
import { rememberUser } from '#/session/user';
import { store } from '#/store';
import { setTheme, THEME_MODE, toggleTheme } from '#/store/userSetting';

const FIELD = 'BLACK_MODE';
const saves = savesInTurn();
let toggles = 0;

/** The screen changes at once, and the server follows. */
export function toggleNightMode() {
  toggles += 1;
  store.dispatch(toggleTheme());
  const settingValue = store.getState().userSetting.theme;
  // The client has told the user; the choice holds until the next start.
  saves.add(() => saveUserSettings({ settingField: FIELD, settingValue })).catch(() => {});
}

/** Takes over what the server has kept, unless the user has chosen since. */
export async function initTheme() {
  const [isSameUser, before, wasBusy] = [rememberUser(), toggles, saves.isBusy()];
  const { success, content } = await getUserSettings({ settingFields: [FIELD] });
  const saved = content?.find(({ settingField }) => settingField === FIELD);
  if (success && saved && isSameUser() && toggles === before && !wasBusy)
    store.dispatch(setTheme(saved.settingValue === '1' ? THEME_MODE.NIGHT : THEME_MODE.DAY));
}
