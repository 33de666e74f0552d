import { defineConfig } from '@playwright/test';
import { browserFlags, findBrowser } from './scripts/browser.mjs';

/** Journeys through the application as a person takes them, on a phone-sized page. */
export default defineConfig({
  testDir: 'e2e',
  outputDir: '.build/journeys',
  globalSetup: './e2e/build.ts',
  fullyParallel: true,
  // A journey that passes only at its second try is a fault to find: `npm test` prints each.
  retries: 1,
  timeout: 60_000,
  expect: { timeout: 15_000 },
  reporter: 'list',
  use: {
    viewport: { width: 375, height: 812 },
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    hasTouch: true,
    screenshot: 'only-on-failure',
    launchOptions: { executablePath: findBrowser(), args: browserFlags },
  },
});
