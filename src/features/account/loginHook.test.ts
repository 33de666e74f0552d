/*
 * Checks `userLogin` from the server's result to the opened tabs, with the server, the native
 * shell, the dialogs and the navigation replaced by recorders. The early tests cover a plain
 * login: what is stored, which tabs open and which flags are set by then. The later ones cover
 * logins that stop for a question, fail half way, or are overtaken by a logout or another login.
 * What they guard is that a late answer neither replaces the newer login nor moves the user to
 * another page.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { LoginResult } from '#/api/login';
import { refuse, server } from '#/api/testClient';
import { NavigationService } from '#/navigation/service';
import { coinDisplayKey } from '#/session/coinDisplay';
import { defaultConfig } from '#/session/defaultConfig';
import { chosenIdentity } from '#/session/identity';
import { clearTokenInfo } from '#/session/logout';
import { getTokenInfo } from '#/session/tokenInfo';
import { LoadingService } from '#/shell/loading';
import { mdRNEventEmitter as shell, store } from '#/shell/testShell';
import { type DialogOptions, DialogUtils } from '#/ui/Dialog';
import { loginHook } from './loginHook';

vi.mock('#/api/client', () => import('#/api/testClient'));
/**
 * Replaced so that its own requests do not mix with those of the login; here it only matters
 * whether and when it is called.
 */
const afterLoginCb = vi.hoisted(() => vi.fn(async () => {}));
vi.mock('./afterLogin', () => ({ afterLoginCb }));

const { userLogin } = loginHook();
const TOKENS = '/lumi-im/user-token/get';
const EXPERIMENT = '/lumi-server/experiment/getUserExperimentGroup';
const CANCEL = '/lumi-user/user/logout/cancel';

const opened = vi.spyOn(NavigationService, 'reset').mockImplementation(() => {});
const showsWaiting = vi.spyOn(LoadingService, 'show');
const endsWaiting = vi.spyOn(LoadingService, 'hide');
const dialogs: DialogOptions[] = [];
vi.spyOn(DialogUtils, 'showDialog').mockImplementation((dialog) => void dialogs.push(dialog));
const shellCalls = () => shell.nativeMethod.mock.calls.map(([name]) => name);

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // Set anew for each test, since the IM test puts a failing implementation in its place.
  shell.nativeMethod.mockImplementation(async () => ({}));
  store.clear();
  dialogs.length = 0;
  server.reset();
  server.on(TOKENS, () => ({ yxUserId: 'im7', imToken: 'i', userToken: 'u' }));
});

test.each<[string, LoginResult, string, string]>([
  ['a user without a type', { userId: 7 }, '1', 'TabNavigator'],
  ['an ordinary user', { userId: '7', userType: 1 }, '1', 'TabNavigator'],
  ['a counsellor', { userId: 7, userType: 2 }, '2', 'TeacherTabs'],
  ['an agent', { userId: 7, userType: 3 }, '3', 'TabNavigator'],
])('%s is logged in and sees their tabs', async (_name, result, identity, tabs) => {
  // Runs at the moment the tabs open: the follow-up work and the IM login must have started, and
  // the waiting sign must still be up. The calls counted after the login show that it ends exactly
  // once.
  opened.mockImplementationOnce(() => {
    expect(afterLoginCb).toHaveBeenCalledTimes(1);
    expect(shellCalls()).toContain('imLogin');
    expect([showsWaiting, endsWaiting].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
  });
  await userLogin(result);
  expect(endsWaiting).toHaveBeenCalledTimes(1);
  // The login result is laid over the tokens, and a user id that came as text stays text.
  expect(getTokenInfo()).toEqual({ yxUserId: 'im7', imToken: 'i', userToken: 'u', ...result });
  expect(store.get('7LM_APP_USER_TYPE')).toBe(identity);
  expect(opened.mock.calls).toEqual([[[{ name: tabs }]]]);
});

// `chooseCoinDisplay` turns the group into a number, so '1' hides the coins as 1 does, and a
// missing group gives 'display'. When the request throws it writes nothing, and the store began
// empty; the 'hide' of the last case therefore has to come from another step of the login.
test.each([
  ['group 1', () => ({ experimentGroupType: 1 }), 'hide'],
  ['group 1 as a text', () => ({ experimentGroupType: '1' }), 'hide'],
  ['no group', () => null, 'display'],
  [
    'no answer',
    () => {
      throw new Error('Network Error');
    },
    'hide',
  ],
])('coins with %s: %s', async (_name, answer, flag) => {
  server.on(EXPERIMENT, answer);
  await userLogin({ userId: 7 });
  expect(store.get(coinDisplayKey())).toBe(flag);
  expect(opened).toHaveBeenCalled();
});

test("the tabs open in this user's youth mode, without waiting for the configuration", async () => {
  const update = vi.spyOn(defaultConfig, 'updateConfig');
  // The youth flag carries the user id in its key. User 8 has no such entry and gets false,
  // although user 7's flag is still stored.
  store.set('key_youth7', 'true');
  await userLogin({ userId: 7 });
  expect(update).toHaveBeenCalledBefore(opened);
  await userLogin({ userId: 8, userType: 3 });
  expect(update.mock.calls).toEqual([[{ isYouth: true }], [{ isYouth: false }]]);
});

/**
 * Each identity is an account with its own user id, so the choice decides which id ends up in the
 * store.
 */
const person: LoginResult = {
  userId: 7,
  normalUser: { userId: 7, userType: 1 },
  counselorUser: { userId: 8, userType: 2 },
};

test('a person with several identities chooses one', async () => {
  const done = userLogin({ ...person, customerUser: { userId: 9, userType: 3 } }, 'wechat');
  // Nothing has been awaited yet: the notification and the dialog must both come within the call
  // itself.
  expect(shellCalls()).toContain('loginSuccessNotification');
  const { cancelText, alertText, confirmText, onAlert, onConfirm } = dialogs[0]!;
  expect([cancelText, alertText, confirmText]).toEqual(['我是学生', '我是客服', '我是老师']);
  expect(onAlert).toBeDefined();
  // Until the user answers, nothing is stored and no waiting sign is shown.
  expect(store.size).toBe(0);
  expect(showsWaiting).not.toHaveBeenCalled();
  onConfirm?.();
  await done;
  expect([getTokenInfo().userId, chosenIdentity()]).toEqual([8, '2']);

  // With two identities the dialog has no third button. This login stays unanswered, hence no
  // `await`.
  void userLogin(person);
  expect(dialogs[1]!.onAlert).toBeUndefined();
});

// `notGoHome` marks the refresh: the new tokens are stored and the follow-up work runs, but IM is
// not logged in again and no page is opened.
test('a refreshed login leaves the user where they are', async () => {
  await userLogin({ userId: 7, notGoHome: true } as LoginResult);
  expect(getTokenInfo().userId).toBe(7);
  expect(afterLoginCb).toHaveBeenCalledTimes(1);
  expect(shellCalls()).not.toContain('imLogin');
  expect(opened).not.toHaveBeenCalled();
});

test('an account about to be deleted is kept only when its user says so', async () => {
  server.on(CANCEL, () => refuse('稍后再试'));
  await userLogin({ userId: 7, cancelType: true });
  // `userLogin` has already resolved while the question is open, with nothing stored and nothing
  // sent.
  expect([store.size, server.calls.length]).toEqual([0, 0]);
  dialogs[0]!.onConfirm?.();
  // `onConfirm` gives back no promise to await, so the test polls for the tabs. The refused
  // cancellation is shown as a toast and still lets the login go on, with `cancelType` set to
  // false.
  await vi.waitFor(() => expect(opened).toHaveBeenCalled());
  expect(shell.showToast).toHaveBeenCalledWith('稍后再试', 0, 1);
  expect(getTokenInfo()).toMatchObject({ userId: 7, cancelType: false });
});

test('an account that is kept too late does not replace the next login', async () => {
  let answerLate = (_content?: unknown) => {};
  server.on(CANCEL, () => new Promise((resolve) => (answerLate = resolve)));
  await userLogin({ userId: 7, cancelType: true });
  dialogs[0]!.onConfirm?.();
  await vi.waitFor(() => expect(server.paths()).toContain(CANCEL));
  await userLogin({ userId: 8 });
  answerLate(true);
  // Gives the late answer time to do harm; without the pause the checks would pass before it had
  // been handled.
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(getTokenInfo().userId).toBe(8);
  expect(opened).toHaveBeenCalledTimes(1);
});

// The tokens are stored before IM is asked, and a failure there does not take them back. The error
// reaches the caller, and the waiting sign ends all the same.
test('without IM the login is stored, but the page stays', async () => {
  shell.nativeMethod.mockImplementation(async (name) => {
    if (name === 'imLogin') throw new Error('IM 登录失败');
    return {};
  });
  await expect(userLogin({ userId: 7 })).rejects.toThrow('IM 登录失败');
  expect(getTokenInfo().userId).toBe(7);
  expect(opened).not.toHaveBeenCalled();
  expect(endsWaiting).toHaveBeenCalledTimes(1);
});

test.each([
  ['refused', () => refuse('稍后再试'), '稍后再试'],
  [
    'lost',
    () => {
      throw new Error('Network Error');
    },
    '网络请求失败',
  ],
  ['empty', () => null, '登录失败'],
  ['without an account in IM', () => ({ imToken: 'i', userToken: 'u' }), '登录失败'],
  ['without the key to it', () => ({ yxUserId: 'im7', imToken: '' }), '登录失败'],
])('tokens %s: the login before stays as it was', async (_name, answer, message) => {
  await userLogin({ userId: 7 });
  const whole = getTokenInfo();
  opened.mockClear();
  server.on(TOKENS, answer);
  // `bindPhoneFlag` is new compared with the first login, so a result stored too early would show
  // in the comparison below. The loop tries both a refresh of the same user and a change to user
  // 8.
  const refreshed = { userId: 7, bindPhoneFlag: true, notGoHome: true };
  for (const result of [refreshed, { userId: 8 }])
    await expect(userLogin(result)).rejects.toMatchObject({ message });
  expect(getTokenInfo()).toEqual(whole);
  expect(opened).not.toHaveBeenCalled();
});

// The logout falls into the wait for the experiment. Once the answer is there, the login must
// notice that it no longer counts, and end without an error.
test('a logout ends a login that is under way', async () => {
  let answerLate = (_content?: unknown) => {};
  server.on(EXPERIMENT, () => new Promise((resolve) => (answerLate = resolve)));
  const login = userLogin({ userId: 7 });
  await vi.waitFor(() => expect(server.paths()).toContain(EXPERIMENT));
  clearTokenInfo();
  answerLate();
  await login;
  expect(shellCalls()).not.toContain('imLogin');
  expect(opened).not.toHaveBeenCalled();
});

// Two points of waiting are tried, the tokens and the experiment, because the earlier login has to
// check after each of them whether it is still the latest.
test.each([TOKENS, EXPERIMENT])(
  'a later login wins while the earlier one waits for %s',
  async (path) => {
    let answerFirst = (_content?: unknown) => {};
    server.on(path, () => new Promise((resolve) => (answerFirst = resolve)));
    const first = userLogin({ userId: 7 });
    await vi.waitFor(() => expect(server.paths()).toContain(path));

    server.on(path, () => ({}));
    // Must follow the line above: when `path` is the token request itself, this answer has to
    // replace the empty one.
    server.on(TOKENS, () => ({ yxUserId: 'im8', imToken: 'i' }));
    await userLogin({ userId: 8, userType: 2 });
    answerFirst({ yxUserId: 'im7' });
    await first;
    expect(getTokenInfo()).toMatchObject({ userId: 8, yxUserId: 'im8' });
    // The one call belongs to user 8; the overtaken login resolves without follow-up work and
    // without opening its own tabs.
    expect(afterLoginCb).toHaveBeenCalledTimes(1);
    expect(opened.mock.calls).toEqual([[[{ name: 'TeacherTabs' }]]]);
  },
);
