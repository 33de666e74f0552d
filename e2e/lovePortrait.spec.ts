/*
 * Follows the purchase of a portrait and the reading of its report, with payments that are
 * cancelled, lost, doubled or cut off. Most purchases go through `openSheet`, which chooses a
 * profile and a gender and stops at the payment sheet; `setPortrait` puts a paid portrait on the
 * server where the purchase is not the point. The outcome is read on the page and on the server,
 * where the balance and the recorded requests show whether somebody was charged twice. Replies are
 * held or altered before the press that causes them, as they would otherwise slip through.
 */
import type { Page } from '@playwright/test';
import { button, press, repeatUntil, see, toast } from './finding';
import { expect, test } from './fixtures';
import { holdBack, loseReply, sendTwice } from './holdBack';
import { addProfile, recharge } from './newcomer';
import type { Phone } from './phone';
import type { Sandbox } from './sandbox';

const customer = '13800000001';
const counsellor = '13800000004';
/**
 * One day back in milliseconds. A portrait paid that long ago counts as finished, so no test has
 * to wait for the painting.
 */
const LONG_AGO = Date.now() - 86_400_000;

const coins = async (sandbox: Sandbox) => (await sandbox.state(customer)).coins;
const tags = (page: Page) => page.getByTestId('portrait-tag');
/**
 * Compares the whole markup of the tags, so a changed style attribute, text or order makes two
 * readings differ.
 */
const layout = (page: Page) => tags(page).evaluateAll((all) => all.map((tag) => tag.outerHTML));

/** Her portrait number 7, which is finished unless it has failed. */
async function setPortrait(sandbox: Sandbox, hasFailed = false) {
  // The portrait is tied to the customer's first existing profile, so she must have one.
  const [profile] = (await sandbox.state(customer)).profiles as object[];
  const lovePortraits = [{ reportId: 7, profile, partnerGender: 1, paidAt: LONG_AGO, hasFailed }];
  await sandbox.setState({ phone: customer, lovePortraits });
}

/**
 * Expects a page with the unlock button, which both the introduction and the empty report list
 * offer, and ends with the payment sheet open.
 */
async function goToSheet(page: Page) {
  await press(page, '解锁查看真爱画像');
  // The profile is chosen beforehand; confirming before the tick is there could go on without one.
  await expect(page.getByRole('checkbox', { name: '小满' })).toBeChecked();
  await press(page, '确定');
  await press(page, '男性');
  // The birth data belong to the sheet, so seeing them means that the caller may press the payment
  // button.
  await see(page, '1998/06/21 08:30 上海市 徐汇区');
}

async function openSheet(phone: Phone) {
  await phone.open('LovePortraitIntroduce');
  await goToSheet(phone.page);
}

test('a portrait is bought once, arrives in two stages, is shared and keeps its look', async ({
  phone,
  page,
  sandbox,
}) => {
  await phone.login(customer);
  await press(page, '真爱画像');
  await press(page, '我的报告');
  await see(page, '暂无结果，快去测试吧~');
  await goToSheet(page);

  // With the order held back, the sheet stays in the middle of the payment while the further
  // clicks arrive.
  const release = await holdBack(page, /pay\/place\/order/);
  await press(page, '确认并支付29币');
  // The place is measured once and clicked with the bare mouse. A locator would wait for a button
  // that can be pressed, and so would not show what an impatient finger does.
  const place = (await page.getByText('确认并支付29币').boundingBox())!;
  for (let again = 0; again < 2; again++) {
    await page.waitForTimeout(700);
    await page.mouse.click(place.x, place.y);
  }
  // Every reply says that the picture is still being made, until it is let through.
  await page.route(/love\/image\/detail/, async (route) => {
    // The request still reaches the server; only a finished status, 4, is turned into 3, and other
    // replies pass unchanged.
    const json = await (await route.fetch()).json();
    if (json.content.reportStatus === 4) json.content.reportStatus = 3;
    await route.fulfill({ json });
  });
  const detail = '/lumi-server/love/image/detail';
  // Set before the release, so the report's first query already meets the early stage. It holds
  // until `times: 0` withdraws it below.
  await sandbox.answer({ path: detail, content: { reportStatus: 2 } });
  release();
  await see(page, '真爱降临中...');
  expect(await sandbox.requests('/love/image/create')).toHaveLength(1);
  // The customer starts with 128.5 coins, and 128.5 - 29 = 99.5. A second charge would leave 70.5.
  expect(await coins(sandbox)).toBe(99.5);

  const [bought] = (await sandbox.state(customer)).lovePortraits as object[];
  // Spreading the bought portrait keeps its number and its profile; only the time of payment moves
  // back, which finishes it.
  await sandbox.setState({ phone: customer, lovePortraits: [{ ...bought, paidAt: LONG_AGO }] });
  await sandbox.answer({ path: detail, times: 0 });
  await see(page, '挑战与成长');
  await press(page, '分享');
  await see(page, '真爱画像生成中，请稍等......');
  // Waits for handlers that are still rewriting a reply, then lets the true status through, so the
  // picture can appear.
  await page.unrouteAll({ behavior: 'wait' });
  await expect(page.getByRole('img', { name: 'TA的画像' })).toBeVisible();
  const first = await layout(page);
  // Four on the page, four on the poster.
  expect(first).toHaveLength(8);

  await press(page, '分享');
  await press(page, '微信');
  await press(page, '发送');
  await see(page, '分享成功');

  await page.reload();
  await press(page, '真爱画像');
  await press(page, '我的报告');
  await press(page, '查看');
  // The report is still loading after the reload, so the layout is read repeatedly until it equals
  // the first one.
  await expect.poll(() => layout(page)).toEqual(first);
  // The look was stored at the first sight. A second request would mean that a later reading had
  // arranged the tags anew.
  expect(await sandbox.requests('/love/image/updateTagStyle')).toHaveLength(1);
});

test('a cancelled payment leaves no portrait; an iPhone buys one in its store', async ({
  phone,
  page,
}) => {
  await phone.login(customer);
  await openSheet(phone);
  // WeChat reports a payment cancelled by the person as -2. The answer holds for one call.
  await phone.answer('wxPay', { errCode: -2 }, { times: 1 });
  await page.getByRole('radio', { name: '微信支付' }).click();
  await press(page, '确认并支付¥29');
  await see(page, '支付失败,请重试');

  await phone.set({ os: 'ios', brand: 'iphone' });
  await press(page, '真爱画像');
  await press(page, '我的报告');
  await goToSheet(page);
  // On the iPhone there is no choice of payment, and the price is in yuan.
  await expect(page.getByRole('radio')).toHaveCount(0);
  await press(page, '确认并支付¥29');
  await page.getByRole('dialog', { name: 'App Store' }).getByText('购买', { exact: true }).click();
  await see(page, '挑战与成长');
  await press(page, '返回');
  // A single row is left: had the cancelled attempt produced a portrait, there would be two.
  await expect(button(page, '查看')).toHaveCount(1);
});

/**
 * Each row becomes a test of its own, and its first text completes the title. The third value is
 * what the second sending is refused with; without it the person sees no refusal.
 */
const troubles: [trouble: string, cause: typeof sendTwice, refusal?: string][] = [
  ['got no answer', loseReply],
  ['was sent twice', sendTwice],
  ['was sent twice, and refused the second time,', sendTwice, '订单已支付'],
];
for (const [trouble, cause, refusal] of troubles)
  test(`a portrait whose payment ${trouble} is not paid again`, async ({
    phone,
    page,
    sandbox,
  }) => {
    await phone.login(customer);
    await openSheet(phone);
    // The pattern meets the payment, `pay/order`, but not `pay/place/order`, which creates the
    // order beforehand.
    await cause(page, /pay\/order/, refusal);
    await press(page, '确认并支付29币');
    // After a refusal the person naturally presses again, and this press must find the order paid
    // instead of paying once more.
    if (refusal) {
      await toast(page, refusal);
      await press(page, '确认并支付29币');
    }
    await see(page, '真爱降临中...');
    expect(await coins(sandbox)).toBe(99.5);
  });

test('a portrait whose price was refused is sold once the price is known', async ({
  phone,
  page,
  sandbox,
}) => {
  const price = '/order/queryGoodsByRightType';
  // Refused before the login, so that no early query can fetch the price.
  await sandbox.answer({ path: price, success: false, errorMsg: '系统繁忙' });
  await phone.login(customer);
  await openSheet(phone);
  await sandbox.answer({ path: price, times: 0 });
  // The button carries no known amount yet, hence the pattern. This press makes the page ask for
  // the price again.
  await press(page, /^确认并支付/);
  // A price that has just come buys nothing yet.
  await repeatUntil(page.getByText('真爱降临中...'), () => press(page, '确认并支付29币'));
});

test('a portrait that could not be painted says so, and is looked for again', async ({
  phone,
  page,
  sandbox,
}) => {
  await setPortrait(sandbox, true);
  await phone.login(customer);
  await phone.open('LovePortraitReportDetail', { reportId: 7 });
  await see(page, '挑战与成长');
  await see(page, /画像没有画成/);
  await press(page, '分享');
  await toast(page, '画像没有画成，请重试');
  // Puts a sound portrait under the same number, so 重试 finds it without leaving the report.
  await setPortrait(sandbox);
  await press(page, '重试');
  await expect(page.getByRole('img', { name: 'TA的画像' })).toBeVisible();
});

test('a portrait that was being paid when the application closed is not paid again', async ({
  phone,
  page,
  sandbox,
}) => {
  await phone.login(customer);
  await openSheet(phone);
  await holdBack(page, /pay\/order/, 1);
  await press(page, '确认并支付29币');
  // The coins are gone while the page still waits for its answer. Reloading before that would test
  // a payment that had not happened.
  await expect.poll(() => coins(sandbox)).toBe(99.5);
  await page.reload();
  await openSheet(phone);
  await press(page, '确认并支付29币');
  await toast(page, '支付成功');
  // The second press took up the order that was already paid; a new one would make two.
  expect(await sandbox.requests('/pay/place/order')).toHaveLength(1);
});

test('a logout during a slow creation charges nobody, and the next user cannot read it', async ({
  phone,
  page,
  sandbox,
}) => {
  await setPortrait(sandbox);
  await phone.login(customer);
  await openSheet(phone);
  const release = await holdBack(page, /love\/image\/create/);
  // The wait is set up before the press, because a request sent earlier would go unnoticed.
  const asked = page.waitForRequest(/love\/image\/create/);
  await press(page, '确认并支付29币');
  // The logout begins only when the creation is under way; otherwise there would be no late reply
  // to survive.
  await asked;
  await phone.open('Setting');
  await press(page, '退出账号');
  await see(page, '一键登录');
  const answered = page.waitForResponse(/love\/image\/create/);
  release();
  await answered;

  await phone.login('13800000002');
  await phone.open('LovePortraitReportDetail', { reportId: 7 });
  await see(page, '报告不存在');
  // The creation was answered after the logout, and no order may follow from it.
  expect(await sandbox.requests('/pay/place/order')).toEqual([]);
});

test('a reader of a portrait goes to a counsellor who is live, and comes back', async ({
  phone,
  page,
  sandbox,
  anotherPhone,
}) => {
  await sandbox.still();
  // She has seen the room's guide, and is not invited onto the link.
  for (const path of ['user-guide/check-new', 'micro/upper/pop'])
    await sandbox.answer({ path: `/lumi-live/live/${path}`, content: false });
  const liveId = await sandbox.createLive(counsellor);
  const host = await anotherPhone(counsellor);
  await host.permission('microphone', 'granted');
  await press(host.page, '立即前往');
  await setPortrait(sandbox);
  await phone.login(customer);
  await phone.open('LovePortraitReportDetail', { reportId: 7 });
  // Bound to the card of 青禾, so a room button elsewhere does not match. The locator is looked up
  // anew at each use and therefore still serves after the return.
  const enter = page.getByRole('group', { name: '青禾' }).getByRole('button', { name: '进入房间' });
  await expect(enter).toBeVisible();
  // The offer at the counsellor is absent until her card has been scrolled into view.
  await expect(button(page, '连麦解答')).toHaveCount(0);
  await enter.scrollIntoViewIfNeeded();
  await expect(button(page, '连麦解答')).toBeVisible();

  await enter.click();
  await see(host.page, /小满/);
  await press(page, '离开直播间');
  await press(page, '狠心离开');
  await expect(enter).toBeVisible();
  // The room closes behind the reader's back while her page still shows the button, so the next
  // click meets a room that is over.
  await sandbox.post(counsellor, '/lumi-live/live/closeLive', { liveId });
  await enter.click();
  await see(page, '直播已结束');
});

test('somebody without a profile or coins gets both on the way to a portrait', async ({
  phone,
  page,
  sandbox,
}) => {
  await phone.login('13800000002');
  await phone.open('LovePortraitIntroduce');
  await see(page, '我的报告');
  await press(page, '解锁查看真爱画像');
  await addProfile(page, '小雨');
  await expect(page.getByRole('checkbox', { name: '小雨' })).toBeChecked();
  await press(page, '确定');
  await see(page, '女性');
  await press(page, '女性');
  await press(page, '确认并支付29币');
  await see(page, '余额不足请充值');
  // A short balance has to stop the purchase before a portrait is created on the server.
  expect(await sandbox.requests('/love/image/create')).toEqual([]);
  await recharge(page);
  // At once: the new balance is still on its way.
  await press(page, '确认并支付29币');
  await expect(page.getByRole('img', { name: 'TA的画像' })).toBeVisible();
  await see(page, '小雨 的');
});
