import { expect, type Page } from '@playwright/test';
import { openSquare } from './community';
import { button, press } from './finding';
import type { Phone } from './phone';

export const RELEASE = '/lumi-community/post/release';

export const field = (page: Page, name: '标题' | '正文') =>
  page.getByRole('textbox', { name, exact: true });

/** From the open square, by the chooser, into the editor. */
export async function chooseKind(page: Page, kind: '发动态' | '问问大家' | '秘密树洞') {
  await press(page, '发布');
  await press(page, new RegExp(`^${kind}`));
  await expect(page.getByRole('heading', { name: kind })).toBeVisible();
}

export async function openEditor(phone: Phone, kind: Parameters<typeof chooseKind>[1]) {
  await openSquare(phone);
  await chooseKind(phone.page, kind);
}

export async function publishDynamic(page: Page, content: string) {
  await chooseKind(page, '发动态');
  await field(page, '正文').fill(content);
  await press(page, '发布');
}

/** Answers the album with a picture, which then has this place in the row. */
export async function addPicture(phone: Phone, place: number) {
  const { page } = phone;
  await phone.permission('photos', 'granted');
  const chooser = page.waitForEvent('filechooser');
  await press(page, '添加图片');
  const buffer = await page.screenshot({ clip: { x: 0, y: 40 * place, width: 200, height: 200 } });
  await (await chooser).setFiles({ name: 'a.png', mimeType: 'image/png', buffer });
  await expect(button(page, `删除图片${place}`)).toBeVisible();
}

/** Waits out the making of a reading's picture. */
export async function pictureIsMade(page: Page) {
  const note = page.getByText('图片制作中...');
  await expect(note).toBeVisible();
  await expect(note).toBeHidden();
  await expect(button(page, '图片1')).toBeVisible();
}

/** A reading of 小满, or of her and 阿川. */
export async function attachChart(page: Page, tool: '星图' | '缘分' | '生辰') {
  await press(page, tool);
  await press(page, '选择档案');
  for (const name of tool === '缘分' ? ['小满', '阿川'] : ['小满'])
    await page.getByRole('checkbox', { name }).check();
  await press(page, '确定');
  await pictureIsMade(page);
}
