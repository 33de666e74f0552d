/*
 * Runs `afterLoginCb` against a scripted server and an in-memory store, and judges it by the
 * requests that went out. The first test compares the whole set of paths for each identity; the
 * second follows the first-login report through a failure, a success and a change of user. Each
 * test writes a login first, because the callback takes both user and identity from what is
 * stored.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { server } from '#/api/testClient';
import { chooseIdentity, Identity, type IdentityCode } from '#/session/identity';
import StorageKeys from '#/shell/constants';
import { store } from '#/shell/testShell';
import { afterLoginCb } from './afterLogin';

vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('#/lib/timing', async (original) => ({
  ...(await original<object>()),
  waitFor: async () => {},
}));

/**
 * Hoisted, because vitest lifts `vi.mock` above the other statements and the factory needs this
 * function by then.
 */
const setAnalyticsUser = vi.hoisted(() => vi.fn());
vi.mock('#/analytics/appLog', () => ({ setAnalyticsUser }));

const login = (userId: number, identity: IdentityCode) => {
  store.set(StorageKeys.APP_TOKEN_KEY, JSON.stringify({ userId, yxUserId: `im${userId}` }));
  chooseIdentity(identity);
};

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  store.clear();
  server.reset();
});

const FIRST_LOGIN = '/lumi-server/score/enter';
const PERMISSION = '/lumi-server/evaluation/getUserPermission';

test.each<[string, IdentityCode, string[]]>([
  [
    'an ordinary user',
    Identity.user,
    [
      '/lumi-server/mini/share',
      '/lumi-server/coupon/amount',
      '/lumi-server/astrolabe/profilesList',
      '/lumi-server/astrolabe/profile/default',
      '/lumi-server/astrolabe/composite/interpreting',
      PERMISSION,
      '/lumi-server/lumi/coin',
      FIRST_LOGIN,
    ],
  ],
  ['a counsellor', Identity.counsellor, [FIRST_LOGIN, '/lumi-master/grab/show']],
  ['an agent', Identity.agent, [FIRST_LOGIN]],
])('%s brings what belongs to them', async (_name, identity, paths) => {
  login(7, identity);
  await afterLoginCb();
  // Sorted on both sides, so the order is free but an extra or repeated request fails.
  // `afterLoginCb` does not await what it dispatches, yet those requests have to be out once it
  // resolves.
  expect(server.paths().sort()).toEqual(paths.sort());
  expect(setAnalyticsUser).toHaveBeenCalledWith(7);
});

test('the first login is reported once for each user, after a lost report again', async () => {
  const reports = () => server.paths().filter((path) => path === FIRST_LOGIN).length;
  setAnalyticsUser.mockImplementationOnce(() => {
    throw new Error('no such module');
  });
  login(7, Identity.agent);
  // A blank is trimmed before the check, so it counts as not reported.
  store.set(`7${StorageKeys.APP_FRIST_LOAD}`, ' ');
  server.on(FIRST_LOGIN, () => {
    throw new Error('Network Error');
  });
  await afterLoginCb();
  server.on(FIRST_LOGIN, () => true);
  await afterLoginCb();
  await afterLoginCb();
  // The lost report and its repetition make two; the third run finds the stored flag and sends
  // nothing. User 8 has a key of their own, which brings the count to three.
  expect(reports()).toBe(2);
  expect(store.get(`7${StorageKeys.APP_FRIST_LOAD}`)).toBe('"1"');
  login(8, Identity.agent);
  await afterLoginCb();
  expect(reports()).toBe(3);
});
