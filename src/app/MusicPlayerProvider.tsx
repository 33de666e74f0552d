import { type ReactNode, useEffect, useMemo, useState } from 'react';
import music from '#/assets/sounds/bg.mp3';
import { roomManager } from '#/features/room/roomManager';
import { MusicPlayerContext } from '#/features/settings/music';
import type { Loop } from '#/platform/sound';
import { isLogin } from '#/session/isLogin';
import { onLogout } from '#/session/logout';
import { Utils } from '#/shell/appUtils';
import { logger } from '#/shell/logger';
import nativeBridge from '#/shell/nativeBridge';

/** Arrives after the first page, which has better things to wait for. */
async function loadMusic() {
  const { loadLoop } = await import('#/platform/sound');
  return loadLoop(music);
}

/** The wish for music is a user's, and a live room has sounds of its own. */
const maySound = () => isLogin() && !roomManager.roomData.closeShengYin;

/** The background music of the whole application. */
function createPlayer(onChange: (isPlaying: boolean) => void) {
  let sound: Loop | undefined;
  let isPlaying = false;

  function setPlaying(playing: boolean) {
    isPlaying = playing;
    onChange(playing);
  }
  function start(failure: string) {
    setPlaying(true);
    sound?.play().catch((error) => logger.error(failure, error));
  }
  function playMusic() {
    if (sound && maySound()) start('背景音乐播放失败');
  }
  function stopMusic() {
    if (!sound) return;
    sound.stop();
    setPlaying(false);
  }

  /** Returns what ends the player. */
  function begin() {
    let ended = false;
    loadMusic().then(
      (loaded) => {
        if (ended) return loaded.release();
        sound = loaded;
        // A link may have led into a room before the piece arrived.
        if (Utils.isMusicPlay() && maySound()) start('背景音乐初始化播放失败');
      },
      (error) => logger.error('背景音乐加载失败', error),
    );
    const subscriptions = [
      onLogout(stopMusic),
      nativeBridge.addListener('applicationDidEnterBackground', stopMusic),
      nativeBridge.addListener('applicationWillEnterForeground', () => {
        if (Utils.isMusicPlay() && !isPlaying) playMusic();
      }),
    ];
    return () => {
      ended = true;
      for (const unsubscribe of subscriptions) unsubscribe();
      sound?.release();
      sound = undefined;
    };
  }

  return { begin, playMusic, stopMusic };
}

export function MusicPlayerProvider({ children }: { children?: ReactNode }) {
  const [isPlaying, setIsPlaying] = useState(false);
  const [{ begin, playMusic, stopMusic }] = useState(() => createPlayer(setIsPlaying));
  useEffect(begin, []);

  const player = useMemo(() => ({ isPlaying, playMusic, stopMusic }), [isPlaying]);
  return <MusicPlayerContext value={player}>{children}</MusicPlayerContext>;
}
