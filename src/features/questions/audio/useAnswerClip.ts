import { useEffect, useId, useState } from 'react';
import { useMusicPlayer } from '#/features/settings/music';
import { type Clip, loadClip } from '#/platform/clip';
import { logger } from '#/shell/logger';
import { useSteady } from '#/ui/hooks/useSteady';
import { AudioManager } from './AudioManager';

/** The player of one bubble, known to `AudioManager` for as long as the bubble is drawn. */
export function useAnswerClip(url: string, totalSeconds: number) {
  // Not the item's id: one answer may stand under two follow-ups, or on two pages of the stack.
  const id = useId();
  const [state, setState] = useState<'loading' | 'resting' | 'playing'>('loading');
  const [heard, setHeard] = useState(0);

  const { playMusic, stopMusic } = useMusicPlayer();
  const music = useSteady({
    giveWay: () => AudioManager.getAppBgMusicPlaying() && stopMusic(),
    comeBack: () => AudioManager.getAppBgMusicPlaying() && playMusic(),
  });

  useEffect(() => {
    setHeard(0);
    if (!url) return;
    /** Undefined once it could not be loaded: the next tap tries again. */
    let clip: Clip | undefined;
    async function load() {
      setState('loading');
      const coming = loadClip(url);
      clip = coming;
      try {
        await coming.loaded;
      } catch (error) {
        coming.release();
        clip = undefined;
        throw error;
      } finally {
        setState('resting');
      }
    }
    load().catch((error) => logger.error('解答语音加载失败', error));

    let countdown: ReturnType<typeof setInterval> | undefined;
    function rest() {
      if (countdown === undefined) return;
      clearInterval(countdown);
      countdown = undefined;
      setState('resting');
      music.comeBack();
    }

    const remove = AudioManager.pushAudioInstance({
      id,
      async play(onEnd) {
        if (!clip) await load();
        // Another answer may have been tapped meanwhile.
        if (!clip || AudioManager.currentPlayAudioId !== id) return;
        music.giveWay();
        setState('playing');
        countdown ??= setInterval(() => setHeard((seconds) => seconds + 1), 1000);
        try {
          await clip.play(() => {
            rest();
            setHeard(0);
            onEnd();
          });
        } catch (error) {
          rest();
          throw error;
        }
      },
      async pause() {
        clip?.pause();
        rest();
      },
    });
    return () => {
      remove();
      clip?.release();
      rest();
    };
  }, [url]);

  return {
    state,
    secondsLeft: Math.max(0, totalSeconds - heard),
    handlePlayPause: () => AudioManager.playAudioInstance(id),
  };
}
