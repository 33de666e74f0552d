import type { SocketOptions } from './socket.types';

export function rawSocket(address: string, { headers = {}, protocols }: SocketOptions) {
  const url = new URL(address);
  for (const [name, value] of Object.entries(headers)) url.searchParams.set(name, value);
  // A browser throws at a subprotocol with "=", a blank or a bracket in it.
  return new WebSocket(url.href, protocols?.map(encode));
}

const encode = (protocol: string) =>
  encodeURIComponent(protocol).replaceAll('(', '%28').replaceAll(')', '%29');
