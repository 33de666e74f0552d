/*
 * Takes the sale of a pair's report through impatient presses, lost answers, a receipt without a
 * verdict, a missing price and a customer who owns nothing yet. All tests but the last start in
 * goToSale, which ends with the pair's names in sight. Failures and holds are arranged before the
 * press that runs into them, since a request already sent would escape them. What the page shows
 * is then held against records outside it, such as orders and coins in the sandbox or purchases in
 * local storage.
 */
import type { Page } from '@playwright/test';
import { button, choice, deleteChosen, press, pressInWeb, see } from './finding';
import { expect, test } from './fixtures';
import { holdBack, loseReply } from './holdBack';
import { addProfile, recharge } from './newcomer';
import type { Phone } from './phone';

const customer = '13800000001';

async function goToSale(phone: Phone) {
  const { page } = phone;
  await phone.login(customer);
  await phone.open('RecommendReport');
  // A click refuses a locator that matches several elements, so hidden matches are dropped and the
  // last of the others is taken.
  await page.getByText('缘分深度解读').filter({ visible: true }).last().click();
  await see(page, '小满和阿川');
}

/**
 * The position in seconds, which rises above 0 only when the film really plays; an element that is
 * merely there would stay at 0.
 */
const played = (page: Page) =>
  page.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime);

test("a pair's report is bought once, read, and on sale again when deleted", async ({
  phone,
  page,
  sandbox,
}) => {
  await goToSale(phone);
  await expect.poll(() => played(page)).toBeGreaterThan(0);

  // Until the new pair has come, the button would buy the old one's report.
  await press(page, '切换档案');
  // Must be in place before the next press, which sets off the loading of the chosen pair.
  const showPair = await holdBack(page, /profile\/default/);
  await press(page, '确定');
  const pay = button(page, /确认支付/);
  await expect(pay).toHaveAttribute('aria-busy', 'true');
  // Force skips Playwright's checks before a click, so the press lands while the button is still
  // busy.
  await pay.click({ force: true });
  showPair();
  await expect(button(page, '确认支付¥9.9 ¥19.9')).toHaveAttribute('aria-busy', 'false');
  // Asked only after the button has come to rest, so the whole busy time is covered: the forced
  // press has ordered nothing.
  expect(await sandbox.requests('/pay/place/order')).toEqual([]);

  await page.getByRole('radio', { name: '璐米币' }).click();
  const placeOrder = await holdBack(page, /pay\/place\/order/);
  await sandbox.answer({ path: '/astrolabe/profile/default', drop: true });
  // Measured once, because the presses below have to hit the same spot even when the button there
  // changes its name; a locator would wait for the old name.
  const place = (await button(page, '确认支付9.9币 19.9币').boundingBox())!;
  // Three separate presses, 700 ms apart, go on for about two seconds while the first order is
  // still held back.
  for (let presses = 0; presses < 3; presses++) {
    await page.mouse.click(place.x + 40, place.y + 20);
    await page.waitForTimeout(700);
  }
  placeOrder();
  await see(page, '报告生成中...');
  await expect(page.getByText('小满与阿川的相处')).toBeVisible();
  // 128.5 coins less one price of 9.9 make 118.6; three orders would have left 98.8.
  expect((await sandbox.state(customer)).coins).toBe(118.6);
  await phone.back();
  // Although the selection could not be reloaded.
  await expect(button(page, '查看报告')).toBeVisible();
  await expect(page.getByRole('radio')).toHaveCount(0);
  // Nor does the page forget it when it is opened anew.
  await phone.back();
  // Once the film is gone the old page is too, so the button found next belongs to the page opened
  // anew.
  await expect(page.locator('video')).toHaveCount(0);
  await phone.open('CombinedReport');
  await expect(button(page, '查看报告')).toBeVisible();

  // Ends the dropped answers arranged before the purchase; the steps after the deletion run with a
  // selection that loads.
  await sandbox.answer({ path: '/astrolabe/profile/default', times: 0 });
  await phone.open('PurchaseHistory');
  await expect(page.getByRole('article', { name: '小满和阿川的缘分报告' })).toBeVisible();
  await press(page, '更多操作');
  await deleteChosen(page);
  await see(page, '未购买过报告');
  await phone.back();
  // A locator is looked up again at each use, so the one made at the start now finds the button to
  // pay that has returned.
  await expect(pay).toBeVisible();
});

test("a pair's report whose payment got no answer is not sold again", async ({ phone, page }) => {
  await goToSale(phone);
  await page.getByRole('radio', { name: '璐米币' }).click();
  // This pattern does not match /pay/place/order, so the order itself is placed with an answer and
  // the loss strikes another step of the payment. One press must still end in the report.
  await loseReply(page, /pay\/order/);
  await press(page, '确认支付9.9币 19.9币');
  await see(page, '报告生成中...');
});

test("an iPhone's purchase without a verdict opens the pair's report at the next press", async ({
  open,
  page,
  sandbox,
}) => {
  await goToSale(await open('?os=ios&brand=iphone'));
  const verdict = '/V3/iosVerifyReceipt';
  await sandbox.answer({ path: verdict, drop: true });
  const pay = button(page, /^确认支付/);
  await pay.click();
  await press(page, '购买');
  await see(page, /^已付款，正在等待 App Store 确认/);
  await sandbox.answer({ path: verdict, times: 0 });
  // A press during the busy time would be lost, as the first test shows.
  await expect(pay).toHaveAttribute('aria-busy', 'false');
  await pay.click();
  await see(page, '报告生成中...');
  const purchases = await page.evaluate(() => localStorage.getItem('a/appStore'));
  // A single stored purchase shows that the second press took up the first payment; buying again
  // would have made it two.
  expect(JSON.parse(purchases!)).toHaveLength(1);
});

test("a pair's report without a price asks for it when it is to be paid", async ({
  phone,
  page,
  sandbox,
}) => {
  const path = '/astrolabe/homePage';
  await sandbox.answer({ path, status: 500 });
  await goToSale(phone);
  // Else the page's own question may come later than this, and bring the price under the press.
  await expect.poll(() => sandbox.requests(path)).toHaveLength(1);
  await sandbox.answer({ path, times: 0 });
  await press(page, '确认支付');
  await expect(button(page, /^确认支付¥9.9/)).toBeVisible();
  // The press has only fetched the price. The customer sees the amount before anything is ordered.
  expect(await sandbox.requests('/pay/place/order')).toEqual([]);
});

test("on an iPhone, Alipay's page ends in the pair's report", async ({ open, page, sandbox }) => {
  // Set before the phone is opened, so that the app starts with the switch on and offers 支付宝 on an
  // iPhone.
  await sandbox.setWorld({ switches: { hideForIosIAP: true } });
  // A preview that cannot be loaded disturbs nothing.
  await page.route(/\.webm$/, (route) => route.abort());
  await goToSale(await open('?os=ios&brand=iphone'));
  await page.getByRole('radio', { name: '支付宝' }).click();
  await press(page, /确认支付¥9.9/);
  await pressInWeb(page, '确认付款');
  await expect(page.getByText('小满与阿川的相处')).toBeVisible();
});

test("somebody without profiles or coins gets both on the way to a pair's report", async ({
  phone,
  page,
}) => {
  await phone.login('13800000002');
  await phone.open('CombinedReport');
  await see(page, '购买须知');
  // Without a pair there is nothing to buy yet, so this press leads to the profile form instead of
  // a payment.
  await press(page, /确认支付¥9.9/);
  await see(page, '请填写档案');
  await addProfile(page, '小雨');
  // One profile is not enough for a pair; the app asks for the second here.
  await choice(page, '缘分需要两个人的档案哦!', '添加档案').click();
  await addProfile(page, '小林', '朋友');
  await page.getByRole('checkbox', { name: '小林' }).click();
  await press(page, '确定');
  await see(page, '小雨和小林');
  await page.getByRole('radio', { name: '璐米币' }).click();
  await expect(button(page, /确认支付9.9币/)).toHaveAttribute('aria-busy', 'false');
  // The new customer has no coins, so this press opens the choice of a recharge.
  await press(page, /确认支付9.9币/);
  await see(page, '选择充值金额');
  // The goods are loaded anew; the way to pay for them stays.
  await Promise.all([page.waitForResponse(/astrolabe\/homePage/), recharge(page)]);
  await press(page, /确认支付9.9币/);
  await see(page, '报告生成中...');
});
