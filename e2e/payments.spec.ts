/*
 * Follows the package of 6 coins through WeChat, Alipay and the App Store, asked for by a web page
 * in an iframe or by the wallet. The web page sends its wish through a form and writes the app's
 * answers into a log, which the tests read beside the balance kept by the sandbox. The customer
 * starts with 128.5 coins, so 134.5 means exactly one delivery and 140.5 would mean two.
 * Cancelled, silent and unconfirmed payments must leave the balance alone until the money has
 * really been taken.
 */
import type { Page } from '@playwright/test';
import { pressInWeb, see } from './finding';
import { expect, test } from './fixtures';
import { goAwayAndBack } from './goAwayAndBack';
import type { Phone } from './phone';
import type { Sandbox } from './sandbox';

const customer = '13800000001';
/**
 * The balance as the service keeps it, not as a page draws it, so a stale display cannot hide a
 * double delivery.
 */
const coins = async (sandbox: Sandbox) => Number((await sandbox.state(customer)).coins);

/** A web page asks for the smallest package of coins, which has 6. */
async function askForCoins(phone: Phone, { address }: Sandbox, method: string) {
  const { page } = phone;
  await phone.login(customer);
  // The web page is served one port above the sandbox, for example 4001 beside 4000. The address
  // must name its port: without one, port is empty and the sum would be 1.
  const uri = new URL('/bridge.html', address);
  uri.port = String(Number(uri.port) + 1);
  await phone.open('WebViewContainer', { uri: encodeURIComponent(uri.href) });
  await press(page, method);
}

/**
 * Sends the wish from the web page's form and confirms it in the app's own sheet. The web page is
 * the first iframe, also when a payment page lies above it, and the function can be called again
 * without reopening anything.
 */
async function press(page: Page, method: string) {
  const form = page.frameLocator('iframe').first().locator('form');
  await form.locator('[name=type]').fill('onPaymentOption');
  await form.locator('[name=data]').fill(JSON.stringify({ skuId: 1, method }));
  await form.getByRole('button').click();
  await page.getByRole('button', { name: '确认支付' }).click();
}

const answers = (page: Page) => page.frameLocator('iframe').first().getByRole('log');

test('the cashier of a payment service charges once, or not at all', async ({ phone, sandbox }) => {
  const { page } = phone;
  await askForCoins(phone, sandbox, '1');
  await expect(page.getByRole('dialog', { name: '微信支付' })).toContainText('¥6.00');
  await page.getByRole('button', { name: '取消' }).click();
  await expect(page.getByText('用户取消支付')).toBeVisible();
  await expect(answers(page)).toContainText('"success": false');
  // Cancelling has told the web page of a failure and charged nothing.
  expect(await coins(sandbox)).toBe(128.5);

  // The sheet is still open after the cancelled try, so another service can be chosen without a
  // new message from the web page.
  await page.getByRole('radio', { name: '支付宝' }).click();
  await page.getByRole('button', { name: '确认支付' }).click();
  await page.getByRole('dialog', { name: '支付宝' }).getByText('确认支付').click();
  await expect(answers(page)).toContainText('"success": true');
  expect(await coins(sandbox)).toBe(134.5);
});

test('who comes back from a silent WeChat may stop waiting, and pay anew', async ({
  phone,
  page,
  sandbox,
}) => {
  await phone.login(customer);
  await phone.open('LumiCoinRecharge');
  await page.getByRole('radio', { name: /^6璐米币/ }).click();
  const recharge = page.getByRole('button', { name: '立即充值' });
  // The answer would take 600,000 ms, ten minutes, so the app hears nothing during the test. It
  // holds for one call only; the second try meets the usual cashier.
  await phone.answer('wxPay', { errCode: 0 }, { times: 1, delay: 600_000 });
  await recharge.click();
  // Going away makes sense only after the app has handed over to WeChat, so the call is awaited
  // first.
  await expect.poll(() => phone.calls('wxPay')).toHaveLength(1);
  await goAwayAndBack(page);
  await expect(page.getByRole('heading', { name: '还没有收到支付结果' })).toBeVisible();
  await page.getByRole('button', { name: '停止等待' }).click();

  await recharge.click();
  await page.getByRole('dialog', { name: '微信支付' }).getByText('确认支付').click();
  await expect(page.getByText('充值成功')).toBeVisible();
  // Two tries, but only the second was paid: 128.5 + 6 = 134.5.
  expect(await coins(sandbox)).toBe(134.5);
});

test('an iPhone pays by Alipay on a page of its own', async ({ open, sandbox }) => {
  const phone = await open('?os=ios');
  const { page } = phone;
  // Looked up at each use: once Alipay's page is open, it is the last iframe, and the web page
  // that asked stays the first.
  const alipay = page.frameLocator('iframe').last();

  await askForCoins(phone, sandbox, '2');
  await expect(alipay.getByText('¥6.00')).toBeVisible();
  // Leaving without paying has to reach the web page as a failure, not as silence.
  await pressInWeb(page, '返回');
  await expect(answers(page)).toContainText('"success": false');

  // The page above is closed, and this one can still ask.
  await page.getByRole('button', { name: '关闭' }).click();
  // Until the old sheet is gone, the 确认支付 that press() clicks could be the old one.
  await expect(page.getByRole('dialog')).toBeHidden();
  await press(page, '2');
  await pressInWeb(page, '确认付款');
  await expect(alipay.getByText('支付成功')).toBeVisible();
  await pressInWeb(page, '返回');
  await expect(answers(page)).toContainText('"success": true');
  expect(await coins(sandbox)).toBe(134.5);
});

/** Presses the wallet's button for 6 coins, up to the App Store's sheet. */
async function askStoreForCoins(phone: Phone) {
  const { page } = phone;
  await phone.login(customer);
  await phone.open('LumiCoinRecharge');
  await page.getByRole('radio', { name: /^6璐米币/ }).click();
  await page.getByRole('button', { name: '立即充值' }).click();
  await page.getByRole('button', { name: '同意并继续' }).click();
  const sheet = page.getByRole('dialog', { name: 'App Store' });
  // The sheet is handed back only when it shows the price, so callers can press in it at once.
  await expect(sheet).toContainText('¥6.00');
  return sheet;
}

test('what the App Store took is delivered at the next start, whoever logs in', async ({
  open,
  sandbox,
}) => {
  const phone = await open('?os=ios');
  const { page } = phone;
  // The store takes the money but the check of its receipt gets no answer, so the purchase stays
  // open.
  await sandbox.answer({ path: '/V3/iosVerifyReceipt', drop: true });
  const sheet = await askStoreForCoins(phone);
  await sheet.getByText('购买', { exact: true }).click();
  await see(page, /^已付款，正在等待 App Store 确认/);
  expect(await coins(sandbox)).toBe(128.5);

  await sandbox.answer({ path: '/V3/iosVerifyReceipt', times: 0 });
  // Logging in starts the page again, and that start settles the open purchase. The coins go to
  // the customer who paid, although somebody else is now logged in.
  await phone.login('13800000002');
  await expect.poll(() => coins(sandbox)).toBe(134.5);
  // A further start must not deliver again. The home tab is awaited first, so that the balance is
  // read after the app has come up.
  await page.reload();
  await expect(page.getByText('首页', { exact: true })).toBeVisible();
  expect(await coins(sandbox)).toBe(134.5);
});

test('coins that a parent has to approve arrive at the next start', async ({ page, open }) => {
  // Safari has none.
  await page.addInitScript(() => Reflect.deleteProperty(window, 'requestIdleCallback'));
  // An init script acts only on pages loaded after it was added, so the phone is opened now and
  // not earlier.
  const phone = await open('?os=ios');
  const sheet = await askStoreForCoins(phone);
  await sheet.getByText('请家长批准').click();
  await see(page, '购买申请已发出，批准后自动到账，请勿重复购买');
  // Nothing has been delivered by the request alone; the new start is what fetches the approved
  // purchase, 128.5 + 6 = 134.5.
  await page.reload();
  await phone.open('LumiCoinRecharge');
  await see(page, '134.5');
});
