/*
 * Runs the opening steps against a fake backend and the shell's test store, then looks at what was
 * stored and which addresses were asked. Each case starts with an empty store and a reset server,
 * so it counts as logged out until `logIn` is called.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { backend, refuse, server } from '#/api/testClient';
import { coinDisplayKey } from '#/session/coinDisplay';
import StorageKeys from '#/shell/constants';
import { store } from '#/shell/testShell';

vi.mock('#/api/client', () => import('#/api/testClient'));

function lost(): never {
  throw new Error('no network');
}

/**
 * The 7 in front of the second key is the `userId` of the token; the two have to agree for the
 * identity to be found.
 */
function logIn(identity = '1') {
  store.set(StorageKeys.APP_TOKEN_KEY, '{"userId":7,"yxUserId":"im7"}');
  store.set(`7${StorageKeys.APP_USER_TYPE}`, identity);
}

async function start() {
  const { runOpeningSteps } = await import('./openingSteps');
  await runOpeningSteps();
}

beforeEach(() => {
  store.clear();
  server.reset();
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

const experiment = '/lumi-server/experiment/getUserExperimentGroup';
it.each([
  ['group 1', () => ({ experimentGroupType: 1 }), 'hide'],
  ['group 1 as a text', () => ({ experimentGroupType: '1' }), 'hide'],
  ['group 2', () => ({ experimentGroupType: 2 }), 'display'],
  ['no group', () => null, 'display'],
  ['a refusal', () => refuse('系统繁忙'), 'as before'],
  ['nothing', lost, 'as before'],
])('the coin experiment answers %s', async (_name, answer, expected) => {
  server.on(experiment, answer);
  logIn();
  // Seeded so that a step which writes nothing can be told from one that writes 'display'.
  store.set(coinDisplayKey(), 'as before');
  await start();
  expect(store.get(coinDisplayKey())).toBe(expected);
});

it('asks for nothing while nobody is logged in, but sets the charts back', async () => {
  // Differs from the default, so reading '1' afterwards shows that the reset comes before the
  // login check ends the run.
  store.set('LS_ASTROLABE_FORMAT_single', '0');
  await start();
  expect(server.calls).toEqual([]);
  expect(store.get('LS_ASTROLABE_FORMAT_single')).toBe('1');
});

it('goes on when every step fails, and asks each identity what is theirs', async () => {
  const call = vi.spyOn(backend, 'call').mockRejectedValue(new Error('no network'));
  const asked = () => call.mock.calls.map(([{ url }]) => url);
  const [score, orders] = ['/lumi-server/score/enter', '/lumi-master/grab/show'];
  logIn();
  await start();
  // The score is asked for after the experiment, so finding both shows that the first failure did
  // not stop the run.
  expect(asked()).toEqual(expect.arrayContaining([experiment, score]));
  expect(asked()).not.toContain(orders);

  // Forgets the recorded calls but keeps the rejection, so the second identity meets the same
  // failures.
  call.mockClear();
  logIn('2');
  await start();
  expect(asked()).toContain(orders);
  expect(asked()).not.toContain(score);
});
