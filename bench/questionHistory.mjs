/*
 * Enters 200 questions, scrolls their list to the end and back to the top, and then notes for five
 * seconds which rows are drawn while nothing is touched. The script in the page walks React's tree
 * after each commit and gathers question ids in a set, which is emptied just before those seconds.
 * The timers are compared after the first and the second visit.
 */
import { keepCount } from './matching.mjs';

const QUESTIONS = 200;
const SECONDS = 5;

/** In the page, before React starts: notes in which rows of the list anything is drawn anew. */
function watchRows() {
  const seen = new WeakSet();
  const drawn = new Set();
  const walk = (first, row) => {
    for (let part = first; part; part = part.sibling) {
      const props = part.memoizedProps;
      if (props && typeof props === 'object' && !seen.has(props)) {
        seen.add(props);
        if (row) drawn.add(row);
      }
      // What is drawn below a row counts for the nearest row above it, by the id of its question.
      // As the ids are in a set, a row that ticks five times in five seconds counts once.
      walk(part.child, props?.onMore && props.item ? props.item.questionId : row);
    }
  };
  // This is the very set that the walk fills, so clearing it from outside starts a new count. What
  // has been seen stays known, or the next commit would take the whole list for new.
  globalThis.drawnRows = drawn;
  globalThis.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot: (_, root) => walk(root.current),
  };
}

/** What three countdowns cost in a long list of questions. Gives rows to print. */
export async function measureQuestionHistory(browser, { address, phone, storageState }) {
  const context = await browser.newContext({ ...phone, storageState });
  const page = await context.newPage();
  const steer = (path, data) => page.request.post(`${address}/_sandbox/${path}`, { data });
  async function timers() {
    await page.waitForTimeout(3000);
    return page.evaluate(() => globalThis.pending().timers);
  }

  await steer('state', { homePopups: false, played: false, questions: [] });
  await steer('answer', { path: '/origin/live-question-pop', content: { popType: 0 } });
  for (let number = QUESTIONS; number > 0; number--) {
    // The three questions that go in last, 3 to 1, get the countdowns, and the other 197 get a
    // counsellor and a status instead.
    const kind = number <= 3 ? { questionType: 4 } : { counsellorId: '200010', status: 3 };
    await steer('question', { phone: '13800000001', content: `第${number}个问题`, ...kind });
  }
  await page.addInitScript(keepCount);
  await page.addInitScript(watchRows);
  await page.goto(address);
  await page.getByText('热门直播', { exact: true }).waitFor();

  await page.evaluate(() => window.phone.open('QuestionHistory'));
  await page.getByText('第1个问题').hover();
  while (!(await page.getByText(`第${QUESTIONS}个问题`).count())) {
    await page.mouse.wheel(0, 3000);
    await page.waitForTimeout(100);
  }
  // One turn far beyond the list's height brings it back to the top, and the pause lets the
  // drawing caused by it end before the count.
  await page.mouse.wheel(0, -100_000);
  await page.waitForTimeout(3000);
  await page.evaluate(() => globalThis.drawnRows.clear());
  await page.waitForTimeout(SECONDS * 1000);
  const drawn = await page.evaluate(() => globalThis.drawnRows.size);

  await page.evaluate(() => window.phone.back());
  // The start's own timers have run out by now, so a second visit shows what one leaves.
  const before = await timers();
  await page.evaluate(() => window.phone.open('QuestionHistory'));
  await page.getByText('直播匹配仅剩').first().waitFor();
  await page.evaluate(() => window.phone.back());
  const after = await timers();
  await context.close();
  return [
    [`3 countdowns among ${QUESTIONS} questions redraw`, `${drawn} rows`, '(aim 3)'],
    ['  and a visit leaves', `${after - before} timers`, '(aim 0)'],
  ];
}
