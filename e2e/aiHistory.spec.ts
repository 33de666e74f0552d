/*
 * Walks a customer through the history of AI readings in one long test: paging, saving a picture,
 * sharing a poster, asking again and deleting. The steps build on each other, since each
 * `phone.back()` has to land on the page that the next step expects. The sandbox is told to fail
 * just once, for the poster.
 */
import { button, deleteChosen, press, see } from './finding';
import { expect, test } from './fixtures';

const customer = '13800000001';

test('past AI readings: all pages, a picture to save, a poster, asking again, deleting', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  const cards = page.getByRole('article').filter({ hasText: '再次提问' });
  await phone.login(customer);
  await page.getByText('我的', { exact: true }).click();
  await page.getByText('AI解读').click();
  await expect(cards).toHaveCount(10);
  // Ten cards come at first; bringing the last into view fetches the eleventh.
  await cards.last().scrollIntoViewIfNeeded();
  await expect(cards).toHaveCount(11);
  await expect(page.getByText('- 我是有底线的哦 -').last()).toBeVisible();

  await page.getByText('我和阿川相处要注意什么？').click();
  await expect(page.getByText('阿川', { exact: true }).last()).toBeVisible();
  await press(page, '查看大图');
  await page.getByRole('dialog').locator('img').waitFor();
  // The button is held down for 900 ms, a long press, which brings up 保存图片.
  await page.mouse.click(187, 400, { delay: 900 });
  await press(page, '保存图片');
  await see(page, '保存至相册成功');
  await expect(button(page, '保存图片')).toHaveCount(0);
  await phone.back();

  const poster = '/lumi-server/mini/tarotTabHistoryDetailDraw';
  // One empty answer makes the first 分享 fail, and the second press goes through.
  await sandbox.answer({ path: poster, content: null, times: 1 });
  await press(page, '分享');
  await see(page, '分享失败,请重试');
  await press(page, '分享');
  await see(page, '存到手机');
  await phone.back();
  await expect(page.getByText('存到手机')).toHaveCount(0);
  await phone.back();

  await expect(cards).toHaveCount(10);
  await cards.first().getByRole('button', { name: '再次提问' }).click();
  await expect(page.getByRole('textbox')).toBeVisible();
  await phone.back();

  await cards.first().getByRole('button', { name: '更多' }).click();
  await deleteChosen(page);
  await see(page, '删除成功');
  await expect(cards).toHaveCount(10);
  // There were ten cards before the deletion too, so it is the missing text that shows the right
  // one gone.
  await expect(cards.filter({ hasText: '我和阿川的感情接下来会怎样？' })).toHaveCount(0);

  // The sheet leaves the back key to its page.
  await cards.first().getByRole('button', { name: '更多' }).click();
  await expect(button(page, '删除')).toBeVisible();
  await phone.back();
  await expect(cards).toHaveCount(0);
});
