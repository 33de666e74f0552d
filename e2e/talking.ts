/*
 * Shared steps for tests that hold a conversation with an AI master: find the input, send words,
 * look for text in front, pull down the history and read what was sent.
 */
import type { Page } from '@playwright/test';
import { button } from './finding';
import { expect } from './fixtures';
import type { Sandbox } from './sandbox';

// What a person does in any conversation with an AI master.

export { button };
export const field = (page: Page) => page.getByRole('textbox', { name: /^请输入[您你]/ });
/** Pages below the one in front may say the same. */
export const text = (page: Page, words: string | RegExp) =>
  page.getByText(words).filter({ visible: true }).last();
export const sees = (page: Page, words: string | RegExp) => expect(text(page, words)).toBeVisible();

export async function ask(page: Page, words: string) {
  await field(page).fill(words);
  await button(page, '发送').click();
}

export async function pullDown(page: Page) {
  await page.mouse.move(8, 180);
  // Goes far beyond the top in one turn. The check that follows waits for the list to get there,
  // because a drag begun earlier would not start from the top.
  await page.mouse.wheel(0, -20_000);
  await expect(
    page
      .getByText(/下拉查看历史记录|\d:\d\d/)
      .filter({ visible: true })
      .first(),
  ).toBeInViewport();
  await page.mouse.down();
  await page.mouse.move(8, 440, { steps: 6 });
  await page.mouse.up();
}

/**
 * The type is only asserted, so the caller must name the one that fits the path.
 */
export const bodiesOf = async <Body>(sandbox: Sandbox, path: string) =>
  (await sandbox.requests(path)).map(({ body }) => body as Body);
