/*
 * These tests drive the application along the roads by which a question is asked, of a chosen
 * counsellor or as a quick one, up to the payment. What the server holds is mostly set through the
 * sandbox before the login, then the page is worked by its visible labels. In the end the coins
 * and the recorded requests tell what was really sold. Several tests lose, hold or double a reply:
 * a question the server has already charged for must be found again, not bought twice. Opening an
 * order page directly skips the writing.
 */
import type { Page } from '@playwright/test';
import { pick } from './cards';
import { button, choice, press, pressInWeb, pressUntil, see, toast } from './finding';
import { expect, test } from './fixtures';
import { holdBack, loseReply, sendTwice } from './holdBack';
import { logOut } from './logOut';
import type { Phone } from './phone';
import type { Sandbox } from './sandbox';

/**
 * This user already has profiles, two of them ticked as the pair. The newcomer below has to fill
 * one in and lacks the coins for a question.
 */
const customer = '13800000001';
const newcomer = '13800000002';
/**
 * The same id comes back in the request as counselorUserId, so it stays a string.
 */
const zimo = { masterId: '200010' };
const ASK = '/lumi-server/live-question/ask';
const ORDER = '/lumi-server/pay/place/order';
const SAVE_PROFILE = '/lumi-server/astrolabe/addOrUpdateUserProfiles';

const field = (page: Page) => page.getByRole('textbox', { name: '输入问题' });
const radio = (page: Page, name: string | RegExp) => page.getByRole('radio', { name });
/**
 * Exact, because by default Playwright also takes a name that merely contains the text, as field
 * and radio do.
 */
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

/**
 * Ends with the confirmation. What opens then depends on the tool: the cards, the choice of
 * profiles or the order itself.
 */
async function write(page: Page, tool: string | RegExp, question: string) {
  await radio(page, tool).click();
  await field(page).fill(question);
  await press(page, '确定');
}

async function drawThree(page: Page) {
  for (const number of [64, 62, 63]) await pick(page, number);
  // The question page confirms with a button of the same name. Waiting for exactly one makes sure
  // that the press belongs to the cards.
  await expect(button(page, '确定')).toHaveCount(1);
  await press(page, '确定');
}

/** The picker ticks whom the server knows as the pair. */
const seePair = (page: Page) =>
  expect(page.getByRole('checkbox', { checked: true })).toHaveCount(2);

/** Further apart than a debounce, and whatever covers the button meanwhile. */
const pressRepeatedly = (page: Page, name: string) =>
  button(page, name).evaluate(async (target: HTMLElement) => {
    // The clicks go to the element itself, at about 0, 400, 800 and 1200 ms, without Playwright's
    // checks that it is visible and uncovered. The element is looked up once, so a button drawn
    // anew gets none of them.
    for (let presses = 0; presses < 4; presses += 1) {
      target.click();
      await new Promise((resolve) => setTimeout(resolve, 400));
    }
  });

test('a question with cards is paid once, and its page takes the place of the whole road', async ({
  phone,
  page,
  sandbox,
}) => {
  await sandbox.setState({ phone: customer, coins: 100 });
  await phone.login(customer);
  await phone.open('MasterAsk', zimo);
  // The two leading blanks are meant: the request below must carry the words exactly as they were
  // typed.
  await write(page, '卡牌', '  我们还会复合吗');
  await drawThree(page);
  await see(page, '余额：100');
  await pressRepeatedly(page, '立即支付');
  await see(page, '咨询师将会尽快解答，感谢耐心等候');

  // An empty rest means exactly one request, although the button was pressed four times.
  const [asked, ...more] = await sandbox.requests(ASK);
  expect(more).toEqual([]);
  expect(asked?.body).toMatchObject({ content: '  我们还会复合吗', counselorUserId: '200010' });
  // questionParam is JSON inside the JSON body and needs parsing of its own. It holds the three
  // cards drawn and one profile.
  const { cardList, profiles } = JSON.parse(
    (asked!.body as { questionParam: string }).questionParam,
  );
  expect([cardList.length, profiles.length]).toEqual([3, 1]);
  // 100 - 38 = 62, the price of one question.
  expect((await sandbox.state(customer)).coins).toBe(62);

  // A single step back reaches the home page, so neither the writing, the cards nor the order is
  // left behind the question.
  await phone.back();
  await expect(button(page, '首页')).toBeVisible();
  await phone.open('MasterAsk', zimo);
  await expect(radio(page, '卡牌')).toBeChecked();
  // Paying has used up the draft. One that was not paid stays, as the test of the refusal shows.
  await expect(field(page)).toHaveValue('');
});

test('a newcomer adds a profile, recharges, and only then pays', async ({
  phone,
  page,
  sandbox,
}) => {
  await phone.login(newcomer);
  await phone.open('MasterAsk', zimo);
  // This tool needs a birth, and the newcomer has no profile yet, so the form for one comes before
  // the order.
  await write(page, '生辰', '明年适合换工作吗');
  await page.getByRole('textbox', { name: '昵称' }).fill('小雨');
  await page.getByRole('checkbox', { name: '女' }).click();
  await page.getByRole('button', { name: '出生地点' }).click();
  for (const name of ['北京市', '朝阳区']) await press(page, name);
  await press(page, '确定');
  // Saving the profile does not choose it; it has to be ticked before the order can be about it.
  await page.getByRole('checkbox', { name: '小雨' }).click();
  await press(page, '确定');
  await expect(button(page, /已选档案.*小雨/)).toBeVisible();

  await press(page, '立即支付');
  await see(page, '璐米币余额不足请充值');
  await press(page, /立即充值/);
  await page.getByRole('dialog', { name: '微信支付' }).getByText('确认支付').click();
  // A balance that begins with 1 to 9 shows that the recharge has arrived. Pressing earlier could
  // meet the old balance again.
  await expect(page.getByText(/余额：[1-9]/).first()).toBeVisible();
  // Checked before the second press: neither the press without coins nor the recharge itself may
  // have sent the question.
  expect(await sandbox.requests(ASK)).toEqual([]);
  await press(page, '立即支付');
  await see(page, '咨询师将会尽快解答，感谢耐心等候');
});

test('a refusal keeps the order, and a reply to a page that was left opens nothing', async ({
  phone,
  page,
  sandbox,
}) => {
  await sandbox.setState({ phone: customer, coins: 100 });
  await phone.login(customer);
  await phone.open('MasterAsk', { ...zimo, defaultSelectedTool: '6' });
  // A tool given in the parameters is ticked on opening, and it is a single one.
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(1);
  await field(page).fill('赌博');
  await press(page, '确定');
  await see(page, '请输入合规内容~');
  await field(page).fill('最近总是睡不好');
  await press(page, '确定');

  // One refusal only, so later presses reach the sandbox's own answer again. The page must stay on
  // the order, with nothing taken from the 100 coins.
  await sandbox.answer({ path: ASK, body: { success: false, errorMsg: '咨询师休息中' }, times: 1 });
  await press(page, '立即支付');
  await see(page, '咨询师休息中');
  expect((await sandbox.state(customer)).coins).toBe(100);
  // Once coins have been spent on another phone, a recharge is offered.
  await sandbox.setState({ phone: customer, coins: 3 });
  await pressUntil(page, '立即支付', '选择充值金额');
  await choice(page, '选择充值金额', '关闭').click();
  await expect(page.getByText('选择充值金额')).toBeHidden();
  await phone.back();

  await phone.open('MasterAsk', zimo);
  // Nothing was paid, so the words are still there after leaving the order and opening the page
  // again.
  await expect(field(page)).toHaveValue('最近总是睡不好');
  // The check of the words is held so that the user can leave while it is under way. Its late
  // reply must not open an order over the home page.
  const release = await holdBack(page, /msgSecCheckHaveRisky/);
  await press(page, '确定');
  await phone.back();
  await expect(button(page, '首页')).toBeVisible();
  // Listening starts before the release; otherwise the reply could pass unnoticed and the test
  // would wait in vain.
  const checked = page.waitForResponse(/msgSecCheckHaveRisky/);
  release();
  await checked;

  await logOut(page);
  await phone.login(newcomer);
  await phone.open('MasterAsk', zimo);
  // The draft and the chosen tool belong to the user: the next one on the same phone starts with
  // the default tool and an empty field.
  await expect(radio(page, '卡牌')).toBeChecked();
  await expect(field(page)).toHaveValue('');
});

test('a quick question about a pair buys three answers once', async ({ phone, page, sandbox }) => {
  await sandbox.setState({ phone: customer, coins: 100 });
  await phone.login(customer);
  await press(page, '快速提问');
  await write(page, '缘分', '我们合适吗');
  await seePair(page);
  await press(page, '确定');
  await expect(button(page, /已选档案.* \+ /)).toBeVisible();
  await expect(radio(page, '真人咨询师')).toBeChecked();
  await press(page, '立即提问');
  await pressRepeatedly(page, '支付 ¥45');
  await expect(heading(page, '提问列表')).toBeVisible();

  const orders = await sandbox.requests(ORDER);
  // toMatchObject compares the length of an array too, so this also proves that four presses
  // placed one order.
  expect(orders).toMatchObject([{ body: { extraParams: { consultType: 3, questionType: 3 } } }]);
  // 100 - 45 = 55.
  expect((await sandbox.state(customer)).coins).toBe(55);
  await phone.back();
  await expect(button(page, '首页')).toBeVisible();
});

test('a quick question for a talk can be written on until it is paid', async ({
  phone,
  page,
  sandbox,
}) => {
  await sandbox.setState({ phone: customer, coins: 100 });
  await phone.login(customer);
  await press(page, '快速提问');
  await write(page, '心理咨询', '最近总是睡不好');
  await expect(heading(page, '确认订单')).toBeVisible();
  await phone.back();
  // A count of 0 means that the page is gone, not merely hidden behind the question.
  await expect(heading(page, '确认订单')).toHaveCount(0);
  await expect(field(page)).toHaveValue('最近总是睡不好');
  await press(page, '确定');
  await press(page, '立即提问');
  await press(page, '支付 ¥45');
  await expect(heading(page, '提问列表')).toBeVisible();
  await phone.back();
  await expect(button(page, '首页')).toBeVisible();
});

test('a question whose reply is lost is not paid again', async ({ phone, page, sandbox }) => {
  await sandbox.setWorld({ played: false });
  await sandbox.setState({ phone: customer, coins: 200 });
  await phone.login(customer);
  const written = { type: 6, question: '最近总是睡不好' };
  const order = { ...written, ...zimo, price: 38 };
  // Returns a promise that has to be made before the step that causes the request, hence
  // Promise.all with the opening. The first list must have come before loseReply is set up, or
  // that one would be lost instead of the look after the payment.
  const listed = () => page.waitForResponse(/live-question\/list-v2$/);
  await Promise.all([listed(), phone.open('ConfirmOrder', order)]);
  await loseReply(page, /live-question\/ask$/);
  await loseReply(page, /live-question\/list-v2$/);
  await press(page, '立即支付');
  // 200 - 38 = 162: the server has sold the question, while the page has heard neither that nor
  // the list and still offers to pay.
  await see(page, '余额：162');
  await expect(button(page, '立即支付')).toBeVisible();
  // Nor by somebody who begins again once it is answered, with too few coins left for a second one,
  // and has put the same to another counsellor meanwhile.
  await phone.back();
  const { records } = await sandbox.post<{ records: Partial<Record<string, string>>[] }>(
    customer,
    '/lumi-server/live-question/list-v2',
  );
  await sandbox.answerQuestion(records[0]?.questionId);
  // The other counsellor makes this a different question. It is sent and paid, which leaves 162 -
  // 38 = 124 coins.
  await phone.open('ConfirmOrder', { ...order, masterId: '200004' });
  await press(page, '立即支付');
  await toast(page, '提问已发出');
  // 163 is more than the 124 coins left, so a second purchase could not succeed. The earlier
  // question must be found before the balance matters.
  await phone.open('ConfirmOrder', { ...order, price: 163 });
  await press(page, '立即支付');
  await toast(page, '提问已发出');
  // One request for each counsellor; the order at 163 has added none.
  expect(await sandbox.requests(ASK)).toHaveLength(2);
  // Whoever wants the same answered anew pays for that.
  await Promise.all([listed(), phone.open('ConfirmOrder', order)]);
  await press(page, '立即支付');
  await see(page, '咨询师将会尽快解答，感谢耐心等候');
  expect(await sandbox.requests(ASK)).toHaveLength(3);

  // For such a user the quick question costs 28 instead of 45.
  await sandbox.setState({ phone: customer, isLiveGrayUser: true });
  await phone.open('MasterQuickAskConfirmOrder', written);
  await press(page, '立即提问');
  await loseReply(page, /pay\/order$/);
  await press(page, '支付 ¥28');
  await expect(heading(page, '提问列表')).toBeVisible();
  // Found again, but paid by this very press.
  await see(page, '是否立即匹配咨询师在线解答？');
  // Three questions at 38 and one at 28 were paid: 200 - 114 - 28 = 58.
  expect((await sandbox.state(customer)).coins).toBe(58);
});

/** The last look at a question that needs nobody's birth. */
async function orderTalk(phone: Phone, sandbox: Sandbox, coins: number) {
  // The state is set before the login, so the application starts with these coins. Callers choose
  // them against the price of 38.
  await sandbox.setState({ phone: customer, coins });
  await phone.login(customer);
  await phone.open('ConfirmOrder', { ...zimo, type: 6, question: '最近总是睡不好', price: 38 });
}

test('a question that needs nobody is paid although no profiles come', async ({
  phone,
  page,
  sandbox,
}) => {
  // Without a count the failure lasts for the whole test, so the order never gets a profile to
  // show.
  for (const path of ['profilesList', 'profile/default'])
    await sandbox.answer({ path: `/lumi-server/astrolabe/${path}`, status: 500 });
  await orderTalk(phone, sandbox, 38);
  await press(page, '立即支付');
  await see(page, '咨询师将会尽快解答，感谢耐心等候');
  // 38 - 38 = 0: a balance equal to the price is enough.
  expect((await sandbox.state(customer)).coins).toBe(0);
});

test('a question that was sent twice, with coins for one, is found and not sold again', async ({
  phone,
  page,
  sandbox,
}) => {
  await sandbox.still();
  // 50 coins pay for one question but not for two. The second copy is therefore refused for want
  // of coins, and that refusal is what the page gets to see.
  await orderTalk(phone, sandbox, 50);
  await sendTwice(page, /live-question\/ask$/);
  await press(page, '立即支付');
  await toast(page, '璐米币余额不足');
  await pressUntil(page, '立即支付', '咨询师将会尽快解答，感谢耐心等候');
  // 50 - 38 = 12: the later press found the first copy.
  expect((await sandbox.state(customer)).coins).toBe(12);
});

test('a quick question in doubt is the same for whoever is sold the other kind now', async ({
  phone,
  page,
  sandbox,
}) => {
  await sandbox.still();
  await sandbox.setState({ phone: customer, coins: 100 });
  await phone.login(customer);
  // Waiting for the ticked counsellor keeps the press from coming before the page has made its
  // choice.
  const ask = async () => {
    await phone.open('MasterQuickAskConfirmOrder', { type: 6, question: '最近总是睡不好' });
    await expect(radio(page, '真人咨询师')).toBeChecked();
    await press(page, '立即提问');
  };
  await ask();
  await holdBack(page, /pay\/order$/, 1);
  await press(page, '支付 ¥45');
  // The page gets no reply, so the coins on the server are the one sign that the order was taken.
  // Reloading earlier could cancel it unsold.
  await expect.poll(async () => (await sandbox.state(customer)).coins).toBe(55);
  await page.reload();

  await sandbox.setState({ phone: customer, isLiveGrayUser: true });
  await ask();
  await press(page, '支付 ¥28');
  await toast(page, '提问已发出');
  await expect(heading(page, '提问列表')).toBeVisible();
  // The offer belongs to a payment made by this very press, and here an older order was found.
  await expect(page.getByText('是否立即匹配咨询师在线解答？')).toBeHidden();
  // Still 55. A second sale at the new price would leave 27.
  expect((await sandbox.state(customer)).coins).toBe(55);
});

test('nobody goes on to an order whose price is unknown', async ({ phone, page, sandbox }) => {
  const card = '/lumi-server/live-question/counselor';
  await sandbox.setState({ phone: customer, coins: 50 });
  await sandbox.answer({ path: card, status: 500 });
  await phone.login(customer);
  await phone.open('MasterAsk', zimo);
  await write(page, '心理咨询', '最近总是睡不好');
  // The second request has to be out before the answer changes, so that the refusal below meets
  // the next press and not this one.
  await expect.poll(async () => (await sandbox.requests(card)).length).toBe(2);
  await sandbox.answer({ path: card, success: false, errorMsg: '系统繁忙' });
  await press(page, '确定');
  await toast(page, '系统繁忙');
  // A count of 0 lifts the prepared answer. The price then arrives, and the same button leads on
  // to the order.
  await sandbox.answer({ path: card, times: 0 });
  await press(page, '确定');
  await press(page, '立即支付');
  await see(page, '咨询师将会尽快解答，感谢耐心等候');
  expect((await sandbox.state(customer)).coins).toBe(12);
});

test('a question that was being paid when the application closed is not paid again', async ({
  phone,
  page,
  sandbox,
}) => {
  await sandbox.still();
  await sandbox.setState({ phone: customer, coins: 200 });
  const coins = async () => (await sandbox.state(customer)).coins;
  await phone.login(customer);
  // The list of earlier questions is awaited together with the press, since its reply may come at
  // once. With it the order can recognise a question already sent.
  const goToOrder = () =>
    Promise.all([page.waitForResponse(/live-question\/list-v2$/), press(page, '确定')]);
  await phone.open('MasterAsk', zimo);
  // The steps of write are spelled out here because its confirmation would go off before anybody
  // listens for the list.
  await radio(page, '心理咨询').click();
  await field(page).fill('最近总是睡不好');
  await goToOrder();
  await holdBack(page, /live-question\/ask$/, 1);
  await press(page, '立即支付');
  await expect.poll(coins).toBe(162);
  // Reloading stands for closing the application: whatever the page held in memory about the
  // payment is lost.
  await page.reload();

  await phone.open('MasterAsk', zimo);
  // The page never learned that it was paid, so the draft is still there and leads to the same
  // order.
  await expect(field(page)).toHaveValue('最近总是睡不好');
  await goToOrder();
  await press(page, '立即支付');
  await toast(page, '提问已发出');
  await see(page, '咨询师将会尽快解答，感谢耐心等候');
  expect(await sandbox.requests(ASK)).toHaveLength(1);

  // Whoever means the same words once more pays for them.
  await phone.open('MasterAsk', zimo);
  await radio(page, '心理咨询').click();
  await field(page).fill('最近总是睡不好');
  await goToOrder();
  await press(page, '立即支付');
  // 162 - 38 = 124: once the doubt is settled, equal words are a new question.
  await expect.poll(coins).toBe(124);
});

test('a question in doubt is found with other cards and another person, but not by another user', async ({
  phone,
  page,
  sandbox,
}) => {
  await sandbox.still();
  const coins = async (number: string) => (await sandbox.state(number)).coins;
  for (const number of [customer, newcomer]) await sandbox.setState({ phone: number, coins: 100 });
  // The orders differ in the name of the card alone; the words, the counsellor and the price stay
  // the same.
  const order = (name: string) =>
    Promise.all([
      page.waitForResponse(/live-question\/list-v2$/),
      phone.open('ConfirmOrder', {
        ...{ ...zimo, type: 1, question: '我们还会复合吗', price: 38 },
        cardList: [{ number: '1', name, src: '1.PNG' }],
      }),
    ]);
  await phone.login(customer);
  await order('正位愚者');
  await holdBack(page, /live-question\/ask$/, 1);
  await press(page, '立即支付');
  await expect.poll(() => coins(customer)).toBe(62);
  await page.reload();
  const { records } = await sandbox.post<{ records: { questionId: string }[] }>(
    customer,
    '/lumi-server/live-question/list-v2',
  );
  // The doubtful question is even answered by now, and must be found all the same when its owner
  // returns.
  await sandbox.answerQuestion(records[0]?.questionId);
  await logOut(page);

  await phone.login(newcomer);
  await order('正位愚者');
  await press(page, '立即支付');
  await toast(page, '提问已发出');
  // 100 - 38 = 62: the newcomer has paid for a question of their own, although the other user's
  // doubt arose on the same phone.
  expect(await coins(newcomer)).toBe(62);

  const profiles = (await sandbox.state(customer)).profiles as { defaultSelection: number }[];
  // 1 - 1 = 0 and 1 - 0 = 1: the marks change places, so that the order is now about another
  // person.
  await sandbox.setState({
    phone: customer,
    profiles: profiles.map((one) => ({ ...one, defaultSelection: 1 - one.defaultSelection })),
  });
  await phone.login(customer);
  await order('逆位隐者');
  await press(page, '立即支付');
  await toast(page, '提问已发出');
  expect(await coins(customer)).toBe(62);
  // One request from each user; the changed card and person have not led to a third.
  expect(await sandbox.requests(ASK)).toHaveLength(2);
});

test('a gray user agrees first, and is offered a live counsellor after paying', async ({
  phone,
  page,
  sandbox,
}) => {
  await sandbox.setState({ phone: customer, coins: 28, isLiveGrayUser: true });
  await phone.login(customer);
  await phone.open('MasterQuickAskConfirmOrder', { type: 6, question: '最近总是睡不好' });
  await expect(radio(page, '真人咨询师')).toBeChecked();
  // Elsewhere the question goes on with this box untouched. One click changes it, and the next
  // press asks for consent first.
  await page.getByRole('checkbox', { name: '同意' }).click();
  await press(page, '立即提问');
  await press(page, '同意并继续');
  await press(page, '支付 ¥28');
  await see(page, '是否立即匹配咨询师在线解答？');
  await see(page, '直播匹配仅剩');
});

test('an AI master reads the cards of a quick question', async ({ phone, page, sandbox }) => {
  await phone.login(customer);
  await press(page, '快速提问');
  await write(page, '卡牌', '这份工作值得坚持吗');
  await drawThree(page);
  await radio(page, /沐夕.*剩余4次/).click();
  await press(page, '立即提问');
  // The question goes out over the socket some time after the press, hence the polling. As one
  // string, the messages can be searched whatever their shape.
  await expect
    .poll(async () => JSON.stringify(await sandbox.requests('/wss/lumi')))
    .toContain('这份工作值得坚持吗');
  expect(await sandbox.requests(ORDER)).toEqual([]);
});

test('an AI master reads for both of a pair that was just picked', async ({ phone, page }) => {
  await phone.login(customer);
  await phone.open('MasterQuickAskConfirmOrder', { type: 3, question: '我们合适吗' });
  await radio(page, /星座大师/).click();
  await press(page, '立即提问');
  await seePair(page);
  // With the default profiles held back, the conversation has to open on the pair just picked and
  // cannot wait for the server to name it.
  const release = await holdBack(page, /profile\/default/);
  await press(page, '确定');
  await expect(page.getByRole('textbox')).toHaveValue('我们合适吗');
  release();
  await see(page, '小满 + 阿川');
});

test('a question is about the pair that was just chosen, not the one before', async ({
  phone,
  page,
  sandbox,
}) => {
  const { profiles } = (await sandbox.state(customer)) as { profiles: object[] };
  // A copy of the second profile with its own id and name, by which the request can be told apart
  // below.
  const third = { ...profiles[1]!, id: 77, nickname: '知远' };
  await sandbox.setState({ phone: customer, coins: 100, profiles: [...profiles, third] });
  await phone.login(customer);
  await phone.open('MasterAsk', { ...zimo, defaultSelectedTool: 3 });
  await write(page, '缘分', '我们合适吗');
  await seePair(page);
  await press(page, '确定');
  await press(page, /已选档案.* \+ 阿川/);

  // Positions count from 0: the second person is cleared before the third is ticked, so there are
  // never more than two.
  await page.getByRole('checkbox').nth(1).click();
  await page.getByRole('checkbox').nth(2).click();
  // The server can no longer tell who the pair is, so the order must keep to what was just picked.
  await sandbox.answer({ path: '/lumi-server/astrolabe/profile/default', status: 500 });
  await press(page, '确定');
  await expect(button(page, /已选档案.* \+ 知远/)).toBeVisible();
  await press(page, '立即支付');
  await expect.poll(() => sandbox.requests(ASK)).toHaveLength(1);
  const [asked] = await sandbox.requests(ASK);
  const { questionParam } = asked!.body as { questionParam: string };
  expect(JSON.parse(questionParam).profiles).toMatchObject([{ nickname: '小满' }, { id: 77 }]);
});

test('a question is about nobody but the person just picked', async ({ phone, page, sandbox }) => {
  await phone.login(customer);
  await phone.open('MasterAsk', { ...zimo, defaultSelectedTool: 2 });
  await write(page, '星图', '我适合换工作吗');
  // A locator is looked up anew at each use. After the click it would mean the next unticked
  // person, so it is used once.
  const other = page.getByRole('checkbox', { checked: false }).first();
  await other.click();

  // The choice is not saved: the order would still be about the one before.
  await sandbox.answer({ path: SAVE_PROFILE, status: 500, times: 1 });
  await press(page, '确定');
  await see(page, '网络请求失败，请稍后再试。');
  await expect(heading(page, '选择档案')).toBeVisible();
  // The first message has to go before the next press, or it could be taken for an answer to that
  // one.
  await expect(page.getByText('网络请求失败，请稍后再试。')).toBeHidden();

  // It is saved, and nobody says so.
  await sandbox.answer({ path: '/lumi-server/astrolabe/profile/default', status: 500, times: 1 });
  await press(page, '确定');
  await expect(button(page, /已选档案.*阿川/)).toBeVisible();
});

test("the master bought on Alipay's page opens when the user is back", async ({
  phone,
  page,
  sandbox,
}) => {
  await sandbox.setWorld({ switches: { hideForIosIAP: true } });
  await phone.set({ os: 'ios', brand: 'iphone' });
  await phone.login(customer);
  await phone.open('MasterQuickAskConfirmOrder', { type: 1, question: '这份工作值得坚持吗' });
  await radio(page, /洛川/).click();
  await press(page, '立即提问');
  await page.getByText('支付宝').click();
  // The digit in the pattern makes the press wait until the button shows an amount.
  await press(page, /确认并支付.*\d/);
  await pressInWeb(page, '确认付款');
  await see(page, '支付成功');
  await pressInWeb(page, '返回');
  await expect(page.getByRole('textbox')).toHaveValue('这份工作值得坚持吗');
  // Pages underneath may hold the same name out of sight, so hidden matches are left out before
  // the first is taken.
  await expect(page.getByText('洛川').filter({ visible: true }).first()).toBeVisible();
});
