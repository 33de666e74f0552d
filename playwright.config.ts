import { defineConfig } from '@playwright/test';
import { browserFlags, findBrowser } from './scripts/browser.mjs';

const unneeded = [
  // A full Chromium draws an address bar's popups for every new phone: two seconds of a processor.
  'WebUIOmniboxPopup,WebUIOmniboxAimPopup,PreloadTopChromeWebUI',
  // Of two such flags only the last counts, so what Playwright switches off stands here again.
  'AvoidUnnecessaryBeforeUnloadCheckSync,DestroyProfileOnBrowserClose,HttpsUpgrades,PaintHolding',
  'HttpsFirstBalancedModeAutoEnable,LensOverlay,MediaRouter,SuppressFullscreenFromUnfocusedView',
  'ThirdPartyStoragePartitioning,AvoidCorsURLLoaderRestartOnRedirect,TcpPortRandomizationWin',
  'OptimizationHints,NetworkTimeServiceQuerying,AimEnabled,PreconnectToSearch',
];

/** Journeys through the application as a person takes them, on a phone-sized page. */
export default defineConfig({
  testDir: 'e2e',
  outputDir: '.build/journeys',
  globalSetup: './e2e/build.ts',
  fullyParallel: true,
  // A journey that passes only at its second try is a fault to find: `npm test` prints each.
  retries: 1,
  // Long enough for a busy machine: only a journey that hangs comes near it.
  timeout: 300_000,
  expect: { timeout: 30_000 },
  reporter: 'list',
  use: {
    viewport: { width: 375, height: 812 },
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    hasTouch: true,
    actionTimeout: 60_000,
    screenshot: 'only-on-failure',
    launchOptions: {
      executablePath: findBrowser(),
      args: [...browserFlags, `--disable-features=${unneeded}`],
    },
  },
});
