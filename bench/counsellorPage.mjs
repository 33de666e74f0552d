/*
 * Scrolls a counsellor's page with 200 reviews from top to bottom and reports the commits that
 * drew the page, those that drew a review, and all commits. The reviews are a prepared answer, set
 * before the page loads. The counters run from the start, so each figure is the difference between
 * readings before and after the scroll.
 */
import { Problem } from '../scripts/tools.mjs';
import { countDrawings } from './home.mjs';

const evaluateList = Array.from({ length: 200 }, (_, place) => ({
  nickname: `用户${place}`,
  createdAt: '2026-01-01 20:00:00',
  score: 4.5,
  evaluationTags: ['很有耐心'],
  evaluationContent: '给的建议很具体，第二天就照着做了，比想象中顺利。',
}));

/** In the page: to the end, a step at each frame. */
async function scrollThrough(view) {
  // The height is read again at each step, as it may grow on the way. The spare pixel ends the
  // loop where a fractional scroll position stops just short of the end.
  while (view.scrollTop + view.clientHeight < view.scrollHeight - 1) {
    view.scrollTop += 60;
    // Waiting for a frame spreads the way: 6000 pixels at 60 a step take 100 frames.
    await new Promise(requestAnimationFrame);
  }
}

/** Counts what a scroll over a counsellor's page with 200 reviews draws; answers lines to print. */
export async function measureCounsellorPage(browser, { address, phone, storageState }) {
  const context = await browser.newContext({ ...phone, storageState });
  const steer = (path, data) => context.request.post(`${address}/_sandbox/${path}`, { data });
  await steer('state', { homePopups: false });
  await steer('answer', {
    path: '/lumi-master/consultant/evaluateList',
    content: { evaluateList, pageNum: 1, maxPageNum: 1 },
  });
  const page = await context.newPage();
  await page.addInitScript(countDrawings);
  await page.goto(address);
  await page.getByText('热门直播').waitFor();
  await page.evaluate(() => window.phone.open('TalentIndex', { masterUserId: '200004' }));
  await page.getByText('用户199').waitFor();
  // Lets the drawings of opening the page die down, so they do not fall into the scroll.
  await page.waitForTimeout(3000);

  const drawings = () => page.evaluate(() => globalThis.drawings);
  const before = await drawings();
  // Opening the page must have drawn both; a zero means that they are not recognised, and the
  // differences below would look perfect.
  if (!before.reviews || !before.talent) throw new Problem('Drawings of reviews go uncounted.');
  await page.getByTestId('talent-page').evaluate(scrollThrough);
  await page.waitForTimeout(300);
  const after = await drawings();
  await context.close();
  return [
    ['Commits in a scroll over 200 reviews', String(after.talent - before.talent), '(aim 6)'],
    ['  that drew a review again', String(after.reviews - before.reviews), '(aim 0)'],
    ['  with those of the tabs behind the page', String(after.commits - before.commits)],
  ];
}
