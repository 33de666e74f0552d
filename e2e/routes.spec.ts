import type { Page, Request } from '@playwright/test';
import { expect, test } from './fixtures';
import { brokenText, homeOf, type Person, people, visitsOf } from './visits';

/** So many pages share one start of the application. */
const WALK = 20;
/** Longer than the 300 ms for which React holds back a page whose code has just come. */
const QUIET = 500;
/** A page that never stops asking is looked at as it is by then. */
const PATIENCE = 8000;

/** Gives what waits until the page has its code and its answers, and has drawn them. */
function watchRequests(page: Page) {
  const waiting = new Set<Request>();
  let lastChange = 0;
  const end = (request: Request) => {
    waiting.delete(request);
    lastChange = Date.now();
  };
  page.on('request', (request) => {
    if (['script', 'fetch', 'xhr'].includes(request.resourceType())) waiting.add(request);
  });
  page.on('requestfinished', end).on('requestfailed', end);

  return async () => {
    const began = Date.now();
    lastChange = began;
    while ((waiting.size || Date.now() - lastChange < QUIET) && Date.now() - began < PATIENCE)
      await page.evaluate(() => new Promise((drawn) => setTimeout(drawn, 50)));
    waiting.clear();
  };
}

for (const person of Object.keys(people) as Person[]) {
  const all = visitsOf(person);
  for (let first = 0; first < all.length; first += WALK) {
    const walk = all.slice(first, first + WALK);
    const name = `every page opens for a ${person}: ${walk[0]?.title} to ${walk.at(-1)?.title}`;

    test(name, async ({ page, phone, sandbox, uncaught }) => {
      test.setTimeout(WALK * PATIENCE + 60_000);
      const settle = watchRequests(page);
      const known = new Set<string>();
      let needsStart = true;

      for (const { title, route, params, logsOut } of walk) {
        if (needsStart) await phone.login(people[person]);
        await phone.open(homeOf[person]);
        if (needsStart) await settle();
        await phone.open(route, params);
        await settle();

        const broken = (await page.locator('body').innerText()).match(brokenText) ?? [];
        const missing = (await sandbox.missing()).filter((path) => !known.has(path));
        for (const path of missing) known.add(path);
        expect
          .soft({ broken, missing, uncaught: uncaught.splice(0) }, title)
          .toEqual({ broken: [], missing: [], uncaught: [] });
        if (route !== homeOf[person])
          expect.soft((await phone.log()).join(), title).toMatch(entered(route));
        needsStart = Boolean(logsOut) || broken.length > 0;
      }
    });
  }
}

const entered = (route: string) => new RegExp(`进入页面\\W+${route}\\b`);
