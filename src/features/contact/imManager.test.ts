/*
 * Drives ImManager against the test shell and checks which native calls come out, in which order
 * and with what arguments. The JSON stored under APP_TOKEN_KEY decides who the user is, so a test
 * changes the user by writing there. The recorded calls and the store are shared by the tests and
 * emptied before each one.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { clearTokenInfo } from '#/session/logout';
import StorageKeys from '#/shell/constants';
import { IM_APP_KEY } from '#/shell/environment';
import { mdRNEventEmitter as shell, store } from '#/shell/testShell';
import { ImManager } from './imManager';

beforeEach(() => {
  vi.clearAllMocks();
  store.clear();
});

test('the service starts with the stored user, or with nobody', async () => {
  await ImManager.initIM();
  store.set(StorageKeys.APP_TOKEN_KEY, '{"yxUserId":"im7","imToken":"t"}');
  await ImManager.initIM();
  expect(shell.nativeMethod.mock.calls).toMatchObject([
    ['imInit', { yxAppKey: IM_APP_KEY, yxUserId: '', imToken: '' }],
    ['imInit', { yxUserId: 'im7', imToken: 't' }],
  ]);
});

test('the shell never gets an error of ours', async () => {
  const request = { requestId: '1', requestMethod: 'user' };
  // The key is there though its value is undefined, and the key alone makes this a failure: the
  // shell gets 'net error'.
  await ImManager.imFetchInfoRespose({ ...request, error: undefined });
  await ImManager.imFetchInfoRespose({ ...request, nickname: '小雨' });
  expect(shell.nativeMethod.mock.calls.map(([, answer]) => answer)).toEqual([
    { ...request, error: 'net error' },
    { ...request, nickname: '小雨' },
  ]);
});

test('a logout leaves the service', () => {
  clearTokenInfo();
  expect(shell.nativeMethod).toHaveBeenCalledWith('imLogout', {});
});

test.each([
  ['nobody', '', [['imLogout', {}]]],
  [
    'the next user',
    '{"yxUserId":"im8","imToken":"u"}',
    [
      ['imLogout', {}],
      ['imLogin', { yxUserId: 'im8', imToken: 'u' }],
    ],
  ],
])('a login that ends late leaves the service to %s', async (_, login, calls) => {
  store.set(StorageKeys.APP_TOKEN_KEY, '{"yxUserId":"im7","imToken":"t"}');
  let logIn = (_answer: object) => {};
  // Keeps the login of im7 pending until `logIn` is called.
  shell.nativeMethod.mockImplementationOnce(() => new Promise((resolve) => (logIn = resolve)));
  const late = ImManager.loginIM('im7', 't');
  clearTokenInfo();
  store.set(StorageKeys.APP_TOKEN_KEY, login);
  // Forgets the login and the logout made so far, so that `calls` holds just what follows the late
  // answer.
  shell.nativeMethod.mockClear();
  logIn({});
  await late;
  expect(shell.nativeMethod.mock.calls).toEqual(calls);
});
