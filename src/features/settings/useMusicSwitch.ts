import { reviseUserMessage } from '#/api/users';
import { savesInTurn } from '#/session/inTurn';
import { BackgroundMusic, SettingType } from '#/shell/constants';
import { setDataSync } from '#/shell/storage';
import { store } from '#/store';
import { togglePlaying } from '#/store/music';
import { setUserInfo } from '#/store/userInfo';
import { useMusicPlayer } from './music';

const saves = savesInTurn();

export const isMusicOn = () => store.getState().music.isPlaying;

/** Meanwhile the server's word on the music is older than the phone's. */
export const isSavingMusic = saves.isBusy;

/** Whether the user wants music is kept in three places: the storage, the store and the server. */
export function useMusicSwitch() {
  const { playMusic, stopMusic } = useMusicPlayer();

  /** On this phone only. */
  function setMusic(noticeState: number) {
    const isOn = noticeState === BackgroundMusic.PLAY;
    store.dispatch(togglePlaying(isOn));
    setDataSync(SettingType.MUSIC, String(noticeState));
    if (isOn) playMusic();
    else stopMusic();
    store.dispatch(setUserInfo({ noticeState }));
  }

  function toggleMusic() {
    const noticeState = isMusicOn() ? BackgroundMusic.PAUSE : BackgroundMusic.PLAY;
    setMusic(noticeState);
    saves.add(() => reviseUserMessage({ noticeState })).catch(() => {}); // The client has told the user.
  }

  return { setMusic, toggleMusic };
}
