import type { Page, Request } from '@playwright/test';
import { expect, test } from './fixtures';
import { brokenText, homeOf, loadedText, type Person, people, visitsOf, webPage } from './visits';

/** So many pages share one start of the application. */
const WALK = 20;
/** Longer than the 300 ms for which React holds back a page whose code has just come. */
const QUIET = 500;
/** A page that never stops asking is looked at as it is by then. */
const PATIENCE = 8000;

const softly = expect.configure({ soft: true });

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

/** The texts of the page in front, but for its headings, and "picture" if it has one. */
async function contentOf(page: Page) {
  const front = page.getByTestId('page').last();
  const headings = await front.getByRole('heading').allInnerTexts();
  const pictures = front.locator('img, iframe, canvas').filter({ visible: true });
  const texts = headings.reduce((all, text) => all.replace(text, ''), await front.innerText());
  return (await pictures.count()) ? `${texts} picture` : texts;
}

for (const person of Object.keys(people) as Person[]) {
  const all = visitsOf(person);
  for (let first = 0; first < all.length; first += WALK) {
    const walk = all.slice(first, first + WALK);
    const name = `every page opens for a ${person}: ${walk[0]?.title} to ${walk.at(-1)?.title}`;

    test(name, async ({ page, phone, sandbox, uncaught }) => {
      const settle = watchRequests(page);
      const known = new Set<string>();
      let needsStart = true;

      await page.route(webPage, (route) => route.fulfill({ body: '<h1>网页</h1>' }));

      for (const { title, route, params, answer, logsOut, isEmpty } of walk) {
        if (answer) await sandbox.answer(answer);
        if (needsStart) await phone.login(people[person]);
        await phone.open(homeOf[person]);
        if (needsStart) await settle();
        await phone.open(route, params);
        await settle();

        if (!isEmpty) await softly.poll(() => contentOf(page), title).toMatch(loadedText);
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
