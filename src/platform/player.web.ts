import type { Playback, Player } from './player';

export type { Playback, Player };

export async function startPlayer(
  uri: string,
  onProgress: (playback: Playback) => void,
): Promise<Player> {
  const audio = new Audio(uri);
  // The length of what a browser has just recorded is infinite until it has been played.
  const tell = (duration = audio.duration) =>
    onProgress({ currentPosition: audio.currentTime * 1000, duration: duration * 1000 });
  const timer = setInterval(() => !audio.paused && tell(), 100);
  audio.onended = () => tell(audio.currentTime);

  const stop = () => {
    clearInterval(timer);
    audio.onended = null;
    audio.pause();
    audio.removeAttribute('src');
  };
  try {
    await audio.play();
  } catch (error) {
    stop();
    throw error;
  }
  return { pause: () => audio.pause(), resume: () => audio.play(), stop };
}
