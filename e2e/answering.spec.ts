/*
 * Plays a counsellor who answers customers' questions step by step, against a sandbox server that
 * asks in the customer's name, fails on demand and records requests. `ask` puts a question,
 * `begin` takes it up once she is logged in, `writeSteps` fills the steps and `submit` sends the
 * whole. The page's clock is installed before each test, so that long waits are skipped and not
 * sat out. Several tests lose a reply or hold a request back, then check that nothing is lost,
 * sent twice or put to the wrong question.
 */
import type { Page } from '@playwright/test';
import { button, choice, press, see } from './finding';
import { expect, test } from './fixtures';
import { holdBack, loseReply } from './holdBack';
import type { Phone } from './phone';
import type { Sandbox } from './sandbox';

const CUSTOMER = '13800000001';
const COUNSELLOR = '13800000004';
const calls = '/lumi-master/live-question';
const question = '和他冷战两周了，我该不该先开口？';
/**
 * '7_正位恋人' becomes number '7', a string, name '正位恋人', and as src the percent-encoded file name
 * with .PNG.
 */
const cardList = ['7_正位恋人', '18_正位星星', '19_正位月亮'].map((file) => {
  const [number, name] = file.split('_');
  return { number, name, src: encodeURI(`${file}.PNG`) };
});

/** Enough for any step. */
const words = (step: number) =>
  `第${step}段：${'你们都在等对方先开口，其实心里早有了答案。'.repeat(2)}`;

/** The customer asks 青禾, with cards or with their own first profile. */
async function ask(sandbox: Sandbox, consultType = 1, fields = {}) {
  const { profiles } = (await sandbox.state(CUSTOMER)) as { profiles: object[] };
  // Spread over the two empty lists in `toolParam`, this fills just one of them: type 1 gives
  // three cards and no profile, type 4 the first profile and no cards.
  const tools = consultType === 1 ? { cardList } : { profiles: profiles.slice(0, 1) };
  const { questionId } = await sandbox.question({
    phone: CUSTOMER,
    counsellorId: '200004',
    content: question,
    consultType,
    toolParam: JSON.stringify({ cardList: [], profiles: [], consultType, ...tools }),
    ...fields,
  });
  return questionId;
}

const furtherQuestion = '如果他不回消息呢？';

/**
 * Sent as the customer straight to the server, so that no page of the customer's has to be open.
 * The parent's id ties it to the earlier question.
 */
const followUp = (sandbox: Sandbox, parentQuestionId: unknown) =>
  sandbox.post(CUSTOMER, '/lumi-server/live-question/ask', {
    questionType: 2,
    parentQuestionId,
    consultType: 1,
    content: furtherQuestion,
  });

/**
 * The workbench button shows that the login is through; only then can a reminder of a new question
 * reach her.
 */
async function logIn(phone: Phone, number = COUNSELLOR) {
  await phone.login(number);
  await phone.permission('microphone', 'granted');
  await expect(button(phone.page, '工作台')).toBeVisible();
}

/** She is reminded of a new question, and takes it from there. */
async function begin(phone: Phone, sandbox: Sandbox, consultType?: number) {
  const { page } = phone;
  const questionId = await ask(sandbox, consultType);
  await press(page, '去解答');
  await press(page, '开始解答');
  await see(page, '第1步：');
  return questionId;
}

const field = (page: Page) => page.getByLabel('解答内容');

async function send(page: Page, text: string) {
  await field(page).fill(text);
  await press(page, '发送');
}

/**
 * The emptied field and the text on the page together show that the piece was taken. Where a text
 * is refused or its request fails, the tests use `send` alone, as this would wait in vain.
 */
async function write(page: Page, text: string) {
  await send(page, text);
  await expect(field(page)).toHaveValue('');
  await see(page, text);
}

async function next(page: Page, step: number) {
  // The buttons of the steps rest for a moment after a press.
  await page.clock.runFor(300);
  await press(page, '下一步');
  await see(page, `第${step}步：`);
}

/**
 * Step 6 is the last and has none to go on to. So `writeSteps(page, 5)` ends on an empty step 6,
 * and `writeSteps(page, 6)` ends with it written.
 */
async function writeSteps(page: Page, last: number) {
  for (let step = 1; step <= last; step++) {
    await write(page, words(step));
    if (step < 6) await next(page, step + 1);
  }
}

/**
 * Waits until the timer has left 00:00, so that a recording has really begun before a test moves
 * the clock or leaves the page.
 */
async function record(page: Page) {
  await press(page, '开始录音');
  await expect(page.getByRole('timer')).not.toHaveText('00:00');
}

/**
 * The button's going away is the sign of success. A submission that is expected to fail is
 * therefore pressed by hand in the tests, without this helper.
 */
async function submit(page: Page) {
  await press(page, '提交');
  await choice(page, '确定要提交吗？', '确定').click();
  await expect(button(page, '提交')).toBeHidden();
}

async function acknowledge(page: Page, text: string) {
  await choice(page, text, '我知道了').click();
  await expect(page.getByText(text)).toBeHidden();
}

// `runFor` and `fastForward`, in the helpers as in the tests, need the clock to be installed
// first.
test.beforeEach(async ({ page, sandbox }) => {
  await sandbox.still();
  await page.clock.install();
});

test('a counsellor answers in six steps, and only then the customer reads and hears it', async ({
  phone,
  page,
  sandbox,
  anotherPhone,
}) => {
  await logIn(phone);
  const questionId = await ask(sandbox);
  await press(page, '去解答');
  await press(page, '须知');
  await acknowledge(page, '解答须知');
  // The refusal holds for one request, so the second press of 开始解答 gets through.
  const refusal = { success: false, errorMsg: '请先完成上一单', times: 1 };
  await sandbox.answer({ path: `${calls}/answer/start`, ...refusal });
  await press(page, '开始解答');
  await see(page, refusal.errorMsg);
  await press(page, '开始解答');

  await press(page, '下一步');
  await acknowledge(page, '请先完成当前步骤');
  await press(page, '文字解答');
  // Four characters are too few to leave the step with. `writeSteps` later adds a full piece to
  // this same step 1.
  await write(page, '你好呀');
  await press(page, '下一步');
  await acknowledge(page, '解答内容需补充完善');
  await press(page, '提交');
  await see(page, '请完成解答后点击提交～');
  await writeSteps(page, 5);

  await press(page, '语音解答');
  await record(page);
  await page.clock.fastForward(10_000);
  await press(page, '暂停录音');
  // The second click comes while the first is still at work, and must not stop the recording
  // again; the single `stopRecording` call below checks it.
  await button(page, '确定').dblclick();
  await expect(button(page, '播放语音')).toBeEnabled();
  expect(await phone.calls('stopRecording')).toHaveLength(1);

  const customer = await anotherPhone(CUSTOMER);
  // Loads the page anew each time, so that what is seen comes from the server and not from a page
  // left open.
  const read = async () => {
    await customer.page.reload();
    await see(customer.page, '热门直播');
    await customer.open('QuestionAndAnswerDetail', { questionId });
    await see(customer.page, question);
  };
  await read();
  await expect(customer.page.getByText(words(1))).toBeHidden();

  await submit(page);
  await read();
  await see(customer.page, words(5));
  await press(customer.page, '播放语音');
  await expect(button(customer.page, '暂停语音')).toBeVisible();

  await press(customer.page, /^追问/);
  await customer.page.getByPlaceholder('请输入和当前问题').fill(furtherQuestion);
  // It is asked, though the reply gets lost.
  await loseReply(customer.page, /live-question\/ask$/);
  await press(customer.page, /^提交追问/);
  await see(customer.page, furtherQuestion);
  await expect(button(customer.page, /^提交追问/)).toBeHidden();

  // Her page is still open at the answer's beginning, and shows what is new.
  await press(page, '去解答');
  await expect(page.getByText(furtherQuestion)).toBeInViewport();
  // Not done by `submit`, which waits for the button to go: with the follow-up unanswered the
  // submission is turned down and the button stays.
  await press(page, '提交');
  await choice(page, '确定要提交吗？', '确定').click();
  await acknowledge(page, '请先回复用户的追问');
  await press(page, '文字解答');
  await write(page, '那就给彼此三天时间。');
  // The submission arrives but its reply is lost, and the page's next look at the question fails
  // as well, so it cannot know the outcome. Submitting again meets an order that is already over,
  // and she is told 订单已结束.
  await loseReply(page, /answer\/submit/);
  // Listened for before the press, as the failure could be past by the time a later wait began.
  const lost = page.waitForEvent('requestfailed', (request) => /Detail/.test(request.url()));
  await loseReply(page, /questionDetail/);
  await press(page, '提交');
  await choice(page, '确定要提交吗？', '确定').click();
  await lost;
  await submit(page);
  await acknowledge(page, '订单已结束');
  // The customer has not left the question, and is shown the reply.
  await see(customer.page, '那就给彼此三天时间。');
  await press(page, '返回');
  await press(page, '我回答的');
  await expect(page.getByRole('link').filter({ hasText: question })).toContainText('已完成');
});

for (const [name, consultType, material] of [
  ['chart', 2, (page: Page) => page.getByRole('img', { name: '星盘' })],
  ['birth chart', 4, (page: Page) => page.getByText('日柱').first()],
] as const) {
  test(`the customer's ${name} is shown, and its picture goes with the answer`, async ({
    phone,
    page,
    sandbox,
  }) => {
    await logIn(phone);
    await begin(phone, sandbox, consultType);
    await expect(material(page)).toBeVisible();
    await press(page, '文字解答');
    await writeSteps(page, 6);
    await submit(page);

    const [submission] = await sandbox.requests(`${calls}/answer/submit`);
    // Fetches the picture that went with the answer and reads its pixels as 32-bit numbers, one
    // for each pixel, so the size of the set is the number of different colours. A blank picture
    // would have one; more than 50 means that something was drawn.
    const colours = await page.evaluate(async (address) => {
      const picture = await createImageBitmap(await (await fetch(address)).blob());
      const pen = new OffscreenCanvas(picture.width, picture.height).getContext('2d')!;
      pen.drawImage(picture, 0, 0);
      const { data } = pen.getImageData(0, 0, picture.width, picture.height);
      return new Set(new Uint32Array(data.buffer)).size;
    }, String(submission?.query.toolIcon));
    expect(colours).toBeGreaterThan(50);
  });
}

test('no typed answer is lost, and the step and a deletion outlast the page', async ({
  phone,
  page,
  sandbox,
}) => {
  await logIn(phone);
  const questionId = await begin(phone, sandbox);
  await press(page, '文字解答');
  // A refused text has to stay in the field, to be changed and sent again.
  await send(page, '不如去赌博');
  await see(page, '当前内容存在不合规内容，请修改后重新发送');
  await expect(field(page)).toHaveValue('不如去赌博');

  // No `times` is given, so the drop lasts until the same path is answered with `times: 0` below.
  // In between, the text must survive a change to voice and back.
  await sandbox.answer({ method: 'POST', path: `${calls}/answer`, drop: true });
  await send(page, words(1));
  await see(page, '网络请求失败');
  await press(page, '语音解答');
  await press(page, '文字解答');
  await expect(field(page)).toHaveValue(words(1));
  await sandbox.answer({ method: 'POST', path: `${calls}/answer`, times: 0 });

  // Now the piece arrives, but loading the question afterwards fails; the retry has to bring the
  // piece into view.
  await loseReply(page, /questionDetail/);
  await send(page, words(1));
  await press(page, '加载失败，点击重试');
  await see(page, words(1));
  await next(page, 2);
  // The same piece is written and deleted twice, first with the reply heard and then with it lost.
  // Either way both the piece and the dialog must go.
  for (const isHeard of [true, false]) {
    await write(page, '再想一想');
    if (!isHeard) await loseReply(page, /answer\/del/);
    await press(page, '删除');
    await choice(page, '确定要删除吗？', '确定').click();
    await expect(page.getByText('再想一想')).toBeHidden();
    await expect(page.getByText('确定要删除吗？')).toBeHidden();
  }

  await field(page).fill('写到一半');
  await phone.back();
  await choice(page, '订单尚未提交，是否离开？', '确认离开').click();
  await expect(button(page, '提交')).toBeHidden();
  // The reopened page fails to load its steps at first, so the half-written text has to outlast
  // both the closing of the page and a retry.
  await loseReply(page, /getStepConfig/);
  await phone.open('QuestionAndAnswerDetail', { questionId });
  await see(page, '第2步：');
  await press(page, '加载失败，点击重试');
  await expect(field(page)).toHaveValue('写到一半');
  await press(page, '步骤1，已完成');
  await acknowledge(page, '请先完成当前步骤');

  // Another account on the same phone must see nothing of the question, neither from the server
  // nor left over from the login before.
  await logIn(phone, '13800000010');
  await phone.open('QuestionAndAnswerDetail', { questionId });
  await see(page, '订单不存在');
  await expect(page.getByText(question)).toBeHidden();
});

test('a recording sends itself at the limit, and leaving frees the microphone', async ({
  page,
  sandbox,
  open,
}) => {
  // Wraps `getUserMedia` before the page's own scripts run and keeps the tracks it hands out; a
  // track that is still 'live' holds the microphone. This is why the test calls `open` itself,
  // after the script is in place.
  await page.addInitScript(() => {
    const tracks: MediaStreamTrack[] = [];
    const { mediaDevices } = navigator;
    const take = mediaDevices.getUserMedia.bind(mediaDevices);
    mediaDevices.getUserMedia = async (wish) => {
      const stream = await take(wish);
      tracks.push(...stream.getTracks());
      return stream;
    };
    Object.assign(window, { isListening: () => tracks.some((one) => one.readyState === 'live') });
  });
  const isListening = () => page.evaluate('isListening()');
  const phone = await open();
  await logIn(phone);
  await begin(phone, sandbox);

  await record(page);
  // 245 seconds leave 55 of the five minutes, enough for the warning to show. Another 55 make 300,
  // the limit, where the recording is sent without a press.
  await page.clock.fastForward(245_000);
  await see(page, /最长录音5分钟，\d\d秒后自动发送/);
  await page.clock.fastForward(55_000);
  await expect(button(page, '播放语音')).toBeEnabled();
  expect(await isListening()).toBe(false);

  await record(page);
  await press(page, '播放语音');
  await see(page, '正在录音中，请稍后再试');
  expect(await isListening()).toBe(true);
  await press(page, '返回');
  await choice(page, '订单尚未提交，是否离开？', '确认离开').click();
  await expect.poll(isListening).toBe(false);
  // The one upload is that of the first recording; the second was given up with the page and must
  // not be sent.
  expect(await sandbox.requests('/lumi-live/file/upload')).toHaveLength(1);
});

test('a grabbed question counts down, and its release closes this page alone', async ({
  phone,
  page,
  sandbox,
}) => {
  await logIn(phone);
  const questionId = await ask(sandbox, 1, { questionType: 3 });
  await phone.open('QuestionAndAnswerDetail', { questionId });
  await see(page, /\d\d分\d\d秒 后释放，请及时提交/);
  // Another page now lies over the question, so the release comes while the question is out of
  // sight. The notice has to show here, and the page on top has to stay.
  await phone.open('TeacherConfig');
  await see(page, '退出账号');
  await page.clock.fastForward('30:00');
  await acknowledge(page, '超时订单已释放');
  await see(page, '退出账号');
  // A single step back reaches the workbench, as the released question's page is gone from
  // beneath.
  await phone.back();
  await expect(button(page, '工作台')).toBeVisible();
  await expect(button(page, '开始解答')).toBeHidden();
});

test('a piece and a recording stay with their question, and a closed order closes the page', async ({
  phone,
  page,
  sandbox,
}) => {
  await logIn(phone);
  const other = await begin(phone, sandbox);
  await record(page);
  await ask(sandbox);
  await press(page, '去解答');
  await see(page, '开始解答');
  await button(page, '返回').last().click();
  await press(page, '继续');
  await expect(button(page, '暂停录音')).toBeVisible();
  const questionId = await begin(phone, sandbox);

  // The upload is held until the other question is in front. The recording must still go to the
  // question it was made for, and not to the one that is open when the upload ends.
  const release = await holdBack(page, /file\/upload/);
  await record(page);
  await press(page, '暂停录音');
  // Awaited before the page is changed, so that the upload is surely on its way by then.
  const uploading = page.waitForRequest(/file\/upload/);
  await press(page, '确定');
  await uploading;
  await phone.open('QuestionAndAnswerDetail', { questionId: other });
  release();
  await expect
    .poll(() => sandbox.requests(`${calls}/answer`))
    .toMatchObject([{ body: { questionId } }]);

  await see(page, '录音还没有发出');
  await loseReply(page, /live-question\/answer$/);
  await press(page, '重新发送');
  await expect(button(page, '播放语音')).toBeEnabled();
  await expect(button(page, '开始录音')).toBeVisible();
  // One request for each of the two recordings: the reply lost on the second must not make the
  // page send it again.
  expect(await sandbox.requests(`${calls}/answer`)).toHaveLength(2);

  // Two questions at once bring the reminder that speaks of several customers, and it leads to the
  // list 我回答的 instead of a single question.
  await Promise.all([ask(sandbox), ask(sandbox)]);
  await choice(page, '多名用户向你提问，请及时提交解读结果', '去解答').click();
  await see(page, '我回答的');
  await button(page, '返回').last().click();

  // The customer's leaving is set on the server alone; the page learns of it from the next press.
  await sandbox.setState({ phone: CUSTOMER, leaving: true });
  await press(page, '下一步');
  await acknowledge(page, '该用户已注销并关闭当前订单');
  await expect(button(page, '提交')).toBeHidden();
});

test('a follow-up to an earlier question comes above the one in hand', async ({
  phone,
  page,
  sandbox,
}) => {
  await logIn(phone);
  const parentQuestionId = await ask(sandbox);
  await press(page, '去解答');
  await see(page, '开始解答');
  // The sandbox answers in her place, which finishes this question and lets a follow-up to it
  // arrive while she is busy with another.
  await sandbox.answerQuestion(parentQuestionId);
  await begin(phone, sandbox);
  await press(page, '文字解答');
  await field(page).fill('写到一半');

  await followUp(sandbox, parentQuestionId);
  await press(page, '去解答');
  await expect(page.getByText(furtherQuestion)).toBeInViewport();
  await press(page, '返回');
  await choice(page, '订单尚未提交，是否离开？', '确认离开').click();
  // Leaving the follow-up closes its page alone, and the question beneath still has its unsent
  // text.
  await expect(field(page)).toHaveValue('写到一半');
});

test('a follow-up stays in sight when the chart above it comes late', async ({
  phone,
  page,
  sandbox,
}) => {
  const parentQuestionId = await ask(sandbox, 4);
  await sandbox.answerQuestion(parentQuestionId);
  await logIn(phone);
  // Phones have no such help.
  await page.addStyleTag({ content: '* { overflow-anchor: none !important }' });
  // The chart's data is held until the follow-up is in view. Once released, the chart grows above
  // it, and with the browser's scroll anchoring off the page itself has to keep the text in place.
  const release = await holdBack(page, /basic-chart/);
  await followUp(sandbox, parentQuestionId);
  await press(page, '去解答');
  await expect(page.getByText(furtherQuestion)).toBeInViewport();
  await release();
  await expect(page.getByText('日柱').first()).toBeAttached();
  await expect(page.getByText(furtherQuestion)).toBeInViewport();
});
