/*
 * Shows a post with 100 made-up comments and reports how many of them are drawn again by a like,
 * by opening the composer and by typing a letter. A hook in the page collects the ids of redrawn
 * comments in a set, which is emptied before each action and read after it. The letter must come
 * last, as it is typed into the dialog that the step before has opened.
 */
import { Problem } from '../scripts/tools.mjs';

/** In the page, as React's developer tools would: keeps the comments of which anything is drawn again. */
function watchComments() {
  const WAS_DRAWN = 1;
  globalThis.redrawn = new Set();
  function visit(first, around) {
    for (let fiber = first; fiber; fiber = fiber.sibling) {
      // A part without a comment of its own belongs to the nearest one above it, so a redrawn
      // button inside comment 7 adds 7.
      const id = fiber.memoizedProps?.comment?.id ?? around;
      // A fiber that is mounted for the first time has no alternate, so first drawings are left
      // out.
      if (id && fiber.alternate && fiber.flags & WAS_DRAWN) globalThis.redrawn.add(id);
      // The same child on both sides means that React skipped what is below. Its flags are left
      // from an earlier commit and would be counted again.
      if (fiber.child !== fiber.alternate?.child) visit(fiber.child, id);
    }
  }
  globalThis.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot: (_, root) => visit(root.current),
  };
}

/**
 * Ids start at 1, since the hook passes over an id of 0 as if there were none.
 */
const records = Array.from({ length: 100 }, (_, place) => ({
  id: place + 1,
  user: { userId: '100031', nickname: '晚风' },
  content: `第${place + 1}条评论`,
}));

/** Counts the comments of a post that are drawn again; answers lines to print. */
export async function measureComments(browser, { address, phone, storageState }) {
  const context = await browser.newContext({ ...phone, storageState });
  await context.request.post(`${address}/_sandbox/state`, { data: { homePopups: false } });
  const page = await context.newPage();
  const answer = (path, content) =>
    page.route(path, (route) => route.fulfill({ json: { success: true, content } }));
  await answer(/comment\/firstLevel/, { records, commentCount: 100, haveNextPage: false });
  await answer(/comment\/like/, { likeType: 1 });
  await page.addInitScript(watchComments);
  await page.goto(address);
  await page.getByRole('button', { name: '在线', exact: true }).waitFor();
  await page.evaluate(() => globalThis.phone.open('BlogDetail', { postId: 10_002 }));
  await page.getByText('第100条评论').waitFor();

  async function redrawnBy(action) {
    // The first pause lets earlier commits end before the set is cleared; the second gathers late
    // ones. A comment drawn five times still counts once.
    await page.waitForTimeout(1000);
    await page.evaluate(() => globalThis.redrawn.clear());
    await action();
    await page.waitForTimeout(1000);
    return page.evaluate(() => globalThis.redrawn.size);
  }
  const byLike = await redrawnBy(() =>
    page.getByRole('button', { name: '点赞 0' }).first().click(),
  );
  // A like has to redraw something, so zero here means that the hook recognises nothing, and the
  // two figures aimed at 0 would prove nothing.
  if (!byLike) throw new Problem('Drawings of comments go uncounted.');
  const strip = page.getByRole('toolbar').getByRole('button', { name: '说点什么...' });
  const byOpening = await redrawnBy(() => strip.click());
  const byLetter = await redrawnBy(() => page.getByRole('dialog').getByRole('textbox').press('a'));
  await context.close();
  return [
    ['Of 100 comments, drawn again by a like', String(byLike), '(aim 1)'],
    ['  by opening the composer', String(byOpening), '(aim 0)'],
    ['  by a letter typed in it', String(byLetter), '(aim 0)'],
  ];
}
