/*
 * Measures what the invitation page draws beside its countdown, which timers ten visits to it and
 * to a tool panel leave, and how many developers' tools are in the scripts loaded at the start.
 * Page scripts count timers and drawn elements, while script texts are gathered from the network.
 * The order matters: the start's scripts are searched before a tool page is opened, and the visits
 * begin from a quiet settings page.
 */
import { Problem } from '../scripts/tools.mjs';
import { keepCount } from './matching.mjs';

const VISITS = 10;

/** A text from each of the developers' tools that a build keeps as it is. */
const toolMarks = [
  'showEnvSwitchSection',
  'VoiceDeliveryTestButton',
  'Text2SpeechTestButton',
  'TestMicroQuestionSender',
  'clearUpdateInfo',
];

/** In the page, before React starts: counts the elements of the invitation page that are drawn anew. */
function watchDrawing() {
  const seen = new WeakSet();
  globalThis.drawn = { countdown: 0, rest: 0 };
  // The second argument tells where a part lies: undefined outside the invitation page, 'rest'
  // within it, and 'countdown' from an element with the role timer downwards.
  function walk(first, within) {
    for (let part = first; part; part = part.sibling) {
      const props = part.memoizedProps;
      let here = within;
      // Only fills an empty place, so it cannot turn a countdown back into the rest.
      if (props?.route?.name === 'NewbieSharePage') here ??= 'rest';
      if (here && props?.role === 'timer') here = 'countdown';
      // A type that is a string is an element of the page itself, not a component. New props mean
      // that it was drawn anew, so a tick that redraws the timer and one text beside it adds to
      // both counters.
      if (here && typeof part.type === 'string' && !seen.has(props)) {
        seen.add(props);
        globalThis.drawn[here] += 1;
      }
      walk(part.child, here);
    }
  }
  globalThis.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot: (_, root) => walk(root.current),
  };
}

/** What the invitation page and the developers' tools cost while they run, and once they are gone. */
export async function measureInvitations(browser, { address, phone, storageState }) {
  const context = await browser.newContext({ ...phone, storageState });
  const page = await context.newPage();
  const steer = (path, data) => page.request.post(`${address}/_sandbox/${path}`, { data });
  const open = (name) => page.evaluate((name) => window.phone.open(name), name);
  const press = (name) => page.getByRole('button', { name, exact: true }).click();

  const scripts = [];
  page.on('response', (reply) => {
    // The promise of the text is kept without waiting, so that listening holds nothing up;
    // toolsLoaded awaits them all.
    if (reply.request().resourceType() === 'script') scripts.push(reply.text());
  });
  async function toolsLoaded() {
    const texts = await Promise.all(scripts);
    // Counts marks found in at least one script, so a mark that appears in three scripts is still
    // one tool.
    return toolMarks.filter((mark) => texts.some((text) => text.includes(mark))).length;
  }
  async function leave(shown) {
    await shown.waitFor();
    await page.evaluate(() => window.phone.back());
    // Waiting for the element to go makes sure that the page was really taken down before timers
    // are counted or the next visit begins.
    await shown.waitFor({ state: 'detached' });
  }
  /** The least of some looks, since timers come and go. */
  async function timers() {
    const looks = [];
    while (looks.length < 4) {
      await page.waitForTimeout(700);
      looks.push(await page.evaluate(() => globalThis.pending().timers));
    }
    return Math.min(...looks);
  }
  async function timersLeftBy(visit) {
    // A first visit stays out of the count, so timers that are set once and kept are in the
    // baseline, and only what grows with the ten further visits is reported.
    await visit();
    const before = await timers();
    for (let round = 0; round < VISITS; round += 1) await visit();
    return `${Math.max(0, (await timers()) - before)} timers`;
  }

  await steer('state', { homePopups: false, played: false });
  const content = { state: 1, activityDuration: 24 };
  await steer('answer', { path: '/invite/checkInviteActive', content });
  await page.addInitScript(keepCount);
  await page.addInitScript(watchDrawing);
  await page.goto(address);
  await page.getByText('热门直播', { exact: true }).waitFor();
  await page.waitForTimeout(3000);
  const atStart = await toolsLoaded();
  // The visits begin on a quiet page: the home tab's banner sets timers of its own.
  await open('Setting');
  await page.getByText('退出账号').waitFor();

  // Accepts 24 and 23, so the timer is still found when the countdown of 24 has dropped below its
  // first value.
  const countdown = page.getByRole('timer').filter({ hasText: /福利2[34]/ });
  await open('NewbieSharePage');
  await page.getByText('邀请记录').waitFor();
  await page.waitForTimeout(2000);
  // Opening the page drew every element once; from zero, the three seconds that follow hold only
  // what ticks draw.
  await page.evaluate(() => Object.assign(globalThis.drawn, { countdown: 0, rest: 0 }));
  await page.waitForTimeout(3000);
  const drawn = await page.evaluate(() => globalThis.drawn);
  // Without a counted tick, zero elements in the rest would say nothing.
  if (!drawn.countdown) throw new Problem('Ticks of the countdown go uncounted.');
  await leave(countdown);

  const byInvitation = await timersLeftBy(async () => {
    await open('NewbieSharePage');
    await leave(countdown);
  });
  const byPanel = await timersLeftBy(async () => {
    await open('DebugPage');
    await press('测试工具');
    await press('抢单消息测试工具');
    await leave(page.getByText('发送单个消息'));
  });

  await open('QuickToTargetPage');
  await page.getByText('清除版本更新信息').waitFor();
  // By now the pages with the tools have been opened, so each mark must have turned up. One that
  // is missing could not have been noticed at the start either, and the zero aimed at there would
  // be empty.
  if ((await toolsLoaded()) < toolMarks.length)
    throw new Problem('A tool is not recognised in its script.');
  await context.close();
  return [
    ["Developers' tools in the start's scripts", String(atStart), '(aim 0)'],
    ['  ten visits to the grab panel leave', byPanel, '(aim 0)'],
    ['Ten visits to the invitation page leave', byInvitation, '(aim 0)'],
    ['  its ticks draw, beside the countdown', `${drawn.rest} elements`, '(aim 0)'],
  ];
}
