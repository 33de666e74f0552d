/*
 * Runs the project's checks, as many at once as their needs allow, and ends with a sum of passed
 * and failed tests. Each goes through step, which adds to the shared totals and, on the first
 * failure, aborts the signal that the other programs were started with. Programs with tests of
 * their own go through counted, which reads their JSON report even after a failure. Journeys that
 * needed a second try are gathered on the side and printed at the end.
 */
import { existsSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { installBrowser } from './browser.mjs';
import { secondTriesOf } from './secondTries.mjs';
import { bin, install, main, root, runNode } from './tools.mjs';
import { buildWeb } from './web.mjs';

const firstFailure = new AbortController();
const { signal } = firstFailure;
const total = { passed: 0, failed: 0 };
const secondTries = [];

/** Runs one step. A step without tests of its own counts as one; the first failure stops the others. */
async function step(name, action) {
  // A step whose turn comes after a failure doesn't begin.
  if (signal.aborted) return;
  const began = Date.now();
  try {
    const counts = await action();
    total.passed += counts?.passed ?? 1;
    console.log(`✓ ${name} (${Math.round((Date.now() - began) / 1000)} s)`);
  } catch (error) {
    // Once the signal is aborted, further errors are mostly programs being stopped; reporting them
    // would bury the first cause.
    if (signal.aborted) return;
    firstFailure.abort();
    total.passed += error.counts?.passed ?? 0;
    // `||` rather than `??`: a program can fail with 0 failed tests in its report, and that still
    // has to count as one.
    total.failed += error.counts?.failed || 1;
    console.error(`\n✗ ${name}\n\n${error.message}\n`);
  }
}

/** Runs a test program that also writes its counts as JSON. */
async function counted(report, command, read) {
  const file = join(root, '.build', report);
  // Otherwise a program that dies before writing would be credited with the counts of an earlier
  // run.
  rmSync(file, { force: true });
  const counts = () =>
    existsSync(file) ? read(JSON.parse(readFileSync(file, 'utf8'))) : undefined;
  try {
    const { args, env } = command(file);
    await runNode(args, { signal, env });
    return counts();
  } catch (error) {
    // step reads the counts from the error, so the tests that passed before the failure are added
    // too.
    throw Object.assign(error, { counts: counts() });
  }
}

const testCounts = (report) => ({ passed: report.numPassedTests, failed: report.numFailedTests });

const unitTests = () =>
  counted(
    'unit.json',
    (file) => ({
      args: [bin.vitest, 'run', '--reporter=dot', '--reporter=json', `--outputFile.json=${file}`],
    }),
    testCounts,
  );

const phones = () =>
  counted(
    'phones.json',
    (file) => ({
      args: [bin.jest, '--config', 'phones/jest.config.js', '--json', `--outputFile=${file}`],
    }),
    testCounts,
  );

const journeys = () =>
  counted(
    'journeys.json',
    (file) => ({
      args: [bin.playwright, 'test', '--forbid-only', '--reporter=list,json'],
      env: { PLAYWRIGHT_JSON_OUTPUT_FILE: file },
    }),
    ({ stats, suites }) => {
      secondTries.push(...secondTriesOf(suites));
      // A flaky journey failed first and passed later; it counts as passed, and is listed as well.
      return { passed: stats.expected + stats.flaky, failed: stats.unexpected };
    },
  );

await main(async () => {
  console.log('Checking types, lint, unit tests, build and journeys: about twenty minutes …');
  await install();
  const ready = [
    step('build', () => buildWeb({ signal })),
    step('browser', () => installBrowser({ signal })),
  ];
  // Kept as a promise because two others wait for it: the phones' code and the journeys. step
  // catches its action's errors, so they go on after a failure too and then stop at the aborted
  // signal.
  const units = step('unit tests', unitTests);
  await Promise.all([
    step('types', () => runNode([bin.tsc, '--noEmit'], { signal })),
    step('lint', async () => {
      await runNode([bin.biome, 'check', '--error-on-warnings', '.'], { signal });
      await runNode(['scripts/layers.mjs'], { signal });
    }),
    units.then(() => step("the phones' code", phones)),
    // Beside the unit tests half of them take three times as long.
    Promise.all([...ready, units]).then(() => step('journeys', journeys)),
  ]);
  for (const journey of secondTries) console.log(`\n! passed only at its second try: ${journey}`);
  console.log(`\n${total.passed} passed, ${total.failed} failed`);
  // step has swallowed the error by now, so without this a failed run would end with code 0.
  if (signal.aborted) process.exit(1);
});
