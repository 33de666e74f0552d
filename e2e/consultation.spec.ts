/*
 * Walks through the explore section to its counsellors and its reports on one or two people.
 * Answers and state are set in the sandbox before the step that depends on them, and the page is
 * then checked for what it shows or asks for.
 */
import { button } from './finding';
import { expect, test } from './fixtures';

const customer = '13800000001';

test('somebody to ask: a master, a live room, a chat, and more of them', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await phone.login(customer);
  await page.getByText('探索', { exact: true }).click();
  await expect(page.getByText('24h在线')).toHaveCount(2);
  await expect(page.getByText('近期连麦 1.2w')).toBeAttached();
  // Starts and ends on the explore page: it opens one counsellor, waits for words that belong to
  // that destination, and goes back.
  const ask = async (name: string, shown: string) => {
    await button(page, name).click();
    await expect(page.getByText(shown)).toBeVisible();
    await phone.back();
  };
  await ask('洛川', '说说你的处境');
  await sandbox.answer({ path: '/lumi-live/live/user-guide/check-new', content: false });
  await sandbox.answer({ path: '/lumi-live/live/micro/upper/pop', content: false });
  await ask('子墨', '小满进入了直播间');
  // Going back from the live room brings up a question first. It has to be answered before the
  // next name can be pressed.
  await button(page, '关注并退出').click();
  await ask('青禾', '剩余3条');
  await expect.poll(() => sandbox.requests('/lumi-im/msg/send-greet')).toHaveLength(1);

  // A conversation about a birth chart leads back to this section, which is a page of its own.
  await phone.open('TabNavigator', { screen: 'Explore', params: { tab: 'birthday' } });
  await expect(button(page, '查看生辰历')).toBeVisible();
  await button(page, '更多咨询师').last().click();
  // Two buttons may bear this name, so the one that is also marked as selected is taken.
  await button(page, '技能').and(page.locator('[aria-selected=true]')).click();
  await expect(page.getByRole('checkbox', { checked: true })).toHaveText(['生辰']);
  await expect(button(page, '查看生辰历')).toHaveCount(0);
});

test('a report about two people asks for the second one', async ({ phone, sandbox }) => {
  const { page } = phone;
  const { profiles } = (await sandbox.state(customer)) as { profiles: object[] };
  // Keeps only the first profile and empties the pair. The report about two people then lacks its
  // second person, while the one pressed after it goes straight to its price.
  await sandbox.setState({ phone: customer, profiles: profiles.slice(0, 1), pair: [] });
  await phone.login(customer);
  await page.getByText('探索', { exact: true }).click();
  await page.waitForLoadState('networkidle');
  await phone.open('Sheet', { name: 'RecommendationBanner' });
  await expect(page.getByText('1.1 万人已解锁')).toBeVisible();
  await button(page, '缘分深度解读').click();
  await expect(page.getByText('缘分需要两个人的档案哦!')).toBeVisible();
  await button(page, '晚点再说').click();
  await button(page, '桃花报告').click();
  await expect(button(page, /^立即解锁 ¥12/)).toBeVisible();
});
