/*
 * Drives the store with scripted server replies and checks what its slices hold after a change of
 * login, a late reply, a failure or a refusal. The tests share one store, so what one leaves
 * behind is still there when the next begins. A new login is stored before each test, and the
 * first action dispatched after it makes the store start afresh for that user. State read before
 * that action still belongs to the user before.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { refuse, server } from '#/api/testClient';
import { clearTokenInfo } from '#/session/logout';
import StorageKeys from '#/shell/constants';
import { mdRNEventEmitter as shell, store as stored } from '#/shell/testShell';
import { fetchScorePop } from './alert';
import { ServiceCategory, updateConsultantInfo } from './consultantInfo';
import { addGreeting, deleteGreeting, fetchGreetingList } from './greetings';
import { store } from './index';
import { fetchCouponCount, initLumiCoin } from './lumiCoin';
import { setUserInfo, shareUserFate } from './userInfo';
import { setTheme, THEME_MODE, toggleTheme } from './userSetting';

vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('#/lib/timing', async (original) => ({
  ...(await original<object>()),
  // Resolves at once, so code that pauses through it costs the tests no time.
  waitFor: async () => {},
}));

/**
 * Only writes the stored login. The store notices it when the next action passes through.
 */
const login = (userId: number) =>
  stored.set(StorageKeys.APP_TOKEN_KEY, JSON.stringify({ userId, yxUserId: `im${userId}` }));
const state = store.getState;

/**
 * Counts up from 1, so every test gets a user of its own, clear of the ids 100, 101 and 200 used
 * below.
 */
let lastUser = 0;
beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  server.reset();
  lastUser += 1;
  login(lastUser);
});

const COINS = '/lumi-server/lumi/coin';
const COUPONS = '/lumi-server/coupon/amount';
const GREETINGS = '/lumi-im/quick-reply/list';

test('the store has its eleven slices', () => {
  expect(Object.keys(state())).toEqual(
    'userInfo userSetting method alert music upgrade profiles lumiCoin couponCount consultantInfo greetings'.split(
      ' ',
    ),
  );
});

test('a logout and another login leave nothing of the user before', async () => {
  // Still the initial state, because the test above dispatches nothing.
  const fresh = state();
  const fill = async () => {
    server.on(COINS, () => ({ lumiCoinBalance: 12.5 }));
    store.dispatch(setUserInfo({ nickname: '小满', phoneCode: '138' }));
    store.dispatch(setTheme(THEME_MODE.NIGHT));
    await store.dispatch(initLumiCoin());
    expect(state().couponCount.lumiCoinBalance).toBe(12.5);
  };

  await fill();
  clearTokenInfo();
  expect(state()).toEqual(fresh);

  login(100);
  await fill();
  login(101);
  store.dispatch(setUserInfo({ avatar: 'b.png' }));
  expect(state()).toEqual({ ...fresh, userInfo: { ...fresh.userInfo, avatar: 'b.png' } });
  // Shows that NIGHT was not carried over: from the fresh DAY the toggle gives NIGHT, from a
  // leftover NIGHT it would give DAY.
  store.dispatch(toggleTheme());
  expect(state().userSetting.theme).toBe(THEME_MODE.NIGHT);
});

test('a reply that the user before asked for changes nothing', async () => {
  let answer = (_content: unknown) => {};
  // The request hangs until the test calls its resolver through answer.
  server.on(COUPONS, () => new Promise((resolve) => (answer = resolve)));
  const asked = store.dispatch(fetchCouponCount());
  // Before the request is made, answer is still the empty placeholder; calling that would leave
  // asked pending for good.
  await vi.waitUntil(() => server.calls.length);
  login(200);
  // The loader's own result is the first action after the new login: the store resets, forgets the
  // loaders under way and then drops this result.
  answer({ result: 3 });
  await asked;
  expect(state().couponCount.couponCount).toBeUndefined();

  server.on(COUPONS, () => ({ result: 5 }));
  await store.dispatch(fetchCouponCount());
  expect([state().couponCount, state().lumiCoin]).toMatchObject([
    { couponCount: 5, couponLabel: '' },
    { couponCount: 5, couponLabel: '' },
  ]);
});

test('a loader that fails leaves its slice and its caller alone', async () => {
  server.on(COINS, () => ({ lumiCoinBalance: 8 }));
  await store.dispatch(initLumiCoin());
  // A thrown error first, then a refusal: the balance of 8 must outlast both.
  server.on(COINS, () => {
    throw new Error('Network Error');
  });
  await store.dispatch(initLumiCoin());
  expect(state().lumiCoin.lumiCoinBalance).toBe(8);
  server.on(COINS, () => refuse('稍后再试'));
  await store.dispatch(initLumiCoin());
  expect(state().lumiCoin.lumiCoinBalance).toBe(8);
});

test('only phones whose store can be asked for a rating learn when to ask', async () => {
  server.on('/lumi-server/score/pop', () => ({ status: 1, triggerScenarios: [4] }));
  shell.getAppParameter.mockReturnValue({ brand: 'xiaomi' });
  await store.dispatch(fetchScorePop());
  expect([server.calls.length, state().alert.scorePop.status]).toEqual([0, 2]);
  shell.getAppParameter.mockReturnValue({ brand: 'OPPO' });
  await store.dispatch(fetchScorePop());
  expect(state().alert.scorePop).toEqual({ status: 1, triggerScenarios: [4] });
});

test('sharing the fortune unlocks it before the server knows', async () => {
  // The field starts as true, so without this the test would pass even if sharing did nothing.
  store.dispatch(setUserInfo({ isFateViewAuth: false }));
  // Never settles, so the dispatch below can finish only if it does not wait for the reply.
  server.on('/lumi-server/lucky/share', () => new Promise(() => {}));
  await store.dispatch(shareUserFate());
  expect(state().userInfo.isFateViewAuth).toBe(true);
});

test('what a counsellor works on', async () => {
  server.on('/lumi-master/grab/show', () => ({ serviceCategory: 2 }));
  await store.dispatch(updateConsultantInfo());
  expect(state().consultantInfo).toEqual({
    serviceCategory: ServiceCategory.Psychology,
    showGrab: false,
    isKnown: true,
  });
});

test('quick replies follow the server, and its refusals are shown', async () => {
  const toasts = () => shell.showToast.mock.calls.map(([text]) => text);
  const hello = { id: 1, content: '你好', sortWeight: 1 };
  const list = [hello];
  server.on(GREETINGS, () => list);
  // Changes the same array that the list request returns, so a later load sees two entries.
  server.on('/lumi-im/quick-reply/add', () => list.push({ ...hello, id: 2 }));
  await store.dispatch(addGreeting({ content: '你好', sortWeight: 1 }));
  await vi.waitUntil(() => state().greetings.list.length === 2);

  server.on(GREETINGS, () => refuse('没有权限'));
  await store.dispatch(fetchGreetingList());
  expect(state().greetings.list).toHaveLength(2);

  server.on('/lumi-im/quick-reply/delete', () => refuse('常用语不存在'));
  await store.dispatch(deleteGreeting(1));
  // The list request still refuses here, so the shorter list can't have come from the server.
  expect(state().greetings.list).toEqual([{ ...hello, id: 2 }]);
  expect(toasts()).toEqual(['没有权限', '常用语不存在']);
});
