import { closePlayer, makeAudible, openPlayer } from './audio';

/** In milliseconds. At the end both are the same. */
export interface Playback {
  currentPosition: number;
  duration: number;
}

/** Plays one sound, once. */
export interface Player {
  pause(): void;
  resume(): Promise<void>;
  stop(): void;
}

export async function startPlayer(
  uri: string,
  onProgress: (playback: Playback) => void,
): Promise<Player> {
  await makeAudible();
  const player = openPlayer(uri, { updateInterval: 100 });
  const updates = player.addListener(
    'playbackStatusUpdate',
    ({ currentTime, duration, didJustFinish }) => {
      // Before the file is read its length is 0, which would look like the end.
      if (duration > 0)
        onProgress({
          currentPosition: (didJustFinish ? duration : currentTime) * 1000,
          duration: duration * 1000,
        });
    },
  );
  player.play();
  return {
    pause: () => player.pause(),
    resume: async () => player.play(),
    stop() {
      updates.remove();
      closePlayer(player);
    },
  };
}
