/*
 * Two browser tests of the message centre: `phone` plays the app around the page, and `sandbox`
 * sets what the server says. The first follows one list from its first page to its end, then lets
 * a new notice and another session come in while the page is open. The second opens a session
 * directly and goes from its countdown to the matching.
 */
import { button, press, see } from './finding';
import { expect, test } from './fixtures';

const customer = '13800000001';

test('notices page to their end, and a new one lands on top and stays read', async ({
  phone,
  page,
  sandbox,
}) => {
  await phone.refuseNotifications();
  await phone.login(customer);
  await phone.open('MessageCenter');
  await expect(page.getByRole('heading', { name: '消息中心' })).toBeVisible();
  const cards = page.getByRole('article').filter({ hasText: '系统通知' });
  await expect(cards).toHaveCount(20);

  await press(page, '去开启');
  await page.getByRole('button', { name: /^通知/ }).click();
  await press(page, '返回应用');
  await expect(button(page, '去开启')).toHaveCount(0);

  await cards.last().scrollIntoViewIfNeeded();
  // The first load brings 20 cards and the scroll to the last one five more, 20 + 5 = 25.
  await expect(cards).toHaveCount(25);
  await expect(page.getByText('- 我是有底线的哦 -').last()).toBeVisible();
  await sandbox.notice(customer, { title: '刚刚到的通知', content: '它排在最前面。' });
  await expect(cards.first()).toContainText('刚刚到的通知');
  // The test has just scrolled to the end and does not scroll back, so this passes only if the
  // list returns to its top by itself.
  await expect(cards.first()).toBeInViewport();

  // The open page begins anew for another session.
  await phone.emit('touchReceiveNotification', { nim: '1', sessionId: 'activity_notice' });
  await see(page, '七日正念，和自己待一会儿');
  // `cards` matches by the text 系统通知, so zero means that the cards of the former session are gone,
  // not that the page is empty.
  await expect(cards).toHaveCount(0);
  await expect(page.getByRole('heading', { name: '活动通知' })).toBeVisible();
  await phone.back();
  // Four of the community, and 子墨's message.
  await expect(button(page, /^消息[ \d]*$/)).toHaveText('消息5');
});

test('a waiting question counts down in its notice, which opens the matching', async ({
  phone,
  page,
  sandbox,
}) => {
  // The home tab would offer the matching by itself.
  await sandbox.answer({ path: '/origin/live-question-pop', content: { popType: 0 } });
  await phone.login('13800000013');
  await phone.open('MessageCenter', { title: '服务通知', info: { sessionId: 'service_notice' } });
  const countdown = page.getByText(/^剩余 \d\d:\d\d:\d\d$/).first();
  // The argument is read once, before the waiting starts; the assertion then retries until the
  // clock shows something else.
  await expect(countdown).not.toHaveText(await countdown.innerText());
  await countdown.click();
  await see(page, '是否立即匹配咨询师在线解答');
});
