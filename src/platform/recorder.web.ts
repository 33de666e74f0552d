import type { Recorder, Recording } from './recorder';

export type { Recorder, Recording };

export async function startRecorder(): Promise<Recorder> {
  const microphone = await navigator.mediaDevices.getUserMedia({ audio: true });
  const recorder = new MediaRecorder(microphone);
  const parts: Blob[] = [];
  recorder.ondataavailable = ({ data }) => parts.push(data);

  let recorded = 0;
  let runningSince = Date.now();
  const halt = () => {
    if (recorder.state === 'recording') recorded += Date.now() - runningSince;
  };
  recorder.start();

  return {
    pause() {
      halt();
      recorder.pause();
    },
    resume() {
      runningSince = Date.now();
      recorder.resume();
    },
    async stop() {
      halt();
      const ended = new Promise((resolve) => {
        recorder.onstop = resolve;
      });
      recorder.stop();
      await ended;
      for (const track of microphone.getTracks()) track.stop();
      const sound = new Blob(parts, { type: recorder.mimeType });
      return { uri: URL.createObjectURL(sound), duration: recorded };
    },
  };
}
