import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { useMusicPlayer } from '#/features/settings/music';
import { AudioManager } from './AudioManager';

/** A question asked from a room may open its page above that of an earlier one. */
let openPages = 0;

/** What a question's page owes the clips on it, and a customer's background music. */
export function useAnswerAudio(isCounsellor: boolean) {
  const { playMusic } = useMusicPlayer();

  useEffect(() => {
    openPages += 1;
    if (!isCounsellor) AudioManager.init();
    const hadMusic = AudioManager.getAppBgMusicPlaying();
    return () => {
      openPages -= 1;
      if (!openPages) AudioManager.clearAudioInstance();
      if (hadMusic) playMusic();
    };
  }, []);

  // Under another page nobody could reach the button that ends a clip.
  useFocusEffect(useCallback(() => () => AudioManager.pauseCurrentAudio(), []));
}
