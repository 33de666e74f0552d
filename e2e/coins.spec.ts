/*
 * Journeys around buying coins: the wallet, the sheet for a missing amount, the App Store way, and
 * the ledger. A purchase runs from `recharge` to the dialog of the paying service, which `cashier`
 * finds by name and where the test confirms or cancels. Whether coins moved is then read from the
 * sandbox's state as well as from the page. The customer starts with 128.5 coins unless a test
 * sets another amount.
 */
import type { Page } from '@playwright/test';
import { see } from './finding';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';

const customer = '13800000001';

const recharge = (page: Page) => page.getByRole('button', { name: '立即充值' }).click();
const cashier = (page: Page, service: string) => page.getByRole('dialog', { name: service });

test('coins are bought in the wallet and stand in the ledger', async ({ phone, sandbox }) => {
  const { page } = phone;
  await phone.login(customer);
  await phone.open('LumiCoinRecharge');
  await expect(page.getByText('128.5', { exact: true })).toBeVisible();

  await page.getByRole('radio', { name: '30璐米币' }).click();
  await recharge(page);
  await cashier(page, '微信支付').getByText('取消').click();
  await expect(page.getByText('用户取消支付')).toBeVisible();
  // A cancelled payment must leave the balance as it was.
  expect((await sandbox.state(customer)).coins).toBe(128.5);

  await page.getByRole('radio', { name: '支付宝' }).click();
  await recharge(page);
  await cashier(page, '支付宝').getByText('确认支付').click();
  await expect(page.getByText('充值成功')).toBeVisible();
  // 128.5 and the 30 bought make 158.5.
  await expect(page.getByText('158.5', { exact: true })).toBeVisible();

  await page.getByRole('button', { name: '明细' }).click();
  await expect(page.getByText('+30.00')).toBeVisible();
});

test('a way to pay that the server hides is not used', async ({ phone, sandbox }) => {
  const { page } = phone;
  // Matches only while the radio is ticked, so seeing it proves the choice and not just the offer.
  const ticked = (name: string) => page.getByRole('radio', { name, checked: true });
  await sandbox.setWorld({ switches: { hidePayMethods: ['1'] } });
  await phone.login(customer);
  await phone.open('ChatPay');
  await expect(ticked('璐米币')).toBeVisible();
  await phone.open('LumiCoinRecharge');
  // With the hidden method out of the way the wallet has 支付宝 ticked without a tap. In the journey
  // above it opened on 微信支付.
  await expect(ticked('支付宝')).toBeVisible();
  await recharge(page);
  await cashier(page, '支付宝').getByText('取消').click();
  await phone.open('Sheet', { name: 'LumiCoinPay', price: 150 });
  await expect(ticked('支付宝')).toBeVisible();
  await recharge(page);
  await cashier(page, '支付宝').getByText('确认支付').click();
  await expect(page.getByText('充值成功')).toBeVisible();
});

test('coins are not counted before they are known, and a slow wallet can be left', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  const mine = page.getByRole('button', { name: '我的', exact: true });
  // The request gets no answer, so the page cannot know the balance. It has to show dashes and not
  // a 0 that looks like an empty wallet.
  await sandbox.answer({ path: '/lumi/coin', drop: true });
  await phone.login(customer);
  await mine.click();
  // Makes sure that the balance has been asked for, otherwise the dashes would merely mean that
  // nothing had happened yet.
  await expect.poll(() => sandbox.requests('/lumi/coin')).not.toEqual([]);
  const entry = page.getByRole('button', { name: '-- 璐米币' });
  await expect(entry).toBeVisible();

  await sandbox.answer({ path: '/lumi/coin', times: 0 });
  // Now the balance may come while the list of offers is kept waiting. The wallet shows what it
  // knows, and the way back works.
  const release = await holdBack(page, /lumi\/coin\/list/);
  await entry.click();
  await see(page, '128.5');
  await page.getByRole('button', { name: '返回' }).click();
  await expect(mine).toBeVisible();
  // Let go after the wallet has been left.
  await release();
});

test('reading the agreement leads back to the wallet, also from a web page', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  const uri = new URL('/bridge.html', sandbox.address);
  // The next port makes this a page of another origin than the sandbox's address.
  uri.port = String(Number(uri.port) + 1);
  await phone.login(customer);
  await phone.open('WebViewContainer', { uri: encodeURIComponent(uri.href) });
  await phone.open('LumiCoinRecharge');
  await page.getByText('《璐米币充值协议》').click();
  // The web page opened earlier can still have its frame in the document, so the newest one is the
  // last.
  const agreement = page.frameLocator('iframe').last();
  await expect(agreement.getByRole('heading', { name: '璐米币充值协议' })).toBeVisible();
  // One step back per page: from the agreement to the wallet, then from the wallet to the web
  // page.
  await phone.back();
  await expect(page.getByRole('button', { name: '立即充值' })).toBeVisible();
  await phone.back();
  await expect(page.frameLocator('iframe').locator('form').first()).toBeVisible();
});

test('who has too few coins buys what is missing', async ({ phone, sandbox }) => {
  const { page } = phone;
  await sandbox.setState({ phone: customer, coins: 12.5 });
  await phone.login(customer);
  await expect(page.getByText('首页', { exact: true })).toBeVisible();
  await page.evaluate(() => {
    // The callback has to be made inside the page, as functions do not pass through evaluate. It
    // leaves a mark on the body that the test can look for.
    const bought = () => document.body.setAttribute('data-bought', 'yes');
    window.phone.open('Sheet', { name: 'LumiCoinPay', price: 30, paySuccessHandle: bought });
  });
  // A price of 30 with 12.5 at hand leaves 17.50 missing, and the offer of 18 covers it.
  await expect(page.getByText('17.50')).toBeVisible();
  await expect(page.getByText('12.50', { exact: true })).toBeVisible();
  await expect(page.getByRole('radio', { name: '18璐米币' })).toBeChecked();

  await page.getByText('《璐米币充值协议》').click();
  await expect(page.frameLocator('iframe').getByRole('heading').first()).toBeVisible();
  await page.getByRole('button', { name: '返回' }).click();
  await page.getByText('立即反馈').click();
  await expect(page.getByText('澄观璐米小助手')).toBeVisible();
  await page.getByText('保存二维码到相册').click();
  await expect(page.getByText('保存至相册成功')).toBeVisible();
  // The back key closes the helper's card and leaves the sheet open, so the purchase can go on.
  await phone.back();
  await expect(page.getByText('澄观璐米小助手')).toBeHidden();

  await recharge(page);
  await cashier(page, '微信支付').getByText('确认支付').click();
  await expect(page.getByText('充值成功')).toBeVisible();
  await expect(page.locator('[data-bought=yes]')).toBeAttached();
  // 12.5 and 18 make 30.5: the sheet only buys coins, it does not spend the price of 30.
  await expect.poll(async () => (await sandbox.state(customer)).coins).toBe(30.5);
});

test('an iPhone buys coins in its App Store, once the agreement is read', async ({
  open,
  sandbox,
}) => {
  const phone = await open('?os=ios&brand=iphone');
  const { page } = phone;
  await phone.login(customer);
  await expect(page.getByText('首页', { exact: true })).toBeVisible();
  await phone.open('LumiCoinRecharge');
  await expect(page.getByRole('radio', { name: '30璐米币' })).toBeChecked();
  // On this system there is no choice of how to pay.
  await expect(page.getByText('充值方式')).toBeHidden();

  await recharge(page);
  // Declining the agreement ends the attempt before any payment. The second attempt has to ask
  // again, and goes on to the store once it is accepted.
  await page.getByRole('button', { name: '取消' }).click();
  await recharge(page);
  await page.getByRole('button', { name: '同意并继续' }).click();
  await cashier(page, 'App Store').getByText('购买', { exact: true }).click();
  await expect(page.getByText('充值成功')).toBeVisible();
  // The coins were added once, although the button was pressed twice.
  expect((await sandbox.state(customer)).coins).toBe(158.5);
});

test('the ledger comes page by page, and anew when pulled down', async ({ phone, sandbox }) => {
  const { page } = phone;
  const ledger = Array.from({ length: 25 }, (_, index) => ({
    description: `第${index + 1}笔`,
    createTime: '2026-12-20 10:00:00',
    transactionType: 2,
    amount: 1.5,
  }));
  await sandbox.setState({ phone: customer, ledger });
  await phone.login(customer);
  await phone.open('LumiCoinChangeDetail');
  await expect(page.getByText('第1笔', { exact: true })).toBeVisible();
  const asked = await sandbox.requests('/lumi/coin/details');
  // Opening the ledger must ask for the first page exactly once.
  expect(asked.filter(({ body }) => (body as { pageNo: number }).pageNo === 1)).toHaveLength(1);

  // Scrolled in two steps, so that the rest can load before its last entry is looked for.
  await page.getByText('第20笔').scrollIntoViewIfNeeded();
  await page.getByText('第25笔').scrollIntoViewIfNeeded();
  await expect(page.getByText('没有更多了')).toBeVisible();

  // The ledger shrinks to one entry on the server while the page still shows the old 25.
  await sandbox.setState({ phone: customer, ledger: [{ ...ledger[0], description: '新的一笔' }] });
  // Back to the top first, where pulling down means a refresh and not scrolling.
  await page.getByText('第1笔', { exact: true }).scrollIntoViewIfNeeded();
  await page.mouse.move(180, 200);
  await page.mouse.down();
  // Moved in ten steps, so that the page sees a drag and not one jump of 300 pixels.
  await page.mouse.move(180, 500, { steps: 10 });
  await page.mouse.up();
  await expect(page.getByText('新的一笔')).toBeVisible();
  // The fresh page replaces the old entries and is not put in front of them.
  await expect(page.getByText('第2笔', { exact: true })).toBeHidden();
});
