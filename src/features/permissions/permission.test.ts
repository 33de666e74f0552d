/*
 * Runs the permission logic against a faked platform, dialog and native shell. `phone` loads a new
 * copy of the module for one brand, the tests call its methods, and `dialog` returns the options
 * of the latest dialog, so that a test presses a button by calling its callback. Before each test
 * the system is set to answer "denied" to a check and "blocked" to a request; a test that needs
 * another answer overrides this.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { checkPermission, requestPermission } from '#/platform/permissions';
import { openSettings } from '#/platform/settingsPage';
import type { DialogOptions } from '#/ui/Dialog';

vi.mock('#/platform/permissions', () => ({ checkPermission: vi.fn(), requestPermission: vi.fn() }));
vi.mock('#/platform/settingsPage', () => ({ openSettings: vi.fn(async () => {}) }));
/**
 * Mock factories run before the ordinary statements here, so what they refer to has to be hoisted
 * too. It is one shared object, which lets `phone` change `isIos` before the module reads it.
 */
const device = vi.hoisted(() => ({ isIos: false }));
vi.mock('#/platform/device', () => device);
const showDialog = vi.hoisted(() => vi.fn((_options: DialogOptions) => {}));
vi.mock('#/ui/Dialog', () => ({ DialogUtils: { showDialog } }));

/** The brand is read once, when the application starts. */
async function phone(brand: string) {
  device.isIos = brand === 'iphone';
  // `Permission` is built on import and keeps its brand in fields. Without the reset a second
  // phone would get the instance of the first. The test shell is imported after the reset too, so
  // that the brand is set on the copy that the module will use.
  vi.resetModules();
  vi.doMock('#/shell/nativeModule', () => import('#/shell/testShell'));
  const { mdRNEventEmitter } = await import('#/shell/testShell');
  mdRNEventEmitter.getAppParameter.mockReturnValue({ brand });
  return (await import('./permission')).Permission;
}
const dialog = () => showDialog.mock.calls.at(-1)?.[0];

beforeEach(() => {
  vi.clearAllMocks();
  vi.mocked(checkPermission).mockResolvedValue('denied');
  vi.mocked(requestPermission).mockResolvedValue('blocked');
});

// On the iPhone the first refusal came from the system's own question and passes silently; the
// second finds the mark of the first and shows our dialog. A Xiaomi is not asked for photos
// beforehand, so nothing is held up.
it.each([
  // brand, held up at the first and at the second request, dialogs
  ['iphone', false, true, 1],
  ['xiaomi', false, false, 0],
])('photos refused on %s', async (brand, first, second, dialogs) => {
  const permission = await phone(brand);
  expect(await permission.requestPhotoPermissionStateSync()).toBe(first);
  expect(showDialog).not.toHaveBeenCalled();
  expect(await permission.requestPhotoPermissionStateSync()).toBe(second);
  expect(showDialog).toHaveBeenCalledTimes(dialogs);
  // Without the mark the next request counts as a first one again, so even the iPhone is not held
  // up.
  permission.resetFirstClickStatus();
  expect(await permission.requestPhotoPermissionStateSync()).toBe(false);
});

it('a Huawei phone explains once why it wants the photos', async () => {
  const permission = await phone('HUAWEI');
  // Not awaited yet: the promise settles only once a button of the dialog is pressed, and the
  // dialog is already there when the call returns.
  const asked = permission.requestPhotoPermissionStateSync();
  expect(dialog()?.title).toBe('权限请求');
  dialog()?.onCancel?.();
  expect(await asked).toBe(true);
  expect(requestPermission).not.toHaveBeenCalled();

  // The explanation counts as given although it was cancelled, so this call goes straight to the
  // system. On Huawei even a first refusal holds the caller up.
  expect(await permission.requestPhotoPermissionStateSync()).toBe(true);
  expect(dialog()?.title).toContain('相册权限');
});

it('some photos are enough, also right after asking', async () => {
  const permission = await phone('iphone');
  vi.mocked(requestPermission).mockResolvedValue('limited');
  expect(await permission.requestPhotoPermission()).toBe(true);
  // The check still says "denied"; it is the "limited" answer to the request that counts. The
  // method tells whether photos are out of reach, hence false.
  expect(await permission.judgePhotoPermissionStateSync()).toBe(false);
});

it('tells who refuses the microphone where to allow it', async () => {
  vi.useFakeTimers();
  const permission = await phone('xiaomi');
  const onGranted = vi.fn();
  await permission.requestMicrophonePermission(onGranted);
  expect(onGranted).not.toHaveBeenCalled();
  expect(dialog()?.title).toContain('录音权限');
  dialog()?.onConfirm?.();
  // The settings open 500 ms after the tap: at 499 nothing has happened, one more millisecond
  // fires the timer.
  vi.advanceTimersByTime(499);
  expect(openSettings).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(openSettings).toHaveBeenCalled();
  vi.useRealTimers();

  expect(await permission.requestPermissionAsync('microphone')).toBe(false);
  vi.mocked(checkPermission).mockResolvedValue('granted');
  expect(await permission.requestPermissionAsync('microphone')).toBe(true);
});

it('refuses what it does not know, and what the system cannot tell', async () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const permission = await phone('xiaomi');
  expect(await permission.requestPermissionAsync('contacts')).toBe(false);
  // A rejected check is caught and becomes a refusal. It failed before any request, so the logged
  // text names the check.
  vi.mocked(checkPermission).mockRejectedValue(new Error('gone'));
  expect(await permission.requestMicrophonePermissionSync()).toBe(false);
  expect(error.mock.calls.map(([text]) => text)).toEqual([
    '不支持的权限类型: ',
    '检查microphone权限失败:',
  ]);
});
