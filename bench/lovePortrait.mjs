/*
 * Opens a portrait's report with a canned reply to its detail request and reads the page's running
 * tally of section drawings three times: once open, after scrolling and after ten more polls. The
 * first rows are differences between those readings, so their order matters. The polls are counted
 * here in the route handler, the drawings inside the page. Afterwards it leaves the report, plays
 * the video of the combined report, leaves that too and looks at what still goes on.
 */
import { Problem } from '../scripts/tools.mjs';

/** In the page, as React's developer tools would: counts drawings of the report's text sections. */
function watchSections() {
  const WAS_DRAWN = 1;
  const isSection = (props) => props?.type && String(props.text).startsWith('第');
  const count = (fiber) => {
    if (!fiber) return 0;
    const own = isSection(fiber.memoizedProps) && fiber.flags & WAS_DRAWN ? 1 : 0;
    // React keeps the same child pointer when it passes over a part, and the children then still
    // bear the flags of an earlier drawing. Going down there would count them again.
    const below = fiber.child === fiber.alternate?.child ? 0 : count(fiber.child);
    return own + below + count(fiber.sibling);
  };
  globalThis.drawings = 0;
  globalThis.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot(_, root) {
      globalThis.drawings += count(root.current);
    },
  };
}

const contentList = [1, 2, 3, 4, 5, 6].map((type) => ({
  type,
  content: `第${type}节。${'慢慢读下去。'.repeat(20)}`,
}));

/** Counts how often a portrait's texts are drawn, and what its pages leave behind; answers lines to print. */
export async function measureLovePortrait(browser, { address, phone, storageState }) {
  const context = await browser.newContext({ ...phone, storageState });
  await context.request.post(`${address}/_sandbox/state`, { data: { homePopups: false } });
  const page = await context.newPage();
  let polls = 0;
  await page.route('**/love/image/detail', (route) => {
    polls += 1;
    // The last number differs in each reply, 81 in the first and 82 in the second, so each poll
    // brings changed data.
    const content = { reportStatus: 3, contentList, tacitUnderstanding: 80 + polls };
    return route.fulfill({ json: { success: true, content } });
  });
  await page.addInitScript(watchSections);
  await page.goto(address);
  await page.getByRole('button', { name: '真爱画像' }).waitFor();
  const open = (...args) => page.evaluate((args) => window.phone.open(...args), args);
  const back = () => page.getByRole('button', { name: '返回' }).last().click();
  const drawings = () => page.evaluate(() => globalThis.drawings);

  await open('LovePortraitReportDetail', { reportId: 1 });
  await page.getByRole('group', { name: '望舒' }).waitFor();
  const atOpening = await drawings();
  // With nothing counted by now, the later differences would be 0 too and look like aims that were
  // met.
  if (!atOpening) throw new Problem("Drawings of the portrait's sections go uncounted.");
  await page.mouse.move(180, 400);
  for (let turn = 0; turn < 20; turn++) {
    await page.mouse.wheel(0, 150);
    await page.waitForTimeout(100);
  }
  await page.getByRole('button', { name: '连麦解答', exact: true }).waitFor();
  const afterScrolling = await drawings();
  const until = polls + 10;
  while (polls < until) await page.waitForResponse('**/love/image/detail');
  const afterPolls = await drawings();

  await back();
  await page.getByText('再次测试').waitFor({ state: 'detached' });
  const atLeaving = polls;
  await open('CombinedReport');
  // The handle still reaches the element after the page has dropped it, which a locator could not.
  const video = await page.locator('video').elementHandle();
  await page.waitForFunction((video) => video.currentTime > 0, video);
  await back();
  await page.waitForTimeout(10_000);
  // A player counts as left if it is still in the document, or if it was taken out but plays on.
  const players = await video.evaluate(({ isConnected, paused }) => Number(isConnected || !paused));
  await context.close();
  return [
    ["A portrait's sections drawn by scrolling", String(afterScrolling - atOpening), '(aim 0)'],
    ['  by ten polls', String(afterPolls - afterScrolling), '(aim 0)'],
    ['Its polls in ten seconds after leaving', String(polls - atLeaving), '(aim 0)'],
    ["Players left by the page of a pair's report", String(players), '(aim 0)'],
  ];
}
