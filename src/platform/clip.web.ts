import type { Clip } from './clip.types';

export type { Clip };

export function loadClip(uri: string): Clip {
  const audio = new Audio();
  // A phone's browser fetches no more than this before the first touch, whatever it is told.
  audio.preload = 'metadata';
  const loaded = new Promise<void>((resolve, reject) => {
    audio.onloadedmetadata = () => resolve();
    audio.onerror = () => reject(new Error('The clip cannot be read'));
  });
  audio.src = uri;

  function stop() {
    audio.pause();
    audio.currentTime = 0;
  }

  return {
    loaded,
    async play(onEnd) {
      audio.onended = () => {
        stop();
        onEnd?.();
      };
      try {
        await audio.play();
      } catch (error) {
        // Paused before it began is as good as paused.
        if ((error as DOMException).name !== 'AbortError') throw error;
      }
    },
    pause: () => audio.pause(),
    stop,
    position: () => audio.currentTime,
    // The length of what a browser has recorded is infinite until it has been played.
    duration: () => (Number.isFinite(audio.duration) ? audio.duration : 0),
    release() {
      audio.onloadedmetadata = audio.onerror = audio.onended = null;
      audio.pause();
      audio.removeAttribute('src');
      audio.load();
    },
  };
}
