/*
 * Visits the check-in page repeatedly and reports how often one countdown draws it, and how many
 * timers and frame callbacks ten visits leave running. Two scripts enter the page before it loads:
 * one counts drawings, the other wraps the timer functions and requestAnimationFrame. One visit
 * precedes the first look at the clocks, so whatever is set up only once belongs to the baseline.
 */
import { Problem } from '../scripts/tools.mjs';
import { countDrawings } from './home.mjs';

/** In the page: knows the timers that wait, and counts frame callbacks. A player asks for frames. */
function watchClocks() {
  // The native functions are taken before the globals are replaced; the wrappers would otherwise
  // call themselves without end.
  const { setTimeout, setInterval, clearTimeout, requestAnimationFrame } = globalThis;
  const clocks = { timers: new Set(), frames: 0 };
  const kept = (id) => {
    clocks.timers.add(id);
    return id;
  };
  // One function serves both kinds, since browsers draw the ids of timeouts and intervals from the
  // same pool.
  const clear = (id) => {
    clocks.timers.delete(id);
    clearTimeout(id);
  };
  Object.assign(globalThis, {
    clocks,
    clearTimeout: clear,
    clearInterval: clear,
    setInterval: (...args) => kept(setInterval(...args)),
    setTimeout(work, ms, ...args) {
      const id = setTimeout(() => {
        // Forgotten before the work runs, so a timeout that sets itself again is held once, and
        // work that throws leaves no entry behind.
        clocks.timers.delete(id);
        work(...args);
      }, ms);
      return kept(id);
    },
    requestAnimationFrame(work) {
      clocks.frames += 1;
      return requestAnimationFrame(work);
    },
  });
}

/** What runs once the page has come to rest; the least of some looks, since timers come and go. */
async function whatRuns(page) {
  const looks = [];
  for (let look = 0; look < 4; look += 1) {
    await page.evaluate(() => {
      // Frames are counted anew for each look of 700 ms, while the set of timers always holds
      // those that wait now.
      globalThis.clocks.frames = 0;
    });
    await page.waitForTimeout(700);
    looks.push(
      await page.evaluate(() => [globalThis.clocks.timers.size, globalThis.clocks.frames]),
    );
  }
  // Each kind takes its own least value: looks of [5, 0], [4, 42], [6, 0] and [4, 0] give 4 timers
  // and 0 frames.
  const [timers, frames] = [0, 1].map((kind) => Math.min(...looks.map((look) => look[kind])));
  return { timers, frames };
}

/** Counts the drawings of a countdown, and what ten visits leave behind; answers lines to print. */
export async function measureCheckIn(browser, { address, phone, storageState }) {
  const context = await browser.newContext({ ...phone, storageState });
  await context.request.post(`${address}/_sandbox/reset`, { data: {} });
  await context.request.post(`${address}/_sandbox/state`, { data: { homePopups: false } });
  const page = await context.newPage();
  await page.addInitScript(countDrawings);
  await page.addInitScript(watchClocks);
  await page.goto(address);
  await page.getByRole('button', { name: '签到' }).waitFor();

  const player = page.locator('[data-lottie] svg');
  async function visit(isSignedInToday, stay) {
    await page.evaluate((params) => globalThis.phone.open('MindfulnessCheckIn', params), {
      isSignedInToday,
    });
    await player.waitFor();
    await stay?.();
    await page.evaluate(() => globalThis.phone.back());
    await player.waitFor({ state: 'detached' });
  }

  let drawn;
  await visit(false, async () => {
    await page.getByText(/^再打卡/).waitFor();
    // Read before the prizes are closed, so drawings caused by closing them stay out of the
    // figure.
    drawn = await page.evaluate(() => globalThis.drawings.checkIn);
    // The prizes lie on top.
    if (await page.getByText('您已获得奖励').count())
      await page.getByRole('button', { name: '我知道了' }).click();
  });
  if (!drawn) throw new Problem('Drawings of the check-in go uncounted.');

  const before = await whatRuns(page);
  // Odd rounds open the page as already signed in today, even ones as not yet: five of each.
  for (let round = 0; round < 10; round += 1) await visit(round % 2 === 1);
  const after = await whatRuns(page);
  await context.close();
  // Fewer clocks than before count as none left, not as a negative number.
  const more = (kind) => Math.max(0, after[kind] - before[kind]);
  return [
    ['Check-in drawn in one countdown', `${drawn} times`, '(aim 12)'],
    [
      '  timers and frames left by ten visits',
      `${more('timers')} and ${more('frames')}`,
      '(aim 0)',
    ],
  ];
}
