const ReactNativeEnvironment = require('@react-native/jest-preset/jest/react-native-env');
const WebSocket = require('ws');

/** Gives each test file a sandbox of its own, and the network to reach it. */
module.exports = class extends ReactNativeEnvironment {
  /** An application never ends by itself: from then on no timer, reply or socket reaches it. */
  isOver = false;

  constructor(...args) {
    super(...args);
    const whileRunning =
      (work) =>
      (...values) =>
        this.isOver || work(...values);
    // The sandbox keeps the process alive as long as the tests run; a timer must not do so longer.
    for (const start of [setTimeout, setInterval])
      this.global[start.name] = (work, ...rest) => start(whileRunning(work), ...rest).unref();
    this.global.setImmediate = (work, ...rest) => setImmediate(whileRunning(work), ...rest);

    this.fetch = (...request) =>
      new Promise((resolve, reject) => {
        fetch(...request).then(whileRunning(resolve), whileRunning(reject));
      });
    this.global.WebSocket = class extends WebSocket {
      emit = whileRunning((...event) => super.emit(...event));

      constructor(...address) {
        super(...address);
        // On a phone an error that nobody listens for is none.
        this.on('error', () => {});
      }
    };
  }

  async setup() {
    await super.setup();
    const { startSandbox } = await import('../scripts/sandbox.mjs');
    const { freePort } = await import('../scripts/tools.mjs');
    // By the process number, and below the ports of the journeys, which run at the same time.
    const port = await freePort(15_000 + 3 * (process.pid % 1500), 3);
    this.sandbox = await startSandbox({ port, web: 'public', memory: true });
    this.global.outside = { port, fetch: this.fetch };
  }

  handleTestEvent({ name }) {
    if (name === 'run_finish') this.isOver = true;
  }

  async teardown() {
    this.sandbox?.kill();
    await super.teardown();
  }
};
