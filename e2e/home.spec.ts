/*
 * Checks the home tab of a phone application in a browser: its cards and entries, the popups over
 * it, and what late, lost or repeated replies do to it. A test prepares the sandbox backend before
 * the login that brings up home, then acts on the page and compares what is shown with the
 * requests, logs and native calls recorded meanwhile. Popups are on unless a test turns them off
 * before its login. Where order matters, replies are held back or delayed, so that a tap falls
 * between a request and its answer.
 */
import type { Page } from '@playwright/test';
import { button, pressInWeb } from './finding';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';

const customer = '13800000001';
const newcomer = '13800000002';
const asker = '13800000013';
const counsellorId = '200004';

/**
 * The filter leaves out matches that are in the document but not visible, so a count of 0 means
 * that none is shown, not that none exists.
 */
const text = (page: Page, words: string | RegExp) =>
  page.getByText(words, { exact: true }).filter({ visible: true });
const roomCards = (page: Page) => page.getByTestId('hot-rooms').getByRole('button');
const guide = (page: Page) => page.getByText('子墨 邀请你连麦');
const entries = ['卡牌', '星图', '缘分', '真爱画像', '生辰', '聊愈'];

/** Away to another tab and back, which is a new focus. */
async function comeBack(page: Page) {
  await button(page, '我的').click();
  // Waits until the other tab is really selected; without it the second tap could come before home
  // has lost the focus, and there would be no return to notice.
  await expect(button(page, '我的')).toHaveAttribute('aria-selected', 'true');
  await button(page, '首页').click();
}

// A reload would begin with the advertisement.
test.beforeEach(({ sandbox }) => sandbox.setWorld({ homePopups: true, splashAd: null }));

test('a customer sees the score, the rooms, and an invitation that runs out', async ({
  phone,
  page,
}) => {
  await phone.login(customer);
  await expect(guide(page)).toBeVisible();
  for (const words of ['日运', '今', '快速提问', '心理测试', 'TA们的喜欢', '- 我是有底线的哦 -'])
    await expect(text(page, words)).toBeVisible();
  // Takes a score from 10 to 99, such as 87/100, and neither 0/100, 7/100 nor 100/100.
  await expect(page.getByText(/[1-9]\d\/100/).first()).toBeVisible();
  await expect(roomCards(page)).toHaveCount(5);
  await expect(button(page, '进入房间')).toHaveCount(5);
  // Nothing here closes the invitation, so it has to go by itself, within the time for which the
  // assertion retries. For the same reason it was looked for first, before the slower checks.
  await expect(guide(page)).toBeHidden();
});

test('every entry leads on', async ({ phone, page, sandbox }) => {
  await sandbox.setWorld({ homePopups: false });
  await phone.login(customer);
  for (const [name, tab, shown] of [
    ['卡牌', '探索', '初阶牌阵'],
    ['星图', '探索', '本命'],
    ['缘分', '探索', '整体解读'],
  ] as const) {
    await button(page, name).click();
    await expect(button(page, tab)).toHaveAttribute('aria-selected', 'true');
    await expect(text(page, shown).first()).toBeVisible();
    await button(page, '首页').click();
  }
  for (const [name, subTab] of [
    ['TA们的喜欢 更多', '1v1咨询'],
    ['热门直播 更多', '直播'],
  ] as const) {
    await button(page, name).click();
    await expect(page.getByRole('tab', { name: subTab, selected: true })).toBeVisible();
    await button(page, '首页').click();
  }
  for (const [name, route] of [
    ['真爱画像', 'LovePortraitIntroduce'],
    ['生辰', 'BirthdayCalendar'],
    ['聊愈', 'ChatCure'],
    ['快速提问', 'MasterQuickAskScreen'],
  ] as const) {
    await button(page, name).click();
    // The log is searched as one string. Each round looks for a route of its own, so an entry from
    // an earlier round cannot satisfy it.
    await expect.poll(async () => (await phone.log()).join()).toContain(`[[进入页面]] [${route}]`);
    await phone.back();
    await expect(button(page, '首页')).toBeVisible();
  }

  await button(page, '心理测试').click();
  await pressInWeb(page, '返回');
  await expect(button(page, '首页')).toBeVisible();
  const [opened] = await sandbox.requests('/exercise-tool/psychology/lumiTestHome');
  // The session in the address must be the one the backend keeps for this customer. If the page
  // was never asked for, opened is undefined and the match fails.
  const { evaluationSession } = await sandbox.state(customer);
  expect(opened?.query).toMatchObject({ firstCategoryId: '198', sid: evaluationSession });
});

test('two quick taps on an entry open its page once', async ({ phone, page, sandbox }) => {
  await sandbox.setWorld({ homePopups: false });
  await phone.login(customer);
  await expect(page.getByText(/[1-9]\d\/100/).first()).toBeVisible();
  // Both clicks happen in one synchronous call inside the page, before it can draw anything
  // between them. Two clicks from Playwright would be too far apart to show the case.
  await button(page, '生辰').evaluate((entry: HTMLElement) => {
    entry.click();
    entry.click();
  });
  await expect(button(page, '首页')).toBeHidden();
  // A single step back must uncover home; had the page been opened twice, its other copy would
  // still cover it.
  await phone.back();
  await expect(button(page, '首页')).toBeVisible();
});

test('a slow home record does not undo a tap on the music', async ({ phone, page, sandbox }) => {
  await sandbox.setWorld({ homePopups: false });
  await phone.login(customer);
  // The first record must have been taken in before the next one is held, or its own follow-up
  // request could be mistaken for that of the held one.
  await expect.poll(() => sandbox.requests('/card/back/selected')).toHaveLength(1);

  const records = () => sandbox.requests('/mini/queryHomePageV2');
  const { length } = await records();
  const release = await holdBack(page, /queryHomePageV2/);
  // By way of a tab that does not ask for the record itself.
  for (const name of ['探索', '首页']) await button(page, name).click();
  // By now the request has reached the backend, so the held reply belongs to a request made before
  // the tap on the music. With an earlier tap there might be no conflict to test.
  await expect.poll(records).toHaveLength(length + 1);
  const music = page.getByRole('switch', { name: '背景音乐' });
  await music.click();
  await expect(music).toBeChecked();
  await release();
  // The card back is asked for when the record has been taken in.
  await expect.poll(() => sandbox.requests('/card/back/selected')).toHaveLength(2);
  await expect(music).toBeChecked();
});

test('a mouse pushes the banners on without opening one', async ({ phone, page, sandbox }) => {
  await sandbox.setWorld({ homePopups: false });
  await phone.login(customer);
  const { y, height } = (await button(page, '推荐 1').boundingBox())!;
  await page.mouse.move(60, y + height / 2);
  await page.mouse.down();
  await page.mouse.move(300, y + height / 2, { steps: 8 });
  await page.mouse.up();
  // While it slides in, a copy stands for it.
  await expect(button(page, '推荐 3')).toBeInViewport({ ratio: 0.9 });
  await button(page, '推荐 3').click();
  await expect(page.frameLocator('iframe').getByText('这是什么')).toBeVisible();
  // Only the deliberate click may be reported. Had letting go of the mouse counted as a tap too,
  // there would be two matches.
  const reports = JSON.stringify(await phone.calls('RangersAppLogModule.onEventV3'));
  expect(reports.match(/home_click_banner/g)).toHaveLength(1);
});

test('a tap before the profiles have come waits for them', async ({ phone, page, sandbox }) => {
  await sandbox.answer({ path: '/astrolabe/profilesList', delay: 4000 });
  await phone.login(customer);
  await button(page, '生辰').click();
  await expect.poll(async () => (await phone.log()).join()).toContain('[BirthdayCalendar]');
  expect((await phone.log()).join()).not.toContain('[ModifyArchive]');
});

test('with nobody chosen, the chart asks for whom and arrives with the tabs', async ({
  phone,
  page,
  sandbox,
}) => {
  await sandbox.setWorld({ homePopups: false });
  const { profiles } = await sandbox.state(customer);
  // Every profile gets the same defaultSelection, so that none is marked out as the chosen one.
  // This precedes the login so that the page meets them in that state.
  await sandbox.setState({
    phone: customer,
    profiles: (profiles as object[]).map((profile) => ({ ...profile, defaultSelection: 2 })),
  });
  await phone.login(customer);
  await button(page, '星图').click();
  await button(page, '返回').click();
  await button(page, '星图').click();
  await text(page, '阿川').click();
  await button(page, '确定').click();
  await expect(button(page, '探索')).toHaveAttribute('aria-selected', 'true');
  await expect(text(page, '本命').first()).toBeVisible();
  await button(page, '首页').click();
  await button(page, '生辰').click();
  await expect.poll(async () => (await phone.log()).join()).toContain('[BirthdayCalendar]');
});

test('a new customer is welcomed, asked once, and reminded of the coupon', async ({
  phone,
  page,
  sandbox,
}) => {
  await phone.login(newcomer);
  await expect(text(page, '新人见面礼')).toBeVisible();
  await page.getByRole('dialog').getByRole('button', { name: '关闭' }).click();
  await expect(text(page, '新人见面礼')).toBeHidden();
  await expect(text(page, '听说澄观璐米的?')).toBeVisible();
  await phone.back();
  await button(page, '朋友推荐').click();
  await button(page, '跳过').click();
  await expect(button(page, '同好交流')).toBeVisible();

  // The tap below goes to a point on the screen without checking what lies there, so a dialog
  // still open could swallow it.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // It lies under the feed's see-through head, which takes the tap.
  const { x, y } = (await page.getByText('填写档案查看').boundingBox())!;
  await page.touchscreen.tap(x + 20, y + 10);
  await page.getByRole('textbox', { name: '昵称' }).fill('阿洛');
  await page.getByRole('checkbox', { name: '男' }).click();
  await page.getByRole('button', { name: '出生日期' }).click();
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click();
  await page.getByRole('button', { name: '出生地点' }).click();
  for (const name of ['浙江省', '杭州市', '西湖区']) await button(page, name).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await button(page, '确定').click();
  await page.getByText('回到首页').click();
  await expect(text(page, '即将过期')).toBeVisible();

  await page.reload();
  await button(page, '立即使用').click();
  await expect(button(page, '在线')).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  const { origin, coupons } = await sandbox.state(newcomer);
  expect([origin, coupons]).toMatchObject(['朋友推荐', [{ title: '连麦体验券' }]]);
});

test('the poll sends one answer, and takes another when that was lost', async ({
  phone,
  page,
  sandbox,
}) => {
  await sandbox.setState({ phone: newcomer, promotion: null });
  await sandbox.answer({ path: '/origin/save', status: 502, delay: 1000, times: 1 });
  await phone.login(newcomer);
  await button(page, '短视频').waitFor();
  // All answers are clicked in one synchronous call, faster than the first save, which takes a
  // second and then fails, can be answered. Only 朋友推荐, the first of them, may go out.
  await page.evaluate(() => {
    for (const answer of document.querySelectorAll<HTMLElement>('[role=dialog] button'))
      answer.click();
  });
  await button(page, '短视频').click();
  await expect(button(page, '跳过')).toBeVisible();
  const sent = await sandbox.requests('/origin/save');
  expect(sent.map(({ query }) => query.origin)).toEqual(['朋友推荐', '短视频']);
});

test('popups that come late wait until the home tab is in front', async ({
  phone,
  page,
  sandbox,
}) => {
  const release = await holdBack(page, /origin\/pop|gift\/pack/);
  await phone.login(newcomer);
  // Both requests have to be out before the tab changes, otherwise home might not ask at all and
  // nothing would come late.
  for (const path of ['/origin/pop', '/pop/new/user/gift/pack/v2'])
    await expect.poll(() => sandbox.requests(path)).toHaveLength(1);
  await button(page, '我的').click();
  await release();
  // The poll slides in a moment after its reply.
  await page.waitForTimeout(1000);
  await button(page, '首页').click();
  await expect(text(page, '新人见面礼')).toBeVisible();
  await page.getByRole('dialog').getByRole('button', { name: '关闭' }).click();
  await expect(text(page, '听说澄观璐米的?')).toBeVisible();
});

test('a refresh brings who has gone live, and her closed room leads to the others', async ({
  phone,
  page,
  sandbox,
  request,
}) => {
  const asCounsellor = async (path: string, data: object) => {
    const reply = await request.post(path, { data, headers: { 'lumi-userid': counsellorId } });
    return (await reply.json()).content;
  };
  await sandbox.setWorld({ homePopups: false });
  await phone.login(customer);
  await expect(roomCards(page)).toHaveCount(5);

  const { liveId } = await asCounsellor('/lumi-live/live/createLive', {
    hostUserId: counsellorId,
    title: '今晚聊聊工作',
    labelOfLive: '事业',
  });
  await button(page, '刷新热门直播').click();
  const card = roomCards(page).filter({ hasText: '青禾' });
  await expect(card).toBeVisible();
  await expect(button(page, '青禾')).toBeVisible();

  await asCounsellor('/lumi-live/live/closeLive', { liveId, userId: counsellorId });
  const seenRooms = async () =>
    JSON.stringify(await phone.calls('RangersAppLogModule.onEventV3')).match(/首页TA们的喜欢/g)
      ?.length;
  // Two holds, to be let go one after the other: the first reply sends the user from the closed
  // room to 在线, and the second arrives when home is no longer in front.
  const answer = await holdBack(page, /queryLive$/);
  const refresh = await holdBack(page, /index\/hot$/);
  await card.click();
  await expect(card.getByRole('progressbar')).toBeVisible();
  const before = await seenRooms();
  await answer();
  await expect(page.getByText('直播已结束')).toBeVisible();
  await expect(button(page, '在线')).toHaveAttribute('aria-selected', 'true');
  await refresh();
  // A refresh that lands behind another tab must not report the home section as seen again.
  expect(await seenRooms()).toBe(before);
});

test('a question that is being answered is recalled once', async ({ phone, page, sandbox }) => {
  await phone.login(customer);
  await button(page, '关闭邀请').click();
  await sandbox.still();
  await sandbox.question({ phone: customer, counsellorId, content: '我该不该换工作？' });
  await comeBack(page);
  await expect(page.getByRole('dialog')).toContainText(/您有进行中的订单青禾.*我该不该换工作？/);
  await button(page, '立即查看').click();
  await expect(page.getByText('等待青禾解答')).toBeVisible();

  const asked = (await sandbox.requests('/pop/new/user/gift/pack/v2')).length;
  await phone.back();
  // One more request tells that home has the focus again and has asked anew; without it the
  // missing dialog would prove nothing.
  await expect.poll(() => sandbox.requests('/pop/new/user/gift/pack/v2')).toHaveLength(asked + 1);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a waiting live question comes before all else', async ({ phone, page, sandbox }) => {
  await phone.login(asker);
  await expect(page.getByRole('dialog')).toBeVisible();
  await expect(page.getByText('进入房间')).toHaveCount(5);
  // These lists are read once without retrying, so the dialog and the five rooms are awaited first
  // to give stray requests time to show.
  expect(await sandbox.requests('/pop/recommend/counselor')).toEqual([]);
  expect(await sandbox.requests('/live-question/pop')).toEqual([]);
  expect(await sandbox.requests('/pop/new/user/gift/pack/v2')).toEqual([]);
});

test('who has blocked notifications is asked on coming back', async ({ phone, page }) => {
  await phone.login(customer);
  await button(page, '关闭邀请').click();
  await phone.permission('notifications', 'blocked');
  await comeBack(page);
  await expect(text(page, '我们想及时通知您')).toBeVisible();
  await button(page, '拒绝').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('the server takes the fortune or the readings away', async ({ phone, page, sandbox }) => {
  await sandbox.setState({ phone: customer, switches: { hideFate: true } });
  await phone.login(customer);
  await expect(text(page, '日运')).toHaveCount(0);
  for (const name of entries) await expect(button(page, name)).toBeVisible();

  await sandbox.setState({ phone: customer, switches: { strategyId: 3 } });
  await phone.login(customer);
  for (const name of entries) await expect(button(page, name)).toHaveCount(name === '聊愈' ? 1 : 0);
  for (const words of ['日', '周', '月']) await expect(text(page, words).first()).toBeVisible();
  await expect(button(page, '推荐 1')).toHaveCount(0);
});

test('late replies give the next user nothing of the last', async ({ phone, page, sandbox }) => {
  // What is meant for the newcomer: a gift, a display setting and a question about interests. Each
  // comes eight seconds late and only once, so the customer's own requests are not touched by it.
  const late = {
    '/pop/new/user/gift/pack/v2': { type: 1, typeTitle: '新人见面礼', gifts: [] },
    '/lumi-user/user/settings/get': [{ settingField: 'BLACK_MODE', settingValue: '1' }],
    '/interest-tags/pop': { needPop: true },
  };
  for (const [path, content] of Object.entries(late))
    await sandbox.answer({ path, content, delay: 8000, times: 1 });
  // Listens before the login and is awaited much later, when the next user is in; listening only
  // then could miss the reply.
  const lastReply = page.waitForResponse(/gift\/pack\/v2/);
  await phone.login(newcomer);
  // The newcomer's request must have used up the one late answer before the user changes, or the
  // customer would receive it as their own.
  await expect.poll(() => sandbox.requests('/pop/new/user/gift/pack/v2')).toHaveLength(1);

  await phone.emit('reLogin');
  await phone.answer('wxLogin', { code: `sandbox-${customer}` });
  await page.getByRole('checkbox', { name: '同意协议' }).click();
  await button(page, '微信').click();
  await expect(button(page, '心理测试')).toBeVisible();
  await lastReply;
  // Popups wait for home to come to the front, so a wrongly kept one would show after this return.
  await comeBack(page);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // The late settings turn BLACK_MODE on. This dark text colour shows that they were not applied
  // to the customer.
  await expect(text(page, '日运')).toHaveCSS('color', 'rgb(33, 32, 54)');
});
