/*
 * Follows people through the healing pages: a newcomer is matched with a healer, a customer keeps,
 * shares and deletes cards of what was said, and a counsellor goes live. The page is driven as a
 * person would drive it, while the sandbox delays or refuses answers and the phone decides how
 * saving a picture ends. Card tests start from the same opening helper, and read a poster's words
 * out of its address.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import type { Phone } from './phone';
import { ask, button, sees, text } from './talking';

const [customer, newcomer, counsellor] = ['13800000001', '13800000002', '13800000004'];
const master = { masterId: 12, nickname: '暖暖' };
const worry = '最近工作让我很焦虑';
const END = '- 我是有底线的哦 -';

/**
 * A card is known by the quoted words in its accessible name. The locator is evaluated at each
 * use, so counts follow deletions and loading.
 */
const cards = (page: Page) => page.getByRole('button', { name: /“.+”/ });

async function openCards(phone: Phone, number = customer) {
  await phone.login(number);
  await phone.open('CollectionThings', { master });
  await sees(phone.page, '你说过的事被珍藏');
}

const scrollToEnd = (page: Page) =>
  expect(async () => {
    await cards(page).last().hover();
    await page.mouse.wheel(0, 2000);
    await expect(text(page, END)).toBeVisible({ timeout: 800 });
  }).toPass();

/**
 * The words of a poster are its file name in base64url: '/memory/poster/aGk.svg' is cut to 'aGk'
 * and read as 'hi'.
 */
const posterIn = (address: unknown) =>
  Buffer.from(String(address).replace(/^.*\/|\.svg$/g, ''), 'base64url').toString();

/**
 * Every call presses the button again. The recorded calls include earlier saves, so the last
 * address found is the one that counts.
 */
async function savedPoster(phone: Phone) {
  await button(phone.page, '保存').click();
  const saves = JSON.stringify(await phone.calls('saveImg'));
  return posterIn([...saves.matchAll(/"imageUrl":"(.*?)"/g)].at(-1)?.[1]);
}

test('a newcomer is guided to the healer of their first answer, once', async ({
  phone,
  page,
  sandbox,
}) => {
  await phone.login(newcomer);
  await button(page, '聊愈').click();
  await button(page, '放松心情，开始聊愈').click();
  await button(page, '工作学业，压力很大').click();
  await button(page, '选好了').click();
  await page.getByRole('checkbox', { name: '很难专心' }).click();
  await button(page, '选好了').click();
  await button(page, '会影响一阵子的心情').click();
  await button(page, '帮我理清思路').click();
  await sees(page, '匹配成功!');
  await sees(page, '安澜');
  // Nobody presses this button: the greeting below has to come when the countdown is left alone.
  await expect(page.getByRole('button', { name: /^开始 \(\d\)$/ })).toBeVisible();

  await sees(page, '你好，我是安澜');
  await phone.back();
  await sees(page, '深度咨询');
  expect(await sandbox.requests('/emotion/emotionBanner')).toHaveLength(1);

  await phone.back();
  await button(page, '聊愈').click();
  await sees(page, '深度咨询');
});

test('what was said becomes a card to save, share and delete, and lights a stage', async ({
  phone,
  page,
}) => {
  await phone.login(customer);
  await button(page, '探索').click();
  await text(page, /^聊愈$/).click();
  await text(page, '邀请你分享心情').click();
  await sees(page, '又见面了');
  await ask(page, worry);
  await button(page, '聊愈进度：自我探索').click();

  // Ten cards come first. Deleting one leaves 9, and scrolling to the end brings 23, so there were
  // 24 before.
  await expect(cards(page)).toHaveCount(10);
  await cards(page).first().click();
  await sees(page, '你和暖暖聊了这些。');
  await phone.answer('saveImg', { code: 0 });
  // The poll saves again until the poster holds the words, so a poster that is not ready at the
  // first press does no harm.
  await expect.poll(() => savedPoster(phone)).toContain(worry);
  await sees(page, '保存成功');
  await button(page, '分享').click();
  await expect(page.locator('img[src*="/memory/poster/"]')).toBeAttached();
  await phone.back();

  await button(page, '删除').click();
  await button(page, '确定').click();
  await sees(page, '删除成功');
  await expect(cards(page)).toHaveCount(9);
  await scrollToEnd(page);
  await expect(cards(page)).toHaveCount(23);

  await button(page, '聊愈进度：自我探索').last().click();
  await button(page, '阶段介绍').click({ position: { x: 40, y: 40 } });
  await expect(page.getByRole('img', { name: /已点亮/ })).toHaveCount(4);
  await expect(page.getByRole('img', { name: /未点亮/ })).toHaveCount(1);
});

test('a refusal keeps the card, and a slow poster never serves the next one', async ({
  phone,
  page,
  sandbox,
}) => {
  await openCards(phone);
  const path = '/user/memory/event/poster';
  await sandbox.answer({ path, delay: 2000, times: 1 });
  const slow = page.waitForResponse(`**${path}?eventId=23`);
  await cards(page).first().click();
  await expect(button(page, '保存')).toBeVisible();
  await phone.back();
  await cards(page).nth(1).click();
  // The first card's poster has to arrive while the second card is open; only then does the save
  // below show that it did not take the second one's place.
  await slow;
  await phone.answer('saveImg', { code: 1 });
  expect(await savedPoster(phone)).toContain('看到晚霞');
  await sees(page, '保存失败');

  const errorMsg = '暂时不能删除';
  await sandbox.answer({ path: '/user/memory/event/del', success: false, errorMsg });
  await button(page, '删除').click();
  await button(page, '确定').click();
  await sees(page, errorMsg);
  await expect(button(page, '删除')).toBeVisible();
  await phone.back();
  await expect(cards(page).nth(1)).toContainText('看到晚霞');
});

test('an open card gives way to a page that is opened from outside', async ({ phone, page }) => {
  await openCards(phone);
  await cards(page).first().click();
  await sees(page, '聊了这些。');
  await phone.open('ChatCure');
  await expect(text(page, '聊了这些。')).toBeHidden();
  // This press would not get through if the card still covered the page.
  await page.getByRole('button', { name: /睡不着/ }).click();
  await sees(page, '你好，我是安澜');
});

test('cards that did not come are asked for again, and not called too few', async ({
  phone,
  page,
  sandbox,
}) => {
  const path = '/user/memory/event';
  await sandbox.answer({ path, success: false, content: null });
  await openCards(phone);
  // Waiting for the retry button first makes the next check meaningful: by then the failure is
  // shown, and it must not read as an empty list.
  await expect(button(page, '重试')).toBeVisible();
  await expect(text(page, /你的交流有些少呢/)).toBeHidden();
  await sandbox.answer({ path, times: 0 });
  await button(page, '重试').click();
  await expect(cards(page).first()).toBeVisible();
});

test('nobody sees or deletes the cards of another', async ({ phone, page, sandbox }) => {
  await openCards(phone, newcomer);
  await sees(page, '你的交流有些少呢，试着多说一些吧 (0/10)');
  // Goes past the page and asks the server directly, with the id that belongs to the customer's
  // first card in the poster test.
  await expect(
    sandbox.post(newcomer, '/lumi-server/user/memory/event/del', { eventId: 23 }),
  ).rejects.toThrow('不存在');
});

test('a pull shows a counsellor who has gone live, and leads into the room', async ({
  phone,
  page,
  sandbox,
}) => {
  await sandbox.still();
  await phone.login(customer);
  await button(page, '聊愈').click();
  // Steps from the counsellor's button to its parent, so that only a room button beside that name
  // counts.
  const enter = button(page, '青禾').last().locator('..').getByRole('button', { name: '进入房间' });
  await sees(page, '知予');
  // At the end line the list is complete, so a hidden room button really means that nobody is live
  // there.
  await sees(page, END);
  await expect(enter).toBeHidden();

  const liveId = await sandbox.createLive(counsellor);
  await sandbox.enter(counsellor, liveId);
  await text(page, '邀请你分享心情').hover();
  await page.mouse.down();
  // The six steps send moves in between, which makes this a drag and not a jump.
  await page.mouse.move(180, 480, { steps: 6 });
  await page.mouse.up();
  await enter.click();
  const { userId } = await sandbox.state(customer);
  await expect.poll(async () => JSON.stringify(await sandbox.room(liveId))).toContain(userId);
});
