/*
 * Checks what a logout ends and what a failed one leaves alone, with `testShell` playing the
 * storage and the native side. The steps registered at the top are not removed, so they run at
 * each successful logout below. `beforeEach` puts the login and the cached card back.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import StorageKeys from '#/shell/constants';
import { mdRNEventEmitter as shell, store } from '#/shell/testShell';
import { cacheManager } from './cacheManager';
import { isLogin } from './isLogin';
import { clearTokenInfo, onLogout } from './logout';

const leaveRoom = vi.fn();
// This step throws at once and the next one rejects. Both stand before `leaveRoom`, so its call
// shows that neither kind of failure stops the loop.
onLogout(() => {
  throw new Error('the kit is gone');
});
onLogout(() => Promise.reject(new Error('no network')));
onLogout(leaveRoom);

beforeEach(() => {
  vi.clearAllMocks();
  for (const key of [
    StorageKeys.APP_TOKEN_KEY,
    StorageKeys.APP_TOKEN_NORMALUSER_KEY,
    StorageKeys.APP_TOKEN_COUNSELORUSER_KEY,
  ])
    store.set(key, '{"userId":7,"yxUserId":"im7"}');
  cacheManager.userUserInfo = { 8: { userId: 8, nickname: '小雨', avatar: '', remark: '周二' } };
});

test('a login has an account in IM', () => {
  expect(isLogin()).toBe(true);
  store.set(StorageKeys.APP_TOKEN_KEY, '{"userId":7,"yxUserId":""}');
  expect(isLogin()).toBe(false);
});

test('logging out ends every session, whatever one of them does', () => {
  // The native call is the first thing a logout starts, so its failure must not keep the rest from
  // running.
  shell.nativeMethod.mockRejectedValueOnce(new Error('no notifications'));
  store.set('LS_MASTER_ASK', '{"selectedTool":1,"question":"写了一半"}');
  store.set('psychologyToken', '{"sessionId":"s1"}');
  store.set('LS_BIRTHDAY_DATA', '{}[{"nickname":"小满","birthday":"1998-03-04"}]');
  expect(clearTokenInfo()).toBe(true);
  // Joining the values accepts an entry that is gone as well as one that is emptied.
  expect([...store.values()].join('')).toBe('');
  expect(isLogin()).toBe(false);
  expect(leaveRoom).toHaveBeenCalledTimes(1);
  expect(cacheManager.userUserInfo).toEqual({});
});

test('a login that cannot be cleared goes on, with its sessions', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // Writing fails for the login's key alone. The working implementation is kept to serve the other
  // keys and to be put back afterwards.
  const write = shell.writeString.getMockImplementation()!;
  shell.writeString.mockImplementation(
    (key, value) => key !== StorageKeys.APP_TOKEN_KEY && write(key, value),
  );
  expect(clearTokenInfo()).toBe(false);
  shell.writeString.mockImplementation(write);
  expect(isLogin()).toBe(true);
  expect(leaveRoom).not.toHaveBeenCalled();
  // The remark still wins over the nickname, so the cached card has survived.
  expect(cacheManager.getNickname({ userId: 8, nickname: '小雨' })).toBe('周二');
});

test('a step is taken back once, and takes no other with it', () => {
  const [kept, ended] = [vi.fn(), vi.fn()];
  const end = onLogout(ended);
  onLogout(kept);
  end();
  // The second call finds its entry gone and must not remove `kept` instead.
  end();
  clearTokenInfo();
  expect([ended, kept].map((step) => step.mock.calls.length)).toEqual([0, 1]);
});
