/** Something that the page has set going and not ended. */
export interface Running {
  kind: 'microphone' | 'player' | 'socket' | 'interval' | 'timeout';
  /** What it is, and the place in the scripts that began it. */
  what: string;
}

declare global {
  interface Window {
    running: () => Running[];
  }
}

/** Runs in the page before its own scripts, and gives it `window.running`. */
export function watchWhatRuns() {
  const begun = new Map<unknown, Running & { isOn: () => boolean }>();
  const note = (key: unknown, kind: Running['kind'], what: string, isOn = () => true) => {
    const callers = new Error().stack?.match(/[^/]+\.js:\d+:\d+/g) ?? [];
    // A saved picture's address is freed later by the played shell, which belongs to no user.
    if (what.includes('revokeObjectURL')) return;
    // The test's own waits have no script.
    if (callers.length || kind === 'microphone')
      begun.set(key, { kind, what: `${what} at ${callers.slice(0, 3).join(' < ')}`, isOn });
  };
  window.running = () =>
    [...begun.values()].filter(({ isOn }) => isOn()).map(({ kind, what }) => ({ kind, what }));

  const { setTimeout, setInterval, clearTimeout } = window as Window;
  const told = (task: () => void, ms = 0) => `${ms} ms, ${String(task).slice(0, 100)}`;
  const clear = (timer?: number) => {
    begun.delete(timer);
    clearTimeout(timer);
  };
  Object.assign(window, {
    setTimeout(task: (...args: unknown[]) => void, ms?: number, ...args: unknown[]) {
      const timer = setTimeout(() => {
        begun.delete(timer);
        task(...args);
      }, ms);
      note(timer, 'timeout', told(task, ms));
      return timer;
    },
    setInterval(task: () => void, ms?: number, ...args: unknown[]) {
      const timer = setInterval(task, ms, ...args);
      note(timer, 'interval', told(task, ms));
      return timer;
    },
    clearTimeout: clear,
    clearInterval: clear,
  });

  window.WebSocket = class extends WebSocket {
    constructor(address: string | URL, protocols?: string | string[]) {
      super(address, protocols);
      note(this, 'socket', new URL(address).pathname, () => this.readyState <= this.OPEN);
    }
  };
  window.AudioContext = class extends AudioContext {
    constructor(options?: AudioContextOptions) {
      super(options);
      note(this, 'player', 'voices', () => this.state !== 'closed');
    }
  };

  const { play } = HTMLMediaElement.prototype;
  HTMLMediaElement.prototype.play = function () {
    note(this, 'player', this.src, () => !this.paused && !this.error);
    return play.call(this);
  };

  const { getUserMedia } = MediaDevices.prototype;
  MediaDevices.prototype.getUserMedia = async function (wish) {
    const stream = await getUserMedia.call(this, wish);
    for (const track of stream.getTracks())
      note(track, 'microphone', track.label, () => track.readyState === 'live');
    return stream;
  };
}
