import { useEffect } from 'react';
import { queryHomePageV2 } from '#/api/home';
import { Utils } from '#/shell/appUtils';
import { BackgroundMusic } from '#/shell/constants';
import { useAppDispatch } from '#/store';
import { setUserInfo } from '#/store/userInfo';

/** Brings the user's data into the store once; what does not come leaves it as it is. */
export function useHomePageUser() {
  const dispatch = useAppDispatch();

  async function load() {
    const { content } = await queryHomePageV2();
    if (!content) return;
    const { userInfo, emotionNewUser, noticeState } = content;
    const stored = Utils.isMusicPlay() ? BackgroundMusic.PLAY : BackgroundMusic.PAUSE;
    dispatch(
      setUserInfo({
        ...userInfo,
        gender: userInfo.genderStr === '男' ? 1 : 2,
        region: userInfo.region ?? ['', '', ''],
        emotionNewUser,
        noticeState: noticeState ?? stored,
      }),
    );
  }

  useEffect(() => {
    // The client has told the user.
    load().catch(() => {});
  }, []);
}
