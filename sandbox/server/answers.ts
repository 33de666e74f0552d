/*
 * Turns what the areas declare into Fastify routes: sockets, the line, controls and ordinary
 * answers. `callOf` makes a `Call` of the request, and `envelope` turns a `Refusal` thrown on the
 * way into a reply. Controls and answers then call `state.keep()`, even after a refusal.
 */
import websocket from '@fastify/websocket';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { areas } from '../routes';
import { type Call, Refusal, refuse, wirePath } from './area';
import type { Control } from './control';
import { acceptLine, recordIn } from './line';
import type { State } from './state';
import { chooseSubprotocol, encodeSubprotocols } from './subprotocols';

/** Serves what the features answer. */
export async function serveAreas(server: FastifyInstance, state: State, control: Control) {
  // Has to be awaited first: `websocket: true` below means nothing until the plugin is in place.
  await server.register(websocket, { options: { handleProtocols: chooseSubprotocol } });
  const preHandler = async ({ raw }: FastifyRequest) => encodeSubprotocols(raw);
  for (const { path, open, isListed } of areas.flatMap((area) => area.sockets ?? [])) {
    server.get(wirePath(path), { websocket: true, preHandler }, (socket, request) => {
      if (isListed) socket.on('message', (text) => control.note(request, 'WS', recordIn(text)));
      // A header that was sent wins over the query value. This must precede `callOf`, which finds
      // the visitor by it.
      request.headers['lumi-userid'] ??= (request.query as Call['query'])['lumi-userId'];
      open(socket, callOf(request, state));
    });
  }

  const services = areas.flatMap((area) => area.line ?? []);
  server.get('/line', { websocket: true }, (socket, { protocol, host }) =>
    acceptLine(state, socket, `${protocol}://${host}`, services),
  );

  for (const { method, path, answer } of areas.flatMap((area) => area.controls ?? [])) {
    server.route({
      method,
      url: `/_sandbox${path}`,
      async handler(request, reply) {
        const done = await envelope(() => answer(callOf(request, state) as Call<never>));
        state.keep();
        if (done.success) return done.content ?? {};
        return reply.code(409).send({ code: done.code, message: done.errorMsg });
      },
    });
  }

  const guards = areas.flatMap((area) => area.guard ?? []);
  for (const { method, path, answer, isBare } of areas.flatMap((area) => area.routes ?? [])) {
    server.route({
      method,
      url: wirePath(path),
      async handler(request) {
        const call = callOf(request, state);
        // The guards run inside the envelope, so a guard's refusal gets the usual form and
        // `answer` is not called.
        const filled = await envelope(() => {
          for (const guard of guards) guard(call);
          return answer(call as Call<never>);
        });
        state.keep();
        // A refusal keeps its envelope even on a bare route.
        return isBare && filled.success ? filled.content : filled;
      },
    });
  }
}

function callOf(request: FastifyRequest, state: State): Call {
  const visitor = state.byId(request.headers['lumi-userid']);
  return {
    visitor,
    state,
    headers: request.headers,
    query: request.query as Call['query'],
    body: (request.body ?? {}) as Call['body'],
    // A getter, so that only an answer that reads `person` needs a login. Copying the call by
    // spreading would read it too.
    get person() {
      return visitor ?? refuse('登录已失效，请重新登录');
    },
  };
}

async function envelope(answer: () => unknown) {
  try {
    return { success: true, content: (await answer()) ?? null, errorMsg: '' };
  } catch (error) {
    // Anything but a refusal is passed on as a failure of the server, and `state.keep()` is then
    // skipped.
    if (!(error instanceof Refusal)) throw error;
    return { success: false, content: null, errorMsg: error.message, code: error.code };
  }
}
