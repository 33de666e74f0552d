import { beforeEach, expect, it, vi } from 'vitest';
import { coinDisplayKey } from '#/session/coinDisplay';
import StorageKeys from '#/shell/constants';
import { store } from '#/shell/testShell';

const api = vi.hoisted(() => vi.fn());
vi.mock('#/api/request', () => ({ request: api, handleRequestWithMsg: api }));

const asked = () => api.mock.calls.map(([{ path }]) => path as string);
const answer = (replies: Record<string, unknown>) =>
  api.mockImplementation(async ({ path }: { path: string }) => {
    const content = Object.entries(replies).find(([end]) => path.endsWith(end))?.[1] ?? null;
    if (content instanceof Error) throw content;
    return { success: true, content };
  });

async function start(identity = '1') {
  store.set(StorageKeys.APP_TOKEN_KEY, '{"userId":7,"yxUserId":"im7"}');
  store.set(`7${StorageKeys.APP_USER_TYPE}`, identity);
  const { runOpeningSteps } = await import('./openingSteps');
  await runOpeningSteps();
}

beforeEach(() => {
  vi.clearAllMocks();
  store.clear();
  answer({});
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

const experiment = '/experiment/getUserExperimentGroup';
it.each([
  [{ experimentGroupType: 1 }, 'hide'],
  [{ experimentGroupType: '1' }, 'hide'],
  [{ experimentGroupType: 2 }, 'display'],
  [null, 'display'],
  [new Error('no network'), undefined],
])('the coin experiment answers %o', async (content, expected) => {
  answer({ [experiment]: content });
  await start();
  expect(store.get(coinDisplayKey())).toBe(expected);
});

it('asks for nothing while nobody is logged in, but sets the charts back', async () => {
  store.set('LS_ASTROLABE_FORMAT_single', '0');
  const { runOpeningSteps } = await import('./openingSteps');
  await runOpeningSteps();
  expect(api).not.toHaveBeenCalled();
  expect(store.get('LS_ASTROLABE_FORMAT_single')).toBe('1');
});

it('goes on when every step fails, and asks each identity what is theirs', async () => {
  api.mockRejectedValue(new Error('no network'));
  await start();
  expect(asked()).toEqual(expect.arrayContaining([experiment, '/score/enter']));
  expect(asked()).not.toContain('/lumi-master/grab/show');

  api.mockClear();
  await start('2');
  expect(asked()).toContain('/lumi-master/grab/show');
  expect(asked()).not.toContain('/score/enter');
});
