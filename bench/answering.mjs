/**
 * Takes a counsellor's page through ten saved clips, ten sent texts and ten seconds of recording,
 * and gives rows of measured value and aim. The watcher has to be in the page before navigation,
 * because React looks for its hook while it starts and Audio must be replaced before a player is
 * made. Its totals keep growing, so commits, drawings and players are differences between two
 * snapshots. Chart requests are counted outside the page, from its network events.
 */
const BUBBLES = 20;
const SAVES = 10;

/** In the page, before React starts: counts commits, drawings of bubbles and the chart, and players. */
function watchAnswering() {
  const counts = { commits: 0, drawn: 0, watched: 0, players: 0 };
  const seen = new WeakSet();
  const walk = (first) => {
    for (let part = first; part; part = part.sibling) {
      const props = part.memoizedProps;
      // A build keeps no component names, so a bubble is known by having both delCurrentMsg and
      // contentType, and the chart by astrolabeType.
      const isWatched = (props?.delCurrentMsg && props.contentType) || props?.astrolabeType;
      // What was drawn has handed new props to what is in it.
      const inner = isWatched && part.child?.memoizedProps;
      if (inner) {
        counts.watched += 1;
        // React reuses the props object of a part that it did not draw again, so an object not met
        // before means a drawing. The first appearance of a bubble counts as one too.
        if (!seen.has(inner)) counts.drawn += 1;
        seen.add(inner);
      }
      walk(part.child);
    }
  };
  globalThis.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot(_, root) {
      counts.commits += 1;
      // Unlike the other counters this one starts afresh, so it tells how many parts the latest
      // commit holds.
      counts.watched = 0;
      walk(root.current);
    },
  };
  globalThis.Audio = class extends Audio {
    constructor(...args) {
      super(...args);
      counts.players += 1;
    }
  };
  globalThis.answering = counts;
}

/** What saving and recording cost on a counsellor's page with a chart. Gives rows to print. */
export async function measureAnswering(browser, { address, phone }) {
  const context = await browser.newContext(phone);
  const page = await context.newPage();
  const steer = (path, data) => page.request.post(`${address}/_sandbox/${path}`, { data });
  const read = async (path) => (await page.request.get(`${address}/_sandbox/${path}`)).json();
  const button = (name) => page.getByRole('button', { name, exact: true });
  // Counts from one while nth counts from zero: bubble(3) is the third delete button, and waiting
  // for it proves that three bubbles are there.
  const bubble = (count) => button('删除').nth(count - 1);
  const counts = () => page.evaluate(() => ({ ...globalThis.answering }));
  let charts = 0;
  page.on('request', (request) => {
    if (request.url().includes('/chartV2')) charts += 1;
  });

  await steer('state', { homePopups: false, played: false });
  const { profiles } = await read('state?phone=13800000001');
  await page.addInitScript(watchAnswering);
  await page.goto(address);
  await page.evaluate(() => window.phone.login('13800000004'));
  await button('工作台').waitFor();
  await page.evaluate(() => window.phone.permission('microphone', 'granted'));
  await steer('question', {
    phone: '13800000001',
    counsellorId: '200004',
    consultType: 2,
    toolParam: JSON.stringify({ cardList: [], profiles: profiles.slice(0, 1), consultType: 2 }),
  });
  await button('去解答').click();
  await button('开始解答').click();
  await page.getByRole('img', { name: '星盘' }).waitFor();

  const opened = await counts();
  for (let count = 1; count <= SAVES; count++) {
    await button('开始录音').click();
    await page.getByText('00:01').waitFor();
    await button('暂停录音').click();
    await button('确定').click();
    await bubble(count).waitFor();
  }
  const players = (await counts()).players - opened.players;
  // Taken before the texts are sent. The count began before the page was opened, so the chart's
  // first showing is in it.
  const chartRequests = charts;

  await button('文字解答').click();
  for (let count = SAVES + 1; count <= BUBBLES; count++) {
    await page.getByLabel('解答内容').fill(`第${count}段解答`);
    await button('发送').click();
    await bubble(count).waitFor();
  }
  await button('语音解答').click();
  await button('开始录音').click();
  await page.getByText('00:01').waitFor();
  // Read once the recording's clock runs, so that starting it is not part of the ten seconds.
  const before = await counts();
  await page.waitForTimeout(10_000);
  const after = await counts();
  // Twenty bubbles and the chart make at least 21. Without this check, parts that go unrecognised
  // would pass for zero drawings.
  if (after.watched <= BUBBLES) throw new Error('The bubbles and the chart were not recognised');

  await steer('reset', {});
  await context.close();
  return [
    ['Ten seconds of recording an answer', `${after.commits - before.commits} commits`, '(aim 12)'],
    [`  of ${BUBBLES} bubbles and the chart`, `${after.drawn - before.drawn} drawings`, '(aim 0)'],
    [`${SAVES} saved clips in one step`, `${chartRequests} chart requests`, '(aim 1)'],
    ['  and', `${players} players`, `(aim ${SAVES})`],
  ];
}
