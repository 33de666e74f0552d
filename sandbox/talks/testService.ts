/*
 * Starts a sandbox of its own for a test and gives two people who talk to it over real HTTP and
 * WebSocket connections. Each person carries a user id through all calls: `begin` opens a talk,
 * and `hear` connects to it, sends one request and collects the frames until the answer ends or
 * the connection closes. The sandbox is closed when the test is over, so nothing is shared between
 * tests.
 */
import { once } from 'node:events';
import { createRequire } from 'node:module';
import type { WebSocket } from '@fastify/websocket';
import { onTestFinished } from 'vitest';
import type { AiChatFrame } from '#/api/readings';
import { wirePath } from '../server/area';
import { startSandbox } from '../server/sandbox';

const Client: new (address: string, protocols?: string[]) => WebSocket = createRequire(
  import.meta.url,
)('ws');

export const textOf = (frames: AiChatFrame[]) => frames.map(({ message }) => message).join('');

/**
 * The question is wrapped in a sentence with a name, and `rest` is spread last, so it can replace
 * the stage or the messages.
 */
export const asking = (question: string, stage: string, rest: object = {}) => ({
  stage,
  messages: [{ role: 'user', content: `我的名字是小满, 我的问题是:${question}` }],
  ...rest,
});

export type Somebody = Awaited<ReturnType<typeof talkService>>['customer'];

/** A sandbox for one test, whose masters answer at once. */
export async function talkService() {
  // Port 0 lets the system choose a free one, so that test files can run side by side.
  const { addresses, close } = await startSandbox({ port: 0 });
  onTestFinished(close);
  const origin = addresses[0]!;

  async function http<Reply>(path: string, body?: object, userId = '') {
    // An empty object is still a body and makes this a POST; only leaving it out makes a GET.
    const reply = await fetch(origin + path, {
      method: body ? 'POST' : 'GET',
      headers: { 'lumi-userid': userId },
      body: body && JSON.stringify(body),
    });
    return (await reply.json()) as Reply;
  }

  async function person(userId: string) {
    const set = (fields: object) =>
      http('/_sandbox/state', { phone: `138000000${userId.slice(-2)}`, ...fields });
    const reply = <Content>(path: string, body?: object) =>
      http<{ success: boolean; content: Content }>(wirePath(path), body, userId);
    // Does not look at `success`, so a refusal goes unnoticed here; use `reply` where it matters.
    const ask = async <Content>(path: string, body?: object) =>
      (await reply<Content>(path, body)).content;

    /** `ended` comes with the last frame, or with the code of a close before it. */
    function connect(sessionId: string, request: object, protocols?: string[]) {
      const address = `${origin.replace('http', 'ws')}/wss/lumi?msgId=${sessionId}&userId=${userId}`;
      const socket = new Client(address, protocols);
      const frames: AiChatFrame[] = [];
      // Registered at once, as a close that came before anybody listened would be waited for in
      // vain.
      const closed = once(socket, 'close').then(([code]) => code as number);
      socket.on('open', () => socket.send(JSON.stringify(request)));
      const finished = new Promise<void>((resolve) =>
        socket.on('message', (text) => {
          const frame: AiChatFrame = JSON.parse(String(text));
          if (frame.type !== 'ping') frames.push(frame);
          if (frame.finish_reason) resolve();
        }),
      );
      return { socket, frames, closed, ended: Promise.race([finished, closed]) };
    }

    async function hear(sessionId: string, request: object) {
      const { socket, frames, ended } = connect(sessionId, request);
      await ended;
      socket.close();
      return frames;
    }

    const begin = async (masterId: number) =>
      (await ask<{ sessionId: string }>(`/mini/startNewTalk?masterId=${masterId}`)).sessionId;

    await set({ aiStream: { pace: 0 } });
    return { set, reply, ask, connect, hear, begin };
  }

  return {
    origin,
    http,
    person,
    customer: await person('100001'),
    newcomer: await person('100002'),
  };
}
