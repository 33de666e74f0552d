/*
 * Checks when the application may ask about notifications, on a fake clock that starts on 1 March
 * 2027 at 10:00 (months count from 0). The module is reloaded before each test, because its
 * `isInitialized` flag would otherwise carry over; `asked` picks the native requests out of the
 * current shell.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { requestPermission } from '#/platform/permissions';

vi.mock('#/platform/permissions', () => ({ checkPermission: vi.fn(), requestPermission: vi.fn() }));

let shell: typeof import('#/shell/testShell');
const asked = () =>
  shell.mdRNEventEmitter.nativeMethod.mock.calls.filter(
    ([name]) => name === 'requestNotifications',
  );

let push: typeof import('./push');
beforeEach(async () => {
  vi.useFakeTimers({ now: new Date(2027, 2, 1, 10) });
  vi.resetModules();
  vi.doMock('#/shell/nativeModule', () => import('#/shell/testShell'));
  shell = await import('#/shell/testShell');
  push = await import('./push');
});
afterEach(() => {
  vi.useRealTimers();
});

it('asks once a process, a moment after the first start', async () => {
  push.startPush();
  await vi.advanceTimersByTimeAsync(1499);
  // No date is stored and the start has not run yet, so the answer is still no.
  expect(await push.shouldCheckPermissionAgain()).toBe(false);
  // This second timer is due at 2999 ms, and finds the start already done.
  push.startPush();
  await vi.advanceTimersByTimeAsync(1);
  expect(asked()).toHaveLength(1);
  await vi.advanceTimersByTimeAsync(5000);
  expect(asked()).toHaveLength(1);
  expect(await push.shouldCheckPermissionAgain()).toBe(true);
});

it('a refusal holds for seven days, and a grant ends it', async () => {
  const callback = vi.fn();
  vi.mocked(requestPermission).mockResolvedValue('blocked');
  await push.requestNotificationPermission(callback);
  expect(callback).toHaveBeenLastCalledWith(true);

  push.startPush();
  await vi.advanceTimersByTimeAsync(1500);
  expect(asked()).toHaveLength(0);
  // Refused on 1 March at 10:00, plus seven days: 9:59 on the 8th is too early, 10:00 sharp is
  // allowed.
  vi.setSystemTime(new Date(2027, 2, 8, 9, 59));
  expect(await push.shouldCheckPermissionAgain()).toBe(false);
  vi.setSystemTime(new Date(2027, 2, 8, 10));
  expect(await push.shouldCheckPermissionAgain()).toBe(true);

  vi.setSystemTime(new Date(2027, 2, 2));
  vi.mocked(requestPermission).mockResolvedValue('granted');
  await push.requestNotificationPermission(callback);
  expect(callback).toHaveBeenLastCalledWith(false);
  // The grant cleared the date, so the answer now rests on `isInitialized`, which `startPush` has
  // set above.
  expect(await push.shouldCheckPermissionAgain()).toBe(true);
});
