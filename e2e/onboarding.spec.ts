/*
 * Tests of the dialogs that the app opens over the page by `phone.invoke`: the choice of interest
 * tags and the presentation of coupons. Each test logs the same customer in first and then invokes
 * the dialog by its key. What comes of it is checked in three places: on the page, in the state
 * that `sandbox` holds, and in the analytics calls that `phone` has recorded.
 */
import { press } from './finding';
import { expect, test } from './fixtures';
import type { Phone } from './phone';

const newcomer = '13800000002';

/** The parameters of the analytics events with this name. */
const reports = async (phone: Phone, event: string) =>
  (await phone.calls('RangersAppLogModule.onEventV3'))
    .map(({ params }) => params as [string, object])
    .filter(([name]) => name === event)
    .map(([, params]) => params);

test('a new customer picks what interests them', async ({ phone, sandbox }) => {
  const { page } = phone;
  await phone.login(newcomer);
  // Two bad replies are used up one after the other, each with `times: 1`: first a 502, then a
  // success without content. Both must end at the retry button, and the second retry gets the
  // regular tags. The first reply has to be set before the dialog is invoked, or the dialog would
  // load at once.
  await sandbox.answer({ path: '/lumi-server/interest-tags/query', status: 502, times: 1 });
  await phone.invoke('USER_INTEREST_TAG_SELECTION_POPUP', true);
  const retry = page.getByRole('button', { name: '重试' });
  await retry.waitFor();
  await sandbox.answer({ path: '/lumi-server/interest-tags/query', content: null, times: 1 });
  await retry.click();
  await retry.click();
  const explore = page.getByRole('button', { name: '开始探索' });
  await expect(explore).toBeDisabled();

  // 解梦 is clicked twice and so ends unticked. Of four clicks two tags remain, TAROT and LOVE, in
  // the order of choosing.
  for (const name of ['塔罗牌', '解梦', '恋爱桃花', '解梦'])
    await page.getByRole('checkbox', { name }).click();
  // Set just before the click, because finishing the choice is what brings up the question of a
  // running order.
  await sandbox.answer({ path: '/origin/live-question-pop', content: { popType: 2, liveId: '7' } });
  await explore.click();
  await expect(page.getByText('有正在进行的订单')).toBeVisible();
  await press(page, '不想看了');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(await sandbox.state(newcomer)).toMatchObject({ interestTags: ['TAROT', 'LOVE'] });
  expect(await reports(phone, 'onboarding_explore_click')).toMatchObject([
    { tages: ['TAROT', 'LOVE'] },
  ]);
});

test('who skips the question has no tags, and is not asked again', async ({ phone, sandbox }) => {
  const { page } = phone;
  await phone.login(newcomer);
  // A tag is stored beforehand, so that the empty list at the end proves that skipping clears the
  // tags and doesn't merely leave them alone.
  await sandbox.setState({ phone: newcomer, interestTags: ['LOVE'] });
  await phone.invoke('USER_INTEREST_TAG_SELECTION_POPUP', true);
  await expect(page.getByRole('checkbox', { name: '恋爱桃花', checked: true })).toBeVisible();
  await press(page, '跳过');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // The dialog may close before the server has stored the answer, so the state is polled.
  await expect
    .poll(() => sandbox.state(newcomer))
    .toMatchObject({ interestTags: [], interestTagsDue: false });
});

test('what a user was asked goes away with them', async ({ phone }) => {
  const { page } = phone;
  await phone.login(newcomer);
  await phone.invoke('USER_INTEREST_TAG_SELECTION_POPUP', true);
  await expect(page.getByText('选择感兴趣的标签（可多选）')).toBeVisible();
  // The dialog is still open when the session ends; the login page must come up without it.
  await phone.emit('reLogin', {});
  await page.getByRole('checkbox', { name: '同意协议' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('coupons are presented, and lead to where they count', async ({ phone }) => {
  const { page } = phone;
  await phone.login(newcomer);
  const gift = (title: string, action: string) => ({
    giftUrl: '/pictures/gift/连麦.svg',
    title,
    description: '与任意咨询师连麦',
    prize: 25,
    action,
  });
  const promotion = {
    type: 2,
    typeTitle: '你的券即将过期',
    gifts: [
      gift('连麦体验券', 'cglumiAction://toast?toastInfo=去连麦'),
      gift('提问立减券', 'cglumiAction://toast?toastInfo=去提问'),
    ],
  };
  await phone.invoke('function_key_coupon_promotion', promotion);
  await expect(page.getByText('可在「我的-卡券」查看')).toBeVisible();
  await expect(page.getByText('*本券标价仅代表服务价值，使用无需付费')).toBeVisible();
  // The index counts from 0, so this is the second gift, 提问立减券. Its toast 去提问 tells it from the
  // first one's 去连麦.
  await page.getByRole('button', { name: '去使用' }).nth(1).click();
  await expect(page.getByText('去提问')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // A type other than 2 still shows the coupons, but is reported with an empty page name.
  await phone.invoke('function_key_coupon_promotion', { ...promotion, type: 9 });
  await press(page, '关闭');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(await reports(phone, 'pop_exposure')).toMatchObject([
    { pageName: 'overdue_pop' },
    { pageName: '' },
  ]);
  // `toMatchObject` also compares the length of an array: one use is reported for two exposures,
  // as closing the second dialog counts as none.
  expect(await reports(phone, 'pop_goto_use')).toMatchObject([
    { coupon_type: '提问立减券', enter_from: 'overdue_pop' },
  ]);
});
