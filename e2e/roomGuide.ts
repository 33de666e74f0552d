import { expect, type Page } from '@playwright/test';
import { button } from './finding';

/** Through the guide of somebody's first live room. */
export async function passRoomGuide(page: Page) {
  for (const step of ['如何连麦？', '下一步', '开始体验']) {
    await button(page, step).waitFor();
    // The guide ignores a tap that comes within half a second of the last.
    await expect(async () => {
      if (await button(page, step).isVisible()) await button(page, step).click({ timeout: 2000 });
      await expect(button(page, step)).toHaveCount(0, { timeout: 1000 });
    }).toPass();
  }
}
