import { expect, type Page } from '@playwright/test';

/** The advertisement stays for three seconds. A busy machine can miss those, and then starts again. */
export const reloadAndTapAd = (page: Page) =>
  expect(async () => {
    await page.reload();
    await expect(page.getByText(/^跳过 \d$/)).toBeVisible();
    await page.getByLabel('广告').click({ timeout: 3000 });
  }).toPass();
