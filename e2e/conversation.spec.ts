/*
 * Plays whole consultations: a question, the cards or the chart, a reading that arrives piece by
 * piece over a socket, and what remains of it afterwards. The tests steer the reading through the
 * `aiStream` state of a phone number, act on the page, and then compare the page with the requests
 * the sandbox has recorded. A stream setting has to be in place before the press that starts the
 * reading it is meant for. The remaining count and the recorded orders show what a reading has
 * cost.
 */
import type { Page } from '@playwright/test';
import { pick } from './cards';
import { expect, test } from './fixtures';
import type { Phone } from './phone';
import type { Sandbox } from './sandbox';
import { ask, bodiesOf, button, field, pullDown, sees, text } from './talking';

const customer = '13800000001';
const newcomer = '13800000002';
const question = '今天我需要留意什么？';
/**
 * These words end a reading, so waiting for them means waiting for the whole stream.
 */
const closing = '暂时没有问题，获取箴言指引🎉';

/**
 * Logs in as the customer every time. Without a section it stays on whichever one the explore page
 * shows.
 */
async function explore(phone: Phone, section?: string) {
  await phone.login(customer);
  await phone.page.getByText('探索', { exact: true }).click();
  if (section) await phone.page.getByRole('tab', { name: section, exact: true }).click();
}

/**
 * Expects somebody to be logged in already. It waits for the greeting, so it suits only a talk
 * that starts afresh; an unfinished one begins with a notice instead.
 */
async function openMuXi(phone: Phone) {
  await phone.open('TarotSession', { masterId: 117 });
  await sees(phone.page, '把心里的事慢慢说给我听');
}

/** From the proposal of one card to the press that starts its reading. */
async function drawOne(page: Page, beforeStart?: () => Promise<unknown>) {
  await button(page, '去抽牌').click();
  await pick(page, 61);
  // The proposal has been streamed by now and the reading has not begun. A setting made here, such
  // as `times: 1`, is therefore spent on the reading and not on the proposal.
  await beforeStart?.();
  await page.getByText('开始解牌', { exact: true }).click();
}

/**
 * The setting belongs to one phone number. A second person in the same test needs a call of their
 * own.
 */
const stream = (sandbox: Sandbox, aiStream: object, phone = customer) =>
  sandbox.setState({ phone, aiStream });

/** What was said on the socket, one request a connection. */
const asked = async (sandbox: Sandbox) =>
  (await bodiesOf<{ stage?: string; cardList: string[] }>(sandbox, '/wss/lumi')).filter(Boolean);

/**
 * Leaves out the requests for a proposal, which go over the same socket with another stage.
 */
const readingsAsked = async (sandbox: Sandbox) =>
  (await asked(sandbox)).filter(({ stage }) => stage === 'read-tarot');

/** The reading stands on the page as it was stored: whole, and once. */
async function expectWholeReading(page: Page, sandbox: Sandbox) {
  // The closing words come first because the stored text is complete only once the reading has
  // ended.
  await sees(page, closing);
  type Saved = { content: string; tarotResultFlag: number };
  // Other parts of the talk are saved through the same path. Only a body with a truthy
  // `tarotResultFlag` is a reading.
  const answers = async () =>
    (await bodiesOf<Saved>(sandbox, '/lumi-server/mini/addTalkContentReturnString')).filter(
      ({ tarotResultFlag }) => tarotResultFlag,
    );
  // Polled, since the save may be recorded a moment after the last words appear. A reading saved
  // twice would never satisfy this.
  await expect.poll(answers).toHaveLength(1);
  // The stored text is cut at its blank lines: "a\n\nb\n\nc" gives three paragraphs, the fewest
  // that pass. Each must stand on the page exactly once, so a piece lost or repeated when a
  // connection is taken up again shows here.
  const paragraphs = (await answers())[0]!.content.split('\n\n');
  expect(paragraphs.length).toBeGreaterThan(2);
  for (const paragraph of paragraphs) await expect(page.getByText(paragraph)).toHaveCount(1);
  await expect(page.getByRole('progressbar', { name: '正在输入' })).toHaveCount(0);
}

// Covers the customer only. Tests that need a slow, broken or silent stream replace this setting
// later.
test.beforeEach(({ sandbox }) => stream(sandbox, { pace: 5 }));

test('a tarot reading from the question to the blessing, and again in the history', async ({
  phone,
  page,
  sandbox,
}) => {
  await explore(phone);
  await text(page, '恋爱指数').click();
  await sees(page, '剩余: 4次');
  await ask(page, '他还会回来找我吗');
  await sees(page, '当前选择牌阵：');
  await button(page, '换个牌阵').click();
  await page.getByRole('dialog').getByText('时间之流牌阵').click();
  // The refusal leaves the dialog open, which is why the next spread is chosen in the same dialog
  // without opening it again.
  await sees(page, '初阶卡牌师不支持高阶牌阵的解读');
  await page.getByRole('dialog').getByText('单牌阵', { exact: true }).click();
  await sees(page, '只抽一张牌');
  await drawOne(page);
  await expectWholeReading(page, sandbox);
  await expect(button(page, '查看卡牌')).toBeVisible();
  // The card is not known beforehand, so its name is read from the request. Cutting from 2 to 4
  // drops the first two characters: 正位愚者 gives 愚者.
  const card = (await readingsAsked(sandbox))[0]!.cardList[0]!;
  await sees(page, card.slice(2, 4));
  // Four before and three after: the proposal took nothing and the reading took one.
  await sees(page, '剩余: 3次');

  await button(page, '点赞').click();
  await text(page, closing).click();
  await expect(button(page, '分享箴言')).toBeVisible();
  await sees(page, '进一步探索:');
  await button(page, '9').click();
  await sees(page, '感谢您的反馈');

  await phone.back();
  await openMuXi(phone);
  // The page was closed and opened anew, so the old question, the like and the blessing can only
  // come from the stored history.
  await pullDown(page);
  await sees(page, '以上为历史记录');
  await sees(page, '他还会回来找我吗');
  await expect(button(page, '已点赞').last()).toBeVisible();
  await expect(button(page, '分享箴言')).toBeVisible();
  await button(page, '点踩').last().click();
  for (const name of ['不好理解', '答非所问']) await page.getByRole('checkbox', { name }).click();
  await button(page, '提交').click();
  // The like and the score may have gone to the same path earlier, so the last request is the one
  // to look at. The labels are joined by a comma in the order they were ticked.
  await expect
    .poll(async () => (await sandbox.requests('/lumi-server/mini/feedback')).at(-1)?.query)
    .toMatchObject({ feedbackLabel: '不好理解,答非所问', messageId: expect.stringMatching(/./) });
  // Holding the button down for 900 ms makes this a long press, which opens the menu.
  await text(page, '他还会回来找我吗').click({ delay: 900 });
  await page.getByRole('menuitem', { name: '复制' }).click();
  await sees(page, '复制成功');
  // How many pages the history has is not fixed, so it is pulled until the end is announced. The
  // dividing line must still be there only once after all those loads.
  await expect(async () => {
    await pullDown(page);
    await expect(page.getByText('已经到底啦')).toBeVisible({ timeout: 1000 });
  }).toPass();
  await expect(page.getByText('以上为历史记录')).toHaveCount(1);
});

test('without questions: a purchase, and the question is sent again', async ({ phone, page }) => {
  await explore(phone);
  await button(page, '洛川').click();
  await sees(page, '剩余: 0次');
  await button(page, '对方心里是怎么想的？').click();
  await sees(page, '您的问询次数不足');
  await phone.back();
  await ask(page, '他会回来吗');
  await button(page, '确认并支付 30币').click();
  await sees(page, '远道而来的朋友，');
  // The purchase must not cost her what she had typed: the question is still in the field
  // afterwards.
  await expect(field(page)).toHaveValue('他会回来吗');
  // Within three seconds of the last one, a press does nothing.
  await expect(async () => {
    await ask(page, '赌博');
    await expect(page.getByText('请输入合规内容~')).toBeVisible({ timeout: 1500 });
  }).toPass();
  // Refused words stay in the field to be changed.
  await expect(field(page)).toHaveValue('赌博');
  await button(page, '重新发送').click();
  await expect(button(page, '去抽牌')).toBeVisible();

  await button(page, '重新输入').click();
  // What returns is the question pressed at the start, the one that failed for want of a count,
  // and not the refused words that stood in the field.
  await expect(field(page)).toHaveValue('对方心里是怎么想的？');
});

test('the chart of two people: another type, its wheel and its reading', async ({
  phone,
  page,
  sandbox,
}) => {
  await explore(phone, '缘分');
  // The last question was about one person.
  await page.evaluate(() => localStorage.setItem('a/store/LS_ASTROLABEMODE', '"single"'));
  await page.getByRole('button', { name: '星座大师' }).first().click();
  await button(page, '我们两个人合适吗？').click();
  // Ends at the opening bracket because the type that follows it is chosen by the service.
  await sees(page, '针对你的问题，我为你选择的星图类型是「');
  await page.getByRole('button', { name: /^星图.*重新选择/ }).click();
  await page.getByRole('radio', { name: '组合三限盘' }).click();
  await button(page, '确定').click();
  await sees(page, /「组合三限」\s+\S+/);
  await button(page, '开始解读').click();
  await sees(page, closing);
  // Either name may come first.
  await sees(page, /小满.*阿川|阿川.*小满/);
  await sees(page, '剩余: 1次');
  await button(page, '查看星图').click();
  await button(page, '关闭').click();
  const [picture] = await bodiesOf(sandbox, '/lumi-server/astrolabe/chart/picture');
  // Shows that the choice made in the sheet reached the request for the picture, not just the
  // label on the page.
  expect(picture).toMatchObject({ chartEnglishName: 'compositeThirprogr' });
});

test('a birth chart: read all the same, or taken to the senior master', async ({
  phone,
  page,
  sandbox,
}) => {
  // A question this master does not simply answer. The first time it is read all the same, the
  // second time it is taken to the senior master.
  const beyond = '我的大运如何';
  await stream(sandbox, { pace: 40, times: 1 });
  await explore(phone, '生辰');
  await text(page, '我的性格').click();
  await sees(page, '四柱听着玄');
  await ask(page, beyond);
  await button(page, '继续解读').click();
  await sees(page, '请确认使用以下档案咨询');
  // The button is there before it is ready. Pressing only when it is no longer busy keeps the
  // click from being lost.
  await expect(button(page, '没问题，开始解读')).toHaveAttribute('aria-busy', 'false');
  await button(page, '没问题，开始解读').click();
  await sees(page, '凝气聚神，且候玄机自显');
  await sees(page, '已确认');
  await sees(page, closing);

  await ask(page, beyond);
  await text(page, '去提问').click();
  await sees(page, '大运流年，进退取舍');
  // The question travels along but is not sent by itself, hence the press that follows.
  await expect(field(page)).toHaveValue(beyond);
  await button(page, '发送').click();
  await expect(button(page, '没问题，开始解读')).toBeVisible();
  // Gives the session of each request to a path, so the length is the number of talks that were
  // finished.
  const talks = async (path: string) =>
    (await sandbox.requests(`/lumi-server/mini/${path}`)).map(({ query }) => query.sessionId);
  expect(await talks('finishTalk')).toHaveLength(1);
});

test('a birth chart outlasts a lost check and the end of the application, and costs one question', async ({
  phone,
  page,
  sandbox,
}) => {
  // Within this test the name means the question and hides the helper `asked` declared above.
  const asked = '我的性格怎么样';
  await phone.login(customer);
  await phone.open('TarotSession', { masterId: 28 });
  await sees(page, '剩余: 2次');
  // Only the first check fails. The double press that follows must still lead to a single question
  // on the page.
  await sandbox.answer({ path: '/birth/pre/check', status: 502, body: {}, times: 1 });
  await ask(page, asked);
  await button(page, '重新发送').dblclick();
  await expect(button(page, '没问题，开始解读')).toBeVisible();
  await expect(page.getByText(asked, { exact: true })).toHaveCount(1);

  await stream(sandbox, { pace: 100, times: 1 });
  await button(page, '没问题，开始解读').click();
  await sees(page, '再看阴阳');
  // The application is told that it goes to the background before the reload throws the page away,
  // the order in which a phone would end it.
  await phone.emit('applicationDidEnterBackground', {});
  await page.reload();
  await phone.open('TarotSession', { masterId: 28 });
  await button(page, '继续对话').click();
  await sees(page, closing);
  // This paragraph had begun to appear before the reload. Finding it once shows that the continued
  // reading neither lost nor repeated it.
  await expect(page.getByText(/^再看阴阳，.*。$/)).toHaveCount(1);
  // Two became one, and one order was recorded, although the reading was started and then
  // continued.
  await sees(page, '剩余: 1次');
  expect(await sandbox.requests('/lumi-server/order/costLumiBean')).toHaveLength(1);
});

test('a reading outlasts two breaks and the background, and costs one question', async ({
  phone,
  page,
  sandbox,
}) => {
  await phone.login(customer);
  await openMuXi(phone);
  await button(page, question).click();
  // Both breaks fall within the reading, each after four pieces, because the setting is made after
  // the proposal.
  await drawOne(page, () => stream(sandbox, { pace: 60, breakAfter: 4, times: 2 }));
  // Three requests are the proposal, the start of the reading and the return after the first
  // break. The slower stream must be set before the fourth goes out, hence the short interval of
  // 50 ms.
  await expect.poll(() => asked(sandbox), { intervals: [50] }).toHaveLength(3);
  // So slow that no piece is on its way when the connection goes: that one would be lost.
  await stream(sandbox, { pace: 500 });
  await expect.poll(() => asked(sandbox)).toHaveLength(4);
  await phone.emit('applicationDidEnterBackground', {});
  await stream(sandbox, { pace: 5 });
  await phone.emit('applicationWillEnterForeground', {});
  await expectWholeReading(page, sandbox);
  // The proposal, the start, one return after each of the two breaks and one after the background
  // make five.
  expect(await asked(sandbox)).toHaveLength(5);
  await sees(page, '剩余: 3次');
  // One for the proposal, which is free.
  expect(await sandbox.requests('/lumi-server/order/costLumiBean')).toHaveLength(2);
});

test('a service that fails or is silent is told of', async ({ phone, page, sandbox }) => {
  await sandbox.answer({ path: '/lumi-server/audit/ai-info', content: { aiTime: 2 } });
  // With a break after zero pieces, no connection brings anything.
  await stream(sandbox, { pace: 1, breakAfter: 0 });
  await phone.login(customer);
  await openMuXi(phone);
  await button(page, question).click();
  await sees(page, '服务异常，请联系客服处理~');
  // The first attempt and three more, after which the page gives up and says so.
  expect(await asked(sandbox)).toHaveLength(4);
  // Now the connection holds but nothing is said on it, which ends in a different message from a
  // break.
  await stream(sandbox, { silent: true });
  await ask(page, question);
  await sees(page, '网络异常，请重进页面重试');
});

test('a reading that was left goes on for its owner, and for nobody else', async ({
  phone,
  page,
  sandbox,
}) => {
  // Does not use `openMuXi`, since an unfinished talk is met with a notice and a button to go on.
  const continueTalk = async () => {
    await phone.open('TarotSession', { masterId: 117 });
    await sees(page, '您有未完成的对话');
    await button(page, '继续对话').click();
  };
  // The newcomer leaves at the proposal and the customer in the middle of a reading. Both thus
  // have an unfinished talk with the same master on the same phone.
  await phone.login(newcomer);
  await openMuXi(phone);
  await ask(page, '这份工作适合我吗');
  await expect(button(page, '去抽牌')).toBeVisible();
  await phone.back();

  await phone.login(customer);
  await openMuXi(phone);
  await button(page, question).click();
  await drawOne(page, () => stream(sandbox, { pace: 300, times: 1 }));
  // The question is already paid for while the slow reading still runs. The same count after the
  // return shows that going on is free.
  await sees(page, '剩余: 3次');
  await button(page, '返回').click();
  // Waits until the page has really gone, so that the next opening is a new one.
  await expect(field(page)).toHaveCount(0);
  await continueTalk();
  await expectWholeReading(page, sandbox);
  await sees(page, '剩余: 3次');
  await phone.back();
  await expect(field(page)).toHaveCount(0);

  await phone.login(newcomer);
  await continueTalk();
  // The newcomer gets back the talk as far as it went, with no closing words and no cards of the
  // customer's.
  await sees(page, '把心里的事慢慢说给我听');
  await expect(page.getByText(closing)).toHaveCount(0);
  await expect(button(page, '查看卡牌')).toHaveCount(0);
});

test('two people read with one master at once', async ({ phone, anotherPhone, sandbox }) => {
  await stream(sandbox, { pace: 5 }, newcomer);
  const other = await anotherPhone(newcomer);
  await phone.login(customer);
  // `left` is the count after the reading, so the customer goes from 4 to 3 and the newcomer from
  // 1 to 0. Each count must move by its own reading only.
  const read = async (own: Phone, left: number) => {
    await openMuXi(own);
    await sees(own.page, `剩余: ${left + 1}次`);
    await button(own.page, question).click();
    await drawOne(own.page);
    await sees(own.page, closing);
    await sees(own.page, `剩余: ${left}次`);
  };
  await Promise.all([read(phone, 3), read(other, 0)]);
  expect(await readingsAsked(sandbox)).toHaveLength(2);
});

test('an iPhone: the birthday reading, and a link that brings cards to the open page', async ({
  open,
  page,
  sandbox,
}) => {
  // The platform is part of the address, so the phone is opened by hand with it.
  const phone = await open('?os=ios&brand=iphone');
  await phone.login(customer);
  await phone.open('BirthdaySession', { masterId: 2 });
  await button(page, question).click();
  await drawOne(page);
  await expectWholeReading(page, sandbox);
  await sees(page, '剩余: 3次');

  await openMuXi(phone);
  const existCardList = ['正位愚者', '逆位太阳', '正位星星'].map((name) => ({ name }));
  // The same page is already open. The cards and the question go to it and are read at once,
  // without a proposal or a draw.
  await phone.open('TarotSession', {
    masterId: 117,
    existCardList,
    customInputContent: '换工作好吗',
  });
  await sees(page, /逆位太阳|太阳.{0,2}逆位/);
  await sees(page, closing);
  await sees(page, '剩余: 2次');
  // One visible greeting means that the link used the open page and did not put a second one on
  // top.
  await expect(page.getByText('把心里的事慢慢说给我听').filter({ visible: true })).toHaveCount(1);
});
