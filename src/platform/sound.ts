import type { AudioSource } from 'expo-audio';
import { makeAudible } from './audio';
import { loadClip } from './clip';

/** A sound that starts over whenever it ends. */
export interface Loop {
  /** From the beginning. */
  play(): Promise<void>;
  stop(): void;
  release(): void;
}

export async function loadLoop(source: AudioSource): Promise<Loop> {
  const clip = loadClip(source, true);
  try {
    await clip.loaded;
    // Music loads at each start: what sounds first may do so beside a live room, too late for this.
    await makeAudible();
  } catch (error) {
    clip.release();
    throw error;
  }
  return clip;
}
