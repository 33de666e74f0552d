type Json = Record<string, unknown>;

/** A reply that the sandbox gives instead of its own. */
export interface Answer {
  /** Any when absent. */
  method?: string;
  path: string;
  status?: number;
  /** The whole reply; `content`, `success` and `errorMsg` change parts of the usual one. */
  body?: unknown;
  content?: unknown;
  success?: boolean;
  errorMsg?: string;
  /** Milliseconds. */
  delay?: number;
  /** The connection breaks. */
  drop?: boolean;
  /** How many requests get it; all when absent. */
  times?: number;
}

interface SeenRequest {
  method: string;
  path: string;
  query: Json;
  body: unknown;
  headers: Record<string, string>;
  time: number;
}

/** Steers a local backend from outside. */
export class Sandbox {
  constructor(readonly address: string) {}

  answer = (answer: Answer) => this.call('POST', 'answer', answer);
  /** The data of the person with this number. */
  state = (phone: string) => this.call<Json>('GET', `state?phone=${phone}`);
  setState = (change: { phone: string } & Json) => this.call('POST', 'state', change);
  /** Changes what belongs to nobody, or to everybody. */
  setWorld = (change: Json) => this.call('POST', 'state', change);
  /** A paid question of the person with this number; the rest are fields of its record. */
  question = (question: { phone: string } & Json) => this.call<Json>('POST', 'question', question);
  reset = () => this.call('POST', 'reset', {});
  requests = (path: string) =>
    this.call<SeenRequest[]>('GET', `requests?path=${encodeURIComponent(path)}`);
  /** Paths that were asked for and that nobody wrote yet. */
  missing = () => this.call<string[]>('GET', 'missing');

  private async call<T>(method: string, path: string, body?: Json | Answer) {
    const reply = await fetch(`${this.address}/_sandbox/${path}`, {
      method,
      ...(body && {
        headers: { 'content-type': 'application/json' },
        body: JSON.stringify(body),
      }),
    });
    if (!reply.ok) throw new Error(`/_sandbox/${path}: ${reply.status} ${await reply.text()}`);
    return (await reply.json()) as T;
  }
}
