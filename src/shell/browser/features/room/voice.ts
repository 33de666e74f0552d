const RATE = 16_000;
/** 100 ms. */
const FRAME = 1600;
/** In seconds: so long a voice waits for frames that are a little late, and so far it may lag at most. */
const CUSHION = 0.08;
const MOST_LAG = 0.6;

/** Runs beside the page, where a busy screen does not cut the sound. */
const framer = `registerProcessor('framer', class extends AudioWorkletProcessor {
  frame = new Int16Array(${FRAME});
  filled = 0;
  process([[samples = []]]) {
    for (const sample of samples) {
      this.frame[this.filled++] = Math.max(-1, Math.min(1, sample)) * 32767;
      if (this.filled < ${FRAME}) continue;
      this.port.postMessage(this.frame.slice().buffer);
      this.filled = 0;
    }
    return true;
  }
});`;

/** A browser lets a page sound, and listen, only once somebody has touched it. */
function newContext() {
  const context = new AudioContext({ sampleRate: RATE });
  const ended = new AbortController();
  for (const gesture of ['pointerup', 'keyup']) {
    addEventListener(gesture, () => context.resume(), { capture: true, signal: ended.signal });
  }
  const close = () => {
    ended.abort();
    context.close();
  };
  return { context, close };
}

/** `ends` tells for each seat when what it has said so far will have been played. */
let speaker: (ReturnType<typeof newContext> & { ends: Map<number, number> }) | undefined;

/** The first sample of a frame is the number of the seat it comes from. */
export function playVoice(frame: ArrayBuffer) {
  speaker ??= { ...newContext(), ends: new Map() };
  const { context, ends } = speaker;
  if (context.state !== 'running') return;

  const marked = new Int16Array(frame);
  const [seat, samples] = [marked[0]!, marked.subarray(1)];
  const due = ends.get(seat) ?? 0;
  if (due > context.currentTime + MOST_LAG) return;
  const start = due > context.currentTime ? due : context.currentTime + CUSHION;

  const buffer = context.createBuffer(1, samples.length, RATE);
  buffer.getChannelData(0).set(Float32Array.from(samples, (sample) => sample / 32_768));
  const source = new AudioBufferSourceNode(context, { buffer });
  source.connect(context.destination);
  source.start(start);
  ends.set(seat, start + buffer.duration);
}

export function stopVoices() {
  speaker?.close();
  speaker = undefined;
}

let microphone: AbortController | undefined;

async function record(signal: AbortSignal, send: (frame: ArrayBuffer) => void) {
  const stream = await navigator.mediaDevices.getUserMedia({
    // Two phones in one window would hear themselves through each other.
    audio: { echoCancellation: true, channelCount: 1 },
  });
  const { context, close } = newContext();
  const stop = () => {
    for (const track of stream.getTracks()) track.stop();
    close();
  };
  if (signal.aborted) return stop();
  signal.addEventListener('abort', stop);

  const script = URL.createObjectURL(new Blob([framer], { type: 'text/javascript' }));
  await context.audioWorklet.addModule(script).finally(() => URL.revokeObjectURL(script));
  if (signal.aborted) return;
  const node = new AudioWorkletNode(context, 'framer', { numberOfOutputs: 0 });
  node.port.onmessage = ({ data }) => signal.aborted || send(data);
  context.createMediaStreamSource(stream).connect(node);
}

export function openMicrophone(send: (frame: ArrayBuffer) => void) {
  if (microphone) return;
  microphone = new AbortController();
  // Without a real microphone the phone is silent, and everything else goes on.
  record(microphone.signal, send).catch((error) => console.warn('Microphone', error));
}

export function closeMicrophone() {
  microphone?.abort();
  microphone = undefined;
}
