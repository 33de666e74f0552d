import { expect, type Page } from '@playwright/test';
import { pick } from './cards';
import { arrive, buyCoins, goBack, look, makeProfile } from './day';
import { button, press, see } from './finding';

// What the days with two phones share: the customer's way to a question, and the private chat.

export const NICKNAME = '阿洛';
export const QUESTION = '收到了外地的offer，要不要换一座城市？';
export const QUESTION_PRICE = 18;

/** From an empty browser to the tab 我的, with a profile and coins. */
export async function settleIn(page: Page) {
  await arrive(page, '13800000002');
  await makeProfile(page, NICKNAME);
  await press(page, '回到首页');
  await buyCoins(page, 68);
}

/** From any tab to the list of one's questions: three cards, for whichever counsellor takes them. */
export async function askAnyCounsellor(page: Page) {
  for (const name of ['首页', '快速提问']) await press(page, name);
  await page.getByRole('radio', { name: '卡牌' }).click();
  await page.getByRole('textbox', { name: '输入问题' }).fill(QUESTION);
  await look(page, 'question');
  await press(page, '确定');
  for (const number of [64, 62, 63]) await pick(page, number);
  await expect(button(page, '确定')).toHaveCount(1);
  await press(page, '确定');
  await see(page, '选择咨询师类型');
  await look(page, 'question-order');
  await press(page, '立即提问');
  await page.getByRole('radio', { name: /^1位咨询师/ }).click();
  await look(page, 'question-payment');
  await press(page, `支付 ¥${QUESTION_PRICE}`);
  await expect(page.getByRole('heading', { name: '提问列表' })).toBeVisible();
}

export const chat = (page: Page) => page.getByTestId('InstantP2PMessagingView');

export const said = (page: Page, text: string) => chat(page).getByRole('log').getByText(text);

/** From any tab. */
export async function openChat(page: Page, name: string) {
  await press(page, /^消息[ \d]*$/);
  const row = page
    .getByTestId(/^InstantMessagingView/)
    .getByRole('button', { name: new RegExp(`^${name}`) });
  await expect(row).toBeVisible();
  await look(page, 'messages');
  await row.click();
  await expect(chat(page)).toBeVisible();
}

export async function leaveChat(page: Page) {
  await goBack(page);
  await expect(chat(page)).toHaveCount(0);
}

export async function write(page: Page, text: string) {
  await page.getByLabel('输入消息').fill(text);
  await chat(page).getByRole('button', { name: '发送', exact: true }).click();
}

/** One writes, and the other reads it in their open chat. */
export async function tell(writer: Page, reader: Page, text: string) {
  await write(writer, text);
  await expect(said(reader, text)).toBeVisible();
}
