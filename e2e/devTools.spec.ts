/*
 * Drives the app's developer tools, which `openTools` reaches through a notification that jumps to
 * their page. One test switches the environment and tries to override a request header, one walks
 * through the list of pages, and two play the stages of a test order, as a customer and as a
 * counsellor. Each logs in first, because the tools act on the user's own session.
 */
import type { Page } from '@playwright/test';
import { button, choice, press, see } from './finding';
import { expect, test } from './fixtures';
import type { Phone } from './phone';

const [customer, counsellor] = ['13800000001', '13800000004'];

/**
 * 我的 must be visible before the notification is sent, as it shows that the app has started and can
 * react to the jump.
 */
async function openTools(phone: Phone, number: string, section: string) {
  await phone.login(number);
  await see(phone.page, '我的');
  await phone.emit('touchReceiveNotification', {
    activityName: 'cglumiAction://jump?url=DebugPage',
  });
  await press(phone.page, section);
}

async function addHeader(page: Page, name: string, value: string) {
  await page.getByPlaceholder('键名').fill(name);
  await page.getByPlaceholder('值 (如').fill(value);
  await press(page, '添加');
}

test('a production build switched to "dev" gets neither the button nor the headers', async ({
  phone,
  page,
  sandbox,
}) => {
  await openTools(phone, customer, '环境切换');
  await press(page, '开发环境 (dev)');
  await choice(page, '确定要从prod切换到dev环境吗？', '确定').click();
  await expect.poll(() => phone.calls('exitApp')).toHaveLength(1);
  // `exitApp` is only recorded here, so the reload plays the new start, after which the customer
  // has to log in again.
  await page.reload();
  await see(page, '一键登录');

  await openTools(phone, customer, '功能工具');
  await press(page, '请求Headers设置');
  await addHeader(page, '名 字', 'x');
  await see(page, 'Headers格式错误');
  await see(page, '暂无自定义Headers');
  // A blank inside the name was refused above; blanks around it are accepted, and one 删除 button
  // shows that one header was stored.
  await addHeader(page, ' lumi-userid ', '100002');
  await expect(button(page, '删除')).toHaveCount(1);
  await phone.back();
  await expect(page.getByText('DEBUG', { exact: true })).toHaveCount(0);
  await phone.open('LumiCoinChangeDetail');
  // The wait begins before the page is opened, or a quick request could be over before anyone
  // listens.
  const asked = page.waitForRequest(/lumi\/coin/);
  await phone.open('LumiCoinRecharge');
  // The request still carries the customer's real id, not the 100002 entered above.
  expect((await asked).headers()['lumi-userid']).toBe((await sandbox.state(customer)).userId);
});

test('every row of the list of pages can be opened', async ({ phone, page }) => {
  await openTools(phone, customer, '功能工具');
  await press(page, '跳转自定义页面');
  await press(page, '帖子详情');
  await press(page, '提交');
  await see(page, '参数格式错误');

  const rows = button(page, 'Test').locator('..').getByRole('button');
  // A page added to or taken from the list has to change this number too.
  await expect(rows).toHaveCount(30);
  const staying = /^清除|弹窗|帖子详情/;
  // The first row is kept apart as `login` and opened after all the others.
  const [login, ...others] = await rows.allInnerTexts();
  for (const title of [...others, login!]) {
    await phone.open('TabNavigator');
    await phone.open('QuickToTargetPage');
    await press(page, title);
    // Rows named in `staying` leave the list on the screen; for the others its cache button must
    // disappear. The title serves as the message if the check fails.
    if (!staying.test(title)) await expect(button(page, '清除音乐本地缓存'), title).toBeHidden();
    await expect(page.getByText('发生错误'), title).toHaveCount(0);
    // The one popup that lies over all pages.
    if (title === '连麦券兑换弹窗') await choice(page, '连麦券包兑换', '关闭').click();
  }
});

test("a customer's test order brings up the holder's popups, and the match a room", async ({
  phone,
  page,
}) => {
  await openTools(phone, customer, '测试工具');
  await press(page, '语音交付测试工具');
  await press(page, /^Status 2/);
  await see(page, '请先创建测试订单');
  await press(page, '创建测试订单');
  await press(page, /^Status 2/);
  await expect(page.getByRole('dialog').getByText('解答完成').first()).toBeVisible();

  await openTools(phone, customer, '测试工具');
  await press(page, 'Text2Speech 弹窗测试');
  await press(page, /^匹配成功弹窗/);
  await expect.poll(() => phone.calls('joinRoom')).not.toHaveLength(0);
});

test("a counsellor's test order and made-up questions", async ({ phone, page }) => {
  await openTools(phone, counsellor, '测试工具');
  for (const name of [
    'Text2Speech 弹窗测试',
    '抢单消息测试工具',
    '语音交付测试工具',
    '创建测试订单',
  ])
    await press(page, name);
  await press(page, /^Status 3/);
  await press(page, /^追问完成弹窗/);
  await choice(page, '用户已完成问题追问', '我知道了').click();
  await see(page, '当前: Status 4');

  await press(page, '重置抢单状态');
  await choice(page, '确定要重置抢单状态吗？', '确定').click();
  await press(page, '发送单个消息');
  await see(page, '已发送: 1 个消息');
  await see(page, '🔴 已停止');
  // The lookahead skips buttons that begin with 抢单消息, leaving the one that grabs the order.
  await press(page, /^抢单(?!消息)/);
  await see(page, '非常遗憾，未抢单成功');
});
