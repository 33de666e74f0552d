/*
 * Follows a customer's question from waiting to its answer, and on to follow-up, evaluation,
 * refund and deletion, with a sandbox server behind the page. `openQuestion` brings up a question
 * by its id, be it one just put through the sandbox or one of the `seeded`. The tests check what
 * is seen, and often also the number or the bodies of the requests, since a press may be repeated
 * and a reply may come late. Where a timer matters, the page's clock is installed first and moved
 * by hand.
 */
import type { Page } from '@playwright/test';
import { button, choice, press, see } from './finding';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';
import type { Phone } from './phone';
import { bodiesOf } from './talking';

const customer = '13800000001';
const [ziMo, qingHe] = ['200010', '200004'];
/** Of the customer's past questions. */
const seeded = { answeredByThree: '102', refunded: '105', notEvaluated: '106' };

const paths = {
  detail: '/lumi-server/live-question/ask/detail-v2',
  ask: '/lumi-server/live-question/ask',
  evaluate: '/lumi-server/live-question/evaluate',
};
const WAITING = '咨询师将会尽快解答，感谢耐心等候';

async function openQuestion(phone: Phone, questionId: unknown, more = {}) {
  await phone.open('QuestionAndAnswerDetail', { questionId, ...more });
  await expect(phone.page.getByRole('heading', { name: '提问详情' })).toBeVisible();
}

/**
 * The wheel first brings the top of the page into view. Then the mouse is dragged down by 280
 * pixels in six moves, so that the page sees a gesture and not one jump.
 */
async function pull(page: Page) {
  await page.mouse.move(8, 200);
  await page.mouse.wheel(0, -20_000);
  await expect(page.getByText('可从「我的-提问」处找到该订单')).toBeInViewport();
  await page.mouse.down();
  await page.mouse.move(8, 480, { steps: 6 });
  await page.mouse.up();
}

test('a question waits, is answered, heard and followed up for free', async ({
  phone,
  page,
  sandbox,
}) => {
  await sandbox.still();
  await phone.login(customer);
  const { questionId } = await sandbox.question({ phone: customer, counsellorId: ziMo });
  await openQuestion(phone, questionId);
  await see(page, WAITING);
  await see(page, '可从「我的-提问」处找到该订单');
  expect(await sandbox.requests(paths.detail)).toHaveLength(1);

  // With both waits at zero the played counsellor answers at once. The open page has to take up
  // the answer without being reloaded by the test.
  await sandbox.setWorld({ played: true, orderWaits: { playedStart: 0, playedWriting: 0 } });
  await expect(button(page, '评价')).toBeVisible();
  await see(page, '咨询师解答');

  const clips = button(page, /^(播放|暂停)语音$/);
  await clips.first().click();
  await expect(clips.first()).toHaveAccessibleName('暂停语音');
  await clips.last().click();
  await expect(clips.last()).toHaveAccessibleName('暂停语音');
  // Starting the last clip has to stop the first, so just one button may offer a pause.
  expect(await button(page, '暂停语音').count()).toBe(1);
  // It ends by itself.
  await expect(button(page, '暂停语音')).toHaveCount(0);
  await button(page, '转文字').first().click();
  await press(page, '点击收起文字');

  await press(page, '追问');
  const field = page.getByPlaceholder(/^请输入和当前问题/);
  await field.fill('写到一半');
  // The list names it by more than a chat does, and both lead back to the open page.
  await openQuestion(phone, questionId, { undirectedId: 102 });
  // The half-written text shows that this is the same page; a second one would have come with an
  // empty field.
  await expect(field).toHaveValue('写到一半');
  for (const [text, toast] of [
    ['  ', '请输入追问问题'],
    ['赌博', '内容包含违规词汇，请修改后再提交'],
    [' http://elsewhere.test/a.png 该等多久？ ', '提交成功'],
  ] as const) {
    await field.fill(text);
    await press(page, /^提交追问/);
    await see(page, toast);
  }
  const content = 'http://elsewhere.test/a.png 该等多久？';
  // A single body: the blank text and the forbidden word must not get as far as this request. The
  // third text arrives without its outer spaces, its link kept as plain text.
  expect(await bodiesOf(sandbox, paths.ask)).toEqual([
    {
      questionType: 2,
      parentQuestionId: questionId,
      consultType: 6,
      content,
      counselorUserId: ziMo,
    },
  ]);
  await expect(field).toBeHidden();
  await see(page, content);
  await expect(button(page, '追问建议')).toBeVisible();
});

test('an answer is evaluated once, and its clips play on afterwards', async ({
  phone,
  page,
  sandbox,
}) => {
  await phone.login(customer);
  await openQuestion(phone, seeded.answeredByThree, { undirectedId: 102 });
  await expect(button(page, '评价')).toHaveCount(3);
  await button(page, '评价').nth(1).click();

  const tags = page.getByRole('checkbox').filter({ hasText: /./ });
  // The body below holds just the second tag. The one ticked before the change to 3.5 stars is
  // dropped, while the one ticked after it outlasts the change to 3 and back.
  await tags.first().click();
  await page.getByRole('radio', { name: '3.5星' }).click();
  await tags.nth(1).click();
  await page.getByRole('radio', { name: '3星', exact: true }).click();
  await page.getByRole('radio', { name: '3.5星' }).click();
  const tag = await tags.nth(1).innerText();
  await page.getByPlaceholder('请填写理由').fill('还可以');
  await press(page, '提交评价');
  await see(page, '评价成功');
  // The page may have gone by now on a busy machine.
  await button(page, '提交评价').evaluateAll((all) => (all[0] as HTMLElement)?.click());

  await expect(button(page, '提交评价')).toBeHidden();
  await expect(button(page, '评价')).toHaveCount(2);
  // One evaluation, though the button was pressed twice. It carries 152, the id of the answer that
  // was chosen, and not the 102 that the page was opened with.
  expect(await bodiesOf(sandbox, paths.evaluate)).toEqual([
    { questionId: '152', rating: 3.5, comments: '还可以', evaluationTags: tag, isAnonymous: 0 },
  ]);
  await button(page, '播放语音').first().click();
  await expect(button(page, '暂停语音')).toBeVisible();
});

test('an evaluation that was left closes no other page', async ({ phone, page }) => {
  await page.clock.install();
  await phone.login(customer);
  await openQuestion(phone, seeded.notEvaluated);
  await press(page, '评价');
  await see(page, '您对本次咨询师的服务满意吗?');
  await press(page, '提交评价');
  await see(page, '评价成功');
  await phone.open('Setting');
  // Gives a timer that the evaluation may have left behind the time to fire. It must not close 设置,
  // which is now on top.
  await page.clock.runFor(3000);
  await expect(page.getByRole('heading', { name: '设置' })).toBeVisible();
  await phone.back();
  await expect(button(page, '连麦咨询')).toBeVisible();
});

test('a refunded question offers a complaint, and is deleted', async ({ phone, page, sandbox }) => {
  await phone.login(customer);
  await openQuestion(phone, seeded.refunded);
  await see(page, '24小时内未解答，已退还璐米币');
  await expect(button(page, '连麦咨询')).toBeHidden();
  await press(page, '投诉咨询师');
  await expect(button(page, '更多')).toBeHidden();
  await phone.back();

  // Fails once, so the question has to stay open for the second try.
  await sandbox.answer({ path: '/lumi-server/live-question/delete', status: 500, times: 1 });
  await press(page, '更多');
  await choice(page, '确定要删除吗？', '确定').click();
  await see(page, '删除失败,请稍后再试');
  await press(page, '更多');
  await choice(page, '确定要删除吗？', '确定').click();
  await expect(page.getByRole('heading', { name: '提问详情' })).toBeHidden();

  await openQuestion(phone, seeded.refunded);
  await see(page, '您已删除该提问');
  await expect(button(page, '更多')).toBeHidden();
});

test('a deletion that is answered after the page was left opens nothing', async ({
  phone,
  page,
}) => {
  await phone.login(customer);
  await openQuestion(phone, seeded.refunded);
  // The deletion is held until 设置 lies on top, and its late answer must leave that page alone.
  // Going back then finds the question marked as deleted.
  const release = await holdBack(page, /live-question\/delete/);
  await press(page, '更多');
  await choice(page, '确定要删除吗？', '确定').click();
  await phone.open('Setting');
  // The wait for the response starts before the release, or the response could be missed.
  await Promise.all([page.waitForResponse(/live-question\/delete/), release()]);
  await phone.back();
  await see(page, '您已删除该提问');
});

test('a live match counts down and reloads once; a closed order leads away', async ({
  phone,
  page,
  sandbox,
}) => {
  await page.clock.install();
  await phone.login(customer);
  const question = { question: '我该主动吗？', consultType: 6, questionType: 4, showComplaint: 1 };
  const group = { questionId: 1, status: 4, showComplaint: 1 };
  // Readies the reply to one detail request. `more` goes into the answer group inside it, not into
  // the question.
  const answer = (status: unknown, more = {}) =>
    sandbox.answer({
      path: paths.detail,
      body: {
        success: true,
        content: { ...question, status, questionAnswers: [{ ...group, ...more }] },
      },
      times: 1,
    });

  // The match ends 600 seconds from now. Moving the clock on by 601 passes the end by one second,
  // and the reload that follows gets the reply readied below.
  await answer(4, { liveAskTimestamp: Date.now() + 600_000 });
  await openQuestion(phone, 1);
  await expect(button(page, /^匹配直播咨询师\s*剩余 00:\d\d:\d\d$/)).toBeVisible();
  await expect(page.getByText('已退还璐米币')).toBeHidden();

  // This status comes as a string and the one before as a number; the page has to understand both.
  await answer('10');
  await page.clock.fastForward(601_000);
  await see(page, '已退还璐米币');
  await choice(page, '该订单已注销，暂不可查看', '我知道了').click();
  await expect(page.getByRole('heading', { name: '提问详情' })).toBeHidden();
  // One request for the opening and one at the end of the countdown; a timer that fired again
  // would make more.
  expect(await sandbox.requests(paths.detail)).toHaveLength(2);
});

test('a counsellor who is there is called to the question, and nobody answers for her', async ({
  phone,
  page,
  sandbox,
  anotherPhone,
}) => {
  // With no waits a played counsellor would answer at once. That the question still waits at the
  // end shows that a counsellor who is logged in is left to answer for herself.
  await sandbox.setWorld({ orderWaits: { playedStart: 0, playedWriting: 0 } });
  await phone.login(customer);
  const counsellor = (await anotherPhone('13800000004')).page;
  await see(counsellor, '工作台');
  const content = '换工作的事，现在是时候吗？';
  const { questionId } = await sandbox.question({ phone: customer, counsellorId: qingHe, content });
  await openQuestion(phone, questionId);

  await choice(counsellor, '小满向你提问，请在30分钟内提交解读结果', '去解答').click();
  await expect(button(counsellor, '开始解答')).toBeVisible();
  await expect(counsellor.getByText(content).filter({ visible: true })).toBeVisible();
  // The response is listened for before the pull, so it is the gesture that has to bring the
  // question anew.
  await Promise.all([page.waitForResponse(/detail-v2/), pull(page)]);
  await see(page, WAITING);
});
