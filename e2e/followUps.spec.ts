/*
 * Follows a further question on an answer from the suggestion button to the payment, either with a
 * drawn card or in written words. The journeys disturb that path with failing saves, lost replies,
 * a reload or a change of question, and then check that the customer pays exactly as often as she
 * meant to. Two records of the sandbox decide this: the requests that reached `order`, and the
 * coins left, of which a follow-up takes 20. Presses on the popups go through `pressUntil`, since
 * an early one may count for nothing.
 */
import { pick } from './cards';
import { button, choice, press, pressUntil, repeatUntil, see, toast } from './finding';
import { expect, test } from './fixtures';
import { holdBack, loseReply } from './holdBack';

const customer = '13800000001';
const order = '/lumi-server/pay/place/order';

test('a suggestion card is drawn and paid for once, however often the button is pressed', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await phone.login(customer);
  await sandbox.setState({ phone: customer, coins: 100 });
  await phone.open('QuestionAndAnswerDetail', { questionId: '101' });

  // A wheel whose card has not been chosen gives none.
  const release = await holdBack(page, /drawn-card\/list/);
  await pressUntil(page, '追问建议', '左右滑动浏览，单击即可选中');
  await page.getByText('61', { exact: true }).click();
  await expect(page.getByText('61', { exact: true })).toBeVisible();
  // The list was held while 61 was tapped, so that tap could choose nothing. Only now can `pick`
  // take the card.
  release();
  await pick(page, 61);
  const name = await page
    .getByRole('dialog')
    .getByText(/ · [正逆]位$/)
    .innerText();
  await pressUntil(page, '立即追问', '追问购买');
  // The dialog writes spaces around the dot and the sheet does not: `X · 正位` there is `X·正位` here.
  await see(page, `抽取的牌：${name.replaceAll(' ', '')}`);

  await sandbox.answer({
    path: '/lumi-server/live-question/drawn-card/save',
    status: 500,
    times: 1,
  });
  await press(page, '确认并支付20币');
  await see(page, '网络请求失败，请稍后再试。');
  // The card is saved before the order is placed, so a failed save must leave no order behind.
  expect(await sandbox.requests(order)).toEqual([]);

  // A sheet that is closed while the card is being saved pays nothing.
  const save = /drawn-card\/save/;
  const letSave = await holdBack(page, save);
  // The wait is set up together with the press, so that the request cannot slip by unseen. Closing
  // the sheet before the save is under way would test nothing.
  await Promise.all([page.waitForRequest(save), press(page, '确认并支付20币')]);
  await choice(page, '追问购买', '关闭').click();
  await expect(page.getByText('追问购买')).toBeHidden();
  // Waits until the page has received the late reply, as an order that it wrongly set off could
  // only come after that.
  await Promise.all([page.waitForResponse(save), letSave()]);
  await pressUntil(page, '立即追问', '追问购买');
  expect(await sandbox.requests(order)).toEqual([]);

  const pay = button(page, '确认并支付20币');
  for (let again = 0; again < 4; again++) {
    // The event is dispatched without the checks of a real click, so it reaches the button even
    // when something covers it. Once the sheet has closed there is no button left, and the failure
    // of that press is meant to be ignored.
    await pay.dispatchEvent('click', {}, { timeout: 500 }).catch(() => {});
    await page.waitForTimeout(400);
  }
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByText(name).last()).toBeAttached();
  expect(await sandbox.requests(order)).toHaveLength(1);
  // One payment of 20 from 100 leaves 80; a second would leave 60.
  expect((await sandbox.state(customer)).coins).toBe(80);
});

test('a written follow-up is paid by WeChat', async ({ phone, sandbox }) => {
  const { page } = phone;
  const words = '那我今年就该动身吗？';
  await phone.login(customer);
  await phone.open('QuestionAndAnswerDetail', { questionId: '103' });
  await pressUntil(page, '追问建议', '提问示例');
  await page.getByRole('textbox').fill(words);
  await pressUntil(page, '立即追问', '追问题目：');
  await page.getByRole('radio', { name: '微信支付' }).click();
  await press(page, '确认并支付¥20');
  await page.getByText('确认支付', { exact: true }).click();
  await see(page, '兑换成功');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByText(words)).toBeAttached();
  // A written follow-up has no card, so the step that saves one has to be skipped.
  expect(await sandbox.requests('/lumi-server/live-question/drawn-card/save')).toEqual([]);
});

test('a follow-up whose payment got no answer shows, and is not sold again', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  const words = '那我今年就该动身吗？';
  // Used twice with the same words, because the journey turns on whether an equal text is the same
  // follow-up or a new one.
  async function write() {
    await pressUntil(page, '追问建议', '提问示例');
    await page.getByRole('textbox').fill(words);
    await pressUntil(page, '立即追问', '追问题目：');
  }
  await sandbox.still();
  await sandbox.setState({ phone: customer, coins: 100 });
  await phone.login(customer);
  await phone.open('QuestionAndAnswerDetail', { questionId: '103' });
  await write();

  // One that never reached the server leaves the sheet open.
  await sandbox.answer({ path: order, status: 500, times: 1 });
  await press(page, '确认并支付20币');
  await toast(page, '网络请求失败，请稍后再试。');
  await loseReply(page, /pay\/order/);
  await loseReply(page, /ask\/detail-v2/);
  // Listened for before the press, since the failure could otherwise pass unnoticed. With both
  // replies lost, the page knows neither whether the order was taken nor what the question holds
  // by now.
  const lost = page.waitForEvent('requestfailed', (request) => /detail-v2/.test(request.url()));
  await press(page, '确认并支付20币');
  await lost;
  await sandbox.answerQuestion('103');
  // This press has to find the follow-up that was already paid for, although it has been answered
  // in the meantime, and close the sheet without a new order.
  await press(page, '确认并支付20币');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await see(page, words);
  // The refused order and the one whose reply was lost make two. Only the latter was paid: 100 -
  // 20 = 80.
  expect(await sandbox.requests(order)).toHaveLength(2);
  expect((await sandbox.state(customer)).coins).toBe(80);

  // Whoever asks the same on purpose pays for it, also when nobody says what was asked before.
  await phone.back();
  await phone.open('QuestionAndAnswerDetail', { questionId: '103' });
  await see(page, words);
  await sandbox.answer({ path: '/lumi-server/live-question/ask/detail-v2', status: 500 });
  await write();
  // The toast shows that the page did ask for the earlier follow-ups and got nothing. The sheet
  // must be usable all the same.
  await toast(page, '网络请求失败，请稍后再试。');
  await sandbox.answer({ path: '/lumi-server/live-question/ask/detail-v2', times: 0 });
  await press(page, '确认并支付20币');
  // This time the same words are a new purchase: 80 - 20 = 60. The balance is polled because
  // nothing else here waits for the payment to end.
  await expect.poll(async () => (await sandbox.state(customer)).coins).toBe(60);
});

test('a follow-up that was being paid when the application closed is not paid again', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await sandbox.still();
  await sandbox.setState({ phone: customer, coins: 100 });
  await phone.login(customer);
  async function goToSheet() {
    await phone.open('QuestionAndAnswerDetail', { questionId: '103' });
    await pressUntil(page, '追问建议', '提问示例');
    await page.getByRole('textbox').fill('那我今年就该动身吗？');
    await pressUntil(page, '立即追问', '追问题目：');
  }
  await goToSheet();
  // Holds the first order only; a second one would go through and show in the count below.
  await holdBack(page, /pay\/order/, 1);
  await press(page, '确认并支付20币');
  // The server has taken the coins while the page still waits for the reply. Reloading before this
  // point could cut off the order itself.
  await expect.poll(async () => (await sandbox.state(customer)).coins).toBe(80);
  // Whatever the page held in memory is gone now, so the knowledge of the open payment has to
  // outlive it.
  await page.reload();
  // A further follow-up is on offer only after the answer.
  await sandbox.answerQuestion('103');
  await goToSheet();
  await press(page, '确认并支付20币');
  await toast(page, '兑换成功');
  expect(await sandbox.requests(order)).toHaveLength(1);
});

test('a card in doubt is not the next one, once it has been answered', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  const coins = async () => (await sandbox.state(customer)).coins;
  await sandbox.still();
  await sandbox.setState({ phone: customer, coins: 100 });
  await phone.login(customer);
  // The number of the card is all that differs between the two rounds. The first payment is left
  // in doubt by the held reply and the reload, the second must be charged as a new one: 100, 80,
  // 60.
  async function drawAndPay(number: number) {
    await phone.open('QuestionAndAnswerDetail', { questionId: '101' });
    await pressUntil(page, '追问建议', '左右滑动浏览，单击即可选中');
    await pick(page, number);
    await pressUntil(page, '立即追问', '追问购买');
    await press(page, '确认并支付20币');
  }
  await holdBack(page, /pay\/order/, 1);
  await drawAndPay(61);
  await expect.poll(coins).toBe(80);
  await page.reload();
  await sandbox.answerQuestion('101');
  await drawAndPay(62);
  await toast(page, '兑换成功');
  expect(await coins()).toBe(60);
});

test('a counsellor who has gone offline is stood in for', async ({ phone, sandbox }) => {
  const { page } = phone;
  await sandbox.setState({ phone: '13800000004', isOffline: true });
  await phone.login(customer);
  await phone.open('QuestionAndAnswerDetail', { questionId: '104' });
  // Both presses are repeated as one step, since the dialog about the absent counsellor appears
  // only after the first has been heard.
  await repeatUntil(page.getByText('什么是建议牌'), async () => {
    await button(page, '追问建议').click({ timeout: 2000 });
    await choice(page, '咨询师已下线', '立即追问').click();
  });
  await pick(page, 61);
  await button(page, '立即追问').waitFor();
  await pressUntil(page, '立即追问', '追问购买');
  await press(page, '确认并支付20币');
  await see(page, '兑换成功');
  const [{ body }] = (await sandbox.requests(order)) as never as [{ body: object }];
  // The order has to name the counsellor who steps in. Only these two values are compared; the
  // order may hold more.
  expect(body).toMatchObject({ extraParams: { counselorUserId: '200010', questionType: 2 } });
});

test('a follow-up that is allowed late does not open over another question', async ({ phone }) => {
  const { page } = phone;
  const check = /counselor\/check/;
  await page.clock.install();
  await phone.login(customer);
  await phone.open('QuestionAndAnswerDetail', { questionId: '101' });
  const release = await holdBack(page, check);
  // Seeing the request proves that the press was heard, so one check really is open when the
  // journey leaves the question.
  await Promise.all([page.waitForRequest(check), button(page, '追问建议').last().click()]);
  await phone.back();
  await phone.open('QuestionAndAnswerDetail', { questionId: '103' });
  await see(page, '已选档案');
  // Runs the page's timers ahead by a second and a half, past the time in which a new page's
  // popups ignore presses.
  await page.clock.runFor(1500);
  await Promise.all([page.waitForResponse(check), release()]);
  await pressUntil(page, '追问建议', '提问示例');
  // Question 103 has opened its own sheet for writing. The late permission for 101 would have
  // brought the one with cards.
  await expect(page.getByText('什么是建议牌')).toBeHidden();
});
