/*
 * Plays a live voice room from both sides: entering, chatting, taking and leaving the seat, paying
 * by the minute, and what happens when something fails. A room is entered through a notification
 * link, and the tests then watch the chat log, the popups and the requests and room state kept by
 * `sandbox`. The counsellor's test drives two phones at once, so an action on one is often
 * confirmed on the other. Prompts that could come in between are switched off before entry, except
 * in the first test, which goes through them. The last group starts each test inside the seeded
 * room without coupons.
 */
import type { Page } from '@playwright/test';
import { button } from './finding';
import { expect, test } from './fixtures';
import type { Phone } from './phone';
import { passRoomGuide } from './roomGuide';
import type { Sandbox } from './sandbox';

const customer = '13800000001';
const counsellor = '13800000004';
const seededRoom = '880001';
const applications = '/lumi-live/live/micro/upper';
const textCheck = '/lumi-server/text/msgSecCheckHaveRisky/v2';

/** The popup on top. */
const popup = (page: Page) => page.getByRole('dialog').last();
const chat = (page: Page) => page.getByRole('log');
const field = (page: Page) => page.getByRole('textbox', { name: '说点什么...' });
const toast = (page: Page, text: string) =>
  expect(page.getByRole('status').getByText(text)).toBeVisible();

/** No guide, and no invitation that comes in the middle of something else. */
async function withoutPrompts(sandbox: Sandbox) {
  // Callers set both answers before a phone enters a room.
  await sandbox.answer({ path: '/lumi-live/live/user-guide/check-new', content: false });
  await sandbox.answer({ path: `${applications}/pop`, content: false });
}

/**
 * The inner address is encoded so that its own `?` and `&` stay part of the one `url` parameter.
 * For room 880002 it reads `index%3FrouteName%3DLiveRoom%26liveId%3D880002`.
 */
const follow = (phone: Phone, liveId: string) =>
  phone.emit('touchReceiveNotification', {
    activityName: `cglumiAction://jump?url=${encodeURIComponent(`index?routeName=LiveRoom&liveId=${liveId}`)}`,
  });

/**
 * Waits for the home page first, so the notification reaches an app that has started. The line in
 * the chat then shows that the room has been joined, and `first()` allows for several such lines.
 */
async function enter(phone: Phone, liveId: string) {
  await expect(phone.page.getByText('探索', { exact: true })).toBeVisible();
  await follow(phone, liveId);
  await expect(chat(phone.page).getByText('进入了直播间').first()).toBeVisible();
}

// Covers the `phone` of each test. A second phone from `anotherPhone` has to be given the
// permission in its own test.
test.beforeEach(({ phone }) => phone.permission('microphone', 'granted'));

async function say(page: Page, text: string) {
  await button(page, '说点什么...').click();
  await field(page).fill(text);
  await field(page).press('Enter');
}

test('a first visit: the guide, the counsellor, and a word in the chat', async ({
  page,
  phone,
}) => {
  await phone.login(customer);
  await page.getByText('探索', { exact: true }).click();
  await button(page, '子墨').click();
  await passRoomGuide(page);
  await expect(page.getByText('空闲中，可连麦')).toBeVisible();
  await expect(page.getByText('解惑沙发')).toBeVisible();
  await page.getByText('暂不连麦').click();

  await button(page, '公告').click();
  await expect(popup(page).getByText('欢迎来到直播间')).toBeVisible();
  await expect(async () => {
    // A tap beside it is lost while the invitation still leaves.
    if (await popup(page).count()) await page.mouse.click(180, 600);
    await expect(page.getByRole('dialog')).toHaveCount(0, { timeout: 3000 });
  }).toPass();

  await button(page, '咨询师资料').first().click();
  await popup(page).getByRole('button', { name: '关注' }).click();
  await toast(page, '关注成功');
  await expect(button(page, '已关注')).toBeVisible();
  await phone.back();

  await say(page, '老师晚上好');
  await expect(chat(page).getByText('小满：老师晚上好')).toBeVisible();
  await button(page, '说点什么...').click();
  await field(page).fill('一起去赌博');
  await button(page, '发送').click();
  await expect(page.getByText('内容包含违规词汇，请修改后再发送')).toBeVisible();
  // A refused text stays in the field to be corrected. Only after a text has been accepted does
  // the field close.
  await expect(field(page)).toHaveValue('一起去赌博');
  await field(page).fill('想问问工作');
  await button(page, '发送').click();
  await expect(chat(page).getByText('小满：想问问工作')).toBeVisible();
  await expect(field(page)).toHaveCount(0);

  await button(page, '分享').click();
  await expect(popup(page).getByText('微信').first()).toBeVisible();
  await phone.back();
  await button(page, '小窗').click();
  await expect(chat(page)).toHaveCount(0);
  await button(page, '返回直播间').click();
  await expect(chat(page).getByText('小满：想问问工作')).toBeVisible();
});

test('the counsellor looks a guest up, mutes them, and blocks them once they are off the seat', async ({
  page,
  phone,
  anotherPhone,
  sandbox,
}) => {
  await sandbox.still();
  await withoutPrompts(sandbox);
  const liveId = await sandbox.createLive(counsellor);
  await phone.login(counsellor);
  await button(page, '立即前往').click();
  await expect(button(page, '关闭麦克风')).toBeVisible();

  const guest = await anotherPhone(customer);
  await guest.permission('microphone', 'granted');
  await enter(guest, liveId);
  await button(guest.page, '免费连麦').click();
  await popup(guest.page).getByRole('button', { name: '免费连麦', exact: true }).click();
  await button(page, '接受').click();
  await expect(button(guest.page, '下麦')).toBeVisible();
  await say(guest.page, '老师好');

  // The locator is looked up afresh at each use, so the same line can be opened again after the
  // guest has left the seat.
  const line = chat(page).getByRole('button', { name: '小满: 老师好' });
  await expect(line).toContainText('连我');
  await line.click();
  await expect(page.getByText('与我连麦时长')).toBeVisible();
  await popup(page).getByRole('button', { name: '关注', exact: true }).click();
  await expect(button(page, '取消关注')).toBeVisible();

  await button(page, '更多操作').click();
  await page.getByRole('switch', { name: '禁言' }).click();
  await toast(guest.page, '您已被禁言');
  await expect(page.getByRole('switch', { name: '禁言' })).toBeChecked();
  await button(guest.page, '说点什么...').click();
  // Being muted shows in that the tap no longer opens the text field.
  await expect(field(guest.page)).toHaveCount(0);

  const blacklist = page.getByRole('switch', { name: '加入黑名单' });
  await blacklist.click();
  // Blocking is refused as long as the guest is on the seat, so the test has to take them off it
  // before it tries again.
  await toast(page, '正在连麦，请结束连麦后操作');
  // The first press closes the sheet with the switches, the second the guest's card under it.
  await phone.back();
  await expect(blacklist).toHaveCount(0);
  await phone.back();

  // The guest's chat line is a button with this name in it too. The meter inside tells the seat
  // apart from it.
  await page
    .getByRole('button', { name: '小满' })
    .filter({ has: page.getByRole('meter') })
    .click();
  await button(page, '强制下麦').click();
  await expect(page.getByText('确定将该用户强制下麦')).toBeVisible();
  await popup(page).getByRole('button', { name: '强制下麦' }).click();
  await expect(chat(page).getByText('已下麦！')).toBeVisible();

  await line.click();
  await button(page, '更多操作').click();
  await blacklist.click();
  await button(page, '加入黑名单').click();
  await toast(page, '拉黑成功');
  // Blocking also removes the guest from the room: one member is left on the server, and the
  // guest's own page closes the chat.
  await expect.poll(async () => (await sandbox.room(liveId)).members).toEqual(['yx200004']);
  await expect(chat(guest.page)).toHaveCount(0);
});

test('the coupon that is shown is the one that is spent', async ({ page, phone, sandbox }) => {
  await withoutPrompts(sandbox);
  // The name doubles as the id, so the coupon picked on screen can be recognised in the request.
  const content = ['体验券', '生日券'].map((name) => ({
    couponId: name,
    couponListShowName: name,
  }));
  await sandbox.answer({ path: '/lumi-server/coupon/free-live-micro/list', content });
  await phone.login(customer);
  await enter(phone, seededRoom);
  await button(page, '5 分钟免费连麦券').click();
  await button(page, '卡券 体验券').click();
  await page.getByRole('radio', { name: '生日券' }).click();
  await button(page, '确定').click();
  await expect(page.getByText('选择卡券')).toHaveCount(0);
  await expect(button(page, '卡券 生日券')).toBeVisible();
  await popup(page).getByRole('button', { name: '免费连麦' }).click();
  // The list must match in length too, so this also proves that there was a single application.
  await expect
    .poll(() => sandbox.requests(applications))
    .toMatchObject([{ body: { microphoneType: 1, couponId: '生日券' } }]);

  // Once it may be spent, it is not offered again until the server does.
  await button(page, '下麦').click();
  // This handler never answers, so the list of coupons stays open. A coupon shown now could only
  // come from what the app had kept.
  await page.route('**/coupon/free-live-micro/**', () => {});
  await button(page, '结束连麦').click();
  await expect(chat(page)).toBeHidden();
  await phone.back();
  await button(page, '公开连麦').click();
  await expect(page.getByText('连麦申请', { exact: true })).toBeVisible();
  await expect(popup(page).getByText('卡券')).toHaveCount(0);
});

test('a question to the counsellor shrinks the room; whoever holds an order cannot leave the seat', async ({
  page,
  phone,
  sandbox,
}) => {
  await withoutPrompts(sandbox);
  await phone.login(customer);
  await enter(phone, seededRoom);
  await sandbox.still();
  await button(page, '向TA提问').click();
  await page.getByRole('radio', { name: '心理咨询' }).click();
  await page.getByRole('textbox', { name: '输入问题' }).fill('最近总是睡不好');
  await button(page, '确定').click();
  // The room's small window must leave it within reach.
  await button(page, '立即支付').click({ trial: true });
  await button(page, '返回直播间').click();
  await expect(button(page, '问卡牌')).toBeVisible();

  const { userId } = await sandbox.state(customer);
  // Puts the customer on the seat by a message from the server, without an application. From here
  // on, leaving is refused and further offers disappear.
  await sandbox.message(seededRoom, 'micro_user', { micro: true, userId, yxUserId: `yx${userId}` });
  await button(page, '下麦').click();
  await toast(page, '语音交付进行中，无法下麦');
  for (const gone of ['向TA提问', '问卡牌', '匿名连麦'])
    await expect(button(page, gone)).toHaveCount(0);
});

test.describe('in a room where things go wrong', () => {
  // Runs after the permission hook above. Without coupons, the tests that go on the seat have to
  // pay in coins.
  test.beforeEach(async ({ phone, sandbox }) => {
    await withoutPrompts(sandbox);
    await sandbox.setState({ phone: customer, coupons: [] });
    await phone.login(customer);
    await enter(phone, seededRoom);
  });

  test('a minor is told why not, and a double tap applies once', async ({ page, sandbox }) => {
    // Even when the coupon list gets no answer, the popup must still open with the balance and
    // without a coupon.
    await sandbox.answer({ path: '/lumi-server/coupon/free-live-micro/list', drop: true });
    await sandbox.setState({ phone: customer, isMinor: true });
    await button(page, '公开连麦').click();
    await expect(page.getByText('余额：128.50')).toBeVisible();
    await expect(popup(page).getByText('卡券')).toHaveCount(0);
    await button(page, '立即连麦').click();
    await expect(page.getByRole('heading', { name: '未成年人保护' })).toBeVisible();
    await button(page, '我知道了').click();
    await expect(page.getByText('连麦申请')).toHaveCount(0);

    await sandbox.setState({ phone: customer, isMinor: false });
    // The delay keeps the first application open while the second tap arrives.
    await sandbox.answer({ path: applications, delay: 500 });
    await button(page, '公开连麦').click();
    await button(page, '立即连麦').dblclick();
    await expect(button(page, '下麦')).toBeVisible();
    // One application from the minor's attempt and one from the double tap.
    expect(await sandbox.requests(applications)).toHaveLength(2);
  });

  test('a refused follow changes nothing, and a late check reaches no other room', async ({
    page,
    phone,
    sandbox,
  }) => {
    const follows = '/lumi-user/user-follow/follow';
    await sandbox.answer({ path: follows, success: false });
    await button(page, '咨询师资料').first().click();
    const refusal = page.waitForResponse((reply) => reply.url().endsWith(follows));
    await popup(page).getByRole('button', { name: '关注' }).click();
    // The button looks the same before the reply, so without this wait the check below would pass
    // too early.
    await refusal;
    await expect(popup(page).getByRole('button', { name: '关注', exact: true })).toBeVisible();
    await phone.back();

    // The promise runs its callback at once, so `answer` already holds the real `resolve` when it
    // is called further down.
    let answer = () => {};
    const answered = new Promise<void>((resolve) => {
      answer = resolve;
    });
    // Holds each text check until `answer()` is called. Later checks pass straight through,
    // because the promise stays resolved.
    await page.route(`**${textCheck}`, (route) => answered.then(() => route.continue()));
    await say(page, '只说给这个房间');
    // For four seconds after one entry, another is ignored.
    await expect(async () => {
      await follow(phone, '880002');
      await expect(chat(page).getByText('今晚人多，按麦序来')).toBeVisible({ timeout: 2000 });
    }).toPass({ timeout: 20_000 });
    const late = page.waitForResponse(`**${textCheck}`);
    answer();
    await late;
    // A second message goes the whole way in the new room. Once it shows, sending is known to work
    // there, and the held text must still not be among the calls.
    await say(page, '新房间好');
    await expect(chat(page).getByText('新房间好')).toBeVisible();
    expect(JSON.stringify(await phone.calls('sendTextMessage'))).not.toContain('只说给这个房间');
  });

  test('a kit that is stuck holds nobody on the page of the next room', async ({ page, phone }) => {
    // Ten minutes, far longer than the steps below wait, so the call is still unanswered when the
    // back button is pressed.
    await phone.answer('leaveRoom', {}, { delay: 600_000 });
    // For four seconds after one entry, another is ignored.
    await expect(async () => {
      await follow(phone, '880002');
      await expect(page.getByRole('progressbar')).toBeVisible({ timeout: 2000 });
    }).toPass({ timeout: 20_000 });
    await button(page, '返回').click();
    await expect(page.getByRole('progressbar')).toHaveCount(0);
    await expect(page.getByText('探索', { exact: true })).toBeVisible();
  });

  test('nothing that a member sends breaks the chat', async ({ page, sandbox }) => {
    const member = '13800000031';
    await sandbox.say(member, { text: { bold: true } });
    await sandbox.say(member, { data: [{ id: 1 }] }, 'pan-xing');
    await sandbox.say(member, { data: ['1', '999', {}] }, 'taluo');
    // Sent after the odd messages, so its arrival shows that the chat has outlived them.
    await sandbox.say(member, '还在吗');
    await expect(chat(page).getByText('还在吗')).toBeVisible();
    // Only the two messages with a kind become links, and they stand in the reverse of the order
    // in which they were sent.
    await expect(chat(page).getByRole('link')).toHaveText(['< 卡牌抽牌 >', '< 星图 >']);
  });

  // Each entry pairs the words for the title with the way of leaving, and both must end the link
  // with the same charge.
  for (const [how, leave] of Object.entries({
    'a reload': (phone: Phone) => phone.page.reload(),
    "another user's login": (phone: Phone) => phone.login('13800000002'),
  })) {
    test(`${how} ends a paid link, which is charged once`, async ({ page, phone, sandbox }) => {
      await button(page, '公开连麦').click();
      await button(page, '立即连麦').click();
      await expect(button(page, '下麦')).toBeVisible();
      await sandbox.skip(seededRoom, 90);
      await leave(phone);
      // The charge is read only after the queue is empty, when the link has ended on the server.
      await expect.poll(async () => (await sandbox.room(seededRoom)).queue).toEqual([]);
      // A minute at 6 coins, and the seconds that this journey takes.
      const spent = 128.5 - Number((await sandbox.state(customer)).coins);
      // Starting from 128.5, a balance of 122.5 gives 6. Charged twice, it would be at least 12
      // and exceed the upper bound.
      expect(spent).toBeGreaterThanOrEqual(6);
      expect(spent).toBeLessThan(9);
    });
  }

  test('the back key closes what is about money before it asks to leave', async ({
    page,
    phone,
    sandbox,
  }) => {
    // Sees the title before pressing the key, so that the press meets an open popup, then waits
    // until it has gone. Calls in a row therefore close one layer each.
    const closes = async (title: string) => {
      await expect(page.getByText(title)).toBeVisible();
      await page.keyboard.press('Escape');
      await expect(page.getByText(title)).toHaveCount(0);
    };
    await sandbox.setState({ phone: customer, coins: 12 });
    await button(page, '公开连麦').click();
    // Five minutes at 6 coins make 30, and with 12 in hand 18 are lacking.
    await expect(page.getByText('余额需满足5分钟连麦消耗，还需充值18.00璐米币')).toBeVisible();
    await button(page, '立即连麦').click();
    // The recharge sheet lies over the application, so it has to close first and leave the
    // application standing for the next press.
    await closes('选择充值金额');
    await closes('连麦申请');

    // Exactly the five minutes that are required, so the application goes through.
    await sandbox.setState({ phone: customer, coins: 30 });
    await button(page, '公开连麦').click();
    await button(page, '立即连麦').click();
    await expect(button(page, '下麦')).toBeVisible();
    await sandbox.skip(seededRoom, 270);
    // Of the 30 coins, 24 are spent by now, which is four minutes at 6 coins.
    await expect(page.getByText('你的璐米币余额（6璐米币）不足')).toBeVisible();
    await closes('璐米币余额不足提示');
    // Closing the warning leaves an alert on the page, and the recharge can still be reached from
    // there.
    await page.getByRole('alert').getByRole('button', { name: '立即充值' }).click();
    await closes('选择充值金额');
    // With nothing about money open any more, the next press of the back key must bring up one
    // dialog instead of leaving at once.
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await phone.back();
    await expect(page.getByRole('dialog')).toHaveCount(1);
  });
});
