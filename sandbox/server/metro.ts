import { type IncomingMessage, request, type ServerResponse } from 'node:http';
import { connect } from 'node:net';
import type { Duplex } from 'node:stream';
import type { FastifyInstance } from 'fastify';
import { isBackend } from './area';

/** The sockets by which Metro tells a page that a file changed. */
const isMetroSocket = (url = '') => /^\/(hot|message)\b/.test(url);

/**
 * While somebody edits the application, Metro serves it: it gets every request that the sandbox
 * has no route for, so that the page stays at the sandbox's address.
 */
export function passToMetro(server: FastifyInstance, port: number) {
  server.addHook('onRequest', (request, reply, done) => {
    const asksSocket = Boolean(request.headers.upgrade);
    const isPage = !asksSocket && request.is404 && !isBackend(request.url);
    if (isPage || (asksSocket && isMetroSocket(request.url))) reply.hijack();
    if (isPage) passRequest(request.raw, reply.raw, port);
    done();
  });

  server.server.on('upgrade', (asked: IncomingMessage, socket: Duplex) => {
    if (!isMetroSocket(asked.url)) return;
    const metro = connect(port, '127.0.0.1', () => {
      const head = asked.rawHeaders.reduce(
        (text, word, place) => text + word + (place % 2 ? '\r\n' : ': '),
        `GET ${asked.url} HTTP/1.1\r\n`,
      );
      metro.write(`${head}\r\n`);
      metro.pipe(socket).pipe(metro);
    });
    metro.on('error', () => socket.destroy());
    socket.on('error', () => metro.destroy());
  });
}

function passRequest(asked: IncomingMessage, reply: ServerResponse, port: number) {
  const { method, url: path, headers } = asked;
  const passed = request({ port, host: '127.0.0.1', method, path, headers }, (answer) => {
    reply.writeHead(answer.statusCode ?? 502, answer.headers);
    answer.pipe(reply);
  });
  passed.on('error', () => reply.destroy());
  asked.pipe(passed);
}
