import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { vi } from 'vitest';

interface ReceivedCall {
  method: string;
  url: string;
  headers: IncomingMessage['headers'];
  body: string;
  /** Answers with a record as JSON, or with a text as it stands. Only the first answer counts. */
  answer(body: unknown, status?: number): void;
  /** Ends the connection without an answer. */
  drop(): void;
}

/**
 * A real server, and the networking modules loaded afresh to talk to it. Calls wait in `calls`
 * until the test answers them, unless `respond` does.
 */
export async function startBackend({ env = 'prod', build = 'prod', stored = {} } = {}) {
  const calls: ReceivedCall[] = [];
  const backend = { respond: undefined as ((call: ReceivedCall) => void) | undefined };

  const server = createServer(async (incoming: IncomingMessage, outgoing: ServerResponse) => {
    const chunks: Buffer[] = [];
    for await (const chunk of incoming) chunks.push(chunk);
    const call: ReceivedCall = {
      method: incoming.method ?? '',
      url: incoming.url ?? '',
      headers: incoming.headers,
      body: Buffer.concat(chunks).toString(),
      answer(body, status = 200) {
        if (outgoing.headersSent) return;
        outgoing.writeHead(status).end(typeof body === 'string' ? body : JSON.stringify(body));
      },
      drop: () => incoming.socket.destroy(),
    };
    calls.push(call);
    backend.respond?.(call);
  });
  await new Promise<void>((ready) => server.listen(0, '127.0.0.1', ready));
  const { port } = server.address() as AddressInfo;

  const store = new Map<string, string>(Object.entries({ env, ...stored }));
  const said = { toasts: [] as string[], logs: [] as unknown[][], crashes: [] as unknown[] };
  const log = (...words: unknown[]) => said.logs.push(words);

  vi.resetModules();
  vi.stubEnv('EXPO_PUBLIC_BUILD_ENV', build);
  vi.stubGlobal('location', new URL(`http://127.0.0.1:${port}`));
  vi.doMock('#/shell/nativeModule', () => ({
    mdRNEventEmitter: {
      readString: (key: string, fallback: string) => store.get(key) ?? fallback,
      writeString: (key: string, value: string) => Boolean(store.set(key, value)),
      getAppParameter: () => ({ brand: 'xiaomi', channelBrand: 'cglumi', appVersion: '4.16.2' }),
    },
  }));
  vi.doMock('#/shell/toast', () => ({ showToast: (text: string) => said.toasts.push(text) }));
  vi.doMock('#/shell/logger', () => ({ logger: { info: log, error: log } }));
  vi.doMock('#/shell/logUtils', () => ({ default: { printError: log } }));
  vi.doMock('#/shell/crashReports', () => ({
    sentryError: (error: unknown) => said.crashes.push(error),
  }));

  return Object.assign(backend, {
    calls,
    ...said,
    login: (userId: string) => store.set('LM_APP_TOKEN_INFO_STR', JSON.stringify({ userId })),
    received: (count: number) => vi.waitUntil(() => calls.length >= count, 4000),
    ...(await import('./client')),
    ...(await import('./request')),
    ...(await import('./uploads')),
    ...(await import('./debugHeaders')),
    async stop() {
      server.closeAllConnections();
      await new Promise((closed) => server.close(closed));
      vi.unstubAllEnvs();
      vi.unstubAllGlobals();
    },
  });
}
