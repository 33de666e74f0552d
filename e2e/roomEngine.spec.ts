/*
 * Puts joining, linking, hanging up and logging out under bad timing: cut lines, slow or failing
 * answers, double taps, a reload. The phone plays the native side, which emits events to the page
 * and can be told to answer late or with an error; the sandbox plays the server, the room hub and
 * the other people. The helpers logIn, enter and link build on each other, so a test starts as
 * deep in a room as it needs. Several tests then compare the page with the hub's own members and
 * seats, because a screen can look right while somebody is still held in a room.
 */
import { soundPaths } from '../src/features/room/engine/soundFiles';
import { button, choice, see, toast } from './finding';
import { expect, test } from './fixtures';
import type { Phone } from './phone';
import type { Sandbox } from './sandbox';

const [customer, account] = ['13800000001', 'yx100001'];
const counsellor = '13800000004';
const [ziMo, listener] = ['13800000010', '13800000031'];
const [freeRoom, busyRoom] = ['880001', '880002'];
/**
 * The params are a JSON string inside the message, not an object, so they must stay stringified
 * here.
 */
const brokenLine = { method: 'onRoomEnded', params: JSON.stringify({ reason: 'END_OF_RTC' }) };
const QUERY_LIVE = '/lumi-live/live/queryLive';

/**
 * The inner address is encoded as a whole, because its own "&liveId=" would otherwise end the url
 * parameter and the room would be lost. For 880001 it ends in "%26liveId%3D880001". Nothing here
 * waits for the room, so a caller has to look for a sign of it.
 */
const follow = (phone: Phone, liveId: string) =>
  phone.emit('touchReceiveNotification', {
    activityName: `cglumiAction://jump?url=${encodeURIComponent(`index?routeName=LiveRoom&liveId=${liveId}`)}`,
  });

/** The rooms of the two in which the hub has the customer. */
async function roomsHeld(sandbox: Sandbox) {
  const held = [];
  for (const id of [freeRoom, busyRoom]) {
    // Asks the hub and not the page, so a membership that the screen no longer shows is found too.
    if ((await sandbox.room(id)).members.includes(account)) held.push(id);
  }
  return held;
}

async function logIn(phone: Phone) {
  await phone.login(customer);
  await phone.permission('microphone', 'granted');
  await see(phone.page, '探索');
}

async function enter(phone: Phone, liveId = freeRoom) {
  await logIn(phone);
  await follow(phone, liveId);
  await see(phone.page, '进入了直播间');
}

/** On a public link with 子墨 that is paid from its 31st second. */
async function link(phone: Phone, sandbox: Sandbox) {
  // Without coupons, the 30 free seconds are followed directly by paid time, and the 100 coins are
  // the sum from which the charges are worked out.
  await sandbox.setState({ phone: customer, coupons: [], coins: 100 });
  await enter(phone);
  await button(phone.page, '公开连麦').click();
  await button(phone.page, '立即连麦').click();
  // The request has to be on its way before the counsellor can approve it.
  await see(phone.page, '连麦申请已发送，请稍候');
  await sandbox.kit(ziMo, 'approveSeatRequest', { account });
  await see(phone.page, '免费试麦');
}

test.beforeEach(async ({ sandbox }) => {
  await sandbox.still();
  // Both are set before anybody logs in, so that neither a guide nor an invitation lies over the
  // buttons.
  await sandbox.answer({ path: '/lumi-live/live/user-guide/check-new', content: false });
  await sandbox.answer({ path: '/lumi-live/live/micro/upper/pop', content: false });
});

test('a double tap on the cross leaves the room, and presses nothing on the page below', async ({
  phone,
  page,
}) => {
  // The clock has to be installed before it can be paused; until then it runs on as usual.
  await page.clock.install();
  await enter(phone);
  await button(page, '关注').click();
  await see(page, '关注成功');
  // Measured while the cross is still there, since the later taps go to the bare spot, whatever
  // lies on it by then.
  const { x, y } = (await button(page, '离开直播间').boundingBox())!;
  const tap = () => page.touchscreen.tap(x + 18, y + 22);
  /** On the home tab's "签到", which the cross has covered. */
  const checkIns = async () =>
    (await phone.calls('RangersAppLogModule.onEventV3')).filter(({ params }) =>
      JSON.stringify(params).includes('首页签到入口'),
    ).length;

  // A busy machine would be too slow for the second tap.
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 10_000));
  // The second tap comes 100 ms after this one and the third 300 ms later, both in the page's own
  // time.
  await tap();
  await page.clock.runFor(100);
  await tap();
  await page.clock.runFor(300);
  expect(await checkIns()).toBe(0);
  await tap();
  // The third tap does count. This proves that the spot lies on the check-in, without which the
  // zero above would mean nothing, and that taps are held back just for a while.
  await expect.poll(checkIns).toBe(1);
});

test('a cut line ends the link, which is charged once, and the room is joined again', async ({
  phone,
  page,
  sandbox,
}) => {
  await link(phone, sandbox);
  await sandbox.skip(freeRoom, 90);
  await see(page, '咨询时长');
  await sandbox.drop(customer);
  await see(page, '您的网络不佳，服务已中断');
  const { coins } = await sandbox.state(customer);
  // A minute at six coins, and the moments that the journey took.
  expect(coins).toBeLessThanOrEqual(94);
  // Six coins a minute are 0.1 a second, so this leaves the journey not quite 30 seconds. A second
  // charge for the same minute would leave 88 at most and fail here.
  expect(coins).toBeGreaterThan(91);

  await button(page, '重新连接').click();
  await see(page, '已重新连接');
  await see(page, '连麦咨询评价');
  expect(await roomsHeld(sandbox)).toEqual([freeRoom]);
  // Exactly the same sum as before: coming back into the room costs nothing.
  expect(await sandbox.state(customer)).toMatchObject({ coins });
});

// Each row has the way out and the button that confirms it. Where no way out is named, the message
// about the broken line brings up the question.
for (const [exit, end] of [
  ['下麦', '结束连麦'],
  ['离开直播间', '下麦并退出'],
  ['', '退出直播'],
] as const) {
  test(`"${end}" ends the link, also when a dead line swallows it at first`, async ({
    phone,
    page,
    sandbox,
  }) => {
    const guest = async () => (await sandbox.room(freeRoom)).seatItems[2]?.user;
    // Matches the dashes of an unknown price as well as a number, so one locator serves before and
    // after the end.
    const price = page.getByText(/^[-\d.]+璐米币$/);
    await link(phone, sandbox);
    // These two fail for the whole test, and the server's "micro/down" until it is let through
    // below, so at first no way of hanging up works.
    for (const method of ['leaveSeat', 'leaveRoom'])
      await phone.answer(method, { error: 'network' });
    const hangUp = /micro\/down/;
    await page.route(hangUp, (route) => route.abort());
    // Each of these fails once, so the page has to ask again to fill in the rating.
    for (const question of [/over\/result/, /EvaluateTagList/])
      await page.route(question, (route) => route.abort(), { times: 1 });

    if (exit) await button(page, exit).click();
    else await phone.emit('onRtcMessage', brokenLine);
    await button(page, end).click();
    await see(page, '6璐米币/分钟');
    await expect(price).toHaveText('--璐米币');
    // The server still has the customer on the seat, so the microphone must be muted already, or
    // the room would go on hearing somebody who hung up.
    expect(await guest()).toBe(account);
    expect(await phone.calls('muteMyAudio')).not.toHaveLength(0);
    await page.unroute(hangUp);
    // Nothing is tapped after the line is back, so the page has to repeat the hang-up by itself;
    // the long timeout leaves room for its next try.
    await expect.poll(guest, { timeout: 30_000 }).not.toBe(account);
    await expect(price).toHaveText(/^\d/);
    // The failures above stay silent: the customer has already hung up and can do nothing about
    // them.
    expect(JSON.stringify(await phone.calls('showToast'))).not.toContain('网络请求失败');
  });
}

test('a room that closed while the line was cut cannot be joined again', async ({
  phone,
  page,
  sandbox,
}) => {
  await enter(phone);
  await sandbox.drop(customer);
  await see(page, '您的网络不佳，服务已中断');
  // Closed between the cut and the tap, so the attempt to reconnect is what meets a closed room.
  await sandbox.post(ziMo, '/lumi-live/live/closeLive', { liveId: freeRoom });
  await button(page, '重新连接').click();
  await see(page, '连接失败，直播间已关闭');
  await see(page, '咨询已经结束啦');
});

test('a counsellor who reloads is missed, and led back into the room', async ({
  phone,
  page,
  sandbox,
  anotherPhone,
}) => {
  const liveId = await sandbox.createLive(counsellor);
  const hers = await anotherPhone(counsellor);
  const isSeated = async () => (await sandbox.room(liveId)).seatItems[0]?.status === 2;
  const goBackIn = async () => {
    await see(hers.page, '您当前存在正在直播的直播间');
    await button(hers.page, '立即前往').click();
    await expect.poll(isSeated).toBe(true);
  };
  await hers.permission('microphone', 'granted');
  await goBackIn();
  await enter(phone, liveId);
  // Makes sure that the notice seen next comes from the reload and was not there before.
  await expect(page.getByText('当前咨询师已掉线')).toHaveCount(0);

  await hers.page.reload();
  await see(page, '当前咨询师已掉线');
  await goBackIn();
  await expect.poll(() => hers.calls('unmuteMyAudio')).toHaveLength(1);
});

test('a counsellor who leaves a live without closing it is asked about it at once', async ({
  phone,
  page,
  sandbox,
}) => {
  const question = '您当前存在正在直播的直播间';
  const endsRoom = async () => {
    await button(page, '确认关闭').click();
    await expect(page.getByText('确定要关闭直播间吗')).toHaveCount(0);
  };
  const liveId = await sandbox.createLive(counsellor);
  await phone.permission('microphone', 'granted');
  // The slow login and the failing join are used up one after the other: she turns back during the
  // first entry, the second ends in the failure toast, and the third gets her seated.
  await phone.answer('loginRoom', undefined, { delay: 3000, times: 1 });
  await phone.answer('joinRoom', { error: 'x' }, { times: 1 });
  await phone.login(counsellor);
  await choice(page, question, '立即前往').click();
  await button(page, '返回').click();
  await choice(page, question, '立即前往').click();
  await toast(page, '进入直播间失败，请重试');
  await choice(page, question, '立即前往').click();
  await expect.poll(async () => (await sandbox.room(liveId)).seatItems[0]?.status).toBe(2);

  // She would log out of a room that only the small window still shows.
  await button(page, '小窗').click();
  await expect(button(page, '返回直播间')).toBeVisible();
  await phone.open('TeacherConfig');
  await button(page, '退出账号').click();
  // Both calls fail once, so confirming does not end the live and the question about it returns.
  // Turning it down brings the notice of the end, and the log-out has to be pressed again.
  await phone.answer('endRoom', { error: 'x' }, { times: 1 });
  await sandbox.answer({ path: '/lumi-live/live/closeLive', status: 500, times: 1 });
  await endsRoom();
  await choice(page, question, '取消').click();
  await see(page, '直播已结束');
  await button(page, '好的').click();
  await button(page, '退出账号').click();
  await expect(page).toHaveTitle('登录');
});

test('with a slow server, a double tap and a change of mind end in one room', async ({
  phone,
  page,
  sandbox,
}) => {
  await logIn(phone);
  // Two slow answers keep the first entries waiting while the next ones arrive. The first room is
  // the change of mind, the repeated second one the double tap.
  await sandbox.answer({ path: QUERY_LIVE, delay: 1500, times: 2 });
  await page.evaluate(() => window.phone.answer('joinRoom', undefined, { delay: 500 }));
  await follow(phone, freeRoom);
  await follow(phone, busyRoom);
  await follow(phone, busyRoom);
  await see(page, '进入了直播间');
  // An entry that was overtaken during its query must not go on to join.
  expect(await phone.calls('joinRoom')).toHaveLength(1);
  expect(await roomsHeld(sandbox)).toEqual([busyRoom]);
});

test('a join that is still under way gives way to the next room', async ({
  phone,
  page,
  sandbox,
}) => {
  await logIn(phone);
  // Seven seconds outlast the four in which no other entry starts, so the second room is entered
  // while the first join still hangs.
  await phone.answer('joinRoom', undefined, { delay: 7000, times: 1 });
  await follow(phone, freeRoom);
  await expect.poll(() => phone.calls('joinRoom')).toHaveLength(1);
  // No other entry starts for four seconds.
  await expect(async () => {
    await follow(phone, busyRoom);
    await expect(page.getByText('今晚人多')).toBeVisible({ timeout: 500 });
  }).toPass();
  await see(page, '进入了直播间');
  expect(await roomsHeld(sandbox)).toEqual([busyRoom]);
});

test('a logout during a slow join leaves no room behind', async ({ phone, page, sandbox }) => {
  await logIn(phone);
  await phone.answer('joinRoom', undefined, { delay: 1500 });
  await follow(phone, freeRoom);
  // The logout has to fall into the join, so it waits until the join has been called.
  await expect.poll(() => phone.calls('joinRoom')).toHaveLength(1);
  await phone.emit('reLogin', {});
  await expect.poll(() => phone.calls('logoutRoom')).not.toHaveLength(0);
  await expect(page).toHaveTitle('登录');
  expect(await roomsHeld(sandbox)).toEqual([]);
  await expect(button(page, '返回直播间')).toHaveCount(0);
});

test("a listener cannot end somebody's link, which the server can", async ({
  phone,
  page,
  sandbox,
}) => {
  await link(phone, sandbox);
  const guest = async () => (await sandbox.room(freeRoom)).seatItems[2]?.user;
  const timeIsUp = { microPhoneTimeStatus: 5 };
  await sandbox.enter(listener, freeRoom);
  await sandbox.say(listener, timeIsUp, 'micro_info');
  // Sent after the forged notice. Once this text is on the page the notice has arrived as well, so
  // the seat is not looked at too early.
  await sandbox.say(listener, '还在吗');
  await see(page, '还在吗');
  expect(await guest()).toBe(account);

  // The same content, now from the server, does end the link, so the sender alone makes the
  // difference.
  await sandbox.message(freeRoom, 'micro_info', timeIsUp);
  await expect.poll(guest).not.toBe(account);
});

test('the counsellor can be read again when an anonymous request is withdrawn', async ({
  phone,
  page,
  sandbox,
}) => {
  await enter(phone);
  await sandbox.enter(listener, freeRoom);
  await sandbox.apply(listener, freeRoom, { anonymous: true });
  await sandbox.say(ziMo, { type: '2', yxUserId: 'yx100031' }, 'microphone');
  await see(page, /即将开始.*匿名/);
  // She withdraws by leaving the room, with no message from the counsellor to take the
  // announcement back.
  await sandbox.kit(listener, 'leaveRoom');
  await sandbox.say(ziMo, '还有谁想问');
  await see(page, '还有谁想问');
});

test('every sound of a room can be played', async ({ phone, page }) => {
  await see(phone.page, '同意并接受');
  const lengths = await page.evaluate(
    (paths) =>
      Promise.all(
        paths.map(async (path) => {
          // Decoding shows more than fetching: a server may answer a wrong path with a page, which
          // is no sound and makes the whole promise fail.
          const file = await (await fetch(`/sounds${path}`)).arrayBuffer();
          return (await new OfflineAudioContext(1, 1, 44_100).decodeAudioData(file)).duration;
        }),
      ),
    Object.values(soundPaths).flat(),
  );
  // A file of 0.3 seconds or less counts as missing. A sound added to the paths, or taken away,
  // changes the seven.
  expect(lengths.filter((seconds) => seconds > 0.3)).toHaveLength(7);
});
