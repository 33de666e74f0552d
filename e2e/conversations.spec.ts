/*
 * Exercises the private chats on one or two phones: unread counts, free texts, drafts, banners,
 * blocking, lost connections and a change of account. Small locators separate the list, the open
 * chat and its log, since the same words can stand in more than one of them. Tests open a chat
 * from the list or by its id, let the other side write through a second phone or the sandbox, and
 * check what each side sees.
 */
import type { Page } from '@playwright/test';
import { button, choice, press, see } from './finding';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';
import { logOut } from './logOut';
import type { Phone } from './phone';

const [customer, newcomer, counsellor] = ['13800000001', '13800000002', '13800000004'];

/**
 * Matches the tab with or without its number, so 消息 and 消息7 are both found and the locator
 * survives a change of the count.
 */
const tab = (page: Page) => button(page, /^消息[ \d]*$/);
const rows = (page: Page) => page.getByTestId(/^InstantMessagingView/).getByRole('button');
/**
 * Anchored at the start, so a name that occurs in the preview of another row does not count. The
 * name becomes part of a pattern: characters special to one would need escaping.
 */
const row = (page: Page, name: string) => rows(page).filter({ hasText: new RegExp(`^${name}`) });
const chat = (page: Page) => page.getByTestId('InstantP2PMessagingView');
/**
 * The same name can occur many times, as an avatar does beside each message, so the last one is
 * used.
 */
const inChat = (page: Page, name: string) =>
  chat(page).getByRole('button', { name, exact: true }).last();
/**
 * Looks only inside the log. The preview in the list or a banner may carry the same text.
 */
const said = (page: Page, text: string | RegExp) => chat(page).getByRole('log').getByText(text);
const banner = (page: Page) => page.locator('.system-banner');

async function write(page: Page, text: string) {
  await page.getByLabel('输入消息').fill(text);
  await inChat(page, '发送').click();
}

/**
 * Waits for the input field, because the chat opens only after the click has been dealt with. The
 * tab must be in sight when this is called.
 */
async function openChat(phone: Phone, name: string) {
  await tab(phone.page).click();
  await row(phone.page, name).click();
  await expect(phone.page.getByLabel('输入消息')).toBeVisible();
}

/**
 * A press of 700 ms opens the menu of the row instead of its chat.
 */
async function choose(page: Page, name: string, action: string) {
  await row(page, name).click({ delay: 700 });
  await choice(page, action, action).click();
}

test('a chat is read, and leads to its counsellor and his room', async ({ phone, page }) => {
  await phone.login(customer);
  await expect(tab(page)).toHaveText('消息7');
  // Nothing of the chat's styles is in the page until the chats are first opened.
  await expect(page.locator('style').filter({ hasText: 'im-view' })).toHaveCount(0);

  await openChat(phone, '子墨');
  await expect(chat(page).getByText('直播中')).toBeVisible();
  // The tag is any number. The first call carries it alone, the second adds the session of the
  // chat that was opened, and a third call would fail the match.
  const tag = expect.any(Number);
  expect(await phone.calls('create')).toMatchObject([
    { params: [tag] },
    { params: [tag, 'yx200010'] },
  ]);
  await inChat(page, '返回').click();
  await expect(tab(page)).toHaveText('消息6');

  await row(page, '子墨').click();
  await inChat(page, '子墨的头像').click();
  await press(page, '私聊');
  await expect(said(page, '你好，我是子墨')).toBeVisible();
  // Going from the chat to the counsellor and back to the chat must return to the open one, not
  // stack another on it.
  await expect(chat(page)).toHaveCount(1);
  await inChat(page, '子墨的头像').click();
  await press(page, '私聊');
  await inChat(page, '返回').click();
  await press(page, '私聊');
  await inChat(page, '连麦').click();
  await expect.poll(() => phone.calls('joinRoom')).toHaveLength(1);
});

test('three texts are free and answered; she can be called online', async ({ phone, page }) => {
  await phone.login(customer);
  await expect(tab(page)).toBeVisible();
  await phone.open('TalentIndex', { masterUserId: '200004' });
  await press(page, '私聊');
  await expect(said(page, '你好，我是青禾')).toHaveCount(1);
  await see(page, '剩余3条');

  // The middle text holds markup. It is found below only if it is shown as typed and not turned
  // into bold print.
  for (const text of ['老师好', '<b>最近睡不好</b>', '想问问工作']) await write(page, text);
  await expect(said(page, '<b>最近睡不好</b>')).toBeVisible();
  await expect(said(page, /我在的|听起来|明白了/)).toHaveCount(3);
  await see(page, '剩余0条');
  // The fourth text is held back by an offer. After it is declined the words must still be in the
  // field.
  await write(page, '还有一件事');
  await press(page, '暂不需要');
  await expect(page.getByLabel('输入消息')).toHaveValue('还有一件事');

  await inChat(page, '连麦').click();
  await press(page, '喊TA上线');
  await expect(said(page, '您已提醒对方上线')).toBeVisible();
});

test('two phones write to each other until one blocks', async ({
  phone,
  page,
  anotherPhone,
  sandbox,
}) => {
  await phone.login(customer);
  const hers = await anotherPhone(counsellor);
  await expect(tab(page)).toHaveText('消息7');
  await expect(tab(hers.page)).toHaveText('消息1');
  await phone.open('InstantP2PMessagingPage', { sessionId: 'yx200004' });
  await write(page, '老师在吗');
  await tab(hers.page).click();
  await row(hers.page, '小满').click();
  await expect(said(hers.page, '老师在吗')).toBeVisible();

  await phone.permission('photos', 'granted');
  // The promise is made before the click and awaited after it, otherwise the chooser could open
  // unnoticed.
  const chooser = page.waitForEvent('filechooser');
  await inChat(page, '图片').click();
  const buffer = await page.screenshot();
  await (await chooser).setFiles({ name: 'a.png', mimeType: 'image/png', buffer });
  // A natural width of 375 shows that the picture was really loaded on the other phone, and at its
  // own size.
  await expect(inChat(hers.page, '查看图片').locator('img')).toHaveJSProperty('naturalWidth', 375);

  // The customer leaves the chat first, so the reply arrives as a banner, and pressing the banner
  // leads back in.
  await inChat(page, '返回').click();
  await expect(chat(page)).toHaveCount(0);
  await write(hers.page, '在的，你说');
  await banner(page).filter({ hasText: '在的，你说' }).click();
  await expect(said(page, '在的，你说')).toBeVisible();

  const avatar = '/pictures/avatar/new.svg';
  await sandbox.post(customer, '/lumi-server/mini/editUserInfo', { nickname: '满满', avatar });
  await expect(chat(hers.page).locator('h1')).toHaveText('满满');
  for (const side of [page, hers.page])
    await expect(chat(side).locator(`img[src$="${avatar}"]`).first()).toBeVisible();

  await inChat(hers.page, '更多').click();
  await press(hers.page, '备注');
  // A remark outranks the nickname, even the one changed a moment ago. The row in the list lies
  // behind the chat, so it is checked for being attached and not for being visible.
  await hers.page.getByRole('dialog').getByRole('textbox').fill('问工作的小满');
  await press(hers.page, '保存');
  await expect(chat(hers.page).locator('h1')).toHaveText('问工作的小满');
  await expect(hers.page.locator('.im-row b').getByText('问工作的小满')).toBeAttached();

  await sandbox.post(counsellor, '/lumi-user/user/blacklist', { blockedUserId: '100001' });
  await write(page, '谢谢老师');
  // The sender keeps the text and is told of the block. Once that notice is there, the other side
  // is checked for never having received it.
  await expect(said(page, '您已被青禾拉黑')).toBeVisible();
  await expect(chat(hers.page).getByText('谢谢老师')).toHaveCount(0);
});

test('a half-written message stays in its chat, and a late one opens over no other page', async ({
  phone,
  page,
  sandbox,
}) => {
  await sandbox.still();
  await phone.login(customer);
  await openChat(phone, '子墨');
  const field = page.getByLabel('输入消息');
  await field.fill('写到一半');
  await sandbox.write(counsellor, 'yx100001', '今天好些了吗');
  // Opens the chat of the other counsellor while a draft stands in this one. The empty field
  // there, and the draft found again on return, show that each chat keeps its own.
  await banner(page).click();
  await expect(said(page, '今天好些了吗')).toBeVisible();
  await expect(field).toHaveValue('');
  await inChat(page, '返回').click();
  await row(page, '子墨').click();
  await expect(field).toHaveValue('写到一半');
  await inChat(page, '发送').click();
  await inChat(page, '返回').click();

  // The answer that the opening waits for is held back. The customer leaves for another tab in the
  // meantime, and when the answer is let through it must not open the chat over that tab.
  const release = await holdBack(page, /blacklist\/status/);
  // Waits for the request as well as clicking, so the opening is under way before the tab is
  // changed.
  await Promise.all([page.waitForRequest(/blacklist\/status/), row(page, '子墨').click()]);
  await press(page, '我的');
  await release();
  await expect(chat(page)).toHaveCount(0);
  await tab(page).click();
  await row(page, '子墨').click();
  await expect(field).toHaveValue('');
});

test('a word is found again; AI talks are pinned, hidden and deleted', async ({ phone, page }) => {
  await phone.login(customer);
  await tab(page).click();
  await press(page, '搜索');
  await page.getByPlaceholder('搜索聊天记录').fill('自动退回');
  await page.getByTestId('SearchComponent').getByText('自动退回').click();
  const history = page.getByTestId('SearchSessionResultComponent');
  await expect(history.locator('[aria-current="true"]')).toContainText('会自动退回璐米币');
  await history.getByLabel('返回').click();
  await expect(history).toHaveCount(0);
  await page.getByTestId('SearchComponent').getByLabel('返回').click();

  await choose(page, '洛川', '置顶');
  // Only rows with one of these marks are compared, and the pinned one has to be the first among
  // them.
  await expect(
    rows(page)
      .filter({ hasText: /AI|咨询师|官方/ })
      .first(),
  ).toHaveText(/^洛川AI已置顶/);
  await choose(page, '沐夕', '不显示');
  await expect(row(page, '沐夕')).toHaveCount(0);
  for (const name of ['洛川', '子墨']) {
    await choose(page, name, '删除');
    await choice(page, '确定要删除吗?', '删除').click();
    await see(page, '删除成功');
    await expect(row(page, name)).toHaveCount(0);
  }
  // Seven less the unread message of 子墨, which goes with the deleted chat.
  await expect(tab(page)).toHaveText('消息6');
});

test('an iPhone needs no "create", and has no search', async ({ open, page }) => {
  const phone = await open('?os=ios');
  await phone.login(customer);
  await openChat(phone, '客服小璐');
  await write(page, '怎么退款');
  await expect(said(page, '我来帮您核对')).toBeVisible();
  await inChat(page, '返回').click();
  await expect(button(page, '搜索')).toHaveCount(0);
  expect(await phone.calls('create')).toEqual([]);
  await row(page, '沐夕').click();
  await expect(row(page, '沐夕')).toHaveCount(0);
});

test('a risky text stays here, and one on a cut line arrives once', async ({
  page,
  open,
  sandbox,
}) => {
  // Read each time a socket is opened. Changing it leaves the present connection alone, which is
  // why the line also has to be dropped below. The route must be laid before the page opens, since
  // it catches only sockets made afterwards.
  let isCut = false;
  await page.routeWebSocket('**/line', (line) =>
    isCut ? line.close() : void line.connectToServer(),
  );
  const phone = await open();
  await sandbox.still();
  await phone.login(customer);
  await openChat(phone, '子墨');
  await write(page, '赌博');
  await expect(said(page, '消息包含违规内容，未发送')).toBeVisible();

  isCut = true;
  await sandbox.drop(customer);
  await expect(chat(page).getByText('正在重新连接')).toBeVisible();
  await write(page, '信号不好');
  await inChat(page, '重发').click();
  isCut = false;
  await choice(page, '重发这条消息？', '重发').click();
  // One of the three free texts has been used: the refused one cost nothing, and the repeated one
  // counted once.
  await see(page, '剩余2条');
  await expect(said(page, '信号不好')).toHaveCount(1);
  // Looks into the counsellor's own copy of the chat. The single match means that the resent text
  // arrived once and the refused one not at all.
  const his = JSON.stringify(await sandbox.kit('13800000010', 'imChat', { sessionId: 'yx100001' }));
  expect(his.match(/信号不好|赌博/g)).toEqual(['信号不好']);
});

test('the next person on a phone finds no chat, badge or banner', async ({
  page,
  open,
  sandbox,
}) => {
  // The account in the address is the one that the one-tap login further down will use, while the
  // first login is the customer's.
  const phone = await open(`?account=${newcomer}`);
  await phone.login(customer);
  await tab(page).click();
  await expect(row(page, '子墨')).toBeVisible();
  await press(page, '我的');
  await sandbox.write('13800000010', 'yx100001', '只给小满看');
  await expect(banner(page)).toBeVisible();
  await logOut(page);
  // Counted at once, without waiting. A banner goes by itself after a time, and that must not pass
  // for being cleared by the logout.
  expect(await banner(page).count()).toBe(0);

  await page.getByRole('checkbox').click();
  await press(page, '一键登录');
  await tab(page).click();
  await see(page, '还没有私聊消息');
  // The bare word means that no unread number was carried over from the customer.
  await expect(tab(page)).toHaveText('消息');
  await expect(page.getByText('只给小满看')).toHaveCount(0);
});
