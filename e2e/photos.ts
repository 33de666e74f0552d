/*
 * Answers file choosers with one drawn picture, 600 wide and 900 high, kept in memory.
 */
import type { FileChooser, Page } from '@playwright/test';
import { press } from './finding';

const picture =
  '<svg xmlns="http://www.w3.org/2000/svg" width="600" height="900"><rect width="600" height="900" fill="#462693"/><circle cx="300" cy="450" r="120" fill="#ECBE5E"/></svg>';

/** Picks an upright picture. */
export const answerWithPhoto = (album: FileChooser) =>
  album.setFiles({ name: 'moon.svg', mimeType: 'image/svg+xml', buffer: Buffer.from(picture) });

/** Answers the album that this button opens. */
export async function pickPhoto(page: Page, name: string) {
  // The wait begins before the press, because a chooser that opened earlier would be missed.
  const album = page.waitForEvent('filechooser');
  await press(page, name);
  await answerWithPhoto(await album);
}
