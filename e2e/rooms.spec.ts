/*
 * Plays the voice rooms end to end, as a listener and as a counsellor, with a sandbox in place of
 * the server and the other people. A test logs in through the phone, taps what the interface shows
 * by its text, and steers the rest through the sandbox. Results are read from the screen, and from
 * the sandbox's rooms, state and recorded requests where the screen can't prove them. Replies that
 * the sandbox is to give have to be set before the step that asks for them.
 */
import { button, choice, repeatUntil, see, tapBeside, toast } from './finding';
import { expect, test } from './fixtures';
import type { Phone } from './phone';
import { passRoomGuide } from './roomGuide';

const customer = '13800000001';
const counsellor = '13800000004';
/**
 * These ids serve the sandbox calls only. The tests reach the rooms by tapping names, so an id and
 * the name tapped for it have to belong to the same room.
 */
const [freeRoom, busyRoom] = ['880001', '880002'];

/** Into 子墨's room for the first time, through the guide. */
async function enterFreeRoom(phone: Phone) {
  const { page } = phone;
  await phone.login(customer);
  await phone.permission('microphone', 'granted');
  await page.getByText('探索', { exact: true }).click();
  await button(page, '子墨').click();
  await passRoomGuide(page);
}

/**
 * Set before the room is entered, this keeps the invitation to link from coming up over it. It has
 * no `times`, so it holds for every such request of the test.
 */
const noInvitation = { path: '/lumi-live/live/micro/upper/pop', content: false };

test('an invited listener links for free, and the coupon is spent', async ({ phone, sandbox }) => {
  const { page } = phone;
  await enterFreeRoom(phone);
  await see(page, '进入了直播间');
  await see(page, '可免费连麦5分钟');
  await choice(page, '邀请您上麦', '免费连麦').click();
  await choice(page, '连麦申请', '免费连麦').click();
  await see(page, '连麦申请已发送，请稍候');
  await see(page, '免费试麦');
  await button(page, '小窗').click();
  await see(page, '正在连麦不支持小窗播放');

  // Five free minutes are 300 seconds; 30 skipped leave 270, or 04:30, less what the steps
  // themselves take. The pattern 04:\d\d below therefore gives these about half a minute.
  await sandbox.skip(freeRoom, 30);
  await see(page, '连麦券时长');
  await button(page, '离开直播间').click();
  // Cancelling keeps both the room and the link, so that the link can then be ended by its own
  // button.
  await choice(page, '退出后连麦券将视为已消耗', '取消').click();
  await button(page, '下麦').click();
  await see(page, /您的免费连麦时长还剩 04:\d\d/);
  await button(page, '结束连麦').click();

  await see(page, '连麦咨询评价');
  // Read only once the rating has appeared, which shows that the link is over. Other coupons, and
  // other fields of this one, don't matter to the check.
  const { coupons } = await sandbox.state(customer);
  expect(coupons).toContainEqual(
    expect.objectContaining({ kind: 'welcome', statusDesc: '已使用' }),
  );
  // Ending the link is not leaving: the listener is still a member of the room.
  expect((await sandbox.room(freeRoom)).members).toContain('yx100001');
});

test('the small window keeps the room, snaps to an edge and leads back', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await sandbox.answer(noInvitation);
  await enterFreeRoom(phone);
  await button(page, '小窗').click();
  const small = button(page, '返回直播间');
  // The full room carries this button, so its absence tells that the room is now shown small.
  await expect(button(page, '小窗')).toHaveCount(0);
  const start = (await small.boundingBox())!;
  expect(start.x).toBe(375 - 108 - 8);

  // The finger takes hold 54 to the right of and below the corner and lets go at (150, 354).
  // Without snapping the corner would land at (96, 300); the window keeps y = 300 but goes on to x
  // = 8.
  await page.mouse.move(start.x + 54, start.y + 54);
  await page.mouse.down();
  // Sent as twelve small moves, as a finger would make them, not as one jump.
  await page.mouse.move(150, 354, { steps: 12 });
  await page.mouse.up();
  // Polled, because the window may still be on its way to the edge when the mouse is released.
  await expect.poll(() => small.boundingBox()).toMatchObject({ x: 8, y: 300 });
  await expect(button(page, '小窗'), 'a drag is no tap').toHaveCount(0);
  expect((await sandbox.room(freeRoom)).members).toContain('yx100001');

  await small.click();
  await expect(small).toHaveCount(0);
  await button(page, '离开直播间').click();
  await button(page, '关注并退出').click();
  await see(page, '关注成功');
  // The server may hear of the leaving a little after the screen has changed, hence the poll.
  await expect.poll(async () => (await sandbox.room(freeRoom)).members).not.toContain('yx100001');
  // Leaving for good, unlike the small window before, leaves nothing floating behind.
  await expect(small).toHaveCount(0);
});

test('queueing in a busy room: giving up, and being called', async ({ phone, sandbox }) => {
  const { page } = phone;
  await sandbox.answer(noInvitation);
  // Seats and queue now change only through the calls that this test makes itself.
  await sandbox.still();
  await enterFreeRoom(phone);
  await button(page, '更多直播').click();
  // Entries that follow each other within four seconds count as one.
  await repeatUntil(page.getByText('今晚人多'), () =>
    button(page, /三张牌，看清这段关系/).click({ timeout: 2000 }),
  );
  // Used twice, as the place in the queue is given up in between. It returns only after the queue
  // has confirmed, so what follows can rely on a place in it.
  const apply = async () => {
    await button(page, '免费连麦').click();
    await choice(page, '连麦申请', '免费连麦').click();
    await see(page, '排麦成功，请关注麦序动态');
  };

  await apply();
  await button(page, /人 麦序/).click();
  await button(page, '取消排麦').click();
  await choice(page, '确定要取消排麦？', '取消排麦').click();
  await see(page, '取消成功');
  await see(page, '想要快速上麦？可以看看这些达人');
  // /./ fits any name, so this counts all suggested rooms. It also proves that the sheet is there;
  // without it the next check, that the listener's own room is not suggested, would pass on an
  // empty screen.
  await expect(choice(page, '已取消排麦', /./)).toHaveCount(2);
  await expect(choice(page, '已取消排麦', /三张牌/)).toHaveCount(0);
  await tapBeside(page, '已取消排麦', 180, 200);

  await apply();
  const host = '13800000021';
  // Position 2 of the array counts here as seatIndex 3. Whoever sits there is removed first, so
  // that the invitation that follows is for an empty seat.
  const { seatItems } = await sandbox.room(busyRoom);
  await sandbox.kit(host, 'kickSeat', { account: seatItems[2]?.user });
  await sandbox.kit(host, 'sendSeatInvitation', { seatIndex: 3, account: 'yx100001' });
  // The button counts down in its own name, and has to be seen while it reads 59 to 50.
  await expect(choice(page, '上麦提醒', /取消\(5\d\)/)).toBeVisible();
  await button(page, '立即上麦').click();
  await see(page, '免费试麦');
});

/** Up to the chosen field: what is left is a title. */
async function prepareRoom(phone: Phone) {
  // The camera is left out on purpose of this helper's promise: a test that goes through the
  // certification has to grant it itself.
  await phone.login(counsellor);
  await phone.permission('microphone', 'granted');
  await phone.open('CreateRoomPage');
  await phone.page.getByRole('radio', { name: '事业' }).click();
  await button(phone.page, '确定').click();
}

test('a counsellor goes live, takes a guest, keeps a note and closes', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await prepareRoom(phone);
  await phone.permission('camera', 'granted');
  // There is no title yet, so this tap must not create a room. The check of the createLive
  // requests further down would notice, as it wants exactly one.
  await button(page, '开始直播').click();
  await button(page, '请输入直播间标题').click();
  const title = page.getByLabel('直播间标题', { exact: true });
  await title.fill('聊聊明年的路');
  // Sixteen characters, one more than allowed. The whole input is refused, not cut to fifteen, so
  // the earlier title stays.
  await title.fill('一二三四五六七八九十一二三四五六');
  await see(page, '标题字数限制为15个字符');
  await expect(title).toHaveValue('聊聊明年的路');
  await title.press('Enter');

  await button(page, '公告已添加').click();
  await page.getByPlaceholder('直播间公告').fill('一起赌博');
  await button(page, '确定').click();
  await see(page, '公告内容包含违规词汇，请修改后再发布');
  // The refused announcement left its field open, so the new text goes in without opening it
  // again.
  await page.getByPlaceholder('直播间公告').fill('按麦序来，慢慢说');
  await button(page, '确定').click();
  await see(page, '公告修改成功');
  await button(page, '背景设置').click();
  await page.getByRole('radio', { name: '背景 2' }).click();
  await phone.back();

  await button(page, '开始直播').click();
  await button(page, '开始认证').click();
  await button(page, '识别通过').click();
  await see(page, '认证成功');
  await see(page, '按麦序来，慢慢说');
  // The room already shows its announcement, so the request has been recorded and needs no poll.
  // An array has to match in length too: one request, no more.
  expect(await sandbox.requests('/lumi-live/live/createLive')).toMatchObject([
    {
      body: {
        liveTitle: '聊聊明年的路',
        labelOfLive: '事业',
        backgroundUrl: expect.stringContaining('bg2'),
      },
    },
  ]);

  // The guest is played by the sandbox and asks unprompted, which is why `still` may come only
  // after the request and the card have arrived.
  const accept = choice(page, '请求公开连麦，是否接受?', '接受');
  await accept.waitFor();
  await accept.click();
  await choice(page, '用户向你发送卡牌', '接收').click();
  // From here on no played person comes or links by themselves, so the closing figures can be
  // exact.
  await sandbox.still();
  await button(page, '退出清屏').click();
  await button(page, '咨询笔记').click();
  await page.getByRole('textbox', { name: '咨询笔记' }).fill('异地三年，想问要不要搬过去');
  await see(page, '已实时保存');
  await phone.back();

  await sandbox.say('13800000034', '谢谢老师');
  await page.getByText('林间').last().click();
  await button(page, '更多操作').click();
  await button(page, '备注').click();
  await page.getByPlaceholder('请输入备注').fill('异地的林间');
  await button(page, '保存').click();
  await see(page, '保存成功');
  await expect(page.getByRole('dialog').getByText('昵称：林间')).toBeAttached();
  // How many layers lie open is left undecided: each round goes back once and gives the dialogs
  // 1.5 seconds to vanish, and the rounds end as soon as none is left.
  await expect(async () => {
    await phone.back();
    await expect(page.getByRole('dialog')).toHaveCount(0, { timeout: 1500 });
  }).toPass();

  await button(page, '关闭直播间').click();
  await button(page, '确认关闭').click();
  await see(page, '直播已结束');
  const figure = (label: string) => page.getByRole('listitem').filter({ hasText: label });
  // A plain string has to equal the whole text, so 13 viewers would not pass for 3.
  await expect(figure('观看人数')).toHaveText('3 人观看人数');
  await expect(figure('公开连麦次数')).toHaveText('1 次公开连麦次数');
  await button(page, '好的').click();
  await expect(figure('观看人数')).toHaveCount(0);
  await expect(page.getByRole('heading', { name: '今日数据' })).toBeVisible();
});

test('a counsellor who is off the air is called, comes, and ends the room', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  // Calls the reminder up as a message from outside the interface would. It is needed twice: once
  // for a counsellor who stays away, once for one who comes.
  const remind = () =>
    phone.invoke('FUNCTION_KEY_MODAL_CONSULTANT_ONLINE_REMINDER', {
      userId: '200004',
      sessionId: 'yx200004',
    });
  // Switches the first-time guide off, since this test enters a room without passRoomGuide.
  await sandbox.answer({ path: '/lumi-live/live/user-guide/check-new', content: false });
  await sandbox.answer(noInvitation);
  await phone.login(customer);
  await see(page, '探索');
  await remind();
  await choice(page, '咨询师上线提醒', '喊TA上线').click();
  await expect
    .poll(() => sandbox.requests('/lumi-im/msg/sendCustomizeMsg'))
    .toMatchObject([
      { body: { toYxUserId: 'yx200004', content: expect.stringContaining('10003') } },
    ]);
  await expect(button(page, '喊TA上线')).toHaveCount(0);

  // The reminder is up before the room exists. Only when the counsellor has opened a room, joined
  // it and taken a seat is the button to consult waited for.
  await remind();
  const liveId = await sandbox.createLive(counsellor);
  await sandbox.enter(counsellor, liveId);
  await sandbox.kit(counsellor, 'submitSeatRequest', { seatIndex: 1 });
  await button(page, '立即咨询').waitFor();
  await button(page, '立即咨询').click();
  await see(page, '进入了直播间');

  const subtitle = { text: '请勿与他人线下交易，谨防诈骗', highlight: '线下交易' };
  // The message goes into the room as a whole and names its addressee by IM account, here the
  // customer's.
  await sandbox.message(liveId, 'rtc_security', {
    toYxUserId: 'yx100001',
    title: '安全提醒',
    subtitle,
  });
  await see(page, subtitle.text);
  await button(page, '确认').click();

  await sandbox.drop(customer);
  await see(page, '您的网络不佳，服务已中断');
  await button(page, '重新连接').click();
  await see(page, '已重新连接');

  await sandbox.kit(counsellor, 'endRoom');
  await see(page, '咨询已经结束啦');
  await see(page, '为你推荐');
  await button(page, '返回直播列表').click();
  await expect(page.getByText('咨询已经结束啦')).toHaveCount(0);
});

test('slow settings push no half-written announcement aside', async ({ phone, sandbox }) => {
  const { page } = phone;
  await phone.login(counsellor);
  let release = () => {};
  // The executor runs at once, so `release` already holds the real resolver when the route below
  // is set up.
  const held = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route('**/live/last-info*', async (route) => {
    await held;
    await route.continue();
  });
  await sandbox.answer({ path: '/lumi-live/live/last-info', content: { title: '上次的标题' } });
  await phone.open('CreateRoomPage');
  await button(page, '公告已添加').click();
  await page.getByPlaceholder('直播间公告').fill('按麦序来');
  release();
  // The title comes from the held reply, so seeing it proves that the settings have arrived while
  // the announcement was still being written. Confirming earlier would test nothing.
  await see(page, '上次的标题');
  await choice(page, '直播间公告', '确定').click();
  await see(page, '公告修改成功');
});

test('settings that did not load at first are not overwritten', async ({ phone, sandbox }) => {
  const { page } = phone;
  await phone.login(counsellor);
  const stored = { announcementText: '每晚八点见', title: '上次的标题', labelOfLive: '情感' };
  await sandbox.answer({ path: '/lumi-live/live/last-info', content: stored });
  // Two loads fail: the one on opening and the one that the first save tries again. The third gets
  // through, so the second save succeeds.
  await page.route('**/live/last-info*', (route) => route.abort(), { times: 2 });
  await phone.open('CreateRoomPage', { onlySaveConfig: true });
  await button(page, '标签').click();
  await page.getByRole('radio', { name: '事业' }).click();
  await button(page, '确定').click();
  await button(page, '请输入直播间标题').click();
  await page.getByLabel('直播间标题', { exact: true }).fill('聊聊明年的路');
  await button(page, '保存设置').click();
  await toast(page, '没有读取到您原来的设置，请稍后再试');
  await button(page, '保存设置').click();
  await see(page, '保存成功');
  // What was typed wins and what was not touched survives: the label turns from 情感 to 事业, while
  // the announcement stays as stored. The single entry also shows that the refused save sent
  // nothing.
  expect(await sandbox.requests('/lumi-live/live/setting/save')).toMatchObject([
    { body: { ...stored, title: '聊聊明年的路', labelOfLive: '事业' } },
  ]);
});

test('a counsellor whose new room opened without an answer is led into it', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  // Without certification the start button leads straight to createLive.
  await sandbox.answer({ path: '/lumi-master/volcengine/facecert/needCert', content: false });
  await prepareRoom(phone);
  await button(page, '请输入直播间标题').click();
  const title = page.getByLabel('直播间标题', { exact: true });
  await title.fill('聊聊明年的路');
  // Measured while the field is still there; the click goes 30 to the left of its corner and 30
  // below, and closes it without Enter.
  const { x, y } = (await title.boundingBox())!;
  // Sooner, a tap beside what has just opened counts as the second half of a double tap.
  await page.waitForTimeout(350);
  await page.mouse.click(x - 30, y + 30);
  await expect(title).toHaveCount(0);
  // `fetch` lets the server really open the room, then `abort` hides its answer. The page sees a
  // failure although the room exists.
  await page.route('**/live/createLive', async (route) => {
    await route.fetch();
    await route.abort();
  });
  await button(page, '开始直播').click();
  await choice(page, '您当前存在正在直播的直播间', '立即前往').click();
  await expect(button(page, '关闭直播间')).toBeVisible();
});

test('a counsellor whose room closed behind a cut line is led to the workbench', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await sandbox.still();
  // Opened before the login, so that the application finds a running room when it starts and
  // offers to go there.
  const liveId = await sandbox.createLive(counsellor);
  await phone.login(counsellor);
  await phone.permission('microphone', 'granted');
  await button(page, '立即前往').click();
  // The line is cut only after the first seat has reached status 2; sooner, the room might not be
  // joined yet.
  await expect.poll(async () => (await sandbox.room(liveId)).seatItems[0]?.status).toBe(2);
  await sandbox.drop(counsellor);
  await see(page, '您的网络不佳，服务已中断');
  // Closed from outside while the line is down, so the application can learn of it only by asking
  // after it reconnects.
  await sandbox.post(counsellor, '/lumi-live/live/closeLive', { liveId });

  await sandbox.answer({ path: '/lumi-live/live/user/open/live/target-user', success: false });
  await button(page, '重新连接').click();
  await see(page, '操作失败');
  // With `times: 0` no request gets the refusal any more, and the sandbox's own reply tells that
  // the room is closed.
  await sandbox.answer({ path: '/lumi-live/live/user/open/live/target-user', times: 0 });
  await button(page, '重新连接').click();
  await see(page, '咨询已经结束啦');
  await button(page, '返回直播列表').click();
  await expect(page.getByText('咨询已经结束啦')).toHaveCount(0);
  await expect(page.getByText('探索', { exact: true })).toHaveCount(0);
  // Checked last, so it covers the whole way: the list of rooms was never even loaded for the
  // counsellor.
  expect(await sandbox.requests('/lumi-live/live/index/hot'), 'rooms to enter').toEqual([]);
});
