import { defineConfig } from '@playwright/test';
import journeys from '../../playwright.config';

/** `npm run picture`: a journey that is no test, and leaves the README's picture behind. */
export default defineConfig(journeys, {
  testDir: '.',
  testMatch: 'take.ts',
  outputDir: '../../.build/picture',
  globalSetup: '../build.ts',
  retries: 0,
  timeout: 300_000,
  use: { deviceScaleFactor: 2, actionTimeout: 30_000 },
});
