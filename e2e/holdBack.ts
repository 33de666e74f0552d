import type { Page, Route } from '@playwright/test';

/** Each of what it is given to fails when the page has gone meanwhile. */
const ignore = () => {};

/**
 * The backend carries out what is asked on this path and answers, but the page gets the replies
 * only once the returned function is called. When that has ended, the page has taken them in: what
 * must not show by then can be counted once. `times` lets later requests overtake the first ones.
 */
export async function holdBack(page: Page, path: RegExp, times?: number) {
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  const passed: Promise<void>[] = [];
  async function pass(route: Route) {
    // A broken connection is a reply too: without one the page would wait half a minute.
    const response = await route.fetch().catch(ignore);
    await released;
    await (response ? route.fulfill({ response }) : route.abort());
  }
  await page.route(path, (route) => void passed.push(pass(route).catch(ignore)), { times });

  return async () => {
    release();
    await Promise.all(passed);
    const drawTwice = () =>
      new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn)));
    await page.evaluate(drawTwice).catch(ignore);
  };
}

/** The next request to a path is carried out, and its reply never comes. */
export const loseReply = (page: Page, path: RegExp) =>
  page.route(
    path,
    async (route) => {
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );

/**
 * The connection breaks before the reply, and the browser itself sends the request once more. The
 * page gets the backend's second answer, or that of one which refuses what it has carried out.
 */
export const sendTwice = (page: Page, path: RegExp, refusal?: string) =>
  page.route(
    path,
    async (route) => {
      await route.fetch();
      if (!refusal) return route.continue();
      await route.fulfill({ json: { success: false, content: null, errorMsg: refusal } });
    },
    { times: 1 },
  );
