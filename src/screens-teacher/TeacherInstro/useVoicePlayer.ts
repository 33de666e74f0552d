import { useEffect, useRef, useState } from 'react';
import { type Clip, loadClip } from '#/platform/clip';
import { logger } from '#/shell/logger';

/** Plays the voice at this address. The player is made at the first press, and goes with the address. */
export function useVoicePlayer(url: string) {
  const [playing, setPlaying] = useState(false);
  const player = useRef<{ clip: Clip; isLoaded: boolean }>(undefined);

  /** The next press begins anew. */
  function stop() {
    player.current?.clip.release();
    player.current = undefined;
    setPlaying(false);
  }
  useEffect(() => stop, [url]);

  async function toggle() {
    if (player.current && !player.current.isLoaded) return;
    if (playing) {
      player.current?.clip.pause();
      return setPlaying(false);
    }
    const own = player.current ?? { clip: loadClip(url), isLoaded: false };
    player.current = own;
    try {
      await own.clip.loaded;
      if (player.current !== own) return;
      own.isLoaded = true;
      setPlaying(true);
      await own.clip.play(() => setPlaying(false));
    } catch (error) {
      logger.error('语音介绍播放失败', error);
      if (player.current === own) stop();
    }
  }

  return { playing, toggle, stop };
}
