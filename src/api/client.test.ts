// @vitest-environment node
import { afterEach, expect, test } from 'vitest';
import { startBackend } from './testBackend';
import type { RequestConfig } from './types';

type Backend = Awaited<ReturnType<typeof startBackend>>;
let server: Backend;
// Stops whichever server was assigned last. The test of a refused connection has stopped its own
// by then, so `stop` must bear a second call.
afterEach(() => server.stop());

const ok = { success: true, content: 1 };
/**
 * Shown when the answer brings no sentence of its own.
 */
const FIXED = '网络请求失败，请稍后再试。';

test('a request carries who asks, from which version, and its query', async () => {
  server = await startBackend({ env: 'test' });
  server.respond = (call) => call.answer(ok);
  const path = '/lumi-server/a';

  // `undefined` and `null` drop out of the query while 0 stays, and a blank becomes %20, not a
  // plus sign.
  await server.backend.get(path, { params: { q: '星 盘&', n: 0, gone: undefined, none: null } });
  server.login('7');
  await server.backend.post(path, { a: 1 });
  await server.backend.get(path, { headers: { 'lumi-userid': '8' } });
  // An empty id from the caller counts as none, so the 7 of the login goes out; the 8 just before
  // wins over the login.
  await server.backend.get(path, { headers: { 'lumi-userid': '' } });

  const [first, second] = server.calls;
  expect(first?.url).toBe(`${path}?q=%E6%98%9F%20%E7%9B%98%26&n=0`);
  expect(first?.headers).toMatchObject({
    accept: '*/*',
    'lumi-platfrom': 'app',
    'lumi-brand': 'xiaomi',
    'lumi-version': 'cglumi.4.16.2.test',
    'lumi-rn-version': '4.16.2',
  });
  expect(second).toMatchObject({ method: 'POST', body: '{"a":1}' });
  expect(second?.headers['content-type']).toBe('application/json');
  expect(server.calls.map(({ headers }) => headers['lumi-userid'])).toEqual(['', '7', '8', '7']);
});

test.each<[string, (call: Backend['calls'][0]) => void, object, string]>([
  ['dropped connection', (call) => call.drop(), { message: 'Network Error' }, FIXED],
  ['no answer in time', () => {}, { code: 'ECONNABORTED' }, FIXED],
  [
    'error status with a message',
    (call) => call.answer({ message: '人太多了' }, 503),
    { response: { status: 503, data: { message: '人太多了' } } },
    '人太多了',
  ],
  [
    'error status without one',
    (call) => call.answer('<h1>Bad gateway</h1>', 502),
    { response: { status: 502, data: '<h1>Bad gateway</h1>' } },
    FIXED,
  ],
  ['a login page of the network', (call) => call.answer('<html>'), {}, FIXED],
  ['cut JSON', (call) => call.answer('{"success":true,"con'), {}, FIXED],
  ['no envelope', (call) => call.answer({ content: 1 }), {}, FIXED],
  ['nothing at all', (call) => call.answer(''), {}, FIXED],
])('%s fails the call and is told', async (_name, respond, error, toast) => {
  server = await startBackend();
  server.respond = respond;
  // Only the row that expects a `code` waits for an answer that never comes, so it gets 50 ms; the
  // others keep the default limit.
  const timeout = 'code' in error ? 50 : undefined;
  const call = server.backend.get('/lumi-user/a', { timeout });
  // Rows with an empty `error` leave the kind of failure open, but they too must reject with the
  // `config` of the request.
  await expect(call).rejects.toMatchObject({ ...error, config: { url: '/lumi-user/a' } });
  expect(server.toasts).toEqual([toast]);
  expect(server.logs).toHaveLength(1);
});

test('a refused connection is a network error', async () => {
  server = await startBackend();
  // Leaves the client with an address where nothing listens any more.
  await server.stop();
  await expect(server.backend.get('/a')).rejects.toMatchObject({ message: 'Network Error' });
});

// Environment, path, config, and whether a toast shows. The first path is silent in prod but not
// in test, another path does show in prod, and `quiet` silences a call even in test.
test.each<[string, string, RequestConfig, boolean]>([
  ['prod', '/lumi-server/caid/get', {}, false],
  ['test', '/lumi-server/caid/get', {}, true],
  ['prod', '/lumi-server/api/module/show/rn/check/v2', {}, true],
  ['test', '/lumi-server/version-upgrade/get', { quiet: true }, false],
])('in %s a failing %s with %o shows: %s', async (env, path, config, shown) => {
  server = await startBackend({ env });
  server.respond = (call) => call.answer({}, 500);
  await expect(server.backend.get(path, config)).rejects.toThrow();
  expect(server.toasts).toHaveLength(shown ? 1 : 0);
  // A failure that shows no toast still leaves one log entry.
  expect(server.logs).toHaveLength(1);
});

test('headers of the debug page win in development builds, and are never sent by others', async () => {
  const stored = { debug_custom_headers: '{"Lumi-Version":"mine"}' };
  // Reads `server` anew on each call, so it follows the switch to the second backend below.
  const sent = async () => {
    server.respond = (call) => call.answer(ok);
    await server.backend.get('/a');
    return server.calls.at(-1)?.headers['lumi-version'];
  };

  // The headers are stored here too, but without the dev build the usual version must go out.
  server = await startBackend({ stored });
  expect(await sent()).toBe('cglumi.4.16.2.prod');
  await server.stop();

  server = await startBackend({ stored, build: 'dev' });
  const debug = server.DebugHeadersManager.getInstance();
  // Text that is not JSON, JSON that is null, a list, and a name that HTTP does not allow in a
  // header. Each is refused, and the headers stored before stay in force.
  for (const wrong of ['{lumi', 'null', '["a"]', '{"两个 字":"1"}']) {
    expect(debug.saveHeaders(wrong)).toBe(false);
  }
  // Stored as `Lumi-Version`, it must replace the usual `lumi-version` despite the capitals.
  expect(await sent()).toBe('mine');
  expect(debug.saveHeaders('{"lumi-version":"next"}')).toBe(true);
  expect(await sent()).toBe('next');
  await debug.clearHeaders();
  expect(await sent()).toBe('cglumi.4.16.2.prod');
});
