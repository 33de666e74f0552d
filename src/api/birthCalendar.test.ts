// @vitest-environment node
import { afterAll, beforeAll, expect, it } from 'vitest';
import { startBackend } from './testBackend';

let server: Awaited<ReturnType<typeof startBackend>>;
/**
 * Only a type here: the module itself loads in `beforeAll`, once the backend is up. Both tests
 * share that one server.
 */
let api: typeof import('./birthCalendar');

beforeAll(async () => {
  server = await startBackend();
  api = await import('./birthCalendar');
});
afterAll(() => server.stop());

const flags = (lateZiHour: boolean) => ({ trueSolarTime: true, lateZiHour, flowingMonth: true });

it('sends quick changes one after another, and reads what the last one left', async () => {
  let kept = '';
  let open = 0;
  server.respond = async (call) => {
    open += 1;
    // `open` counts the requests under way, so a change sent before the one ahead of it is
    // answered would make it 2.
    expect(open).toBe(1);
    // The first answer is the slowest.
    await new Promise((resolve) => setTimeout(resolve, kept ? 5 : 40));
    open -= 1;
    // Stored before the connection drops, so the second change reaches the server although its
    // caller sees a failure. The read has no body and leaves `kept` as the third change set it.
    if (call.body) kept = call.body;
    if (call.url.includes('lateZiHour=false')) return call.drop();
    call.answer({ success: true, content: JSON.parse(kept) });
  };

  const changes = [true, false, true].map((on) => api.updateBirthdaySetting(flags(on)));
  // Started while all three changes are pending; it must still go out last and hold the third
  // one's flags.
  const read = api.getBirthdaySetting();
  await expect(changes[1]).rejects.toThrow('Network Error');
  expect((await read).content).toEqual(flags(true));
  expect(server.calls.map(({ url }) => url)).toEqual([
    ...[true, false, true].map(
      (on) =>
        `/lumi-server/birth-calendar/settings/update?trueSolarTime=true&lateZiHour=${on}&flowingMonth=true`,
    ),
    '/lumi-server/birth-calendar/settings/query',
  ]);
});

it('asks the AI service as the application, whoever is logged in', async () => {
  server.login('100001');
  const content = { out_scope_flag: false, out_scope_msg: '', non_out_scope_msg: '好的' };
  // The answer has no `success`: `getCheckBirth` calls `send` directly and hands back the body as
  // it is, without the envelope that `request` insists on.
  server.respond = (call) => call.answer({ content });
  const question = { masterInfoId: 28, masterNickname: '苏禾', question: '我适合做什么？' };
  expect(await api.getCheckBirth(question)).toEqual({ content });

  const { method, url, headers, body } = server.calls.at(-1)!;
  expect([method, url, JSON.parse(body)]).toEqual(['POST', '/birth/pre/check', question]);
  expect(headers).toMatchObject({ accept: '*/*', 'content-type': 'application/json' });
  expect(headers['lumi-userid']).not.toBe('100001');
  expect(headers).not.toHaveProperty('lumi-platfrom');
});
