/*
 * Tests of the customer's orders and coupons, both reached from 我的, where `beforeEach` leaves the
 * page. The first test rates two orders of different kinds, running into the form's refusals on
 * the way, and at the end compares what reached the server. The second shows which coupons can be
 * pressed.
 */
import type { Page } from '@playwright/test';
import { button, press, see } from './finding';
import { expect, test } from './fixtures';
import { loseReply } from './holdBack';

const customer = '13800000001';
const RATE = '/lumi-master/consultant/addEvaluate';

/** The button on the card with this description. */
const rate = (page: Page, order: string) =>
  page.getByText(order).locator('../..').getByRole('button', { name: '去评价' });
/**
 * The name has to match exactly, because "5星" is also part of "3.5星".
 */
const stars = (page: Page, count: number) =>
  page.getByRole('radio', { name: `${count}星`, exact: true }).click();
const tag = (page: Page, name: string) => page.getByRole('checkbox', { name });

test.beforeEach(async ({ phone, page, sandbox }) => {
  // The world is set before the login, which loads the page that depends on it.
  await sandbox.setWorld({ splashAd: null, played: false });
  await phone.login(customer);
  await press(page, '我的');
});

test('a link and a product are rated from the orders', async ({ page, sandbox }) => {
  const [link, product] = ['与青禾连麦 03分05秒', '年度事业星图详解'];
  await press(page, /订单$/);
  await rate(page, link).scrollIntoViewIfNeeded();
  await loseReply(page, /EvaluateTagList/);
  await rate(page, link).click();
  await see(page, '15.5璐米币');
  await tag(page, '分析透彻').click();
  // Below four stars the praise is no longer chosen.
  await stars(page, 3.5);
  await press(page, '提交评价');
  await see(page, '请至少选择一个投诉问题');
  await tag(page, '内容笼统').click();
  await tag(page, '匿名提交评价').click();
  // A double click must send one rating, which the count of requests at the end confirms.
  await button(page, '提交评价').dblclick();
  await see(page, '评价成功');
  await expect(button(page, '提交评价')).toHaveCount(0);
  await expect(page.getByText(link)).toBeVisible();
  await expect(rate(page, link)).toHaveCount(0);

  await rate(page, product).click();
  await press(page, '提交评价');
  await see(page, '请先选择评分');
  await stars(page, 5);
  // The score is given by now, so it is the text that holds this attempt back.
  await page.getByPlaceholder('请填写理由').fill('赌博');
  await press(page, '提交评价');
  await see(page, '内容包含违规词汇，请修改后再提交');
  await page.getByPlaceholder('请填写理由').fill('讲得很清楚');
  await press(page, '提交评价');
  await expect(button(page, '提交评价')).toHaveCount(0);
  await expect(rate(page, product)).toHaveCount(0);

  // Two entries for all the presses above: the refused attempts and the second half of the double
  // click sent nothing. `anonymousState` is 1 for the ticked box and 2 for the one left alone. The
  // link is named by its `liveMicrophoneId`, the product's rating by the counsellor.
  expect((await sandbox.requests(RATE)).map(({ body }) => body)).toMatchObject([
    { score: 3.5, evaluationTags: ['内容笼统'], anonymousState: 1, liveMicrophoneId: 4 },
    { score: 5, evaluationContent: '讲得很清楚', anonymousState: 2, counselorUserId: '200003' },
  ]);
});

test('only a usable coupon leads to the live rooms', async ({ page }) => {
  await press(page, '1 卡券');
  await expect(button(page, /已使用$/)).toBeDisabled();
  await expect(button(page, /已过期$/)).toBeDisabled();
  await press(page, /可使用$/);
  await expect(button(page, '搜索')).toBeVisible();
});
