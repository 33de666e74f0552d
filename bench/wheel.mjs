import { existsSync, mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { root, run } from '../scripts/tools.mjs';

const folder = join(root, '.build/bench/library');
const library = join(folder, 'node_modules/@astrodraw/astrochart/dist/astrochart.js');

/** The wheel that ours is compared with. Only this needs it, so it is no package of the project. */
async function fetchLibrary() {
  if (existsSync(library)) return true;
  mkdirSync(folder, { recursive: true });
  const what = ['install', '--no-save', '--prefix', folder, '@astrodraw/astrochart@3.0.2'];
  try {
    await run('npm', what, { shell: process.platform === 'win32' });
  } catch (error) {
    console.warn(`No other wheel to compare with: ${error.message}`);
  }
  return existsSync(library);
}

/** Draws a natal and a double wheel 100 times each, the picture included. */
export async function measureWheels(browser, address) {
  const page = await browser.newPage({ viewport: { width: 375, height: 812 } });
  await page.goto(address);
  if (await fetchLibrary()) await page.addScriptTag({ path: library });
  const times = await page.evaluate(() => globalThis.measureWheels(globalThis.astrochart));
  await page.close();
  return times;
}
