// @vitest-environment node
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startBackend } from './testBackend';

let server: Awaited<ReturnType<typeof startBackend>>;
let api: typeof import('./psychology');
/**
 * What the permission endpoint answers. False makes `tokenUpdate` throw before it asks for a
 * session.
 */
let showEvaluation: boolean;
/**
 * Counts the logins to the tests and also numbers the sessions they hand out: `s1`, `s2` and so
 * on.
 */
let renewals: number;
/** The session from which on the tests answer. */
let accepted: number;

beforeEach(async () => {
  server = await startBackend();
  api = await import('./psychology');
  // `tokenUpdate` and `attempt` log each failure before they rethrow it, which would clutter the
  // output of the tests that expect one.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  showEvaluation = true;
  renewals = 0;
  accepted = 1;
  // The variables are read when a call comes in, so a test can still change them after this setup.
  server.respond = ({ url, headers, answer }) => {
    if (url.endsWith('/getUserPermission')) {
      answer({ success: true, content: { showEvaluation } });
    } else if (url.endsWith('/evaluation/login')) {
      renewals += 1;
      answer({ success: true, content: { sessionId: `s${renewals}`, userId: 9, name: '小雨' } });
    } else {
      // `s1` gives 1, which passes while `accepted` is 1. An empty sid gives 0 and is answered
      // with code 16, the expired session.
      const known = Number(headers.sid?.slice(1) || 0) >= accepted;
      answer(known ? { success: true, content: '报告' } : { success: false, code: 16 });
    }
  };
});
afterEach(() => server.stop());

/**
 * Leaves out the calls for permission and login. The path `/tests` arrives with `/lumi-server`
 * before it.
 */
const asked = () => server.calls.filter(({ url }) => url === '/lumi-server/tests');

test('the first request brings a session, which is kept', async () => {
  expect(api.getPsychologyTokenInfo()).toEqual({});
  const reply = await api.psychologyRequest({ path: '/tests' });
  expect(reply.content).toBe('报告');
  expect(asked().map(({ headers }) => [headers.sid, headers['evaluation-userid']])).toEqual([
    ['', ''],
    ['s1', '9'],
  ]);
  await api.psychologyRequest({ path: '/tests' });
  expect(renewals).toBe(1);
});

test('three renewals that do not help are enough', async () => {
  // No session number reaches infinity, so each renewed session is refused too.
  accepted = Number.POSITIVE_INFINITY;
  await expect(api.psychologyRequest({ path: '/tests' })).rejects.toThrow(
    'Token refresh failed after 3 attempts',
  );
  // The first request and one after each of the three renewals; the fourth refusal throws instead
  // of renewing again.
  expect(asked()).toHaveLength(4);
  expect(renewals).toBe(3);
});

test('a user without access gets no session', async () => {
  showEvaluation = false;
  await expect(api.psychologyRequest({ path: '/tests' })).rejects.toThrow(
    'Failed to update token: 用户没有心理测试入口权限',
  );
  expect(api.getPsychologyTokenInfo()).toEqual({});
});

test('a session ends with the login, also one that is still on its way', async () => {
  const { clearTokenInfo } = await import('#/session/logout');
  server.login('7');
  await api.tokenUpdate();
  expect(api.getPsychologyTokenInfo()).toMatchObject({ sessionId: 's1' });
  clearTokenInfo();
  expect(api.getPsychologyTokenInfo()).toEqual({});

  server.login('7');
  // Not awaited: `tokenUpdate` has remembered user 7 before its first await, so the login of user
  // 8 falls in between and the session is not stored.
  const late = api.tokenUpdate();
  server.login('8');
  await late;
  expect(api.getPsychologyTokenInfo()).toEqual({});
});

// The two paths reach the two checks in `attempt`: the one after the reply and the one after the
// renewal.
test.each(['/tests', '/evaluation/login'])(
  'a request is not repeated for somebody who logged in while %s was asked',
  async (path) => {
    const usual = server.respond;
    server.respond = (call) => {
      // The user changes before the answer goes out, so the caller finds somebody else when it
      // resumes.
      if (call.url.endsWith(path)) server.login('8');
      usual?.(call);
    };
    server.login('7');
    expect(await api.psychologyRequest({ path: '/tests' })).toMatchObject({ code: 16 });
    expect(asked()).toHaveLength(1);
  },
);
