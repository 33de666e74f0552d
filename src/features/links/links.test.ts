/*
 * Follows messages through `handleAppMessage` and compares the calls they set off. Navigation,
 * toasts, rooms and requests are replaced by recorders or fixed answers, while the routing, the
 * session and the function registry are real. The recorders write to one shared list, `done`, so a
 * test checks the order of calls as well as their arguments. `follow` empties that list, sends a
 * message and waits for it to settle; the tables below mostly pair a link with the calls expected
 * from it.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import * as keys from '#/navigation/functionUtils';
import { chooseIdentity } from '#/session/identity';
import { setYouth } from '#/session/youthFlag';
import StorageKeys from '#/shell/constants';
import { mdRNEventEmitter, store } from '#/shell/testShell';
import { type AppMessage, handleAppMessage } from '.';

/** Everything a link can set off, in order. */
const done = vi.hoisted(() => [] as unknown[][]);
/**
 * Makes recorders by name: `note('showToast')` gives an object whose `showToast('a')` adds
 * `['showToast', 'a']` to `done`. It has to be hoisted along with `done`, because `vi.mock` is
 * moved above the imports and its factories use both.
 */
const note = vi.hoisted(
  () =>
    (...names: string[]) =>
      Object.fromEntries(
        names.map((name) => [name, (...args: unknown[]) => void done.push([name, ...args])]),
      ),
);
vi.mock('#/navigation/service', () => ({
  NavigationService: note('navigate', 'replace', 'dispatch'),
  rootNavigationRef: { isReady: () => false },
}));
vi.mock('#/navigation/roomUtils', () => ({ RoomUtils: note('backTabs') }));
vi.mock('#/shell/toast', () => note('showToast'));
vi.mock('#/platform/openUrl', () => note('openURL'));
// Stands in for the check before a chat: "blocked" is refused, and "slow" is answered one timer
// later, which leaves room for another message in between.
vi.mock('#/features/contact/checkBlack', () => ({
  async checkBlack({ yxUserId }: { yxUserId: string }) {
    if (yxUserId === 'slow') await new Promise((resolve) => setTimeout(resolve));
    return yxUserId !== 'blocked';
  },
}));
vi.mock('#/api/live', () => ({
  liveTop50Random: async () => ({ toast: '换一间', counselor: { userId: 9 } }),
  userConvertYx: async () => ({ userId: 77 }),
}));
// Echoes the query as the content, whatever the path.
vi.mock('#/api/calls', () => ({
  get: async (_path: string, query: object) => ({ content: query }),
}));
vi.mock('#/features/room/roomManager', async () => ({
  roomManager: {
    ...note('gotoLiveByUserId', 'gotoLiveByYxId', 'gotoLiveByLiveId'),
    // Answers that the counsellor is not live, so `join_chat` reaches its reminder.
    gotoLiveByUserIdCallBack: (_id: string, answer: (isLive: boolean) => void) => answer(false),
    user: { userId: 7 },
    identityIsCustomer: (await import('#/session/identity')).identityIsCustomer,
  },
}));

/**
 * Functions are equal by reference alone, so the expected room calls must name this very function.
 */
const isWanted = () => true;
/**
 * `handleAppMessage` returns before its work is done. The timer fires after the pending promises
 * have run, so what they set off is in the list by then.
 */
const follow = async (message: AppMessage | string) => {
  // Emptied in place, since the recorders hold on to this array. The result of `follow` is the
  // same array, and the next call empties it again.
  done.length = 0;
  handleAppMessage(message, isWanted);
  await new Promise((resolve) => setTimeout(resolve));
  return done;
};
/**
 * The path is encoded so that its own `?` and `&` stay inside `url` and are not read as parameters
 * of the outer link.
 */
const jump = (path: string) => ({
  activityName: `cglumiAction://jump?url=${encodeURIComponent(path)}`,
});
const custom = (query: string) => ({ activityName: `cglumiAction://custom?${query}` });
const web = 'https://h5.example/a?id=1';
/**
 * The link appears twice because it serves as the key of the page as well as its address.
 */
const openWeb = (uri: string, more = {}) => [
  'navigate',
  { name: 'WebViewContainer', key: uri, params: { uri, ...more } },
];

// Starts each test with a login, identity "1" and youth mode off; tests that change one of these
// rely on this to undo it. `console.error` is silenced because broken messages are logged.
beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  store.set(StorageKeys.APP_TOKEN_KEY, '{"userId":7,"yxUserId":"im7"}');
  chooseIdentity('1');
  setYouth(false);
});

/**
 * `toEqual` treats an undefined property like a missing one, so `sessionType` may be left out.
 */
const chat = (sessionId: string, sessionType?: string) => [
  'navigate',
  'InstantP2PMessagingPage',
  { sessionId, sessionType },
];

// A row holds a title, a message and then the calls in order. A row without calls expects that
// nothing happens: `custom` with no `url` does not fall back to `activityName`, and broken JSON is
// caught.
test.each<[string, AppMessage | string, ...unknown[][]]>([
  ['a web link', { activityName: web }, openWeb(web)],
  ['JSON text', JSON.stringify({ activityName: web }), openWeb(web)],
  [
    'custom beats activityName',
    { activityName: 'https://b', custom: `{"url":"${web}"}` },
    openWeb(web),
  ],
  ['custom without a link', { activityName: web, custom: '{}' }],
  ['custom that is broken', { activityName: web, custom: '{' }],
  ['a broken text', '{'],
  [
    'a conversation before a link',
    { nim: '1', sessionId: 'im8', type: '0', custom: `{"url":"${web}"}` },
    chat('im8', '0'),
  ],
  [
    'a link before a conversation',
    { nim: '1', beforeNim: '1', sessionID: 'im8', activityName: web },
    openWeb(web),
  ],
  ['a conversation with somebody who blocked the user', { nim: '1', sessionID: 'blocked' }],
  [
    'notices',
    { nim: '1', sessionID: 'service_notice' },
    ['navigate', 'MessageCenter', { title: '服务通知', info: { sessionId: 'service_notice' } }],
  ],
  ['a toast', { activityName: 'x://toast?toastInfo=%E4%BD%A0%E5%A5%BD' }, ['showToast', '你好']],
  ['a toast without a text', { activityName: 'x://toast?toastInfo=' }],
  [
    'another application',
    { activityName: 'x://app?url=weixin%3A%2F%2F' },
    ['openURL', 'weixin://'],
  ],
  ['an unknown action', { activityName: 'x://delete?url=a' }],
  ['no action', { activityName: 'x://jump' }],
])('%s', async (_, message, ...expected) => {
  expect(await follow(message)).toEqual(expected);
});

test.each([
  ['chat', 'im8', chat('im8')],
  ['list of notices', 'service_notice', ['navigate', 'MessageCenter', expect.anything()]],
])(
  'a chat that is allowed late does not open over the %s asked for since',
  async (_, sessionId, opened) => {
    // Its check is still waiting for a timer when the next message is sent.
    handleAppMessage({ nim: '1', sessionId: 'slow' });
    expect(await follow({ nim: '1', sessionId })).toEqual([opened]);
    // Gives the slow chat time to be allowed; the list must not grow.
    await new Promise((resolve) => setTimeout(resolve));
    expect(done).toEqual([opened]);
  },
);

test('a web link says how its page is shown', async () => {
  const link = (replace: string) =>
    `${web}&lumiAppSafeArea=1&title=%E6%B5%8B%E8%AF%84&replace=${replace}`;
  const options = { showSafeArea: true, title: '测评' };
  // With 3, three pages are popped first and then the link is opened.
  expect(await follow({ activityName: link('3') })).toMatchObject([
    ['dispatch', { type: 'POP', payload: { count: 3 } }],
    openWeb(link('3'), options),
  ]);
  // With 1, the current page is replaced and no key is passed.
  expect(await follow({ activityName: link('1') })).toEqual([
    ['replace', 'WebViewContainer', { uri: link('1'), ...options }],
  ]);
  // "x" becomes NaN, which counts as 0, so the page opens in the plain way but keeps its options.
  expect(await follow({ activityName: link('x') })).toEqual([openWeb(link('x'), options)]);
  // `%E6` is an incomplete escape. Reading the options fails, yet the page still opens, without
  // them.
  expect(await follow({ activityName: `${web}&title=%E6` })).toEqual([openWeb(`${web}&title=%E6`)]);
});

// Parameters reach the page as texts, without `routeName` and `jumpType`. For web pages, `uri`
// comes out encoded once whether the link had it encoded once or twice. For a live room,
// `sessionId` and `userId` win over `liveId`. Login, Welcome and Splash cannot be opened by a
// link.
test.each<[string, ...unknown[][]]>([
  [
    '/pages/push/check-in?consecutiveDays=2&signInStatus=true&routeName=MindfulnessCheckIn&jumpType=1',
    ['navigate', 'MindfulnessCheckIn', { consecutiveDays: '2', signInStatus: 'true' }],
  ],
  ['/pages/user/user', ['backTabs', { screen: 'Mine', params: {} }]],
  [
    'pages/webview/webview?url=https%3A%2F%2Fa%3Fb',
    ['navigate', 'WebViewContainer', { url: 'https://a?b', uri: 'https%3A%2F%2Fa%3Fb' }],
  ],
  [
    'pages/webview/webview?url=https%253A%252F%252Fa',
    ['navigate', 'WebViewContainer', { url: 'https%3A%2F%2Fa', uri: 'https%3A%2F%2Fa' }],
  ],
  ['index?routeName=LiveRoom&liveId=5', ['gotoLiveByLiveId', '5', isWanted]],
  ['index?routeName=LiveRoom&liveId=5&sessionId=im9', ['gotoLiveByYxId', 'im9', isWanted]],
  ['index?routeName=LiveRoom&liveId=5&userId=9', ['gotoLiveByUserId', '9', false, isWanted]],
  ['index?routeName=LiveRoom', ['showToast', '直播已结束']],
  ['index?routeName=TarotSession', ['showToast', '操作太快了，请重试']],
  ['index?routeName=TarotSession&masterId=3', ['navigate', 'TarotSession', { masterId: '3' }]],
  ['Setting', ['navigate', 'Setting', {}]],
  ['index?routeName=Login'],
  ['Welcome'],
  ['Splash'],
  ['TabNavigator', ['navigate', 'TabNavigator', {}]],
  ['TeacherTabs', ['backTabs']],
])('the page %s', async (path, ...expected) => {
  expect(await follow(jump(path))).toEqual(expected);
});

test('counsellors have tabs of their own, and their messages on one of another name', async () => {
  // The same path gives `navigate` in the table above, under identity "1".
  chooseIdentity('2');
  expect(await follow(jump('TabNavigator'))).toEqual([['backTabs']]);
  expect(await follow(jump('index?routeName=InstantMessaging'))).toMatchObject([
    ['backTabs', { screen: 'MessageScreen' }],
  ]);
});

// A row holds a query, the key under which a popup listens, and the expected calls. The order row
// expects none because identity "1" is a customer. `toString` is inherited by the table and not
// its own, so it must not run.
test.each<[string, string, ...unknown[][]]>([
  ['method=jumpLiveRandom', '', ['showToast', '换一间'], ['gotoLiveByUserId', 9, false, isWanted]],
  [
    'method=join_chat&userId=9&sessionId=im9',
    keys.FUNCTION_KEY_MODAL_CONSULTANT_ONLINE_REMINDER,
    [{ userId: '9', sessionId: 'im9' }],
  ],
  ['method=common_expressions', keys.FUNCTION_KEY_MODAL_COMMON_EXPRESSIONS, [true]],
  [
    'method=match_consultant_popup_manage_key&questionId=4',
    keys.MATCH_CONSULTANT_POPUP_MANAGE,
    [{ visible: true, questionId: '4' }],
  ],
  [
    'method=go_append_ask&userId=9&questionId=4&consultType=1&content=why',
    keys.CARD_POPUP_MANAGE,
    [{ visible: true, userId: '9', questionId: '4', content: 'why' }],
  ],
  ['method=customer_server&click=joinInfo&userId=9', keys.FUNCTION_KEY_SHOW_MODAL_JOIN_INFO, ['9']],
  [
    'method=customer_server&click=orderList&userId=9',
    keys.FUNCTION_KEY_SHOW_MODAL_ORDER_LIST,
    ['9', 1],
  ],
  ['method=customer_server&click=sendOrder', keys.FUNCTION_KEY_SHOW_MODAL_ORDER_LIST, [7, 0]],
  [
    'method=customer_server&click=orderInfo&orderInfo=%7B%22outTradeNo%22%3A%22T1%22%7D',
    keys.FUNCTION_KEY_SHOW_MODAL_ORDER_INFO,
  ],
  [
    'method=customer_server&click=micCouponBuy&rightType=2',
    keys.LIANMAI_COUPON_EXCHANGE_POPUP_MANAGE,
    [{ visible: true, rightType: 2 }],
  ],
  [
    'method=customer_server&click=micCouponSend&userId=(null)&sessionId=im8',
    keys.PACKAGE_EXCHANGE_POPUP_MANAGE,
    [{ visible: true, userId: 77 }],
  ],
  ['method=toString', ''],
])('%s', async (query, key, ...expected) => {
  // Records the arguments without a name, hence rows such as `[true]`. It is removed at the end so
  // that it does not catch calls of later rows.
  const remove = keys.FunctionUtils.register(key, (...args: never[]) => void done.push(args));
  // Lets popups carry more than the row names, such as their `successCb`.
  expect(await follow(custom(query))).toMatchObject(expected);
  remove();
});

test('an agent sees the order that a link names', async () => {
  chooseIdentity('3');
  const show = vi.fn();
  keys.FunctionUtils.register(keys.FUNCTION_KEY_SHOW_MODAL_ORDER_INFO, show);
  const link = (order: string) =>
    custom(`method=customer_server&click=orderInfo&orderInfo=${encodeURIComponent(order)}`);
  await follow(link('{"outTradeNo":"T1"}'));
  // Broken JSON adds no call, so T1 stays the sole one.
  await follow(link('{'));
  expect(show.mock.calls).toEqual([['T1']]);
});

test('after buying messages the shell counts them anew', async () => {
  let bought = () => {};
  keys.FunctionUtils.register(
    keys.TEXT_BUY_POPUP_MANAGE,
    ({ successCb }: { successCb(): void }) => {
      // Keeps the callback, so that the test can play the purchase itself.
      bought = successCb;
    },
  );
  await follow(custom('method=alert_pay_text&userId=9'));
  // Not earlier, because `follow` waits for a real timer and would hang on a fake one.
  vi.useFakeTimers();
  bought();
  // Passes the second that `buyTexts` waits before it calls the shell.
  await vi.advanceTimersByTimeAsync(1000);
  vi.useRealTimers();
  expect(mdRNEventEmitter.syncNativeMethod).toHaveBeenCalledWith('refresh_send_count', {
    userId: '9',
  });
});

test('nothing opens in youth mode or without a login', async () => {
  setYouth(true);
  expect(await follow({ activityName: web })).toEqual([]);
  setYouth(false);
  // A user without a `yxUserId` does not count as logged in.
  store.set(StorageKeys.APP_TOKEN_KEY, '{"userId":7}');
  expect(await follow({ activityName: web })).toEqual([]);
});

test.each([
  ['a chat', { nim: '1', sessionId: 'im9' }],
  ['a random room', custom('method=jumpLiveRandom')],
])('%s does not open for somebody who has logged out meanwhile', async (_, message) => {
  // Not awaited yet: the login check has passed by the time this returns, and the token is cleared
  // while the answer is still on its way.
  const followed = follow(message);
  store.set(StorageKeys.APP_TOKEN_KEY, '');
  expect(await followed).toEqual([]);
});
