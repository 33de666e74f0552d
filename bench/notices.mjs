import { keepCount } from './matching.mjs';

const NOTICES = 200;

/** In the page, before React starts: counts its commits, and notes which texts and cards they draw. */
function watchDrawing() {
  const seen = new WeakSet();
  const drawing = { commits: 0, texts: new Set(), cards: 0 };
  const walk = (first) => {
    for (let part = first; part; part = part.sibling) {
      const props = part.memoizedProps;
      if (props && typeof props === 'object' && !seen.has(props)) {
        seen.add(props);
        if (props.role === 'article') drawing.cards++;
        if (typeof props.children === 'string' && part.stateNode) drawing.texts.add(part.stateNode);
      }
      walk(part.child);
    }
  };
  globalThis.takeDrawing = () => {
    const taken = { ...drawing, texts: drawing.texts.size };
    Object.assign(drawing, { commits: 0, texts: new Set(), cards: 0 });
    return taken;
  };
  globalThis.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot(_, root) {
      // A countdown's commit is no work of the scrolling.
      const before = drawing.texts.size;
      const ticks = globalThis.countdowns?.();
      walk(root.current);
      if (ticks === drawing.ticks || drawing.texts.size > Math.max(3, before)) drawing.commits++;
      drawing.ticks = ticks;
    },
  };
  globalThis.countdowns = () => document.body.textContent.match(/剩余 [\d:]{8}/g)?.join();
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
    ['  3 countdowns redraw', `${ticked.texts} texts, ${ticked.cards} cards`, '(aim 3, 0)'],
    ['  and a visit leaves', `${after - before} timers`, '(aim 0)'],
  ];
}
