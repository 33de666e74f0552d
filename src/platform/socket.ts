import { rawSocket } from './rawSocket';
import type { Socket, SocketOptions } from './socket.types';

export type { Socket, SocketOptions };

const BROKEN = 1006;

/** Opens a websocket that behaves alike on a phone and in a browser. Throws for an address that is none. */
export function openSocket(address: string, options: SocketOptions = {}): Socket {
  const socket = rawSocket(address, options);
  socket.binaryType = 'arraybuffer';

  let hasFailed = false;
  const fail = (event: unknown) => {
    if (hasFailed) return;
    hasFailed = true;
    options.onError?.(event);
  };

  // Android knows a socket only once it is open, and would leave an earlier `close` undone.
  let hangUp: (() => void) | undefined;
  socket.onopen = () => (hangUp ?? options.onOpen)?.();
  socket.onmessage = ({ data }) =>
    typeof data === 'string' ? options.onText?.(data) : options.onBytes?.(data);
  socket.onerror = fail;
  socket.onclose = (event) => {
    // Chromium tells of a broken connection by this code alone; a phone reports an error first.
    if (event.code === BROKEN) fail(event);
    options.onClose?.({ code: event.code, reason: event.reason });
  };

  const isOpen = () => socket.readyState === WebSocket.OPEN;
  return {
    get isOpen() {
      return isOpen();
    },
    send(data) {
      if (isOpen()) socket.send(data);
    },
    close(code = 1000, reason = '') {
      hangUp = () => socket.close(code, reason);
      hangUp();
    },
  };
}
