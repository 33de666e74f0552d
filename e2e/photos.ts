import type { Page } from '@playwright/test';
import { press } from './finding';

/** Answers the album that this button opens with an upright picture. */
export async function pickPhoto(page: Page, name: string) {
  const chooser = page.waitForEvent('filechooser');
  await press(page, name);
  const picture =
    '<svg xmlns="http://www.w3.org/2000/svg" width="600" height="900"><rect width="600" height="900" fill="#462693"/><circle cx="300" cy="450" r="120" fill="#ECBE5E"/></svg>';
  await (await chooser).setFiles({
    name: 'moon.svg',
    mimeType: 'image/svg+xml',
    buffer: Buffer.from(picture),
  });
}
