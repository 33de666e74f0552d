/*
 * Follows the start from the splash to the first page, with everything behind './main' replaced by
 * mocks and the app reduced to a line that names its route. Splash is imported afresh in each
 * test, after the store, the platform flag and the mocks' delays are set. The tests then step
 * through time and read the screen on both sides of a deadline.
 */
import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import StorageKeys from '#/shell/constants';
import * as shell from '#/shell/nativeModule';
import { press, setUpDrawing, shown, wait } from '#/ui/testing';

const device = vi.hoisted(() => ({ isIos: false }));
vi.mock('#/platform/device', async (original) => ({
  ...(await original<object>()),
  // A getter looks the flag up at each access, so a test can change the platform after this mock
  // was made.
  get isIos() {
    return device.isIos;
  },
}));

const main = vi.hoisted(() => ({
  // A plain function and not a mock, so the reset before each test leaves it working.
  App: ({ initialRoute }: { initialRoute: string }) => `open: ${initialRoute}`,
  preparePage: vi.fn(),
  startKits: vi.fn(),
  startIm: vi.fn(),
  fetchConsultTools: vi.fn(),
  takeAd: vi.fn(),
  uploadDeviceIdNumber: vi.fn(),
  firstRoute: vi.fn(),
  askForNetwork: vi.fn(),
  followAd: vi.fn(),
}));
vi.mock('./main', () => main);

const { store } = shell as unknown as typeof import('#/shell/testShell');
const draw = setUpDrawing();
const after = (ms: number) => () => new Promise((resolve) => setTimeout(resolve, ms));

async function start() {
  const { default: Splash } = await import('./Splash');
  draw(<Splash />);
  await wait(20);
}

// The usual case is a user who has agreed before; tests of a first run clear the store again. The
// reset also takes firstRoute's answer away, so it is given anew.
beforeEach(() => {
  vi.resetAllMocks();
  vi.resetModules();
  store.clear();
  store.set(StorageKeys.APP_AGREE_KEY, 'agree');
  main.firstRoute.mockReturnValue('TabNavigator');
  device.isIos = false;
});

it('opens the first page after two seconds, however long the kits take', async () => {
  main.startKits.mockImplementation(after(5000));
  main.startIm.mockImplementation(after(5000));
  await start();
  // With the 20 ms of start this stands at 1920, just short of the two seconds; the next step
  // passes them at 2020.
  await wait(1900);
  expect(shown()).not.toContain('open');
  await wait(100);
  expect(shown()).toBe('open: TabNavigator');
  expect(main.uploadDeviceIdNumber).toHaveBeenCalledTimes(1);
});

it('asks for consent first, and takes it once', async () => {
  store.clear();
  main.startKits.mockImplementation(after(5000));
  await start();
  expect(shown()).toContain('隐私政策协议');
  expect(main.startKits).not.toHaveBeenCalled();

  press('同意并接受');
  press('同意并接受');
  // A first run has no two-second limit: the dialog stays until the kits are done at 5000, which
  // the next 200 ms pass.
  await wait(4900);
  expect(shown()).toContain('隐私政策协议');
  await wait(200);
  // firstRoute would answer TabNavigator here, so Welcome shows that a first run does not go by
  // it.
  expect(shown()).toBe('open: Welcome');
  expect(main.startKits).toHaveBeenCalledTimes(1);
  expect(store.get(StorageKeys.APP_AGREE_KEY)).toBe('agree');
  expect(main.uploadDeviceIdNumber).not.toHaveBeenCalled();
});

it('on an iPhone agrees by itself, once the system has asked about the network', async () => {
  store.clear();
  device.isIos = true;
  main.askForNetwork.mockImplementation(after(1000));
  await start();
  await wait(1100);
  expect(shown()).not.toContain('隐私政策协议');
  // The network question ended at 1000, yet at about 1120 consent is not stored; Welcome is open
  // by 1320.
  expect(store.has(StorageKeys.APP_AGREE_KEY)).toBe(false);
  await wait(200);
  expect(shown()).toBe('open: Welcome');
});

it('shows the advertisement for three seconds', async () => {
  main.takeAd.mockReturnValue({ adId: 1, pic: 'a.png' });
  await start();
  const seen = [shown()];
  for (let second = 1; second <= 3; second++) {
    await wait(1000);
    seen.push(shown());
  }
  const page = 'open: TabNavigator';
  // The page is already drawn along with the advertisement, so when the count runs out only the
  // button's text goes.
  expect(seen).toEqual([`${page}跳过 3`, `${page}跳过 2`, `${page}跳过 1`, page]);
});

it('takes an advertisement away that leads nowhere, too', async () => {
  main.takeAd.mockReturnValue({ adId: 1, pic: 'a.png' });
  await start();
  // This advertisement has no jumpUrl, hence the undefined that followAd receives below.
  act(() => document.querySelector<HTMLElement>('[aria-label=广告]')!.click());
  await wait(0);
  expect(shown()).toBe('open: TabNavigator');
  expect(main.followAd).toHaveBeenCalledWith(1, undefined);
});

it('shows no advertisement while nobody could open its link', async () => {
  main.takeAd.mockReturnValue({ adId: 1, pic: 'a.png', jumpUrl: 'https://a.example' });
  main.preparePage.mockImplementation(after(1500));
  await start();
  await wait(1000);
  expect(shown()).not.toContain('跳过');
  await wait(600);
  // The count begins when the advertisement appears, not at the start: after 1500 ms of preparing,
  // all three seconds are left.
  expect(shown()).toBe('open: TabNavigator跳过 3');
});

it("reaches the first page although the shell's log is broken", async () => {
  // Every call throws, not just the first, and the page must still open within the 20 ms of start.
  vi.mocked(shell.mdRNEventEmitter.syncNativeMethod).mockImplementation(() => {
    throw new Error('disk full');
  });
  await start();
  expect(shown()).toBe('open: TabNavigator');
});
