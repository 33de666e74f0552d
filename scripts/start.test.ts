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
    const args = [resolve('scripts/start.mjs'), '--port', '14810', ...options];
    const env = { ...process.env, npm_execpath: join(folder, 'npm.js') };
    execFile(process.execPath, args, { cwd: folder, env }, (_error, out, errors) =>
      done(out + errors),
    );
  });

beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'start-test-'));
  write('npm.js', 'console.error("npm is asked"); process.exit(1)');
  write('package-lock.json', { packages: { '': {}, 'node_modules/a': { version: '1.0.0' } } });
  return () => rmSync(folder, { recursive: true });
});

const running = process.pid;
const refusal = 'npm start -- --port 14810 --memory';
test.each([
  { what: 'beside one that runs', pid: running, refused: true },
  { what: 'beside one that runs, and keeps nothing', pid: running, options: ['--memory'] },
  { what: 'after a killed one', pid: 2 ** 22 + 1 },
  { what: 'after a killed one whose number another program has', pid: running, age: 60 },
])('a start $what', async ({ pid, age = 0, options = [], refused = false }) => {
  const then = Date.now() / 1000 - age;
  utimesSync(write('.sandbox/pid', `${pid}`), then, then);
  expect((await start(...options)).includes(refusal)).toBe(refused);
});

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
