import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

/** A phone that refuses goes dark as usual; nothing else depends on it. */
const letSleep = () => {};

/** Keeps the screen on until the returned function is called. `reason` tells holders apart. */
export function keepAwake(reason: string): () => void {
  const held = activateKeepAwakeAsync(reason).catch(letSleep);
  return () => void held.then(() => deactivateKeepAwake(reason)).catch(letSleep);
}
