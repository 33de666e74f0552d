/*
 * Three Fastify servers run here over one State and one Control. The first takes areas, uploads
 * and media, with a fallback for paths that no route answers; the other two serve the same pages
 * on two more origins and read uploads from the same folder. Routes are registered before
 * listening, the areas are set going once every server listens, and close() halts them before it
 * shuts the servers and writes the state.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import fastify from 'fastify';
import { servePages } from '../pages';
import { servePictures } from '../pictures';
import { areas } from '../routes';
import { serveSounds } from '../sounds';
import { serveVideos } from '../videos';
import { serveAreas } from './answers';
import { isBackend, withHost } from './area';
import { Control } from './control';
import { passToMetro } from './metro';
import { servePackage } from './package';
import { State } from './state';
import { acceptUploads, serveUploads } from './uploads';
import { serveWebApp } from './web';

interface Options {
  /** The application's port; the web pages follow on the next two. 0: any free ones. */
  port: number;
  /** Where state and uploads are kept; without it they end with the sandbox. */
  dir?: string;
  /** The built web application. */
  web?: string;
  /** The port where Metro serves the application while it is being edited. */
  metro?: number;
}

export async function startSandbox({ port, dir, web, metro }: Options) {
  const folder = dir ? resolve(dir) : mkdtempSync(join(tmpdir(), 'lumi-sandbox-'));
  const state = new State(areas, dir && join(folder, 'state.json'));
  const control = new Control(state);

  const app = newServer();
  control.watch(app, isBackend);
  control.routes(app);
  await acceptUploads(app, join(folder, 'files'));
  servePictures(app, control);
  serveSounds(app, control);
  await serveVideos(app);
  servePackage(app);
  await serveAreas(app, state, control);
  if (web) await serveWebApp(app, resolve(web));
  if (metro) passToMetro(app, metro);
  app.setNotFoundHandler((request, reply) => {
    const path = request.url.split('?', 1)[0]!;
    if (isBackend(path) || request.method !== 'GET') {
      control.missing(request);
      return reply.send({ success: false, content: null, errorMsg: `${path} 还没有写` });
    }
    const isFile = /\.\w+$/.test(path);
    // sendFile comes with the static plugin in serveWebApp; serveUploads leaves that decorator
    // out, as a server can take it only once. /a/b gets index.html here, while /a/b.js falls
    // through to the 404.
    if (web && !isFile) return reply.sendFile('index.html');
    return reply
      .code(404)
      .type('text/plain')
      .send(web ? 'not found' : 'no web application here');
  });

  /** The same pages twice: the application trusts the first origin only. */
  const pages = [newServer(), newServer()];
  for (const server of pages) {
    control.watch(server, () => true);
    servePictures(server, control);
    serveSounds(server, control);
    await serveUploads(server, join(folder, 'files'));
    servePages(server, control);
  }

  const addresses: string[] = [];
  for (const [offset, server] of [app, ...pages].entries()) {
    // Port 0 stays 0 for all three, so each gets a free one; 8000 gives 8000, 8001 and 8002.
    addresses.push(await server.listen({ host: '127.0.0.1', port: port && port + offset }));
  }

  state.start();

  return {
    addresses,
    async close() {
      // The areas are stopped first and the state is written after the servers have closed, so
      // that changes made by the final requests are kept; write() also clears a pending timer
      // before the folder goes.
      state.stop();
      await Promise.all([app, ...pages].map((server) => server.close()));
      state.write();
      if (!dir) rmSync(folder, { recursive: true, force: true });
    },
  };
}

function newServer() {
  const server = fastify({ bodyLimit: 20 * 1024 * 1024, forceCloseConnections: true });

  server.addHook('onRequest', async (request, reply) => {
    reply.header('access-control-allow-origin', '*');
    reply.header('access-control-expose-headers', '*');
    // A preflight ends here with 204 and reaches no route.
    if (request.method !== 'OPTIONS') return;
    const asked = request.headers['access-control-request-headers'];
    if (asked) reply.header('access-control-allow-headers', asked);
    reply.header('access-control-allow-methods', 'GET, POST, PUT, DELETE');
    reply.header('access-control-max-age', '600');
    return reply.code(204).send();
  });

  server.addHook('onSend', async ({ protocol, host }, reply, payload) => {
    if (typeof payload !== 'string' || !/json/.test(String(reply.getHeader('content-type')))) {
      return payload;
    }
    return withHost(payload, `${protocol}://${host}`);
  });

  // A POST without a body is usual here, and so is a body that is not JSON at all.
  server.addHook('preValidation', async (request) => {
    if (request.method === 'POST') request.body ??= {};
  });
  // The built-in JSON parser would turn away an empty or malformed body, and an exact type wins
  // over '*'. The multipart parser from acceptUploads is added later and wins for the same reason.
  server.removeAllContentTypeParsers();
  server.addContentTypeParser('*', { parseAs: 'string' }, (_request, body, done) => {
    const text = String(body);
    try {
      done(null, text ? JSON.parse(text) : {});
    } catch {
      // A body of a=1 arrives as { text: 'a=1' }.
      done(null, { text });
    }
  });
  return server;
}
