import type { IncomingMessage } from 'node:http';

const header = 'sec-websocket-protocol';

const firstOffered = new WeakMap<IncomingMessage, string>();

/**
 * Phones offer subprotocols such as "lumi-brand=x", which the socket library refuses for their "=".
 * It gets to see them percent-encoded, as a browser sends them.
 */
export function encodeSubprotocols(request: IncomingMessage) {
  const offered = request.headers[header]?.split(',').map((value) => value.trim());
  if (!offered) return;
  firstOffered.set(request, offered[0]!);
  const encoded = (letter: string) => `%${letter.charCodeAt(0).toString(16).toUpperCase()}`;
  request.headers[header] = offered.map((value) => value.replace(/[^\w%.-]/g, encoded)).join(', ');
}

/** A client accepts only one of its own values, spelt as it spelt it. */
export const chooseSubprotocol = (_: unknown, request: IncomingMessage) =>
  firstOffered.get(request) ?? false;
