/**
 * Types an imported .mp3 file as a source that expo-audio accepts.
 */
declare module '*.mp3' {
  import type { AudioSource } from 'expo-audio';

  const sound: AudioSource;
  export default sound;
}
