/*
 * Journeys through the daily check-in: the countdown, its prizes, the calendar, the shared poster,
 * and the links that lead on to a reading. Most of them go through `breathe`, which logs in, takes
 * over the page's one-second intervals, and only then opens the check-in, so that the test decides
 * when a second passes. Where a tap is to finish the countdown, `settled` comes first. Results are
 * read from the page, from the sandbox's state and requests, and from the log of opened pages.
 */
import type { ElementHandle, Page } from '@playwright/test';
import { button, toast } from './finding';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';
import { logOut } from './logOut';
import type { Phone } from './phone';
import { failures } from './sandbox';
import { reloadAndTapAd } from './splashAd';

const customer = '13800000001';
const newcomer = '13800000002';
const SIGN = '/daily/sign';

/**
 * Matches at whatever second the countdown stands, so one locator serves for reading it, tapping
 * it and finding it gone.
 */
const countdown = (page: Page) => page.getByText(/^深呼吸 \d 秒后即可完成打卡$/);
/** Sooner, a tap counts as the second half of the double tap that opened the page. */
async function settled(page: Page) {
  await countdown(page).waitFor();
  await page.waitForTimeout(500);
  return countdown(page);
}
const rings = (page: Page) => page.locator('[data-lottie] svg');

async function goHome(phone: Phone, number: string) {
  await phone.login(number);
  await expect(button(phone.page, '签到')).toBeVisible();
}

/** The countdown stands still until the journey ticks it: on a slow machine it outruns the record. */
async function holdTicks(page: Page) {
  // Has to run before the check-in page opens, because an interval that has already been started
  // is not caught. A reload brings the browser's own functions back.
  await page.evaluate(() => {
    const ticking = new Map<unknown, () => void>();
    const start = window.setInterval;
    window.setInterval = ((work: () => void, ms: number) => {
      // Just the intervals of exactly one second are held; others go on as usual.
      if (ms !== 1000) return start(work, ms);
      // A real interval that does nothing supplies the id, so the page can keep and clear it like
      // any other.
      const id = start(() => {}, ms);
      ticking.set(id, work);
      return id;
    }) as typeof setInterval;
    const clear = window.clearInterval;
    window.clearInterval = (id) => {
      // Once cleared, an interval gets no more ticks. The journey that leaves at 3 depends on
      // this.
      ticking.delete(id);
      clear(id as number);
    };
    addEventListener('tick', () => {
      // Runs over a copy, because the work may clear its own interval or start a new one. A Map
      // would also visit entries added during the loop.
      for (const work of [...ticking.values()]) work();
    });
  });
  return async (times: number) => {
    // The event bubbles from the body to the window, where the listener sits. Sent one at a time,
    // so that the page can take in one second before the next.
    for (let tick = 0; tick < times; tick += 1) await page.dispatchEvent('body', 'tick');
  };
}

/** Opens the page, and waits for the record: the heart then shows its count. */
async function breathe(phone: Phone, number: string, params?: object) {
  await goHome(phone, number);
  const tick = await holdTicks(phone.page);
  await phone.open('MindfulnessCheckIn', params);
  await expect(button(phone.page, '点赞')).toHaveText(/\d/);
  return tick;
}

/**
 * The inner address has a query of its own. Unencoded, its `&needProfilesNum` would be read as a
 * parameter of the outer link.
 */
const readingLink = (needProfilesNum: number) =>
  `cglumiAction://jump?url=${encodeURIComponent(
    `index?routeName=TarotSession&masterId=5&needProfilesNum=${needProfilesNum}`,
  )}`;
const follow = (phone: Phone, url: string) => phone.emit('splashAdNavigation', { url });

/** The pages that were opened last, as the log has them. */
const expectStack = (phone: Phone, ...pages: string[]) =>
  expect
    .poll(async () =>
      JSON.stringify(await phone.log())
        .match(/TabNavigator(,\w+)*/g)
        ?.at(-1),
    )
    .toBe(['TabNavigator', ...pages].join());

test('the third day brings its prizes once, and the calendar shows the way to the seventh', async ({
  phone,
  page,
  sandbox,
}) => {
  // The text 'false' is truthy in JavaScript, yet the countdown has to start.
  const tick = await breathe(phone, customer, { isSignedInToday: 'false' });
  await expect(countdown(page)).toHaveText('深呼吸 5 秒后即可完成打卡');
  await expect(button(page, '返回')).toBeHidden();
  const firstFrame = await rings(page).innerHTML();
  // The picture goes on moving although the countdown is held.
  await expect.poll(() => rings(page).innerHTML()).not.toBe(firstFrame);

  await tick(5);
  await expect(countdown(page)).toHaveText('深呼吸 0 秒后即可完成打卡');
  // Five ticks bring 5 down to 0, and still nothing has been sent. The sixth one checks in.
  expect(await sandbox.requests(SIGN)).toHaveLength(0);
  await tick(1);
  await expect(page.getByText('您已获得奖励')).toBeVisible();
  await expect(button(page, '去使用')).toHaveCount(2);
  await button(page, '我知道了').click();
  // Three of seven days are done, which leaves 4.
  await expect(page.getByText('再打卡 4 天可领取大礼包！')).toBeVisible();
  // Kept for the comparison further down: opening the page again the same day must not give the
  // prizes twice.
  const { rights } = await sandbox.state(customer);
  expect(rights).toContainEqual({ masterInfoId: 117, rightType: 1, rightNum: 4 });

  await expect(page.getByText('连签7天')).toBeVisible();
  await button(page, '第7天，有奖励').click();
  await expect(page.getByText('完成打卡得随机奖励')).toBeVisible();
  // The back key closes the hint about the seventh day first, and the page stays.
  await phone.back();
  await expect(page.getByText('完成打卡得随机奖励')).toBeHidden();
  await button(page, '规则说明').click();
  await expect(page.frameLocator('iframe').getByText('怎样打卡')).toBeVisible();
  await phone.back();
  await button(page, '明天提醒我').click();
  await expectStack(phone, 'MindfulnessCheckIn', 'NotifySetting');
  await page.getByRole('switch', { name: '打卡提醒' }).click();
  await expect(page.getByRole('switch', { name: '打卡提醒' })).toBeChecked();
  await phone.back();
  await expect(page.getByText('明天提醒我')).toHaveCount(0);
  // The calendar is still open, and does not hold the key.
  await expect(page.getByText('连续打卡奖励')).toBeVisible();
  // The wait is set up before going back, otherwise a quick reply could be missed. The home page
  // asks for the record again on return, which the next check needs.
  await Promise.all([page.waitForResponse('**/daily/sign/record*'), phone.back()]);

  await expect(page.getByText('签到', { exact: true })).toHaveCount(0);
  await button(page, '我的').click();
  await page.getByText('已签到').click();
  await expect(page.getByText('再打卡 4 天可领取大礼包！')).toBeVisible();
  await expect(page.getByText('您已获得奖励')).toBeHidden();
  expect(await sandbox.state(customer)).toMatchObject({ rights });

  await button(page, '第3天，已领奖').click();
  // A prize that has been collected can still be used from the calendar.
  await button(page, '去使用').last().click();
  await expectStack(phone, 'MindfulnessCheckIn', 'TarotSession');
});

test('the thought is liked and shared as a poster, and a question is asked', async ({
  phone,
  page,
  sandbox,
}) => {
  await breathe(phone, customer, { isSignedInToday: true });
  await button(page, '收起日历').click();
  const likes = Number(await button(page, '点赞').textContent());
  await button(page, '点赞').click();
  await expect(button(page, '取消点赞')).toHaveText(String(likes + 1));
  // The heart may turn before the server has noted the like, hence the poll.
  await expect.poll(async () => (await sandbox.state(customer)).likedThoughts).toHaveLength(1);

  // The Swedish locale writes dates as 2026-03-07. Cut to 03-07 and given a slash, that is 03/07,
  // taken by the page's own clock and time zone.
  const today = await page.evaluate(() => new Date().toLocaleDateString('sv').slice(5));
  await expect(page.getByText(today.replace('-', '/'), { exact: true })).toBeAttached();
  await button(page, '分享').click();
  const poster = page.locator('img[src^="blob:"]').first();
  await expect(poster).toBeAttached({ timeout: 45_000 });
  // The sky of its background, and the white of its footer.
  const [sky, footer] = await poster.evaluate(async (image: HTMLImageElement) => {
    await image.decode();
    const canvas = new OffscreenCanvas(375, 630).getContext('2d')!;
    canvas.drawImage(image, 0, 0, 375, 630);
    return [205, 625].map((y) => canvas.getImageData(187, y, 1, 1).data[2]!);
  });
  expect(sky).toBeGreaterThan(90);
  expect(sky).toBeLessThan(200);
  expect(footer).toBe(255);
  await phone.back();

  // Looked at and pressed in one moment: the bar turns every three seconds.
  const question = '事业的下一步怎么走？';
  // Runs inside the page, so the text and the click belong to the same moment. A check from the
  // test followed by a click could meet the next question.
  await page.waitForFunction(
    ([ask, text]) => {
      if (!ask.parentElement?.textContent?.startsWith(`${text}去问询`)) return false;
      ask.click();
      return true;
    },
    [(await button(page, '去问询').elementHandle())!, question] as [
      ElementHandle<HTMLElement>,
      string,
    ],
  );
  await expectStack(phone, 'MindfulnessCheckIn', 'TarotSession');
  await expect(button(page, '去问询')).toBeHidden();
  await expect(page.getByText(question).filter({ visible: true }).first()).toBeVisible();
});

test('a check-in from 我的 is known there at once, and its prize for two leads through the chooser', async ({
  phone,
  page,
  sandbox,
}) => {
  // Days are counted by the calendar of Shanghai, whatever zone the machine runs in.
  const inShanghai = (daysAgo: number) =>
    new Date(Date.now() - daysAgo * 86_400_000).toLocaleDateString('sv', {
      timeZone: 'Asia/Shanghai',
    });
  // Six days in a row up to yesterday, so that today's check-in is the seventh.
  const checkInDates = [6, 5, 4, 3, 2, 1].map(inShanghai);
  await sandbox.setState({ phone: customer, checkInDates, pair: [] });
  await goHome(phone, customer);
  await button(page, '我的').click();
  // The returned function is not used: without ticks the countdown cannot end by itself, and it is
  // the tap that checks in.
  await holdTicks(page);
  await expect(page.getByText('我的服务')).toBeVisible();
  await button(page, '签到').filter({ hasText: '签到' }).click();
  await expect(button(page, '点赞')).toHaveText(/\d/);
  await expect(page.getByRole('heading', { name: /，/ })).toBeVisible();
  await (await settled(page)).click();
  await expect(button(page, '去使用')).toHaveCount(4);
  // The first step back closes the prizes and uncovers the big pack, the second leaves the page.
  await phone.back();
  await expect(page.getByText('您已获得奖励')).toBeHidden();
  await expect(page.getByText('恭喜解锁大礼包！')).toBeVisible();
  await phone.back();

  await page.getByText('已签到').click();
  await button(page, '第7天，已领奖').click();
  await button(page, '去使用').nth(1).click();
  // With an empty pair, a prize that needs two profiles goes to the chooser first.
  await expectStack(phone, 'MindfulnessCheckIn', 'ArchiveManage');
  await expect(rings(page)).toBeAttached();
  // Compares the picture before and after ten frames. Under another page it has to stand still,
  // and move again once that page is gone.
  const movesUnseen = () =>
    rings(page).evaluate(async (picture) => {
      const before = picture.innerHTML;
      for (let frame = 0; frame < 10; frame += 1) await new Promise(requestAnimationFrame);
      return picture.innerHTML !== before;
    });
  await expect.poll(movesUnseen).toBe(false);
  await phone.back();
  await expect.poll(movesUnseen).toBe(true);
});

test('a tap checks a newcomer in, also without the animation', async ({ phone, page, sandbox }) => {
  // Blocked before the page opens. Without this file no picture is drawn, and the tap has to work
  // regardless.
  await page.route('**/mindfulness/theme.json', (route) => route.abort());
  await breathe(phone, newcomer);
  await button(page, '点赞').click();
  await expect(countdown(page)).toBeVisible();

  // Two quick taps must send one request, which is counted below.
  await (await settled(page)).dblclick();
  await expect(page.getByText('打卡成功')).toBeVisible();
  // The first prize comes on the third day, and one day is done: 2 to go.
  await expect(page.getByText('再打卡 2 天可领取奖励！')).toBeAttached();
  await expect(rings(page)).toHaveCount(0);
  expect(await sandbox.requests(SIGN)).toHaveLength(1);
});

test('a check-in that overtakes the record shows in the calendar', async ({ phone, page }) => {
  await goHome(phone, customer);
  // Held back after the home page is up and before the check-in opens, so that the tap is faster
  // than the record.
  const release = await holdBack(page, /daily\/sign\/record/);
  await phone.open('MindfulnessCheckIn');
  await (await settled(page)).click();
  await expect(button(page, '第3天，已领奖')).toBeVisible();

  // The late record must not turn today back into an open day. The calendar is closed and opened
  // again to see that it has kept it.
  await release();
  for (const name of ['收起日历', '打卡日历']) await button(page, name).click();
  await expect(button(page, '第3天，已领奖')).toBeVisible();
});

test('leaving at 3 checks nobody in, and the next user sees a streak of their own', async ({
  phone,
  page,
  sandbox,
}) => {
  const tick = await breathe(phone, customer);
  await tick(2);
  await expect(countdown(page)).toHaveText('深呼吸 3 秒后即可完成打卡');
  await phone.back();
  await expect(countdown(page)).toHaveCount(0);
  // More ticks than the rest of the countdown needs, so one that outlived its page would check in
  // and show up in the count of requests below.
  await tick(6);

  await breathe(phone, newcomer);
  expect(await sandbox.requests(SIGN)).toHaveLength(0);
  await (await settled(page)).click();
  // One day done for the newcomer; the customer's two earlier ones must not appear.
  await expect(page.getByRole('button', { name: /^第\d天，已/ })).toHaveCount(1);
  await phone.back();
  await expect(page.getByText('签到', { exact: true })).toHaveCount(0);

  // Without a new start: what the home tab knew of the newcomer would skip the countdown.
  await logOut(page);
  for (const name of ['一键登录', '同意并继续', '签到']) await button(page, name).click();
  await expect(button(page, '点赞')).toHaveText(/\d/);
  await (await settled(page)).click();
  await expect(page.getByRole('button', { name: /^第\d天，已/ })).toHaveCount(3);
});

// One test for each kind of failure the sandbox knows. If the server gives a message of its own
// the toast shows that, otherwise the general one about the network.
for (const [what, failure] of Object.entries(failures)) {
  test(`a check-in that ${what} is no success, and the calendar tries again`, async ({
    phone,
    page,
    sandbox,
  }) => {
    // Fails once, so the second attempt goes through.
    await sandbox.answer({ path: SIGN, ...failure, times: 1 });
    await breathe(phone, customer);
    await (await settled(page)).click();
    await toast(page, 'errorMsg' in failure ? failure.errorMsg : '网络请求失败，请稍后再试。');
    const days = page.getByRole('dialog').getByText(/^(今天|\d)$/);
    // Two days are done; the third is today's, and its prize still ahead.
    await expect(days).toHaveText(['1', '2', '今天', '4', '5', '6', '7']);
    await expect(button(page, '第3天，有奖励')).toBeVisible();

    // Opening the calendar again is what sends the check-in anew.
    for (const name of ['收起日历', '打卡日历']) await button(page, name).click();
    await expect(page.getByText('您已获得奖励')).toBeVisible();
    await expect(button(page, '第3天，已领奖')).toBeAttached();
  });
}

test('the chart banner leads a newcomer through the editor, which back then skips', async ({
  phone,
  page,
}) => {
  await goHome(phone, newcomer);
  await button(page, '我的').click();
  // Sent straight to the element, without waiting for it to be in view or at rest.
  await button(page, '推荐 2').first().dispatchEvent('click');
  await page.getByRole('textbox', { name: '昵称' }).fill('阿禾');
  await page.getByRole('checkbox', { name: '男' }).click();
  await page.getByRole('button', { name: '出生日期' }).click();
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click();
  await page.getByRole('button', { name: '出生地点' }).click();
  for (const name of ['浙江省', '杭州市', '西湖区'])
    await page.getByRole('button', { name }).click();
  // The place sheet has to be gone first, so that 确定 below is the editor's own.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await button(page, '确定').click();
  await expect(page.getByText('保存成功')).toBeVisible();
  // The editor is not in the stack, so going back from the reading skips it.
  await expectStack(phone, 'TarotSession');
});

test("a link that starts the application waits for its owner's profiles", async ({
  phone,
  page,
  sandbox,
}) => {
  const pic = '/pictures/splash/看见自己.svg';
  await sandbox.setWorld({ splashAd: { adId: 2, pic, jumpUrl: readingLink(1) } });
  await sandbox.setState({ phone: customer, pair: [] });
  await goHome(phone, customer);
  // The picture has to be stored on the phone before the reload, since the advertisement is tapped
  // right at the start.
  await expect
    .poll(() => page.evaluate(() => localStorage.getItem('a/store/splashAd')))
    .toContain('data:image');

  // The profiles arrive late on purpose. A link that did not wait would find none and go to the
  // chooser instead of the reading.
  await sandbox.answer({ path: '/astrolabe/profile/default', delay: 1500 });
  await phone.answer('updateCheck', undefined, { delay: 60_000 });
  await reloadAndTapAd(page);
  await expectStack(phone, 'TarotSession');

  // The same owner has one profile but not two, so this link ends at the chooser, opened above the
  // reading.
  await follow(phone, readingLink(2));
  await expectStack(phone, 'TarotSession', 'ArchiveManage');
});
