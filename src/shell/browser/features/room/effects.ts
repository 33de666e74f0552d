import type { Params } from '../../../contract';

const playing = new Map<unknown, HTMLAudioElement>();

export function stopEffect({ effectId }: Params) {
  playing.get(effectId)?.pause();
  playing.delete(effectId);
}

export function stopEffects() {
  for (const effectId of playing.keys()) stopEffect({ effectId });
}

export function playEffect({ effectId, option }: Params) {
  const { path, loopCount } = option as { path: string; loopCount: number };
  stopEffect({ effectId });
  const audio = new Audio(path);
  audio.loop = loopCount < 0;
  playing.set(effectId, audio);
  // A page that nobody has touched may not sound, and a signal that comes late means nothing.
  audio.play().catch(() => {});
}
