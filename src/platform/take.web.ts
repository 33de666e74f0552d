/** What a phone records too; some browsers know only formats of their own. */
const mp4 = 'audio/mp4';

export type Take = Awaited<ReturnType<typeof startTake>>;

/** One recording of the browser's microphone, which stays taken until `stop`. */
export async function startTake() {
  const microphone = await navigator.mediaDevices.getUserMedia({ audio: true });
  const free = () => {
    for (const track of microphone.getTracks()) track.stop();
  };

  let recorder: MediaRecorder;
  try {
    recorder = new MediaRecorder(
      microphone,
      MediaRecorder.isTypeSupported(mp4) ? { mimeType: mp4 } : {},
    );
    recorder.start();
  } catch (error) {
    free();
    throw error;
  }
  const parts: Blob[] = [];
  recorder.ondataavailable = ({ data }) => parts.push(data);
  // An unplugged microphone ends the recording before anybody asks.
  const ended = new Promise((resolve) => {
    recorder.onstop = resolve;
  });

  let before = 0;
  let since: number | undefined = Date.now();
  /** In milliseconds, without the pauses. */
  const length = () => before + (since === undefined ? 0 : Date.now() - since);
  function stopCounting() {
    before = length();
    since = undefined;
  }

  return {
    length,
    pause() {
      if (recorder.state === 'recording') recorder.pause();
      stopCounting();
    },
    resume() {
      recorder.resume();
      since ??= Date.now();
    },
    async stop() {
      stopCounting();
      if (recorder.state !== 'inactive') recorder.stop();
      await ended;
      free();
      return new Blob(parts, { type: parts[0]?.type || recorder.mimeType });
    },
  };
}
