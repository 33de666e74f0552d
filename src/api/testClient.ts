import { getTokenInfo } from '#/session/tokenInfo';
import type { BackendCall } from './client';
import type { ApiEnvelope } from './types';

/**
 * A backend inside the test, for what lies above the wrappers:
 * `vi.mock('#/api/client', () => import('#/api/testClient'))`
 */
interface Received {
  path: string;
  /** The query or the body. */
  sent: unknown;
}

type Answer = (sent: never) => unknown;

const answers = new Map<string, Answer>();

export const server = {
  calls: [] as Received[],
  /** The paths asked for, in their order. */
  paths: () => server.calls.map(({ path }) => path),

  /** `answer` gives the content; it refuses with `refuse`, and anything else it throws is a lost connection. */
  on(path: string, answer: Answer) {
    answers.set(path, answer);
  },

  /** No calls, and an empty answer to everything. */
  reset() {
    server.calls = [];
    answers.clear();
  },
};

class Refusal extends Error {}

export function refuse(errorMsg: string): never {
  throw new Refusal(errorMsg);
}

async function reply({ path, sent }: Received): Promise<ApiEnvelope> {
  try {
    // A copy, as from a network: what arrives belongs to the caller.
    return { success: true, content: structuredClone(await answers.get(path)?.(sent as never)) };
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    return { success: false, content: null, errorMsg: error.message };
  }
}

export const backend = {
  async call({ url, params, data }: BackendCall) {
    const received = { path: url, sent: data === undefined ? params : JSON.parse(String(data)) };
    server.calls.push(received);
    return { data: await reply(received) };
  },
};

export const storedUserId = () => String(getTokenInfo().userId ?? '');
