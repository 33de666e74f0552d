import { parseArgs } from 'node:util';
import { startSandbox } from './server/sandbox';

// Everybody here lives by this clock, wherever the machine stands.
process.env.TZ = 'Asia/Shanghai';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '4800' },
    memory: { type: 'boolean', default: false },
    web: { type: 'string' },
    metro: { type: 'string' },
  },
});

startSandbox({
  port: Number(values.port),
  dir: values.memory ? undefined : '.sandbox',
  web: values.web,
  metro: values.metro ? Number(values.metro) : undefined,
}).then(
  ({ addresses, close }) => {
    console.log(`sandbox: ${addresses.join(', ')}`);
    // The runner passes a signal on that the terminal has sent us too: the second one is no haste.
    let ending = false;
    const end = () => {
      if (!ending) close().finally(() => process.exit());
      ending = true;
    };
    process.on('SIGINT', end);
    process.on('SIGTERM', end);
    // Whoever started it has gone without a signal.
    process.on('disconnect', end);
    process.send?.('ready');
  },
  (error) => {
    console.error(error.code === 'EADDRINUSE' ? `Port ${error.port} is taken.` : error);
    process.exit(1);
  },
);
