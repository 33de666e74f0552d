/*
 * Tests the tab 探索: the card of the day, the topics and spreads, the card back, the section 缘分 and
 * links into a section. `openExplore` logs in and waits until 卡牌 is selected, which is where each
 * test begins. Server answers are replaced for a number of calls through the sandbox, and reloads
 * show what outlasts a new start.
 */
import type { Page } from '@playwright/test';
import { button, repeatUntil } from './finding';
import { expect, test } from './fixtures';
import type { Phone } from './phone';

const customer = '13800000001';
const section = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
const card = (page: Page) => button(page, '今日塔罗牌');
/**
 * Milliseconds between pressing and releasing, long enough for the card to take it as a long
 * press.
 */
const longPress = { delay: 800 };

async function openExplore(phone: Phone) {
  await phone.login(customer);
  await phone.page.getByText('探索', { exact: true }).click();
  await expect(section(phone.page, '卡牌')).toHaveAttribute('aria-selected', 'true');
}

test('the card of the day turns over under a long press, is read and shared', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await openExplore(phone);
  await expect(page.getByText('心中默念你的问题...')).toBeVisible();
  // A short tap comes first on purpose. The single draw request counted below shows that only the
  // long press turned the card.
  await card(page).click();
  await card(page).click(longPress);
  await expect(button(page, '分享')).toBeVisible();
  await expect(page.getByText('你可能想问：')).toBeVisible();
  await expect(page.getByText(/^[正逆]位$/)).toBeVisible();
  expect(await sandbox.requests('/mini/dailyCallerDraw')).toHaveLength(1);
  await button(page, '关闭').click();

  await page.reload();
  await page.getByText('探索', { exact: true }).click();
  await expect(button(page, '分享')).toBeVisible();
  // After the reload the card lies open at once, without the prompt to think of a question.
  await expect(page.getByText('心中默念你的问题...')).toBeHidden();
  // One empty picture makes the first share say that it is still being made; the second gets the
  // usual answer and shows the poster.
  await sandbox.answer({ path: '/mini/drawDailyCallerCard', content: '', times: 1 });
  await button(page, '分享').click();
  await expect(page.getByText('分享图片生成中')).toBeVisible();
  await button(page, '分享').click();
  await expect(page.getByText('分享海报')).toBeVisible();
});

test('without a card of the day nothing turns', async ({ phone, sandbox }) => {
  const { page } = phone;
  const path = '/mini/dailyCallerQuery';
  const refusal = '今天的牌还在洗';
  // No `times` is given, so the refusal holds until it is lifted further down with `times: 0`.
  await sandbox.answer({ path, success: false, content: null, errorMsg: refusal });
  await openExplore(phone);
  await repeatUntil(page.getByText(refusal), () => card(page).click(longPress));
  // The prompt is visible already, so checking at once would prove nothing. The pause gives a turn
  // that should not happen the time to show.
  await page.waitForTimeout(2600);
  await expect(page.getByText('心中默念你的问题...')).toBeVisible();
  expect(await sandbox.requests('/mini/dailyCallerDraw')).toHaveLength(0);

  // With the refusal lifted, the same page turns the card without a reload.
  await sandbox.answer({ path, times: 0 });
  await card(page).click(longPress);
  await expect(page.getByText('你可能想问：')).toBeVisible();
});

test('the card keeps its details to itself when the user has gone on', async ({ phone }) => {
  const { page } = phone;
  await openExplore(phone);
  await card(page).click(longPress);
  // On a busy machine a tap would come after the details.
  await phone.open('TarotCardBack');
  await expect(page.getByText('选择卡背')).toBeVisible();
  // Waits past the moment when the details would open, because `toBeHidden` passes as soon as they
  // are not there.
  await page.waitForTimeout(2600);
  await expect(page.getByText('你可能想问：')).toBeHidden();
});

test('topics and spreads are there again after another section', async ({ phone, sandbox }) => {
  const { page } = phone;
  // Only the first request for topics fails, so the built-in ones show 64.7 at first and the
  // server's 15.0 appear after the change of section.
  await sandbox.answer({ path: '/mini/hotTopicV2', success: false, times: 1 });
  await openExplore(phone);
  // Built in, and without a master to talk to.
  await page.getByText('恋爱指数').click();
  await expect(page.getByText('操作太快了，请重试')).toBeVisible();
  await expect(page.getByText('64.7 万+人测过')).toBeVisible();

  for (const name of ['星图', '卡牌']) await section(page, name).click();
  // Looks at visible matches only, as the same text may also stand in a part of the page that is
  // hidden.
  for (const text of ['初阶牌阵', '高阶牌阵', '- 我是有底线的哦 -'])
    await expect(page.getByText(text).filter({ visible: true })).toBeVisible();
  await expect(page.getByText('15.0 万+人测过')).toBeVisible();
  const asked = await sandbox.requests('/tarot/spread/list');
  expect(asked.map(({ query }) => query)).toContainEqual({ spreadType: '2', isNightMode: '0' });
});

test('a chosen card back shows at once, and after a new start', async ({ phone }) => {
  const { page } = phone;
  // A locator is looked up anew at each use, so this one serves both before and after the reload.
  const back = card(page).locator('img[src*="card-back/5."]');
  await openExplore(phone);
  await button(page, '卡背').click();
  const choice = page.getByRole('radio', { name: '卡背 5' });
  await choice.click();
  await expect(choice).toBeChecked();
  await button(page, '返回').click();
  await expect(back).toBeVisible();

  await page.reload();
  await page.getByText('探索', { exact: true }).click();
  await expect(back).toBeVisible();
});

test('缘分 asks for the profiles that are missing', async ({ phone, sandbox }) => {
  const { page } = phone;
  const { profiles } = (await sandbox.state(customer)) as { profiles: object[] };
  // Copies the second profile under its own id and name, so that there is more than one partner to
  // choose from.
  const third = { ...profiles[1], id: 3, nickname: '知夏' };
  // Sets the customer's profiles before the login that loads them, and clears the pair so that no
  // earlier choice answers for the user.
  const startWith = async (...all: object[]) => {
    await sandbox.setState({ phone: customer, profiles: all, pair: [] });
    await openExplore(phone);
    await expect.poll(() => sandbox.requests('/astrolabe/profilesList')).not.toHaveLength(0);
    // The request being logged doesn't mean that the page has taken in the answer, hence the short
    // pause before 缘分 is opened.
    await page.waitForTimeout(500);
    await section(page, '缘分').click();
  };

  // No profile leads to the editor, a single one to a hint that can be put off, and three to a
  // choice of the partner.
  await startWith();
  await expect(page.getByRole('heading', { name: '编辑档案' })).toBeVisible();

  await startWith(profiles[0]!);
  await expect(page.getByText('缘分需要两个人的档案哦!')).toBeVisible();
  await button(page, '晚点再说').click();
  await expect(section(page, '卡牌')).toHaveAttribute('aria-selected', 'true');

  await startWith(...profiles, third);
  await page.getByText('知夏').click();
  await button(page, '确定').click();
  await expect(section(page, '缘分')).toHaveAttribute('aria-selected', 'true');
  // Hidden elements count as well, so a second copy of the tab left underneath would be noticed.
  await expect(page.getByRole('tablist', { includeHidden: true })).toHaveCount(1);
});

test('a link to a section counts at once, and once', async ({ phone }) => {
  const { page } = phone;
  await openExplore(phone);
  const open = (tab: string) =>
    phone.open('TabNavigator', { screen: 'Explore', params: { tab, subTab: 'single' } });
  await open('astrolabe');
  await expect(section(page, '星图')).toHaveAttribute('aria-selected', 'true');

  await section(page, '卡牌').click();
  // Leaving and returning must not apply the old link again: 卡牌, chosen by hand, stays. Opening
  // the same link once more does count.
  for (const tab of ['首页', '探索']) await page.getByText(tab, { exact: true }).click();
  await expect(section(page, '卡牌')).toHaveAttribute('aria-selected', 'true');
  await open('astrolabe');
  await expect(section(page, '星图')).toHaveAttribute('aria-selected', 'true');
});
