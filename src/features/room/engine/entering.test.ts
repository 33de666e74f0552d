/*
 * Checks what becomes of a request to open somebody's room: the room opens, the user is told why
 * not, or nothing happens because the user has moved on. The tests share the one `roomManager` and
 * replace the server's answers, the shell and the notion of a current page. Calls are cleared and
 * the server reset before each test, while the two registered list functions stay in place. The
 * last test covers leaving on logout.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { QUERY_LIVE, USER_CONVERT_YX, USER_OPEN_LIVE_TARGET_USER } from '#/api/paths';
import { refuse, server } from '#/api/testClient';
import {
  FUNCTION_KEY_HOME_TITLE_HOT_MORE,
  FunctionUtils,
  LIVE_SCREEN_LIST_REFRESH,
} from '#/navigation/functionUtils';
import { clearTokenInfo } from '#/session/logout';
import { mdRNEventEmitter as shell } from '#/shell/testShell';
import { roomManager } from '../roomManager';

vi.mock('#/api/client', () => import('#/api/testClient'));

/**
 * `vi.mock` is lifted above ordinary declarations, so the state that its factory uses has to be
 * hoisted as well.
 */
const app = vi.hoisted(() => ({ page: 'list' }));
vi.mock('#/navigation/rememberPage', () => ({
  rememberPage() {
    // Copies the page's name at the time of the call; the returned check turns false as soon as
    // `app.page` differs.
    const { page } = app;
    return () => page === app.page;
  },
}));

const showLiveList = vi.fn();
const refreshed = vi.fn();
FunctionUtils.register(FUNCTION_KEY_HOME_TITLE_HOT_MORE, showLiveList);
FunctionUtils.register(LIVE_SCREEN_LIST_REFRESH, refreshed);

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  server.reset();
  // Set after the reset, as the default for every test: an account such as `im9` converts to user
  // 9.
  server.on(USER_CONVERT_YX, () => ({ userId: 9 }));
});

/**
 * A request that fails without any answer, unlike `refuse`, which is an answer carrying a reason.
 */
const lost = () => {
  throw new Error('Network Error');
};
const open = () => ({ liveRecord: { liveId: 'live1' } });

test('a tap on a room that the server refuses to find says why', async () => {
  for (const path of [QUERY_LIVE, USER_OPEN_LIVE_TARGET_USER])
    server.on(path, () => refuse('系统繁忙'));
  await roomManager.goRoom('live1');
  await roomManager.gotoLiveByUserId(9);
  expect(shell.showToast.mock.calls.map(([text]) => text)).toEqual(['系统繁忙', '系统繁忙']);
});

test('without an open room the user is told and sees the others, unless that is not wanted', async () => {
  await roomManager.gotoLiveByYxId('im9');
  await roomManager.gotoLiveByUserId(9, true);
  expect(server.calls.at(-1)).toEqual({ path: USER_OPEN_LIVE_TARGET_USER, sent: { userId: 9 } });
  expect(shell.showToast.mock.calls.map(([text]) => text)).toEqual(['直播已结束', '直播已结束']);
  // Both calls show the toast, but the second passes `true`, which keeps the list from being
  // shown.
  expect(showLiveList).toHaveBeenCalledTimes(1);
  expect(refreshed, 'the ended room leaves the list').toHaveBeenCalledBefore(showLiveList);
});

test('whether there is an open room is said only when it is known', async () => {
  const done = vi.fn();
  for (const answer of [open, lost, () => null]) {
    server.on(USER_OPEN_LIVE_TARGET_USER, answer);
    await roomManager.gotoLiveByUserIdCallBack(9, done);
  }
  // Three lookups give two calls: an open room reports true, an empty answer false, and the failed
  // request reports nothing.
  expect(done.mock.calls).toEqual([[true], [false]]);
});

test('a room that is found late opens only over the page of the tap, or for a link from outside', async () => {
  const enter = vi.spyOn(roomManager, 'navigate').mockImplementation(() => {});
  // The page changes while the answer is still on its way, after the caller has noted where the
  // tap was made.
  const leavePage = (reply: unknown) => async () => {
    await null;
    app.page += ' and on';
    return reply;
  };
  server.on(USER_OPEN_LIVE_TARGET_USER, leavePage(null));
  await roomManager.gotoLiveByUserId(9);
  expect(shell.showToast).not.toHaveBeenCalled();

  server.on(USER_OPEN_LIVE_TARGET_USER, open);
  // Now the first lookup finds a room on the same page, and the user leaves only during the second
  // one.
  server.on(QUERY_LIVE, leavePage({}));
  await roomManager.gotoLiveByUserId(9);
  // Gives work that is still pending a turn, or the absence of a call would prove nothing.
  await new Promise((resolve) => setTimeout(resolve));
  expect(enter).not.toHaveBeenCalled();

  // The page changes during this lookup too, but the check passed in always agrees and takes the
  // place of the remembered page.
  await roomManager.gotoLiveByUserId(9, false, () => true);
  await vi.waitUntil(() => enter.mock.calls.length);
  expect(enter).toHaveBeenCalledWith('LiveRoom', expect.objectContaining({ liveId: 'live1' }));
});

test('a logout leaves the room and then the kit', async () => {
  roomManager.update((data) => {
    data.isShowFloat = true;
  });
  clearTokenInfo();
  // The logout is not awaited by its caller, so the test waits for the kit's call; by then the
  // room's data must be back to its empty state.
  await vi.waitUntil(() => shell.nativeMethod.mock.calls.some(([name]) => name === 'logoutRoom'));
  expect(roomManager.roomData).toEqual({ messages: [] });
});
