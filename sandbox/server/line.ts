import type { WebSocket } from '@fastify/websocket';
import { byImAccount, tokens } from '../world/login';
import { type Area, Refusal, refuse, withHost } from './area';
import { beside, type Person, type State } from './state';

/** "push" carries any event of the shell. */
export type Channel = 'room' | 'im' | 'push';

/** Whoever takes part: a phone at its line, or somebody who is played. */
export interface Peer {
  readonly userId: string;
  readonly isPhone: boolean;
  send(channel: Channel, method: string, params: object): void;
  sendAudio?(frame: Buffer): void;
  /** Holds back what is sent until the running call has its reply. */
  replyFirst?(): void;
}

export interface LineCall {
  state: State;
  peer: Peer;
  /** As they were sent: nothing in them has been checked. */
  params: Record<string, unknown>;
}

/** One feature's share of the line. A method ends with `refuse()` like any answer. */
export interface LineService {
  methods: Record<string, (call: LineCall) => unknown>;
  audio?: (state: State, peer: Peer, frame: Buffer) => void;
  closed?: (state: State, peer: Peer) => void;
}

const openLines = beside(() => new Set<Line>());

/** The websocket of one phone in a browser. It carries what the kits of a real phone would. */
class Line implements Peer {
  readonly isPhone = true;
  /** Empty until the phone has said who it is. */
  userId = '';
  private held?: object[];
  private isCut = false;

  constructor(
    private readonly state: State,
    private readonly socket: WebSocket,
    private readonly origin: string,
    private readonly services: LineService[],
  ) {}

  send(channel: Channel, method: string, params: object) {
    const frame = { channel, method, params };
    if (this.held) this.held.push(frame);
    else this.write(frame);
  }

  sendAudio(frame: Buffer) {
    // Who falls behind misses a moment, rather than hearing everything late.
    if (this.socket.bufferedAmount < 10 * frame.length) this.socket.send(frame);
  }

  replyFirst() {
    this.held ??= [];
  }

  cut() {
    if (this.isCut) return;
    this.isCut = true;
    openLines(this.state).delete(this);
    this.socket.terminate();
    for (const service of this.services) service.closed?.(this.state, this);
    this.state.keep();
  }

  receive(data: Buffer, isBinary: boolean) {
    if (this.isCut) return;
    if (isBinary) {
      for (const service of this.services) service.audio?.(this.state, this, data);
      return;
    }
    const { id, method, params } = recordIn(String(data));
    const reply = this.answer(String(method), Object(params));
    for (const frame of [{ id, ...reply }, ...(this.held ?? [])]) this.write(frame);
    this.held = undefined;
    this.state.keep();
  }

  private answer(method: string, params: LineCall['params']) {
    try {
      if (method === 'login') return { result: this.logIn(params) };
      if (!this.userId) refuse('尚未登录', 401);
      const service =
        this.services.find(({ methods }) => Object.hasOwn(methods, method)) ??
        refuse(`${method} 还没有写`, 404);
      return { result: service.methods[method]!({ state: this.state, peer: this, params }) ?? {} };
    } catch (error) {
      if (!(error instanceof Refusal)) console.error(`The line failed at ${method}:`, error);
      const { code = 400, message } = error as Refusal;
      return { error: { code: String(code), message } };
    }
  }

  private logIn({ account, token }: LineCall['params']) {
    const person = byImAccount(this.state, account);
    if (this.userId || !person || tokens(person).imToken !== token) refuse('账号或密码错误', 401);
    this.userId = person.userId;
    return {};
  }

  private write(frame: object) {
    if (!this.isCut) this.socket.send(withHost(JSON.stringify(frame), this.origin));
  }
}

/** The record in a JSON text; an empty one for anything else. */
export function recordIn(text: unknown): Record<string, unknown> {
  try {
    return Object(JSON.parse(String(text)));
  } catch {
    return {};
  }
}

export function acceptLine(
  state: State,
  socket: WebSocket,
  origin: string,
  services: LineService[],
) {
  const line = new Line(state, socket, origin, services);
  openLines(state).add(line);
  socket.on('message', (data, isBinary) => line.receive(data as Buffer, isBinary));
  socket.on('close', () => line.cut());
}

export const linesOf = (state: State, { userId }: Pick<Person, 'userId'>) =>
  [...openLines(state)].filter((line) => line.userId === userId);

/** Everybody whose phone is connected. */
export const peopleOnline = (state: State) =>
  [...openLines(state)].flatMap(({ userId }) => state.byId(userId) ?? []);

/** To every phone of this person that is connected. */
export function sendTo(state: State, person: Person, ...frame: Parameters<Peer['send']>) {
  for (const line of linesOf(state, person)) line.send(...frame);
}

export const lines: Area = {
  start: (state) => () => {
    for (const line of openLines(state)) line.cut();
  },
};
