/*
 * Drives the page for binding a phone number in a browser, signed in as the account behind
 * `phoneless`. Each test goes through openBinding and then askForCode, and reads the outcome from
 * the text on the page, from the calls that `phone` recorded or from the state the sandbox holds.
 * Replaced or held answers are arranged before the tap that sends the request, since they have no
 * effect on one already answered.
 */
import type { Page } from '@playwright/test';
import { press } from './finding';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';
import type { Phone } from './phone';

const phoneless = '13800000007';
const noContent = { success: true, content: null };

async function openBinding(phone: Phone) {
  const { page } = phone;
  await phone.login(phoneless);
  await phone.open('BindPhoneNumber');
  await expect(page.getByRole('heading', { name: '手机号绑定' })).toBeVisible();
}

async function askForCode(page: Page, number: string) {
  await page.getByPlaceholder('请输入手机号').fill(number);
  await press(page, '获取验证码');
}

test('a free number is bound and shown masked', async ({ phone, sandbox }) => {
  const { page } = phone;
  await openBinding(phone);

  await askForCode(page, '13800000004');
  await expect(page.getByText('该手机号已被其他身份使用，请换一个手机号')).toBeVisible();
  // The refusal is awaited first, because a count of zero would also hold while the answer is
  // still on its way.
  expect(await phone.calls('openVerifyCodeView')).toHaveLength(0);

  await askForCode(page, '13912345678');
  await press(page, '通过验证');
  const code = page.getByRole('textbox', { name: '验证码' });
  await code.fill('000000');
  await expect(page.getByText('验证码错误或已过期')).toBeVisible();
  // A refused code is cleared from the field, so the next attempt starts from an empty one.
  await expect(code).toHaveValue('');

  // Without tokens the login stays as it was, and the number can be bound once more.
  await sandbox.answer({ path: '/lumi-im/user-token/get', body: noContent, times: 1 });
  await code.fill('123456');
  await expect(page.getByText('登录失败')).toBeVisible();
  // The empty token answer counted for one request, so this second round with a new code gets
  // through.
  await press(page, '获取验证码');
  await press(page, '通过验证');
  await code.fill('123456');
  await expect(page.getByText('绑定成功')).toBeVisible();

  await expect(page.getByText('139****5678')).toBeVisible();
  await press(page, '显示');
  await expect(page.getByText('13912345678')).toBeVisible();
  expect(await sandbox.state(phoneless)).toMatchObject({ phone: '13912345678' });
  expect((await phone.log()).join()).not.toContain('validate');

  // The stored login knows it too.
  await page.reload();
  await phone.open('BindPhoneNumber');
  await expect(page.getByText('139****5678')).toBeVisible();
});

test('a number with an account of its own is taken over only when asked to', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await openBinding(phone);
  await askForCode(page, '13800000001');
  await press(page, '通过验证');
  const code = page.getByRole('textbox', { name: '验证码' });
  await code.fill('123456');
  await press(page, '暂不绑定');
  // Declining keeps the typed code and sends nothing to bindOther.
  await expect(code).toHaveValue('123456');
  expect(await sandbox.requests('/user/rn/bindOther')).toHaveLength(0);

  // The field still holds 123456, and filling in the same text would be no change. Going to five
  // digits and back to six makes the code complete anew, which brings the question back.
  await code.fill('12345');
  await code.fill('123456');
  await press(page, '继续绑定');
  await expect(page.getByText('138****0001')).toBeVisible();
  expect(await sandbox.state(phoneless)).toMatchObject({ coins: 128.5 });
});

test('an answer that comes after its page has gone opens nothing', async ({ phone }) => {
  const { page } = phone;
  await openBinding(phone);
  const release = await holdBack(page, /checkPhoneUsed/, 1);
  // The wait is set up before the tap, or a quick request could be missed. The page is left once
  // the request is out and the answer is released after that, so it arrives with its page gone.
  const question = page.waitForRequest(/checkPhoneUsed/);
  await askForCode(page, '13912345678');
  await question;
  await phone.back();
  await release();

  await phone.open('BindPhoneNumber');
  await askForCode(page, '13912345678');
  await press(page, '通过验证');
  await expect(page.getByRole('textbox', { name: '验证码' })).toBeVisible();
  // The one call belongs to the second visit; an opening by the late answer would make it two.
  expect(await phone.calls('openVerifyCodeView')).toHaveLength(1);
});
