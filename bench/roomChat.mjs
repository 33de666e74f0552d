/** In the page, before React starts: finds the chat's bubbles after each drawing, and counts new drawings of them. */
function watchBubbles() {
  const seen = new WeakSet();
  const counts = { mounted: 0, drawn: 0 };
  const walk = (first) => {
    for (let part = first; part; part = part.sibling) {
      const props = part.memoizedProps;
      if (!props?.message?.msg || !part.child) {
        walk(part.child);
        continue;
      }
      counts.mounted += 1;
      // A bubble that was drawn has handed new props to what is in it.
      if (!seen.has(part.child.memoizedProps)) counts.drawn += 1;
      seen.add(part.child.memoizedProps);
    }
  };
  globalThis.bubbles = counts;
  globalThis.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot(_, root) {
      counts.mounted = 0;
      walk(root.current);
    },
  };
}

/** In the page: so many lines arrive from a listener. */
function arrive([from, count]) {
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
  await page.addInitScript(watchBubbles);
  await page.goto(address);
  await page.getByText('探索', { exact: true }).click();
  await page.getByRole('button', { name: '子墨', exact: true }).click();
  await page.getByText('进入了直播间').first().waitFor();
  const settled = async (text) => {
    await page.getByText(text).waitFor();
    await page.waitForTimeout(1000);
    return page.evaluate(() => ({ ...globalThis.bubbles }));
  };

  // The counsellor's greeting would be a second message.
  await page.waitForTimeout(4000);
  await page.evaluate(arrive, [1, 1000]);
  const full = await settled('第1000条');
  await page.evaluate(arrive, [1001, 1]);
  const after = await settled('第1001条');
  await context.close();
  return [
    ['Bubbles mounted of 1,000 in a room', `${full.mounted}`, '(aim under 60)'],
    ['  drawn for one more message', `${after.drawn - full.drawn}`, '(aim 2)'],
  ];
}
