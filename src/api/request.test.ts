// @vitest-environment node
import { afterEach, beforeEach, expect, test } from 'vitest';
import { startBackend } from './testBackend';
import type { RequestOptions } from './types';

let server: Awaited<ReturnType<typeof startBackend>>;
// The tests count calls, logs and crashes from zero, so each one starts a backend of its own.
beforeEach(async () => {
  server = await startBackend();
});
afterEach(() => server.stop());

const ok = { success: true, content: null };
const refusal = { success: false, content: null, errorMsg: '余额不足', code: 3 };
/**
 * Gives a surplus request 50 ms to arrive, so that a count checked afterwards also shows that no
 * more came.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 50));

test('ten calls are on the network, the others follow in their order', async () => {
  const replies = Array.from({ length: 13 }, (_, n) => server.request({ path: `/live/${n}` }));
  await server.received(10);
  await settled();
  expect(server.calls).toHaveLength(10);

  // Replies may come in any order: whichever call ends first frees its slot for the head of the
  // queue, here `/live/10`.
  server.calls[4]?.answer(ok);
  await server.received(11);
  // A failed call must free its slot too. If only successes did, ten failures would block the
  // queue for good.
  server.calls[0]?.drop();
  await expect(replies[0]).rejects.toThrow('Network Error');
  await server.received(12);
  expect(server.calls.slice(10).map(({ url }) => url)).toEqual(['/live/10', '/live/11']);

  // `/live/12` starts only once another slot is free, so it needs an automatic answer; the loop
  // below ends the calls already on the network.
  server.respond = (call) => call.answer(ok);
  for (const call of server.calls) call.answer(ok);
  await Promise.allSettled(replies);
  expect(server.calls).toHaveLength(13);
});

// The last number is how many requests should reach the network. The method is lower-cased in the
// key, so "GET" and "get" share one; a `lumi-userid` header takes the place of the stored user and
// parts two otherwise equal calls.
test.each<[string, RequestOptions, RequestOptions, number]>([
  ['the same', { path: '/a', method: 'GET' }, { path: '/a', method: 'get' }, 1],
  ['another query', { path: '/a', params: { id: 1 } }, { path: '/a', params: { id: 2 } }, 2],
  ['another body', { path: '/a', data: { id: 1 } }, { path: '/a', data: { id: 2 } }, 2],
  ['another user', { path: '/a' }, { path: '/a', config: { headers: { 'lumi-userid': '9' } } }, 2],
])('two calls at once, %s', async (_name, one, other, requests) => {
  const replies = [server.request(one), server.request(other)];
  await server.received(requests);
  await settled();
  expect(server.calls).toHaveLength(requests);
  for (const call of server.calls) call.answer(ok);
  await Promise.all(replies);

  // Sharing ends with the reply: the key is deleted before the callers' promises settle, so an
  // equal call made now goes out afresh instead of getting the old answer.
  const again = server.request(one);
  await server.received(requests + 1);
  server.calls.at(-1)?.answer(ok);
  await again;
});

test('a waiting call stays the call of the user who made it', async () => {
  // These take all ten slots, so the three calls below have to wait while the query object and the
  // login change.
  const busy = Array.from({ length: 10 }, (_, n) => server.request({ path: `/live/${n}` }));
  const page = { pageNo: 1 };
  const nobody = server.request({ path: '/mine', params: page });
  // The query was copied when the call was made, so the waiting call still asks for page 1.
  page.pageNo = 2;
  server.login('1');
  const first = server.request({ path: '/mine' });
  server.login('2');
  const second = server.request({ path: '/mine' });

  await server.received(10);
  // Echoes the user id each request carried, which shows whether it was read at the time of the
  // call or of the sending.
  server.respond = (call) => call.answer({ success: true, content: call.headers['lumi-userid'] });
  for (const call of server.calls) call.answer(ok);
  const contents = (await Promise.all([nobody, first, second])).map(({ content }) => content);
  expect(contents).toEqual(['', '1', '2']);
  expect(server.calls[10]?.url).toBe('/lumi-server/mine?pageNo=1');
  await Promise.all(busy);
});

test('paths without a service belong to the main one, and only a GET has no body', async () => {
  server.respond = (call) => call.answer(ok);
  await server.request({ path: '/lumi-live/live/queryLive', method: 'post', data: { id: 1 } });
  await server.request({ path: '/live/list', data: { id: 1 } });
  await server.request({ path: '/coupon/amount', method: 'POST', params: { a: 1 } });
  // "/lumi/" lacks the hyphen of "/lumi-", so this path gets the prefix as well.
  await server.request({ path: '/lumi/coin' });
  // The types forbid null, but callers outside them send it; it must act like an omitted field,
  // giving a GET, or "{}" as the body of a POST.
  const leftOut = { method: null, data: null, params: null } as unknown as RequestOptions;
  await server.request({ ...leftOut, path: '/live/list' });
  await server.request({ ...leftOut, path: '/live/list', method: 'POST' });
  expect(server.calls.map(({ method, url, body }) => `${method} ${url} ${body}`)).toEqual([
    'POST /lumi-live/live/queryLive {"id":1}',
    'GET /live/list ',
    'POST /lumi-server/coupon/amount?a=1 {}',
    'GET /lumi-server/lumi/coin ',
    'GET /live/list ',
    'POST /live/list {}',
  ]);
});

test('a refusal is an answer, and what unwraps it says why', async () => {
  server.respond = (call) => call.answer(refusal);
  const call = { path: '/live/micro' };
  await expect(server.request(call)).resolves.toEqual(refusal);
  expect(server.toasts).toEqual([]);
  expect(server.crashes).toEqual([]);
  // Rejects with the bare number, not an error object, hence `toBe`.
  await expect(server.handleRequest(call)).rejects.toBe(3);
  const error = { code: 3, errorMsg: '余额不足', message: '余额不足' };
  await expect(server.handleRequestWithMsg(call)).rejects.toEqual(error);

  server.respond = (received) => received.answer(ok);
  await expect(server.handleRequestWithMsg(call)).resolves.toBeNull();
});

test('a missing network has a code of its own; other failures pass', async () => {
  const call = { path: '/live/micro', config: { timeout: 100 } };
  // No answer is set, so the 100 ms run out. Only the message "Network Error" is translated; a
  // timeout keeps its own code.
  await expect(server.handleRequestWithMsg(call)).rejects.toMatchObject({ code: 'ECONNABORTED' });
  server.respond = (received) => received.drop();
  const error = { code: -1, errorMsg: '网络请求失败', message: '网络请求失败' };
  await expect(server.handleRequestWithMsg(call)).rejects.toEqual(error);
  // Both failures are reported, since `send` does so before `handleRequestWithMsg` translates
  // anything.
  expect(server.crashes).toHaveLength(2);
});

test('the polled message count leaves no line of its own, but its crash report', async () => {
  const call = { path: '/lumi-community/message/quantity' };
  server.respond = (received) => received.answer(refusal);
  await server.request(call);
  expect(server.logs).toEqual([]);
  server.respond = (received) => received.drop();
  await expect(server.request(call)).rejects.toThrow();
  // `send` writes "request error" without a colon, so this line is not its own.
  expect(server.logs.map(([words]) => words)).toEqual(['request error:']);
  expect(server.crashes).toHaveLength(1);
});

test('while tarot is hidden nobody asks a counsellor by card', async () => {
  const { defaultConfig } = await import('#/session/defaultConfig');
  defaultConfig.hideTarot = true;
  const path = '/lumi-master/live-question/checkQuestionSkill';
  const answer = { success: true, content: { question: false } };
  // The ready-made reply is returned before the queue is reached, so no request goes out.
  await expect(server.request({ path })).resolves.toEqual(answer);
  expect(server.calls).toEqual([]);
});
