/** In the page, before React starts: counts drawings of the list and its bubbles, and what is kept alive. */
function watchConversation() {
  const counts = { list: 0, finished: 0, bubbles: 0 };
  const seen = new WeakSet();
  const isNew = ({ memoizedProps: props }) => !seen.has(props) && seen.add(props);
  const finished = new Set();
  // A healer's answer carries no mark while it streams: it is the last item.
  let lastId;
  const walk = (first) => {
    for (let part = first; part; part = part.sibling) {
      const props = part.memoizedProps;
      if (props?.items && props.shared) {
        if (isNew(part)) counts.list += 1;
        counts.bubbles = props.items.length;
        lastId = props.items.at(-1)?.id;
      }
      if (!(props?.name === 'MessageBox' && part.child)) walk(part.child);
      else {
        // A bubble that was drawn has handed new props to what is in it.
        if (isNew(part.child) && finished.has(props.id)) counts.finished += 1;
        if (props.content && !props.isAiAnswer && props.id !== lastId) finished.add(props.id);
      }
    }
  };
  globalThis.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot: (_, root) => walk(root.current),
  };

  const sockets = [];
  globalThis.WebSocket = class extends WebSocket {
    constructor(...args) {
      super(...args);
      if (this.url.includes('/wss/lumi')) sockets.push(this);
    }
  };

  // A timer's kind is its code and its time: so it is known again each time that it is set.
  const timers = new Map();
  const kinds = new Set();
  const note = (timer, run, ms) => {
    timers.set(timer, `${ms} ${run}`);
    kinds.add(timers.get(timer));
    return timer;
  };
  const { setTimeout: once, setInterval: repeat, clearTimeout: clear } = globalThis;
  globalThis.setTimeout = (run, ms, ...rest) => {
    const timer = once(() => timers.delete(timer) && run(...rest), ms);
    return note(timer, run, ms);
  };
  globalThis.setInterval = (run, ms, ...rest) => note(repeat(run, ms, ...rest), run, ms);
  globalThis.clearTimeout = (timer) => {
    timers.delete(timer);
    clear(timer);
  };
  globalThis.clearInterval = globalThis.clearTimeout;
  globalThis.conversation = { counts, sockets, timers, kinds };
}

/** In the page: 300 frames in 3 s reach the open connection, with two ends of a paragraph. */
async function streamFrames() {
  const { counts, sockets } = globalThis.conversation;
  Object.assign(counts, { list: 0, finished: 0 });
  const start = performance.now();
  for (let frame = 1; frame <= 300; frame++) {
    const message = frame % 101 ? '星光' : '。\n\n';
    sockets.at(-1).onmessage({ data: JSON.stringify({ message }) });
    await new Promise((next) => setTimeout(next, start + frame * 10 - performance.now()));
  }
  return { ...counts };
}

export const question = '今天我需要留意什么？';

const reading = {
  name: 'conversations',
  ask: (page) =>
    page.evaluate((params) => window.phone.open('TarotSession', params), {
      masterId: 117,
      tarotTabEnterQuestion: question,
    }),
  /** Redraws that are due anyway: one for each new paragraph. */
  allowed: 2,
  aim: 35,
};

/** Streams an answer under a long history, then opens and leaves ten conversations; answers lines to print. */
export async function measureConversation(
  browser,
  { address, phone, storageState },
  kind = reading,
) {
  const context = await browser.newContext({ ...phone, storageState });
  const page = await context.newPage();
  const steer = (path, data) => page.request.post(`${address}/_sandbox/${path}`, { data });
  const history = '/lumi-server/mini/queryTalkContentHistory';
  const messageList = Array.from({ length: 100 }, (_, index) => ({
    content: `第${index}条`,
    contentType: 1,
    chatType: 1 + (index % 2),
    messageIdStr: `${index}`,
  }));
  await steer('answer', { path: history, content: { userTalkList: [{ messageList }] }, times: 1 });
  await steer('state', { phone: '13800000001', aiStream: { silent: true } });
  // Their timers begin late, and would be taken for a conversation's.
  await steer('state', { homePopups: false });
  await page.addInitScript(watchConversation);
  await page.goto(address);
  // The home tab lives on below, and its timers come and go: they are told by kind, not by number.
  await page.getByText('热门直播').first().waitFor();
  await page.waitForTimeout(2000);
  const ofHome = await page.evaluate(() => [...globalThis.conversation.kinds]);

  const connected = (count) =>
    page.waitForFunction((at) => globalThis.conversation.sockets[at]?.readyState === 1, count);
  async function leave() {
    await page.evaluate(() => window.phone.back());
    await page.getByRole('textbox').waitFor({ state: 'detached' });
  }

  await kind.ask(page);
  await connected(0);
  // A pull counts only from the top of a list that has come to rest.
  await page.waitForTimeout(1500);
  await page.mouse.move(8, 180);
  await page.mouse.wheel(0, -20_000);
  await page.waitForTimeout(500);
  await page.mouse.down();
  await page.mouse.move(8, 440, { steps: 6 });
  await page.mouse.up();
  await page.getByText('第0条').waitFor();
  // The list draws only what is near, so its end takes several turns of the wheel.
  for (let turn = 0; turn < 12; turn++) {
    await page.mouse.wheel(0, 3000);
    await page.waitForTimeout(200);
  }
  await page.getByText('第99条').waitFor();
  await page.waitForTimeout(1000);
  const { list, finished, bubbles } = await page.evaluate(streamFrames);
  await page.evaluate(() =>
    globalThis.conversation.sockets[0].onmessage({ data: '{"finish_reason":"stop"}' }),
  );
  await leave();

  await steer('state', { phone: '13800000001', aiStream: null });
  for (let visit = 1; visit <= 10; visit++) {
    await kind.ask(page);
    await connected(visit);
    await leave();
  }
  await kind.untilAnswered?.(page);
  await page.waitForTimeout(2000);
  const running = await page.evaluate(() => [...globalThis.conversation.timers.values()]);
  const timers = running.filter((timer) => !ofHome.includes(timer));
  const sockets = await page.evaluate(
    () => globalThis.conversation.sockets.filter(({ readyState }) => readyState < 2).length,
  );
  await steer('state', { homePopups: true });
  await context.close();
  return [
    [
      `List redraws for 300 frames, ${bubbles} items`,
      `${list - kind.allowed}`,
      `(aim ${kind.aim})`,
    ],
    ['  finished bubbles drawn again', `${finished}`, '(aim 0)'],
    [`Sockets left by ten ${kind.name}`, `${sockets}`, '(aim 0)'],
    ['  timers left by them', `${timers.length}`, '(aim 0)'],
  ];
}
