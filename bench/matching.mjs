const ATTEMPTS = 20;

/** Runs in a page from its very start and keeps count of its pending timers and open sockets. */
export function keepCount() {
  const timers = new Set();
  const sockets = [];
  const { setTimeout, setInterval, clearTimeout, WebSocket } = globalThis;
  const kept = (timer) => {
    timers.add(timer);
    return timer;
  };
  globalThis.setInterval = (...args) => kept(setInterval(...args));
  globalThis.setTimeout = (task, ms, ...args) => {
    const timer = setTimeout(() => {
      timers.delete(timer);
      task(...args);
    }, ms);
    return kept(timer);
  };
  globalThis.clearTimeout = globalThis.clearInterval = (timer) => {
    timers.delete(timer);
    clearTimeout(timer);
  };
  globalThis.WebSocket = class extends WebSocket {
    constructor(...args) {
      super(...args);
      if (this.url.includes('/ws/match')) sockets.push(this);
    }
  };
  globalThis.pending = () => ({
    timers: timers.size,
    sockets: sockets.filter(({ readyState }) => readyState !== WebSocket.CLOSED).length,
  });
}

/** What cancelled attempts to find a counsellor leave behind. Gives rows to print. */
export async function measureMatching(browser, { address, phone, storageState }) {
  const context = await browser.newContext({ ...phone, storageState });
  const page = await context.newPage();
  const steer = (path, data) => page.request.post(`${address}/_sandbox/${path}`, { data });
  const press = (name) => page.getByRole('button', { name, exact: true }).click();

  async function attempt() {
    await press('立即匹配');
    await page.getByText('咨询师正在接通中').waitFor();
    await page.evaluate(() => window.phone.back());
    await press('去意已决');
  }
  /** Closing and fading take a moment; what stays beyond it is left behind. */
  async function pending() {
    await page.waitForTimeout(3000);
    return page.evaluate(() => globalThis.pending());
  }

  await steer('state', { homePopups: false, played: false });
  const asked = await steer('question', { phone: '13800000001', questionType: 4 });
  await page.addInitScript(keepCount);
  await page.goto(address);
  await page.getByText('热门直播', { exact: true }).waitFor();
  await page.evaluate(
    (questionId) => {
      window.phone.permission('microphone', 'granted');
      window.phone.invoke('match_consultant_popup_manage_key', { visible: true, questionId });
    },
    (await asked.json()).questionId,
  );

  // The first one starts the countdown of the question's 24 hours, which is meant to run on.
  await attempt();
  const before = await pending();
  for (let count = 0; count < ATTEMPTS; count++) await attempt();
  const after = await pending();
  await steer('reset', {});
  await context.close();
  return [
    [`${ATTEMPTS} cancelled attempts to match leave`, `${after.sockets} sockets`, '(aim 0)'],
    ['  and', `${after.timers - before.timers} timers`, '(aim 0)'],
  ];
}
