/** In the page: counts how often the room's data is handed to its views, which happens in a microtask. */
function watchPushes() {
  const queue = globalThis.queueMicrotask;
  globalThis.pushes = 0;
  globalThis.queueMicrotask = (task) => {
    if (String(task).includes('floatStatus')) globalThis.pushes += 1;
    queue(task);
  };
}

/** In the page: these events of the kit in one turn, so many times a second apart; answers the pushes. */
async function pushesFor({ events, turns }) {
  const before = globalThis.pushes;
  for (let turn = 0; turn < turns; turn++) {
    for (const [method, params] of events) {
      window.phone.emit('onRtcMessage', { method, params: JSON.stringify(params) });
    }
    await new Promise((resolve) => setTimeout(resolve, 1000));
  }
  return globalThis.pushes - before;
}

const reports = [
  ['onRtcLocalAudioVolumeIndication', { volume: 20 }],
  ['onRtcRemoteAudioVolumeIndication', { volumes: [{ userUuid: 'yx200010', volume: 60 }] }],
  ['onNetworkQuality', { statsArray: [{ userUuid: 'yx100001', upStatus: 1, downStatus: 1 }] }],
];

const burst = Array.from({ length: 200 }, (_, number) => {
  const text = JSON.stringify({ type: 'text', ext: { text: `第${number}条` } });
  return ['onReceiveTextMessage', { message: { fromUserUuid: 'yx-listener', text } }];
});

/** Listens in a room where nobody does anything; answers lines to print. */
export async function measureRoomPushes(browser, { address, phone, storageState }) {
  const context = await browser.newContext({ ...phone, storageState });
  const setPlayed = (played) =>
    context.request.post(`${address}/_sandbox/state`, { data: { played } });
  await setPlayed(false);
  const page = await context.newPage();
  await page.addInitScript(watchPushes);
  await page.goto(address);
  await page.getByText('探索', { exact: true }).click();
  await page.getByRole('button', { name: '子墨', exact: true }).click();
  await page.getByText('进入了直播间').first().waitFor();
  // The timers of an entry run out.
  await page.waitForTimeout(7000);

  const quiet = await page.evaluate(pushesFor, { events: reports, turns: 10 });
  const busy = await page.evaluate(pushesFor, { events: burst, turns: 1 });
  await setPlayed(true);
  await context.close();
  return [
    ['Pushes in 10 s of level and network reports', `${quiet}`, '(aim 0)'],
    ['  for 200 events of the kit in one turn', `${busy}`, '(aim 1)'],
  ];
}
