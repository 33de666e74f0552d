/*
 * Goes through the 我的 tab and what it leads to: the name and its counts, the check-in, redeeming
 * codes, the rating, the settings and the logout. `goMine` logs in and opens the tab, and
 * `typeCode` opens the redeeming dialog and types into it. Many tests leave the tab and come back,
 * because that is when its figures are asked for again. Replies are held, dropped or refused
 * through `holdBack` and the sandbox, to see what stands on the page meanwhile.
 */
import type { Page } from '@playwright/test';
import { button } from './finding';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';
import { logOut } from './logOut';
import type { Phone } from './phone';

const customer = '13800000001';

const press = (page: Page, name: string | RegExp) => button(page, name).click();
const field = (page: Page) => page.getByPlaceholder('输入兑换码');

async function goMine(phone: Phone, number = customer) {
  await phone.login(number);
  await press(phone.page, '我的');
}

async function typeCode(page: Page, code: string) {
  await press(page, '活动兑换码');
  // Sends one key after another, so the field's own cleaning acts on each character as it does for
  // a person.
  await field(page).pressSequentially(code);
}

// A reload would begin with the advertisement.
test.beforeEach(({ sandbox }) => sandbox.setWorld({ splashAd: null }));

test('the head copies the name and hands it to the bar', async ({ phone, page, sandbox }) => {
  // Held from before the login, so the head must first be drawn without its data.
  const release = await holdBack(page, /queryHomePageV2/);
  await goMine(phone);
  await expect(button(page, '复制')).toBeVisible();
  // Checked once the copy button shows that the head is there. Neither a guest's name nor a day
  // count may fill the gap.
  await expect(page.getByText(/游客|在澄观璐米的第/)).toHaveCount(0);
  await release();
  await expect(page.getByRole('heading', { name: '小满' })).toBeVisible();
  await expect(button(page, '3 粉丝')).toBeVisible();
  await press(page, '复制');
  await expect(page.getByText('复制成功')).toBeVisible();
  await expect(page).toHaveTitle('我的');

  // The function runs in the page and cannot see `top`, so the value is handed over as an
  // argument.
  const scrollTo = (top: number) =>
    page.getByTestId('mine').evaluate((list, to) => list.scroll({ top: to }), top);
  // The name enters the bar beyond 100 pixels: present at 101, gone again at exactly 100.
  await scrollTo(101);
  await expect(page.getByTestId('bar-name')).toHaveText('小满');
  await scrollTo(100);
  await expect(page.getByTestId('bar-name')).toHaveCount(0);

  // The counts are asked for again on the way back.
  await sandbox.post(customer, '/lumi-user/user-follow/follow', { followedUserId: '200010' });
  await page.getByRole('heading', { name: '小满' }).click();
  await expect(button(page, '我的')).toBeHidden();
  await phone.back();
  await expect(button(page, '1 关注')).toBeVisible();
});

test('a check-in begun here is not asked for again', async ({ phone, page }) => {
  await goMine(phone);
  await expect(page.getByText(/^在澄观璐米的第\d+天$/)).toBeVisible();
  await press(page, '签到');
  await button(page, '我知道了').click(); // After the breathing.
  await phone.back();

  await press(page, '已签到');
  // Waits for either text, so that the next line judges the first thing shown.
  await expect(page.getByText(/深呼吸|再打卡/)).toBeVisible();
  // Counted once, on purpose without retrying: an expectation that waits would also pass after a
  // breathing exercise that came and went.
  expect(await page.getByText(/深呼吸/).count()).toBe(0);
  await expect(page.getByText('再打卡 4 天可领取大礼包！')).toBeVisible();
  await expect(page.getByText('您已获得奖励')).toBeHidden();
});

test('a code is redeemed once', async ({ phone, page }) => {
  await goMine(phone);
  await expect(button(page, '1 卡券')).toBeVisible();
  await typeCode(page, 'LUMI-2026');
  // The hyphen is dropped while typing, so LUMI-2026 becomes LUMI2026.
  await expect(field(page)).toHaveValue('LUMI2026');
  await press(page, '确认兑换');
  for (const text of ['兑换成功', '活动连麦券 1 张', '沐夕问询 1 次'])
    await expect(page.getByText(text, { exact: true })).toBeVisible();
  await press(page, '好的');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // One more than before, 1 + 1 = 2, although two rewards were listed: the 沐夕问询 does not count
  // among the 卡券.
  await expect(button(page, '2 卡券')).toBeVisible();

  await press(page, '活动兑换码');
  // Nothing is typed, so the dialog has kept the code just used. Enter must submit it as the
  // button does.
  await field(page).press('Enter');
  await expect(page.getByText('兑换码已使用')).toBeVisible();
  // The back key closes the dialog first.
  await phone.back();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('an input method composes in peace', async ({ phone, page }) => {
  await goMine(phone);
  await typeCode(page, 'A1');
  // Playwright's keyboard cannot compose, so the input goes through the Chrome DevTools protocol,
  // which ties this test to Chromium.
  const keyboard = await page.context().newCDPSession(page);
  await keyboard.send('Input.imeSetComposition', {
    text: "lu'mi",
    selectionStart: 5,
    selectionEnd: 5,
  });
  // During the composition the field must leave the text alone, apostrophe included; changing it
  // would disturb the input method.
  await expect(field(page)).toHaveValue("A1lu'mi");
  // The finished text replaces the composition, giving A1璐mi. Only now is it cleaned: 璐 goes, and
  // the small letters stay, which leaves A1mi.
  await keyboard.send('Input.insertText', { text: '璐mi' });
  await expect(field(page)).toHaveValue('A1mi');
});

test('neither a double tap nor a lost rights query spoils a code', async ({
  phone,
  page,
  sandbox,
}) => {
  await goMine(phone);
  // Loses the query for the rights, whose failure must not be shown as a failure of the code.
  await sandbox.answer({ path: '/mini/queryUserRight', drop: true, delay: 500 });
  await typeCode(page, 'LUMI2026');
  await button(page, '确认兑换').dblclick();
  await expect(page.getByRole('heading', { name: '兑换成功' })).toBeVisible();
  // Looks once, without retrying, since a message that disappears by itself would otherwise go
  // unnoticed.
  expect(await page.getByText(/失败|已使用/).count()).toBe(0);
  expect(await sandbox.requests('/exchange/take')).toHaveLength(1);
});

test('the official account’s code is saved, and the registration opens', async ({
  phone,
  page,
}) => {
  await goMine(phone);
  await press(page, /^关注公众号/);
  await press(page, /^保存二维码到相册/);
  await expect(page.getByText('保存至相册成功')).toBeVisible();
  await press(page, '关闭');

  // A reply that comes after the tab was left opens nothing over the next one.
  const release = await holdBack(page, /registration\/page/);
  await press(page, '咨询师入驻');
  await press(page, '首页');
  // Listening has to begin before the release, or the reply could pass unseen.
  const late = page.waitForResponse(/registration\/page/);
  release();
  await late;
  // The press also proves that the late reply opened nothing: the registration would have hidden
  // the tab bar.
  await press(page, '我的');
  await press(page, '咨询师入驻');
  await expect(button(page, '我的')).toBeHidden();
});

test('an answer is new until the questions were opened', async ({ phone, page, sandbox }) => {
  await sandbox.question({ phone: customer, counsellorId: '200004', status: 3 });
  await goMine(phone);
  // Set up before the press, because the questions are reported as read as soon as they open.
  const marked = page.waitForResponse('**/answer/read');
  await press(page, '提问 新解答');
  await marked;
  await phone.back();
  await expect(button(page, '提问')).toBeVisible();
});

test('a vivo phone is asked for a rating once, also on another tab', async ({
  open,
  page,
  sandbox,
}) => {
  const rating = { state: 2, pop: 1, triggerScenarios: [10] };
  await sandbox.setState({ phone: customer, rating });
  const phone = await open('?brand=vivo');
  const armed = page.waitForResponse('**/score/pop');
  await phone.login(customer);
  // The page must know that a rating is due before it moves on; the reply to this query tells it
  // so.
  await armed;
  await press(page, '我的');
  await expect(page.getByText('我的服务')).toBeVisible();
  await phone.open('TabNavigator', { screen: 'Home' });
  await expect(page.getByText('璐米撒泼打滚求鼓励≥∀≤')).toBeVisible();
  await press(page, '给个好评');
  // The call to the phone follows the press with some delay, so it is polled.
  await expect.poll(() => phone.calls('requestAppReview')).toHaveLength(1);
  expect(await sandbox.requests('/score/valuation')).toHaveLength(1);
});

test("an iPhone's rating leads to the store and back", async ({ open, page }) => {
  const phone = await open('?os=ios&brand=iphone');
  await phone.login(customer);
  await press(page, '我的');
  await press(page, /^给个好评/);
  await press(page, '返回应用');
  await expect(button(page, '我的')).toBeVisible();
});

test('the settings keep their switch and lead in and out of youth mode', async ({
  phone,
  page,
}) => {
  // A fixed afternoon keeps the outcome from depending on the hour at which the test runs.
  await page.clock.install({ time: new Date('2026-12-26T15:00:00+08:00') });
  // Starts from the tab bar, so it also serves after a reload and inside youth mode.
  const openSettings = async () => {
    await press(page, '我的');
    await press(page, '设置');
  };
  // The same four digits are used to set, to confirm and to leave youth mode; they have to agree.
  const enter = (label: string) =>
    page.getByRole('textbox', { name: label }).pressSequentially('1234');

  await phone.login(customer);
  await openSettings();
  await press(page, '个性化推荐 已关闭');
  await expect(button(page, '个性化推荐 开启中')).toBeVisible();
  await page.reload();
  await openSettings();
  // After the reload the page has lost its memory, so the switch must have been stored.
  await expect(button(page, '个性化推荐 开启中')).toBeVisible();

  await press(page, '青少年模式');
  await press(page, '开启青少年模式');
  await enter('设置密码');
  await enter('确认密码');
  await openSettings();
  await expect(button(page, '青少年模式')).toBeVisible();
  // Youth mode offers no logout; the way out is its password.
  await expect(button(page, '退出账号')).toHaveCount(0);
  await press(page, '青少年模式');
  await press(page, '关闭青少年模式');
  await enter('关闭青少年模式');
  await press(page, '我的');
  await expect(page.getByText('我的服务')).toBeVisible();
});

test('the next user finds nothing of the last', async ({ phone, page, sandbox }) => {
  await goMine(phone, '13800000002');
  await typeCode(page, 'LUMI2026');
  await press(page, '确认兑换');
  await press(page, '好的');
  await sandbox.post('13800000002', '/lumi-user/user-follow/follow', { followedUserId: '200010' });
  // Leaving the tab and returning fetches the new counts, so the old user's figures are certainly
  // on display before the logout.
  await press(page, '首页');
  await press(page, '我的');
  await expect(button(page, '1 关注')).toBeVisible();
  await expect(button(page, '1 卡券')).toBeVisible();

  await logOut(page);
  // The back key must not reopen the settings of a person who has logged out.
  await phone.back();
  await expect(button(page, '退出账号')).toHaveCount(0);

  // Without a new start, and without fresh counts that would cover old ones.
  for (const path of ['/lumi-user/user/stat/v2', '/coupon/amount'])
    await sandbox.answer({ path, success: false, content: null });
  await press(page, '一键登录');
  await press(page, '同意并继续');
  await press(page, '我的');
  await expect(page.getByRole('heading', { name: '小满' })).toBeVisible();
  // The query was refused, so dashes are right. A 1 here would be the last user's count.
  await expect(button(page, '-- 关注')).toBeVisible();
  await expect(button(page, '-- 卡券')).toBeVisible();
  await press(page, '活动兑换码');
  // The dialog keeps its code between openings, so the logout has to clear it.
  await expect(field(page)).toHaveValue('');
});

test('an iPhone that was told nothing of coins at its login asks again at the next sight', async ({
  open,
  page,
  sandbox,
}) => {
  const phone = await open('?os=ios&brand=iphone');
  await phone.refuseNotifications();
  await phone.open('Login');
  await page.getByRole('checkbox', { name: '同意协议' }).click();
  const experiment = '/experiment/getUserExperimentGroup';
  // Drops the reply in which the page learns whether to show coins, and keeps dropping it until it
  // is withdrawn below.
  await sandbox.answer({ path: experiment, drop: true });
  await press(page, '一键登录');
  await press(page, '我的');
  // The count proves that the head has its data, so the missing coins are not merely late.
  await expect(button(page, '3 粉丝')).toBeVisible();
  await expect(button(page, /璐米币/)).toHaveCount(0);

  await sandbox.answer({ path: experiment, times: 0 });
  await press(page, '首页');
  await press(page, '我的');
  await expect(button(page, '128.5 璐米币')).toBeVisible();
});

test('agents and counsellors have short menus', async ({ phone, page }) => {
  // Leaves out buttons without text. The locator is evaluated at each use and so reads both menus,
  // whose exact rows and order are compared.
  const rows = page.getByRole('button').filter({ hasText: /./ });
  await goMine(phone, '13800000005');
  await expect(page.getByRole('heading', { name: '客服小璐' })).toBeVisible();
  await press(page, '设置');
  await expect(rows).toHaveText(['关于澄观璐米', '退出账号']);

  // The counsellor logs in over the agent's session, without a logout in between.
  await phone.login('13800000004');
  await expect(button(page, '工作台')).toBeVisible();
  await phone.open('TeacherConfig');
  await expect(rows).toHaveText(['通知设置', '黑名单', '关于澄观璐米', '退出账号']);
  await press(page, '退出账号');
  await expect(page.getByText('一键登录')).toBeVisible();
});
