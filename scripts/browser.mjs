import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { bin, run, runNode } from './tools.mjs';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];

/** The browser that journeys and measurements run in: the one named by CHROMIUM, else one on the PATH. */
export function findBrowser() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  return (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap((folder) => names.map((name) => join(folder, name)))
    .find((path) => existsSync(path));
}

/** Started in this way it records from a made-up microphone, and looks nothing up outside. */
export const browserFlags = [
  '--use-fake-device-for-media-stream',
  '--use-fake-ui-for-media-stream',
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-sync',
  '--no-first-run',
];

/** Sees to it that there is a browser. Without one on the PATH, Playwright uses its own. */
export async function installBrowser({ signal } = {}) {
  if (findBrowser()) return;
  const { chromium } = await import('@playwright/test');
  if (existsSync(chromium.executablePath())) return;

  console.log('Installing a browser for the journeys …');
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    const options = { signal, env: { DEBIAN_FRONTEND: 'noninteractive' } };
    await run('apt-get', ['update'], options);
    await run('apt-get', ['install', '-y', 'chromium', 'fonts-noto-cjk'], options);
  } else {
    await runNode([bin.playwright, 'install', 'chromium'], { signal });
  }
}
