import type { Params } from '#/shell/contract';
import type { TransportError } from './types';

export interface HttpCall {
  /** Path under the server's address. */
  url: string;
  method?: string;
  /** A record goes out as JSON; a text is JSON already. */
  data?: object | string;
  /** The query; absent and null values are left out. */
  params?: Params;
  headers?: HeadersInit;
  /** In milliseconds, until the whole reply is here. */
  timeout: number;
}

export interface HttpReply<Body = unknown> {
  status: number;
  headers: Headers;
  /** Parsed when it is JSON, else the text. */
  data: Body;
}

/** One request to one server. Whatever goes wrong on the way rejects as a `TransportError`. */
export async function send(
  server: string,
  { url, method = 'GET', data, params, headers, timeout }: HttpCall,
): Promise<HttpReply> {
  const init = {
    method: method.toUpperCase(),
    headers,
    body: typeof data === 'object' && !(data instanceof FormData) ? JSON.stringify(data) : data,
  };
  const failure = (message: string, marks?: Pick<TransportError, 'code' | 'response'>) =>
    transportError(message, { ...marks, config: { url, method: init.method } });

  const clock = new AbortController();
  const timer = setTimeout(() => clock.abort(), timeout);
  let reply: Response;
  let text: string;
  try {
    reply = await fetch(server + url + query(params), { ...init, signal: clock.signal });
    text = await reply.text();
  } catch {
    // `fetch` does not tell why: refused, dropped and offline look the same.
    throw clock.signal.aborted
      ? failure(`No reply within ${timeout} ms`, { code: 'ECONNABORTED' })
      : failure('Network Error');
  } finally {
    clearTimeout(timer);
  }

  const { status } = reply;
  const body = parsed(text);
  if (!reply.ok) throw failure(`Error status ${status}`, { response: { status, data: body } });
  return { status, headers: reply.headers, data: body };
}

export const transportError = (
  message: string,
  marks: Pick<TransportError, 'code' | 'response' | 'config'>,
): TransportError => Object.assign(new Error(message), marks);

function query(params: Params = {}) {
  const pairs = Object.entries(params)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`);
  return pairs.length ? `?${pairs.join('&')}` : '';
}

function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}
