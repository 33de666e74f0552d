import { Problem, start } from './tools.mjs';

/**
 * Starts the local backend, which also serves the application: a built one (`web`, a folder) or
 * the one that Metro keeps up to date (`metro`, its port). Resolves once it answers.
 *
 * @param {{ port: number; web?: string; metro?: number; memory?: boolean }} options
 */
export async function startSandbox({ port, web, metro, memory }) {
  const source = metro ? ['--metro', `${metro}`] : ['--web', web];
  const args = ['--port', `${port}`, ...source, ...(memory ? ['--memory'] : [])];
  const sandbox = start(process.execPath, ['--import', 'tsx', 'sandbox/main.ts', ...args], {
    stdio: ['ignore', 'ignore', 'inherit', 'ipc'],
  });
  // By its own word: at its address another one may answer.
  await new Promise((resolve, reject) => {
    sandbox.on('message', (word) => word === 'ready' && resolve());
    sandbox.on('exit', () => reject(ended()));
  });
  return sandbox;
}

/** Waits until the address answers or the program behind it has ended. */
export async function answers(address, program) {
  while (program.exitCode === null) {
    try {
      return await fetch(address);
    } catch {
      await new Promise((resolve) => setTimeout(resolve, 50));
    }
  }
  throw ended();
}

const ended = () => new Problem('It ended before it was ready; the lines above say why.');
