/*
 * Runs the sandbox inside a test, with phones that speak over an imitation of a socket. The state
 * is made anew before each test and shared by the phones, so a phone can only be built while a
 * test is running. What a phone writes is emitted as a socket message, and what comes back is
 * gathered in its frames and audio for the test to look at. Time stands still until a test moves
 * it on.
 */
import { EventEmitter } from 'node:events';
import type { WebSocket } from '@fastify/websocket';
import { afterEach, beforeEach, vi } from 'vitest';
import { areas } from '../routes';
import type { Call } from '../server/area';
import { acceptLine } from '../server/line';
import { State } from '../server/state';
import { tokens } from '../world/login';

/**
 * An import of this is a live binding: it follows the reassignment before each test, whereas a
 * copy made outside a test would not.
 */
export let state: State;

/** Each test gets a running sandbox without a server, on a clock of its own. */
export function runHub({ played }: { played: boolean }) {
  beforeEach(() => {
    // Comes before the state is made and started, so that its timers and times belong to the fake
    // clock.
    vi.useFakeTimers();
    state = new State(areas);
    state.world.played = played;
    state.start();
  });
  afterEach(() => {
    state.stop();
    vi.useRealTimers();
  });
}

/**
 * The async variant lets promises settle between timers. A value of 1.5 moves the clock by 1500
 * ms.
 */
export const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);

type Json = Record<string, unknown>;

/**
 * An answer carries the id of its call with a result or an error; a callback carries a method and
 * params instead.
 */
interface Frame {
  id?: number;
  method?: string;
  params?: Json;
  result?: Json;
  error?: { code: string; message: string };
}

/** A phone at its line. */
export class TestPhone {
  frames: Frame[] = [];
  audio: Buffer[] = [];
  isCut = false;
  readonly person;
  readonly account: string;
  private readonly socket = new EventEmitter();

  constructor(number: string, token?: string) {
    this.person = state.byPhone(number)[0]!;
    const { yxUserId, imToken } = tokens(this.person);
    this.account = yxUserId;
    const wire = {
      bufferedAmount: 0,
      send: (data: string | Buffer) =>
        typeof data === 'string' ? this.frames.push(JSON.parse(data)) : this.audio.push(data),
      terminate: () => {
        this.isCut = true;
      },
    };
    const services = areas.flatMap((area) => area.line ?? []);
    acceptLine(
      state,
      Object.assign(this.socket, wire) as unknown as WebSocket,
      'http://here',
      services,
    );
    // Comes after acceptLine, because an emit reaches only listeners that are already attached. A
    // refused login does not throw here: its error stays in the frames, where a test with a wrong
    // token can find it.
    this.ask('login', { account: yxUserId, token: token ?? imToken });
  }

  /**
   * The last argument is the flag by which ws tells binary messages from text.
   */
  write = (data: string | Buffer) =>
    this.socket.emit('message', Buffer.from(data), typeof data !== 'string');

  ask(method: string, params: Json = {}) {
    // Counted from all frames received, callbacks too, so ids may skip: after four frames the next
    // is 5. The answer is looked up as soon as the emit returns, so a method has to answer
    // synchronously.
    const id = this.frames.length + 1;
    this.write(JSON.stringify({ id, method, params }));
    return this.frames.findLast((frame) => frame.id === id)!;
  }

  /** A refusal throws. */
  call(method: string, params?: Json) {
    const { result, error } = this.ask(method, params);
    if (error) throw new Error(`${method}: ${error.message}`);
    return result!;
  }

  /** One of the HTTP paths; the fields are its body and its query. */
  http<Content = Json>(path: string, fields: Json = {}) {
    // The first route whose path ends this way is taken, so the tail must be long enough to tell
    // it from the others.
    const route = areas
      .flatMap((area) => area.routes ?? [])
      .find((one) => one.path.endsWith(path))!;
    // The same fields serve as body and query, whichever the route reads.
    const call = { state, person: this.person, body: fields, query: fields, headers: {} };
    return route.answer(call as Call<never>) as Content;
  }

  join(liveId: string) {
    this.call('joinRoom', { params: { roomUuid: liveId, role: 'host' } });
    return this;
  }

  say = (type: string, ext: Json) =>
    this.call('sendTextMessage', { content: JSON.stringify({ type, ext }) });

  /**
   * Leaves isCut alone, which tells only of a line ended from the other side.
   */
  breakLine = () => this.socket.emit('close');

  heard = (method: string) =>
    this.frames.filter((frame) => frame.method === method).map(({ params }) => params!);

  /** The payloads of the room's messages of one type. */
  messages = (type: string) =>
    this.heard('onReceiveTextMessage')
      .map(({ message }) => JSON.parse((message as { text: string }).text))
      .filter((message) => message.type === type)
      .map(({ ext }) => ext as Json);

  /** Who is on the seats 1 to 3. */
  seats = () => (this.call('getSeatInfo').seatItems as { user: string }[]).map(({ user }) => user);
}

/** 青禾 on air, on her seat. */
export function goLive() {
  const host = new TestPhone('13800000004');
  const { liveId } = host.http<{ liveId: string }>('/createLive', { title: '夜谈' });
  host.join(liveId).call('submitSeatRequest', { seatIndex: 1 });

  // The application comes first, since a seat request from outside the queue is refused. Type and
  // seat are numbered differently: anonymous is type 2 on seat 2, public is type 1 on seat 3.
  const seat = (guest: TestPhone, { anonymous = false, couponId = '' } = {}) => {
    guest.http('/micro/upper', { liveId, microphoneType: anonymous ? 2 : 1, couponId });
    guest.call('submitSeatRequest', { seatIndex: anonymous ? 2 : 3 });
    host.call('approveSeatRequest', { account: guest.account });
  };
  return { host, liveId, seat, enter: (number: string) => new TestPhone(number).join(liveId) };
}
