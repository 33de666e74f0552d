/*
 * Tests the bridge in both directions: messages sent by the mocked shell have to reach the
 * subscribers of their method, and calls to the shell have to pass on its answers and failures in
 * the promised form. Each test queues the shell's next answers with the `Once` mocks, so their
 * order has to match the order of the calls.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { logger } from './logger';
import bridge from './nativeBridge';
import { provide } from './owners';
import { sendFromShell, mdRNEventEmitter as shell } from './testShell';

// Restoring takes the spies off the logger and the console; clearing empties the call lists of the
// shell's mocks, which all tests share.
beforeEach(() => {
  vi.restoreAllMocks();
  vi.clearAllMocks();
});

test('a callback is subscribed once and leaves once', () => {
  const heard = vi.fn();
  const leave = bridge.addListener('closeP2PPage', heard);
  // The same function again adds nothing: one message is heard once, and a single `leave` ends it.
  bridge.addListener('closeP2PPage', heard);
  sendFromShell({ method: 'closeP2PPage', params: 1 });
  expect(heard.mock.calls).toEqual([[1]]);

  leave();
  sendFromShell({ method: 'closeP2PPage', params: 2 });
  expect(heard).toHaveBeenCalledTimes(1);

  // The page comes back; the effect that already left must not take the new subscription along.
  bridge.addListener('closeP2PPage', heard);
  leave();
  sendFromShell({ method: 'closeP2PPage', params: 3 });
  expect(heard).toHaveBeenCalledTimes(2);
});

test('a subscriber that leaves while it is called does not cost the next one the message', () => {
  const heard: string[] = [];
  const leave = bridge.addListener('paid', () => {
    heard.push('waiter');
    // Runs while the message is still being handed out. Removing an entry from the list that is
    // being walked could skip the page, yet it has to hear both messages, and the waiter only the
    // first.
    leave();
  });
  bridge.addListener('paid', () => heard.push('page'));
  bridge.handleEvent({ method: 'paid', params: {} });
  bridge.handleEvent({ method: 'paid', params: {} });
  expect(heard).toEqual(['waiter', 'page', 'page']);

  bridge.clearListener('paid');
  bridge.handleEvent({ method: 'paid', params: {} });
  expect(heard).toHaveLength(3);
});

test('events that the shell reports go to the analytics, unreadable ones nowhere', () => {
  const reportBuryingPoint = vi.fn();
  provide({ reportBuryingPoint });
  // The first text is no JSON, the second is JSON but holds no event; neither may throw or be
  // reported.
  for (const params of ['{', 'null', '{"event":"im_click","params":{"n":1}}']) {
    sendFromShell({ method: 'reportBuryingPoint', params });
  }
  expect(reportBuryingPoint.mock.calls).toEqual([['im_click', { n: 1 }]]);
});

test.each([
  ['logged', () => bridge.share({ shareType: 2, type: 'wx', title: '', imageUrl: '' }), 'error'],
  ['logged as a warning', () => bridge.saveImgToAlbum({ imageUrl: 'a.png' }), 'warn'],
  ['not logged', () => bridge.wxLoginMethod(), undefined],
] as const)('a failure is passed on, %s', async (_title, call, level) => {
  const written = { error: vi.spyOn(logger, 'error'), warn: vi.spyOn(logger, 'warn') };
  // Keeps the expected error out of the console and the remote log.
  written.error.mockReturnValue();
  const failure = new Error('refused');
  shell.nativeMethod.mockRejectedValueOnce(failure);
  // `toBe` asks for the very same error object, so a wrapped or copied one would fail here.
  await expect(call()).rejects.toBe(failure);
  expect(written.error).toHaveBeenCalledTimes(level === 'error' ? 1 : 0);
  expect(written.warn).toHaveBeenCalledTimes(level === 'warn' ? 1 : 0);
});

test('a saved picture is announced only when it was saved', async () => {
  // Both codes resolve with the shell's answer, but only 0 means saved and shows the one toast
  // expected below.
  for (const code of [0, 1]) {
    shell.nativeMethod.mockResolvedValueOnce({ code });
    await expect(bridge.saveImgToAlbum({ imageUrl: 'a.png' })).resolves.toEqual({ code });
  }
  expect(shell.showToast.mock.calls).toEqual([['保存至相册成功', 0, 1]]);
});

test('the ids known so far survive a failure', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // Two calls are made for the ids: the first brings two known ones and a field that is dropped,
  // the second fails without losing them.
  shell.nativeMethod
    .mockResolvedValueOnce({ oaid: 'o', uuid: 'u', other: 'x' })
    .mockRejectedValueOnce(new Error('denied'));
  await expect(bridge.getDeviceInfo()).resolves.toEqual({ oaid: 'o', uuid: 'u' });
});

test('answers for a shell that says nothing', async () => {
  shell.nativeMethod.mockResolvedValueOnce({});
  await expect(bridge.isWXAppInstalled()).resolves.toBe(false);
  // A failed upload resolves to an empty record, so the caller needs no `catch`.
  shell.nativeMethod.mockRejectedValueOnce(new Error('offline'));
  await expect(bridge.uploadAppLogger()).resolves.toEqual({});
});
