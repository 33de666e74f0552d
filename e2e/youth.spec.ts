/*
 * Follows a customer through youth mode: its password, the end of a live room, the page that locks
 * the night, and the feed with its posts. Most tests first fix the clock with `at`, because the
 * hour decides whether the feed or the night page is shown. `switchOn` sets the password 1234 and
 * waits for the notice, so what comes after it can count on the mode being on; switching off takes
 * the same digits.
 */
import type { Page } from '@playwright/test';
import { press } from './finding';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';
import type { Phone } from './phone';
import { passRoomGuide } from './roomGuide';

const customer = '13800000001';
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
/**
 * Allows for a count behind the label: `我的 3` fits, while a longer name such as `我的订单` doesn't.
 */
const tab = (page: Page, label: string) =>
  page.getByRole('button', { name: new RegExp(`^${label}[ \\d]*$`) });
/**
 * Pages further down may stay in the document with a back button of their own, so those that
 * cannot be seen are left out.
 */
const back = (page: Page) => page.getByRole('button', { name: '返回' }).filter({ visible: true });

/** The password field of the page in front. */
const entry = (page: Page, label: string) => page.getByRole('textbox', { name: label });

/**
 * No button is pressed between the two fields: the fourth digit leads on, which is why the keys
 * are sent one by one.
 */
async function switchOn(phone: Phone) {
  const { page } = phone;
  await phone.open('Youth');
  await press(page, '开启青少年模式');
  await entry(page, '设置密码').pressSequentially('1234');
  await entry(page, '确认密码').pressSequentially('1234');
  await expect(page.getByText('已开启青少年模式')).toBeVisible();
}

/** In the Chinese time zone of the journeys. */
const at = (time: string) => new Date(`2026-12-26T${time}:00+08:00`);

test('a password of one’s own switches youth mode on and off', async ({ phone, sandbox }) => {
  const { page } = phone;
  await page.clock.install({ time: at('15:00') });
  await phone.login(customer);
  await phone.open('Youth');
  await expect(heading(page, '青少年模式未开启')).toBeVisible();
  await press(page, '开启青少年模式');

  const first = entry(page, '设置密码');
  // The letter is dropped and the zero in front stays: a password is text, not a number.
  await first.fill('0a1');
  await expect(first).toHaveValue('01');
  await first.fill('0134');
  const second = entry(page, '确认密码');
  await second.pressSequentially('0135');
  await expect(page.getByText('两次输入的密码不一致')).toBeVisible();
  await expect(second).toHaveValue('');

  // Typing the last digit of the first entry again moves on again.
  await back(page).click();
  await expect(first).toHaveValue('0134');
  // The cursor goes behind the last digit, Backspace leaves 013, and the 4 makes it 0134 again.
  await first.press('End');
  await first.press('Backspace');
  await first.press('4');
  await second.pressSequentially('0134');
  await expect(page.getByText('已开启青少年模式')).toBeVisible();
  await expect(tab(page, '在线')).toHaveCount(0);
  for (const label of ['首页', '探索', '我的']) await expect(tab(page, label)).toBeVisible();

  // Neither the password nor the mistyped 0135 may turn up in the log, the native calls, the
  // requests or the address. The pattern passes over longer numbers and decimals, such as 10134 or
  // 0.0134.
  const told = [await phone.log(), await phone.calls(), await sandbox.requests('')];
  // No duration, count or port begins with a zero.
  expect(`${JSON.stringify(told)} ${page.url()}`).not.toMatch(/(?<![\w.])013[45]\b/);

  await page.reload();
  await expect(tab(page, '在线')).toHaveCount(0);
  await phone.open('Youth');
  await press(page, '关闭青少年模式');
  const close = entry(page, '关闭青少年模式');
  await close.pressSequentially('4321');
  await expect(page.getByText('密码错误')).toBeVisible();
  // Typed without emptying the field, so it relies on the refusal having cleared the wrong digits.
  await close.pressSequentially('0134');
  await expect(page.getByText('青少年模式已关闭')).toBeVisible();
  await expect(tab(page, '在线')).toBeVisible();
});

test('a room that goes on in the small window ends with youth mode', async ({ phone, sandbox }) => {
  const { page } = phone;
  await sandbox.answer({ path: '/lumi-live/live/micro/upper/pop', content: false });
  await phone.login(customer);
  await page.getByText('探索', { exact: true }).click();
  await press(page, '子墨');
  await passRoomGuide(page);
  await press(page, '小窗');
  // The small window keeps the user in the room. Without this check the later one could pass for
  // somebody who had never been a member.
  expect((await sandbox.room('880001')).members).toContain('yx100001');
  await switchOn(phone);
  // Polled, since the room hears of the leaving a little after the notice is shown.
  await expect.poll(async () => (await sandbox.room('880001')).members).not.toContain('yx100001');
  await expect(page.getByRole('button', { name: '返回直播间' })).toHaveCount(0);
});

test('by night only the password leads on', async ({ phone }) => {
  const { page } = phone;
  // One minute before ten. The clock runs on by itself, so the steps up to the pictures have to
  // fit into that minute.
  await page.clock.install({ time: at('21:59') });
  await phone.login(customer);
  await switchOn(phone);
  await expect(tab(page, '我的')).toBeVisible();
  const card = page.getByRole('article').filter({ hasText: '认识星座' });
  await card.getByRole('button', { name: '图片3' }).click();
  await expect(page.getByText('3/5')).toBeVisible();
  // Seventy seconds lead past 22:00. The pictures are open at that moment to show that the night
  // page takes their place too.
  await page.clock.runFor(70_000);
  await expect(heading(page, '到休息时间啦')).toBeVisible();
  await expect(page.getByText('3/5')).toHaveCount(0);
  await expect(back(page)).toHaveCount(0);
  await phone.back();
  await expect(heading(page, '到休息时间啦')).toBeVisible();

  await press(page, '关闭青少年模式');
  const close = entry(page, '关闭青少年模式');
  await expect(close).toBeFocused();
  await phone.back();
  // Gives a page that wants to close the time to do so, before the field is found still there.
  await page.clock.runFor(1000);
  await expect(close).toBeVisible();
  await close.pressSequentially('1234');
  await expect(page.getByText('青少年模式已关闭')).toBeVisible();
  await expect(tab(page, '在线')).toBeVisible();
});

test('the feed can be read and liked to its end', async ({ phone, sandbox }) => {
  const { page } = phone;
  await page.clock.install({ time: at('15:00') });
  await phone.login(customer);
  await switchOn(phone);

  const card = page.getByRole('article').filter({ hasText: '认识星座' });
  // Three of the five pictures are on the card, and `+2` stands for the others.
  await expect(card).toContainText('+2');
  await expect(card).toContainText('#今晚的星空');
  // The topic opens nothing: a page over the feed would take the taps that follow.
  await card.getByText('#今晚的星空').click();
  await expect(card.getByTestId('more')).toBeVisible();

  const path = '/lumi-community/post-action/like';
  // The count is part of the name, so each locator finds the button just while that number is
  // shown.
  const like = (count: number) => card.getByRole('button', { name: `点赞 ${count}` });
  await sandbox.answer({ path, content: null, times: 1 });
  const release = await holdBack(page, /post-action\/like/, 1);
  // The count goes up to 269 before any reply has come. The reply held back here is a refusal,
  // which brings it down to 268 again.
  await like(268).click();
  // Still on its way: another tap does nothing.
  await like(269).click();
  await release();
  await expect(like(268)).toHaveAttribute('aria-pressed', 'false');
  // Two taps, one request: the second fell into the time when the first was unanswered.
  expect(await sandbox.requests(path)).toHaveLength(1);
  await like(268).click();
  await expect(like(269)).toHaveAttribute('aria-pressed', 'true');

  // The pictures' own like is the same one.
  await card.getByRole('button', { name: '图片3' }).click();
  await expect(page.getByText('3/5')).toBeVisible();
  await page.getByRole('button', { name: '点赞 269' }).last().click();
  // The card beneath and the pictures above both show 268, so one tap has changed the two
  // together.
  await expect(page.getByRole('button', { name: '点赞 268' })).toHaveCount(2);
  await press(page, '关闭');
  await expect(like(268)).toBeVisible();

  // And so is the one on the post's own page.
  await card.getByText('认识星座').click();
  await expect(page.getByText(/^发布于 ?\S/)).toBeVisible();
  await page.getByRole('button', { name: '点赞 268' }).last().click();
  await back(page).click();
  await expect(like(269)).toHaveAttribute('aria-pressed', 'true');

  // The wheel turns whatever lies under the pointer, so the pointer has to be over the feed.
  await page.mouse.move(180, 500);
  const end = page.getByText('- 我是有底线的哦 -');
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(end).toBeInViewport({ timeout: 300 });
  }).toPass();
});

test('a post opens whole, and a deleted one says so', async ({ phone, sandbox }) => {
  const { page } = phone;
  await page.clock.install({ time: at('15:00') });
  await phone.login(customer);
  await phone.open('YouthBlogDetail', { postId: 9006 });
  await expect(heading(page, '窗台上的豆苗第九天')).toBeVisible();
  await expect(page.getByRole('button', { name: /^图片/ })).toHaveCount(9);
  await sandbox.answer({ path: '/lumi-community/post-action/like', status: 500, times: 1 });
  await press(page, '点赞 177');
  await expect(page.getByRole('button', { name: '点赞 177' })).toBeVisible();

  // The reply holds the flag and nothing else of a post: the page has to manage without title,
  // pictures or counts.
  await sandbox.answer({
    path: '/lumi-community/post/detail',
    content: { post: { isDelete: true } },
  });
  await phone.open('YouthBlogDetail', { postId: 9001 });
  await expect(page.getByText('内容已删除，去逛逛别的吧～')).toBeVisible();
  await expect(page.getByRole('button', { name: /^点赞/ }).filter({ visible: true })).toHaveCount(
    0,
  );
});

test('a feed that does not come can be pulled down again', async ({ phone, sandbox }) => {
  const { page } = phone;
  const path = '/lumi-community/post/list/adolescent';
  // Set before the login, so that the feed's first request meets it. It is used up by that one.
  await sandbox.answer({ path, content: null, times: 1 });
  await page.clock.install({ time: at('15:00') });
  await phone.login(customer);
  await switchOn(phone);
  await expect(page.getByText('下拉刷新试试看')).toBeVisible();

  const pull = async () => {
    await page.mouse.move(180, 250);
    await page.mouse.down();
    // Moved in ten steps, as a single jump would give the page no drag to follow.
    await page.mouse.move(180, 600, { steps: 10 });
    await page.mouse.up();
  };
  // Now a reply that succeeds but holds no posts. The hint goes, and the pull after it, answered
  // by the sandbox itself, brings the feed.
  await sandbox.answer({ path, content: { records: [] }, times: 1 });
  await pull();
  await expect(page.getByText('下拉刷新试试看')).toBeHidden();
  await pull();
  await expect(page.getByText('认识星座')).toBeVisible();
});
