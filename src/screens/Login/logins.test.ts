/*
 * Drives the real `weChatLogin` against a scripted server and native shell, and watches the wheel
 * and the session. Both answers are held back: the tests let WeChat reply through `answerInWeChat`
 * and the server through a promise of their own, so the state in between can be checked.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { server } from '#/api/testClient';
import { loginHook } from '#/features/account/loginHook';
import { NavigationService } from '#/navigation/service';
import { getTokenInfo } from '#/session/tokenInfo';
import StorageKeys from '#/shell/constants';
import { LoadingService } from '#/shell/loading';
import { mdRNEventEmitter as shell, store } from '#/shell/testShell';
import { weChatLogin } from './logins';

vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('#/features/account/afterLogin', () => ({ afterLoginCb: async () => {} }));

const LOGIN = '/lumi-server/login/wechat';
/**
 * Stands in for the move to another page; a call to it is the sign that the login went through.
 */
const opened = vi.spyOn(NavigationService, 'reset').mockImplementation(() => {});
let isWaiting = false;
let answerInWeChat = (_answer: { code: string }) => {};

beforeEach(() => {
  vi.clearAllMocks();
  store.clear();
  store.set(StorageKeys.LM_DEVICE_ID_KEY, '5');
  LoadingService.setLoadingRef({
    showLoading: () => (isWaiting = true),
    hideLoading: () => (isWaiting = false),
  });
  // WeChat stays open until a test calls `answerInWeChat`, which the newest `wxLogin` call has
  // just set. Other native calls get an empty object at once.
  shell.nativeMethod.mockImplementation(async (name) =>
    name === 'wxLogin' ? new Promise((resolve) => (answerInWeChat = resolve)) : {},
  );
  server.reset();
  server.on('/lumi-im/user-token/get', () => ({ yxUserId: 'im', imToken: 'i' }));
  server.on(LOGIN, () => ({ userId: 7 }));
});

const weChatOpens = () =>
  vi.waitFor(() => expect(shell.nativeMethod).toHaveBeenCalledWith('wxLogin', {}));

it('shows a wheel while the server is asked, and none while WeChat is open', async () => {
  void weChatLogin();
  await weChatOpens();
  expect(isWaiting).toBe(false);

  let answer = (_content: object) => {};
  server.on(LOGIN, () => new Promise((resolve) => (answer = resolve)));
  answerInWeChat({ code: 'c' });
  // Once the path is recorded the request is out and unanswered, the only moment at which the
  // wheel can be checked.
  await vi.waitFor(() => expect(server.paths()).toContain(LOGIN));
  expect(isWaiting).toBe(true);
  answer({ userId: 7 });
  await vi.waitFor(() => expect(opened).toHaveBeenCalled());
  await vi.waitFor(() => expect(isWaiting).toBe(false));
});

it('leaves who has logged in otherwise alone when WeChat answers at last', async () => {
  const late = weChatLogin();
  await weChatOpens();
  // This login overtakes the pending one, so user 8 must stay and WeChat's code must not reach the
  // server.
  await loginHook().userLogin({ userId: 8 });
  answerInWeChat({ code: 'c' });
  await late;
  expect(server.paths()).not.toContain(LOGIN);
  expect([getTokenInfo().userId, isWaiting]).toEqual([8, false]);
});
