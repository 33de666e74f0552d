import { type AudioSource, createAudioPlayer, setAudioModeAsync } from 'expo-audio';

/** A sound that starts over whenever it ends. */
export interface Loop {
  /** From the beginning. */
  play(): Promise<void>;
  stop(): void;
  release(): void;
}

export async function loadLoop(source: AudioSource): Promise<Loop> {
  await setAudioModeAsync({ playsInSilentMode: true });
  const player = createAudioPlayer(source);
  player.loop = true;
  return {
    play: async () => player.play(),
    stop() {
      player.pause();
      player.seekTo(0).catch((error) => console.warn('Sound', error));
    },
    release() {
      player.pause();
      player.remove();
    },
  };
}
