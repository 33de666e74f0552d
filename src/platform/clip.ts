/*
 * Plays one recording through an expo-audio player that is opened at once and reused for each
 * start. Status updates settle `loaded`, notice the end and keep the player in line with
 * `isWanted`, which `play` sets and `pause`, `stop` and `release` clear.
 */
import type { AudioSource } from 'expo-audio';
import { closePlayer, makeAudible, openPlayer } from './audio';
import type { Clip } from './clip.types';

export type { Clip };

export function loadClip(source: AudioSource, isLoop = false): Clip {
  const player = openPlayer(source);
  player.loop = isLoop;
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
      if (status.error) reject(new Error(`The clip cannot be read: ${status.error}`));
      else if (status.isLoaded) resolve();
      // A phone takes up by itself what its way to the background has paused.
      if (!isWanted) return status.playing ? player.pause() : undefined;
      if (!status.didJustFinish) return;
      // Rewound before `ended` is called, so a callback that plays again is not paused by this
      // stop.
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
      await makeAudible();
      if (isWanted) player.play();
    },
    pause,
    stop,
    position: () => player.currentTime,
    duration: () => player.duration || 0,
    release() {
      stopListening();
      // A `play` that still waits for the audio mode then leaves the released player alone.
      isWanted = false;
      closePlayer(player);
    },
  };
}
