import { sandboxOrigin } from '#/platform/origin';
import { openSocket, type Socket } from '#/platform/socket';
import type { Params } from '../contract';
import { emit } from './events';

/**
 * The one websocket from this phone to the sandbox. It carries what the kits of a real phone would:
 * room events and voices, chat messages, pushes.
 */

interface Login {
  account: string;
  token: string;
}

interface Frame {
  id?: number;
  result?: unknown;
  error?: { code: string; message: string };
  channel?: 'room' | 'im' | 'push';
  method: string;
  params: Params;
}

/** How a played kit listens to its channel. */
interface Listener {
  event(method: string, params: Params): void;
  audio?(frame: ArrayBuffer): void;
  /** The sandbox has taken the login, also after a break. */
  opened?(): void;
  /** The line is gone: broken, or closed by a logout. */
  gone?(isBroken: boolean): void;
}

const listeners: Partial<Record<NonNullable<Frame['channel']>, Listener>> = {
  push: { event: emit },
};

export function listen(channel: 'room' | 'im', listener: Listener) {
  listeners[channel] = listener;
}

export const refusal = (code: string, message: string) =>
  Object.assign(new Error(message), { code });

const BAD_LOGIN = '401';
const noNetwork = () => refusal('-1', '网络连接已断开');

let login: Login | undefined;
/** `ready` settles once the sandbox has answered the login. */
let current: { socket: Socket; ready: Promise<unknown> } | undefined;
let failures = 0;
let retry: ReturnType<typeof setTimeout> | undefined;

let lastId = 0;
const waiting = new Map<number, { resolve(result: unknown): void; reject(error: Error): void }>();

const replyTo = (id: number) =>
  new Promise((resolve, reject) => waiting.set(id, { resolve, reject }));

function receive({ id, result, error, channel, method, params }: Frame) {
  if (channel) return listeners[channel]?.event(method, params);
  const call = waiting.get(id!);
  waiting.delete(id!);
  if (error) call?.reject(refusal(error.code, error.message));
  else call?.resolve(result);
}

function hangUp(isBroken: boolean) {
  clearTimeout(retry);
  if (!current) return;
  current.socket.close();
  current = undefined;
  for (const call of waiting.values()) call.reject(noNetwork());
  waiting.clear();
  for (const listener of Object.values(listeners)) listener.gone?.(isBroken);
}

function connect(params: Login) {
  clearTimeout(retry);
  const id = ++lastId;
  const isCurrent = () => current?.socket === socket;
  const socket: Socket = openSocket(`${sandboxOrigin().replace(/^http/, 'ws')}/line`, {
    onOpen: () => socket.send(JSON.stringify({ id, method: 'login', params })),
    onText: (text) => isCurrent() && receive(JSON.parse(text)),
    onBytes: (frame) => isCurrent() && listeners.room?.audio?.(frame),
    onClose() {
      if (!isCurrent()) return;
      hangUp(true);
      retry = setTimeout(() => connect(params), Math.min(500 * 2 ** failures++, 10_000));
    },
  });
  const ready = replyTo(id);
  ready.then(
    () => {
      failures = 0;
      for (const listener of Object.values(listeners)) listener.opened?.();
    },
    ({ code }) => code === BAD_LOGIN && isCurrent() && close(),
  );
  current = { socket, ready };
  return current;
}

/** From now on the line is kept open for this account. */
export function open(next: Login) {
  if (login?.account === next.account && login.token === next.token) return;
  close();
  login = next;
  connect(next);
}

export function close() {
  login = undefined;
  failures = 0;
  hangUp(false);
}

/** Rejects with `{code, message}`. A line that waits to be reopened is tried at once. */
export async function call<Result>(method: string, params: object = {}) {
  if (!login) throw refusal(BAD_LOGIN, '尚未登录');
  const used = current ?? connect(login);
  await used.ready;
  if (used !== current) throw noNetwork();
  const id = ++lastId;
  used.socket.send(JSON.stringify({ id, method, params }));
  return replyTo(id) as Promise<Result>;
}

export const sendAudio = (frame: ArrayBuffer) => current?.socket.send(frame);
