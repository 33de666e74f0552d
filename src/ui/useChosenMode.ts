import { useAppSelector } from '#/store';
import { THEME_MODE } from '#/store/userSetting';

/** Day or night as the user chose it, for the pages that follow the choice: the home page, cards and charts. */
export const useChosenMode = () =>
  useAppSelector((state) => (state.userSetting.theme === THEME_MODE.NIGHT ? 'night' : 'day'));
