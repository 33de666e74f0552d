import { type BrowserContext, test as base, expect, type Page } from '@playwright/test';
import { startSandbox } from '../scripts/sandbox.mjs';
import { freePort } from '../scripts/tools.mjs';
import { webFolder } from '../scripts/web.mjs';
import { Phone } from './phone';
import { type Answer, Sandbox } from './sandbox';

export { type Answer, expect };

interface Fixtures {
  /** The page's own errors so far. A journey that provokes some takes them out again. */
  uncaught: string[];
  /** Opens the application; `words` are the address's own: `open('?os=ios')`. */
  open: (words?: string) => Promise<Phone>;
  /** The phone that the page plays, with the application open. */
  phone: Phone;
  /** One more browser beside the first, with nothing in it yet. */
  anotherPage: () => Promise<Page>;
  /** One more phone beside the first, with a storage of its own, logged in with this number. */
  anotherPhone: (number: string, words?: string) => Promise<Phone>;
  /** The backend, with fresh data, no fixed answers, and the home tab's popups stilled. */
  sandbox: Sandbox;
}

interface WorkerFixtures {
  /** Each worker has a backend of its own, so that journeys side by side never meet. */
  server: Sandbox;
}

const watch = (page: Page, errors: string[]) =>
  page.on('pageerror', (error) => errors.push(error.stack ?? error.message));

export const test = base.extend<Fixtures, WorkerFixtures>({
  server: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads a fixture's needs from this pattern.
    async ({}, use) => {
      // By the process number: two workers looking at the same moment would find the same port free.
      const port = await freePort(20_000 + 3 * (process.pid % 4000), 3);
      const program = await startSandbox({ port, web: webFolder, memory: true });
      await use(new Sandbox(`http://localhost:${port}`));
      program.kill();
    },
    { scope: 'worker' },
  ],

  sandbox: async ({ server }, use) => {
    await server.reset();
    await server.setWorld({ homePopups: false });
    await use(server);
    expect(await server.missing(), 'paths that the sandbox lacks').toEqual([]);
  },

  baseURL: ({ server }, use) => use(server.address),

  uncaught: async ({ page }, use) => {
    const errors: string[] = [];
    watch(page, errors);
    await use(errors);
    expect(errors, 'errors that nothing in the page caught').toEqual([]);
  },

  open: async ({ page, sandbox: _fresh, uncaught: _watched }, use) => {
    await use(async (words = '') => {
      await page.goto(`/${words}`);
      return new Phone(page);
    });
  },

  phone: async ({ open }, use) => use(await open()),

  anotherPage: async ({ browser, sandbox: _fresh, uncaught }, use) => {
    const contexts: BrowserContext[] = [];
    await use(async () => {
      const context = await browser.newContext();
      contexts.push(context);
      return watch(await context.newPage(), uncaught);
    });
    await Promise.all(contexts.map((context) => context.close()));
  },

  anotherPhone: async ({ anotherPage }, use) => {
    await use(async (number, words = '') => {
      const page = await anotherPage();
      await page.goto(`/${words}`);
      const phone = new Phone(page);
      await phone.login(number);
      return phone;
    });
  },
});
