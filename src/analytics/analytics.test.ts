/*
 * Runs the analytics modules together, from their public index down to two fakes: the SDK's
 * onEventV3 and the backend call that takes batches of records. Tests report events or page
 * changes, move a fake clock forward and read what the fakes were called with. The modules are
 * loaded afresh before each test, so the code under test is reached through the analytics
 * variable, not a static import.
 */
import type { NavigationState } from '@react-navigation/native';
import { AppState, NativeModules } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { BuryingPointRecord } from '#/api/analytics';
import StorageKeys from '#/shell/constants';

/**
 * The mock factory is lifted above the imports, so the function it hands out has to be created up
 * there too.
 */
const upload = vi.hoisted(() => vi.fn());
vi.mock('#/api/analytics', () => ({ actionBuryingPoint: upload }));

const onEventV3 = vi.fn();
const events = () => onEventV3.mock.calls;
const ids = (call: number) =>
  (upload.mock.calls[call]![0] as BuryingPointRecord[]).map(
    ({ params }) => JSON.parse(params).post_id,
  );

/** Each test has a queue, a current page and a clock of its own. */
let analytics: typeof import('.');
let store: Map<string, string>;
const view = (...posts: number[]) => {
  for (const post_id of posts) analytics.reportBuryingPoint('post_card_exposure', { post_id });
};

beforeEach(async () => {
  vi.clearAllMocks();
  // Without this the imports below would return the cached modules, with the last test's queue and
  // page.
  vi.resetModules();
  vi.useFakeTimers({ now: 0 });
  NativeModules.RangersAppLogModule = { onEventV3 };
  // The shell outlives the modules, so it is reached by the name they know it by.
  ({ store } = (await import('#/shell/nativeModule')) as unknown as { store: typeof store });
  store.set(StorageKeys.APP_TOKEN_KEY, '{"userId":7}');
  store.set(`7${StorageKeys.APP_USER_TYPE}`, '1');
  upload.mockResolvedValue(true);
  analytics = await import('.');
});

afterEach(() => {
  delete NativeModules.RangersAppLogModule;
});

const wait = (ms: number) => vi.advanceTimersByTimeAsync(ms);

test('an event goes to the SDK, and to the backend when it is about posts', async () => {
  // Only the first SDK call fails. sendEvent catches the error, so the click still reaches the
  // upload, and it stays in the call list as events()[0].
  onEventV3.mockImplementationOnce(() => {
    throw new Error('no SDK');
  });
  analytics.reportBuryingPoint('post_card_click', { post_id: 1, user_id: 'author', time_stamp: 1 });
  analytics.reportBuryingPoint('check_in', { __event_from: 'me' });
  await wait(5000);
  expect(events()[1]).toEqual(['check_in', { __event_from: 'rn_app' }]);
  const [[[record, ...others]]] = upload.mock.calls as [[BuryingPointRecord[]]];
  expect(others).toEqual([]);
  // The caller's user_id and time_stamp lose to the session's user and the clock, which stood at 0
  // when the click was reported.
  expect(JSON.parse(record!.params)).toMatchObject({ post_id: 1, user_id: '7', time_stamp: 0 });
});

test('the tenth event still waits for a quiet moment, the eleventh does not', async () => {
  view(1, 2, 3, 4, 5, 6, 7, 8, 9);
  await wait(4999);
  // Event 10 comes 1 ms before the upload is due and starts the wait again, so 9998 ms pass
  // without one.
  view(10);
  await wait(4999);
  expect(upload).not.toHaveBeenCalled();
  view(11);
  // No wait in between: the upload has to begin within the report of the eleventh event.
  expect(ids(0)).toHaveLength(11);
});

test('a batch that failed goes behind newer events; the oldest of more than 100 are lost', async () => {
  let answer = (_content: unknown) => {};
  // Keeps the first upload open, so that 4 and 5 arrive while 1, 2 and 3 are under way; the null
  // answer then counts as a failure.
  upload.mockImplementationOnce(() => new Promise((resolve) => (answer = resolve)));
  view(1, 2, 3);
  await wait(5000);
  view(4, 5);
  answer(null);
  upload.mockRejectedValueOnce(new Error('no network'));
  await wait(10_000);
  expect(ids(1)).toEqual([4, 5, 1, 2, 3]);

  upload.mockResolvedValue(true);
  view(...Array.from({ length: 98 }, (_, index) => 100 + index));
  await wait(10_000);
  const sent = upload.mock.calls.slice(2).flatMap((_, index) => ids(index + 2));
  expect(sent).toEqual([4, 5, 1, 2, 3, ...Array.from({ length: 98 }, (_, index) => 100 + index)]);
});

test('counsellors are not measured', async () => {
  store.set(`7${StorageKeys.APP_USER_TYPE}`, '2');
  // Twenty posts would be enough to force an upload at once, so the silence comes from the role.
  view(...Array(20).keys());
  analytics.routeAnalytics.onPageExposure('Setting');
  await wait(5000);
  expect(onEventV3).not.toHaveBeenCalled();
  expect(upload).not.toHaveBeenCalled();
});

test('time in the background is no time on the page', async () => {
  let change = (_state: string) => {};
  vi.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    change = listener as typeof change;
    return { remove: () => {} } as ReturnType<typeof AppState.addEventListener>;
  });
  analytics.appStateAnalytics.init();
  const { routeAnalytics } = analytics;
  routeAnalytics.onPageExposure('payment_page', { page_type: '小满支付页', password: '1234' });
  await wait(3000);
  // Away from 3000 to 7000, with the step from inactive to background inside one absence: 10,000
  // in all less 4000 leaves 6000.
  change('inactive');
  await wait(1000);
  change('background');
  await wait(3000);
  change('active');
  await wait(3000);
  routeAnalytics.onPageClose();
  routeAnalytics.onPageClose();

  expect(events().map(([event]) => event)).toEqual(['page_exposure', 'page_close']);
  expect(events()[1]![1]).toEqual({
    page_name: 'payment_page',
    page_id: 'payment_page',
    page_duration: 6000,
    total_duration: 10_000,
    background_duration: 4000,
    enter_time: 0,
    exit_time: 10_000,
    page_type: '小满支付页',
    password: '***',
    __event_from: 'rn_app',
  });
  expect(routeAnalytics.getPageStats().payment_page).toMatchObject({ count: 1, avgDuration: 6000 });
});

/**
 * A stack with the named screen on top: index 1 selects it, and state nests a further navigator
 * inside it.
 */
const at = (name: string, params = {}, state?: object) =>
  ({
    index: 1,
    routes: [{ name: 'Below' }, { name, params, state }],
  }) as unknown as NavigationState;

// Numbers pass maskParams unchanged, so masking alone would let postId out; topicId shows that
// other ids are still reported.
test('no report tells whose post in the tree hole is', () => {
  const listener = analytics.createRouteAnalyticsListener();
  listener(at('AnonymousScreen', { postId: 10_203 }));
  listener(at('BlogDetail', { postId: 10_203 }));
  listener(at('TopicScreen', { topicId: 5 }));
  const shown = events().filter(([event]) => event === 'page_exposure');
  expect(shown.map(([, { page_name, postId, topicId }]) => [page_name, postId, topicId])).toEqual([
    ['anonymous_screen', undefined, undefined],
    ['blog_detail', undefined, undefined],
    ['topic_screen', undefined, 5],
  ]);
});

test('a route change is reported once, by the innermost page', () => {
  const listener = analytics.createRouteAnalyticsListener();
  listener(undefined);
  listener(at('TabNavigator', {}, at('Home')));
  listener(at('AIHistory', { id: 1 }));
  listener(at('AIHistory', { id: 2 }));
  listener(at('LiveRoom'));

  const shown = events().filter(([event]) => event === 'page_exposure');
  expect(shown.map(([, { page_name, page_id }]) => [page_name, page_id])).toEqual([
    ['home', 'home'],
    ['a_i_history', 'question_history'],
    ['live_room', 'live_room'],
  ]);
});

test('pages are named to the SDK from the route table', () => {
  const { screens } = analytics.autoTrackConfig.navigation;
  // Five fixed screens and 117 from the route table; a route with a trackConfig gained or lost
  // changes the sum.
  expect(screens).toHaveLength(122);
  expect(screens.filter(({ screenName }) => screenName === 'ChatCure')).toMatchObject([
    { pageID: 'tab-chat-cure' },
    { pageID: 'chat_cure' },
  ]);
});

test('attribution starts only with an id and a key', () => {
  const sdk = { init: vi.fn(), start: vi.fn(), reportPurchaseAction: vi.fn() };
  NativeModules.GDTActionSDK = sdk;
  const { GDTAction } = analytics;
  GDTAction.init('1234567890', '');
  expect(sdk.start).not.toHaveBeenCalled();
  GDTAction.init('1234567890', 'key');
  expect([sdk.init.mock.calls, sdk.start.mock.calls]).toEqual([[['1234567890', 'key']], [[]]]);
  // The fake has no reportAppLaunchAction, so this call has to cope with a missing native method.
  GDTAction.reportAppLaunch();

  const purchase = { contentType: 'coins', contentName: '璐米币', contentID: '1' };
  // Number, amount and success are left out and arrive as 1, 0 and true.
  GDTAction.reportPurchase({ ...purchase, paymentChannel: 'wx', realCurrency: 'CNY' });
  expect(sdk.reportPurchaseAction.mock.calls).toEqual([
    ['coins', '璐米币', '1', 1, 'wx', 'CNY', 0, true],
  ]);
  delete NativeModules.GDTActionSDK;
});
