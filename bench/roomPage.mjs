import { arrive } from './roomChat.mjs';

/**
 * Runs in a page from its very start and counts how often the room's page is drawn. React tells
 * its developer tools of every drawing; the page is the one part that is given `roomData`, and it
 * has no state of its own.
 */
function countDrawings() {
  const find = (part) => {
    for (; part; part = part.sibling) {
      const found = part.memoizedProps?.roomData ? part : find(part.child);
      if (found) return found;
    }
  };
  let last;
  globalThis.roomDrawings = 0;
  globalThis.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot(_, root) {
      const props = find(root.current)?.memoizedProps;
      if (props && props !== last) globalThis.roomDrawings++;
      last = props ?? last;
    },
  };
}

/** What moves in a room all the time must not draw its page again. Gives rows to print. */
export async function measureRoomPage(browser, { address, phone, storageState }) {
  const context = await browser.newContext({ ...phone, storageState });
  const page = await context.newPage();
  const steer = (path, data) => page.request.post(`${address}/_sandbox/${path}`, { data });
  const report = (method, params) =>
    page.evaluate((event) => window.phone.emit('onRtcMessage', event), {
      method,
      params: JSON.stringify(params),
    });
  const press = (name) => page.getByRole('button', { name, exact: true }).last().click();
  const drawings = () => page.evaluate(() => globalThis.roomDrawings);

  await steer('answer', { path: '/lumi-live/live/user-guide/check-new', content: false });
  await steer('answer', { path: '/lumi-live/live/micro/upper/pop', content: false });
  await steer('state', { homePopups: false });
  await page.addInitScript(countDrawings);
  await page.goto(address);
  await page.waitForFunction(() => 'phone' in window);
  await page.evaluate(() => window.phone.permission('microphone', 'granted'));
  await page.getByText('探索', { exact: true }).click();
  await press('子墨');
  await page.getByText('进入了直播间').first().waitFor();
  await press('匿名连麦');
  await press('立即1v1匿名连麦');
  await page.getByRole('timer').waitFor();
  await steer('state', { played: false });
  await page.waitForTimeout(3000);

  const before = await drawings();
  await page.mouse.move(20, 420);
  await page.mouse.down();
  await page.mouse.move(340, 420, { steps: 30 });
  await page.mouse.up();
  await press('退出清屏');
  for (let second = 0; second < 10; second++) {
    const volume = 10 * second;
    await report('onRtcLocalAudioVolumeIndication', { volume, vadFlag: true });
    await report('onRtcRemoteAudioVolumeIndication', {
      volumes: [{ userUuid: 'yx200010', volume }],
    });
    await report('onNetworkQuality', {
      statsArray: [{ userUuid: 'yx100001', upStatus: 1, downStatus: 1 }],
    });
    await page.waitForTimeout(1000);
  }
  const moved = await drawings();
  await page.evaluate(arrive, [1, 200]);
  await page.getByText('第200条').waitFor();
  const told = await drawings();
  await steer('reset', {});
  await context.close();
  return [
    ['Room page drawn on the way to the seat', `${before} times`],
    ['  by a drag and 10 s of levels and ticks', `${moved - before} times`, '(aim 0)'],
    ['  by 200 lines of the chat', `${told - moved} times`, '(aim 0)'],
  ];
}
