/*
 * Follows a tarot spread from its details into a reading, and checks likes, bookmarks and the
 * choice of another spread. Replies that the sandbox delays or refuses show whether the page keeps
 * its counts right meanwhile. The spread is opened by tapping in one test and by route in the
 * others.
 */
import { expect, test } from './fixtures';

const customer = '13800000001';

test('a spread keeps its like and bookmark, and a listed question is asked with it', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  // `exact` matters: 点赞 is also part of 取消点赞, so a loose name would find the button in both
  // states.
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const openSpread = () => page.getByRole('button', { name: /^单牌阵/ }).click();
  await phone.login(customer);
  await page.getByText('探索', { exact: true }).click();
  await openSpread();
  await expect(page.getByText('牌阵详情')).toBeVisible();
  await expect(button('点赞')).toHaveText('6480');

  // The like is pressed twice and answered last: it counts once, and leaves the bookmark alone.
  await sandbox.answer({ path: '/tarot/spread/likes', delay: 2000, times: 1 });
  await button('点赞').dblclick();
  await button('收藏').click();
  await expect(button('取消点赞')).toHaveText('6481');
  await expect(button('取消收藏')).toHaveText('2593');

  // Opening the page anew shows that the counts outlast it: 6481 is one like more than the 6480 at
  // first, not two.
  await phone.back();
  await expect(page.getByText('牌阵详情')).toBeHidden();
  await openSpread();
  await expect(button('取消点赞')).toHaveText('6481');
  await expect(button('取消收藏')).toHaveText('2593');

  await button('近期我该把力气放在哪里？').click();
  await expect(page.getByText(/你选了单牌阵/)).toBeVisible();
  await expect(page.getByText(/这次我们用单牌阵/)).toBeVisible();
  await expect(page.getByText('去抽牌', { exact: true })).toBeVisible();
  await expect(page.getByText('换个牌阵')).toHaveCount(0);
});

test('a refusal changes nothing, and without the details no reading starts', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await phone.login(customer);
  await phone.open('CardArrayDetail', { spreadId: 1 });
  await sandbox.answer({ path: '/tarot/spread/collection', errorMsg: '稍后再试', times: 1 });
  const bookmark = page.getByRole('button', { name: '取消收藏' });
  // The wait is set up together with the tap, so a quick reply isn't missed, and the refusal has
  // arrived before the test goes on.
  await Promise.all([page.waitForResponse(/spread\/collection/), bookmark.click()]);
  await page.getByRole('button', { name: '点赞' }).click();
  await expect(page.getByRole('button', { name: '取消点赞' })).toBeVisible();
  // The like that went through in between did not disturb the refused bookmark, which is still set
  // and still counts 3686.
  await expect(bookmark).toHaveText('3686');

  await phone.open('CardArrayDetail', { spreadId: 999 });
  await expect(page.getByText('大家都在问：')).toBeHidden();
  await page.getByRole('button', { name: '立即使用' }).click();
  await expect(page.getByText('操作太快了，请重试')).toBeVisible();
});

test('the sheet of spreads stays until one is chosen that the master can read', async ({
  phone,
}) => {
  const { page } = phone;
  await phone.login(customer);
  await phone.open('TarotSession', { masterId: 117, tarotTabEnterQuestion: '我的感情会顺利吗' });
  await page.getByText('换个牌阵').click();
  const title = page.getByText('选择牌阵', { exact: true });
  await expect(title).toBeVisible();
  // Neither going back nor a tap outside may close the sheet; if one did, the spread tapped next
  // would not be found.
  await phone.back();
  await page.mouse.click(180, 70);
  // This spread is beyond the master, so the refusal leaves the sheet open and the simpler one can
  // be chosen from it.
  await page.getByRole('button', { name: /^时间之流牌阵/ }).click();
  await expect(page.getByText('初阶卡牌师不支持高阶牌阵的解读')).toBeVisible();
  await page.getByRole('button', { name: '单牌阵', exact: true }).click();
  await expect(title).toBeHidden();
  await expect(page.getByText(/这次我们用单牌阵/)).toBeVisible();
});
