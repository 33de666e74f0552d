import { once } from 'node:events';
import util from 'node:util';
import { answers, startSandbox } from './sandbox.mjs';
import { bin, freePort, install, main, Problem, start, takenPort } from './tools.mjs';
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
  const taken = await takenPort(port, 3);
  if (taken)
    throw new Problem(
      `Port ${taken} is busy; perhaps the application runs already. Another one: npm start -- --port ${await freePort(port + 10, 3)}`,
    );

  await install();
  const metro = options.dev ? await startMetro() : undefined;
  if (!metro)
    await buildWeb({ onStart: () => console.log('Building the application (up to a minute) …') });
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
