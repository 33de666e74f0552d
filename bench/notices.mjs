/*
 * Fills the backend with 200 numbered entries, scrolls their list down until the last one is
 * there, and then reads the drawing counters over two periods: scrolling back up, and standing
 * still while the countdowns tick. Two scripts go in before the page loads, one to count timers
 * and one to walk React's tree after each commit. Reading the drawing counters also empties them,
 * so a reading covers just the time since the one before.
 */
import { keepCount } from './matching.mjs';

const NOTICES = 200;

/**
 * In the page, before React starts: notes which countdowns of the list are drawn anew, and counts
 * the commits that draw anything else of it. The tabs behind it have commits of their own.
 */
function watchDrawing() {
  const seen = new WeakSet();
  const countdowns = new Set();
  let commits = 0;
  let drewList = false;
  const walk = (first, inList, countdown) => {
    for (let part = first; part; part = part.sibling) {
      const props = part.memoizedProps;
      // A part that is passed over keeps its props object, while one drawn by its parent gets a
      // new one, so an unseen object means a drawing. Text parts hold a plain string here, which a
      // WeakSet would refuse.
      if (inList && props && typeof props === 'object' && !seen.has(props)) {
        seen.add(props);
        if (countdown) countdowns.add(countdown);
        else drewList = true;
      }
      const isList = props?.sessionId === 'service_notice';
      // A countdown is noted for what is drawn below it. If it ticks by its own state, its
      // children get new props and it counts once, however many ticks there are. If its parent
      // draws it, its own new props count against the list.
      walk(part.child, inList || isList, props?.onEnd && props.time ? props : countdown);
    }
  };
  globalThis.takeDrawing = () => {
    const taken = { commits, countdowns: countdowns.size };
    commits = 0;
    countdowns.clear();
    return taken;
  };
  globalThis.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot(_, root) {
      drewList = false;
      walk(root.current);
      if (drewList) commits++;
    },
  };
}

/** What scrolling and three countdowns cost in a long list of notices. Gives rows to print. */
export async function measureNotices(browser, { address, phone, storageState }) {
  const context = await browser.newContext({ ...phone, storageState });
  const page = await context.newPage();
  const steer = (path, data) => page.request.post(`${address}/_sandbox/${path}`, { data });
  const drawing = () => page.evaluate(() => globalThis.takeDrawing());
  async function visit() {
    const params = { info: { sessionId: 'service_notice' } };
    await page.evaluate((params) => window.phone.open('MessageCenter', params), params);
    // The wheel turns whatever lies under the mouse, so the mouse has to rest on the list before
    // any scrolling.
    await page.getByText('立即匹配').first().hover();
  }
  async function leave() {
    await page.evaluate(() => window.phone.back());
    await page.waitForTimeout(3000);
    return page.evaluate(() => globalThis.pending().timers);
  }

  await steer('state', { homePopups: false, played: false, questions: [] });
  await steer('answer', { path: '/origin/live-question-pop', content: { popType: 0 } });
  for (let number = NOTICES; number > 0; number--) {
    const content = `第${number}条通知`;
    const notice = { sessionId: 'service_notice', title: '服务进度', content };
    // Numbers 200 to 4 go in as ready lines and 3 to 1 as questions. Number 1 goes in last.
    if (number > 3) await steer('line', { phone: '13800000001', notice });
    else await steer('question', { phone: '13800000001', content, questionType: 4 });
  }
  await page.addInitScript(keepCount);
  await page.addInitScript(watchDrawing);
  await page.goto(address);
  await page.getByText('热门直播', { exact: true }).waitFor();

  await visit();
  while (!(await page.getByText(`第${NOTICES}条通知`).count())) {
    await page.mouse.wheel(0, 3000);
    await page.waitForTimeout(100);
  }
  await page.waitForTimeout(2000);
  // This reading is thrown away: it clears what the loading of the list has drawn.
  await drawing();
  for (let turn = 0; turn < 40; turn++) {
    await page.mouse.wheel(0, -500);
    await page.waitForTimeout(30);
  }
  const scrolled = await drawing();
  await page.waitForTimeout(3000);
  const ticked = await drawing();

  // The start's own timers have run out by now, so a second visit shows what one leaves.
  const before = await leave();
  await visit();
  const after = await leave();
  await context.close();
  return [
    [`scrolling through ${NOTICES} notices`, `${scrolled.commits} commits`, '(aim 0)'],
    ['  ticks redraw', `${ticked.countdowns} countdowns`, '(aim 3)'],
    ['  and the rest of the list', `${ticked.commits} times`, '(aim 0)'],
    ['  and a visit leaves', `${after - before} timers`, '(aim 0)'],
  ];
}
