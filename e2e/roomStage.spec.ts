/*
 * Plays the stage of a live room as its people see it: the pages that follow a finger, the drawer
 * with other rooms, the link with its timer and price, the charts, cards and photos sent to the
 * centre, and the anonymous queue. Customers come in through enter, by way of the list of rooms,
 * and the counsellor through goLive, which opens the live first. The sandbox moves a link's time
 * on, so that minutes of paid talk pass in a moment. Where several people take part, each has a
 * phone, or acts through the sandbox if nobody needs to see that screen.
 */
import type { Page } from '@playwright/test';
import { pick } from './cards';
import { button, choice } from './finding';
import { expect, test } from './fixtures';
import type { Phone } from './phone';
import type { Sandbox } from './sandbox';

const customer = '13800000001';
const penniless = '13800000002';
const counsellor = '13800000004';
const third = '13800000031';
const listener = '13800000032';
const freeRoom = '880001';

/**
 * The same text can stand on the page more than once, also hidden, and a bare locator would fail
 * on several matches.
 */
const see = (page: Page, text: string | RegExp) =>
  expect(page.getByText(text).filter({ visible: true }).first()).toBeVisible();
const picture = (page: Page, name: string) => page.getByRole('img', { name, exact: true });
const timer = (page: Page) => page.getByRole('timer');

/** Everybody has seen the guide, and nobody is invited unasked. */
test.beforeEach(async ({ sandbox }) => {
  for (const path of ['user-guide/check-new', 'micro/upper/pop'])
    await sandbox.answer({ path: `/lumi-live/live/${path}`, content: false });
});

async function enter(phone: Phone, name = '子墨') {
  const { page } = phone;
  await phone.permission('microphone', 'granted');
  await page.getByText('探索', { exact: true }).click();
  await button(page, name).click();
  await see(page, '进入了直播间');
}

async function goLive(phone: Phone, sandbox: Sandbox) {
  const { page } = phone;
  await sandbox.still();
  // The live has to exist before she logs in, because the button that leads her into it belongs to
  // a live already running.
  const liveId = await sandbox.createLive(counsellor);
  await phone.permission('microphone', 'granted');
  await phone.login(counsellor);
  await button(page, '立即前往').click();
  await expect(page.getByRole('meter').first()).toBeVisible();
  return liveId;
}

async function drag(page: Page, from: number, to: number, y = 150) {
  await page.mouse.move(from, y);
  await page.mouse.down();
  // Ten moves in between, so the page gets a drag to follow and not a single jump.
  await page.mouse.move(to, y, { steps: 10 });
  await page.mouse.up();
}

async function swipe(page: Page, from: number, to: number, y: number) {
  // Playwright's touchscreen can only tap, so the finger goes through the browser's own protocol,
  // which ties this helper to Chromium.
  const screen = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
    screen.send('Input.dispatchTouchEvent', { type, touchPoints: x ? [{ x, y }] : [] });
  await touch('touchStart', from);
  // From 40 to 300 the finger passes 105, 170 and 235. An x of 0 would count as no finger at all,
  // so a swipe must not touch the left edge.
  for (const step of [1, 2, 3, 4]) await touch('touchMove', from + ((to - from) * step) / 4);
  await touch('touchEnd');
}

async function recharge(page: Page) {
  await choice(page, '选择充值金额', '立即充值').click();
  await page.getByRole('dialog', { name: '微信支付' }).getByText('确认支付').click();
  await see(page, '充值成功');
  // The sheet has to be gone before the caller goes on, or it would lie over the next button.
  await expect(page.getByText('选择充值金额')).toHaveCount(0);
}

test('the pages follow a drag, which presses nothing', async ({ phone }) => {
  const { page } = phone;
  await phone.login(customer);
  await enter(phone);
  const sofa = button(page, '解惑沙发');
  const { x, y } = (await sofa.boundingBox())!;

  // 150 pixels are too few to turn the page, which springs back to its old place; the 220 further
  // down are enough.
  await drag(page, 60, 60 + 150, y + 30);
  await expect.poll(async () => Math.round((await sofa.boundingBox())!.x - x)).toBe(0);
  await expect(page.getByRole('dialog'), 'the counsellor was under the mouse').toHaveCount(0);

  await drag(page, 60, 60 + 220, y + 30);
  await expect(button(page, '退出清屏')).toBeInViewport({ ratio: 1 });
  await expect(page.getByText('解惑沙发')).not.toBeInViewport();
  // A mouse that is dragged over text normally selects it, which must not happen while the pages
  // move.
  expect(await page.evaluate(() => String(getSelection()))).toBe('');
  await button(page, '退出清屏').click();
  await expect(sofa).toBeInViewport({ ratio: 1 });

  // A finger, also on the chat, which scrolls the other way.
  await swipe(page, 40, 300, 660);
  await expect(button(page, '退出清屏')).toBeInViewport({ ratio: 1 });
  await swipe(page, 300, 40, 400);
  await expect(sofa).toBeInViewport({ ratio: 1 });

  // A browser scrolls whatever gets the focus into view, so a button that could be reached on the
  // hidden page would pull that page in.
  for (let stop = 0; stop < 25; stop++) await page.keyboard.press('Tab');
  await expect(page.getByText('退出清屏')).not.toBeInViewport();
});

test('the drawer leads to another room, which ends', async ({ phone, sandbox }) => {
  const { page } = phone;
  await phone.login(customer);
  await enter(phone);
  const title = page.getByText('在线咨询师');
  const other = button(page, /从生辰看事业节奏/);

  await button(page, '更多直播').click();
  await expect(other).toBeAttached();
  await expect(button(page, /聊聊你最近放不下的那件事/)).toHaveCount(0);
  // The drawer is closed in three ways: by mouse, by finger and by the phone's back key. None of
  // them may move the pages behind it or bring up a question about leaving.
  await drag(page, 60, 340);
  await expect(title).toHaveCount(0);
  await expect(button(page, '更多直播'), 'the pages stay').toBeInViewport({ ratio: 1 });
  await button(page, '更多直播').click();
  // In view and not just attached: the finger must not come down while the drawer is still sliding
  // in.
  await expect(other).toBeInViewport();
  await swipe(page, 210, 360, 200);
  await expect(title).toHaveCount(0);
  await button(page, '更多直播').click();
  await phone.back();
  await expect(title).toHaveCount(0);
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await button(page, '更多直播').click();
  // Entries that follow each other within four seconds count as one.
  await expect(async () => {
    // An entry that comes too early does nothing and leaves the drawer open, so it is tapped
    // again. If the drawer is gone the entry has started, and the loop just waits.
    if (await other.count()) await other.click({ timeout: 1000 });
    await expect(page.getByText('这一场是公开课')).toBeVisible({ timeout: 2000 });
  }).toPass();
  await see(page, '进入了直播间');
  await expect(button(page, '返回直播间'), 'no small window over the room').toHaveCount(0);

  // The counsellor of the second room ends it, so the page has to have changed rooms for the
  // notice to appear.
  await sandbox.kit('13800000023', 'endRoom');
  await see(page, '咨询已经结束啦');
  await see(page, '为你推荐');
  await button(page, '返回直播列表').click();
  await expect(page.getByTestId('live-rooms').getByRole('button')).toHaveCount(4);
  await expect(page.getByText('咨询已经结束啦')).toHaveCount(0);
});

test('a link runs through trial, coupon and paid time, and is charged once', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await phone.login(customer);
  await enter(phone);
  await button(page, '5 分钟免费连麦券').click();
  await see(page, /余额：\s*128\.50/);
  await choice(page, '连麦申请', /卡券/).click();
  await button(page, '确定').click();
  await choice(page, '连麦申请', '免费连麦').click();

  // The free half minute counts down, so this accepts 29 to 10 seconds left.
  await expect(timer(page)).toHaveText(/免费试麦 00:[12]\d/);
  await sandbox.skip(freeRoom, 30);
  await expect(timer(page)).toContainText('连麦券时长 00:');
  // Five minutes use up the coupon, and the 90 seconds after them are paid, so the timer starts
  // anew and shows one minute and some seconds.
  await sandbox.skip(freeRoom, 300 + 90);
  await expect(timer(page)).toContainText('咨询时长 01:');
  await button(page, '下麦').click();
  await button(page, '结束连麦').click();

  await see(page, '连麦咨询评价');
  await phone.back();
  await see(page, '空闲中，可连麦');
  await expect(page.getByText('分钟免费连麦券')).toHaveCount(0);
  const paid = 128.5 - Number((await sandbox.state(customer)).coins);
  // 90 seconds at six coins a minute are 9 coins. The bound of 12 leaves the taps not quite 30
  // seconds more, and a second charge would come to at least 18.
  expect(paid).toBeGreaterThanOrEqual(9);
  expect(paid).toBeLessThan(12);
  await phone.open('LumiCoinChangeDetail');
  // The same sum must be in the list exactly once, so the balance and the history agree.
  await expect(page.getByText(`-${paid.toFixed(2)}`)).toHaveCount(1);
});

test('when the coins run low a recharge saves the link; without one it ends', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  const coins = async () => Number((await sandbox.state(penniless)).coins);
  const banner = page.getByRole('alert').filter({ hasText: '后将自动下麦' });
  await phone.login(penniless);
  await enter(phone);
  await button(page, '公开连麦').click();
  await see(page, '余额需满足5分钟连麦消耗，还需充值30.00璐米币');
  await button(page, '立即连麦').click();
  await recharge(page);
  // 30 coins are the five minutes at six coins that a request asks for, and no more.
  expect(await coins()).toBe(30);
  // The sheet may or may not still be open after the recharge, and is opened again just when it is
  // gone.
  if (!(await button(page, '立即连麦').count())) await button(page, '公开连麦').click();
  await button(page, '立即连麦').click();
  await see(page, '免费试麦');

  // The free 30 seconds and 240 paid ones use 24 of the 30 coins. The six that are left last a
  // minute, so the warning counts down from there.
  await sandbox.skip(freeRoom, 30 + 240);
  await see(page, '璐米币余额不足提示');
  await expect(banner).toContainText(/5[0-7]s/);
  // Read in one go, because two separate looks could fall on both sides of a tick. There must be
  // exactly two countdowns, in the dialog and in the banner, with the same number.
  const counts = await page.evaluate(() => document.body.textContent?.match(/\d+s/g));
  expect(counts).toEqual([counts?.[0], counts?.[0]]);
  // Closes the dialog alone, so that the banner's own button can be reached.
  await phone.back();
  await banner.getByRole('button', { name: '立即充值' }).click();
  await recharge(page);
  await expect(banner).toHaveCount(0);
  await sandbox.skip(freeRoom, 90);
  // 240 and 90 paid seconds make 05:30. The first 30 coins would have ended at 05:00, so the link
  // lives on the recharge.
  await expect(timer(page)).toContainText(/咨询时长 0[56]:/);

  // An hour would cost 360 coins, more than there are, so the link ends by itself, and the balance
  // stops at zero instead of falling below it.
  await sandbox.skip(freeRoom, 3600);
  await see(page, '连麦咨询评价');
  expect(await coins()).toBe(0);
});

test('charts and cards of the guest reach the centre', async ({ phone, sandbox, anotherPhone }) => {
  const host = phone.page;
  await goLive(phone, sandbox);
  const guestPhone = await anotherPhone(customer);
  const guest = guestPhone.page;
  await enter(guestPhone, '青禾');
  await button(guest, '解惑沙发').click();
  await choice(guest, '连麦申请', '免费连麦').click();
  await button(host, /^接受/).click();
  await see(guest, '免费试麦');

  for (const [tool, image] of [
    ['星图', '星盘图'],
    ['生辰', '生辰图'],
  ] as const) {
    await button(guest, `问${tool}`).click();
    await guest.getByRole('checkbox').first().check();
    await button(guest, '确定').click();
    await choice(host, `用户向你发送${tool}档案`, '接收').click();
    // Changes the chart's type, so that the second opening below can show that the choice was
    // kept.
    if (tool === '星图') await button(host, '行运').click();
    await button(host, '退出清屏').click();
    await expect(picture(host, image)).toBeInViewport();

    // The same profiles once more get their picture again, and the chart keeps its type.
    await host.getByRole('log').getByText(`< ${tool} >`).click();
    if (tool === '星图') await see(host, '此刻行运');
    await button(host, '退出清屏').click();
    await expect(picture(host, image)).toBeInViewport();
    // Cleared at the end of each round, so the next picture cannot be mistaken for this one.
    await button(host, '关闭展示').click();
    await expect(picture(host, image)).toHaveCount(0);
  }

  await button(guest, '问卡牌').click();
  await see(guest, '左右滑动并根据你的直觉选择');
  for (const number of [64, 62, 63]) await pick(guest, number);
  await button(guest, '发送抽牌结果给咨询师').click();
  await choice(host, '用户向你发送卡牌', '接收').click();
  await expect(guest.getByText('左右滑动并根据你的直觉选择')).toHaveCount(0);
  // Anchored at both ends, so that a sentence with one of these words does not count as a place.
  const places = (page: Page) => page.getByText(/^(过去|现在|未来)$/).filter({ visible: true });
  for (const page of [host, guest]) await expect(places(page)).toHaveText(['过去', '现在', '未来']);

  await button(host, '关闭展示').click();
  // Starts to wait before the tap, since a chooser that opens earlier would be missed.
  const chooser = guest.waitForEvent('filechooser');
  await guestPhone.permission('photos', 'granted');
  await button(guest, '发图片').click();
  await (await chooser).setFiles({
    name: 'a.png',
    mimeType: 'image/png',
    buffer: await guest.screenshot(),
  });
  await choice(host, '用户向你发送了照片', '接收').click();
  for (const page of [host, guest])
    await expect(picture(page, '图片').locator('img')).toBeVisible();

  await button(host, '关闭展示').click();
  // The second of the three cards is unknown. It is left out, and the third keeps its own place
  // instead of moving up into the middle.
  await sandbox.say(customer, { data: ['1', '999', '3'] }, 'taluo');
  await choice(host, '用户向你发送卡牌', '接收').click();
  await expect(places(host)).toHaveText(['过去', '未来']);
  await expect(host.getByRole('dialog')).toHaveCount(0);
  // A profile whose nickname is an object and no text. The counsellor can still accept it, and
  // close what it opens.
  await sandbox.say(customer, { data: [{ id: 404, nickname: {} }] }, 'pan-xing');
  await choice(host, '档案', '接收').click();
  await button(host, '退出清屏').click();
  await button(host, '关闭展示').click();
  await expect(button(host, '展开麦位')).toHaveCount(0);
});

test('an anonymous guest queues, is called, and stays unknown', async ({
  phone,
  sandbox,
  anotherPhone,
}) => {
  const host = phone.page;
  const liveId = await goLive(phone, sandbox);
  const [guestPhone, watcherPhone] = await Promise.all([
    anotherPhone(customer),
    anotherPhone(listener),
  ]);
  const [guest, watcher] = [guestPhone.page, watcherPhone.page];
  await Promise.all([enter(guestPhone, '青禾'), enter(watcherPhone, '青禾')]);
  await sandbox.enter(third, liveId);
  // Somebody else takes the guest's seat first, so the customer has to queue.
  await sandbox.apply(third, liveId);
  await button(host, /^接受/).click();
  await see(guest, '公开连麦中');

  await button(guest, '匿名连麦').click();
  await button(guest, '立即1v1匿名连麦').click();
  await see(guest, '排麦成功，请关注麦序动态');
  // The seat becomes free, which makes the waiting customer the next one.
  await sandbox.kit(third, 'leaveSeat');

  await see(host, '下一位：');
  await see(host, '即将开始1v1匿名连麦');
  await button(host, '发起连麦').click();
  // Counts down from 30; anything down to 20 is accepted, as the page may be looked at a little
  // late.
  await see(host, /等待上麦（(30|2\d)）/);
  await see(watcher, '接通中...');
  await button(guest, /立即上麦/).click();
  await see(watcher, '1v1匿名连麦中');

  await sandbox.say(customer, '这句话只说给你听');
  await see(host, '这句话只说给你听');
  // Comes after the private words, so once the watcher has it, their absence means that they were
  // held back and are not just late.
  await sandbox.say(third, '我在等你们');
  await see(watcher, '我在等你们');
  await expect(watcher.getByText('这句话只说给你听')).toHaveCount(0);
  for (const page of [host, watcher]) {
    await button(page, /人 麦序/).click();
    await expect(page.getByRole('dialog')).toContainText('匿名用户1v1匿名连麦中');
    // She came in under her name, like every listener; nothing else may show it.
    const outsideChat = await page.getByRole('dialog').evaluate((queue) => {
      let screen = queue;
      // Climbs from the dialog to the nearest parent that also holds the chat. It relies on a chat
      // being on the page.
      while (!screen.querySelector('[role=log]')) screen = screen.parentElement!;
      // The chat is taken out of a copy, because the page itself is still in use by the app.
      const copy = screen.cloneNode(true) as Element;
      copy.querySelector('[role=log]')?.remove();
      return copy.innerHTML;
    });
    // Shows that the copy still holds the room, since an empty one would pass the next check for
    // nothing.
    expect(outsideChat).toContain('青禾');
    // Searches the markup and not just the text, so a name in an attribute is found, also in its
    // percent-encoded form as in a picture's address. The characters before it tell in a failure
    // where it stood.
    expect(
      outsideChat.match(new RegExp(`.{0,80}(小满|${encodeURI('小满')})`))?.[0],
    ).toBeUndefined();
  }
});
