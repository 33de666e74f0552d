import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { getCardBackSelected } from '#/api/tarot';
import { getUserSettings } from '#/api/userSettings';
import { useMusicPlayer } from '#/features/settings/music';
import { FUNCTION_KEY_INIT_HOME, FunctionUtils } from '#/navigation/functionUtils';
import { BackgroundMusic, SettingType } from '#/shell/constants';
import { logger } from '#/shell/logger';
import { setDataSync } from '#/shell/storage';
import { useAppDispatch } from '#/store';
import { togglePlaying } from '#/store/music';
import { fetchHomePageUser, setUserInfo } from '#/store/userInfo';
import { setTheme, THEME_MODE } from '#/store/userSetting';
import { afterDrawing } from '#/ui/afterDrawing';

/** Loads what pages everywhere count on: the user's data, music, card back and theme. */
export function useHomeData() {
  const dispatch = useAppDispatch();
  const { playMusic, stopMusic } = useMusicPlayer();

  function setMusic(state: number) {
    const isOn = state === BackgroundMusic.PLAY;
    setDataSync(SettingType.MUSIC, String(state));
    if (isOn) playMusic();
    else stopMusic();
    dispatch(togglePlaying(isOn));
  }

  async function initHomeData() {
    try {
      const user = await dispatch(fetchHomePageUser()).unwrap();
      if (!user) return;
      setMusic(user.noticeState);
    } catch (error) {
      logger.error('queryHomePageV2 init error:', error);
    }
    const { content } = await getCardBackSelected();
    if (content)
      dispatch(setUserInfo({ cardBackUrl: content.cardBackUrl, cardId: content.cardId }));
  }

  async function initTheme() {
    const { content } = await getUserSettings({ settingFields: ['BLACK_MODE'] });
    const saved = content?.find(({ settingField }) => settingField === 'BLACK_MODE');
    if (saved) dispatch(setTheme(saved.settingValue === '1' ? THEME_MODE.NIGHT : THEME_MODE.DAY));
  }

  // What could not be loaded stays as it was; the client has told the user.
  useEffect(() => void initTheme().catch(() => {}), []);
  useEffect(() => FunctionUtils.register(FUNCTION_KEY_INIT_HOME, initHomeData), []);
  useFocusEffect(useCallback(() => afterDrawing(() => initHomeData().catch(() => {})), []));
}
