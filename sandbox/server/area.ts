import type { IncomingHttpHeaders } from 'node:http';
import type { WebSocket } from '@fastify/websocket';
import type { LineService } from './line';
import type { Person, PersonBase, State, World } from './state';

/** What an answer can be made of. */
export interface Call<Body = Record<string, unknown>> {
  /** Who asks. Reading it refuses somebody who is not logged in. */
  readonly person: Person;
  /** The same for paths that also answer before a login. */
  readonly visitor?: Person;
  readonly state: State;
  readonly query: Partial<Record<string, string>>;
  /** JSON, or the fields of a form; an uploaded file arrives as the address it is kept at. */
  readonly body: Body;
  readonly headers: IncomingHttpHeaders;
}

export interface Route {
  method: 'GET' | 'POST';
  /** As the application's wrappers write it. */
  path: string;
  /** Gives the reply's `content`. */
  answer: (call: Call<never>) => unknown;
  /** The answer is the whole reply. */
  isBare?: boolean;
}

export const get = (path: string, answer: (call: Call) => unknown): Route => ({
  method: 'GET',
  path,
  answer,
});

export const post = <Body = Record<string, unknown>>(
  path: string,
  answer: (call: Call<Body>) => unknown,
): Route => ({ method: 'POST', path, answer });

export const withoutEnvelope = (route: Route): Route => ({ ...route, isBare: true });

/** A websocket that the application opens. A browser sends its headers as query values. */
interface Socket {
  path: string;
  open: (socket: WebSocket, call: Call) => void;
  /** Its messages are listed among the requests. */
  isListed?: boolean;
}

/**
 * One feature's share of the backend. It declares its fields of `Person` and `World` beside its
 * routes and says how they stand at first; a state kept from before the feature gets them too.
 */
export interface Area {
  person?: (person: PersonBase) => Partial<Person>;
  world?: () => Partial<World>;
  /** Completes a kept person's records, where an earlier version wrote them in another form. */
  renew?: (person: Person) => void;
  /** Runs before every answer and may refuse it. */
  guard?: (call: Call) => void;
  routes?: Route[];
  sockets?: Socket[];
  /** What it answers on the line. */
  line?: LineService;
  /** Steering from outside, under "/_sandbox". */
  controls?: Route[];
  /** Runs at the start and after every reset. What it returns ends its timers before the next, and at the close. */
  start?: (state: State) => () => void;
}

export class Refusal extends Error {
  constructor(
    sentence: string,
    readonly code?: number,
  ) {
    super(sentence);
  }
}

/** Ends an answer with `success` false and a sentence for the user. */
export function refuse(sentence: string, code?: number): never {
  throw new Refusal(sentence, code);
}

/** The services beside the main server; the AI service is "/wss/", "/astro/" and "/birth/". */
const services = /^\/(lumi-[a-z]+|live|wss|astro|birth|kiln-server|open-apis|tracklog)(\/|$)/;

/** Whether an address belongs to the backend and not to the web application. */
export const isBackend = (path: string) => services.test(path);

/** The path on the wire: the main server's own paths are written without its prefix. */
export const wirePath = (path: string) => (isBackend(path) ? path : `/lumi-server${path}`);

/** Our pictures and files are kept without a host: the port may be another one next time. */
export const withHost = (json: string, origin: string) =>
  json.replace(
    /"(\/(?:pictures|files|sounds)\/[^"\\]*)/g,
    (_, path) => `"${origin}${encodeURI(path)}`,
  );
