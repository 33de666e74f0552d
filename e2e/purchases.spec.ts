import type { Page } from '@playwright/test';
import { pressInWeb, tapBeside } from './finding';
import { expect, test } from './fixtures';
import type { Phone } from './phone';

const customer = '13800000001';
const counsellor = '13800000004';

/**
 * Found by the name of the payment service, so a sheet of the app that is open at the same time is
 * not mistaken for it.
 */
const cashier = (page: Page, service: string) => page.getByRole('dialog', { name: service });
/**
 * The value goes into the address as it is, which lets a caller append further parameters such as
 * the user's id.
 */
const openCoupons = (phone: Phone, click: string) =>
  phone.emit('touchReceiveNotification', {
    activityName: `cglumiAction://custom?method=customer_server&click=${click}`,
  });

/**
 * Customers start on 首页, counsellors on 工作台. Waiting for it makes sure the app is up before a
 * notification is sent.
 */
async function arrive(phone: Phone, number = customer) {
  await phone.login(number);
  await expect(phone.page.getByText(number === customer ? '首页' : '工作台').first()).toBeVisible();
}

/** In place of the talk with the master, which shows and hides the sheet. */
const openPacks = (page: Page) =>
  page.evaluate(() => {
    // Opens the same sheet again with the other visibility. The sheet gets this function as its
    // setter, so it can hide itself; it is defined in here because code run in the page cannot
    // reach variables of the test.
    const show = (isVisibleTarotPay: boolean) =>
      window.phone.open('Sheet', {
        name: 'TarotPay',
        master: { masterType: 5, masterId: 5, nickname: '星野' },
        residueTimes: 0,
        useProvider: false,
        isVisibleTarotPay,
        setIsVisibleTarotPay: show,
        onChargeSucc: () => show(false),
        navigation: { navigate: window.phone.open },
      });
    return show(true);
  });

test('question packs: coins that are missing are bought on the way', async ({ phone, sandbox }) => {
  const { page } = phone;
  // 12 coins are needed and 2.50 are there, so 9.50 are missing. The purchase brings the balance
  // to 20.50, and paying for the pack leaves 8.50.
  await sandbox.setState({ phone: customer, coins: 2.5 });
  await arrive(phone);
  await openPacks(page);
  // Not the one that is proposed, also when the packs are loaded anew.
  await page.getByRole('radio', { name: /^1次/ }).click();
  const pay = page.getByRole('button', { name: '确认并支付 12币' });
  await pay.click();
  await expect(page.getByText('余额不足请充值')).toBeVisible();
  await expect(page.getByText('9.50')).toBeVisible();

  await page.getByRole('button', { name: '立即充值' }).click();
  await cashier(page, '微信支付').getByText('确认支付').click();
  await expect(page.getByText('充值成功')).toBeVisible();
  await expect(page.getByText('余额：20.50').first()).toBeVisible();
  await page.waitForTimeout(3500);
  // Buying coins does not buy the pack: it still has to be paid for.
  await pay.click();
  await expect(page.getByText('支付成功')).toBeVisible();
  await expect(pay).toBeHidden();
  expect((await sandbox.state(customer)).coins).toBe(8.5);
});

test('link coupons are bought once', async ({ phone, sandbox }) => {
  const { page } = phone;
  await arrive(phone);
  await openCoupons(phone, 'micCouponBuy');
  await page.getByRole('button', { name: '确认并支付10币' }).click();
  await expect(page.getByText('兑换成功')).toBeVisible();
  await expect(page.getByText('连麦券包兑换')).toBeHidden();

  await openCoupons(phone, 'micCouponBuy');
  await page.getByRole('button', { name: '确认并支付10币' }).click();
  await expect(page.getByText('已购买过，不能重复购买')).toBeVisible();
  // One purchase of 10 coins is gone from the balance; a second one would have left 108.50.
  expect((await sandbox.state(customer)).coins).toBe(118.5);
});

test('a counsellor gives link coupons once', async ({ phone, sandbox }) => {
  const { page } = phone;
  // The counsellor's link names the customer by user id, which is read from the customer's stored
  // state.
  const { userId } = await sandbox.state(customer);
  await arrive(phone, counsellor);
  const send = page.getByRole('button', { name: '发送' });
  await openCoupons(phone, `micCouponSend&userId=${userId}`);
  await expect(page.getByText('价值 ¥50')).toBeVisible();
  await expect(send).toHaveCSS('opacity', '1');
  await send.click();
  await expect(page.getByText('发送成功')).toBeVisible();
  await expect(send).toBeHidden();

  await openCoupons(phone, `micCouponSend&userId=${userId}`);
  // After the gift the button is dimmed but still takes a press, which then explains why nothing
  // is sent. So the opacity is checked, not a disabled state.
  await expect(send).toHaveCSS('opacity', '0.4');
  await send.click();
  await expect(page.getByText('该用户已兑换过，不可再兑换')).toBeVisible();
});

test('on an iPhone the coupon sheet makes room for the Alipay page', async ({ open, sandbox }) => {
  const phone = await open('?os=ios');
  const { page } = phone;
  // Locators are resolved when used, so this may be set up before the payment page exists.
  const alipay = page.frameLocator('iframe').last();
  const pay = page.getByRole('button', { name: '确认并支付¥10' });
  await arrive(phone);
  await openCoupons(phone, 'micCouponBuy');
  await page.getByRole('radio', { name: '支付宝' }).click();
  await page.getByRole('checkbox', { name: '已阅读并同意' }).check();
  await pay.click();
  await expect(alipay.getByText('¥10.00')).toBeVisible();
  // The sheet steps aside while the payment page is open and comes back when that page is left
  // unpaid.
  await expect(pay).toBeHidden();
  await pressInWeb(page, '返回');

  await expect(page.getByRole('radio', { name: '支付宝' })).toBeChecked();
  await expect(page.locator('iframe')).toHaveCount(0);
  // Neither the way of paying nor the agreement is set again; both must have survived the return.
  await pay.click();
  await pressInWeb(page, '确认付款');
  await expect(page.getByText('兑换成功')).toBeVisible();
  // After a payment the way back leads to the start page, and the sheet must not reappear.
  await pressInWeb(page, '返回');
  await expect(page.getByText('首页', { exact: true })).toBeVisible();
  await expect(pay).toBeHidden();
  expect((await sandbox.state(customer)).hasLinkCoupons).toBe(true);
});

test('a membership is paid from coins, or by Alipay on an iPhone', async ({ open, sandbox }) => {
  const phone = await open('?os=ios');
  const { page } = phone;
  const pay = page.getByRole('button', { name: '确认并支付' });
  const agree = page.getByRole('checkbox', { name: '我已阅读并同意' });
  // Set before the login, so that the app starts with the switch on.
  await sandbox.setWorld({ switches: { hideForIosIAP: true } });
  await arrive(phone);
  await phone.open('ChatPay', { nickname: '小鹿' });
  await page.getByRole('radio', { name: '60分钟' }).click();
  await page.getByRole('radio', { name: '璐米币' }).click();
  await expect(pay).toHaveText('确认并支付 18币');
  await agree.check();
  await pay.click();
  await expect(page.getByText('支付成功')).toBeVisible();
  await expect(pay).toBeHidden();
  // The same account stands at 118.50 after spending 10 coins in the link coupon test, so it
  // starts with 128.50; 18 less is 110.50.
  expect((await sandbox.state(customer)).coins).toBe(110.5);

  await phone.open('ChatPay', { nickname: '小鹿' });
  await page.getByRole('radio', { name: '支付宝' }).click();
  // A newly opened sheet needs the agreement again.
  await agree.check();
  await pay.click();
  await pressInWeb(page, '确认付款');
  // Here the payment page closes by itself after paying, without a press of 返回.
  await expect(page.getByText('首页', { exact: true })).toBeVisible();
  await expect(page.locator('iframe')).toHaveCount(0);
  await expect(pay).toBeHidden();
});

test('a membership is subscribed to in the App Store', async ({ open }) => {
  const phone = await open('?os=ios&brand=iphone');
  const { page } = phone;
  const pay = page.getByRole('button', { name: '确认并支付 ¥28' });
  await arrive(phone);
  await phone.open('ChatPay', { nickname: '小鹿' });
  await pay.click();
  await expect(page.getByText('请阅读并同意《VIP会员服务协议》')).toBeVisible();
  // A tap outside the question dismisses it without agreeing, so the next press of the pay button
  // asks again.
  await tapBeside(page, '请阅读并同意', 20, 100);

  await pay.click();
  // Agreeing here also carries on to the App Store, with no further press of the pay button.
  await page.getByRole('button', { name: '同意并继续' }).click();
  await cashier(page, 'App Store').getByText('购买', { exact: true }).click();
  await expect(page.getByText('获取成功')).toBeVisible();
  await expect(pay).toBeHidden();

  // The same once more: nothing to buy.
  await phone.open('ChatPay');
  await pay.click();
  await page.getByRole('button', { name: '同意并继续' }).click();
  await expect(page.getByText('您已订阅该会员，无需重复购买')).toBeVisible();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(cashier(page, 'App Store')).toBeHidden();
  // With nothing bought, the membership sheet stays open.
  await expect(pay).toBeVisible();
});
