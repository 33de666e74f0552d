/*
 * Builds the player that `device.ts` hands out for `createAudioPlayer`. States go from `tell` to
 * the listeners, while `play` and `pause` only count their calls. A proxy around it all makes use
 * after release fail at once.
 */
import { jest } from '@jest/globals';
import type { AudioPlayerOptions, AudioStatus } from 'expo-audio';

type Hear = (status: Partial<AudioStatus>) => void;

/** How an audio player takes what is asked of it. A test sends its states by `tell`. */
export function playedPlayer(_source: unknown, options: AudioPlayerOptions = {}) {
  if (!options.keepAudioSessionActive)
    console.error('This player would end the sound of a live room: keepAudioSessionActive');
  const listeners = new Set<Hear>();
  const player = {
    isReleased: false,
    isLoaded: false,
    currentTime: 0,
    duration: 0,
    play: jest.fn(),
    pause: jest.fn(),
    seekTo: async () => {},
    remove() {},
    release() {
      player.isReleased = true;
    },
    // The event name is ignored: each listener hears each state.
    addListener(_event: string, hear: Hear) {
      listeners.add(hear);
      return { remove: () => listeners.delete(hear) };
    },
    // Passes the state on without storing it, so `isLoaded` on the player itself stays false.
    tell(status: Partial<AudioStatus>) {
      for (const hear of listeners) hear(status);
    },
  };
  return new Proxy(player, {
    get(all, name) {
      if (all.isReleased && name !== 'isReleased')
        throw new Error(`The player was released before "${String(name)}"`);
      return Reflect.get(all, name);
    },
  });
}
