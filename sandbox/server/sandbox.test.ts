// @vitest-environment node
import { once } from 'node:events';
import { copyFileSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { get, type OutgoingHttpHeaders } from 'node:http';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterAll, afterEach, beforeAll, describe, expect, it, vi } from 'vitest';
import { areas } from '../routes';
import { wirePath } from './area';
import { startSandbox } from './sandbox';
import { State } from './state';

/**
 * Shared by the tests that need no folder of their own; the others start and close a second
 * sandbox.
 */
let sandbox: Awaited<ReturnType<typeof startSandbox>>;
let [api, pages] = ['', ''];

// Port 0 lets the system choose free ports, so the addresses are known only after the start: the
// backend's first, then that of the web pages.
beforeAll(async () => {
  sandbox = await startSandbox({ port: 0 });
  [api, pages] = sandbox.addresses as [string, string];
});
// The reset also drops overrides and noted requests, so no test sees what another left. Returning
// the promise makes the runner wait for it.
afterEach(() => {
  vi.restoreAllMocks();
  return send('/_sandbox/reset');
});
afterAll(() => sandbox.close());

const json = { 'content-type': 'application/json' };
const send = (path: string, body: object = {}, headers = {}) =>
  fetch(api + path, {
    method: 'POST',
    headers: { ...json, ...headers },
    body: JSON.stringify(body),
  }).then((reply) => reply.json());
/**
 * The server finds the visitor by this header. `origin` lets a test ask a sandbox that it started
 * itself.
 */
const ask = (path: string, userId = '', origin = api) =>
  fetch(origin + path, { headers: { 'lumi-userid': userId } }).then((reply) => reply.json());

const coin = '/lumi-server/lumi/coin';
/**
 * Matches a refusal without a code only: an undefined `code` vanishes from the JSON, while a given
 * one would make `toEqual` fail.
 */
const refused = (errorMsg: unknown = expect.any(String)) => ({
  success: false,
  content: null,
  errorMsg,
});

describe('fixed answers', () => {
  // Each override with `times: 1` is removed as it is used, so three requests use up three of
  // them. The first is given without the prefix and still fits, because `samePath` also compares
  // the path on the wire. The last one holds for POST alone, so the fourth GET reaches the real
  // balance.
  it('come in the order given, then the usual answer again', async () => {
    await send('/_sandbox/answer', { path: '/lumi/coin', status: 500, times: 1 });
    await send('/_sandbox/answer', { path: coin, errorMsg: '忙', times: 1 });
    await send('/_sandbox/answer', { path: coin, drop: true, times: 1 });
    await send('/_sandbox/answer', { path: coin, method: 'post', content: 'never' });

    expect((await fetch(api + coin)).status).toBe(500);
    expect(await ask(coin)).toEqual(refused('忙'));
    // A dropped connection gives no reply at all, so `fetch` itself rejects.
    await expect(ask(coin)).rejects.toThrow();
    expect(await ask(coin, '100001')).toMatchObject({ content: { lumiCoinBalance: 128.5 } });
  });

  it('delay the usual answer and are taken back', async () => {
    // With nothing but a delay, the override sends no reply, and the request goes on to its route
    // afterwards.
    await send('/_sandbox/answer', { path: coin, delay: 120 });
    const start = Date.now();
    expect(await ask(coin, '100001')).toMatchObject({ success: true });
    expect(Date.now() - start).toBeGreaterThan(100);

    // Among overrides without `times` the latest wins, so this one hides the delay given before.
    await send('/_sandbox/answer', { path: '/lumi/coin', content: 1 });
    expect(await ask(coin)).toMatchObject({ content: 1 });
    // Zero takes back both overrides at once, though they were given in different spellings. The
    // route then answers again, and refuses because nobody is logged in.
    await send('/_sandbox/answer', { path: '/lumi/coin', times: 0 });
    expect(await ask(coin)).toEqual(refused());
  });

  it('hold for web pages', async () => {
    expect(await (await fetch(`${pages}/xieyi.html`)).text()).toContain('用户协议');
    // The server of the web pages obeys the same overrides; a text body is sent as it is, without
    // an envelope.
    await send('/_sandbox/answer', { path: '/xieyi.html', status: 503, body: 'closed' });
    const page = await fetch(`${pages}/xieyi.html`);
    expect([page.status, await page.text()]).toEqual([503, 'closed']);
  });
});

// The path is noted without its query, and the query is kept apart with its values as text: `x=1`
// becomes `{ x: '1' }`. The filter finds the request although it leaves out the prefix.
it('names a path that nobody wrote, and shows what was asked', async () => {
  const reply = await send('/lumi-server/not/yet?x=1', { some: 'thing' }, { 'lumi-userid': '7' });
  expect(reply).toEqual(refused(expect.stringContaining('/lumi-server/not/yet')));
  expect(await ask('/_sandbox/missing')).toEqual(['POST /lumi-server/not/yet']);
  expect(await ask('/_sandbox/requests?path=/not/yet')).toMatchObject([
    {
      method: 'POST',
      path: '/lumi-server/not/yet',
      query: { x: '1' },
      body: { some: 'thing' },
      headers: { 'lumi-userid': '7' },
    },
  ]);
});

// The encoded spellings lead to the same route, so the check has to go by the route that answers
// and not by the text of the address.
it.each(['/_sandbox/state', '/%5Fsandbox/state', '/_%73andbox/st%61te'])(
  'lets only this machine steer it by %s',
  async (path) => {
    // The Fetch standard forbids setting `Host`, so these requests are made with Node's own `get`.
    const statusFor = async (headers: OutgoingHttpHeaders) => {
      const [reply] = await once(get(api + path, { headers }), 'response');
      // Nobody reads the body here; `resume` lets it drain, so that the connection isn't held up.
      return reply.resume().statusCode;
    };
    expect(await statusFor({ origin: 'http://elsewhere.example' })).toBe(403);
    expect(await statusFor({ host: 'elsewhere.example' })).toBe(403);
    // The pages have another port than the backend, and any port of this machine is accepted.
    expect(await statusFor({ origin: pages })).toBe(200);
  },
);

describe('login', () => {
  const verify = (phone: string, code = '123456') =>
    send('/lumi-server/login/verify', { loginType: 5, deviceId: 1, phone, code });
  const sendCode = (mobile: string) =>
    send('/lumi-server/login/sms/login', { mobile, validateCode: 'ok' });

  // A code counts only for the number it was sent to. A wrong guess doesn't use it up: the right
  // code still works after it.
  it('takes the code where it was sent, for five minutes', async () => {
    expect(await verify('13800000001')).toEqual(refused());
    expect(await sendCode('13800000001')).toMatchObject({ content: true });
    expect(await verify('13800000002')).toEqual(refused());
    expect(await verify('13800000001', '654321')).toEqual(refused());
    expect(await verify('13800000001')).toMatchObject({ content: { userId: '100001' } });

    const { world } = await ask('/_sandbox/state');
    // Moves the moment of sending back by five minutes instead of waiting. Without a `phone`, the
    // request changes the world, and the new `smsSent` replaces the old one whole.
    const smsSent = { '13800000001': world.smsSent['13800000001'] - 5 * 60_000 };
    await send('/_sandbox/state', { smsSent });
    expect(await verify('13800000001')).toEqual(refused());
  });

  // No code is requested first, yet a wrong one is still refused.
  it('takes the review account without an SMS', async () => {
    expect(await verify('13800000009')).toMatchObject({ content: { userId: '13800000009' } });
    expect(await verify('13800000009', '000000')).toEqual(refused());
  });

  // The code names the account by its phone number; `way` chooses which login path receives it.
  const byToken = async (phone: string, way = 'shanyan') =>
    (await send(`/lumi-server/login/${way}`, { code: `sandbox-${phone}` })).content;

  it('knows every kind of account', async () => {
    // One number with three identities: the login is for the customer, and the reply lists each of
    // them. An account with a single identity, as below, has no such fields.
    expect(await byToken('13800000003')).toMatchObject({
      userType: 1,
      normalUser: { userType: 1 },
      counselorUser: { userId: '200003', userType: 2 },
      customerUser: { userId: '300003', userType: 3 },
    });
    expect(await byToken('13800000007', 'wechat')).toMatchObject({
      phone: '',
      bindPhoneFlag: false,
    });
    expect(await byToken('13800000001')).not.toHaveProperty('normalUser');

    // Leaving is a state of the account and not of the login, so calling it off must show at the
    // next login.
    const leaving = await byToken('13800000006');
    expect(leaving.cancelType).toBe(true);
    await ask('/lumi-user/user/logout/cancel', leaving.userId);
    expect((await byToken('13800000006')).cancelType).toBe(false);
  });

  // The second login must equal the first in every field, which fails if the number gets another
  // account.
  it('makes a new customer of an unknown number, once', async () => {
    const first = await byToken('13912345678');
    expect(first).toMatchObject({ userType: 1, phone: '13912345678', bindPhoneFlag: true });
    expect(await byToken('13912345678')).toEqual(first);
    expect(await ask('/lumi-im/user-token/get', first.userId)).toMatchObject({
      content: { yxUserId: expect.any(String), imToken: expect.any(String) },
    });
  });
});

// The refusal carries a code, unlike those that `refused` matches. The session given by the second
// login is then accepted in place of the old one.
it('renews the session of the psychology tests', async () => {
  const asked = (sid: string) =>
    send('/lumi-server/score/valuation', {}, { 'lumi-userid': '100001', sid });
  expect(await asked('old')).toMatchObject({ success: false, code: 16 });
  const login = await send('/lumi-user/evaluation/login', {}, { 'lumi-userid': '100001' });
  expect(await asked(login.content.sessionId)).toMatchObject({ success: true });
});

describe('uploads', () => {
  // Fetches the file again from the address in the reply. Node's `fetch` takes no address without
  // a host, so this also shows that the host was added.
  const upload = async (name: string, type: string, content: string, origin = api) => {
    const form = new FormData();
    form.append('file', new Blob([content], { type }), name);
    form.append('fileBizType', '8');
    const reply = await fetch(`${origin}/lumi-live/file/upload`, { method: 'POST', body: form });
    return fetch((await reply.json()).content);
  };

  it('come back as they were', async () => {
    // The name climbs out of its folder and has a space in it; the file must still be found at the
    // address given.
    const picture = await upload('../../a b.png', 'image/png', 'pixels');
    expect(picture.headers.get('content-type')).toBe('image/png');
    expect(await picture.text()).toBe('pixels');
  });

  it('need no folder that was there at the start', async () => {
    const dir = join(mkdtempSync(join(tmpdir(), 'sandbox-test-')), 'kept');
    const { addresses, close } = await startSandbox({ port: 0, dir });
    // Removed after the start, so the upload itself has to make the folder again.
    rmSync(dir, { recursive: true, force: true });
    const picture = await upload('a.png', 'image/png', 'pixels', addresses[0]);
    expect(await picture.text()).toBe('pixels');
    await close();
    // `dir` is a folder inside the temporary one, so its parent is what must go.
    rmSync(dirname(dir), { recursive: true });
  });

  // Both kinds can carry scripts that a browser would run on opening them. Sent as a plain
  // attachment, they are downloaded instead.
  it.each([
    ['page.html', 'text/html'],
    ['drawing.svg', 'image/svg+xml'],
  ])('never run: %s', async (name, type) => {
    const file = await upload(name, type, '<script>alert(1)</script>');
    expect(file.headers.get('content-type')).toBe('application/octet-stream');
    expect(file.headers.get('content-disposition')).toBe('attachment');
  });
});

it('keeps its state over a restart', async () => {
  const dir = mkdtempSync(join(tmpdir(), 'sandbox-test-'));
  const first = await startSandbox({ port: 0, dir });
  await fetch(`${first.addresses[0]}/_sandbox/state`, {
    method: 'POST',
    headers: json,
    body: JSON.stringify({ phone: '13800000002', coins: 7 }),
  });
  // The close has to finish before the second start, which reads the same folder.
  await first.close();

  const second = await startSandbox({ port: 0, dir });
  expect(await ask(coin, '100002', second.addresses[0])).toMatchObject({
    content: { lumiCoinBalance: 7 },
  });
  await second.close();
  rmSync(dir, { recursive: true });
});

// JSON that breaks off, JSON of the wrong shape, and a bare null: each must neither stop the start
// nor be lost.
it.each(['{"people": [', '{"people": []}', 'null'])('puts the state %s aside', async (text) => {
  const dir = mkdtempSync(join(tmpdir(), 'sandbox-test-'));
  writeFileSync(join(dir, 'state.json'), text);
  // Keeps the expected message out of the test's output and lets it be counted.
  const log = vi.spyOn(console, 'error').mockReturnValue();
  const { addresses, close } = await startSandbox({ port: 0, dir });
  expect(await ask(coin, '100001', addresses[0])).toMatchObject({ success: true });
  // The unusable text is kept unchanged under another name, while the sandbox answers from a new
  // state.
  expect(readFileSync(join(dir, 'state.json.broken'), 'utf8')).toBe(text);
  expect(log).toHaveBeenCalledOnce();
  await close();
  rmSync(dir, { recursive: true });
});

it('says once that it can keep nothing, and goes on', async () => {
  const dir = mkdtempSync(join(tmpdir(), 'sandbox-test-'));
  // A folder in the place of the file to be written makes the writing fail.
  mkdirSync(join(dir, 'state.json.new'));
  const log = vi.spyOn(console, 'error').mockReturnValue();
  const state = new State(areas, join(dir, 'state.json'));
  // Both rounds try to write, but the log may hold one message only.
  for (const _ of [1, 2]) {
    state.nextId();
    state.write();
  }
  expect(log.mock.calls).toEqual([[expect.stringContaining('What is done now is not kept.')]]);
  rmSync(dir, { recursive: true });
});

it('starts with a state that the first version kept, and answers from it', async () => {
  const dir = mkdtempSync(join(tmpdir(), 'sandbox-test-'));
  copyFileSync(join(import.meta.dirname, 'firstVersion.json'), join(dir, 'state.json'));
  const kept = await startSandbox({ port: 0, dir });
  const askKept = (path: string, userId = '100001') =>
    ask(wirePath(path), userId, kept.addresses[0]);

  // 77 comes from the kept file; a new state would give this person 128.5.
  expect(await askKept('/lumi/coin')).toMatchObject({ content: { lumiCoinBalance: 77 } });
  expect(await askKept('/coupon/free-live-micro/config/v2')).toMatchObject({
    content: { couponId: 'welcome-100001', freeMicroSeconds: 300 },
  });

  // Collected rather than checked one by one, so that a single run names each path that fails.
  const broken: string[] = [];
  for (const { method, path } of areas.flatMap((area) => area.routes ?? [])) {
    if (method !== 'GET') continue;
    // Each GET route is asked as two different people. A refusal comes in an envelope with status
    // 200 and passes; 500 means that the answer threw something else.
    for (const userId of ['100001', '200004'])
      if ((await askKept(path, userId))?.statusCode === 500) broken.push(`${path} for ${userId}`);
  }
  expect(broken).toEqual([]);
  await kept.close();
  rmSync(dir, { recursive: true });
}, 60_000);
