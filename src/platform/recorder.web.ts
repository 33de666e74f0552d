import { requestPermission } from './permissions.web';
import type { Rationale, Recorder } from './recorder';

export type { Rationale, Recorder };

export const requestAndroidMicrophone = async (_rationale: Rationale) =>
  (await requestPermission('microphone')) === 'granted';

/** The last recording of each name, as an object address. */
const files = new Map<string, string>();

export const recordingPath = (name: string) => files.get(name) ?? '';

export const fileExists = async (path: string) => [...files.values()].includes(path);

/** What a phone records too; some browsers know only formats of their own. */
const mp4 = 'audio/mp4';

export async function startRecorder(
  name: string,
  onProgress: (length: number) => void,
): Promise<Recorder> {
  const microphone = await navigator.mediaDevices.getUserMedia({ audio: true });
  const recorder = new MediaRecorder(
    microphone,
    MediaRecorder.isTypeSupported(mp4) ? { mimeType: mp4 } : {},
  );
  const parts: Blob[] = [];
  recorder.ondataavailable = ({ data }) => parts.push(data);
  recorder.start();
  const start = Date.now();
  const timer = setInterval(() => onProgress(Date.now() - start), 100);

  return {
    async stop() {
      clearInterval(timer);
      const ended = new Promise((resolve) => {
        recorder.onstop = resolve;
      });
      recorder.stop();
      await ended;
      for (const track of microphone.getTracks()) track.stop();

      const sound = URL.createObjectURL(new Blob(parts, { type: recorder.mimeType }));
      URL.revokeObjectURL(recordingPath(name));
      files.set(name, sound);
      return sound;
    },
  };
}
