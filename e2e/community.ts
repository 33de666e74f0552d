import { expect, type Locator, type Page } from '@playwright/test';
import { press } from './finding';
import type { Phone } from './phone';

export const LIST = '/lumi-community/post/list';

/** The tab of the square or of the help page that is in sight; others hold the same posts. */
export const shownTab = (page: Page) => page.getByRole('tabpanel');

export const pill = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });

export const cardOf = (page: Page, text: string) =>
  shownTab(page).getByRole('article').filter({ hasText: text });

export const control = (card: Locator, name: string | RegExp) =>
  card.getByRole('button', { name, exact: true });

export async function openSquare({ page }: Phone) {
  await press(page, '在线');
  await pill(page, '讨论').click();
  await expect(shownTab(page).getByRole('article').first()).toBeVisible();
}

/** Turns the wheel until this is in sight: a list draws only the cards near by. */
export async function wheelTo(page: Page, target: Locator, step = 500) {
  await page.mouse.move(180, 420);
  await expect(async () => {
    await page.mouse.wheel(0, step);
    await expect(target).toBeInViewport({ timeout: 100 });
  }).toPass({ intervals: [0], timeout: 40_000 });
}
