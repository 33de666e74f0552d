import {
  type AudioPlayer,
  type AudioPlayerOptions,
  type AudioSource,
  createAudioPlayer,
  setAudioModeAsync,
} from 'expo-audio';
import { isAudioHeld } from './heldAudio';

/** Otherwise a pause on an iPhone also ends the sound of a live room: they share one session. */
export const openPlayer = (source: AudioSource, options?: AudioPlayerOptions) =>
  createAudioPlayer(source, { ...options, keepAudioSessionActive: true });

/**
 * Sounds are heard although the phone is on silent, and beside those of others: unless it is told,
 * Android takes the sound from them.
 */
export const audible = { playsInSilentMode: true, interruptionMode: 'mixWithOthers' } as const;

/** Whoever holds the sound, as a live room does, has set it up already. */
export async function makeAudible() {
  if (!isAudioHeld()) await setAudioModeAsync(audible);
}

/** For good: no call may follow. Only `release` frees the decoder. */
export function closePlayer(player: AudioPlayer) {
  player.pause();
  player.remove();
  player.release();
}
