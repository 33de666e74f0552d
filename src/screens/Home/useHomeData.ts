import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { getConsultToolsApi } from '#/api/consultTools';
import { initTheme } from '#/features/settings/nightMode';
import { isMusicOn, isSavingMusic, useMusicSwitch } from '#/features/settings/useMusicSwitch';
import { loadCardBack } from '#/features/tarot/cardBack';
import { FUNCTION_KEY_INIT_HOME, FunctionUtils } from '#/navigation/functionUtils';
import { rememberUser } from '#/session/user';
import { logger } from '#/shell/logger';
import { useAppDispatch } from '#/store';
import { whenProfilesKnown } from '#/store/known';
import { fetchHomePageUser } from '#/store/userInfo';
import { whenIdle } from '#/ui/whenIdle';

/** Loads the hot rooms and what pages everywhere count on: the user's data, music, card back and theme. */
export function useHomeData(getHotList: () => Promise<void>) {
  const dispatch = useAppDispatch();
  const { setMusic } = useMusicSwitch();

  async function initHomeData() {
    const isSameUser = rememberUser();
    const wasMusicOn = isMusicOn();
    const wasSavingMusic = isSavingMusic();
    void getHotList();
    try {
      const user = await dispatch(fetchHomePageUser()).unwrap();
      if (!user || !isSameUser()) return;
      // A tap on the switch meanwhile, or one that was not saved yet, is newer than this reply.
      if (!wasSavingMusic && isMusicOn() === wasMusicOn) setMusic(user.noticeState);
    } catch (error) {
      logger.error('queryHomePageV2 init error:', error);
    }
    if (isSameUser()) await loadCardBack();
  }

  // What could not be loaded stays as it was; the client has told the user.
  useEffect(() => {
    void getHotList();
    initTheme().catch(() => {});
    return whenIdle(() => getConsultToolsApi().catch(() => {}));
  }, []);
  useEffect(() => FunctionUtils.register(FUNCTION_KEY_INIT_HOME, initHomeData), []);
  useFocusEffect(
    useCallback(() => {
      // What the page shows is asked for first; a start would come to the profiles much later.
      void whenProfilesKnown();
      const isSameUser = rememberUser();
      // It goes on when a link opens another page at once: that page counts on the data too.
      whenIdle(() => isSameUser() && initHomeData().catch(() => {}));
    }, []),
  );
}
