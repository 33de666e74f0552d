/*
 * Records through `startTake` and keeps each finished recording as an object address under its
 * name. Paths and existence are answered from that map, which lasts only as long as the page.
 */
import { requestPermission } from './permissions.web';
import type { Rationale, Recorder } from './recorder';
import { startTake } from './take.web';

export type { Rationale, Recorder };

export const requestAndroidMicrophone = async (_rationale: Rationale) =>
  (await requestPermission('microphone')) === 'granted';

/** The last recording of each name, as an object address. */
const files = new Map<string, string>();

export const recordingPath = (name: string) => files.get(name) ?? '';

export const fileExists = async (path: string) => [...files.values()].includes(path);

export async function startRecorder(
  name: string,
  onProgress: (length: number) => void,
): Promise<Recorder> {
  const take = await startTake();
  const timer = setInterval(() => onProgress(take.length()), 100);

  return {
    async stop() {
      clearInterval(timer);
      const sound = URL.createObjectURL(await take.stop());
      // Frees the last recording of this name; must come before `files.set`, or the new one would
      // be revoked.
      URL.revokeObjectURL(recordingPath(name));
      files.set(name, sound);
      return sound;
    },
  };
}
