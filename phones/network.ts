/** From `environment.js`: the sandbox's port, and Node's own `fetch`. */
export const outside: { port: number; fetch: typeof fetch } = Reflect.get(globalThis, 'outside');

/** How many requests wait for their answer, and when the last one got it. */
export const traffic = { waiting: 0, lastAnswer: 0 };

interface RequestInit {
  method: string;
  headers: [string, string][];
}

/** The native half of Expo's `fetch`, which the preset leaves empty. */
export class NativeRequest {
  private readonly end = new AbortController();

  constructor(private readonly response: object) {}

  async start(url: string, { method, headers }: RequestInit, body: Uint8Array<ArrayBuffer> | null) {
    traffic.waiting += 1;
    try {
      this.fill(await outside.fetch(url, { method, headers, body, signal: this.end.signal }));
    } finally {
      traffic.waiting -= 1;
      traffic.lastAnswer = Date.now();
    }
  }

  cancel() {
    this.end.abort();
  }

  private fill(reply: Response) {
    const { status, statusText, url, redirected } = reply;
    const _rawHeaders: [string, string][] = [];
    reply.headers.forEach((value, name) => void _rawHeaders.push([name, value]));
    // The response has getters of these names, which an assignment would not get past.
    for (const [name, value] of Object.entries({
      status,
      statusText,
      url,
      redirected,
      _rawHeaders,
    }))
      Object.defineProperty(this.response, name, { value });
    replies.set(this.response, reply);
  }
}

const replies = new WeakMap<object, Response>();

/** How a response reads its body. A stream arrives in one piece. */
export const bodyReaders = {
  text(this: object) {
    return replies.get(this)!.text();
  },
  arrayBuffer(this: object) {
    return replies.get(this)!.arrayBuffer();
  },
  async startStreaming(this: object) {
    return new Uint8Array(await replies.get(this)!.arrayBuffer());
  },
};
