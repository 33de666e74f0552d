/*
 * Tries the fortune on the home tab and the drawer with its details, which opens by a pull, a tap,
 * a choice of period or a first profile. The drawer and the feed share one page, so `expectOpen`
 * and `expectClosed` tell them apart by the way back and by the place of the tab bar. Most loads
 * go through `loadedBy`, which ties an action to its reply and to the score on the screen, and
 * returns both the fortune and the query that asked for it. The other journeys disturb this with
 * held replies, moved clocks, dropped answers and taps at awkward moments.
 */
import type { Page } from '@playwright/test';
import type { FateIndex, LuckyQuery } from '../src/api/luck';
import { button } from './finding';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';
import type { Phone } from './phone';

const customer = '13800000001';
const newcomer = '13800000002';
const LUCKY = '/lucky/getLucky';

const score = (page: Page) => page.getByTestId('fortune-score');
const covers = (page: Page) => button(page, '限时免费解锁');
/**
 * The strip starts with 101 chips, today at index 50, so yesterday is 49. Once it has grown by 20
 * at the front, today is at 70 and `dayChip` would hit the wrong day.
 */
const chips = (page: Page) => page.getByTestId('date-strip').getByRole('button');
/** The chip so many days from today, while the strip has not grown. */
const dayChip = (page: Page, offset: number) => chips(page).nth(50 + offset);

const expectOpen = async (page: Page) => {
  await expect(button(page, '回到首页')).toBeVisible();
  // The tab bar stays in the page while the drawer is open and only leaves the screen, so it is
  // the viewport that has to be asked.
  await expect(button(page, '我的')).not.toBeInViewport();
};
const expectClosed = async (page: Page) => {
  await expect(button(page, '回到首页')).toHaveCount(0);
  // Nearly the whole button has to be back, which a bar that is still sliding in does not fulfil.
  await expect(button(page, '我的')).toBeInViewport({ ratio: 0.9 });
};

async function goHome(phone: Phone) {
  await phone.login(customer);
  // Two digits mean that the fortune has come; until then the score reads `--`.
  await expect(score(phone.page)).toHaveText(/^\d\d$/);
}

async function openDrawer(page: Page) {
  // The click below goes to a fixed point and would not wait for anything, so the drawer's entry
  // has to be there first.
  await expect(button(page, '查看指数详情')).toBeVisible();
  await page.mouse.click(180, 130);
  await expectOpen(page);
}

/** Does something that loads a fortune, and waits until its score shows. */
async function loadedBy(page: Page, action: () => Promise<unknown>) {
  // The wait starts before the action, or a quick reply would be missed. The pattern has to match
  // the address to its end, so the poster's `getLuckyImageV2` does not count as a fortune.
  const [reply] = await Promise.all([page.waitForResponse(`**${LUCKY}`), action()]);
  const { content } = (await reply.json()) as { content: FateIndex };
  await expect(score(page)).toHaveText(String(content.score));
  return { ...content, query: reply.request().postDataJSON() as LuckyQuery };
}

/** Something to drag with: it goes down at a height, moves to others, and is lifted. */
async function pointer(page: Page, kind: 'finger' | 'mouse') {
  const x = 100;
  // Fingers are sent through Chromium's own protocol, because a drag has to be held between its
  // moves. Both kinds return the same three steps, so one journey serves for either.
  const screen = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    screen.send('Input.dispatchTouchEvent', { type, touchPoints: y ? [{ x, y }] : [] });
  if (kind === 'finger')
    return {
      down: (y: number) => touch('touchStart', y),
      move: (y: number) => touch('touchMove', y),
      up: () => touch('touchEnd'),
    };
  return {
    down: (y: number) => page.mouse.move(x, y).then(() => page.mouse.down()),
    // Four steps give the page moves on the way, as from a hand, instead of one jump.
    move: (y: number) => page.mouse.move(x, y, { steps: 4 }),
    up: () => page.mouse.up(),
  };
}

const offsetOf = (page: Page) => page.getByTestId('home-feed').evaluate((feed) => feed.scrollTop);

// The feed at rest is scrolled down by this much, and differs by system. What lies above is what a
// pull brings into sight.
for (const [os, rest] of [
  ['android', 380],
  ['ios', 180],
] as const) {
  for (const kind of ['finger', 'mouse'] as const) {
    test(`a ${kind} pulls the drawer open on ${os}`, async ({ open, page }) => {
      // Opened by hand instead of through `phone`, because the address has to name the system.
      await goHome(await open(`?os=${os}`));
      const hand = await pointer(page, kind);
      await expect(page.getByText('下拉查看详情')).toBeVisible();
      expect(await offsetOf(page)).toBe(rest);

      // From one of the entries, which a drag must not open.
      await hand.down(350);
      // From 350 to 420 is a pull of 70, too short to open: the feed has to spring back.
      await hand.move(380);
      await hand.move(420);
      await expect(page.getByText('继续下拉')).toBeVisible();
      await hand.up();
      await expect(page.getByText('下拉查看详情')).toBeVisible();
      await expect.poll(() => offsetOf(page)).toBe(rest);
      await expectClosed(page);

      await hand.down(350);
      await hand.move(380);
      // Now the pull is 370 long. The text changes before the release, so it tells a person what
      // letting go will do.
      await hand.move(720);
      await expect(page.getByText('松手进入指数详情')).toBeVisible();
      await hand.up();
      await expectOpen(page);

      await button(page, '回到首页').click();
      await expectClosed(page);
      await expect(page.getByText('下拉查看详情')).toBeVisible();
      expect(await offsetOf(page)).toBe(rest);
    });
  }
}

test('the wheel and a swing come to rest and open nothing', async ({ phone, page }) => {
  await goHome(phone);
  // Until the favourites are drawn, in an idle moment, there is little to scroll.
  await expect(page.getByText('进入房间')).toHaveCount(5);
  await page.mouse.move(180, 400);
  await page.mouse.wheel(0, 150);
  // 380 at rest and 150 from the wheel make 530, which is left alone. Only what ends above the
  // rest, as the next two moves do, is brought back to 380.
  await expect.poll(() => offsetOf(page)).toBe(530);
  await page.mouse.wheel(0, -2000);
  await expect.poll(() => offsetOf(page)).toBe(380);
  await page.getByTestId('home-feed').evaluate((feed) => feed.scroll(0, 0));
  await expect.poll(() => offsetOf(page)).toBe(380);
  await expectClosed(page);
});

test('days, weeks and months have their own fortunes', async ({ phone, page }) => {
  await goHome(phone);
  const week = await loadedBy(page, () => button(page, '周运').click());
  await expectOpen(page);
  const next = await loadedBy(page, () => button(page, '下周').click());
  // The two queries lie 604,800,000 milliseconds apart, one week.
  expect(Date.parse(next.query.date) - Date.parse(week.query.date)).toBe(7 * 86_400_000);
  await expect(page.getByText('塔罗抽牌解惑')).toHaveCount(0);

  // Closing the drawer also leaves the weeks: the home tab loads the fortune of the day again,
  // which is the query of type 1.
  const today = await loadedBy(page, () => page.keyboard.press('Escape'));
  expect(today.query.type).toBe(1);
  await expectClosed(page);
  await expect(page.getByText('下拉查看详情')).toBeVisible();

  await openDrawer(page);
  await expect(button(page, '日运')).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByText('塔罗抽牌解惑')).toBeVisible();
  const later = await loadedBy(page, () => dayChip(page, 3).click());
  expect(later.todaySummarize).not.toBe(today.todaySummarize);
});

test('a mouse moves the strip, which grows back to the birth day', async ({
  phone,
  page,
  sandbox,
}) => {
  const { profiles } = (await sandbox.state(customer)) as { profiles: object[] };
  // Seventy days back lies beyond the 50 that the strip shows at first, so it has to grow: 70
  // before, today and 50 after make 121.
  const born = new Date(Date.now() - 70 * 86_400_000);
  // The Swedish format writes year, month and day with hyphens, and the time zone keeps the day
  // right on a machine elsewhere.
  const birthdayStr = born.toLocaleDateString('sv', { timeZone: 'Asia/Shanghai' });
  await sandbox.setState({ phone: customer, profiles: [{ ...profiles[0], birthdayStr }] });
  await goHome(phone);
  await openDrawer(page);
  await expect(chips(page)).toHaveCount(101);

  await button(page, '今').hover();
  const { y } = (await button(page, '今').boundingBox())!;
  // One drag may not reach the front, so it is repeated without a pause until the strip has grown.
  await expect(async () => {
    await page.mouse.move(20, y + 10);
    await page.mouse.down();
    await page.mouse.move(360, y + 10, { steps: 3 });
    await page.mouse.up();
    expect(await chips(page).count()).toBe(121);
  }).toPass({ intervals: [0] });
  // The new chips go in before the old ones, and the strip must not jump to them.
  await expect(chips(page).first()).not.toBeInViewport();
  // Each drag ended with the mouse lifted over the strip, and none of them may count as a tap on a
  // day.
  expect(await sandbox.requests(LUCKY)).toHaveLength(1);
  const { query } = await loadedBy(page, () => chips(page).first().click());
  expect(query.date).toBe(birthdayStr);
});

test('sending the poster lifts the covers, saving it does not', async ({
  phone,
  page,
  sandbox,
}) => {
  // Listened for from before the login, because the poster may be drawn long before the journey
  // gets to it.
  const drawn = page.waitForResponse(`**${LUCKY}ImageV2`);
  await goHome(phone);
  await phone.permission('photos', 'granted');
  await openDrawer(page);
  const { content: address } = await (await drawn).json();
  // The poster is read as text, so its name, date and score can be looked for between their tags.
  const poster = await (await page.request.get(address)).text();
  const date = new Date().toLocaleDateString('zh-CN', {
    dateStyle: 'long',
    timeZone: 'Asia/Shanghai',
  });
  for (const text of ['>小满<', date, `>${await score(page).innerText()}<`])
    expect(poster).toContain(text);
  await expect(button(page, '收起')).toHaveCount(0);

  await covers(page).first().click();
  await button(page, '分享指数').click();
  await expect(page.locator(`img[src$="${address}"]`)).toBeAttached();
  await Promise.all([page.waitForEvent('download'), button(page, '存到手机').click()]);
  // Saving has finished, as the download has begun, and it must not have been reported as a share.
  // Only sending lifts the covers.
  expect(await sandbox.requests('/lucky/share')).toEqual([]);
  await button(page, '微信').click();
  await button(page, '发送').click();
  await expect(page.getByText('限时免费解锁')).toHaveCount(0);
  await expect.poll(() => sandbox.requests('/lucky/share')).toHaveLength(1);

  // Without an advertisement the reload leads straight to the home tab. The covers must stay
  // lifted, so the page cannot have kept that in memory alone.
  await sandbox.setWorld({ splashAd: null });
  await loadedBy(page, () => page.reload());
  await expect(button(page, '跳过')).toHaveCount(0);
  await button(page, '周运').click();
  await expect(button(page, '收起')).toBeVisible();
  await expect(covers(page)).toHaveCount(0);
  await button(page, '收起').click();
  await expect(button(page, '展开')).toBeVisible();
});

test('another profile brings its own fortune, and its chart', async ({ phone, page }) => {
  await goHome(phone);
  await openDrawer(page);
  await button(page, '切换档案').click();
  await page.getByRole('checkbox', { name: /阿川/ }).click();
  const release = await holdBack(page, /getLucky$/, 1);
  // The reply is held so that the score can be seen empty in between: the old profile's number
  // must not stand beside the new name.
  const his = await loadedBy(page, async () => {
    await button(page, '确定').click();
    await expect(score(page)).toHaveText('--');
    await release();
  });
  expect(his.query.profileId).toBe(2);
  await expect(page.getByRole('heading', { name: '阿川' })).toBeVisible();
  await expectOpen(page);

  // Looks for the kind of chart and the second profile in the body of the request. The day leads
  // to `transit` and the month to `thirdProgressed`, both for the profile chosen in the drawer.
  const chartAsked = (starChartName: string) =>
    page.waitForRequest((request) => {
      const body = request.postData() ?? '';
      return (
        body.includes(`"starChartName":"${starChartName}"`) && body.includes('"profilesIds":[2]')
      );
    });
  await Promise.all([chartAsked('transit'), button(page, '查看星图').click()]);
  await expect(page.getByText('此刻行运')).toBeVisible();
  await expectClosed(page);

  await button(page, '首页').click();
  await loadedBy(page, () => button(page, '月运').click());
  await Promise.all([chartAsked('thirdProgressed'), button(page, '查看星图').click()]);
  await expectClosed(page);
});

test('a first profile opens the drawer by itself', async ({ phone, page }) => {
  await phone.login(newcomer);
  const link = page.getByText('填写档案查看');
  await expect(link).toBeVisible();
  await expect(page.getByText('下拉查看详情')).toHaveCount(0);
  // Clicks near the start of the text, at 20 by 10 from its corner, rather than in its middle.
  const { x, y } = (await link.boundingBox())!;
  await page.mouse.click(x + 20, y + 10);

  await page.getByRole('textbox', { name: '昵称' }).fill('阿洛');
  await page.getByRole('checkbox', { name: '男' }).click();
  await page.getByRole('button', { name: '出生地点' }).click();
  for (const name of ['浙江省', '杭州市', '西湖区']) await button(page, name).click();
  await expect(page.getByRole('button', { name: '出生地点' })).toContainText('西湖区');
  await loadedBy(page, () => button(page, '确定').click());
  await expectOpen(page);
  await expect(button(page, '今')).toBeInViewport();
});

test('a tap before the profiles have come asks for none', async ({ phone, page, sandbox }) => {
  await sandbox.answer({ path: '/astrolabe/profilesList', delay: 2500 });
  // Whose fortune it is does not depend on who is chosen for charts.
  await sandbox.answer({ path: '/astrolabe/profile/default', delay: 60_000 });
  await phone.login(customer);
  await button(page, '周运').click();
  // Counted once, at this very moment. An expectation would try again until the invitation had
  // gone, and so hide that it had been shown.
  expect(await page.getByText('填写档案查看').count()).toBe(0);
  await expectOpen(page);
  await expect(button(page, '本周')).toBeVisible();
});

test('the music stays on, and the check-in knows the streak', async ({ phone, page, sandbox }) => {
  await goHome(phone);
  const music = page.getByRole('switch', { name: '背景音乐' });
  await music.click();
  await expect.poll(() => sandbox.state(customer)).toMatchObject({ noticeState: 1 });
  await button(page, '我的').click();
  // Coming back loads the home tab anew. The check has to wait for that reply, since it could
  // switch the music off again.
  await Promise.all([page.waitForResponse('**/queryHomePageV2'), button(page, '首页').click()]);
  await expect(music).toBeChecked();
  expect(await offsetOf(page)).toBe(380);

  await button(page, '签到').click();
  await expect(page.getByText(/^深呼吸 \d 秒后即可完成打卡$/)).toBeVisible();
});

test('who comes back on the next day finds the fortune of that day', async ({ phone, page }) => {
  // The clock has to be in the page's hands before the fortune loads, so that the jump of a day is
  // felt by whatever the page started since.
  await page.clock.install();
  const yesterday = await loadedBy(page, () => phone.login(customer));
  await page.clock.fastForward('24:00:00');
  await button(page, '我的').click();
  const today = await loadedBy(page, () => button(page, '首页').click());
  expect(Date.parse(today.query.date) - Date.parse(yesterday.query.date)).toBe(86_400_000);
});

test('a slow yesterday does not replace tomorrow', async ({ phone, page, sandbox }) => {
  await goHome(phone);
  await openDrawer(page);
  // Yesterday's fortune gets a score of its own, 1, so that it would be recognised if it won over
  // tomorrow's.
  await sandbox.answer({ path: LUCKY, content: { score: 1 }, times: 1 });
  const release = await holdBack(page, /getLucky$/, 1);
  await dayChip(page, -1).click();
  // The first request was today's, the second is yesterday's. It has to reach the server before
  // tomorrow is tapped, or tomorrow would take the prepared answer and the hold.
  await expect.poll(() => sandbox.requests(LUCKY)).toHaveLength(2);
  const tomorrow = await loadedBy(page, () => dayChip(page, 1).click());
  await release();
  await button(page, '回到首页').click();
  await expectClosed(page);
  await expect(score(page)).toHaveText(String(tomorrow.score));
});

test('a fortune that never comes is given up after three retries', async ({
  phone,
  page,
  sandbox,
}) => {
  await sandbox.answer({ path: LUCKY, drop: true });
  await phone.login(customer);
  const toast = page.getByText('您的网络不佳，运势数据获取失败，建议您切换网络后重试');
  // The toast comes only after the retries have been used up, so it needs far longer than an
  // ordinary wait.
  await toast.waitFor({ timeout: 40_000 });
  await expect(score(page)).toHaveText('--');
});

test('another tab under the open drawer arrives with the tab bar', async ({ phone, page }) => {
  await goHome(phone);
  await openDrawer(page);
  await phone.open('Setting');
  await phone.open('TabNavigator', { screen: 'Mine' });
  await expect(button(page, '我的')).toHaveAttribute('aria-selected', 'true');
  await expectClosed(page);
  // The drawer's own stay has ended before, and takes the new page's along no more.
  const reports = JSON.stringify(await phone.calls('RangersAppLogModule.onEventV3'));
  expect(reports).toContain('"page_exposure",{"page_name":"mine"');
  expect(reports).not.toContain('"page_close",{"page_name":"mine"');
  await button(page, '首页').click();
  await expect(page.getByText('下拉查看详情')).toBeVisible();
  await expectClosed(page);
});

test('a tab tapped while the drawer closes is the one that opens', async ({ phone, page }) => {
  await goHome(phone);
  await openDrawer(page);
  // Runs inside the page, because the second tap has to fall at a set moment of the closing, which
  // steps sent from outside could miss.
  await button(page, '回到首页').evaluate(async (bar: HTMLElement) => {
    bar.click();
    await new Promise((drawn) => setTimeout(drawn));
    // Before the closed drawer goes back to the day, and too late to be open again by then.
    const month = '[aria-label="月运"]:not([inert] *)';
    setTimeout(() => document.querySelector<HTMLElement>(month)!.click(), 200);
  });
  await expect(button(page, '本月')).toBeVisible();
  await expectOpen(page);
});

test('the drawer leads to the masters, the cards and a room', async ({ phone, page, sandbox }) => {
  // Unlocks the fortune for a day from now, so that no covers lie over the questions to be
  // pressed.
  await sandbox.setState({ phone: customer, fortuneUnlockedUntil: Date.now() + 86_400_000 });
  const { luckyInfo, moreImportant } = await loadedBy(page, () => phone.login(customer));
  await openDrawer(page);
  for (const { question, masterInfo } of [luckyInfo![0]!, moreImportant!]) {
    await button(page, question!).first().click();
    await expect(page.getByRole('heading', { name: masterInfo!.nickname })).toBeVisible();
    await expect(button(page, '回到首页')).toHaveCount(0);
    await phone.back();
    // Going back from a master returns to the drawer as it was left, so the second question can be
    // pressed without opening it again.
    await expectOpen(page);
  }

  await page.getByText('塔罗抽牌解惑').click();
  await expect(page.getByRole('tab', { name: '卡牌' })).toHaveAttribute('aria-selected', 'true');
  await expectClosed(page);

  await button(page, '首页').click();
  await openDrawer(page);
  await button(page, '在线提问').click();
  await expect(button(page, '我的')).toHaveCount(0);
  const reports = JSON.stringify(await phone.calls('RangersAppLogModule.onEventV3'));
  // The text is searched in all the reports at once, and the single press has to have left it
  // there twice.
  expect(reports.match(/首页下拉在线提问/g)).toHaveLength(2);
});
