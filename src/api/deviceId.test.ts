import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import StorageKeys from '#/shell/constants';
import { mdRNEventEmitter as shell, store } from '#/shell/testShell';
import { getDeviceIdNumber, uploadDeviceIdNumber } from './deviceId';
import { refuse, server } from './testClient';

vi.mock('./client', () => import('./testClient'));

const REGISTER = '/lumi-server/api/device/activation';

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.useFakeTimers();
  store.clear();
  server.reset();
  server.on(REGISTER, () => ({ deviceId: 41 }));
});
afterEach(() => vi.useRealTimers());

test('a device is registered once, unless somebody insists', async () => {
  shell.getAppParameter.mockReturnValue({ brand: 'vivo', channelCode: 'c1' });
  expect(await getDeviceIdNumber()).toBe(41);
  expect(server.calls[0]?.sent).toMatchObject({
    platform: 'android',
    platformType: 1,
    brand: 'vivo',
    anonymousId: expect.stringMatching(/^vivo-\d{14,15}$/),
    defaultAdvertisingCode: 'c1',
  });

  server.on(REGISTER, () => ({ deviceId: 42 }));
  expect(await getDeviceIdNumber()).toBe(41);
  expect(await getDeviceIdNumber(true)).toBe(42);
  expect(store.get(StorageKeys.LM_DEVICE_ID_KEY)).toBe('42');
  expect(server.calls).toHaveLength(2);
});

test('an answer without an id is a failure', async () => {
  server.on(REGISTER, () => ({}));
  await expect(getDeviceIdNumber()).rejects.toThrow('deviceId 为空');
});

test('registration goes on until it works, at most a minute apart', async () => {
  server.on(REGISTER, () => refuse('稍后再试'));
  uploadDeviceIdNumber();
  const after = async (seconds: number) => {
    await vi.advanceTimersByTimeAsync(seconds * 1000);
    return server.calls.length;
  };
  expect([await after(0), await after(1), await after(1), await after(1)]).toEqual([1, 2, 2, 3]);

  uploadDeviceIdNumber(75);
  await after(59);
  const before = server.calls.length;
  server.on(REGISTER, () => ({ deviceId: 43 }));
  await after(1);
  expect(server.calls.length).toBeGreaterThan(before);
  expect(store.get(StorageKeys.LM_DEVICE_ID_KEY)).toBe('43');
});
