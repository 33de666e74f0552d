/*
 * Walks through the app as one customer, takes eight screenshots and sets them side by side in
 * docs/pages.jpg. Each call of take adds a picture with its caption to a shared list, so the order
 * of the walk is the order on the sheet. At the end a separate browser page draws the list in rows
 * of four.
 */
import { pick } from '../cards';
import { press, see } from '../finding';
import { test } from '../fixtures';
import { ask } from '../talking';

const customer = '13800000001';

/**
 * Pictures are embedded as base64, so the sheet loads nothing from outside. Captions enter the
 * markup as they are and must be plain words.
 */
const sheetOf = (shots: { caption: string; picture: Buffer }[]) => `
  <style>
    body { margin: 0; padding: 36px; width: max-content; background: #ECEAF5;
      display: grid; grid-template-columns: repeat(4, 300px); gap: 28px 32px; }
    figure { margin: 0; text-align: center; font: 17px/40px system-ui, sans-serif; color: #212036; }
    img { display: block; width: 300px; border-radius: 26px; box-shadow: 0 8px 24px #21203630; }
  </style>
  ${shots
    .map(
      ({ caption, picture }) => `<figure>
        <img src="data:image/png;base64,${picture.toString('base64')}"><figcaption>${caption}</figcaption>
      </figure>`,
    )
    .join('')}`;

test('eight pages, side by side in docs/pages.jpg', async ({ phone, page, sandbox, browser }) => {
  const shots: Parameters<typeof sheetOf>[0] = [];
  async function take(caption: string) {
    // Pictures arrive and sheets come to rest.
    await page.waitForTimeout(3000);
    shots.push({ caption, picture: await page.screenshot() });
  }
  const section = (name: string) => page.getByRole('tab', { name, exact: true }).click();

  // No guide and no invitation lies over the room.
  for (const path of ['user-guide/check-new', 'micro/upper/pop'])
    await sandbox.answer({ path: `/lumi-live/live/${path}`, content: false });
  await phone.permission('microphone', 'granted');
  await phone.login(customer);
  await see(page, '进入房间');
  await take('The day, and who is live');

  await press(page, '探索');
  await section('星图');
  await take('A chart of the real sky');

  await phone.open('BirthdayCalendar');
  await see(page, '查看生辰历');
  await take('The Chinese birth chart');
  await phone.back();

  await phone.open('TarotSession', { masterId: 117 });
  await see(page, '把心里的事慢慢说给我听');
  await ask(page, '今天我需要留意什么？');
  await press(page, '去抽牌');
  await take('Drawing a card');
  await pick(page, 61);
  await page.getByText('开始解牌', { exact: true }).click();
  await see(page, '获取箴言指引');
  // The list follows the last bubbles for a moment; then back to the card.
  await page.waitForTimeout(3000);
  await page
    .getByText(/^小满，关于/)
    .evaluate((words) => words.scrollIntoView({ block: 'center' }));
  await take('An AI master reads it');

  // Logging in again starts the page anew, which clears away the tarot session before the next
  // pages.
  await phone.login(customer);
  await see(page, '进入房间');
  await phone.open('TalentIndex', { masterUserId: '200004' });
  await see(page, '青禾');
  await take('A counsellor');

  await phone.open('TabNavigator', { screen: 'LiveBroadcast', params: { tab: 'community_list' } });
  await take('The community');

  await press(page, '首页');
  await page.getByText('进入房间').first().click();
  await see(page, '进入了直播间');
  // Gives the room fifteen seconds to fill with life, besides the three that take waits.
  await page.waitForTimeout(15_000);
  await take('A live room');

  // Four columns of 300, three gaps of 32 and two margins of 36 make 1368 pixels; at a scale of
  // 1.5 the picture is 2052 wide.
  const sheet = await browser.newPage({ deviceScaleFactor: 1.5 });
  await sheet.setContent(sheetOf(shots));
  // Shooting the body instead of the page cuts the picture to the sheet, whatever the size of the
  // window.
  await sheet.locator('body').screenshot({ path: 'docs/pages.jpg', quality: 85 });
});
