/*
 * Opens a person's profile page by route and id and checks it in a real browser, from the
 * customer's side and in one test from the counsellor's. Every test logs in through the `phone`
 * fixture, then goes through `visit` or a list to the page. `sandbox` plays the backend's part: it
 * prepares data before the login, refuses a request once, or tells which requests came in. Where a
 * test needs a certain answer, it starts listening before the press that causes it, so a quick
 * answer can't slip by.
 */
import type { Page } from '@playwright/test';
import { button, press, see } from './finding';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';
import type { Phone } from './phone';

const [customer, counsellor] = ['13800000001', '13800000004'];
const FOLLOW = '/lumi-user/user-follow/follow';

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
/**
 * A string matches any part of the tab's name, so '评价' also finds '评价(45)'. The headings above are
 * matched whole.
 */
const tab = (page: Page, name: string | RegExp) => page.getByRole('tab', { name });
const rows = (page: Page) => page.getByRole('article');

/**
 * Waiting for the exact name matters when another person's page was open before on the same route:
 * later steps would otherwise act on the old page.
 */
async function visit(phone: Phone, masterUserId: string, name: string, route = 'TalentIndex') {
  await phone.open(route, { masterUserId });
  await expect(heading(phone.page, name)).toBeVisible();
}

/** Turns the wheel until the page holds so many rows. */
const scrollFor = (page: Page, count: number) =>
  expect(async () => {
    // The wheel turns whatever lies under the pointer, so the pointer has to be over the page
    // first.
    await page.mouse.move(180, 400);
    await page.mouse.wheel(0, 4000);
    // The short wait ends a round early, and `toPass` then turns the wheel again. The count is
    // exact, so `count` must be the full number of rows: a page that loads more than that never
    // passes.
    await expect(rows(page)).toHaveCount(count, { timeout: 700 });
  }).toPass();

test('a counsellor’s page: pictures, voice, text, tabs and all reviews', async ({
  phone,
  page,
}) => {
  await phone.login(customer);
  await visit(phone, '200004', '青禾');

  const pictures = page.getByTestId('header-pictures');
  async function drag(from: number, to: number) {
    await page.mouse.move(from, 120);
    await page.mouse.down();
    await page.mouse.move(to, 120, { steps: 8 });
    await page.mouse.up();
  }
  await expect(pictures).toHaveText('1/3');
  await pictures.hover();
  // Dragging right on the first picture must change nothing. If it wrapped round to 3/3, the drag
  // to the left would end on 1/3 instead of 2/3.
  await drag(100, 300);
  await drag(300, 100);
  await expect(pictures).toHaveText('2/3');

  await expect(button(page, '播放语音介绍')).toHaveText('6s');
  await press(page, '播放语音介绍');
  // One to five seconds means that the countdown has left 6 and has not run out.
  await expect(button(page, '暂停语音介绍')).toHaveText(/^[1-5]s$/);
  await press(page, '暂停语音介绍');

  // The longer text moves every section.
  await page.getByTestId('talent-page').getByRole('button', { name: '更多', exact: true }).click();
  await expect(button(page, '收起')).toBeVisible();
  for (const name of ['资质证书', '咨询服务', '擅长领域', '评价']) {
    await tab(page, name).click();
    const top = async (part: ReturnType<typeof tab>) => Math.round((await part.boundingBox())!.y);
    // Scrolling takes time, so the position is polled. With rounded pixels, a heading passes from
    // 106 to 110.
    await expect.poll(async () => Math.abs((await top(heading(page, name))) - 108)).toBeLessThan(3);
    await expect(tab(page, name)).toHaveAttribute('aria-selected', 'true');
    // The tab itself is measured after each jump: it has to stay at the same height while the
    // sections move beneath it.
    expect(await top(tab(page, name))).toBe(42);
  }

  await expect(tab(page, '评价(45)')).toBeVisible();
  await scrollFor(page, 45);
  await see(page, '- 已为您过滤了参考价值不大的评价 -');
});

test('a first review shows on coming back, and its card is gone', async ({ phone, page }) => {
  await phone.login(customer);
  await visit(phone, '200003', '知夏老师');
  await tab(page, '评价(0)').click();
  await press(page, '去评价');
  await page.getByRole('radio', { name: '4.5星' }).click();
  await page.getByRole('textbox').fill('把明年的节奏讲得很清楚');
  await press(page, '提交评价');
  await see(page, '评价成功');
  // A list with one pattern also demands that there is exactly one row.
  await expect(rows(page)).toHaveText([/把明年的节奏讲得很清楚/]);
  await expect(tab(page, '评价(1)')).toBeVisible();
  await expect(button(page, '去评价')).toBeHidden();
});

test('a page is shared as a picture, and complained about', async ({
  phone,
  page,
  sandbox,
  context,
}) => {
  // Put into a link unescaped, & would begin a new parameter and # would cut off the rest. The
  // friend's page has to show the name whole.
  await sandbox.setState({ phone: counsellor, nickname: '青&禾#' });
  await phone.login(customer);
  await visit(phone, '200004', '青&禾#');

  await tab(page, '咨询服务').click();
  await press(page, '更多操作');
  await press(page, '分享');
  await press(page, '微信');
  const panel = page.getByRole('dialog', { name: '分享到微信好友' });
  await expect(panel).toContainText('m_share');
  // `innerText` is read once, without waiting, which is why the line before waits for the link to
  // be in the panel.
  const [link = ''] = /http\S+m_share\S+/.exec(await panel.innerText()) ?? [];
  await press(page, '发送');
  await see(page, '分享成功');

  const friend = await context.newPage();
  await friend.goto(link);
  await expect(heading(friend, '青&禾#的个人主页')).toBeVisible();
  const colours = await friend.getByRole('img').evaluate(async (picture: HTMLImageElement) => {
    await picture.decode();
    const canvas = new OffscreenCanvas(100, 100).getContext('2d')!;
    // The negative offsets bring the part of the picture from x 200 and y 50 onto the 100 by 100
    // canvas. Each pixel is then read as one 32-bit number, and the set keeps the different ones.
    // An empty patch would give a single colour.
    canvas.drawImage(picture, -200, -50);
    return new Set(new Uint32Array(canvas.getImageData(0, 0, 100, 100).data.buffer)).size;
  });
  expect(colours).toBeGreaterThan(50);
  await friend.close();

  await press(page, '投诉');
  await see(page, '咨询师投诉');
  await phone.back();
  await expect(tab(page, '咨询服务')).toBeVisible();
  await expect(button(page, '分享')).toBeHidden();
});

test('one route shows a healer, nobody, and a counsellor who is live', async ({
  phone,
  page,
  sandbox,
}) => {
  await phone.login(customer);
  await visit(phone, 'ai12', '暖暖');
  await expect(page.getByRole('tab')).toHaveText(['擅长领域', '评价(0)']);
  await sandbox.answer({ path: FOLLOW, success: false, times: 1 });
  // That no success message shows proves something only once the refusal has arrived. The refusal
  // is spent on this press, so the next one can succeed.
  const refused = page.waitForResponse(/user-follow\/follow/);
  await press(page, '关注');
  await refused;
  await expect(page.getByText('关注成功')).toBeHidden();
  await press(page, '关注');
  await expect(button(page, '已关注')).toBeVisible();
  await press(page, '私聊');
  await expect(page.getByRole('textbox')).toBeVisible();

  await phone.open('TalentIndex', { masterUserId: '404' });
  await see(page, '用户已注销');

  await visit(phone, '200010', '子墨');
  await expect(button(page, '关注')).toBeVisible();
  await press(page, '私聊');
  // The list must hold exactly one greeting, though its body may have more fields than the one
  // named.
  await expect
    .poll(() => sandbox.requests('/lumi-im/msg/send-greet'))
    .toMatchObject([{ body: { counselorUserId: '200010' } }]);
  await expect(heading(page, '咨询服务')).toBeHidden();
  await phone.back();
  await tab(page, '咨询服务').click();
  await press(page, /可连麦.*进入房间/);
  await see(page, '欢迎来到直播间，想连麦请点右下角申请。');
});

test('a chat that is allowed late does not open over another counsellor', async ({
  phone,
  page,
}) => {
  await phone.login(customer);
  await visit(phone, '200010', '子墨');
  await see(page, '可连麦');
  const release = await holdBack(page, /blacklist.*status/i);
  await press(page, '私聊');
  await visit(phone, '200004', '青禾');
  // The listener is set after the second page is open and before the release, so it catches the
  // answer that was held back. `finished` then waits for the whole body.
  const allowed = page.waitForResponse(/blacklist.*status/i);
  release();
  await (await allowed).finished();
  await press(page, '关注');
  await expect(button(page, '已关注')).toBeVisible();
});

test('what a counsellor has saved is on her page, which hideIm leaves without a chat', async ({
  phone,
  page,
  sandbox,
}) => {
  await sandbox.post(counsellor, '/lumi-master/counselor/editMeInfo', {
    id: '200004',
    nickname: '青禾老师',
  });
  // The end lies before the start, so it is shown as 次日02:00. The days keep the order in which
  // they were saved: [3, 1] reads 周三、周一.
  await sandbox.post(counsellor, '/lumi-master/person/online-time/set', {
    onlineStartTime: '20:00',
    onlineEndTime: '02:00',
    sameDay: false,
    repeatDaysList: [3, 1],
  });
  await sandbox.setState({ phone: customer, switches: { hideIm: true } });
  await phone.login(customer);
  await visit(phone, '200004', '青禾老师');
  await see(page, '在线时间：周三、周一 20:00-次日02:00');
  await expect(button(page, '私聊')).toBeHidden();
});

test('a counsellor looks a customer up: follow, note, remark and questions', async ({
  phone,
  page,
  sandbox,
}) => {
  await sandbox.post(customer, FOLLOW, { followedUserId: '200004' });
  await sandbox.question({
    phone: customer,
    counsellorId: '200004',
    status: 3,
    content: '该去杭州吗',
  });
  await phone.login(counsellor);
  await phone.open('TeacherFans');
  await press(page, /小满/);
  await see(page, '3 粉丝');

  await sandbox.answer({ path: FOLLOW, success: false, times: 1 });
  await Promise.all([page.waitForResponse(/user-follow\/follow$/), press(page, '关注')]);
  // Once the button is no longer busy, the refusal has been dealt with, and the count must still
  // be 3.
  await expect(button(page, '关注')).toHaveAttribute('aria-busy', 'false');
  await see(page, '3 粉丝');

  const release = await holdBack(page, /user-follow\/follow$/);
  // Both clicks land while the answer is held back. Together they may add one fan, from 3 to 4.
  await button(page, '关注').dblclick();
  release();
  await see(page, '4 粉丝');
  expect(await sandbox.requests(FOLLOW)).toHaveLength(3);
  await press(page, '取消关注');
  await see(page, '3 粉丝');

  await scrollFor(page, 12);
  // Counting starts at 0, so this is the eleventh row, one that the scrolling has to have brought
  // in. Saving its note must leave all 12 rows loaded.
  await rows(page).nth(10).getByRole('button').click();
  await page.getByRole('textbox', { name: '咨询笔记' }).fill('下次先问睡眠');
  await see(page, '已实时保存');
  await press(page, '关闭');
  await expect(rows(page).nth(10)).toContainText('下次先问睡眠');
  await expect(rows(page)).toHaveCount(12);

  await tab(page, '提问记录').click();
  await press(page, '更多操作');
  await press(page, /^备注/);
  await page.getByPlaceholder('请输入备注').fill('杭州的小满');
  await press(page, '保存');
  await expect(page.getByPlaceholder('请输入备注')).toBeHidden();
  await phone.back();
  // The remark takes the place of the name in the heading, and the nickname moves to a line of its
  // own. A customer without a remark, as at the end of this test, has no such line.
  await expect(heading(page, '杭州的小满')).toBeVisible();
  await see(page, '昵称：小满');

  const asked = page.waitForRequest(/questionId=/);
  await press(page, /已完成.*该去杭州吗/);
  await asked;

  await visit(phone, '100002', '阿洛', 'CustomerIndex');
  await see(page, '暂无记录');
  await expect(page.getByText('昵称：')).toBeHidden();
});
