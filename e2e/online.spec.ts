/*
 * Tests of the 在线 tab with its two panes, live rooms and counsellors, which load, filter and page
 * separately. The helpers at the top find things within one pane, and `goOnline` brings a test to
 * the tab after `beforeEach` has set the world and the customer's state. Many tests change a reply
 * through `sandbox` and then count the requests, since a needless or missing load can't be seen in
 * the cards. The order matters there: a reply has to be set before the action that asks for it.
 */
import type { Locator, Page } from '@playwright/test';
import { button, tapBeside, toast } from './finding';
import { expect, test } from './fixtures';
import type { Phone } from './phone';

const [customer, counsellor] = ['13800000001', '13800000004'];
const ROOMS = '/lumi-live/live/index/list';
const COUNSELLORS = '/lumi-live/live/index/1v1-list';

const subTab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
const tag = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true });
const roomList = (page: Page) => page.getByTestId('live-rooms');
const rooms = (page: Page) => roomList(page).getByRole('button');
const counsellorList = (page: Page) => page.getByTestId('counsellors');
/**
 * A card is counted by its line 擅长技能, because a card may hold buttons of its own, such as 进入房间.
 */
const cards = (page: Page) => counsellorList(page).getByText('擅长技能');
const isInRoom = (page: Page) => expect(page.getByText('小满进入了直播间').last()).toBeVisible();

/**
 * Opens the filter, toggles the tags and confirms. A click on a tag that is already ticked would
 * clear it, so callers name only what should change.
 */
async function choose(page: Page, filter: string, ...tags: string[]) {
  await button(page, filter).click();
  for (const name of tags) await tag(page, name).click();
  await button(page, '确认').click();
}

/**
 * Drags the list down by 200 pixels, from y + 20 to y + 220. The steps in between make it a
 * movement rather than a jump. The list must be visible, as it has no bounding box otherwise.
 */
async function pull(list: Locator) {
  const { x, y } = (await list.boundingBox())!;
  const { mouse } = list.page();
  await mouse.move(x + 8, y + 20);
  await mouse.down();
  await mouse.move(x + 8, y + 220, { steps: 8 });
  await mouse.up();
}

/** A list draws its rows as it goes, so its end moves. */
const scrollUntil = (list: Locator, isThere: () => Promise<unknown>) =>
  expect(async () => {
    // The wheel turns whatever is under the mouse, so the mouse has to be over the list first.
    // Both are repeated in every attempt, since rows that are drawn later push the end further
    // away.
    await list.hover({ position: { x: 8, y: 100 } });
    await list.page().mouse.wheel(0, 3000);
    expect(await isThere()).toBeTruthy();
  }).toPass({ intervals: [200], timeout: 40_000 });

async function goOnline(phone: Phone) {
  await phone.login(customer);
  await button(phone.page, '在线').click();
}

// Runs before the login in `goOnline`, so the page meets this state from its first request on.
test.beforeEach(async ({ sandbox }) => {
  await sandbox.still();
  await sandbox.setWorld({ splashAd: null });
  await sandbox.setState({ phone: customer, knowsRooms: true });
  await sandbox.answer({ path: '/lumi-live/live/micro/upper/pop', content: false });
});

test('a free room is found by its status, and by the coupon', async ({ phone, page, sandbox }) => {
  await goOnline(phone);
  await expect(rooms(page)).toHaveCount(5);
  await expect(button(page, '免费连麦')).toBeVisible();

  const reports = async () => JSON.stringify(await phone.calls('RangersAppLogModule.onEventV3'));
  await expect.poll(reports).toContain('"itemKey":"2000212","location":"在线直播列表"');

  await button(page, '状态').click();
  await expect(page.getByRole('checkbox')).toHaveText(['连麦中', '空闲中']);
  await tag(page, '空闲中').click();
  await button(page, '确认').click();
  // A list of patterns also fixes number and order: exactly these three of the five rooms.
  await expect(rooms(page)).toHaveText([/子墨/, /闻溪/, /安然/]);

  // Nothing but the confirmation applies anything.
  await button(page, '状态').click();
  await button(page, '重置').click();
  await expect(tag(page, '空闲中')).not.toBeChecked();
  // The tap beside the sheet closes it without confirming. The reset is therefore dropped, and 空闲中
  // is ticked again when the sheet is next opened.
  await tapBeside(page, '重置', 180, 600);
  await button(page, '状态').click();
  await expect(tag(page, '空闲中')).toBeChecked();
  await button(page, '状态').click();

  // The first card and the coupon's button both have to lead into the same room, 880001.
  for (const entry of [rooms(page).first(), button(page, '免费连麦')]) {
    await entry.click();
    await isInRoom(page);
    expect((await sandbox.room('880001')).members).toContain('yx100001');
    await phone.back();
    await button(page, '狠心离开').click();
    // It fades, and has a "关闭" of its own.
    await expect(page.getByRole('dialog')).toHaveCount(0);
  }

  // Closing the offer has to last: the button must still be gone after a visit to another tab, and
  // the filter must still leave three rooms.
  await button(page, '关闭').click();
  await button(page, '首页').click();
  await button(page, '在线').click();
  await expect(rooms(page)).toHaveCount(3);
  await expect(button(page, '免费连麦')).toHaveCount(0);
  // One request for the first load and one for the confirmed filter. Neither the reset that was
  // dropped nor the return to the tab adds a third.
  expect(await sandbox.requests(ROOMS), 'no reload at a return').toHaveLength(2);
  expect(await sandbox.requests(COUNSELLORS), 'a pane that was never shown').toEqual([]);
});

test('counsellors are filtered by hand, and by the page that leads here', async ({
  phone,
  page,
}) => {
  await goOnline(phone);
  await subTab(page, '1v1咨询').click();
  await choose(page, '状态', '离线');
  await expect(cards(page)).toHaveCount(7);
  await expect(button(page, '青禾')).toBeVisible();
  await expect(button(page, '进入房间')).toHaveCount(0);
  // Role queries pass over what is hidden from assistive technology, so zero rooms here means that
  // the pane behind can't be reached either.
  await expect(rooms(page), 'the hidden pane is out of reach').toHaveCount(0);

  await choose(page, '性别', '女', '男');
  await choose(page, '等级', '专家');
  await expect(page.getByText('暂未筛选到符合的内容')).toBeVisible();
  // Nothing matches all the filters together, and clearing them brings back the full list rather
  // than the one before the last filter.
  await button(page, '清空筛选条件').click();
  await expect(button(page, '进入房间')).toHaveCount(5);

  // The second round starts from filters that the first one left and a gender chosen by hand. The
  // link has to replace them again, not just on the first visit.
  for (const _ of ['first', 'second time']) {
    await choose(page, '性别', '男');
    await button(page, '探索').click();
    await button(page, '更多咨询师').click();
    await expect(button(page, '技能')).toHaveAttribute('aria-selected', 'true');
    await expect(button(page, '性别')).toHaveAttribute('aria-selected', 'false');
    // Exactly six cards, and each of them names 卡牌.
    await expect(cards(page)).toHaveText(Array(6).fill(/卡牌/));
    await button(page, '技能').click();
    await expect(tag(page, '卡牌')).toBeChecked();
  }
});

test('counsellors and filters that did not come are asked for again', async ({
  phone,
  page,
  sandbox,
}) => {
  const paths = [COUNSELLORS, '/lumi-master/counselor/combobox'];
  // Without `times` the failure stays until it is taken back, so no automatic repeat can hide it.
  for (const path of paths) await sandbox.answer({ path, status: 500 });
  await goOnline(phone);
  await subTab(page, '1v1咨询').click();
  await expect(button(page, '重试')).toBeVisible();
  await expect(page.getByText('当前暂无咨询师开播')).toHaveCount(0);

  // `times: 0` takes the failure back. One press of 重试 has to bring the filters as well as the
  // counsellors, or the choice of 等级 below would find no tags.
  for (const path of paths) await sandbox.answer({ path, times: 0 });
  await button(page, '重试').click();
  await expect(button(page, '子墨')).toBeVisible();
  await choose(page, '等级', '专家');
  await expect(button(page, '子墨')).toHaveCount(0);
});

test('a pull brings who has gone live, and a tap on her closed room removes it', async ({
  phone,
  page,
  sandbox,
}) => {
  await goOnline(phone);
  await expect(rooms(page)).toHaveCount(5);
  // The room is opened after the list has loaded with five, so its card can come only from the
  // pull.
  const liveId = await sandbox.createLive(counsellor);
  await sandbox.enter(counsellor, liveId);
  await pull(roomList(page));
  const card = rooms(page).filter({ hasText: '青禾' });
  await card.click();
  await isInRoom(page);
  await phone.back();
  await button(page, '关注并退出').click();
  await expect(page.getByText('关注成功')).toBeVisible();
  await button(page, '我的').click();
  await expect(button(page, '1 关注')).toBeVisible();
  await button(page, '在线').click();

  // The room closes on the server while its card is still in the list. The tap finds out, tells
  // the customer and takes the card away, which leaves the five from the start.
  await sandbox.post(counsellor, '/lumi-live/live/closeLive', { liveId });
  await card.click();
  await expect(page.getByText('直播已结束')).toBeVisible();
  await expect(rooms(page)).toHaveCount(5);
});

test('lists that are half an hour old load anew when they are seen again', async ({
  phone,
  page,
  sandbox,
}) => {
  // The number of requests so far for rooms, counsellors and the home page's list, in this order.
  const asked = () =>
    Promise.all(
      [ROOMS, COUNSELLORS, '/lumi-live/live/index/hot'].map(
        async (path) => (await sandbox.requests(path)).length,
      ),
    );
  // Once the clock is installed, the page's timers are under the test's control. A second is run
  // after each change of tab to let due work happen.
  const look = async (name: string) => {
    await button(page, name).click();
    await page.clock.runFor(1000);
  };
  await goOnline(phone);
  await expect(rooms(page)).toHaveCount(5);
  await subTab(page, '1v1咨询').click();
  await expect(cards(page).first()).toBeVisible();
  await page.clock.install();
  for (const name of ['首页', '在线']) await look(name);
  // A return within the half hour asks for nothing: each list still has its first request only.
  expect(await asked()).toEqual([1, 1, 1]);

  // 31 minutes are just past the limit of 30, so each list is asked for once more, from 1 to 2.
  await page.clock.fastForward('31:00');
  for (const name of ['首页', '在线']) await look(name);
  await expect.poll(asked).toEqual([2, 2, 2]);
});

test('a card moves with one loop, and only while its list is in front', async ({ phone, page }) => {
  // Counts the running animations without an end below an element. Transitions and other finite
  // ones are left out, and so are those with a playback rate of zero or less.
  const loopsIn = (part: Locator) => () =>
    part.evaluate(
      (element) =>
        element
          .getAnimations({ subtree: true })
          .filter(({ playState, playbackRate }) => playState === 'running' && playbackRate > 0)
          .filter(({ effect }) => effect?.getTiming().iterations === Infinity).length,
    );
  await goOnline(phone);
  await expect(rooms(page)).toHaveCount(5);
  // The whole page has as many loops as there are rooms, five, so nothing is left for the home tab
  // behind.
  await expect.poll(loopsIn(page.locator('body')), 'none on the home tab').toBe(5);

  await subTab(page, '1v1咨询').click();
  await expect.poll(loopsIn(counsellorList(page))).toBe(5);
  await expect.poll(loopsIn(roomList(page))).toBe(0);

  await subTab(page, '直播').click();
  await expect.poll(loopsIn(roomList(page))).toBe(5);
  await expect.poll(loopsIn(counsellorList(page))).toBe(0);

  // The search page covers the list, which has to stop its loops although its pane is still the
  // chosen one.
  await button(page, '搜索').click();
  await expect.poll(loopsIn(roomList(page))).toBe(0);
});

for (const [name, path, entries] of [
  ['直播', ROOMS, rooms],
  ['1v1咨询', COUNSELLORS, cards],
] as const) {
  test(`${name}: a late first list never replaces the filtered one`, async ({ phone, page }) => {
    let resolve = () => {};
    const isFiltered = new Promise<void>((done) => (resolve = done));
    // Holds back the first request alone. The one for the filter is the second and passes, so the
    // replies arrive in reverse order.
    await page.route(`**${path}`, (route) => isFiltered.then(() => route.continue()), { times: 1 });
    await goOnline(phone);
    await subTab(page, name).click();
    await expect(page.getByRole('progressbar', { name: '加载中', exact: true })).toBeVisible();
    await choose(page, '状态', '连麦中');
    await expect(entries(page)).toHaveCount(2);

    // The wait is set up before the request is let go; started afterwards, it could miss the
    // event.
    const late = page.waitForEvent('requestfinished', (request) => request.url().endsWith(path));
    resolve();
    await late;
    // The count is 2 already and would pass at once. Opening and closing the sheet gives the late
    // reply time to do harm before it is checked again.
    await button(page, '状态').click();
    await button(page, '状态').click();
    await expect(entries(page)).toHaveCount(2);
  });
}

test('further pages come by scrolling, and one that is lost keeps the cards', async ({
  phone,
  page,
  sandbox,
}) => {
  const pagesOf = async (path: string) =>
    (await sandbox.requests(path)).map(({ body }) => (body as { page: number }).page);
  const { nicknames } = await sandbox.crowd(20);
  const lastRoom = roomList(page).getByText(nicknames.at(-1)!);
  await goOnline(phone);
  await expect(rooms(page).first()).toBeVisible();
  await sandbox.answer({ path: ROOMS, status: 502, times: 1 });
  const again = button(page, '加载失败，点击重试');
  await scrollUntil(roomList(page), () => again.isVisible());
  await again.click();
  await scrollUntil(roomList(page), async () => (await lastRoom.count()) > 0);
  // Page 2 appears twice, once lost and once asked for again. Page 1 isn't loaded anew, so the
  // retry goes on where the list broke off.
  expect(await pagesOf(ROOMS)).toEqual([1, 2, 2]);

  // The two replies are used in turn: page 1 comes after a delay, and page 2 fails with a 502.
  await sandbox.answer({ path: COUNSELLORS, delay: 1, times: 1 });
  await sandbox.answer({ path: COUNSELLORS, status: 502, times: 1 });
  await subTab(page, '1v1咨询').click();
  const list = counsellorList(page);
  await scrollUntil(list, () => page.getByText('获取数据失败').isVisible());
  await expect(list.getByText(nicknames[14]!)).toBeVisible();
  // `scrollUntil` may turn the wheel several times at the end, and still the lost page must not be
  // asked for again by that.
  expect(await pagesOf(COUNSELLORS), 'no asking over and over').toEqual([1, 2]);

  await page.mouse.wheel(0, -9000);
  await expect(button(page, '子墨')).toBeInViewport();
  // A list tells its place ten times a second: up and down within one of those, it never left its end.
  await page.waitForTimeout(300);
  await scrollUntil(list, () => list.getByText('我是有底线的哦').isVisible());
  await choose(page, '状态', '空闲中');
  // The list was at its end, and a new filter has to show its result from the top.
  await expect(button(page, '子墨')).toBeInViewport();

  // A refusal in a reply that arrived shows the server's own words, and the next filter has to
  // work again.
  await sandbox.answer({ path: COUNSELLORS, success: false, errorMsg: '系统繁忙', times: 1 });
  await choose(page, '性别', '女');
  await toast(page, '系统繁忙');
  await choose(page, '状态', '离线');
  await expect(button(page, '青禾')).toBeVisible();
});
