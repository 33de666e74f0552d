/*
 * Lets a counsellor work through a day in one browser while a customer pays for it in another, and
 * compares her figures with his payments. The helpers each play one piece of the day and hand on
 * what later steps need: the room's id, and the length and cost of the voice link as the
 * customer's bill gives them. Her monthly figure is read before any work, because the last step
 * checks by how much it has grown. The steps build on each other's screens and sums, so a new
 * payment in one of them has to be added to the end as well.
 */
import type { Page } from '@playwright/test';
import { pick } from './cards';
import { arrive, goBack, isIphone, look } from './day';
import {
  askAnyCounsellor,
  leaveChat,
  NICKNAME,
  openChat,
  QUESTION,
  QUESTION_PRICE,
  settleIn,
  tell,
  write,
} from './dayMeeting';
import { button, choice, press, see } from './finding';
import { expect, test } from './fixtures';
import { passRoomGuide } from './roomGuide';
import type { Sandbox } from './sandbox';

/** 南星 has not signed the rules yet, and has done no work today. */
const COUNSELLOR = '13800000027';
/**
 * The title is typed by the counsellor and later used as a pattern to find the room in the
 * customer's list.
 */
const TITLE = '抽三张牌，聊聊心事';
const INTRODUCTION = '反复想起的事，值得慢慢说。带一个问题来，我们一起看牌。';
/**
 * This price has to agree in three places: on the button that pays, in her list of contributions
 * and in the sum for the month.
 */
const TEXT_PACK_PRICE = 15;

/**
 * One text for each step of the written answer. The number of texts must equal the number of
 * steps, since `writeAnswer` looks for a next step after every text but the last and then submits.
 */
const answer = [
  '你好，阿洛。换一座城市是件大事，你愿意停下来问一问自己，已经是很认真的开始了。',
  '我先复述一下：新的机会就在眼前，你心动，又舍不得这里已经熟悉的人和生活，对吗？',
  '第一张牌说的是过去的积累，第二张是眼下的犹豫，第三张提醒你，变化里也有人接应你。',
  '放在一起看，让你迟疑的不是能力，而是怕选错。其实两条路都走得通，只是节奏不一样。',
  '这个周末先去那座城市住两天，走一走上班的路，再把最在意的三件事写下来，逐条比一比。',
  '不必今晚就决定，慢一点没有关系。去过之后还有拿不准的地方，可以再来追问我一次。',
];

const figure = (page: Page, label: string) => page.getByRole('listitem').filter({ hasText: label });
/**
 * Takes the first number in the text, with its decimals: '贡献 12.5' gives 12.5. Without any number,
 * or without text, the result is NaN.
 */
const numberIn = (text: string | null) => Number(text?.match(/\d+(\.\d+)?/)?.[0]);
/**
 * Rounds to one decimal: 12.34 becomes 123.4, then 123, then 12.3.
 */
const tenths = (points: number) => Math.round(points * 10) / 10;
/** The backend's day. */
const today = () => new Date().toLocaleDateString('sv-SE', { timeZone: 'Asia/Shanghai' });

/**
 * The number stands beside the label, so the label's parent is read. `textContent` doesn't wait,
 * so a digit must have appeared first.
 */
async function monthSoFar(host: Page) {
  const line = host.getByText('本月累计贡献：').locator('..');
  await expect(line).toContainText(/\d/);
  return numberIn(await line.textContent());
}

async function signRules(host: Page) {
  await host.getByRole('checkbox', { name: '我已知悉并同意' }).click();
  await look(host, 'rules');
  // She has to read for fifteen seconds.
  await press(host, '确认');
  await see(host, '签署成功');
  await expect(host.getByRole('dialog')).toHaveCount(0);
  await look(host, 'workbench');
}

/**
 * Starts and ends on the workbench. The introduction saved here is what the customer reads later
 * on her public page.
 */
async function editProfile(host: Page) {
  await press(host, '我的');
  await see(host, /^Lv\.\d+$/);
  await look(host, 'mine');
  await press(host, '个人主页');
  await see(host, '卡牌、解梦');
  await look(host, 'own-page');
  await press(host, '擅长领域 点击设置');
  // Her saved choice has to be there before another is added to it.
  await expect(host.getByRole('checkbox', { name: '人际' })).toBeChecked();
  await host.getByRole('checkbox', { name: '事业' }).click();
  await look(host, 'fields');
  await press(host, '确定');
  await see(host, '保存成功');
  await goBack(host);
  await press(host, '个人介绍 点击设置');
  await host.getByRole('textbox', { name: '个人简介' }).fill(INTRODUCTION);
  await look(host, 'introduction');
  await press(host, '完成');
  // The editor must have closed before `goBack`, which presses the last arrow it finds.
  await expect(button(host, '完成')).toHaveCount(0);
  await goBack(host);
  await press(host, '工作台');
}

/** Gives the room's id. */
async function goLive(host: Page) {
  await press(host, '开始直播');
  await host.getByRole('radio', { name: '事业' }).click();
  await look(host, 'room-label');
  await press(host, '确定');
  await press(host, '请输入直播间标题');
  await host.getByLabel('直播间标题', { exact: true }).fill(TITLE);
  await host.keyboard.press('Enter');
  await look(host, 'room-settings');
  // The button of this name on the workbench led to the room's settings. This one goes on to the
  // face check, which needs the camera; the microphone is asked for afterwards.
  await press(host, '开始直播');
  await look(host, 'face-check');
  await press(host, '开始认证');
  await choice(host, '相机', '允许').click();
  // Listening starts before the press, because the room may be created while the microphone is
  // still being allowed. The answer is read at the end, for the id.
  const created = host.waitForResponse(/live\/createLive/);
  await press(host, '识别通过');
  await choice(host, '麦克风', '允许').click();
  await see(host, '老师好，想问问感情，可以连麦吗？');
  await look(host, 'on-air');
  return String((await (await created).json()).content.liveId);
}

async function enterRoom(guest: Page) {
  await press(guest, '在线');
  await expect(button(guest, new RegExp(TITLE))).toBeVisible();
  await look(guest, 'rooms');
  await press(guest, new RegExp(TITLE));
  // The guide covers the room on entering, and has to be there before it can be passed.
  await button(guest, '如何连麦？').waitFor();
  await look(guest, 'room-guide');
  await passRoomGuide(guest);
}

/** Gives its length and its cost, as the guest is told them. */
async function link(host: Page, guest: Page, sandbox: Sandbox, liveId: string) {
  await see(guest, '邀请您上麦');
  await look(guest, 'invitation');
  await press(guest, '立即上麦');
  await choice(guest, '麦克风', '允许').click();
  await see(guest, '连麦申请');
  await look(guest, 'link-sheet');
  await press(guest, '立即连麦');
  await see(host, `${NICKNAME} 请求公开连麦`);
  await look(host, 'link-request');
  await press(host, '接受');
  await see(guest, '免费试麦');
  await press(guest, '关注');
  await look(guest, 'linked-guest');

  await press(guest, '问卡牌');
  for (const number of [64, 62, 63]) await pick(guest, number);
  // Sending becomes possible once the three cards are drawn.
  await expect(button(guest, '发送抽牌结果给咨询师')).toBeEnabled();
  await look(guest, 'link-draw');
  await press(guest, '发送抽牌结果给咨询师');
  await see(host, '用户向你发送卡牌');
  await look(host, 'cards-offered');
  await press(host, '接收');
  await expect(host.getByText('未来', { exact: true })).toBeVisible();
  await look(host, 'cards-alone');
  await press(host, '退出清屏');
  await look(host, 'cards-host');

  // They talk for two minutes.
  await sandbox.skip(liveId, 120);
  // The seconds that really pass come on top of the two minutes skipped. The length therefore
  // can't be known beforehand and is read from the bill.
  await expect(guest.getByRole('timer')).toContainText('咨询时长');
  await look(guest, 'cards-guest');
  await press(guest, '下麦');
  await look(guest, 'link-ending');
  await press(guest, '结束连麦');
  const bill = guest.getByText('总花费：').locator('../..');
  // Matches only a bill whose cost begins with a digit from 1 to 9, so a cost still standing at 0
  // keeps the test waiting. '02分07秒 总花费：9.5' gives 2, 7 and 9.5.
  const settled = /(\d\d)分(\d\d)秒.*总花费：([1-9][\d.]*)/;
  await expect(bill).toContainText(settled);
  const [, minutes, seconds, cost] = (await bill.textContent())!.match(settled)!;
  await guest.getByRole('checkbox', { name: '很有共鸣' }).click();
  await look(guest, 'link-rating');
  await press(guest, '提交评价');
  await see(guest, '评价成功');
  await expect(button(guest, '提交评价')).toHaveCount(0);
  return { minutes: Number(minutes), seconds: Number(seconds), cost: Number(cost) };
}

async function writeAnswer(host: Page) {
  await press(host, '开始解答');
  await see(host, '第1步：');
  await look(host, 'first-step');
  await press(host, '文字解答');
  const field = host.getByLabel('解答内容');
  for (const [place, words] of answer.entries()) {
    await field.fill(words);
    await press(host, '发送');
    // An empty field tells that the text was taken. Filling in the next one earlier could
    // overwrite it.
    await expect(field).toHaveValue('');
    await see(host, words);
    if (place === answer.length - 1) break;
    // The buttons of the steps rest for a moment after a press.
    const next = host.getByText(`第${place + 2}步：`);
    // A press may come while the button rests, so it is repeated. Looking for the next step first
    // keeps a press that worked from being followed by another, which would jump over a step.
    await expect(async () => {
      if (!(await next.isVisible())) await press(host, '下一步');
      await expect(next).toBeVisible({ timeout: 5000 });
    }).toPass();
  }
  await look(host, 'last-step');
  await press(host, '提交');
  await choice(host, '确定要提交吗？', '确定').click();
  await expect(button(host, '提交')).toBeHidden();
  await look(host, 'submitted');
}

test('a counsellor works for a day, and her figures agree with it', async ({
  page: host,
  anotherPage,
  sandbox,
}) => {
  test.setTimeout(480_000);
  // However slow the machine, her played colleagues leave the question to her.
  await sandbox.setWorld({ orderWaits: { grabBehindReal: 600 } });
  const guest = await anotherPage();
  // The day is noted before the work starts, so that the end can tell whether midnight has passed
  // in between.
  const firstDay = today();

  await test.step('both arrive, and she signs the rules', async () => {
    await Promise.all([settleIn(guest), arrive(host, COUNSELLOR)]);
    await signRules(host);
  });
  // The month may already hold contributions from earlier days, so only the growth from here on is
  // compared.
  const earnedBefore = await monthSoFar(host);

  await test.step('she writes her profile', () => editProfile(host));

  // `test.step` gives back what its function returns. That is how the id and the bill reach the
  // later steps.
  const liveId = await test.step('she goes live', () => goLive(host));

  const { minutes, seconds, cost } = await test.step('the customer links with her', async () => {
    await enterRoom(guest);
    return link(host, guest, sandbox, liveId);
  });

  await test.step('she closes the room, and reads what came of it', async () => {
    await press(host, '关闭直播间');
    await look(host, 'closing');
    await press(host, '确认关闭');
    // Two digits each, as the summary shows them: 2 and 7 become '02:07'.
    const length = [minutes, seconds].map((part) => String(part).padStart(2, '0')).join(':');
    // The customer, and three played visitors.
    await expect(figure(host, '观看人数')).toHaveText(/^4 人/);
    // The one new fan is the customer, who pressed 关注 during the link. The pattern is tied to the
    // start, so 11 would not pass for 1.
    await expect(figure(host, '新增粉丝')).toHaveText(/^1 人/);
    await expect(figure(host, '公开连麦次数')).toHaveText(/^1 次/);
    await expect(figure(host, '公开连麦时长')).toContainText(length);
    await expect(figure(host, '匿名连麦次数')).toHaveText(/^0 次/);
    await look(host, 'end-of-live');
    await press(host, '好的');
    await see(guest, '咨询已经结束啦');
    await look(guest, 'room-ended');
    await press(guest, '返回直播列表');
  });

  await test.step('she grabs his question and answers it in writing', async () => {
    await askAnyCounsellor(guest);
    await look(guest, 'question-waits');
    await press(host, '答题广场');
    const entry = host.locator('div', {
      hasText: `${NICKNAME}-卡牌提问`,
      has: button(host, '抢答'),
    });
    await expect(entry.last()).toBeVisible();
    await look(host, 'square');
    // Every element around the entry contains the same words and button, so many match. The last
    // is the innermost, and its button belongs to this question.
    await entry.last().getByRole('button').click();
    await see(host, '后释放，请及时提交');
    await look(host, 'grabbed');
    await writeAnswer(host);
    await goBack(host);
    await see(host, /今日已回答/);
    await look(host, 'square-after');
    await goBack(host);

    await press(guest, '去查看');
    for (const words of answer) await see(guest, words);
    await look(guest, 'answer');
    await press(guest, '南星的主页');
    await see(guest, INTRODUCTION);
    await look(guest, 'public-page');
  });

  await test.step('they write to each other, beyond the free messages', async () => {
    await press(guest, '私聊');
    await openChat(host, NICKNAME);
    await tell(guest, host, '谢谢老师，解答我看完了');
    await tell(host, guest, '不客气，哪一段最有感触？');
    await tell(guest, host, '先去住两天那一段');
    await tell(guest, host, '我已经订好周六的车票了');
    await see(guest, '剩余0条');
    // This is `write` and not `tell`, since his free messages are used up. The same words go
    // through `tell` once the pack is bought.
    await write(guest, '回来再告诉您结果');
    await look(guest, 'texts-used-up');
    await press(guest, '去购买');
    await see(guest, '20条私聊消息');
    await look(guest, 'text-pack');
    await press(guest, `确认并支付${TEXT_PACK_PRICE}币`);
    if (isIphone) await press(guest, '同意并继续');
    await see(guest, '剩余20条');
    await tell(guest, host, '回来再告诉您结果');
    await tell(host, guest, '好，路上顺利。');
    await look(guest, 'chat-guest');
    await look(host, 'chat-host');
    await leaveChat(host);
  });

  await test.step('her figures are what he has paid', async () => {
    await press(host, '工作台');
    await press(host, '我回答的');
    const order = host.getByRole('link').filter({ hasText: QUESTION });
    // 支付时间 straight after the price keeps a longer number with the same beginning from matching.
    await expect(order).toContainText(new RegExp(`已完成.*订单金额\\s*${QUESTION_PRICE}支付时间`));
    await look(host, 'orders');
    await goBack(host);

    await press(host, '贡献值');
    // Each row is matched from start to end. The length is written without leading zeros here, as
    // in 共计2分7秒, and the cost is rounded to a tenth. The blank after the time keeps the points
    // apart from it, so 115 can't pass for 15.
    for (const [kind, work, points] of [
      ['连麦', `公开连麦 · ${NICKNAME}.*共计${minutes}分${seconds}秒`, tenths(cost)],
      ['提问', `卡牌提问 · ${NICKNAME}.*:\\d\\d `, QUESTION_PRICE],
      ['聊天', `文字包.* · ${NICKNAME}.*:\\d\\d `, TEXT_PACK_PRICE],
    ] as const) {
      await host.getByRole('tab', { name: kind }).click();
      // The months of the tab before stand until the new ones have come, and those are closed.
      await expect(async () => {
        // The short limits here and below end a round soon when the old months are still shown,
        // and the next round opens the new one.
        await button(host, /年\d+月/)
          .first()
          .click({ timeout: 2000 });
        await expect(figure(host, NICKNAME)).toHaveText(new RegExp(`^${work}${points}$`), {
          timeout: 1000,
        });
      }).toPass({ timeout: 30_000 });
      await look(host, 'contribution');
    }
    await goBack(host);

    await expect(async () => {
      // After midnight, part of her work is yesterday's.
      if (today() !== firstDay) return;
      const block = (name: string) => host.getByRole('group', { name }).textContent();
      // A started minute counts in full: 2 minutes and 7 seconds are shown as 3. The contribution,
      // however, follows the cost and not the rounded minutes.
      expect([await block('公开连麦'), await block('提问')]).toEqual([
        `公开连麦${Math.ceil(minutes + seconds / 60)}分钟贡献值 ${tenths(cost)}`,
        `提问1次贡献值 ${QUESTION_PRICE}`,
      ]);
      const earned = tenths(cost) + QUESTION_PRICE + TEXT_PACK_PRICE;
      // Adding decimals leaves tiny remainders, so the sums are compared closely rather than
      // exactly. The surrounding retry allows for figures that arrive late.
      expect(await monthSoFar(host)).toBeCloseTo(earnedBefore + earned);
    }).toPass({ timeout: 15_000 });
    await look(host, 'workbench-after');
  });
});
