/*
 * Tests the page where cards are drawn. `openDraw` hands it a hand settled beforehand and a
 * callback that notes each answer in `window.answers`, and the tests pick by number and then read
 * those notes through `answers`. They cover the order of the hand, leaving and coming back, an
 * unknown spread, and the shuffle on an iPhone.
 */
import type { Locator, Page } from '@playwright/test';
import { pick } from './cards';
import { expect, test } from './fixtures';
import type { Phone } from './phone';

const customer = '13800000001';

interface Draw {
  /** Names and picture files of the cards. */
  hand: [name: string, src: string][];
  /**
   * Spread last into the route's parameters, so an entry here replaces a default of the same name.
   */
  params?: object;
}

/**
 * The digits before the underscore become the card's number: `parseInt` stops there, so `110_…`
 * gives 110.
 */
const hand: Draw['hand'] = [
  ['正位愚者', '1_%E6%AD%A3%E4%BD%8D%E6%84%9A%E8%80%85.PNG'],
  ['逆位权杖十', `110_${encodeURIComponent('逆位权杖十')}.PNG`],
  ['正位正义', `12_${encodeURIComponent('正位正义')}.PNG`],
];

/** Opens the draw as another page would, and keeps what it answers in `answers`. */
async function openDraw({ page }: Phone, { hand, params = {} }: Draw) {
  await page.getByText('我的', { exact: true }).waitFor();
  // The function runs in the browser and receives copies of its arguments. A callback can't be
  // passed in that way, so `resolveCard` is made inside.
  await page.evaluate(
    ([cards, params]) => {
      const answers: unknown[] = [];
      // Every opening starts a new list, so answers to an earlier draw are not counted again.
      Object.assign(window, { answers });
      window.phone.open('Card', {
        selectCardList: cards.map(([name, src]) => ({
          number: Number.parseInt(src, 10),
          name,
          src,
        })),
        resolveCard: (drawn?: unknown[]) => answers.push(drawn?.length ?? 'no hand'),
        ...params,
      });
    },
    [hand, params] as const,
  );
}

const answers = (page: Page) =>
  page.evaluate(() => (window as unknown as { answers: unknown[] }).answers);

const picture = (slot: Locator) => slot.locator('img').getAttribute('src');

test('whichever cards are picked, the hand lies down in its order and leads on once', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await phone.login(customer);
  await openDraw(phone, { hand, params: { masterId: 7, residueTimes: 2 } });
  await expect(page.getByText('左右滑动并根据你的直觉选择，单击即可选中')).toBeVisible();
  const [asked] = await sandbox.requests('/lumi-server/mini/queryCardInfo');
  // The server is asked for bare names: 正位 or 逆位 is cut off, and 权杖十 becomes 权杖10.
  expect(asked?.body).toEqual({ nameList: ['愚者', '权杖10', '正义'] });

  // Drags the cards 140 pixels to the left, in ten moves so that the page sees a swipe and not a
  // jump.
  await page.mouse.move(300, 760);
  await page.mouse.down();
  await page.mouse.move(160, 760, { steps: 10 });
  await page.mouse.up();
  for (const number of [64, 62, 63]) await pick(page, number);

  await expect(page.getByText('卡牌师已接收您所选卡牌的信息和能量')).toBeVisible();
  await expect(page.getByText('剩余次数：2')).toBeVisible();
  // The numbers picked have no bearing on the result: the first place shows the first card of the
  // hand, and so on.
  for (const [index, name] of ['过去', '现在', '未来'].entries())
    expect(await picture(page.getByRole('button', { name }))).toContain(hand[index]![1]);

  await page.getByRole('button', { name: '现在' }).click();
  await expect(page.getByText('逆位含义')).toBeVisible();
  await expect(page.getByText('正位含义')).toBeHidden();
  await page.getByRole('button', { name: '关闭' }).click();
  await expect(page.getByText('逆位含义')).toBeHidden();

  await phone.back();
  expect(await answers(page)).toEqual([]);
  // The same master's draw is opened again and goes straight to the laid-out cards, with none left
  // to pick.
  await openDraw(phone, { hand, params: { masterId: 7 } });
  await expect(page.getByText('点击下方按钮开始解牌吧！')).toBeVisible();
  await expect(page.getByText('61', { exact: true })).toBeHidden();
  await page.getByText('开始解牌', { exact: true }).dblclick();
  await expect(page.getByText('三牌阵')).toBeHidden();
  // The double click gives one answer, and it comes without cards because this hand had been drawn
  // before.
  expect(await answers(page)).toEqual(['no hand']);
});

test('a spread nobody knows ends with the last card of the hand, which a question takes along', async ({
  phone,
}) => {
  const { page } = phone;
  await phone.login(customer);
  await openDraw(phone, {
    hand: hand.slice(0, 2),
    params: { mode: 'masterAsk', selectCardType: '新来的牌阵' },
  });
  for (const number of [60, 62]) await pick(page, number);
  const confirm = page.getByRole('button', { name: '确定' });
  await confirm.click();
  await confirm.click();
  // In this mode each press of 确定 answers again, both times with the two cards.
  expect(await answers(page)).toEqual([2, 2]);
  await expect(page.getByRole('button', { name: '未来' })).toContainText('3');
});

test('an iPhone shuffles first, until it is told to stop', async ({ open }) => {
  const phone = await open('?os=ios&brand=iphone');
  const { page } = phone;
  await phone.login(customer);
  await openDraw(phone, { hand });
  await page.getByText('停止洗牌').click();
  await expect(page.getByText('停止洗牌')).toBeHidden();
  await pick(page, 61);
  await expect(page.getByRole('button', { name: '过去' }).locator('img')).toBeVisible();
});
