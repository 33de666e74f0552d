import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { browserFlags, findBrowser, installBrowser } from '../scripts/browser.mjs';
import { startSandbox } from '../scripts/sandbox.mjs';
import { bin, freePort, install, main, Problem, root, runNode } from '../scripts/tools.mjs';
import { buildWeb, webFolder } from '../scripts/web.mjs';
import { measureCheckIn } from './checkIn.mjs';
import { measureConversation } from './conversation.mjs';
import { measureDraw } from './draw.mjs';
import { measureHealingChat } from './healingChat.mjs';
import { measureHome, waitUntilFilled } from './home.mjs';
import { measureMatching } from './matching.mjs';
import { measureOnline } from './online.mjs';
import { measureRoomChat } from './roomChat.mjs';
import { measureRoomPage } from './roomPage.mjs';
import { measureRoomPushes } from './roomPushes.mjs';
import { tapUntilAnswered } from './tap.mjs';
import { measureWheels } from './wheel.mjs';

const runs = 9;
/** A mid phone's processor is about so many times slower than a desktop's. */
const slowdown = 4;
const phone = { viewport: { width: 375, height: 812 }, locale: 'zh-CN' };

const median = (values) => values.sort((a, b) => a - b)[values.length >> 1];

/** Builds and serves one of the small pages beside this file. */
async function serveOwn(name) {
  const web = join(root, '.build/bench', name);
  await runNode([bin.expo, 'export', '-p', 'web', '--output-dir', web], {
    cwd: join(root, 'bench', name),
    env: { CI: '1' },
  });
  return serve(web);
}

async function serve(web) {
  const port = await freePort(4900, 3);
  await startSandbox({ port, web, memory: true });
  return `http://localhost:${port}`;
}

/** One first visit, with nothing cached. */
async function visit(browser, { address, label, storageState, watch = tapUntilAnswered }) {
  const context = await browser.newContext({ ...phone, storageState });
  const page = await context.newPage();
  await page.addInitScript(watch, label);
  const devTools = await context.newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  await page.goto(address, { waitUntil: 'commit' });
  const answer = await page.evaluate(() => globalThis.answered);
  await context.close();
  if (!answer) throw new Problem(`"${label}" did not show or answer within a minute.`);
  return answer;
}

/** What the browser keeps for somebody who is logged in; undefined while there is no home tab. */
async function storedUser(browser, address, label) {
  const context = await browser.newContext(phone);
  const page = await context.newPage();
  try {
    await page.goto(address);
    await page.evaluate(() => window.phone.login('13800000001'));
    await page.getByText(label, { exact: true }).waitFor({ timeout: 8000 });
    return await context.storageState();
  } catch {
    return undefined;
  } finally {
    await context.close();
  }
}

/** Each run visits every page, so that a busy moment of the machine meets them all. */
async function visitInTurn(browser, pages) {
  const visits = Object.fromEntries(Object.keys(pages).map((name) => [name, []]));
  for (let run = 0; run < runs; run++)
    for (const [name, page] of Object.entries(pages)) visits[name].push(await visit(browser, page));
  return (name) =>
    visits[name] && {
      time: median(visits[name].map(({ time }) => time)),
      bytes: median(visits[name].map(({ bytes }) => bytes)),
    };
}

async function measureRequests(browser, address) {
  const page = await browser.newPage();
  await page.goto(address);
  return page.evaluate(() => globalThis.measured);
}

const line = (what, value, aim = '') => console.log(what.padEnd(44), value.padStart(9), '  ', aim);
const milliseconds = (time) => `${Math.round(time)} ms`;
const kilobytes = (bytes) => `${Math.round(bytes / 1000)} KB`;

function printWheel(name, { ours, theirs }) {
  const ratio = theirs && `${(ours.median / theirs.median).toFixed(2)} × the other one (aim 0.5)`;
  line(`${name} drawn`, `${ours.median.toFixed(1)} ms`, ratio);
  line('  the slowest of 100', `${ours.worst.toFixed(1)} ms`, '(aim 16 ms)');
}

function printPage(name, { time, bytes } = {}, empty, aims) {
  if (!time) return line(`${name} answers a tap`, 'not there yet');
  const ratio = (time / empty.time).toFixed(2);
  line(
    `${name} answers a tap`,
    milliseconds(time),
    `${ratio} × the empty page (aim ${aims.ratio})`,
  );
  line('  compressed script until then', kilobytes(bytes), `(aim ${aims.script} KB)`);
}

await main(async () => {
  await install();
  await installBrowser();
  console.log('Building the pages to compare …\n');
  await buildWeb();
  const address = await serve(webFolder);
  const emptyAddress = await serveOwn('empty');
  const requestAddress = await serveOwn('request');
  const wheelAddress = await serveOwn('wheel');

  const browser = await chromium.launch({ executablePath: findBrowser(), args: browserFlags });
  const storageState = await storedUser(browser, address, '我的');
  const measured = await visitInTurn(browser, {
    empty: { address: emptyAddress, label: '0 taps' },
    first: { address, label: '同意并接受' },
    ...(storageState && {
      home: { address, label: '我的', storageState },
      filled: { address, label: '热门直播', storageState, watch: waitUntilFilled },
    }),
  });
  const requests = await measureRequests(browser, requestAddress);
  const wheels = await measureWheels(browser, wheelAddress);
  const draw = storageState
    ? await measureDraw(browser, { address, phone, storageState, slowdown })
    : [];
  const roomChat = storageState
    ? await measureRoomChat(browser, { address, phone, storageState })
    : [];
  const home = storageState ? await measureHome(browser, { address, phone, storageState }) : [];
  const checkIn = storageState
    ? await measureCheckIn(browser, { address, phone, storageState })
    : [];
  const roomPushes = storageState
    ? await measureRoomPushes(browser, { address, phone, storageState })
    : [];
  const roomPage = storageState
    ? await measureRoomPage(browser, { address, phone, storageState })
    : [];
  const matching = storageState
    ? await measureMatching(browser, { address, phone, storageState })
    : [];
  const online = storageState ? await measureOnline(browser, { address, phone, storageState }) : [];
  const conversation = storageState
    ? await measureConversation(browser, { address, phone, storageState })
    : [];
  const healingChat = storageState
    ? await measureHealingChat(browser, { address, phone, storageState })
    : [];
  await browser.close();

  const empty = measured('empty');
  line('Empty page answers a tap', milliseconds(empty.time));
  line('  compressed script until then', kilobytes(empty.bytes));
  printPage('First page', measured('first'), empty, { ratio: 1.3, script: 200 });
  printPage("Stored user's home tab", measured('home'), empty, { ratio: 2, script: 600 });
  const filled = measured('filled');
  if (filled) {
    const ratio = (filled.time / empty.time).toFixed(2);
    line(
      '  shows the score and a room',
      milliseconds(filled.time),
      `${ratio} × the empty page (aim 4)`,
    );
  }
  for (const row of home) line(...row);
  for (const row of checkIn) line(...row);
  line('request() adds to a fetch, one call', `${requests.alone.toFixed(3)} ms`, '(aim 0.1 ms)');
  line('  each of 1,000 at once', `${requests.queued.toFixed(3)} ms`, '(aim 0.1 ms)');
  printWheel('Natal wheel', wheels.natal);
  printWheel('Double wheel', wheels.double);
  for (const row of draw) line(...row);
  for (const row of roomChat) line(...row);
  for (const row of roomPushes) line(...row);
  for (const row of roomPage) line(...row);
  for (const row of online) line(...row);
  for (const row of matching) line(...row);
  for (const row of conversation) line(...row);
  for (const row of healingChat) line(...row);
  console.log(`\nMedian of ${runs} first visits, processor slowed down ${slowdown} times.`);
  process.exit();
});
