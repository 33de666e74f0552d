import type { Page } from '@playwright/test';

/** Keeps the replies to a path back until the returned function is called. */
export async function holdBack(page: Page, path: RegExp) {
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route(path, (route) => released.then(() => route.continue()));
  return release;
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
