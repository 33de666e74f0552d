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
  code?: number;
  /** Milliseconds. */
  delay?: number;
  /** The connection breaks. */
  drop?: boolean;
  /** How many requests get it; all when absent. */
  times?: number;
}

/** What a page may get in place of what it asked for. */
export const failures = {
  'got no answer': { status: 500 },
  'was refused': { success: false, content: null, errorMsg: '系统繁忙' },
};

interface SeenRequest {
  method: string;
  path: string;
  query: Json;
  body: unknown;
  headers: Record<string, string>;
  time: number;
}

interface RoomState {
  /** IM accounts. */
  members: string[];
  seatItems: { index: number; status: number; user: string }[];
  queue: { userId: string; type: number }[];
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
  /** Its counsellor answers it, or its follow-up, at once. */
  answerQuestion = (questionId: unknown) => this.call('POST', 'question/answer', { questionId });
  /** So many more counsellors, idle in open rooms. */
  crowd = (count: number) => this.call<{ nicknames: string[] }>('POST', 'crowd', { count });
  reset = () => this.call('POST', 'reset', {});
  requests = (path: string) =>
    this.call<SeenRequest[]>('GET', `requests?path=${encodeURIComponent(path)}`);
  /** Paths that were asked for and that nobody wrote yet. */
  missing = () => this.call<string[]>('GET', 'missing');

  /** Breaks this person's matching socket or sends it a frame, and tells how many they have open. */
  match = (phone: string, steering: { drop?: boolean; frame?: Json } = {}) =>
    this.call<{ sockets: number }>('POST', 'match', { phone, ...steering });
  /** Played people do nothing more by themselves; they stay where they are. */
  still = () => this.setWorld({ played: false });
  /** A call of the voice-room kit as the person with this number. A refusal throws. */
  kit = <T = Json>(phone: string, method: string, params: Json = {}) =>
    this.call<T>('POST', 'line', { phone, method, params });
  /** Breaks this person's line; somebody who is played drops out of their room. */
  drop = (phone: string) => this.call('POST', 'line', { phone, drop: true });
  /** A private text of the person with this number to an IM account. A refusal throws. */
  write = (phone: string, sessionId: string, text: string) =>
    this.kit(phone, 'imSend', { sessionId, body: { kind: 'text', text } });
  /** A notice for this person: the fields of its card, and `sessionId` unless it is a system notice. */
  notice = (phone: string, notice: Json) => this.call<Json>('POST', 'line', { phone, notice });
  /** A message of the server into a room. */
  message = (liveId: string, type: string, ext?: Json) =>
    this.call('POST', 'line', { liveId, message: { type, ext } });
  /** Moves the clock of the link that runs in a room. */
  skip = (liveId: string, seconds: number) => this.call('POST', 'line', { liveId, skip: seconds });
  /** Who is in a room, on its seats and in its queue. */
  room = (liveId: string) => this.call<RoomState>('POST', 'line', { liveId });

  /** Posts to one of the services "/lumi-…" as this person and gives the content. A refusal throws. */
  async post<T = Json>(phone: string, path: string, body: Json = {}) {
    const { userId } = await this.state(phone);
    const reply = await fetch(this.address + path, {
      method: 'POST',
      headers: { 'content-type': 'application/json', 'lumi-userid': String(userId) },
      body: JSON.stringify(body),
    });
    const { success, content, errorMsg } = await reply.json();
    if (!success) throw new Error(`${path}: ${errorMsg}`);
    return content as T;
  }

  /** Opens a room for this counsellor, with nobody in it yet, and gives its id. */
  async createLive(phone: string, title = '今晚聊聊心事') {
    const settings = { title, labelOfLive: '情感', announcementText: '请遵守直播间管理规范' };
    return (await this.post<{ liveId: string }>(phone, '/lumi-live/live/createLive', settings))
      .liveId;
  }

  /** Brings somebody without a phone into a room. */
  enter = (phone: string, liveId: string) =>
    this.kit(phone, 'joinRoom', { params: { roomUuid: liveId } });

  /** Queues somebody who is in the room, and asks for the seat when it is their turn. */
  async apply(phone: string, liveId: string, { anonymous = false } = {}) {
    const application = { liveId, microphoneType: anonymous ? 2 : 1 };
    const turn = await this.post<number>(phone, '/lumi-live/live/micro/upper', application);
    if (turn === 1) await this.kit(phone, 'submitSeatRequest', { seatIndex: anonymous ? 2 : 3 });
  }

  /** A chat text, or another message of a room's member. */
  say = (phone: string, ext: string | Json, type = 'text') =>
    this.kit(phone, 'sendTextMessage', {
      content: JSON.stringify({ type, ext: typeof ext === 'string' ? { text: ext } : ext }),
    });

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
