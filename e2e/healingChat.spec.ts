/*
 * Holds whole conversations with a healer and compares what the page shows with what reached the
 * sandbox: saved answers, polls that bill time, and messages on the socket. A journey arrives with
 * a clock it can move, opens the chat, and then talks, polls or leaves through shared helpers. The
 * clock has to be installed before login, because the helpers put it forward to pass the pause
 * between messages and to bring on the next poll. Minutes, coins and the pace of answers are set
 * in the sandbox beforehand.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import type { Phone } from './phone';
import type { Sandbox } from './sandbox';
import { ask, bodiesOf, button, field, pullDown, sees, text } from './talking';

const customer = '13800000001';
const newcomer = '13800000002';
const worry = '最近工作让我很焦虑';
const SAVE = '/lumi-server/mini/addTalkContent';
const POLL = '/lumi-server/emotion/checkSessionState';

interface Saved {
  role: string;
  content: string;
  sessionId: string;
  openId?: string;
}

const bar = (page: Page) => page.getByRole('button', { name: /^聊愈进度/ }).last();
/**
 * The seconds each poll reports, in the order of the requests. Queries carry text, hence the
 * conversion.
 */
const polls = async (sandbox: Sandbox) =>
  (await sandbox.requests(POLL)).map(({ query }) => Number(query.duringTimeSecond));
/** Of all that is saved, only answers name their user. */
const answers = async (sandbox: Sandbox) =>
  (await bodiesOf<Saved>(sandbox, SAVE)).filter(({ openId }) => openId);

/** With a clock that runs, and that the journey can put forward. */
async function arrive(phone: Phone, number = customer) {
  await phone.page.clock.install();
  await phone.login(number);
  await sees(phone.page, '首页');
}

async function openChat(phone: Phone, balance = /剩余: \d+/) {
  await phone.open('ChatSession', { masterId: 12 });
  await sees(phone.page, balance);
}

/** After the pause that the input bar keeps between two messages. */
async function say(page: Page, words: string) {
  await page.clock.fastForward(3000);
  await ask(page, words);
}

/** Says something and gives the answer, once it is shown and saved. */
async function talk(page: Page, sandbox: Sandbox, words: string) {
  // Counted before speaking, so that one more means the answer to these words. An earlier answer
  // still on its way would upset the count, so let it finish first.
  const before = (await answers(sandbox)).length;
  await say(page, words);
  await expect.poll(() => answers(sandbox)).toHaveLength(before + 1);
  const answer = (await answers(sandbox)).at(-1)!;
  await sees(page, answer.content);
  return answer;
}

/** Lets time pass until the next poll has been answered. */
async function nextPoll(page: Page) {
  // Listening starts before the clock moves, or a quick reply could be missed.
  const reply = page.waitForResponse((response) => response.url().includes(POLL));
  await page.clock.fastForward(10_000);
  await (await reply).finished();
}

async function leave(phone: Phone) {
  await phone.back();
  // Waits until the input field is gone, so that the next step cannot act on the chat being left.
  await expect(field(phone.page)).toHaveCount(0);
}

test.beforeEach(async ({ sandbox }) => {
  // A small pace lets answers end quickly. Tests that need one still under way set 200 or 1500
  // themselves.
  for (const phone of [customer, newcomer])
    await sandbox.setState({ phone, aiStream: { pace: 5 } });
});

test('without minutes a message waits for a purchase, and no time is billed meanwhile', async ({
  phone,
  page,
  sandbox,
}) => {
  async function buy(goods: string | RegExp) {
    await page.getByRole('radio', { name: goods }).first().click();
    await page.getByRole('radio', { name: '璐米币' }).click();
    await page.getByRole('checkbox').check();
    await page.getByRole('button', { name: /^确认并支付/ }).click();
  }
  await sandbox.setState({ phone: newcomer, coins: 200 });
  await arrive(phone, newcomer);
  await openChat(phone, /剩余: 0 分/);
  // Opening the chat saves two entries by itself. The same count after the purchase shows that
  // neither message was saved before it was sent again.
  await expect.poll(() => bodiesOf(sandbox, SAVE)).toHaveLength(2);
  await say(page, worry);
  await sees(page, '您的剩余时长不足');
  await sees(page, '聊愈会员');
  const billed = await polls(sandbox);
  // At one poll every ten seconds, 35 seconds would bring three more. Closing the shop may add a
  // single poll, and that one reports 0 seconds.
  await page.clock.runFor(35_000);
  await phone.back();
  await expect.poll(() => polls(sandbox)).toEqual([...billed, 0]);

  await expect(button(page, '重新发送')).toBeVisible();
  await say(page, '还有一件事');
  await buy('60分钟');
  await sees(page, '已经获得时长，现在，可以继续我们的聊愈之旅啦');
  await expect(field(page)).toHaveValue('还有一件事');
  await sees(page, '剩余: 60 分');
  expect(await bodiesOf(sandbox, SAVE)).toHaveLength(2);

  await button(page, '重新发送').click();
  await expect.poll(() => answers(sandbox)).toHaveLength(1);
  await sees(page, (await answers(sandbox))[0]!.content);
  // Sending again must reuse the entry already in the talk and not add a second one.
  await expect(page.getByText(worry, { exact: true })).toHaveCount(1);
  await expect(button(page, '重新发送')).toHaveCount(0);
  await bar(page).click();
  await sees(page, '(1/10)');
  await phone.back();
  await text(page, '剩余: 60 分').click();
  await buy(/月/);
  await sees(page, '剩余: 32 天');
});

test('without minutes somebody in danger is told where help is, and sold nothing', async ({
  phone,
  page,
}) => {
  const shop = page.getByRole('heading', { name: '聊愈会员' });
  await arrive(phone, newcomer);
  await openChat(phone, /剩余: 0 分/);
  await say(page, worry);
  await expect(shop).toBeVisible();
  await phone.back();
  await expect(shop).toHaveCount(0);
  await say(page, '他走了以后，我真的不想活了');
  // The help text is awaited first; a shop that has not opened yet would otherwise pass as one
  // that stays shut.
  await sees(page, /12356.*120/);
  await expect(shop).toHaveCount(0);
  await expect(button(page, '获取聊天时长')).toHaveCount(0);
  await expect(button(page, '重新发送')).toHaveCount(1);

  // The exception belongs to the message and not to the talk: ordinary words open the shop again.
  await say(page, '你能听我说说吗');
  await expect(shop).toBeVisible();
});

test('a talk shows its emotion and stage, takes its minutes and asks once how it goes', async ({
  phone,
  page,
  sandbox,
}) => {
  await arrive(phone);
  await page.getByText('探索', { exact: true }).click();
  await page.getByRole('tab', { name: '聊愈', exact: true }).click();
  await text(page, '邀请你分享心情').click();
  await sees(page, '剩余: 20 分');
  await expect(bar(page)).toHaveAccessibleName(/行为拆解/);

  const chip = text(page, /^焦虑$/);
  // The emotion shows for a while and then goes. Waiting for it only after the talk could miss it,
  // so both start together.
  await Promise.all([talk(page, sandbox, worry), chip.waitFor()]);
  await expect(bar(page)).toHaveAccessibleName(/自我探索/);
  await expect(chip).toBeHidden();

  // Only one poll of this test reports 0 seconds and the others 10, so eight polls bill at least
  // 70 seconds: enough to go from 20 minutes to 19.
  while ((await polls(sandbox)).length < 8) await nextPoll(page);
  await sees(page, '剩余: 19 分');
  await button(page, '展开介绍').click();
  await sees(page, /累计和 TA 聊天 [1-9]\d* 分钟/);
  await phone.back();
  await expect(button(page, '展开介绍')).toBeVisible();

  await talk(page, sandbox, '晚上总是睡不着');
  await talk(page, sandbox, '说出来好多了');
  const question = page.getByText('对话体验如何？');
  // The question is still absent after three polls and there exactly once after nine, so one that
  // came back with later polls would fail the count.
  for (let poll = 0; poll < 3; poll += 1) await nextPoll(page);
  await expect(question).toBeHidden();
  for (let poll = 0; poll < 6; poll += 1) await nextPoll(page);
  await expect(question).toHaveCount(1);
  await button(page, '体验很好').click();
  await expect(button(page, '体验很糟')).toBeHidden();
  expect((await polls(sandbox)).filter((seconds) => seconds !== 10)).toEqual([0]);
});

test('an answer that was left goes on, and is found whole in the history', async ({
  phone,
  page,
  sandbox,
}) => {
  await sandbox.setState({ phone: customer, aiStream: { pace: 200 } });
  await arrive(phone);
  await openChat(phone);
  await say(page, worry);
  // Leaving is only of interest once the answer has been asked for, which the message with the
  // stage 'heal' shows.
  await expect
    .poll(() => bodiesOf(sandbox, '/wss/lumi'))
    .toContainEqual(expect.objectContaining({ stage: 'heal' }));
  await expect(page.getByRole('progressbar', { name: '正在输入' })).toHaveCount(0);
  await leave(phone);
  // Nothing is saved at this moment, so the answer found later was completed after the person had
  // left.
  expect(await answers(sandbox)).toEqual([]);

  await openChat(phone);
  await sees(page, '您有未完成的对话');
  await button(page, '继续对话').click();
  await sees(page, new RegExp(`^${worry}$`));
  await expect.poll(() => answers(sandbox)).toHaveLength(1);
  // Looks for the full saved text. It is not on the page when the talk is continued, but has to
  // turn up in the history after the next opening.
  const whole = page.getByText((await answers(sandbox))[0]!.content);
  await expect(whole).toHaveCount(0);
  await leave(phone);

  await openChat(phone);
  await button(page, '新的对话').click();
  await expect(button(page, '新的对话')).toHaveCount(0);
  await sees(page, '我在听');
  await expect(page.getByText(worry)).toHaveCount(0);
  await pullDown(page);
  await sees(page, '以上为历史记录');
  const line = await text(page, '以上为历史记录').boundingBox();
  // A smaller y is higher on the page: history belongs above the line that closes it.
  expect((await whole.boundingBox())!.y).toBeLessThan(line!.y);

  // A slow finger on an entry must not lose the menu.
  await whole.click({ delay: 800 });
  await page.getByRole('menuitem', { name: '复制' }).click({ delay: 400 });
  await sees(page, '复制成功');
  await whole.click({ delay: 800 });
  await page.getByRole('menuitem', { name: '点赞' }).click();
  // The match also checks the length of the list, so copying must send no feedback and the like
  // exactly one, tied to the session of the saved answer.
  await expect
    .poll(() => sandbox.requests('/lumi-server/mini/feedback'))
    .toMatchObject([
      {
        query: {
          messageId: expect.stringMatching(/\d/),
          sessionId: (await answers(sandbox))[0]!.sessionId,
        },
      },
    ]);

  // Pulls until the history has no more to give; the answer must still be there once, however many
  // portions were loaded.
  await expect(async () => {
    await pullDown(page);
    await expect(page.getByText('已经到底啦').first()).toBeVisible({ timeout: 1000 });
  }).toPass();
  await expect(whole).toHaveCount(1);
});

test('two people talk to one healer at once, each with their own answers, stage and cards', async ({
  phone,
  page,
  sandbox,
  anotherPhone,
}) => {
  const rights = [{ masterInfoId: 0, rightNum: 5, rightType: 3 }];
  // The newcomer has 0 minutes in the tests above, so the right to talk is granted first.
  await sandbox.setState({ phone: newcomer, rights });
  await arrive(phone);
  const other = await anotherPhone(newcomer);
  await sees(other.page, '首页');
  await Promise.all([openChat(phone), openChat(other)]);
  await Promise.all([ask(page, worry), ask(other.page, '分手以后我很难过')]);
  await expect.poll(() => answers(sandbox)).toHaveLength(2);

  const { userId } = await sandbox.state(customer);
  // Either answer may be saved first, so the user id decides whose phone must show it and whose
  // must not.
  for (const { openId, content } of await answers(sandbox)) {
    const [own, foreign] = String(openId) === String(userId) ? [phone, other] : [other, phone];
    await sees(own.page, content);
    await expect(foreign.page.getByText(content)).toHaveCount(0);
  }
  await expect(bar(page)).toHaveAccessibleName(/自我探索/);
  await expect(bar(other.page)).toHaveAccessibleName(/初诉心声/);
  await bar(other.page).click();
  await sees(other.page, '(1/10)');
  await bar(page).click();
  await sees(page, '璐米眼中的我');
  await sees(page, worry);
  await expect(page.getByText('分手以后')).toHaveCount(0);
});

test('a slow answer, a broken one and a failed save do not end the talk', async ({
  phone,
  page,
  sandbox,
}) => {
  await sandbox.setState({ phone: customer, aiStream: { pace: 1500, breakAfter: 3, times: 1 } });
  await arrive(phone);
  await openChat(phone);
  // The wait for the socket begins before the message that opens it, and the wait for its end
  // before the answer breaks off.
  const connected = page.waitForEvent('websocket', (socket) => socket.url().includes('/wss/lumi'));
  await say(page, worry);
  const broken = (await connected).waitForEvent('close');
  // The pause between messages is over by now, so what holds these words back is the answer still
  // being written. They must stay in the field.
  await say(page, '你还在吗');
  await sees(page, '暖暖正在输入中...');
  await expect(field(page)).toHaveValue('你还在吗');

  await broken;
  await talk(page, sandbox, '你还在吗');
  await sandbox.answer({ path: SAVE, status: 500, times: 1 });
  await talk(page, sandbox, '我今天很累');
  // These are the answers of the last two talks; the broken one left none under the user's name.
  expect(await answers(sandbox)).toHaveLength(2);
});

test('the next user of the phone cannot continue what the last one confided', async ({
  phone,
  page,
  sandbox,
}) => {
  const secret = '这件事我没有告诉过别人';
  const rights = [{ masterInfoId: 0, rightNum: 5, rightType: 3 }];
  await sandbox.setState({ phone: newcomer, rights });
  await arrive(phone, newcomer);
  await openChat(phone);
  await talk(page, sandbox, worry);
  await leave(phone);

  await phone.login(customer);
  await sees(page, '首页');
  await openChat(phone);
  await talk(page, sandbox, secret);
  await leave(phone);

  await phone.login(newcomer);
  await sees(page, '首页');
  await openChat(phone);
  await button(page, '继续对话').click();
  await sees(page, '下拉查看历史记录');
  await talk(page, sandbox, '我又来了');
  await expect(page.getByText(secret)).toHaveCount(0);
  // Hiding the words on the page is not enough: the last message sent for the newcomer must not
  // carry them either.
  expect(JSON.stringify((await bodiesOf(sandbox, '/wss/lumi')).at(-1))).not.toContain(secret);
});
