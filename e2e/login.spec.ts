/*
 * Drives the login page through its ways in: the carrier's one-click login, WeChat, and a phone
 * number with a code. Each test passes the consent and the welcome through `arrive` before it
 * touches the login itself. A successful login is recognised by a tab of the signed-in
 * application. What the page asked of the phone is counted with `phone.calls`, and what it sent to
 * the server with `sandbox.requests`, so repeated clicks and refused consents leave evidence.
 */
import type { Page } from '@playwright/test';
import { choice, press } from './finding';
import { expect, test } from './fixtures';

/**
 * The words may stand on the page more than once, and Playwright refuses to click an ambiguous
 * match, so the last one in document order is taken.
 */
const tab = (page: Page, name: string) => page.getByText(name, { exact: true }).last();

/** From the very first start to the login page. */
async function arrive(page: Page) {
  await press(page, '同意并接受');
  await page.getByText('欢迎来到澄观璐米').click();
  await press(page, '准备好了');
}

test('the carrier logs a person in, once they agree', async ({ phone }) => {
  const { page } = phone;
  await arrive(page);
  await expect(page.getByText('138****0001')).toBeVisible();
  // No way leads back to the welcome: the page still answers after the key.
  await phone.back();
  await press(page, '一键登录');
  await press(page, '取消');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByText('欢迎来到澄观璐米')).toHaveCount(0);
  // The question of consent stands before the carrier: cancelling it must leave no call behind.
  expect(await phone.calls('oneClickLoginAuth')).toHaveLength(0);

  // Nobody is asked for consent again.
  await page.reload();
  await expect(page.getByText('由运营商认证')).toBeVisible();
  await press(page, '一键登录');
  await press(page, '同意并继续');
  await expect(tab(page, '首页')).toBeVisible();

  // And none leads back to the login, which would log the person out.
  await phone.back();
  // The tap proves that the application still answers after the key. Waiting for 星图 first also
  // gives the absence check below a settled page, as a count of 0 passes at the first look that
  // finds nothing.
  await tab(page, '探索').click();
  await expect(page.getByRole('tab', { name: '星图', exact: true })).toBeVisible();
  await expect(page.getByText('一键登录')).toHaveCount(0);
  await page.reload();
  await expect(tab(page, '首页')).toBeVisible();
});

test('three clicks on the login ask the carrier once', async ({ phone, page }) => {
  await arrive(page);
  await expect(page.getByText('138****0001')).toBeVisible();
  // Agreed first, or the question would take the clicks; and a slow carrier leaves the button there.
  await page.getByRole('checkbox', { name: '同意协议' }).click();
  await phone.answer('oneClickLoginAuth', undefined, { delay: 1000 });
  // The clicks run in one synchronous loop inside the page, so no reply or timer can come between
  // them. Three clicks through Playwright would wait for the button each time.
  await page.getByRole('button', { name: '一键登录' }).evaluate((button: HTMLElement) => {
    for (let click = 0; click < 3; click++) button.click();
  });
  await expect(tab(page, '首页')).toBeVisible();
  expect(await phone.calls('oneClickLoginAuth')).toHaveLength(1);
});

test('a person with three identities chooses one after a WeChat login', async ({ open }) => {
  const phone = await open('?account=13800000003');
  const { page } = phone;
  await arrive(page);
  await page.getByRole('checkbox', { name: '同意协议' }).click();
  await page.getByRole('button', { name: '微信' }).dblclick();

  await expect(page.getByText('请选择您的身份')).toBeVisible();
  // A list given to `toHaveText` fixes number and order too: a fourth button in the dialog would
  // fail here.
  await expect(page.getByRole('dialog').getByRole('button')).toHaveText([
    '我是学生',
    '我是客服',
    '我是老师',
  ]);
  expect(await phone.calls('wxLogin')).toHaveLength(1);
  await press(page, '我是老师');
  await expect(tab(page, '工作台')).toBeVisible();
});

test('a phone number and its code log a person in', async ({ phone, sandbox }) => {
  const { page } = phone;
  await arrive(page);
  await press(page, '手机号');
  await press(page, '同意并继续');
  await page.getByPlaceholder('请输入手机号').fill('138 0000 0002');
  await press(page, '获取验证码');
  // Closing the check without passing it counts as a failure, and the button must still work for
  // the second try.
  await press(page, '关闭');
  await expect(page.getByText('验证失败')).toBeVisible();
  await press(page, '获取验证码');
  await press(page, '通过验证');

  const code = page.getByRole('textbox', { name: '验证码' });
  await code.click();
  // 12345 loses its 5 to Backspace, and 00 makes it 123400. The sixth digit sends the code, with
  // no button pressed.
  await page.keyboard.type('12345');
  await page.keyboard.press('Backspace');
  await page.keyboard.type('00');
  await expect(page.getByText('验证码错误或已过期')).toBeVisible();
  await expect(code).toHaveValue('');

  await phone.back();
  // The number was typed with spaces as 138 0000 0002; the field has kept the digits alone, also
  // across the way back.
  await expect(page.getByPlaceholder('请输入手机号')).toHaveValue('13800000002');
  await press(page, '获取验证码');
  await press(page, '通过验证');
  await code.fill('123456');
  await expect(tab(page, '首页')).toBeVisible();

  const sent = await sandbox.requests('/login/verify');
  // Exactly two codes went out, in this order. An attempt with fewer than six digits, or a second
  // sending of the same code, would lengthen the list.
  expect(sent.map(({ body }) => (body as { code: string }).code)).toEqual(['123400', '123456']);
  expect((await phone.log()).join()).not.toContain('validate');
});

test('an account about to be deleted is kept by logging in', async ({ open, sandbox }) => {
  const leaving = '13800000006';
  const { page } = await open(`?account=${leaving}`);
  await arrive(page);
  await page.getByRole('checkbox', { name: '同意协议' }).click();
  await press(page, '一键登录');
  // Declining at this point must change nothing on the server: the account is still marked as
  // leaving.
  await press(page, '返回');
  expect(await sandbox.state(leaving)).toMatchObject({ leaving: true });

  await press(page, '手机号');
  await page.getByPlaceholder('请输入手机号').fill(leaving);
  await press(page, '获取验证码');
  await press(page, '通过验证');
  const code = page.getByRole('textbox', { name: '验证码' });
  await code.fill('123456');
  await choice(page, '此账号处于注销反悔期', '返回').click();
  await expect(code).toHaveValue('');
  // The field is emptied but does not take the focus when the question is declined.
  await expect(code).not.toBeFocused();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await code.fill('123456');
  await press(page, '继续登录');
  await expect(tab(page, '首页')).toBeVisible();
  expect(await sandbox.state(leaving)).toMatchObject({ leaving: false });
});

test('without a number from the carrier, each platform says so in its own time', async ({
  phone,
}) => {
  const { page } = phone;
  // Set before `arrive`, so the login page finds the failure at its first question to the carrier.
  await phone.answer('oneClickPreGetPhone', { error: 'no SIM card' });
  await arrive(page);
  await press(page, '一键登录');
  await expect(page.getByText('请使用其他方式登录')).toBeVisible();

  // Above, the notice came after a press on 一键登录. On iOS it has to appear without any press,
  // together with another button for the phone number.
  await phone.set({ os: 'ios' });
  await expect(page.getByText('获取手机号失败')).toBeVisible();
  await expect(page.getByRole('button', { name: '手机号登录' })).toBeVisible();
});
