/*
 * Plays the socket module for tests. `openSocket` makes a `TestSocket` and appends it to
 * `sockets`, where a test finds the newest through `lastSocket` and acts as the server. `send`
 * keeps the parsed request for the test to inspect, `frames` answers it, and `break` fails the
 * connection. The array is shared by the whole module, so it must be emptied between tests.
 */
import type { Socket, SocketOptions } from '#/platform/socket.types';
import type { AiChatFrame } from './types';

/**
 * The AI service inside a test:
 * `vi.mock('#/platform/socket', () => import('#/features/conversation/testSockets'))`
 */
export const sockets: TestSocket[] = [];

class TestSocket implements Socket {
  isOpen = false;
  isClosed = false;
  request?: Record<string, unknown>;

  constructor(
    readonly address: string,
    readonly options: SocketOptions,
  ) {}

  send(data: string | ArrayBuffer) {
    this.request = JSON.parse(String(data));
  }

  /** Like a real one, it tells later, and of an error too if it was still connecting. */
  close() {
    // Read before the flag falls, since the callback below runs only after `isOpen` is already
    // false.
    const wasOpen = this.isOpen;
    this.isOpen = false;
    this.isClosed = true;
    void Promise.resolve().then(() => (wasOpen ? this.tellClose(1000) : this.break()));
  }

  accept() {
    this.isOpen = true;
    this.options.onOpen?.();
    return this;
  }

  frames(...frames: AiChatFrame[]) {
    // No request yet means `onOpen` has to run first, giving the code under test its chance to
    // send.
    if (!this.request) this.accept();
    for (const frame of frames) this.options.onText?.(JSON.stringify(frame));
    return this;
  }

  break() {
    this.isOpen = false;
    this.isClosed = true;
    this.options.onError?.(new Error('broken'));
    this.tellClose(1006);
  }

  private tellClose(code: number) {
    this.options.onClose?.({ code, reason: '' });
  }
}

export function openSocket(address: string, options: SocketOptions = {}) {
  const socket = new TestSocket(address, options);
  sockets.push(socket);
  return socket;
}

export const lastSocket = () => sockets.at(-1)!;
