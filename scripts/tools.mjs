import { spawn } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { createServer } from 'node:net';
import { join } from 'node:path';

/** The project's folder: npm starts every script there. */
export const root = process.cwd();
const at = (path) => join(root, path);

/** Says it plainly on a Node.js that the toolkit can't run on, instead of failing somewhere inside it. */
function checkNode() {
  const version = process.versions.node;
  const [major, minor, patch] = version.split('.').map(Number);
  const from = { 20: [19, 4], 22: [13, 0], 24: [3, 0] }[major];
  if (from ? minor > from[0] || (minor === from[0] && patch >= from[1]) : major > 24) return;
  throw new Problem(
    `This needs Node.js 20.19.4, 22.13, 24.3 or later; here is ${version}. Install a newer one and try again.`,
  );
}

/** Something that the person at the keyboard can mend: shown as a sentence, without a stack. */
export class Problem extends Error {}

/** With the signal that ends each. */
const children = new Map();
process.on('exit', () => {
  for (const [child, signal] of children) child.kill(signal);
});

/** What the programs of the toolkit need to stay off the network and quiet. */
const calm = {
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_NO_DEPENDENCY_VALIDATION: '1',
  BROWSER: 'none',
  ...(process.stdout.isTTY ? { FORCE_COLOR: '1' } : { NO_COLOR: '1' }),
};

/** Starts a program that ends with this one at the latest. */
export function start(program, args, { env, ...options } = {}) {
  const child = spawn(program, args, {
    cwd: root,
    stdio: ['ignore', 'pipe', 'pipe'],
    ...options,
    env: { ...process.env, ...calm, ...env },
  });
  children.set(child, options.killSignal);
  child.on('exit', () => children.delete(child));
  return child;
}

/** Runs a program to its end. Resolves with what it printed; a failure carries the same. */
export function run(program, args, options) {
  return new Promise((resolve, reject) => {
    const child = start(program, args, options);
    let output = '';
    const collect = (chunk) => {
      output += chunk;
    };
    child.stdout?.on('data', collect);
    child.stderr?.on('data', collect);
    child.on('error', reject);
    child.on('close', (code, signal) => {
      if (code === 0) resolve(output);
      else reject(new Problem(output.trim() || `${program} ${args.join(' ')}: ${signal ?? code}`));
    });
  });
}

/** Programs of the installed packages, started without a shell so that they work and end alike everywhere. */
export const bin = {
  biome: at('node_modules/@biomejs/biome/bin/biome'),
  expo: at('node_modules/expo/bin/cli'),
  jest: at('node_modules/jest/bin/jest.js'),
  playwright: at('node_modules/@playwright/test/cli.js'),
  tsc: at('node_modules/typescript/bin/tsc'),
  vitest: at('node_modules/vitest/vitest.mjs'),
};
export const runNode = (args, options) => run(process.execPath, args, options);

const packagesOf = (lock) => JSON.parse(readFileSync(at(lock), 'utf8')).packages;

/** Compares contents, not dates: a checkout or a copy changes those. */
function isInstalled() {
  const wanted = Object.entries(packagesOf('package-lock.json'));
  try {
    const present = packagesOf('node_modules/.package-lock.json');
    return wanted.every(
      ([path, { optional, peer, version }]) =>
        path === '' ||
        optional ||
        peer ||
        (present[path]?.version === version && existsSync(at(path))),
    );
  } catch {
    return false; // An installation that was broken off leaves no list, or half of one.
  }
}

/** Brings node_modules in line with package-lock.json. */
export async function install() {
  if (isInstalled()) return;
  console.log('Installing packages (about a minute) …');
  const npm = process.env.npm_execpath;
  // It outlives the gentler signals, and would go on beside the next start's.
  const options = { killSignal: 'SIGKILL' };
  if (npm) await runNode([npm, 'ci'], options);
  else await run('npm', ['ci'], { ...options, shell: process.platform === 'win32' });
}

const isFree = (port) =>
  new Promise((resolve) => {
    const server = createServer();
    server.once('error', () => resolve(false));
    server.listen(port, '127.0.0.1', () => server.close(() => resolve(true)));
  });

/** The first of `count` ports in a row from `port` on that is taken, or undefined. */
export async function takenPort(port, count = 1) {
  for (let next = port; next < port + count; next++) if (!(await isFree(next))) return next;
}

/** The first port from `port` on that has `count` free ones in a row. */
export async function freePort(port, count = 1) {
  let first = port;
  for (let taken = await takenPort(first, count); taken; taken = await takenPort(first, count))
    first = taken + 1;
  return first;
}

/** Runs a script's main function; what goes wrong ends as a readable text and a failure. */
export async function main(action, { codeWhenStopped = 130 } = {}) {
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'])
    process.once(signal, () => process.exit(codeWhenStopped));
  try {
    checkNode();
    await action();
  } catch (error) {
    console.error(error instanceof Problem ? error.message : error);
    process.exit(1);
  }
}
