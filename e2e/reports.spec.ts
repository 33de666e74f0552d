/*
 * Follows reports from the shop through payment to reading, expiry and deletion, and does the same
 * for psychological tests. The helpers at the top locate entries in the report list and the
 * `iframe` in which reports are shown, and carry out steps that several journeys share. Most
 * journeys prepare the server through `sandbox`, act through `phone` and `page`, then compare the
 * recorded orders with what was pressed. Where a reply is held, dropped or lost, that has to be
 * arranged before the press that causes the request.
 */
import type { Page } from '@playwright/test';
import { button, deleteChosen, press, see } from './finding';
import { expect, test } from './fixtures';
import { holdBack, loseReply } from './holdBack';
import type { Sandbox } from './sandbox';

const customer = '13800000001';
const newcomer = '13800000002';
const INFORMATION = '/annual-report/report_purchase_information';

const web = (page: Page) => page.frameLocator('iframe');
const entry = (page: Page, name: string | RegExp) => page.getByRole('article', { name });
const read = (page: Page, name: string) => entry(page, name).getByText('查看报告').click();
const useCoins = (page: Page) => page.getByRole('radio', { name: /璐米币/ }).click();

/**
 * Waits for the sheet's heading first, because the same name can also stand on the page. With
 * several matches, `last()` takes the one that comes latest in the document.
 */
async function pick(page: Page, name: string) {
  await expect(page.getByRole('heading', { name: '选择档案' })).toBeVisible();
  await page.getByText(name, { exact: true }).last().click();
  await press(page, '确定');
}

/**
 * Returns only once the entry has left the list, so a caller can go on with the next entry or
 * check for an empty list.
 */
async function remove(page: Page, name: string) {
  await entry(page, name).getByRole('button', { name: '更多操作' }).click();
  await deleteChosen(page);
  await see(page, '删除成功');
  await expect(entry(page, name)).toHaveCount(0);
}

/** Moves every payment back by the time that writing takes. */
async function finishWriting(sandbox: Sandbox) {
  // The whole list is read, changed and written back, so reports without a payment time stay in it
  // unchanged. A `paidAt` of 10000 becomes 2000.
  const reports = (await sandbox.state(customer)).reports as { paidAt?: number }[];
  for (const report of reports) if (report.paidAt) report.paidAt -= 8000;
  await sandbox.setState({ phone: customer, reports });
}

test('a report is bought once, awaited, read and found again', async ({ phone, page, sandbox }) => {
  await phone.login(customer);
  await phone.permission('notifications', 'granted');
  for (const name of ['我的', '测试与报告', /^\d+年度运势/, /^立即解锁 ¥19.9/])
    await press(page, name);
  await useCoins(page);

  // While the order is held, the payment is still under way, which is the moment when a second
  // click could order again.
  const release = await holdBack(page, /pay\/place\/order/);
  // Starts listening before the click, since a request sent earlier than the listener would be
  // missed.
  const ordered = page.waitForRequest(/pay\/place\/order/);
  const confirm = button(page, /^确认支付 19.9币/);
  await confirm.click();
  await ordered;
  // Sends the event straight to the element, without the checks that `click()` makes, so it
  // arrives even if the button is disabled or covered by now.
  await confirm.dispatchEvent('click');
  release();
  await see(page, '支付成功');
  await press(page, '完成后通知我');
  await see(page, '您已订阅通知，完成后会及时通知您');
  await expect(page.getByText('正在努力生成中')).toHaveCount(0);

  await finishWriting(sandbox);
  await button(page, '查看报告').click();
  await expect(web(page).getByRole('heading', { name: /小满的\d+年度运势/ })).toBeVisible();
  await expect(web(page).getByRole('heading', { name: /^\d+月/ })).toHaveCount(12);
  // Two clicks were sent, and one order may come of them.
  expect(await sandbox.requests('/pay/place/order')).toHaveLength(1);

  await phone.back();
  await press(page, '切换档案：小满');
  await pick(page, '阿川');
  // What was bought for one profile does not count for another: after the switch the report is for
  // sale again.
  await expect(button(page, /^立即解锁/)).toBeVisible();
  await phone.back();
  await expect(entry(page, /小满的\d+年度运势/)).toContainText('有效期至：');
});

test('a newcomer adds a profile, recharges, pays and is told when the report is written', async ({
  phone,
  page,
  sandbox,
}) => {
  await phone.login(newcomer);
  for (const name of ['我的', '测试与报告']) await press(page, name);
  await see(page, '暂时没有报告~');
  await expect(page.getByRole('tab', { name: '心理测试' })).toHaveCount(0);
  for (const name of ['桃花报告', /^立即解锁/]) await press(page, name);
  await page.getByRole('textbox', { name: '昵称' }).fill('小明');
  await page.getByRole('checkbox', { name: '男' }).click();
  await press(page, /^出生日期/);
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click();
  // Waits until the date sheet has gone, because it could otherwise catch the taps that follow.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  for (const name of ['出生地点', '浙江省', '杭州市', '西湖区'])
    await page.getByRole('button', { name }).click();
  // The button now carries the last of the chosen places, which shows that all three levels have
  // been taken in.
  await expect(button(page, /^出生地点/)).toContainText('西湖区');
  await press(page, '确定');
  await expect(page.getByRole('heading', { name: '选择档案' })).toBeVisible();
  await pick(page, '小明');

  await useCoins(page);
  await press(page, /^确认支付 12币/);
  await see(page, '余额不足请充值');
  await press(page, /^立即充值/);
  await page.getByRole('dialog', { name: '微信支付' }).getByText('确认支付').click();
  await see(page, '充值成功');
  // At once, before the new balance has come.
  await press(page, /^确认支付 12币/);
  await phone.refuseNotifications();
  await press(page, '完成后通知我');
  await see(page, '系统设置');
  await press(page, '返回应用');
  // Coming back from the settings prompt without having allowed notifications must not be reported
  // as a subscription.
  await expect(page.getByText('您已订阅通知')).toHaveCount(0);
  // Counted over the whole way from the short balance through the recharge to the second press, so
  // an order sent once too often would show here.
  expect(await sandbox.requests('/pay/place/order')).toHaveLength(2);

  await phone.open('MessageCenter');
  // `finishWriting` is not called in this journey, so the notice has to arrive within the time
  // that the check below waits.
  const notice = page.getByRole('article').filter({ hasText: '小明的桃花报告写好了' });
  await expect(notice).toBeVisible();
  await notice.getByText('查看详情').click();
  await read(page, '小明的桃花报告');
  await expect(web(page).getByRole('heading', { name: '小明的桃花报告' })).toBeVisible();
});

test('an expired report stays closed and can be deleted', async ({ phone, page }) => {
  await phone.login(customer);
  for (const name of ['我的', '测试与报告']) await press(page, name);
  await read(page, '小满的财富报告');
  await see(page, '该报告已过期，不支持查看');
  await remove(page, '小满的财富报告');

  // The sheet leaves the back key to its page.
  await entry(page, '小满的事业报告').getByRole('button', { name: '更多操作' }).click();
  await expect(button(page, '删除')).toBeVisible();
  // One press of the back key has to do both: the sheet is gone, and the page before the list,
  // with its settings button, is in view.
  await phone.back();
  await expect(button(page, '设置')).toBeVisible();
  await expect(button(page, '删除')).toHaveCount(0);
});

test('a dropped load never sells the report of the person before', async ({
  phone,
  page,
  sandbox,
}) => {
  await phone.login(customer);
  await phone.open('BuyReport', { reportType: '3' });
  await press(page, '切换档案：小满');
  // Set while the sheet is open and before the choice, so it is the second person's load that gets
  // lost.
  await sandbox.answer({ path: INFORMATION, drop: true });
  await pick(page, '阿川');
  await see(page, '获取报告失败，请稍后再试');
  await expect(button(page, '切换档案：阿川')).toBeVisible();

  await sandbox.answer({ path: INFORMATION, times: 0 });
  // Listens before the press and for this profile's id, so that the `uuid` read below belongs to
  // the person now shown.
  const loaded = page.waitForResponse(/report_purchase_information.*profileId=2/);
  await press(page, /^立即解锁/);
  const { uuid } = (await (await loaded).json()).content;
  // With nothing loaded for this person, the first press only loads the report. The payment sheet
  // may open on the second press, when there is something to sell.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await press(page, /^立即解锁/);
  await useCoins(page);
  await press(page, /^确认支付/);
  await see(page, '支付成功');
  const [order] = await sandbox.requests('/pay/place/order');
  // The order must carry the identifier from the second person's load, not one kept from the first
  // person.
  expect(order?.body).toMatchObject({ extraParams: { uuid } });
});

test('choosing a profile sells only a report that is not bought', async ({
  phone,
  page,
  sandbox,
}) => {
  const { profiles } = (await sandbox.state(customer)) as { profiles: object[] };
  // With this value on each of the profiles the page has nobody selected and shows the button to
  // add one, so unlocking has to ask for a profile first.
  const nobody = profiles.map((profile) => ({ ...profile, defaultSelection: 2 }));
  const unlockFor = async (name: string) => {
    await sandbox.setState({ phone: customer, profiles: nobody });
    await phone.login(customer);
    await phone.open('BuyReport', { reportType: 2 });
    await expect(button(page, '添加档案')).toBeVisible();
    await press(page, /^立即解锁/);
    await pick(page, name);
  };
  // This person has the report already, so choosing them leads to reading it and opens no payment.
  await unlockFor('小满');
  await expect(button(page, '查看报告')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // Three coins against a price of 12 bring the journey to the recharge. It is set before
  // `unlockFor`, which logs in again.
  await sandbox.setState({ phone: customer, coins: 3 });
  await unlockFor('阿川');
  await useCoins(page);
  await press(page, /^确认支付 12币/);
  await see(page, '余额不足请充值');
  await see(page, '选择充值金额');
});

test('a report whose payment got no answer is not sold again', async ({ phone, page, sandbox }) => {
  await phone.login(customer);
  await phone.open('BuyReport', { reportType: 3 });
  await press(page, /^立即解锁/);
  await useCoins(page);
  // The pattern does not match `/pay/place/order`, so the order is placed as usual and it is the
  // reply to the step after it that is lost.
  await loseReply(page, /pay\/order/);
  // Holds the report's state back as well, so the page cannot learn from it that the payment went
  // through while the presses go on.
  const release = await holdBack(page, /report_purchase_information/);
  // The position is taken once, because the button may be gone or covered later. Clicks at bare
  // coordinates land on whatever is there and do not wait for the button.
  const place = (await button(page, /^确认支付 12币/).boundingBox())!;
  for (let presses = 0; presses < 3; presses++) {
    await page.mouse.click(place.x + 40, place.y + 20);
    // The pause makes these separate attempts, not one quick double tap. Three presses stretch
    // over about 4.5 seconds.
    await page.waitForTimeout(1500);
  }
  await release();
  await see(page, '报告生成中');
  expect(await sandbox.requests('/pay/place/order')).toHaveLength(1);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('an iPhone agrees first and pays in its store', async ({ open, page, sandbox }) => {
  const phone = await open('?os=ios&brand=iphone');
  await phone.login(customer);
  await phone.open('YearReport');
  await press(page, '财富报告');
  await press(page, /^立即解锁/);
  await press(page, /^确认并支付 ￥12/);
  await see(page, '请先同意协议');
  // No choice between ways to pay is offered here, unlike in the journeys that call `useCoins`.
  await expect(page.getByRole('radio')).toHaveCount(0);
  await page.getByRole('checkbox').click();
  await press(page, /^确认并支付/);
  await press(page, '购买');
  await see(page, '支付成功');
  await see(page, '报告生成中');
  expect((await sandbox.requests('/pay/place/order'))[0]?.body).toMatchObject({ payType: '3' });
});

test('a test is taken, and read with a renewed login', async ({ phone, page, sandbox }) => {
  await phone.login(customer);
  await phone.open('RecommendReport', { type: 'test' });
  await press(page, /^你对自己太严格了吗.*免费/);
  await expect(page.getByRole('heading', { name: '测评说明' })).toBeVisible();
  const often = web(page).getByRole('radio', { name: '经常' });
  // `all()` takes what is there at that moment without waiting, so the five answers have to be
  // present first.
  await expect(often).toHaveCount(5);
  for (const answer of await often.all()) await answer.check();
  await web(page).getByRole('button', { name: '提交' }).click();
  await expect(web(page).getByText('太严格了', { exact: true })).toBeVisible();
  await phone.back();
  await expect(button(page, /^你对自己太严格了吗.*已测/)).toBeVisible();

  // Changes the session on the server after the test was taken, so a page that still used the
  // earlier one would send the wrong `sid`.
  await sandbox.setState({ phone: customer, evaluationSession: 'another' });
  await read(page, '你对自己太严格了吗');
  await expect(page.getByRole('heading', { name: '测评结果' })).toBeVisible();
  await expect(web(page).getByText('太严格了', { exact: true })).toBeVisible();
  const [opened] = await sandbox.requests('/exercise-tool/psychology/evaluationReport');
  expect(opened?.query.sid).toBe((await sandbox.state(customer)).evaluationSession);
});

test("a test's result is paid for, and pages without a bar can be left", async ({ open, page }) => {
  const phone = await open('?os=ios&brand=iphone');
  await phone.login(customer);
  await phone.open('RecommendReport');
  await page.getByRole('tab', { name: '心理测试' }).click();
  await read(page, '你在关系里有安全感吗');
  await web(page).getByRole('button', { name: '支付并查看结果' }).click();
  await useCoins(page);
  await press(page, '确认支付');
  await expect(web(page).getByText('偶尔摇晃')).toBeVisible();
  // Those that were true now and then, each with its advice.
  await expect(web(page).getByRole('term')).toHaveText([/^对方回得慢/, /^我不敢说/, /^一吵架/]);
  await expect(web(page).getByRole('definition')).toHaveText([/回复/, /难过/, /吵架/]);
  // Hidden dialogs count as well, so a payment sheet that is merely out of sight would fail here.
  await expect(page.getByRole('dialog', { includeHidden: true })).toHaveCount(0);
  await web(page).getByRole('button', { name: '返回' }).click();

  await press(page, '更多');
  await web(page)
    .getByRole('link', { name: /你敢说/ })
    .click();
  await expect(web(page).getByRole('radiogroup')).toHaveCount(5);
  // These pages bring their own way back inside the frame. The first press leads from the
  // questions to the list of four tests, the next one out of the frame to the app.
  await web(page).getByRole('button', { name: '返回' }).click();
  await expect(web(page).getByRole('link')).toHaveCount(4);
  await web(page).getByRole('button', { name: '返回' }).click();
  await expect(page.getByRole('tab', { name: '心理测试' })).toBeVisible();
});

test("a pair's report is deleted from either list, and is on sale again", async ({
  phone,
  page,
  sandbox,
}) => {
  const { profiles } = await sandbox.state(customer);
  const bought = {
    reportType: 5,
    year: 0,
    uuid: 'pair',
    compositeDetailId: 77,
    profiles,
    paidAt: 1,
  };
  // Each round seeds the report anew, because the round before has deleted it.
  for (const list of ['PurchaseHistory', 'RecommendReport']) {
    await sandbox.setState({ phone: customer, reports: [bought] });
    await phone.login(customer);
    await phone.open(list);
    await read(page, '小满和阿川的缘分报告');
    await see(page, '小满与阿川的相处');
    await phone.back();
    const path = '/astrolabe/composite/del';
    // `times: 1` spends the refusal on the first attempt, so the deletion in `remove` below gets
    // the usual answer.
    await sandbox.answer({ path, success: false, content: null, errorMsg: '系统繁忙', times: 1 });
    await press(page, '更多操作');
    await deleteChosen(page);
    await see(page, '系统繁忙');
    // Registered before the deletion, which makes the app load the default profile again. That
    // reply must then say that the pair is unpaid.
    const reloaded = page.waitForResponse(/profile\/default/);
    await remove(page, '小满和阿川的缘分报告');
    await see(page, list === 'PurchaseHistory' ? '未购买过报告' : '暂时没有报告~');
    expect((await (await reloaded).json()).content).toMatchObject({ paidState: 0 });
    expect(JSON.stringify(await phone.calls('imFetchInfoRespose'))).toContain('deleteImMessage');
  }
});
