/*
 * Builds the app, serves it and runs the chosen measurements one after another in a single
 * browser, printing a line for each result. A few have their own way of running, some of them with
 * small pages that are built and served for them; the rest are found as files of this folder and
 * follow one convention of names and rows. Aims are only printed beside the results. The exit
 * status tells whether a measurement threw, not whether an aim was missed.
 */
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { browserFlags, findBrowser, installBrowser } from '../scripts/browser.mjs';
import { startSandbox } from '../scripts/sandbox.mjs';
import { bin, freePort, install, main, Problem, root, runNode } from '../scripts/tools.mjs';
import { buildWeb, webFolder } from '../scripts/web.mjs';
import { waitUntilFilled } from './home.mjs';
import { tapUntilAnswered } from './tap.mjs';
import { measureWheels } from './wheel.mjs';

const runs = 9;
/** A mid phone's processor is about so many times slower than a desktop's. */
const slowdown = 4;
const phone = { viewport: { width: 375, height: 812 }, locale: 'zh-CN' };

/**
 * Sorts the given array in place, so callers pass one they can spare. Of nine values it takes
 * index 4, the fifth smallest; of an even number, the upper of the middle two.
 */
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
  // The script and the slower processor must both be in place before the page is opened, or its
  // first moments would go unwatched or run at full speed.
  await page.addInitScript(watch, label);
  const devTools = await context.newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  // Goes on as soon as the document starts to arrive. The waiting is left to the next line, which
  // waits for `answered` if it is a promise.
  await page.goto(address, { waitUntil: 'commit' });
  const answer = await page.evaluate(() => globalThis.answered);
  await context.close();
  if (!answer) throw new Problem(`"${label}" did not show or answer within a minute.`);
  return answer;
}

/** What the browser keeps for somebody who is logged in. */
async function storedUser(browser, address) {
  const context = await browser.newContext(phone);
  const page = await context.newPage();
  await page.goto(address);
  await page.evaluate(() => window.phone.login('13800000001'));
  await page.getByText('我的', { exact: true }).waitFor();
  // Taken only once the tab's name shows, so that the login has gone through. It holds cookies and
  // local storage, with which later contexts start out logged in.
  const kept = await context.storageState();
  await context.close();
  return kept;
}

/** Each run visits every page, so that a busy moment of the machine meets them all. */
async function visitInTurn(browser, pages) {
  const visits = Object.fromEntries(Object.keys(pages).map((name) => [name, []]));
  // The order is empty, first, home, filled, then empty again, so nine runs of four pages make 36
  // visits.
  for (let run = 0; run < runs; run++)
    for (const [name, page] of Object.entries(pages)) visits[name].push(await visit(browser, page));
  // Time and bytes get a median each, so the two may stem from different visits. A name that was
  // not visited gives undefined.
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

/**
 * The value has to be a string already, as a number has no `padStart`.
 */
const line = (what, value, aim = '') => console.log(what.padEnd(44), value.padStart(9), '  ', aim);
const milliseconds = (time) => `${Math.round(time)} ms`;
const kilobytes = (bytes) => `${Math.round(bytes / 1000)} KB`;

function printWheel(name, { ours, theirs }) {
  // Without `theirs` the ratio is undefined, and `line` then prints its empty default. With 6 ms
  // against 12 ms it reads 0.50.
  const ratio = theirs && `${(ours.median / theirs.median).toFixed(2)} × the other one (aim 0.5)`;
  line(`${name} drawn`, `${ours.median.toFixed(1)} ms`, ratio);
  line('  the slowest of 100', `${ours.worst.toFixed(1)} ms`, '(aim 16 ms)');
}

function printPage(name, { time, bytes }, empty, aims) {
  const ratio = (time / empty.time).toFixed(2);
  line(
    `${name} answers a tap`,
    milliseconds(time),
    `${ratio} × the empty page (aim ${aims.ratio})`,
  );
  line('  compressed script until then', kilobytes(bytes), `(aim ${aims.script} KB)`);
}

async function measureStart(browser, address) {
  const storageState = await storedUser(browser, address);
  // The empty page is the yardstick: the other times are printed as multiples of its median, so it
  // takes its turn among them under the same load.
  const measured = await visitInTurn(browser, {
    empty: { address: await serveOwn('empty'), label: '0 taps' },
    first: { address, label: '同意并接受' },
    home: { address, label: '我的', storageState },
    filled: { address, label: '热门直播', storageState, watch: waitUntilFilled },
  });
  const empty = measured('empty');
  console.log(`Median of ${runs} first visits, processor slowed down ${slowdown} times:`);
  line('Empty page answers a tap', milliseconds(empty.time));
  line('  compressed script until then', kilobytes(empty.bytes));
  printPage('First page', measured('first'), empty, { ratio: 1.3, script: 200 });
  printPage("Stored user's home tab", measured('home'), empty, { ratio: 2, script: 600 });
  const { time } = measured('filled');
  const ratio = (time / empty.time).toFixed(2);
  line('  shows the score and a room', milliseconds(time), `${ratio} × the empty page (aim 4)`);
}

/** These have pages of their own, or several visits. */
const ownWay = {
  start: measureStart,
  async request(browser) {
    const { alone, queued } = await measureRequests(browser, await serveOwn('request'));
    line('request() adds to a fetch, one call', `${alone.toFixed(3)} ms`, '(aim 0.1 ms)');
    line('  each of 1,000 at once', `${queued.toFixed(3)} ms`, '(aim 0.1 ms)');
  },
  async wheel(browser) {
    const wheels = await measureWheels(browser, await serveOwn('wheel'));
    printWheel('Natal wheel', wheels.natal);
    printWheel('Double wheel', wheels.double);
  },
};

/**
 * Any other file of this folder is found by itself: each `measure…` that it exports gets a backend
 * with fresh data and a logged-in customer, and answers lines to print.
 */
async function measureFile(browser, address, name) {
  for (const [key, measure] of Object.entries(await import(`./${name}.mjs`))) {
    // Files may also export helpers for each other, such as `keepCount` or `arrive`, and those
    // must not be run as measurements.
    if (!key.startsWith('measure')) continue;
    const json = { 'content-type': 'application/json' };
    // The reset comes before the login, so that the stored user belongs to the fresh data and
    // nothing from the last measurement remains.
    await fetch(`${address}/_sandbox/reset`, { method: 'POST', headers: json, body: '{}' });
    const storageState = await storedUser(browser, address);
    for (const row of await measure(browser, { address, phone, storageState, slowdown }))
      line(...row);
  }
}

await main(async () => {
  // A name that does not fit, such as the folder `request`, gives an empty list, which `flatMap`
  // drops. This file is left out, as it is the one that runs the others.
  const files = readdirSync(import.meta.dirname).flatMap(
    (file) => /^(?!run\.)(.*)\.mjs$/.exec(file)?.[1] ?? [],
  );
  const words = process.argv.slice(2);
  // A word picks each name that contains it: "room" picks `roomChat`, `roomPage` and `roomPushes`.
  // The set keeps `wheel`, which is both a file and an entry above, from running twice.
  const names = [...new Set([...Object.keys(ownWay), ...files])].filter(
    (name) => !words.length || words.some((word) => name.includes(word)),
  );

  await install();
  await installBrowser();
  console.log('Building the pages to compare …\n');
  await buildWeb();
  const address = await serve(webFolder);
  const browser = await chromium.launch({ executablePath: findBrowser(), args: browserFlags });
  let failed = 0;
  for (const name of names) {
    try {
      // An entry with its own way wins over the file of the same name. The methods get no `this`
      // when called like so, and must not use it.
      await (ownWay[name] ?? measureFile)(browser, address, name);
    } catch (error) {
      failed += 1;
      console.error(`"${name}" could not be measured:`, error);
    }
    // A measurement that threw has not closed its context, and its page would go on working during
    // the next one. This also closes the page that `measureRequests` leaves open.
    await Promise.all(browser.contexts().map((context) => context.close()));
  }
  await browser.close();
  process.exit(failed ? 1 : 0);
});
