/*
 * Checks which main tabs each kind of account gets, how they are reported, and how the back key
 * and a prompt behave above them. The account decides the set: a customer, a counsellor and a
 * customer-service agent log in with their own numbers, and the sandbox can take single tabs away.
 * What the user sees is read from the page. What the application tells the shell is read from
 * `phone.calls()`, which `reported` boils down to the numbers of the opened tabs.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { logOut } from './logOut';
import type { Phone } from './phone';

const customer = '13800000001';
const counsellor = '13800000004';
const agent = '13800000005';

/**
 * Lets an unread count follow the label: 消息 and 消息7 both match, a longer word that merely begins
 * with 消息 does not.
 */
const tab = (page: Page, label: string) =>
  page.getByRole('button', { name: new RegExp(`^${label}[ \\d]*$`) });

/**
 * Goes through every label of all roles and wants none of those that are not listed, so a tab too
 * many fails like a missing one. The order in the bar is not compared.
 */
const expectTabs = async (page: Page, labels: string[]) => {
  for (const label of ['首页', '在线', '探索', '工作台', '社区', '消息', '我的'])
    await expect(tab(page, label)).toHaveCount(labels.includes(label) ? 1 : 0);
};

/** The tabs that were reported as opened, by their numbers. */
const reported = async (phone: Phone) =>
  (await phone.calls())
    .map(({ params }) => JSON.stringify(params))
    .filter((text) => text.includes('tab_change'))
    .map((text) => Number(/tab_name\D+(\d)/.exec(text)?.[1]));

test('a customer starts at home and moves between the tabs', async ({ phone, page }) => {
  await phone.login(customer);
  await expect(page.getByText('快速提问')).toBeVisible();
  await expectTabs(page, ['首页', '在线', '探索', '消息', '我的']);
  await expect(tab(page, '消息')).toHaveText('消息7');

  for (const label of ['在线', '探索', '消息', '我的']) await tab(page, label).click();
  await expect(page.getByText('我的服务')).toBeVisible();
  // In the order of the clicks: 2 is 在线, 4 is 探索, 5 is 消息 and 6 is 我的. 首页 is missing because it
  // was in front from the start and never pressed.
  await expect.poll(() => reported(phone)).toEqual([2, 4, 5, 6]);
  expect(await phone.calls('imSwitchToTab')).toHaveLength(1);

  await logOut(page);
  await expect(tab(page, '我的')).toHaveCount(0);
  // A new start must not bring the login back.
  await page.reload();
  await expect(tab(page, '首页')).toHaveCount(0);
});

test('the server hides tabs', async ({ phone, page, sandbox }) => {
  // The switches are set before the login that is to find them, and the second set needs a login
  // of its own. Strategy 3 takes away 探索, and hideIm takes 消息 as well.
  await sandbox.setState({ phone: customer, switches: { strategyId: 3 } });
  await phone.login(customer);
  await expectTabs(page, ['首页', '在线', '消息', '我的']);

  await sandbox.setState({ phone: customer, switches: { strategyId: 3, hideIm: true } });
  await phone.login(customer);
  await expectTabs(page, ['首页', '在线', '我的']);
});

test('a counsellor has tabs of their own', async ({ phone, page }) => {
  await phone.login(counsellor);
  await expectTabs(page, ['工作台', '社区', '消息', '我的']);
  await tab(page, '消息').click();
  await expect.poll(() => phone.calls('imSwitchToTab')).toHaveLength(1);
});

test('a customer-service agent starts with the messages', async ({ phone, page }) => {
  await phone.login(agent);
  await expectTabs(page, ['消息', '我的']);
  await expect(tab(page, '消息')).toHaveAttribute('aria-selected', 'true');
  await tab(page, '我的').click();
  await expect(page.getByText('客服小璐')).toBeVisible();
  await tab(page, '消息').click();
  // 消息 was open from the beginning without being reported, so the list starts with 6 for 我的, and 5
  // follows on the return.
  await expect.poll(() => reported(phone)).toEqual([6, 5]);
});

test('back leaves the application on a second press within two seconds', async ({
  phone,
  page,
}) => {
  await phone.login(customer);
  await expect(tab(page, '首页')).toBeVisible();
  const hint = page.getByText('再按一次退出');

  // A page above the tabs has the key to itself.
  await phone.open('Setting');
  await expect(tab(page, '首页')).toBeHidden();
  await phone.back();
  await expect(tab(page, '首页')).toBeVisible();
  await expect(hint).toBeHidden();

  await phone.back();
  await expect(hint).toBeVisible();
  // Just over the two seconds, so the next press counts as a first one again and must not leave.
  // The press after that comes within its time and does.
  await page.waitForTimeout(2100);
  await phone.back();
  expect(await phone.calls('exitApp')).toHaveLength(0);
  await phone.back();
  await expect.poll(() => phone.calls('exitApp')).toHaveLength(1);
});

test('the notification prompt waits for an answer', async ({ phone, page }) => {
  await phone.login(customer);
  await phone.invoke('FUNCTION_KEY_MODAL_NOTIFICATION_PERMISSION_SHOW', true);
  const title = page.getByText('我们想及时通知您');
  await expect(title).toBeVisible();
  // Neither the back key nor a click near the top of the screen, away from the buttons, may close
  // the prompt.
  await phone.back();
  await page.mouse.click(180, 60);
  await expect(title).toBeVisible();

  await page.getByRole('button', { name: '好的' }).click();
  await expect(title).toBeHidden();
  await expect(page.getByText('系统设置')).toBeVisible();
});
