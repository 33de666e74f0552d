import { Problem } from '../scripts/tools.mjs';

/**
 * Runs in a page from its very start: notes when the home tab first shows a score and the card of
 * a room, in milliseconds since navigation began; nothing after a minute.
 */
export function waitUntilFilled() {
  globalThis.answered = new Promise((resolve) => {
    const watcher = new MutationObserver(() => {
      const text = document.getElementById('root')?.textContent ?? '';
      const hasRoom = document.querySelector('[data-testid=hot-rooms] button');
      if (!/[1-9]\d\/100/.test(text) || !hasRoom) return;
      watcher.disconnect();
      requestAnimationFrame(() => resolve({ time: performance.now() }));
    });
    watcher.observe(document, { childList: true, characterData: true, subtree: true });
    setTimeout(resolve, 60_000);
  });
}

/**
 * In the page, as React's developer tools would: counts the commits that drew the home page, a
 * room card, the check-in, a review or any part of a counsellor's page anew, and all commits.
 * A build has no names, so they are known by their properties.
 */
export function countDrawings() {
  const WAS_DRAWN = 1;
  const kinds = {
    home: (props) => props?.route?.name === 'Home',
    cards: (props) => props?.talentName !== undefined,
    checkIn: (props) => props?.route?.name === 'MindfulnessCheckIn',
    reviews: (props) => props?.labelList !== undefined,
  };
  globalThis.drawings = { home: 0, cards: 0, checkIn: 0, reviews: 0, talent: 0, commits: 0 };

  function visit(first, drawn, isOnTalent) {
    for (let fiber = first; fiber; fiber = fiber.sibling) {
      for (const [kind, fits] of Object.entries(kinds))
        if (fiber.flags & WAS_DRAWN && fits(fiber.memoizedProps)) drawn.add(kind);
      if (isOnTalent && fiber.flags & WAS_DRAWN) drawn.add('talent');
      const holdsTalent = isOnTalent || fiber.memoizedProps?.route?.name === 'TalentIndex';
      // What a commit has not touched keeps its children, with the marks of an earlier one.
      if (fiber.child !== fiber.alternate?.child) visit(fiber.child, drawn, holdsTalent);
    }
    return drawn;
  }
  globalThis.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot(_, root) {
      globalThis.drawings.commits += 1;
      for (const kind of visit(root.current, new Set())) globalThis.drawings[kind] += 1;
    },
  };
}

async function pullAndLetGo(page) {
  await page.mouse.move(180, 440);
  await page.mouse.down();
  await page.mouse.move(180, 560, { steps: 20 });
  await page.getByText('继续下拉').waitFor();
  await page.mouse.up();
  await page.getByText('下拉查看详情').waitFor();
}

/** Counts what is drawn while nothing of the page itself changes; answers lines to print. */
export async function measureHome(browser, { address, phone, storageState }) {
  const context = await browser.newContext({ ...phone, storageState });
  // The guide comes once a day.
  await context.request.post(`${address}/_sandbox/reset`, { data: { phone: '13800000001' } });
  const page = await context.newPage();
  await page.addInitScript(countDrawings);
  await page.goto(address);
  const guide = page.getByText('邀请你连麦');
  await guide.waitFor();

  const drawings = () => page.evaluate(() => globalThis.drawings);
  const atStart = await drawings();
  if (!atStart.home || !atStart.cards) throw new Problem('Drawings of the home tab go uncounted.');
  const during = async (action) => {
    const before = await drawings();
    await action();
    const { home, cards } = await drawings();
    return `${home - before.home} and ${cards - before.cards}`;
  };
  const countdown = await during(() => guide.waitFor({ state: 'hidden' }));
  const pull = await during(() => pullAndLetGo(page));
  await context.close();
  return [
    ['Home tab and room cards drawn at a start', `${atStart.home} and ${atStart.cards}`],
    ['  in ten seconds of countdown', countdown, '(aim 0)'],
    ['  in a pull that returns', pull, '(aim 0)'],
  ];
}
