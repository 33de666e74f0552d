/*
 * Runs visits to the notices against a stubbed shell, then checks the action bar, the tracker of
 * seen cards and the unread button. `open` starts a visit and gathers what it shows in a plain
 * object, `history` answers its requests for pages, and `arrive` plays a live update through the
 * listener the visit registered. `arrive` therefore has an effect only after `open` has got as far
 * as subscribing.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { pendingMatch } from '#/api/messaging';
import { respond } from '#/features/messaging/imRequests';
import { hideLoading } from '#/shell/loading';
import nativeBridge from '#/shell/nativeBridge';
import { mdRNEventEmitter } from '#/shell/testShell';
import { buttons, setUpDrawing, shown, wait } from '#/ui/testing';
import { ActionBar } from './ActionBar';
import { formatMsgCallback, type NoticeMessage } from './notices';
import { seenCards } from './seen';
import { UnreadButton } from './UnreadButton';
import { atOpening, visitNotices } from './visit';

vi.mock('#/shell/loading');
vi.mock('#/api/messaging', () => ({ pendingMatch: vi.fn() }));
vi.mock('#/features/links', () => ({ handleAppMessage: vi.fn() }));
vi.mock('#/features/messaging/imRequests', () => ({ respond: vi.fn() }));
vi.mock('#/features/permissions/checks', () => ({
  requestNotificationPermission: async () => ({ granted: true }),
}));

const draw = setUpDrawing();
const history = mdRNEventEmitter.nativeMethod;
const listen = vi.spyOn(nativeBridge, 'addListener');
const actions = [{ label: '匹配', hideOnTimeout: 1 }, { label: '查看' }];
const notice = (serverId: number, sessionId = 'system_notice'): NoticeMessage => ({
  serverId,
  sessionId,
  time: serverId * 10,
  data: { actions },
});
/**
 * Ids run downwards, newest first: `page(50, 20)` holds 50 to 31, with times 500 to 310.
 */
const page = (first: number, count: number) => ({
  params: { success: true, datas: Array.from({ length: count }, (_, at) => notice(first - at)) },
});
/**
 * Takes the first listener recorded under this name. That is the current visit's, because
 * `beforeEach` clears the calls of earlier tests.
 */
const arrive = (...datas: object[]) =>
  listen.mock.calls.find(([name]) => name === 'imFetchInfo')?.[1](
    JSON.stringify({
      requestId: 'r',
      requestMethod: 'messageCenterInfo',
      requestParams: { datas },
    }),
  );

async function open() {
  // A copy, since `Object.assign` would otherwise write into the `atOpening` shared by all visits.
  const seen = { ...atOpening };
  const show = (news: object) => Object.assign(seen, news);
  const visit = visitNotices('system_notice', { show, scrollToTop() {} });
  await wait(0);
  return { ...visit, seen, ids: () => seen.msgList.map(({ id }) => id) };
}

beforeEach(() => {
  vi.clearAllMocks();
  // An id as text, while the notices carry numbers: the two match only because both are compared
  // as strings.
  vi.mocked(pendingMatch).mockResolvedValue({ success: true, content: ['50'] } as never);
  history.mockResolvedValue(page(50, 20));
});

it('asks again after a page that brought nothing, and no more after a short one', async () => {
  const visit = await open();
  history.mockRejectedValueOnce(new Error('no line')).mockResolvedValueOnce(page(0, 0));
  history.mockResolvedValueOnce(page(30, 19));
  // Each turn asks twice at once, and the second call gives way to the one in progress. Turn one
  // fails and turn two is empty, so both leave the cursor at 31; turn three brings 19, fewer than
  // a full page of 20, and turn four asks nothing.
  for (let turn = 0; turn < 4; turn++)
    await Promise.all([visit.getMoreList(), visit.getMoreList()]);
  const after31 = { sessionId: 'system_notice', lastId: 31, lastTime: 310 };
  expect(history.mock.calls.slice(1).map(([, asked]) => asked)).toEqual([
    after31,
    after31,
    after31,
  ]);
  expect(visit.ids()).toHaveLength(39);
  // Only the notice whose question still waits keeps its timed action.
  expect(visit.seen.msgList.slice(0, 2).map((item) => item.actions?.length)).toEqual([2, 1]);
});

it('puts new notices of its own session on top, reports them as read and ends paging', async () => {
  const visit = await open();
  arrive(notice(60, 'service_notice'));
  expect(respond).not.toHaveBeenCalled();
  arrive(notice(62), notice(61, 'service_notice'), notice(63));
  expect(visit.ids().slice(0, 3)).toEqual([62, 63, 50]);
  expect(vi.mocked(respond).mock.lastCall?.[0]).toMatchObject({ readServerIds: [62, 63] });
  await visit.getMoreList();
  // Still only the opening request: the live update has switched paging off.
  expect(history).toHaveBeenCalledTimes(1);
  // Without `data` the notice cannot be formatted; the exception is caught and goes back as the
  // answer.
  arrive({ sessionId: 'system_notice' });
  expect(vi.mocked(respond).mock.lastCall?.[0]).toHaveProperty('error');
});

it('takes no further step once the page has gone, and hides its overlay once', async () => {
  let answer = (_: object) => {};
  // Keeps the first page pending until the test calls `answer`, so that `leave` comes in between.
  history.mockReturnValue(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  const visit = await open();
  visit.leave();
  expect(hideLoading).toHaveBeenCalledTimes(1);
  answer(page(50, 20));
  await wait(0);
  // The late page is not shown, and no listener is registered after leaving.
  expect([visit.ids(), listen.mock.calls]).toEqual([[], []]);
  expect(hideLoading).toHaveBeenCalledTimes(1);
});

it('drops all timed actions when the first one expires', async () => {
  const timed = (label: string, seconds: number) => ({
    label,
    hideOnTimeout: Date.now() + seconds * 1000,
  });
  draw(
    <ActionBar actions={[timed('甲', 3725), timed('乙', 2), timed('丙', -1), { label: '丁' }]} />,
  );
  // 3725 seconds are 1 hour, 2 minutes and 5 seconds. The action already past its time is missing
  // from the start without taking the others along.
  expect(shown()).toBe('甲剩余 01:02:05乙剩余 00:00:02丁');
  await wait(2000);
  expect(shown()).toBe('丁');
});

it('counts the cards in sight as seen, and offers the others', () => {
  const items = [1, 2, 3, 4].map((id) => formatMsgCallback(notice(id), []));
  const seen = seenCards();
  for (const { id } of items) seen.measureLayout(id, 100);
  // The cards span 0–100, 100–200, 200–300 and 300–400. The first only touches the band at 100 and
  // the last at 300, and touching does not count.
  seen.onScrollView(items, 100, 300);
  expect([...seen.readIds]).toEqual([2, 3]);
  for (const [count, text] of [
    [0, ''],
    [2, '2 条未读来信'],
    [100, '99+ 条未读来信'],
  ] as const) {
    draw(<UnreadButton count={count} onPress={() => {}} />);
    expect([shown(), buttons().length]).toEqual([text, Math.min(count, 1)]);
  }
});
