/*
 * Journeys through the sheets that open over a private chat: buying texts, asking a counsellor to
 * come online, sending an order, and the agent's look at a customer. The customer and the agent
 * are two phones on one sandbox, so what one sends the other can open. Several tests turn from one
 * peer to another while something is open, and expect it not to follow. Payments are held back or
 * lose their reply to show that coins and texts are still counted once.
 */
import type { Page } from '@playwright/test';
import { pick } from './cards';
import { button, choice, press, pressUntil, see } from './finding';
import { expect, test } from './fixtures';
import { holdBack, loseReply } from './holdBack';
import type { Phone } from './phone';

const [customer, agent] = ['13800000001', '13800000005'];
const placeOrder = '/lumi-server/pay/place/order';

/**
 * A session is named by the other side's user id behind `yx`, so the same call serves the customer
 * and the agent.
 */
const chat = (phone: Phone, userId: string) =>
  phone.open('InstantP2PMessagingPage', { sessionId: `yx${userId}` });

/**
 * Found by heading, since two sheets can be open one above the other.
 */
const sheet = (page: Page, title: string) =>
  page.getByRole('dialog').filter({ has: page.getByRole('heading', { name: title }) });

async function write(page: Page, text: string) {
  await page.getByRole('textbox', { name: '输入消息' }).fill(text);
  await press(page, '发送');
}

test('after three free texts a pack is bought, once however often the button is pressed', async ({
  phone,
  page,
  sandbox,
}) => {
  await phone.login(customer);
  await sandbox.setState({ phone: customer, coins: 100 });
  await press(page, '在线');
  await page.getByText('1v1咨询', { exact: true }).click();
  // The divs around the card contain both buttons as well. Of nested matches the innermost comes
  // last in the document, hence last() below.
  const card = page
    .locator('div', { has: button(page, '青禾') })
    .filter({ has: button(page, '私聊') });
  await card.last().getByRole('button', { name: '私聊', exact: true }).click();
  await expect(page.getByText('你好，我是青禾。')).toHaveCount(1);
  // Three texts are free, so the count after each one runs 2, 1, 0.
  for (const left of [2, 1, 0]) {
    await write(page, `还想再问${left}句`);
    await see(page, `剩余${left}条`);
  }
  await see(page, '先说说最近发生了什么');
  await write(page, '第四句');
  await press(page, '去购买');
  await expect(sheet(page, '文字包购买')).toContainText('20条私聊消息');

  // While the order is held back the payment stays unfinished, and the further presses fall into
  // that time.
  const release = await holdBack(page, /pay\/place\/order/);
  await page.clock.install();
  // Past the overlay of the running payment, as a keyboard gets.
  const pay = () => button(page, '确认并支付15币').dispatchEvent('click');
  for (let again = 0; again < 3; again++) {
    await pay();
    // Moves the page's clock on without real waiting, so the four presses lie at least 700 ms
    // apart and a short guard against double clicks would not be enough.
    await page.clock.runFor(700);
  }
  await pay();
  release();
  await see(page, '兑换成功');
  await see(page, '剩余20条');
  // The array has to have exactly one entry, so a second order would fail here.
  expect(await sandbox.requests(placeOrder)).toMatchObject([
    { body: { extraParams: { counselorId: '200004' } } },
  ]);
  // One pack of 15 off 100 coins leaves 85.
  expect((await sandbox.state(customer)).coins).toBe(85);

  await press(page, '连麦');
  await press(page, '喊TA上线');
  await see(page, '您已提醒对方上线');
});

test('a pack whose payment got no reply counts in the chat, and nobody is offered another', async ({
  phone,
  page,
  sandbox,
}) => {
  // The three free texts and -3 make 0, so the chat starts with nothing left, and a pack of 20
  // then shows as exactly 20.
  await sandbox.setState({ phone: customer, coins: 100, boughtTexts: { 200004: -3 } });
  await phone.login(customer);
  await chat(phone, '200004');
  await see(page, '剩余0条');
  await write(page, '还想问一句');
  await press(page, '去购买');
  // This pattern does not match /pay/place/order, so placing the order is left alone and it is the
  // payment after it whose reply gets lost.
  await loseReply(page, /pay\/order$/);
  await press(page, '确认并支付15币');
  await expect(sheet(page, '文字包购买')).toBeHidden();
  await see(page, '剩余20条');
});

test('an answer in the chat is followed up, and a pack on offer does not reach the next peer', async ({
  phone,
  page,
}) => {
  await phone.login(customer);
  await chat(phone, '200004');
  await see(page, '剩余3条');
  const activityName = 'cglumiAction://custom?method=alert_pay_text&userId=200004';
  // The link offers a pack for 200004. The notification then turns the chat to 200010, where that
  // offer must be gone.
  await phone.emit('imToCustomRoute', { activityName });
  await see(page, '文字包购买');
  await phone.emit('touchReceiveNotification', { nim: '1', sessionId: 'yx200010', type: '0' });
  await see(page, '这两天和阿川聊得怎么样');
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await pressUntil(page, '追问', '左右滑动浏览，单击即可选中');
  await pick(page, 61);
  await pressUntil(page, '立即追问', '追问购买');
  await press(page, '确认并支付20币');
  await see(page, '兑换成功');
});

test('what was asked of one counsellor does not show over the next one’s chat', async ({
  phone,
  page,
  sandbox,
}) => {
  await sandbox.setState({ phone: customer, boughtTexts: { 200004: -3 } });
  await phone.login(customer);
  async function turnTo(userId: string, textsLeft: number) {
    await chat(phone, userId);
    // The two peers differ in texts left, 0 and 3, so seeing the number proves that the chat has
    // really changed before the next step.
    await see(page, `剩余${textsLeft}条`);
  }
  await turnTo('200004', 0);
  await press(page, '连麦');
  await see(page, '咨询师上线提醒');
  await turnTo('200010', 3);
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await turnTo('200004', 0);
  await write(page, '还想问一句');
  await see(page, '私聊条数已用完');
  await turnTo('200010', 3);
  // The notice belongs to the chat with 200004. Pressed after the turn, it must not open a
  // purchase over 200010.
  await press(page, '去购买');
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a customer sends an order, and the agent looks everything up', async ({
  phone,
  page,
  anotherPhone,
  sandbox,
}) => {
  const desk = await anotherPhone(agent);
  // Granted beforehand, so that no question about the clipboard stands in the way of 复制.
  await desk.page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await phone.login(customer);
  await chat(phone, '300005');
  await press(page, '发送订单');
  await see(page, '支付时间');
  await expect(button(page, '查看订单')).toHaveCount(0);
  await choice(page, '请选择您要咨询的订单', '发送订单').first().click();
  await expect(page.getByRole('article', { name: '订单' })).toContainText(/\d璐米币$/);
  const [asked] = await sandbox.requests('/lumi-server/order/customer');
  // Compared whole: the customer's request carries the paging and no user id.
  expect(asked?.body).toEqual({ pageNo: 1, pageSize: 20 });

  await chat(desk, '100001');
  await desk.page.getByRole('article', { name: '订单' }).click();
  await choice(desk.page, '订单详情', '复制').click();
  await see(desk.page, '复制成功');
  await desk.back();
  await press(desk.page, '历史订单');
  await choice(desk.page, 'TA的历史订单', '查看订单').nth(1).click();
  await see(desk.page, '订单编号');
  // The details lie over the history and both have a 关闭, so the title says which is meant. Closing
  // the upper one must leave the lower one open.
  await choice(desk.page, '订单详情', '关闭').click();
  await expect(sheet(desk.page, '订单详情')).toHaveCount(0);
  await choice(desk.page, 'TA的历史订单', '关闭').click();
  await press(desk.page, '账户信息');
  await expect(sheet(desk.page, 'TA的账户信息')).toContainText(customer);

  // What was opened for 小满 goes with her chat.
  await chat(desk, '200004');
  await expect(desk.page.getByRole('dialog')).toHaveCount(0);
  await press(desk.page, '入驻信息');
  await expect(sheet(desk.page, '入驻信息')).toContainText('已通过');

  // The same kind of lookup, sent to the customer's phone by a link, is refused with a message.
  const activityName =
    'cglumiAction://custom?method=customer_server&click=accountInfo&userId=100002';
  await phone.emit('imToCustomRoute', { activityName });
  await see(page, '只有客服可以查看');
});
