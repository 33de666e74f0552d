/*
 * Plays a question's way from the offer to match, through the grab, the answer and the free
 * follow-up, to the end of the order. The asker is a phone with a real page; the counsellor is
 * either 子墨, whom the sandbox plays, or a second phone that opens its own room. The waits set
 * before each test decide how soon 子墨 grabs and how long the stages last, and a test replaces
 * single ones by spreading `waits`. The helpers follow the order of events: `offer`, the press on
 * 立即匹配, `grab` on a real host, then `sitDown` for the asker.
 */
import type { Page } from '@playwright/test';
import { button, choice, see, toast } from './finding';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';
import type { Phone } from './phone';
import type { Sandbox } from './sandbox';

const [asker, customer, counsellor] = ['13800000013', '13800000001', '13800000004'];
/** 子墨, who is played, and his room. */
const [played, playedRoom] = ['13800000010', '880001'];
const product = '/lumi-live/live/micro/product';
const questionInfo = '/lumi-master/live-question/simple-info';
const grabLive = '/lumi-master/grab/grab-live';
const cardQuestion = '和他冷战两周了，我该不该先开口？';

/**
 * Passes at the first look that finds nothing, so call it after something has shown that the page
 * has arrived. A plain text also matches as part of a longer one.
 */
const miss = (page: Page, text: string | RegExp) => expect(page.getByText(text)).toHaveCount(0);

/** 子墨 grabs at once, and answers until the journey ends his answer. */
const waits = { grab: 0, leastAnswer: 0, playedAnswer: 600, playedQuestion: 600 };
test.beforeEach(async ({ sandbox }) => {
  await sandbox.setWorld({ orderWaits: waits });
  for (const path of ['user-guide/check-new', 'micro/upper/pop'])
    await sandbox.answer({ path: `/lumi-live/live/${path}`, content: false });
});

/**
 * Type 1 ends the first answer and opens the free follow-up; type 2 ends the answer given after it
 * and completes the order.
 */
const endAnswer = (sandbox: Sandbox, type: 1 | 2) =>
  sandbox.post(played, `${product}/submit`, { liveId: playedRoom, type });
/**
 * Counts the asker's open matching sockets on the server: 1 while a search runs, 0 once it has
 * ended.
 */
const sockets = async (sandbox: Sandbox) => (await sandbox.match(asker)).sockets;

/** Closing the choice of interests asks the server for the next question, as the home tab does at a start. */
async function offerNext(phone: Phone) {
  await phone.invoke('USER_INTEREST_TAG_SELECTION_POPUP', true);
  await phone.page.getByText('跳过', { exact: true }).click();
}

/**
 * The microphone is granted beforehand, or the press on 立即匹配 would lead to the question about it
 * instead of a search.
 */
async function offer(phone: Phone) {
  await phone.permission('microphone', 'granted');
  await see(phone.page, '是否立即匹配咨询师在线解答？');
}

/**
 * The button for leaving the seat proves that the asker really sits there; closing the dialog
 * alone would not.
 */
async function sitDown(page: Page) {
  await choice(page, '匹配成功', '我知道了').click();
  await expect(button(page, '下麦')).toBeVisible();
}

/**
 * With `isFirstTryLost` the caller must have made the first entry fail. The helper repeats
 * nothing, so the room has to open after the notice on its own.
 */
async function matchWithPlayed(phone: Phone, { isFirstTryLost = false } = {}) {
  await phone.login(asker);
  await offer(phone);
  await button(phone.page, '立即匹配').click();
  await see(phone.page, '与 子墨 匹配成功');
  if (isFirstTryLost) await toast(phone.page, '进入直播间失败，请重试');
  await sitDown(phone.page);
}

/** The counsellor, whose room is open, goes into it. */
async function goOnAir({ page }: Phone) {
  // Needs a room that was created before and a granted microphone. The first meter shows that the
  // counsellor is inside.
  await button(page, '立即前往').click();
  await expect(page.getByRole('meter').first()).toBeVisible();
}

async function grab(page: Page) {
  await button(page, '抢单').click();
  await choice(page, '抢单成功！', '我知道了').click();
}

test('a question is matched, answered, followed up and ends without an evaluation', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await matchWithPlayed(phone);
  await see(page, cardQuestion);
  await expect(page.getByRole('img', { name: '恋人' })).toBeVisible();
  // The asker tries to speak during the answer and must be told that she is muted.
  await button(page, '打开麦克风').click();
  await see(page, '老师回答中，您处于禁麦状态，请认真倾听');

  await endAnswer(sandbox, 1);
  // The number in brackets varies, hence the pattern. The double click must start one follow-up,
  // which the count of requests below confirms.
  await button(page, /^免费追问\(\d+\)$/).dblclick();
  await expect(page.getByRole('timer')).toContainText('追问时长');
  await button(page, '点击结束追问').click();
  await expect(page.getByRole('timer')).toContainText('解答时长');
  // She ended the follow-up by hand, so the notice for an overrun would be wrong here.
  await miss(page, '追问超限时');
  expect(await sandbox.requests(`${product}/user/start/ask`)).toHaveLength(1);

  await endAnswer(sandbox, 2);
  // Asks the server until one taken seat is left: the asker has gone from hers, and 子墨 remains.
  await expect
    .poll(async () => (await sandbox.room(playedRoom)).seatItems.filter(({ user }) => user).length)
    .toBe(1);
  await choice(page, '解答完成', '下次再说').click();
  await expect(button(page, '匿名连麦')).toBeVisible();
  await miss(page, cardQuestion);
});

test('a follow-up runs out, and the next question goes on to a link instead', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  // Shortens the follow-up so that it ends without a press. The other waits are repeated because
  // the whole set is handed over.
  await sandbox.setWorld({ orderWaits: { ...waits, followUp: 2 } });
  // Fails one query of the room, which costs the first entry and causes the notice expected by
  // `isFirstTryLost`.
  await sandbox.answer({ path: '/lumi-live/live/queryLive', status: 500, times: 1 });
  await matchWithPlayed(phone, { isFirstTryLost: true });
  await endAnswer(sandbox, 1);
  await button(page, /^免费追问\(/).click();
  await see(page, '追问超限时，已自动关麦');
  await endAnswer(sandbox, 2);
  await button(page, '下次再说').click();
  await expect(button(page, '匿名连麦')).toBeVisible();

  // Into the room that is open already.
  await offerNext(phone);
  await button(page, '立即匹配').click();
  await sitDown(page);
  await expect(page.getByRole('img', { name: '问题的图' })).toBeVisible();
  await endAnswer(sandbox, 1);
  // Choosing the link gives the follow-up up, and the server must hear of that once.
  await button(page, '连麦畅聊').click();
  await see(page, '连麦申请');
  await miss(page, '问题内容仅提问者与咨询师可见');
  expect(await sandbox.requests(`${product}/user/giveUpAppendAsk`)).toHaveLength(1);
});

test('matching needs the microphone, asks before it is cancelled, fails, and outlives a broken socket', async ({
  page,
  open,
  sandbox,
}) => {
  // Keeps 子墨 from grabbing, so the search can be cancelled and can run out.
  await sandbox.setWorld({ orderWaits: { ...waits, grab: 600 } });
  // Installed before the phone opens, so that the application's timers belong to this clock from
  // its start.
  await page.clock.install();
  const phone = await open();
  await phone.login(asker);
  await offer(phone);
  await phone.permission('microphone', 'blocked');
  await button(page, '立即匹配').click();
  await page.getByText('暂不开启').click();
  expect(await sockets(sandbox)).toBe(0);

  await phone.permission('microphone', 'granted');
  await button(page, '立即匹配').click();
  await expect.poll(() => sockets(sandbox)).toBe(1);
  await choice(page, '目前已匹配', '关闭').click();
  // Accepts 23:50:00 to 23:59:59, so a right of about 24 hours passes however long the steps
  // before took, up to ten minutes.
  await see(page, /直播匹配权益还剩23:5\d:\d\d，是否确认取消？/);
  await button(page, '继续匹配').click();
  await miss(page, '确认要取消匹配？');
  // The back key must ask just as the closing button does, and this time the answer ends the
  // search.
  await phone.back();
  await button(page, '去意已决').click();
  await expect.poll(() => sockets(sandbox)).toBe(0);

  await button(page, '立即匹配').click();
  await see(page, '咨询师正在接通中');
  // Fires the timers of a whole minute at once. The search must be visible before that, or its
  // timers would not yet be set.
  await page.clock.runFor(60_000);
  await see(page, '匹配失败');
  await expect.poll(() => sockets(sandbox)).toBe(0);
  await button(page, '重新匹配').click();
  await expect.poll(() => sockets(sandbox)).toBe(1);

  await sandbox.match(asker, { drop: true });
  // 子墨 may grab only after the socket has broken, so his match has to reach a page that recovered
  // without a press.
  await sandbox.setWorld({ orderWaits: waits });
  await see(page, '与 子墨 匹配成功');
});

test('two phones go through an order, and a third learns nothing of it', async ({
  phone: holder,
  anotherPhone,
  sandbox,
}) => {
  await sandbox.still();
  // With so long a least answer, the counsellor's first attempt to finish is bound to be too
  // short.
  await sandbox.setWorld({ orderWaits: { ...waits, leastAnswer: 600 } });
  const liveId = await sandbox.createLive(counsellor);
  // The three phones start side by side; the result of the asker's login is not needed and falls
  // out of the destructuring.
  const [host, third] = await Promise.all([
    anotherPhone(counsellor),
    anotherPhone(customer),
    holder.login(asker),
  ]);
  await host.permission('microphone', 'granted');
  await Promise.all([goOnAir(host), offer(holder)]);
  const thirdAsked: string[] = [];
  // Listening starts before the third phone enters the room, so a query for the question at the
  // entry would be caught too.
  third.page.on('request', (request) => thirdAsked.push(request.url()));
  // The inner address has its own `&`. Unencoded, `liveId` would become a parameter of the outer
  // link and be lost to the room.
  const url = encodeURIComponent(`index?routeName=LiveRoom&liveId=${liveId}`);
  await third.emit('touchReceiveNotification', { activityName: `cglumiAction://jump?url=${url}` });
  await see(third.page, '进入了直播间');

  await button(holder.page, '立即匹配').click();
  await see(host.page, '用户提问待接单');
  await grab(host.page);
  await sitDown(holder.page);
  await see(host.page, cardQuestion);
  // The whole text is compared: an onlooker learns that somebody is linked, but not that an answer
  // is being timed.
  await expect(third.page.getByRole('timer')).toHaveText('连麦中');
  await miss(third.page, /问题描述|冷战/);

  await button(host.page, '点击结束解答').click();
  await see(host.page, '解答时间过短');
  await choice(host.page, '解答内容需补充完善', '我知道了').click();
  // Lifts the least length during the order, so the same button now finishes the answer.
  await sandbox.setWorld({ orderWaits: waits });
  await button(host.page, '点击结束解答').click();
  await button(holder.page, /^免费追问\(/).click();
  await button(holder.page, '点击结束追问').click();
  await choice(host.page, '用户已完成问题追问，请根据追问内容为用户进行解答', '我知道了').click();
  await button(host.page, '点击结束解答').click();
  await choice(holder.page, '解答完成', '下次再说').click();
  await miss(host.page, cardQuestion);
  // Hiding the question would not be enough: the third phone must not even have asked for it.
  expect(thirdAsked.filter((address) => address.includes(questionInfo))).toEqual([]);
});

/** How much of a picture differs from its corner, from 0 to 1. */
const inkOf = (page: Page, address: string) =>
  page.evaluate(async (address) => {
    // Drawn from a fetched blob, the picture does not taint the canvas, which would forbid reading
    // its dots.
    const picture = await createImageBitmap(await (await fetch(address)).blob());
    const paper = new OffscreenCanvas(picture.width, picture.height).getContext('2d')!;
    paper.drawImage(picture, 0, 0);
    // Reads the four colour bytes of a dot as one number, so two dots are compared in one step.
    const dots = new Uint32Array(
      paper.getImageData(0, 0, picture.width, picture.height).data.buffer,
    );
    // For 100 by 50 dots, 150 that differ from the first give 150 / 5000 = 0.03, which is above
    // the 0.02 asked for below.
    return dots.filter((dot) => dot !== dots[0]).length / dots.length;
  }, address);

test('the answer keeps a picture of each kind of material', async ({
  phone: holder,
  anotherPhone,
  sandbox,
}) => {
  await sandbox.still();
  const liveId = await sandbox.createLive(counsellor);
  const [host] = await Promise.all([anotherPhone(counsellor), holder.login(asker)]);
  const { page } = host;
  await host.permission('microphone', 'granted');
  await Promise.all([goOnAir(host), offer(holder)]);

  for (const [place, kind] of ['卡牌', '星图', '缘分', '生辰'].entries()) {
    // `place` counts from 0 and serves as a flag: the first question is offered by the start, the
    // later ones have to be asked for.
    if (place) await offerNext(holder);
    await button(holder.page, '立即匹配').click();
    await grab(page);
    await sitDown(holder.page);
    await see(page, `问题类型：${kind}`);
    // Both phones must show the picture from the second question on; for the first, the list is
    // empty and nothing is checked.
    for (const phone of place ? [host, holder] : [])
      await expect(phone.page.getByRole('img', { name: '问题的图' })).toBeVisible();
    const scrollsAside = await page.getByText('问题内容仅提问者与咨询师可见').evaluate((notice) => {
      for (let box: Element | null = notice; box; box = box.parentElement) {
        // Climbs from the notice to the root. A box counts if it is the document's own scroller or
        // its style lets it scroll sideways.
        const scrolls =
          box === document.scrollingElement || /auto|scroll/.test(getComputedStyle(box).overflowX);
        if (scrolls && box.scrollWidth > box.clientWidth) return true;
      }
      return false;
    });
    // Soft, so that a failure is noted and the remaining kinds are still tried in the same run.
    expect.soft(scrollsAside).toBe(false);

    await button(page, '点击结束解答').click();
    await see(holder.page, '解答完成');
    // Each round adds a submission, so the latest belongs to the question just answered. The
    // asker's 解答完成 has shown that it arrived.
    const { body } = (await sandbox.requests(`${product}/submit`)).at(-1)!;
    const { toolIcon } = body as { toolIcon: string };
    expect.soft(await inkOf(page, toolIcon), kind).toBeGreaterThan(0.02);
    // Gives up the follow-up directly at the server, which closes the order and frees the asker
    // for the next question.
    await sandbox.post(asker, `${product}/user/giveUpAppendAsk`, { liveId });
    await button(holder.page, '下次再说').click();
    await expect(button(holder.page, '匿名连麦')).toBeVisible();
  }
});

test('the holder waits for a counsellor who dropped out, and takes another the second time', async ({
  phone: holder,
  anotherPhone,
  sandbox,
}) => {
  const { page } = holder;
  // Holds 子墨 back so that the real counsellor can take the question first.
  await sandbox.setWorld({ orderWaits: { ...waits, grabBehindReal: 600 } });
  await sandbox.createLive(counsellor);
  const [host] = await Promise.all([anotherPhone(counsellor), holder.login(asker)]);
  await host.permission('microphone', 'granted');
  await Promise.all([goOnAir(host), offer(holder)]);
  await button(page, '立即匹配').click();
  await grab(host.page);
  await sitDown(page);

  await host.page.reload();
  await choice(page, '咨询师网络异常', '继续等待').click();
  // Both are awaited together, because the notice may appear and vanish while the counsellor is
  // still entering.
  await Promise.all([goOnAir(host), see(page, '咨询师已重新连接')]);
  await see(host.page, cardQuestion);

  await host.page.close();
  await choice(page, '咨询师网络异常', '重新匹配').click();
  await button(page, '立即匹配').click();
  await see(page, '与 子墨 匹配成功');
  await sitDown(page);
  // The same question has moved on to the new counsellor; the asker did not have to write it
  // again.
  await see(page, cardQuestion);
});

test('a holder who starts anew is led back to the answer, or told that it is over', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await matchWithPlayed(phone);
  await page.reload();
  await see(page, '有正在进行的订单');
  await sandbox.answer({ path: '/lumi-live/live/queryLive', success: false, times: 1 });
  // Holding the refused reply leaves time to see that the dialog closes at the press, before the
  // outcome is known.
  const release = await holdBack(page, /queryLive/, 1);
  await button(page, '立即观看').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await release();
  // The entry failed, so the dialog has to come back, or the holder would have lost her way to the
  // answer.
  await choice(page, '有正在进行的订单', '立即观看').click();
  await expect(button(page, '下麦')).toBeVisible();
  await see(page, cardQuestion);

  await page.reload();
  await see(page, '有正在进行的订单');
  // No time remains for an unused follow-up, so the end of the first answer completes the order
  // while the dialog still offers to watch.
  await sandbox.setWorld({ orderWaits: { ...waits, unusedWindow: 0 } });
  await endAnswer(sandbox, 1);
  await button(page, '立即观看').click();
  await choice(page, '解答完成', '下次再说').click();
  await expect(button(page, '匿名连麦')).toBeVisible();
});

test('a counsellor loses a grab, repeats a dropped one, and is reminded of a question', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await sandbox.still();
  await sandbox.createLive(counsellor);
  await phone.permission('microphone', 'granted');
  await phone.login(counsellor);
  await goOnAir(phone);
  await sandbox.question({ phone: customer, consultType: 1 });
  await sandbox.question({ phone: asker, consultType: 2 });
  // Of the two open questions, the later one is in front. Losing it below brings the earlier one
  // up.
  await see(page, '提问类型：星图');

  // The reply is delayed by 500 ms so that both clicks fall before it; one request must result all
  // the same.
  await sandbox.answer({ path: grabLive, content: { grabStatus: 0 }, delay: 500, times: 1 });
  await button(page, '抢单').dblclick();
  await see(page, '非常遗憾，未抢单成功');
  await see(page, '提问类型：卡牌');
  expect(await sandbox.requests(grabLive)).toHaveLength(1);
  // An error, unlike a lost grab, must leave the question in place for another try.
  await sandbox.answer({ path: grabLive, status: 500, times: 1 });
  await button(page, '抢单').click();
  await see(page, '抢单失败，请稍后重试');
  await button(page, '抢单').click();
  await choice(page, '抢单成功！', '去答题').click();
  await expect(page.getByRole('log')).toHaveCount(0);

  const { userId: counsellorId } = await sandbox.state(counsellor);
  await sandbox.question({ phone: customer, counsellorId });
  await see(page, '小满向你提问，请在30分钟内提交解读结果');
  // With a second question addressed to her, the reminder changes from naming the asker to
  // speaking of several.
  await sandbox.question({ phone: asker, counsellorId });
  await choice(page, '多名用户向你提问，请及时提交解读结果', '去解答').click();
  await miss(page, '向你提问');
});

test('a logout takes the search and its dialogs away', async ({ phone, sandbox }) => {
  const { page } = phone;
  await sandbox.still();
  await phone.login(asker);
  await offer(phone);
  await button(page, '立即匹配').click();
  await expect.poll(() => sockets(sandbox)).toBe(1);
  // The frame carries its data as a JSON text of its own. The reason is repeated five times to
  // show that a long one is displayed whole.
  const data = JSON.stringify({ reason: '现在没有空闲的咨询师。'.repeat(5) });
  await sandbox.match(asker, { frame: { type: 'MATCH_FAILED', data } });
  await see(page, '现在没有空闲的咨询师。'.repeat(5));
  await expect.poll(() => sockets(sandbox)).toBe(0);
  await phone.emit('reLogin', {});
  // Both dialogs must go: the failed match and the offer from which the search was started.
  await miss(page, /匹配失败|是否立即匹配/);
});
