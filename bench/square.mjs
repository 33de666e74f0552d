import { Problem } from '../scripts/tools.mjs';

/** In the page, as React's developer tools would: keeps the ids of the post cards that are drawn again. */
function watchCards() {
  const WAS_DRAWN = 1;
  globalThis.redrawn = new Set();
  function visit(first) {
    for (let fiber = first; fiber; fiber = fiber.sibling) {
      const { record, scene } = fiber.memoizedProps ?? {};
      // A fiber without an alternate is mounted for the first time, so a card that newly appears
      // is not counted. The set holds a post once, however often it is drawn.
      if (scene && record && fiber.alternate && fiber.flags & WAS_DRAWN)
        globalThis.redrawn.add(record.post.postId);
      // An unchanged child pointer means that React skipped this subtree; going in would meet
      // flags left over from an earlier commit.
      if (fiber.child !== fiber.alternate?.child) visit(fiber.child);
    }
  }
  globalThis.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot: (_, root) => visit(root.current),
  };
}

/**
 * `pageOfPosts(1, 50)` gives the posts 1 to 50 with more to come, `pageOfPosts(51, 10)` the posts
 * 51 to 60 as the last page.
 */
const pageOfPosts = (first, length) => ({
  hasNext: first === 1,
  records: Array.from({ length }, (_, place) => ({
    user: { userId: '100031', nickname: '晚风' },
    post: { postId: first + place, content: `第${first + place}条动态`, likes: 0, isLike: 0 },
  })),
});

/** Counts the square's list requests, and the cards that are drawn again; answers lines to print. */
export async function measureSquare(browser, { address, phone, storageState }) {
  const context = await browser.newContext({ ...phone, storageState });
  const steer = (path, data) => context.request.post(`${address}/_sandbox/${path}`, { data });
  await steer('state', { homePopups: false });
  const page = await context.newPage();
  let requests = 0;
  await page.route('**/lumi-community/post/list', (route) => {
    requests += 1;
    const { pageNo, param } = route.request().postDataJSON();
    // Other labels go on to the server, yet they are counted above.
    if (param.postLabel !== 0) return route.continue();
    const content = pageNo === 1 ? pageOfPosts(1, 50) : pageOfPosts(51, 10);
    return route.fulfill({ json: { success: true, content } });
  });
  await page.route('**/post-action/like', (route) =>
    route.fulfill({ json: { success: true, content: true } }),
  );
  // Must come before `goto`, as React looks for the hook while it loads.
  await page.addInitScript(watchCards);
  await page.goto(address);
  await page.getByRole('button', { name: '在线', exact: true }).click();
  const show = (name) => page.getByRole('tab', { name, exact: true }).click();
  await show('讨论');
  await page.getByText('第1条动态').first().waitFor();
  await page.waitForTimeout(1500);
  const atOpening = requests;
  for (const name of ['关注', '卡牌', '星图', '生辰', '心理', '推荐']) await show(name);
  await page.waitForTimeout(1000);
  const inSwitching = requests - atOpening;

  async function redrawnBy(action) {
    await page.evaluate(() => globalThis.redrawn.clear());
    await action();
    await page.waitForTimeout(1000);
    return page.evaluate(() => globalThis.redrawn.size);
  }
  const like = page.getByRole('tabpanel').getByRole('button', { name: '点赞 0' }).first();
  const byLike = await redrawnBy(() => like.click());
  // A like has to redraw its own card. Zero means that the hook saw nothing, and the zeros hoped
  // for below would prove nothing.
  if (!byLike) throw new Problem('Drawings of post cards go uncounted.');
  const byFolding = await redrawnBy(() => page.mouse.wheel(0, 120));
  const byPage = await redrawnBy(async () => {
    // Post 60 is the last of the second page; some 200 scrolls without it are a failure, not a
    // slow page.
    for (let turn = 0; !(await page.getByText('第60条动态').count()); turn++) {
      if (turn > 200) throw new Problem('The second page of the square never came.');
      await page.mouse.wheel(0, 600);
      await page.waitForTimeout(50);
    }
  });
  await context.close();
  return [
    ['List requests when the square opens', String(atOpening), '(aim 6)'],
    ['  in a visit to each of its tabs', String(inSwitching), '(aim 0)'],
    ['Of 50 post cards, drawn again by a like', String(byLike), '(aim 1)'],
    ['  by the folding header', String(byFolding), '(aim 0)'],
    ['  by a further page', String(byPage), '(aim 0)'],
  ];
}
