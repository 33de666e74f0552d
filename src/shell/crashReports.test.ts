/*
 * Checks crash reporting from its public functions through the shared crashClient to the recorded
 * calls and a replaced fetch. The client is one instance for all tests here, so its setup, user
 * and breadcrumbs carry over from one test to the next.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { calls } from './browser/calls';
import { reportAddress } from './crashClient';
import {
  bindUser,
  initializeSentry,
  navigationIntegration,
  reportUncaught,
  sentryError,
  sentryLog,
} from './crashReports';
import { provide } from './owners';
import { settings } from './settings';

const request = vi.fn(async (_url: string, _init: RequestInit) => new Response());
const lastReport = () => calls.at(-1)?.params;

beforeEach(() => {
  vi.clearAllMocks();
  vi.stubGlobal('fetch', request);
  // The clock stands at 0 until a test moves it, which makes the expected 1970 timestamps exact.
  vi.useFakeTimers({ now: 0 });
});

test('reports go to the project that the DSN names, or nowhere', () => {
  initializeSentry();
  sentryLog('recorded only');
  expect(request).not.toHaveBeenCalled();
  expect(lastReport()).toMatchObject({ message: 'recorded only', level: 'log' });

  const dsn = 'https://0123456789abcdef0123456789abcdef@crash.example/42';
  const address =
    'https://crash.example/api/42/envelope/?sentry_version=7&sentry_key=0123456789abcdef0123456789abcdef';
  expect(reportAddress(dsn)).toBe(address);
  expect(reportAddress('crash.example')).toBeUndefined();

  settings.PROD_CRASH_DSN = dsn;
  // The client keeps the DSN it was started with, so the changed setting needs a new start. The
  // argument "test" has no effect: the production DSN is still the one used.
  initializeSentry('test');
  sentryLog('sent', { questionId: 5, token: 'secret' });
  const [url, { body }] = request.mock.calls[0]!;
  expect(url).toBe(address);
  // The body is three lines of JSON: the event id, the type and, at index 2, the report.
  expect(JSON.parse(String(body).split('\n')[2]!)).toMatchObject({
    message: 'sent',
    tags: {},
    extra: { data: { questionId: 5, token: '***' }, logTime: '1970-01-01T00:00:00.000Z' },
  });
});

test('errors carry the time of the crash and whether anybody caught them', () => {
  initializeSentry();
  for (const [send, handled] of [
    [sentryError, true],
    [reportUncaught, false],
  ] as const) {
    send(new TypeError('no such card'));
    expect(lastReport()).toMatchObject({
      exception: { values: [{ type: 'TypeError', value: 'no such card', mechanism: { handled } }] },
      extra: { crashTimestamp: '1970-01-01T00:00:00.000Z' },
    });
  }
});

test('the user stays bound after a logout', () => {
  provide({ currentUser: () => ({ userId: 7, yxUserId: 'im7' }) });
  bindUser();
  provide({ currentUser: () => ({}) });
  // Without a userId this call leaves the client's user as it was.
  bindUser();
  sentryLog('later');
  expect(lastReport()).toMatchObject({ user: { id: '7', yxUserId: 'im7' } });
});

test('reports tell which screens led to them', () => {
  let name = 'Login';
  let change = () => {};
  navigationIntegration.registerNavigationContainer({
    getCurrentRoute: () => ({ name }),
    addListener: (_event, listener) => {
      change = listener;
      return () => {};
    },
  });
  // The screen is still Login, so this leaves neither a trace nor a breadcrumb.
  change();
  name = 'TabNavigator';
  vi.advanceTimersByTime(2000);
  change();
  expect(lastReport()).toMatchObject({ transaction: 'Login', start_timestamp: 0, timestamp: 2 });
  sentryLog('crash');
  // Arrays must match in length too, so this also proves that the first change added no
  // breadcrumb.
  expect(lastReport()).toMatchObject({ breadcrumbs: [{ message: 'Login → TabNavigator' }] });
});
