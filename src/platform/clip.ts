import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import type { Clip } from './clip.types';

export type { Clip };

export function loadClip(uri: string): Clip {
  const player = createAudioPlayer(uri);
  let ended: (() => void) | undefined;
  /** A pause may come while a start still waits for the audio mode. */
  let isWanted = false;
  let stopListening = () => {};

  function pause() {
    isWanted = false;
    player.pause();
  }
  function stop() {
    pause();
    player.seekTo(0).catch((error) => console.warn('Clip', error));
  }

  const loaded = new Promise<void>((resolve, reject) => {
    if (player.isLoaded) resolve();
    const updates = player.addListener('playbackStatusUpdate', (status) => {
      if (status.isLoaded) resolve();
      else if (status.playbackState === 'failed') reject(new Error('The clip cannot be read'));
      if (!status.didJustFinish || !isWanted) return;
      stop();
      ended?.();
    });
    stopListening = () => updates.remove();
  });

  return {
    loaded,
    async play(onEnd) {
      ended = onEnd;
      isWanted = true;
      await setAudioModeAsync({ playsInSilentMode: true });
      if (isWanted) player.play();
    },
    pause,
    stop,
    position: () => player.currentTime,
    duration: () => player.duration || 0,
    release() {
      stopListening();
      // A player that is only removed plays on until it is collected.
      pause();
      player.remove();
    },
  };
}
