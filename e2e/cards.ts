import { expect, type Page } from '@playwright/test';

/** Taps a card of the wheel until it takes off: while another turns over, taps don't count. */
export async function pick(page: Page, number: number) {
  const card = page.getByText(String(number), { exact: true }).filter({ visible: true }).first();
  await expect(card).toBeVisible();
  await expect(async () => {
    if (await card.isVisible()) await card.click({ timeout: 1000 });
    expect(await card.isVisible()).toBe(false);
  }).toPass();
}
