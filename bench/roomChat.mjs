/** In the page, before React starts: counts every component that it draws. */
function countComponents() {
  const performedWork = 1;
  const walk = (first) => {
    for (let part = first; part; part = part.sibling) {
      if (part.flags & performedWork) globalThis.drawnComponents += 1;
      // A part that was passed over keeps its children, with the flags of their last drawing.
      if (part.child !== part.alternate?.child) walk(part.child);
    }
  };
  globalThis.drawnComponents = 0;
  globalThis.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot: (_, root) => walk(root.current),
  };
}

/** In the page: so many lines arrive from a listener. */
export function arrive([from, count]) {
  for (let number = from; number < from + count; number++) {
    const text = JSON.stringify({ type: 'text', ext: { text: `第${number}条` } });
    const message = { fromUserUuid: 'yx-listener', fromNick: '听众', text };
    const params = JSON.stringify({ message });
    window.phone.emit('onRtcMessage', { method: 'onReceiveTextMessage', params });
  }
}

/** Fills a room's chat with a thousand lines and adds one; answers lines to print. */
export async function measureRoomChat(browser, { address, phone, storageState }) {
  const context = await browser.newContext({ ...phone, storageState });
  const page = await context.newPage();
  const steer = (what, data) => page.request.post(`${address}/_sandbox/${what}`, { data });
  await steer('state', { played: false });
  // A guide or an invitation that opens meanwhile would count as drawn for the line.
  for (const path of ['user-guide/check-new', 'micro/upper/pop'])
    await steer('answer', { path: `/lumi-live/live/${path}`, content: false });
  await page.addInitScript(countComponents);
  await page.goto(address);
  await page.getByText('探索', { exact: true }).click();
  await page.getByRole('button', { name: '子墨', exact: true }).click();
  await page.getByText('进入了直播间').first().waitFor();
  /** Waits for the list, which mounts its lines in several goes. The room never quite rests. */
  const drawnUntil = async (text) => {
    await page.getByText(text).waitFor();
    for (let last = 0; ; ) {
      const drawn = await page.evaluate(() => globalThis.drawnComponents);
      if (drawn - last < 20) return drawn;
      last = drawn;
      await page.waitForTimeout(1000);
    }
  };

  // The timers of an entry run out.
  await page.waitForTimeout(7000);
  await page.evaluate(arrive, [1, 1000]);
  const before = await drawnUntil('第1000条');
  const mounted = await page.getByText(/第\d+条/).count();
  await page.evaluate(arrive, [1001, 1]);
  const after = await drawnUntil('第1001条');
  await steer('state', { played: true });
  await context.close();
  return [
    ['Bubbles mounted of 1,000 in a room', `${mounted}`, '(aim under 60)'],
    ['  components drawn for one more line', `${after - before}`, '(aim under 150)'],
  ];
}
