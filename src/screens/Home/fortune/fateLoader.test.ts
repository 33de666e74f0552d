/*
 * Checks the loader against a fake server and fake timers: replies, retries, toasts, delayed
 * posters, and what becomes of a load that is cut short. The tests share one store and one
 * listener, so the setup before each gives a new user, cleared mocks, default replies and a new
 * loader. Time moves only through `pass`, which makes the millisecond limits exact.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { LuckyQuery } from '#/api/luck';
import { refuse, server } from '#/api/testClient';
import StorageKeys from '#/shell/constants';
import { store as stored } from '#/shell/testShell';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { askForPosters, createFateLoader } from './fateLoader';

vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));

const LUCKY = '/lumi-server/lucky/getLucky';
const on = (date: string) => ({ profileId: 1, type: 1, date });
/**
 * The async variant also lets promises settle between timers, which a chain of request, reply and
 * retry needs.
 */
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
const after = (ms: number, content: unknown) => () =>
  new Promise((answer) => setTimeout(answer, ms, content));
const failing = (message: string, code?: string) => () => {
  throw Object.assign(new Error(message), { code });
};
const attempts = () => server.paths().filter((path) => path === LUCKY).length;
const user = () => store.getState().userInfo;
/**
 * The night poster first, the day poster second.
 */
const posters = () => [user().fateShareImgUrl, user().fateShareImgUrlLight];
const listener = { onReply: vi.fn(), onFailure: vi.fn(), isOpen: () => false };

let userId = 0;
/**
 * Changes the stored login, which is how a running load finds out that it no longer counts. The
 * dispatch lets the store go through its reducers with the new token in place.
 */
function nextUser() {
  userId += 1;
  stored.set(StorageKeys.APP_TOKEN_KEY, JSON.stringify({ userId }));
  store.dispatch({ type: 'anything' });
}

let load: ReturnType<typeof createFateLoader>;
beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  nextUser();
  server.reset();
  server.on(LUCKY, () => ({ score: 80 }));
  server.on(`${LUCKY}Image`, ({ date }: LuckyQuery) => `night ${date}`);
  server.on(`${LUCKY}ImageV2`, ({ date }: LuckyQuery) => `day ${date}`);
  // A loader counts its attempts across loads, so a shared one would leave later tests without
  // retries.
  load = createFateLoader();
});
afterEach(() => void vi.useRealTimers());

// A null reply doesn't touch the lock, so the last row expects the new user's initial true,
// although the row before it left false.
test.each([
  [{ score: 80, showState: true }, true],
  [{ score: 80 }, false],
  [null, true],
])('the reply %j leaves the details open: %s, and its posters follow', async (content, isOpen) => {
  server.on(LUCKY, () => content);
  load(on('a'), listener);
  await pass(999);
  expect(listener.onReply).toHaveBeenCalledExactlyOnceWith(content ?? undefined);
  expect(user().isFateViewAuth).toBe(isOpen);
  expect(posters()).toEqual(['', '']);
  await pass(1);
  expect(posters()).toEqual(['night a', 'day a']);
});

// The posters are stored only as a pair, so the night one that did arrive is held back too. No
// timer asks again: 60 seconds change nothing until `askForPosters` is called.
test('one poster that fails leaves both empty until somebody shares', async () => {
  server.on(`${LUCKY}ImageV2`, failing('Network Error'));
  load(on('a'), listener);
  await pass(2000);
  expect(posters()).toEqual(['', '']);
  server.on(`${LUCKY}ImageV2`, () => 'day');
  await pass(60_000);
  expect(posters()).toEqual(['', '']);
  askForPosters();
  await pass(0);
  expect(posters()).toEqual(['night a', 'day']);
});

const noNetwork = '您的网络不佳，运势数据获取失败，建议您切换网络后重试';

test.each([
  ['no network', failing('Network Error'), noNetwork],
  ['a timeout', failing('timeout', 'ECONNABORTED'), noNetwork],
  ['an error status', failing('status 500'), '运势数据获取失败，请稍后再试'],
  ['a refusal', () => refuse('系统繁忙'), '运势数据获取失败，请稍后再试'],
])('after %s it tries three times more, tells, and waits for a share', async (_, answer, toast) => {
  // The attempts fall at 0, 3000, 6000 and 9000 ms, so at 8999 there are three and no toast. The
  // fourth is past the retry limit: it tells the user, and the next attempt waits for a share.
  server.on(LUCKY, answer);
  load(on('a'), listener);
  await pass(8999);
  expect(attempts()).toBe(3);
  expect(showToast).not.toHaveBeenCalled();
  await pass(60_000);
  expect(attempts()).toBe(4);
  expect(showToast).toHaveBeenCalledExactlyOnceWith(toast);
  expect(listener.onReply).not.toHaveBeenCalled();
  server.on(LUCKY, () => ({ score: 80 }));
  askForPosters();
  await pass(0);
  expect(listener.onReply).toHaveBeenCalledExactlyOnceWith({ score: 80 });
});

// The retries belong to the loader, not to a single load. Three successful loads use them up, so
// the fourth request is the first to fail and also the last.
test('after three loads a failure is told at once', async () => {
  for (const date of 'abc') {
    const end = load(on(date), listener);
    await pass(10);
    end();
  }
  server.on(LUCKY, failing('Network Error'));
  load(on('d'), listener);
  await pass(60_000);
  expect(attempts()).toBe(4);
  expect(showToast).toHaveBeenCalledOnce();
});

// The first `a` uses up the retries and brings toast 1; the next two are quiet. `b` brings toast
// 2, and each capital brings one more, because the drawer is open by the time the failure is
// handled.
test('a closed drawer tells of a missing fortune once, an open one each time', async () => {
  server.on(LUCKY, () => refuse('系统繁忙'));
  const toasts = [];
  // In capitals the drawer opens while the reply is on its way.
  for (const date of 'aaabbaAAaB') {
    let isOpen = false;
    load(on(date.toLowerCase()), { ...listener, isOpen: () => isOpen });
    // Set after the load has begun, to show that `isOpen` is asked at the failure and not at the
    // start. Capitals sort before `a`.
    isOpen = date < 'a';
    await pass(60_000);
    toasts.push(vi.mocked(showToast).mock.calls.length);
  }
  expect(toasts).toEqual([1, 1, 1, 2, 2, 2, 3, 4, 4, 5]);
});

test('a load that is ended takes its posters along', async () => {
  const end = load(on('a'), listener);
  await pass(1000);
  end();
  expect(posters()).toEqual(['', '']);
});

/**
 * `nextUser` ignores the ending it is handed, so in that case the load is stopped by the change of
 * user alone.
 */
const endings = { 'the next pick': (end: () => void) => end(), 'the next user': nextUser };

for (const [name, ending] of Object.entries(endings)) {
  test(`${name} gets no late reply, retry or poster`, async () => {
    // The ten seconds after the ending outlast the late replies, the retry delay and the poster
    // delay, so anything that still counted would show.
    async function interrupt(date: string, ms: number) {
      const end = load(on(date), listener);
      await pass(ms);
      ending(end);
      await pass(10_000);
    }
    server.on(LUCKY, after(500, { showState: false }));
    await interrupt('slow', 100);
    expect(listener.onReply).not.toHaveBeenCalled();
    // The late reply would have turned this to false.
    expect(user().isFateViewAuth).toBe(true);

    server.on(LUCKY, failing('Network Error'));
    await interrupt('lost', 100);
    // One request for `slow` and one for `lost`: the retry due at 3000 ms never went out.
    expect(attempts()).toBe(2);

    // The reply comes at once and the posters are asked for at 1000 ms. The ending at 1100 falls
    // while the day poster, due at 1500, is on its way.
    server.on(LUCKY, () => ({}));
    server.on(`${LUCKY}ImageV2`, after(500, 'late'));
    await interrupt('drawn', 1100);
    expect(posters()).toEqual(['', '']);
  });
}
