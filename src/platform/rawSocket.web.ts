import type { SocketOptions } from './socket.types';

export function rawSocket(address: string, { headers = {}, protocols }: SocketOptions) {
  const url = new URL(address);
  for (const [name, value] of Object.entries(headers)) url.searchParams.set(name, value);
  return new WebSocket(url.href, protocols);
}
