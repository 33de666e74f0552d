/*
 * Checks that the application brings itself up to date when it comes into sight again, after a
 * night away or after a start whose requests were dropped. The prepared answers give the old or
 * missing state first; then they are changed, and going away and back or switching tabs must fetch
 * the new one.
 */
import { button, see } from './finding';
import { expect, test } from './fixtures';
import { goAwayAndBack } from './goAwayAndBack';

const customer = '13800000001';

test.beforeEach(({ sandbox }) => sandbox.setWorld({ splashAd: null }));

test('an application that is taken up next morning shows the new day', async ({
  phone,
  page,
  sandbox,
}) => {
  const CHECK_IN = '/daily/sign/record';
  await sandbox.answer({ path: CHECK_IN, content: { consecutiveDays: 1, signInStatus: true } });
  await phone.login(customer);
  await button(page, '我的').click();
  await see(page, '已签到');
  await see(page, '在澄观璐米的第101天');
  await button(page, '探索').click();
  await button(page, '今日塔罗牌').click({ delay: 800 });
  await see(page, '你可能想问：');
  await button(page, '关闭').click();
  await expect(button(page, '分享')).toBeVisible();

  // This moves the clock of the page alone. The day count comes from joinedAt on the server, which
  // is therefore set back by the same 24 hours below: day 101 becomes 102.
  await page.clock.setFixedTime(Date.now() + 24 * 3_600_000);
  await sandbox.answer({ path: CHECK_IN, content: { consecutiveDays: 1, signInStatus: false } });
  await sandbox.answer({
    path: '/mini/dailyCallerQuery',
    content: { cardName: '正位愚者', open: false },
  });
  const { joinedAt } = await sandbox.state(customer);
  await sandbox.setState({ phone: customer, joinedAt: Number(joinedAt) - 24 * 3_600_000 });
  await goAwayAndBack(page);
  await see(page, '心中默念你的问题...');
  await button(page, '我的').click();
  await see(page, '签到');
  // The text sought above is also part of this one, so its being seen is not proof enough.
  await expect(page.getByText('已签到')).toBeHidden();
  await see(page, '在澄观璐米的第102天');
});

test('what a start without a connection has missed is there at the next sight', async ({
  phone,
  page,
  sandbox,
}) => {
  const missed = [
    '/mini/recommend',
    '/live-question/homepage/question',
    '/mini/hotTopicV2',
    '/mini/queryHomePageV2',
  ];
  for (const path of missed) await sandbox.answer({ path, drop: true });
  await phone.login(customer);
  await see(page, '快速提问');
  // The request must have gone out and been missed before the answers are restored.
  await expect.poll(() => sandbox.requests('/live-question/homepage/question')).not.toEqual([]);
  await button(page, '探索').click();
  await see(page, '恋爱指数');
  await expect(button(page, '推荐 1')).toHaveCount(0);
  await button(page, '我的').click();
  await see(page, '更多服务');
  await expect(page.getByText('小满')).toBeHidden();

  for (const path of missed) await sandbox.answer({ path, times: 0 });
  await button(page, '探索').click();
  await button(page, '我的').click();
  await see(page, '小满');
  await button(page, '首页').click();
  await expect(button(page, '推荐 1').first()).toBeVisible();
  await button(page, '探索').click();
  await page.getByText('恋爱指数').click();
  await see(page, /^剩余/);
});
