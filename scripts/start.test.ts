// @vitest-environment node
import { execFile } from 'node:child_process';
import { mkdirSync, mkdtempSync, rmSync, utimesSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join, resolve } from 'node:path';
import { beforeEach, expect, test } from 'vitest';

let folder: string;
function write(path: string, content: unknown) {
  const file = join(folder, path);
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, typeof content === 'string' ? content : JSON.stringify(content));
  return file;
}

/** What a start says in a folder where nothing can be installed or built. */
const start = (...options: string[]) =>
  new Promise<string>((done) => {
    // Resolved against the tests' own folder, because the child runs in the temporary one and
    // takes that as its root.
    const args = [resolve('scripts/start.mjs'), '--port', '14810', ...options];
    // install() runs the program named here instead of the real npm.
    const env = { ...process.env, npm_execpath: join(folder, 'npm.js') };
    // The exit code is ignored: these starts are judged by what they print.
    execFile(process.execPath, args, { cwd: folder, env }, (_error, out, errors) =>
      done(out + errors),
    );
  });

beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'start-test-'));
  // Failing at once, it ends the start there, and its words show that the start got as far as
  // installing.
  write('npm.js', 'console.error("npm is asked"); process.exit(1)');
  write('package-lock.json', { packages: { '': {}, 'node_modules/a': { version: '1.0.0' } } });
  // Vitest calls the returned function after each test.
  return () => rmSync(folder, { recursive: true });
});

/**
 * The test's own process serves as the other start: it is alive and its number differs from the
 * child's.
 */
const running = process.pid;
// `other` is the port proposed together with --memory; without it, the start must get past the
// check and ask for npm. With the kept port 4800, the wanted 14810 is free and proposed itself; if
// 14810 is the kept one, the search begins ten higher.
test.each([
  { what: 'beside one that runs', its: `${running} 4800`, other: '14810' },
  { what: 'at the port of one that still builds', its: `${running} 14810`, other: '14820' },
  { what: 'that keeps nothing', its: `${running} 4800`, options: ['--memory'] },
  { what: 'after a killed one', its: `${2 ** 22 + 1} 4800` },
  { what: 'after one whose number another program has', its: `${running} 4800`, age: 60 },
])('a start $what is led to port $other', async ({ its, age = 0, options = [], other }) => {
  // utimesSync takes seconds. An age of 60 exceeds the ten seconds after which start.mjs takes the
  // file for abandoned.
  const then = Date.now() / 1000 - age;
  utimesSync(write('.sandbox/pid', its), then, then);
  const said = await start(...options);
  const [, proposed] = /npm start -- --port (\d+) --memory/.exec(said) ?? [];
  expect([proposed, said.includes('npm is asked')]).toEqual([other, !other]);
});

/**
 * Matches the version in the package-lock.json written above, so only a missing folder or a
 * missing or broken list can call for npm.
 */
const list = { packages: { 'node_modules/a': { version: '1.0.0' } } };
test.each([
  { what: 'everything', files: { 'a/index.js': '', '.package-lock.json': list }, installs: false },
  { what: 'a list without its packages', files: { '.package-lock.json': list }, installs: true },
  { what: 'half a list', files: { 'a/x.js': '', '.package-lock.json': '{"pack' }, installs: true },
  { what: 'no list', files: { 'a/index.js': '' }, installs: true },
])('where node_modules has $what, installing anew: $installs', async ({ files, installs }) => {
  for (const [path, content] of Object.entries(files)) write(`node_modules/${path}`, content);
  expect((await start()).includes('npm is asked')).toBe(installs);
});
