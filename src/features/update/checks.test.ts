/*
 * Tests when the package check and the store check offer an update, and when they require it. The
 * fake shell supplies the installed version, the login and the last reminder, and the mocked calls
 * supply the server's answer. The clock stands still unless a test moves it, so the hours since a
 * reminder are exact.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { getVersionConfig, type UpgradePackage, versionUpgradeGet } from '#/api/device';
import { AppUpdate } from '#/shell/constants';
import { mdRNEventEmitter, store } from '#/shell/testShell';
import { Update as PackageUpdate } from './packageUpdate';
import { Update as StoreUpdate } from './storeUpdate';

vi.mock('#/api/device', () => ({ getVersionConfig: vi.fn(), versionUpgradeGet: vi.fn() }));

const HOUR = 3_600_000;
const now = Date.UTC(2026, 11, 26);
/**
 * Stores the moment of the last reminder as text in milliseconds: 13 hours are 46,800,000 before
 * `now`.
 */
const remindedBefore = (hours: number) =>
  store.set(AppUpdate.STORAGE_KEY, String(now - hours * HOUR));

beforeEach(() => {
  vi.useFakeTimers({ now });
  store.clear();
  store.set('LM_APP_TOKEN_INFO_STR', JSON.stringify({ userId: '7', yxUserId: 'yx7' }));
  // The same code as the offered package, which thus counts as already announced. Otherwise each
  // offer would remind at once and the hours would not matter.
  store.set(AppUpdate.APP_VERSION_CODE_KEY, '300');
  store.set(AppUpdate.APP_VERSION_KEY, '5.0.0');
  mdRNEventEmitter.getAppParameter.mockReturnValue({ appVersion: '4.16.2', buildVersion: 242 });
});

/**
 * `config` ends up in the rules, which travel as JSON text inside the answer; `more` replaces
 * fields around them. By default the installed build 242 is within `updateCode` 299.
 */
function offer(config: object, more: Partial<UpgradePackage> = {}) {
  vi.mocked(versionUpgradeGet).mockResolvedValue({
    versionCode: 300,
    versionName: '5.0.0',
    downloadUrl: 'https://example.com/lumi.apk',
    upgradeConfig: JSON.stringify({ updateCode: 299, ...config }),
    ...more,
  });
  return PackageUpdate.getUpdateStatus();
}

// Hours go before days: after 13 hours the first row asks, though 3 days are 72. The rows with 71
// and 73 stand on both sides of the default. `mustUpdateCode` 242 equals the installed build, so
// the limit itself is included.
it.each([
  ['12 hours win over 3 days', { hour: 12, day: 3 }, 13, true],
  ['12 hours are not over', { hour: 12, day: 3 }, 11, false],
  ['3 days without a rule', {}, 71, false],
  ['3 days without a rule are over', {}, 73, true],
  ['a required update asks at every start', { mustUpdateCode: 242 }, 1, true],
  ['a build above those that are offered it', { updateCode: 241 }, 99, false],
])('a package: %s', async (_, config, hours, visible) => {
  remindedBefore(hours);
  expect((await offer(config))?.visible).toBe(visible);
});

it('a new package reminds at once, whatever was put off before', async () => {
  remindedBefore(0);
  store.set(AppUpdate.APP_VERSION_CODE_KEY, '299');
  expect(await offer({})).toMatchObject({ visible: true, mustUpdate: false });
  // The new code is stored, so from now on the waiting time applies to this package too.
  expect(store.get(AppUpdate.APP_VERSION_CODE_KEY)).toBe('300');
});

it('a code that comes as null holds nobody, also a shell that names no build', async () => {
  // Were the missing build and the null both read as 0, the inclusive limit would require the
  // update.
  mdRNEventEmitter.getAppParameter.mockReturnValue({ appVersion: '4.16.2' });
  expect(await offer({ mustUpdateCode: null })).toMatchObject({ mustUpdate: false });
});

it('requires an update of counsellors only', async () => {
  const config = { teacherMiniVersion: '4.17' };
  expect(await offer(config)).toMatchObject({ mustUpdate: false });
  // The user's id 7 stands in front of the key. The installed 4.16.2 is below 4.17 in both offers;
  // only the user type differs.
  store.set('7LM_APP_USER_TYPE', '2');
  expect(await offer(config)).toMatchObject({ mustUpdate: true });
});

it('says nothing of the package that is installed', async () => {
  expect((await offer({}, { versionCode: 242 }))?.visible).toBeUndefined();
});

it('waits for a login, then asks until there is an answer, and stops when it is taken away', async () => {
  const login = store.get('LM_APP_TOKEN_INFO_STR')!;
  store.set('LM_APP_TOKEN_INFO_STR', '');
  // The reset also drops the calls counted in earlier tests.
  const ask = vi.mocked(versionUpgradeGet).mockReset().mockRejectedValue(new Error('offline'));
  const gone = new AbortController();
  const answer = PackageUpdate.getUpdateStatus(1, gone.signal);
  await vi.advanceTimersByTimeAsync(5000);
  expect(ask).not.toHaveBeenCalled();

  store.set('LM_APP_TOKEN_INFO_STR', login);
  // One second at most to notice the login, then one and two seconds between the three questions.
  await vi.advanceTimersByTimeAsync(1000 + 1000 + 2000);
  expect(ask).toHaveBeenCalledTimes(3);
  gone.abort();
  await vi.advanceTimersByTimeAsync(100_000);
  expect(ask).toHaveBeenCalledTimes(3);
  expect(await answer).toBeUndefined();
});

// A required version passes over the waiting time, but not over `isRemind: false`. 5.0.1 differs
// from the stored 5.0.0, so an hour is enough.
it.each([
  ['a newer version', {}, 100, true],
  ['put off yesterday', {}, 24, false],
  ['every day', { day: 1 }, 25, true],
  ['no reminders, even of a required one', { isRemind: false, minVersion: '5.0.0' }, 100, false],
  ['a required one asks at every start', { minVersion: '4.17.0' }, 1, true],
  ['the installed version', { version: '4.16.2' }, 100, false],
  ['a version that nobody was told of', { version: '5.0.1' }, 1, true],
])('the store: %s', async (_, config, hours, visible) => {
  remindedBefore(hours);
  // The object is shared by all rows, so a true from an earlier one could otherwise remain.
  StoreUpdate.visible = false;
  const content = JSON.stringify({ version: '5.0.0', minVersion: '4.0.0', ...config });
  vi.mocked(getVersionConfig).mockResolvedValue({ success: true, content });
  await StoreUpdate.getUpdateStatus();
  expect(StoreUpdate.visible).toBe(visible);
});
