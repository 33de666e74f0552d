import { once } from 'node:events';
import { mkdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import util from 'node:util';
import { answers, startSandbox } from './sandbox.mjs';
import { bin, freePort, install, main, Problem, root, start, takenPort } from './tools.mjs';
import { buildWeb, webFolder } from './web.mjs';

const usage = `npm start -- [--port N] [--memory] [--dev]
  --port N   the application's address (4800); the two ports after it are used too
  --memory   start with fresh data and keep nothing
  --dev      reload while you edit`;

function readOptions() {
  try {
    return util.parseArgs({
      options: {
        port: { type: 'string', default: '4800' },
        memory: { type: 'boolean' },
        dev: { type: 'boolean' },
        help: { type: 'boolean' },
      },
    }).values;
  } catch (error) {
    throw new Problem(`${error.message}\n\n${usage}`);
  }
}

/** Names the process and port of the start that keeps its data here: a second one would write over them. */
const keeper = join(root, '.sandbox/pid');
const RENEWAL = 2000;

/** The port of another start that runs. A program that got the number of a killed one renews no file. */
function keptAt() {
  try {
    const [pid, port] = readFileSync(keeper, 'utf8').split(' ').map(Number);
    const isNew = Date.now() - statSync(keeper).mtimeMs < 5 * RENEWAL;
    if (isNew && pid !== process.pid && process.kill(pid, 0)) return port;
  } catch {} // None has been here, or it has ended.
}

function keep(port) {
  const renew = () => {
    try {
      mkdirSync(dirname(keeper), { recursive: true });
      writeFileSync(keeper, `${process.pid} ${port}`);
    } catch {} // The sandbox says it when it can keep nothing.
  };
  renew();
  // Whoever deletes the folder to begin afresh deletes this too.
  setInterval(renew, RENEWAL).unref();
  process.on('exit', () => rmSync(keeper, { force: true }));
}

/** Ends a start that is in the way of another one, and says how to have both. */
async function checkPlace(port, memory) {
  const taken = await takenPort(port, 3);
  const kept = memory ? undefined : keptAt();
  if (!taken && !kept) return;
  const why = kept
    ? 'The application runs already, and keeps what is done there.'
    : `Port ${taken} is busy; perhaps the application runs already.`;
  const free = taken || kept === port ? await freePort(port + 10, 3) : port;
  const other = `npm start -- --port ${free}${memory || kept ? ' --memory' : ''}`;
  throw new Problem(`${why} Another one: ${other}`);
}

/** Metro builds each page when it is asked for, and tells the page when a file changes. */
async function startMetro() {
  const port = await freePort(8081);
  const metro = start(process.execPath, [bin.expo, 'start', '--localhost', '--port', `${port}`], {
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { EXPO_PUBLIC_BUILD_ENV: 'dev', EXPO_PUBLIC_BUILD_TIME: new Date().toISOString() },
  });
  await answers(`http://127.0.0.1:${port}/status`, metro);
  return port;
}

async function run() {
  const options = readOptions();
  if (options.help) return console.log(usage);

  const port = Number(options.port);
  if (!Number.isInteger(port) || port < 1 || port > 65533)
    throw new Problem(`"${options.port}" is no port number.`);
  await checkPlace(port, options.memory);
  if (!options.memory) keep(port);

  await install();
  const metro = options.dev ? await startMetro() : undefined;
  if (!metro)
    await buildWeb({ onStart: () => console.log('Building the application (up to a minute) …') });
  // While it was built, another start may have come first.
  await checkPlace(port, options.memory);
  const sandbox = await startSandbox({ port, metro, web: webFolder, memory: options.memory });

  console.log(`
  Ready: http://localhost:${port}

  Log in with 13800000001 and the code 123456. Ctrl-C ends it.
`);
  await once(sandbox, 'exit');
  throw new Problem('The sandbox ended; the lines above say why.');
}

// Ctrl-C is how this is meant to end.
await main(run, { codeWhenStopped: 0 });
