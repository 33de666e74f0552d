import { test as base, expect } from '@playwright/test';
import { freePort, start } from '../scripts/tools.mjs';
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
  /** The backend, with fresh data and no fixed answers. */
  sandbox: Sandbox;
}

interface WorkerFixtures {
  /** Each worker has a backend of its own, so that journeys side by side never meet. */
  server: Sandbox;
}

export const test = base.extend<Fixtures, WorkerFixtures>({
  server: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads a fixture's needs from this pattern.
    async ({}, use, { parallelIndex }) => {
      const port = await freePort(Number(process.env.E2E_PORT ?? 4830) + 3 * parallelIndex, 3);
      const { server, child } = await startSandbox(port);
      await use(server);
      child.kill();
    },
    { scope: 'worker' },
  ],

  sandbox: async ({ server }, use) => {
    await server.reset();
    await use(server);
  },

  baseURL: ({ server }, use) => use(server.address),

  uncaught: async ({ page }, use) => {
    const errors: string[] = [];
    page.on('pageerror', (error) => errors.push(error.stack ?? error.message));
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
});

async function startSandbox(port: number) {
  const args = ['--import', 'tsx', 'sandbox/server.ts', '--port', `${port}`, '--memory'];
  const child = start(process.execPath, [...args, '--web', webFolder]);
  let output = '';
  for (const stream of [child.stdout, child.stderr])
    stream?.on('data', (chunk) => {
      output += chunk;
    });
  const server = new Sandbox(`http://localhost:${port}`);
  while (!(await server.missing().catch(() => undefined))) {
    if (child.exitCode !== null) throw new Error(`The sandbox did not start:\n${output}`);
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
  return { server, child };
}
