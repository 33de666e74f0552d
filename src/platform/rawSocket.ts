import type { SocketOptions } from './socket.types';

/** A phone's websocket takes a third argument that the browser's types don't know. */
const PhoneSocket = WebSocket as unknown as new (
  address: string,
  protocols: string[] | undefined,
  options: Pick<SocketOptions, 'headers'>,
) => WebSocket;

export const rawSocket = (address: string, { headers, protocols }: SocketOptions) =>
  new PhoneSocket(address, protocols, { headers });
