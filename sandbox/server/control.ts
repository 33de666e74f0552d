import { setTimeout as wait } from 'node:timers/promises';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { loginRecord } from '../world/login';
import { wirePath } from './area';
import type { Person, State, World } from './state';

/** Overrides the reply to a path; see "Driving it from outside". */
interface Override {
  /** Any method when absent. */
  method?: string;
  path: string;
  status?: number;
  /** The whole reply body, text or JSON. */
  body?: unknown;
  content?: unknown;
  success?: boolean;
  errorMsg?: string;
  code?: number;
  /** Milliseconds before the reply, fixed or usual. */
  delay?: number;
  /** The connection breaks instead of a reply. */
  drop?: boolean;
  /** For so many requests; 0 takes back what was fixed for this path. */
  times?: number;
}

interface Seen {
  method: string;
  path: string;
  query: unknown;
  body: unknown;
  headers: unknown;
  time: number;
}

const pathOf = (request: FastifyRequest) => request.url.split('?', 1)[0]!;

/** A path may be given as a wrapper writes it or as it is sent. */
const samePath = (sent: string, asked: string) => sent === asked || sent === wirePath(asked);

const thisMachine = /^(https?:\/\/)?(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/;

/** By the route that answers: an address can be spelled in many ways. */
const steers = ({ routeOptions: { url } }: FastifyRequest) => url?.startsWith('/_sandbox/');

/** A page from elsewhere, or a name that only points here, must not steer the sandbox. */
const fromHere = ({ headers: { host, origin } }: FastifyRequest) =>
  thisMachine.test(host ?? '') && (!origin || thisMachine.test(origin));

async function play(override: Override, reply: FastifyReply) {
  const { status = 200, body, content, success, errorMsg, code, delay, drop } = override;
  if (delay) await wait(delay);
  if (drop) {
    reply.hijack();
    reply.raw.destroy();
  } else if (body !== undefined) {
    await reply.code(status).send(body);
  } else if ([content, success, errorMsg, code].some((given) => given !== undefined)) {
    const fine = success ?? (errorMsg === undefined && code === undefined);
    await reply.code(status).send({ success: fine, content: content ?? null, errorMsg, code });
  } else if (override.status) {
    await reply.code(status).send();
  }
}

/** What tools and tests steer the sandbox by. */
export class Control {
  private overrides: Override[] = [];
  private seen: Seen[] = [];
  private unwritten = new Set<string>();

  constructor(private readonly state: State) {}

  /** Notes a path that has no answer of its own yet. */
  missing(request: FastifyRequest, kind = '') {
    this.unwritten.add(`${kind}${request.method} ${pathOf(request)}`);
  }

  /** Notes a request, or with the method "WS" a message on the socket that it opened. */
  note(request: FastifyRequest, method: string, body: unknown) {
    const { query, headers } = request;
    this.seen.push({ method, path: pathOf(request), query, body, headers, time: Date.now() });
    if (this.seen.length > 5000) this.seen.shift();
  }

  /** Notes what the server is asked, where that matters, and overrides its replies. */
  watch(server: FastifyInstance, matters: (path: string) => boolean) {
    server.addHook('preHandler', async (request, reply) => {
      if (steers(request)) return;
      const path = pathOf(request);
      if (matters(path)) this.note(request, request.method, request.body);
      const override = this.take(request.method, path);
      if (override) await play(override, reply);
    });
  }

  /** Those for a number of requests come first, in the order in which they were given. */
  private take(method: string, path: string) {
    const fitting = this.overrides.filter(
      (one) => (!one.method || one.method.toUpperCase() === method) && samePath(path, one.path),
    );
    const counted = fitting.find((one) => one.times !== undefined);
    if (!counted) return fitting.at(-1);
    counted.times! -= 1;
    if (counted.times! <= 0) this.overrides = this.overrides.filter((one) => one !== counted);
    return counted;
  }

  routes(server: FastifyInstance) {
    server.addHook('onRequest', async (request, reply) => {
      if (steers(request) && !fromHere(request)) {
        return reply.code(403).send({ message: 'Only this machine may steer the sandbox.' });
      }
    });

    server.post<{ Body: Override }>('/_sandbox/answer', async ({ body }, reply) => {
      if (!body.path?.startsWith('/')) return reply.code(400).send({ message: 'path is missing' });
      if (body.times === 0) {
        this.overrides = this.overrides.filter((one) => !samePath(wirePath(one.path), body.path));
      } else this.overrides.push(body);
      return { overrides: this.overrides };
    });

    server.get<{ Querystring: { phone?: string } }>('/_sandbox/state', async ({ query }, reply) => {
      if (!query.phone) return { people: this.state.people, world: this.state.world };
      const [person] = this.state.byPhone(query.phone);
      return person ?? reply.code(404).send({ message: `nobody has the number ${query.phone}` });
    });

    server.post<{ Body: Partial<Person & World> & { identity?: string } }>(
      '/_sandbox/state',
      async ({ body: { phone, identity, ...fields } }, reply) => {
        if (!phone) return Object.assign(this.state.world, fields);
        const person = this.identity(phone, identity);
        if (!person)
          return reply.code(404).send({ message: `${phone} is no identity ${identity}` });
        this.state.keep();
        return Object.assign(person, fields);
      },
    );

    server.post<{ Body: { phone?: string } }>('/_sandbox/reset', async ({ body }) => {
      if (body.phone) this.state.resetAccount(body.phone);
      else {
        this.state.stop();
        this.state.reset();
        this.state.start();
        this.overrides = [];
        this.seen = [];
        this.unwritten.clear();
      }
      this.state.keep();
      return {};
    });

    server.get<{ Querystring: { path?: string } }>('/_sandbox/requests', async ({ query }) =>
      this.seen.filter((one) => !query.path || samePath(one.path, query.path)),
    );

    server.get('/_sandbox/missing', async () => [...this.unwritten]);

    server.post<{ Body: { phone: string; identity?: string } }>(
      '/_sandbox/login',
      async ({ body: { phone, identity } }, reply) => {
        const person = phone && this.identity(String(phone), identity);
        if (!person)
          return reply.code(404).send({ message: `${phone} is no identity ${identity}` });
        this.state.keep();
        return { tokenInfo: loginRecord(person), identity: String(person.userType) };
      },
    );
  }

  private identity(phone: string, identity?: string) {
    const all = this.state.byPhoneOrNew(phone);
    return identity ? all.find((one) => String(one.userType) === String(identity)) : all[0];
  }
}
