/*
 * Runs one long story in two browsers, a customer's and a customer service agent's. The customer
 * asks a paid question and sends its order to the agent, who looks it up and replies; then he
 * switches youth mode on, and the test tries tabs, pages, a banner and an advertisement to see
 * what still opens. Each step starts from the screens the step before has left, so steps can't be
 * moved or left out alone. The agent's messages serve twice: before youth mode a banner leads into
 * the chat, and during it the same tap must not.
 */
import type { Page } from '@playwright/test';
import { arrive, goBack, look } from './day';
import {
  askAnyCounsellor,
  chat,
  leaveChat,
  NICKNAME,
  openChat,
  QUESTION,
  QUESTION_PRICE,
  said,
  settleIn,
  tell,
  write,
} from './dayMeeting';
import { button, choice, press, see } from './finding';
import { expect, test } from './fixtures';
import { reloadAndTapAd } from './splashAd';

const AGENT = '13800000005';
const PASSWORD = '2580';

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
/**
 * The dialog is known by its heading, so the right one is found even when another is open.
 */
const sheet = (page: Page, title: string) =>
  page.getByRole('dialog').filter({ has: heading(page, title) });
/**
 * The whole name has to match, but 消息 may carry a number of unread messages, as in '消息 2'. That
 * lets the tests below compare the full row of tabs.
 */
const tabs = (page: Page) => button(page, /^(首页|在线|探索|消息[ \d]*|我的)$/);

/**
 * Waiting until the sheet has gone keeps the next press from landing on it.
 */
async function close(page: Page, title: string) {
  await sheet(page, title).getByRole('button', { name: '关闭' }).click();
  await expect(sheet(page, title)).toHaveCount(0);
}

/** The agent writes until the customer has caught a banner, which stays for a few seconds only. */
const tapBanner = (agent: Page, customer: Page, text: string) =>
  expect(async () => {
    // The text is written anew in every round, so it can stand in the chat more than once. Whoever
    // looks for it later has to take the first.
    await write(agent, text);
    await customer.locator('.system-banner', { hasText: text }).click({ timeout: 10_000 });
  }).toPass();

/**
 * No button is pressed after the last digit: the callers expect the next screen straight away. The
 * password is split in two so that the picture shows a half-filled field.
 */
async function enterPassword(page: Page, label: string) {
  const field = page.getByRole('textbox', { name: label });
  await field.pressSequentially(PASSWORD.slice(0, 2));
  await look(page, 'password');
  await field.pressSequentially(PASSWORD.slice(2));
}

/** Youth mode locks by night, so these phones are where it is about noon. */
const hoursPastNoon = new Date().getUTCHours() - 12;
// Names of the form Etc/GMT count the other way round: a plus lies behind UTC. At 15 hours UTC the
// difference is 3, and Etc/GMT+3 makes it 12 o'clock; at 5 hours it is -7, and Etc/GMT-7 makes it
// 12 too. The difference runs from -12 to 11, and all of these zones exist.
test.use({
  timezoneId: `Etc/GMT${hoursPastNoon < 0 ? '' : '+'}${hoursPastNoon}`,
});

test('an agent answers about an order, and youth mode then keeps everything else away', async ({
  page: customer,
  anotherPage,
}) => {
  test.setTimeout(360_000);
  const agent = await anotherPage();

  await test.step('both arrive, and a played counsellor answers his question', async () => {
    await Promise.all([settleIn(customer), arrive(agent, AGENT)]);
    await expect(tabs(agent)).toHaveText([/^消息/, '我的']);
    await press(agent, '我的');
    await expect(heading(agent, '客服小璐')).toBeVisible();
    await look(agent, 'agent-mine');
    await askAnyCounsellor(customer);
    await goBack(customer);
    // The number on the tab tells that the answer has come while he was on another page. Nobody in
    // this test writes it, hence the long wait.
    await expect(button(customer, /^消息 \d/)).toBeVisible({ timeout: 60_000 });
  });

  await test.step('he sends the order to customer service', async () => {
    await press(customer, '我的');
    await press(customer, '客服与反馈');
    await see(customer, '怎样添加或修改出生档案？');
    await look(customer, 'help');
    await press(customer, '联系客服');
    await expect(said(customer, '我是客服小璐')).toBeVisible();
    await press(customer, '发送订单');
    const order = customer.getByRole('dialog').getByRole('article').filter({ hasText: QUESTION });
    await expect(order).toBeVisible();
    await look(customer, 'choose-order');
    await order.getByRole('button', { name: '发送订单' }).click();
    await expect(customer.getByRole('dialog')).toHaveCount(0);
    await write(customer, '这一单还可以追问吗？要另外付费吗？');
  });

  await test.step('the agent looks it up and answers', async () => {
    await openChat(agent, NICKNAME);
    await expect(said(agent, '这一单还可以追问吗？')).toBeVisible();
    await agent.getByRole('article', { name: '订单' }).click();
    await expect(sheet(agent, '订单详情')).toContainText(
      new RegExp(`${QUESTION}.*${NICKNAME}.*咨询师.*${QUESTION_PRICE}璐米币`),
    );
    await look(agent, 'order');
    await close(agent, '订单详情');
    await press(agent, '历史订单');
    await expect(choice(agent, 'TA的历史订单', '查看订单')).toHaveCount(2);
    await look(agent, 'order-history');
    await close(agent, 'TA的历史订单');
    await press(agent, '账户信息');
    // What is left is 68 coins less the price of one question, so any other purchase before this
    // point would upset the sum.
    await expect(sheet(agent, 'TA的账户信息')).toContainText(`璐米币${68 - QUESTION_PRICE}`);
    await look(agent, 'account');
    await close(agent, 'TA的账户信息');
    await tell(agent, customer, '查到了，这一单已经解答。30天内可以免费追问一次。');
    await look(agent, 'chat-agent');
    await look(customer, 'chat-customer');
  });

  await test.step('so far, a notification leads into the chat', async () => {
    await leaveChat(customer);
    await goBack(customer);
    await tapBanner(agent, customer, '还有别的可以帮您吗？');
    // He can write at once only because the tap has opened the chat. This is the counterpart of
    // the step in youth mode further down.
    await tell(customer, agent, '没有了，谢谢');
    await leaveChat(customer);
  });

  await test.step('he switches youth mode on', async () => {
    for (const name of ['设置', '青少年模式']) await press(customer, name);
    await expect(heading(customer, '青少年模式未开启')).toBeVisible();
    await look(customer, 'youth-off');
    await press(customer, '开启青少年模式');
    await enterPassword(customer, '设置密码');
    await enterPassword(customer, '确认密码');
    await see(customer, '已开启青少年模式');
    // The list is exact and in order: 在线 and 消息 have to be gone, not merely out of use.
    await expect(tabs(customer)).toHaveText(['首页', '探索', '我的']);
  });

  await test.step('only its own tabs and their pages remain', async () => {
    await press(customer, '首页');
    // The post is looked up afresh at every use, so the same name serves on 首页, on 探索 and after
    // coming back.
    const post = customer.getByRole('article').filter({ hasText: '认识星座' });
    await expect(post).toBeVisible();
    await look(customer, 'youth-home');
    await press(customer, '探索');
    await see(customer, '青少年模式无法使用此功能');
    await post.getByRole('button', { name: '图片1' }).click();
    await see(customer, '1/5');
    await expect(customer.getByRole('progressbar')).toHaveCount(0);
    await look(customer, 'youth-pictures');
    await press(customer, '关闭');
    // Tapping the words opens the post, while tapping a picture above opened the viewer. The words
    // may occur more than once in it.
    await post.getByText('认识星座').first().click();
    await expect(button(customer, '图片5')).toBeVisible();
    await look(customer, 'youth-post');
    await goBack(customer);

    await press(customer, '我的');
    await expect(button(customer, '联系客服')).toBeVisible();
    // The line before has waited for the page to be drawn. Without that, a missing button would
    // prove nothing.
    await expect(button(customer, /璐米币|订单/)).toHaveCount(0);
    await look(customer, 'youth-mine');
    await heading(customer, NICKNAME).click();
    await expect(button(customer, /^昵称/)).toBeVisible();
    await look(customer, 'youth-profile');
    await press(customer, /修改档案信息/);
    await expect(button(customer, /^出生地点/)).toContainText('朝阳区');
    await look(customer, 'youth-birth');
    await goBack(customer);
    // `goBack` presses the last arrow on the page, so the birth page must have gone before the
    // arrow of the profile is meant.
    await expect(button(customer, /^出生地点/)).toHaveCount(0);
    await goBack(customer);
    await press(customer, '联系客服');
    await see(customer, '保存二维码图片');
    await look(customer, 'youth-service');
    await goBack(customer);
  });

  await test.step('a notification and a link open nothing', async () => {
    await tapBanner(agent, customer, '祝您今天愉快');
    // Whatever had opened would lie over these pages.
    await press(customer, '设置');
    await expect(button(customer, '青少年模式')).toBeVisible();
    await expect(button(customer, '账号与安全')).toHaveCount(0);
    await look(customer, 'youth-settings');
    await expect(chat(customer)).toHaveCount(0);

    // The advertisement links to the check-in.
    await reloadAndTapAd(customer);
    await see(customer, '认识星座');
    // The walk through three pages gives the link time to open something before its absence is
    // checked.
    for (const name of ['我的', '设置', '青少年模式']) await press(customer, name);
    await expect(button(customer, '关闭青少年模式')).toBeVisible();
    await look(customer, 'youth-on');
    await expect(customer.getByText(/深呼吸|打卡/)).toHaveCount(0);
  });

  await test.step('his password brings everything back', async () => {
    await press(customer, '关闭青少年模式');
    await enterPassword(customer, '关闭青少年模式');
    await expect(tabs(customer)).toHaveCount(5);
    await openChat(customer, '客服小璐');
    // This message arrived during youth mode, when its banner led nowhere. It has to be in the
    // chat afterwards.
    await expect(said(customer, '祝您今天愉快').first()).toBeVisible();
  });
});
