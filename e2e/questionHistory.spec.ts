/*
 * Checks the list of a customer's questions: paging, deleting, complaining, reloading and the live
 * updates of single rows. Most of it is about order, since a reply can be held, lost or made to
 * fail while the list changes in another way. The recorded requests to the list show which page
 * was asked for and how often, and the rows show what the page made of the replies. A prepared
 * failure has to be in place before the scroll, pull or return that triggers the request.
 */
import type { Page } from '@playwright/test';
import { button, deleteChosen, press, see, toast } from './finding';
import { expect, test } from './fixtures';
import { holdBack, loseReply } from './holdBack';

const customer = '13800000001';
const listPath = '/live-question/list-v2';

/**
 * An article counts as a question when it carries one of the two actions, which keeps other
 * articles out of the counts.
 */
const rows = (page: Page) => page.getByRole('article').filter({ hasText: /去查看|匹配直播咨询师/ });
const row = (page: Page, text: string) => rows(page).filter({ hasText: text });
/**
 * Bringing the last row into view makes the list ask for its next page.
 */
const toEnd = (page: Page) => rows(page).last().scrollIntoViewIfNeeded();

async function pullDown(page: Page) {
  // The list must be at its top, or the drag would scroll it instead of reloading. The drag covers
  // 280 pixels in six steps.
  await rows(page).first().scrollIntoViewIfNeeded();
  await page.mouse.move(8, 200);
  await page.mouse.down();
  await page.mouse.move(8, 480, { steps: 6 });
  await page.mouse.up();
}

async function remove(page: Page, text: string) {
  await row(page, text).getByRole('button', { name: '更多' }).click();
  await deleteChosen(page);
}

test('a customer pages through the questions, complains of one and deletes another', async ({
  phone,
  page,
  sandbox,
}) => {
  await sandbox.still();
  await sandbox.question({ phone: customer, content: '刚刚问出去的问题' });
  await phone.login(customer);
  await press(page, '我的');
  await press(page, '提问');
  await press(page, '正在分配咨询师');
  await see(page, '待分配咨询师');
  await remove(page, '刚刚问出去的问题');
  // A question that is still waiting for a counsellor cannot be deleted, and its row must stay.
  await see(page, '删除失败，提问未完成');
  await expect(row(page, '留在现在的公司')).toContainText('3位咨询师已解答');

  // Makes the next page fail once, so that pressing the error line loads it.
  await sandbox.answer({ path: listPath, status: 500, times: 1 });
  await toEnd(page);
  await press(page, '加载失败，点击重试');
  await expect(rows(page)).toHaveCount(13);
  // The closing line need not be in view, so its presence in the document is enough.
  await expect(page.getByText('- 我是有底线的哦 -').last()).toBeAttached();

  await row(page, '已退款').getByRole('button', { name: '去查看' }).click();
  await see(page, '24小时内未解答，已退还璐米币');
  await page.getByText('投诉咨询师').click();
  await page.getByText('长时间不回复').click();
  await page.getByRole('textbox').fill('等了一整天也没有回复。');
  await press(page, /^提交/);
  await expect
    .poll(async () => (await sandbox.state(customer)).complaints)
    .toMatchObject([{ masterUserId: '200026' }]);
  await expect(page.getByText('长时间不回复')).toHaveCount(0);
  await phone.back();

  await remove(page, '留在现在的公司');
  await see(page, '删除成功');
  await expect(row(page, '刚刚问出去的问题')).toBeVisible();
  await expect(row(page, '留在现在的公司')).toHaveCount(0);
});

test('a failed reload keeps the cursor, and a deletion outlasts a reload under way', async ({
  phone,
  page,
  sandbox,
}) => {
  const asked = async () => (await sandbox.requests(listPath)).map(({ body }) => body);
  await phone.login(customer);
  await phone.open('QuestionHistory');
  await row(page, '和阿川').click();
  await see(page, '咨询师解答');
  await sandbox.answer({ path: listPath, status: 500, times: 1 });
  await phone.back();
  await toast(page, '网络请求失败，请稍后再试。');
  await toEnd(page);
  // An empty object matches any body, so only the third request is checked. It asks for page 2
  // after the last id of the first load, which the failed reload must not have reset.
  await expect.poll(asked).toMatchObject([{}, {}, { pageNo: 2, lastId: 110 }]);

  const release = await holdBack(page, /list-v2/, 1);
  await pullDown(page);
  // The reload has reached the sandbox before the deletion, so its held reply still contains the
  // deleted question.
  await expect.poll(asked).toHaveLength(4);
  await remove(page, '再去读书');
  await toast(page, '删除成功');
  // The list that comes after a deletion would hide what the held one brings back.
  await sandbox.answer({ path: listPath, status: 500, times: 1 });
  await release();
  await toast(page, '网络请求失败，请稍后再试。');
  await expect(row(page, '和阿川')).toBeVisible();
  // The older list has arrived by now and must not bring the deleted row back.
  await expect(row(page, '再去读书')).toHaveCount(0);

  // The deletion is carried out but its reply is lost; the row has to go all the same.
  await loseReply(page, /live-question\/delete/);
  await remove(page, '和阿川');
  await expect(row(page, '和阿川')).toHaveCount(0);
  // Guards the check before it, which an empty list would also pass.
  await expect(rows(page)).not.toHaveCount(0);
});

test('an answer shows as soon as it is announced, also while an older list is on its way', async ({
  phone,
  page,
  sandbox,
}) => {
  await sandbox.still();
  const content = '这周该不该约他见面？';
  await sandbox.question({ phone: customer, counsellorId: '200010', content });
  await phone.login(customer);
  const release = await holdBack(page, /list-v2/, 1);
  // The list is requested before the answer exists, so the held reply is known to be out of date.
  await Promise.all([page.waitForRequest(/list-v2/), phone.open('QuestionHistory')]);
  await sandbox.setWorld({ played: true, orderWaits: { playedStart: 0, playedWriting: 0 } });
  await expect(page.locator('.system-banner')).toContainText('[解答]');
  // The older list arrives after the announcement and must not overwrite the answer.
  await release();
  await expect(row(page, content)).toContainText('子墨已解答');
});

test('a question that waits for a live answer counts down, and turns plain in place', async ({
  phone,
  page,
  sandbox,
}) => {
  const asker = '13800000013';
  await sandbox.still();
  await sandbox.answer({ path: '/origin/live-question-pop', content: { popType: 0 } });
  // Ten minutes ahead, so the countdown reads 00:10 or, a moment later, 00:09.
  const liveAskTimestamp = Date.now() + 600_000;
  await sandbox.question({
    phone: asker,
    questionType: 4,
    content: '快到时间了',
    liveAskTimestamp,
  });
  // Installed before the page starts its timers, so that they can be moved forward below.
  await page.clock.install();
  await phone.login(asker);
  await phone.open('QuestionHistory');
  await expect(row(page, '快到时间了')).toContainText(/直播匹配仅剩 00:(09|10):\d\d/);
  // One second past the ten minutes, enough to end the countdown.
  await page.clock.fastForward('10:01');
  await expect(row(page, '快到时间了')).toContainText('去查看');
  await expect(button(page, '匹配直播咨询师')).toHaveCount(4);
  // Still the one request from the opening: the row changed by the clock, not by a reload.
  expect(await sandbox.requests(listPath)).toHaveLength(1);

  await button(page, '匹配直播咨询师').first().click();
  await see(page, '是否立即匹配咨询师在线解答？');
});
