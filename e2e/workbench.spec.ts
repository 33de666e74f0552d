/*
 * Follows a counsellor through the workbench: announcements, contribution, rules, the question
 * square and the orders. Each test logs in with the same number and steers the application through
 * the sandbox, by the counsellor's state or by replies that fail, get lost or say something else.
 * What the first screen depends on is set before the login, and where a test moves time by hand,
 * the clock is installed before the application opens, so that its timers run on that clock.
 */
import type { Page } from '@playwright/test';
import { button, press, see } from './finding';
import { expect, test } from './fixtures';
import { loseReply } from './holdBack';
import { logOut } from './logOut';

const counsellor = '13800000004';

/**
 * A plain string also matches a part of the name. Names with a count in them are given as a
 * pattern.
 */
const tab = (page: Page, name: string | RegExp) => page.getByRole('tab', { name });
const webText = (page: Page, text: string) => page.frameLocator('iframe').getByText(text).first();

test('the workbench leads to announcements, contribution and the rules', async ({
  phone,
  page,
  sandbox,
}) => {
  await phone.login(counsellor);
  await expect(page.getByRole('group', { name: '提问' })).toContainText(/\d次贡献值 \d/);
  await expect(button(page, '我回答的')).toContainText(/\d/);
  await expect(button(page, /^推荐 \d/)).toBeVisible();
  await press(page, /^推荐 \d/);
  await see(page, '重要公告');
  await phone.back();

  await press(page, '今日数据 贡献详情');
  await tab(page, '提问').click();
  const months = button(page, /年\d+月/);
  // Click and check are tried again as one. The inner limit of a second keeps a try that shows no
  // entry from using up the test's time.
  await expect(async () => {
    await months.first().click();
    await expect(page.getByRole('listitem').first()).toContainText('提问 ·', { timeout: 1000 });
  }).toPass();
  // One month is open at a time, so opening the last closes the first. It takes at least two
  // months: with one, both would be the same button.
  await months.last().click();
  await expect(months.first()).toHaveAttribute('aria-expanded', 'false');
  // The earnings of questions must not pass for those of chats.
  await sandbox.answer({ path: '/lumi-live/live/user/contribution/detail', drop: true });
  await tab(page, '聊天').click();
  await see(page, '网络请求失败');
  await expect(tab(page, '提问')).toHaveAttribute('aria-selected', 'true');
  await phone.back();

  await press(page, /^消息/);
  // Exactly one call on entering and one on leaving: a second, doubled one would fail here as a
  // missing one does.
  await expect.poll(() => phone.calls('imOnSessionPage')).toHaveLength(1);
  await press(page, '我的');
  await expect.poll(() => phone.calls('imLeaveSessionPage')).toHaveLength(1);
  await see(page, /^Lv\.\d+$/);
  await press(page, '管理规范');
  await expect(webText(page, '第一章 违规行为')).toBeVisible();
  await phone.back();
  await logOut(page);
});

test('a banned psychologist has less to see and cannot go live', async ({
  phone,
  page,
  sandbox,
}) => {
  const liveBan = { bannedDays: 7, remainDays: 3 };
  // Set before the login, so that the workbench is drawn with the ban from the start. The 7 and
  // the 3 come back in the message below.
  await sandbox.setState({ phone: counsellor, serviceCategory: 2, showGrab: false, liveBan });
  await phone.login(counsellor);
  await press(page, '开始直播');
  await see(page, '您被禁播7天，3天后可开始直播，如有问题请咨询管理员');
  await press(page, '我知道了');
  await expect(page.getByRole('group', { name: '提问' })).toHaveCount(0);
  await expect(button(page, '答题广场')).toHaveCount(0);
  await press(page, '贡献值');
  // Waited for first: that there are no tabs says something only once the page has its months.
  await expect(button(page, /年\d+月/).first()).toBeVisible();
  await expect(page.getByRole('tab')).toHaveCount(0);
});

test('the rules are signed after fifteen seconds of reading', async ({ page, open, sandbox }) => {
  await sandbox.setState({ phone: counsellor, hasSignedRules: false });
  // An installed clock still runs on by itself, so the countdown is matched loosely: 10 to 19
  // seconds here, a single digit or none after six seconds more.
  await page.clock.install();
  const phone = await open();
  await phone.login(counsellor);
  const tick = page.getByRole('checkbox');
  await tick.click();
  await expect(button(page, /确认（1\ds）/)).toBeDisabled();
  await page.clock.runFor(6000);
  await page.getByText('《澄观璐米咨询师管理规范》').click();
  await expect(webText(page, '第一章 违规行为')).toBeVisible();
  await phone.back();
  await expect(button(page, /^确认(（\ds）)?$/)).toBeVisible();
  await expect(tick).not.toBeChecked();
  // Six seconds and these nine make fifteen. The countdown has left the button, yet it stays
  // disabled, since the box is no longer ticked: both conditions have to be met.
  await page.clock.runFor(9000);
  await expect(button(page, '确认')).toBeDisabled();
  await tick.click();
  // Fails once. The second press of the same button gets the sandbox's own reply and signs.
  const refusal = { success: false, errorMsg: '系统繁忙', times: 1 };
  await sandbox.answer({ path: '/lumi-master/user/agreement/sign', ...refusal });
  await press(page, '确认');
  await see(page, refusal.errorMsg);
  await press(page, '确认');
  await see(page, '签署成功');
  await expect(tick).toHaveCount(0);
});

test('the square names its conditions, refuses a taken question and grants a free one', async ({
  phone,
  page,
  sandbox,
}) => {
  await sandbox.still();
  await sandbox.setState({ phone: counsellor, grabConditions: { complaints: false } });
  await phone.login(counsellor);
  await press(page, '答题广场');
  await see(page, '答题广场开放需具备条件');
  await expect(page.getByRole('img', { name: '已满足' })).toHaveCount(2);
  await press(page, '我知道了');

  // Changed while the workbench is open and without a reload: the next press has to ask for the
  // conditions again instead of using those it was refused for.
  await sandbox.setState({ phone: counsellor, grabConditions: { complaints: true } });
  await press(page, '答题广场');
  await expect(button(page, '已被抢')).toHaveCount(1);
  // Another user takes question 501 by a direct request, behind the back of the list on the
  // screen. That list still offers it, so the first free entry, which has to be 501, is refused.
  const { userId } = await sandbox.state('13800000010');
  await page.request.get('/lumi-master/grab/grab?questionId=501&undirectedId=501', {
    headers: { 'lumi-userid': String(userId) },
  });
  await button(page, '抢答').first().click();
  await see(page, '手慢了');
  await press(page, '刷新');
  await see(page, '刷新成功');
  // One was taken before and 501 has joined it, so the first free entry is now a different
  // question.
  await expect(button(page, '已被抢')).toHaveCount(2);
  await button(page, '抢答').first().click();
  await see(page, '后释放，请及时提交');
});

test('a question whose grab got no answer opens all the same', async ({ phone, page, sandbox }) => {
  await sandbox.still();
  await loseReply(page, /grab\/show/);
  await phone.login(counsellor);
  await press(page, '我回答的');
  await see(page, /^全部/);
  await expect(button(page, '答题广场')).toHaveCount(0);
  await phone.back();
  await press(page, '答题广场');
  // Has to be in place before the press, or the grab would get its answer.
  await loseReply(page, /grab\/grab/);
  await button(page, '抢答').first().click();
  await see(page, '后释放，请及时提交');
});

test('orders are filtered, outlast a failed page and close when their time is over', async ({
  page,
  open,
  sandbox,
}) => {
  await page.clock.install();
  const phone = await open();
  await phone.login(counsellor);
  // Set before the list opens: on a busy machine it may ask for its second page unscrolled.
  const secondPage = /getAllOrders.*pageNo=2/;
  await page.route(secondPage, (route) => route.fulfill({ json: { success: false } }));
  // Listened for before the list opens, as the reply may come before the scrolling below and would
  // then be missed.
  const refusal = page.waitForResponse(secondPage);
  await press(page, '我回答的');
  const cards = page.getByRole('link').filter({ hasText: '订单金额' });
  await see(page, /\d\d:\d\d:\d\d后订单关闭/);
  await cards.last().scrollIntoViewIfNeeded();
  await refusal;
  await see(page, '加载失败，点击重试');
  // The failed second page leaves the ten orders of the first where they are.
  await expect(cards).toHaveCount(10);

  await tab(page, /^待回复追问\(1\)/).click();
  // A list of one pattern also demands that there is exactly one card.
  await expect(cards).toHaveText([/待回复追问.*立即处理/]);
  const content = { status: '10', statusDesc: '用户已注销' };
  await sandbox.answer({ path: '/lumi-master/live-question/base-info', content });
  await press(page, '立即处理');
  await see(page, content.statusDesc);
  await expect(page.getByRole('heading', { name: '提问详情' })).toHaveCount(0);

  await tab(page, /^服务中/).click();
  await expect(cards).toHaveText([/服务中.*后订单关闭/]);
  // A whole day passes at once. The order turns to cancelled on the open page, by its own timer
  // and without a new visit to the list.
  await page.clock.fastForward('24:00:00');
  await expect(cards).toHaveText([/已取消/]);
  await expect(button(page, '立即处理')).toHaveCount(0);
});

test('orders that did not come can be asked for again', async ({ phone, page, sandbox }) => {
  const orders = '/lumi-master/live-question/getAllOrders';
  await phone.login(counsellor);
  await sandbox.answer({ path: orders, status: 500, times: 1 });
  await press(page, '我回答的');
  // Seen first, so that the next line judges a finished page: a failure must not be passed off as
  // an empty list.
  await expect(page.getByRole('alert')).toHaveText('加载失败，请检查网络后重试');
  await expect(page.getByText('暂无订单')).toHaveCount(0);
  await press(page, '重试');
  await expect(page.getByRole('link').filter({ hasText: '订单金额' }).first()).toBeVisible();
});
