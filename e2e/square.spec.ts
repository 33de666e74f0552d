/*
 * Plays through the community square as signed-in users: the folding header, turning tabs, likes
 * and favourites, publishing, the help page and blocked authors. Each test logs in through
 * `phone`, acts on what `page` shows, and uses `sandbox` where the screen alone does not settle
 * the matter: to read which requests came in, or to fail, drop or delay what comes back. Steps
 * inside a test build on one another, because a button is looked up by its name together with its
 * count, so 点赞 129 can be found only after the click on 点赞 128 has counted.
 */
import type { Page } from '@playwright/test';
import { cardOf, control, LIST, openSquare, pill, shownTab, wheelTo } from './community';
import { button, choice, press, see } from './finding';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';
import { logOut } from './logOut';
import { attachChart, field, publishDynamic } from './publishing';

const SEASIDE = '去海边住了三天';
const TOWER = '抽到“高塔”';
const LIKE = '/lumi-community/post-action/like';

/**
 * The second pair is an offset from the start, not a target: [0, -70] from y 420 ends at y 350 and
 * pushes the content up. The twelve steps produce moves in between, so that a gesture handler sees
 * a path instead of one jump.
 */
async function drag(page: Page, [x, y]: [number, number], [right, down]: [number, number]) {
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + right, y + down, { steps: 12 });
  await page.mouse.up();
}

const expectTab = (page: Page, name: string) =>
  expect(pill(page, name)).toHaveAttribute('aria-selected', 'true');

/**
 * Looks inside the shown tab only, because the list of another tab may end with the same words.
 */
const theEnd = (page: Page) => shownTab(page).getByText('我是有底线的哦');

test('the square folds its header, pages to its end, and keeps places and likes', async ({
  page,
  phone,
  sandbox,
}) => {
  await phone.login('13800000001');
  await openSquare(phone);
  await expectTab(page, '推荐');
  await control(cardOf(page, SEASIDE), '点赞 128').click();
  await expect(control(cardOf(page, SEASIDE), '点赞 129')).toBeVisible();
  // On the post's own page, which is left before the reply.
  const release = await holdBack(page, /post-action\/favorite/);
  await cardOf(page, SEASIDE).getByText(SEASIDE).click();
  await page.getByRole('toolbar').getByRole('button', { name: '收藏 21' }).click();
  await phone.back();
  await release();
  // The reply comes when the post's page is already gone, yet the card must go from 21 to 22. A
  // count kept by the post's page alone would fail here.
  await expect(control(cardOf(page, SEASIDE), '收藏 22')).toHaveAttribute('aria-pressed', 'true');

  const entry = button(page, '匿名树洞');
  await drag(page, [180, 420], [0, -70]);
  // With `not`, the ratio is a tolerance: less than 5 % of the button may still show. The opposite
  // check below asks for the whole button with ratio 1.
  await expect(entry).not.toBeInViewport({ ratio: 0.05 });
  await drag(page, [180, 420], [0, 70]);
  await expect(entry).toBeInViewport({ ratio: 1 });
  // This drag begins at y 140 instead of 420, and has to fold the header from there as well.
  await drag(page, [180, 140], [0, -90]);
  await expect(entry).not.toBeInViewport({ ratio: 0.05 });

  await wheelTo(page, theEnd(page), 1500);
  // The tabs must stay in reach at the very end of the list, although the header above them is
  // folded.
  await expect(pill(page, '推荐')).toBeInViewport();
  await drag(page, [300, 400], [-200, 0]);
  await expectTab(page, '卡牌');
  await expect(cardOf(page, TOWER)).toBeInViewport();
  await expect(entry).not.toBeInViewport({ ratio: 0.05 });
  // Nothing scrolls after this click, so seeing the end again proves that the tab kept its own
  // position while another one was in front.
  await pill(page, '推荐').click();
  await expect(theEnd(page)).toBeInViewport();

  // Sets aside the first six list requests, so that what remains is compared with the paging
  // alone.
  const later = (await sandbox.requests(LIST)).slice(6).map(({ body }) => body);
  // For arrays, toMatchObject compares the length too. The remaining requests must be pages 2 to 5
  // of label 0 in this order, so a page fetched twice, skipped or asked for under another label
  // fails the test.
  expect(later).toMatchObject([2, 3, 4, 5].map((pageNo) => ({ pageNo, param: { postLabel: 0 } })));
  await wheelTo(page, entry, -3000);
  await expect(control(cardOf(page, SEASIDE), '点赞 129')).toHaveAttribute('aria-pressed', 'true');
});

test('a finger folds the header and turns the tabs', async ({ page, phone }) => {
  await phone.login('13800000001');
  await openSquare(phone);
  // Playwright's mouse sends mouse events and no touches, so the finger is driven through the
  // DevTools protocol, which ties this test to Chromium.
  const screen = await page.context().newCDPSession(page);
  async function stroke(x: number, y: number, right: number, down: number) {
    // Step 0 puts the finger down and steps 1 to 10 move it. For stroke(80, 400, 200, 0) each move
    // adds 20 px, from x 80 to x 280.
    for (let step = 0; step <= 10; step++)
      await screen.send('Input.dispatchTouchEvent', {
        type: step ? 'touchMove' : 'touchStart',
        touchPoints: [{ x: x + (right * step) / 10, y: y + (down * step) / 10 }],
      });
    await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  }
  // Moving right brings in the neighbour on the left, 关注, just as the leftward drag in the test
  // above brings in 卡牌.
  await stroke(80, 400, 200, 0);
  await expectTab(page, '关注');
  await stroke(180, 500, 0, -200);
  await expect(button(page, '匿名树洞')).not.toBeInViewport({ ratio: 0.05 });
});

test('a card keeps no like that the server does not have', async ({ page, phone, sandbox }) => {
  await phone.login('13800000001');
  await openSquare(phone);
  const card = cardOf(page, SEASIDE);
  const actions = async () => (await sandbox.requests(LIKE)).map(({ body }) => body);

  // Two failures match the two likes that follow, one from the card and one from the picture
  // viewer.
  await sandbox.answer({ path: LIKE, success: false, content: null, times: 2 });
  await control(card, '点赞 128').click();
  // The name 点赞 128 is also what stood there before the click. Waiting for the request first keeps
  // the next check from passing before anything was sent.
  await expect.poll(actions).toHaveLength(1);
  await expect(control(card, '点赞 128')).toHaveAttribute('aria-pressed', 'false');

  await control(card, '图片2').click();
  await see(page, '2/5');
  // The viewer's buttons tell their state by aria-selected, while those of the card are read by
  // aria-pressed. Asking for the attribute keeps the two apart although their labels agree.
  const inViewer = (name: string) => page.locator(`[aria-selected][aria-label="${name}"]`);
  await inViewer('点赞 128').click();
  await expect.poll(actions).toHaveLength(2);
  await inViewer('收藏 21').click();
  await expect(inViewer('收藏 22')).toBeVisible();
  // A favourite that succeeds redraws the same row of actions, and must not bring the failed like
  // back as 129.
  await expect(inViewer('点赞 128')).toBeVisible();
  await phone.back();
  await expect(control(card, '收藏 22')).toBeVisible();

  // While the reply is held, the card has to change its count by itself, or the second and third
  // click would not find their buttons.
  const answer = await holdBack(page, /post-action\/like/);
  for (const count of [128, 129, 128]) await control(card, `点赞 ${count}`).click();
  answer();
  // The first two entries are the likes that failed. The three quick clicks add 1, 2, 1: like,
  // take back, like again. All of them have to be sent, in the order of the clicks.
  await expect.poll(actions).toMatchObject([1, 1, 1, 2, 1].map((action) => ({ action })));

  // Without a new start, which would forget her likes anyway.
  await logOut(page);
  await phone.open('PhoneNumberLogin');
  await page.getByLabel('手机号').fill('13800000002');
  await press(page, '获取验证码');
  await press(page, '通过验证');
  await page.getByLabel('验证码').fill('123456');
  await openSquare(phone);
  // The last like did count, so another user sees 129 as well, but not pressed: the number belongs
  // to the post, the pressed state to the account.
  await expect(control(card, '点赞 129')).toHaveAttribute('aria-pressed', 'false');
});

test('a released post is followed into the square', async ({ page, phone, sandbox }) => {
  await phone.login('13800000001');
  const banner = page.getByRole('status');

  // The pane comes into being with this very visit.
  await see(page, '热门直播');
  // Four seconds of review leave time to see the upload message before the one for success
  // replaces it.
  await sandbox.setWorld({ reviewSeconds: 4 });
  await phone.open('PublishAbout', { type: 3 });
  await field(page, '正文').fill('今天的云很好看');
  await press(page, '发布');
  await expect(banner).toContainText('正在上传中...');
  await expect(banner).toContainText('发布成功！🎉');
  await expect(shownTab(page).getByRole('article').first()).toContainText('今天的云很好看');
  // The new post is put at the top and may also come with the list, but must not appear twice.
  await expect(cardOf(page, '今天的云很好看')).toHaveCount(1);

  await sandbox.setWorld({ reviewSeconds: 0 });
  // Leaves 推荐 first, so that finding it selected afterwards shows that publishing led back there,
  // even for a post that is refused.
  await pill(page, '心理').click();
  await publishDynamic(page, '想聊的加微信');
  await expect(banner).toContainText('发布失败！');
  await expectTab(page, '推荐');
  await expect(cardOf(page, '加微信')).toHaveCount(0);

  // Ten minutes outlast the test, so the end of the review cannot be what removes the banner. It
  // has to go because the question about the post's state gets no reply.
  await sandbox.setWorld({ reviewSeconds: 600 });
  await publishDynamic(page, '还在路上');
  await expect(banner).toContainText('正在上传中...');
  await sandbox.answer({ path: '/lumi-community/post/state', drop: true });
  await expect(banner.filter({ hasText: '正在上传中' })).toHaveCount(0);
});

test('help has a tab for each tool, and a new question goes to its own', async ({
  page,
  phone,
}) => {
  await phone.login('13800000001');
  await openSquare(phone);
  await press(page, '求助在线等');
  // Given a list, toHaveText wants exactly these four tabs in this order.
  await expect(page.getByRole('tab')).toHaveText(['卡牌', '星图', '缘分', '生辰']);
  await expect(button(page, '我要提问')).toBeVisible();
  const title = page.getByRole('heading', { name: '求助在线等' });
  // The title is absent at first and comes with scrolling. Its absence at the end of the test
  // therefore shows that the page is at its top again, where the new question stands.
  await expect(title).toHaveCount(0);
  await wheelTo(page, title, 100);

  await press(page, '我要提问');
  await field(page, '标题').fill('我们合适吗');
  await attachChart(page, '缘分');
  await press(page, '提问');
  // The page opened without 缘分 being chosen, so it is the attached chart that decides the tab.
  await expectTab(page, '缘分');
  await see(page, '发布成功！🎉');
  await expect(shownTab(page).getByRole('article').first()).toContainText('我们合适吗');
  await expect(title).toHaveCount(0);
});

test('a new fan and a counsellor meet on the square', async ({ page, phone, anotherPhone }) => {
  const FOR_FANS = '写给常来的你们';
  await phone.login('13800000002');
  await openSquare(phone);
  await pill(page, '关注').click();
  await expect(shownTab(page).getByText('暂无内容')).toBeVisible();
  await pill(page, '推荐').click();
  await control(cardOf(page, TOWER), '青禾').click();
  await press(page, '关注');
  await see(page, '已关注');
  await phone.back();
  await pill(page, '关注').click();
  // This tab was already loaded while the account followed nobody, so the new author's posts are
  // fetched by hand.
  await press(page, '刷新');

  const her = await anotherPhone('13800000004');
  await press(her.page, '社区');
  await expect(cardOf(her.page, SEASIDE)).toBeVisible();
  await control(cardOf(page, FOR_FANS), '点赞 19').click();
  // The wait is set up before the drag and awaited after it. Set up later, it could miss a quick
  // reply and hang.
  const refreshed = her.page.waitForResponse(`**${LIST}`);
  await drag(her.page, [180, 300], [0, 200]);
  await refreshed;
  // The like given on the other phone arrives here: 19 has become 20 after the refresh.
  await control(cardOf(her.page, FOR_FANS), '点赞 20').waitFor();
  await control(cardOf(her.page, '该不该接下这个新项目'), '小满').click();
  await expect(her.page.getByRole('tabpanel')).toHaveCount(0);
  await her.back();
  await her.open('HelpScreen');
  // Waits until the page is drawn. Otherwise the missing button below would prove nothing, since
  // an empty page lacks it too.
  await expect(pill(her.page, '缘分')).toBeVisible();
  await expect(button(her.page, '我要提问')).toHaveCount(0);

  await pill(page, '推荐').click();
  await control(cardOf(page, '今晚直播间聊'), '子墨').click();
  await expect.poll(async () => JSON.stringify(await phone.calls('joinRoom'))).toContain('880001');
});

test('blocks close an author and their comments; a dropped page keeps the one before', async ({
  page,
  phone,
}) => {
  // From the beginning: the way to a card's buttons may already scroll far enough for the second page.
  await page.route(`**${LIST}`, (route) =>
    route.request().postDataJSON().pageNo > 1 ? route.abort() : route.continue(),
  );
  await phone.login('13800000012');
  await openSquare(phone);
  await control(cardOf(page, TOWER), '青禾').click();
  await see(page, '该咨询师主页暂未开放');
  await control(cardOf(page, TOWER), /^评论/).click();
  await choice(page, '该帖子已关闭互动，不可评论', '我知道了').click();

  // From here the list is at the first page that was aborted. What page one brought must stay,
  // with a button to retry in place of the rest.
  const again = shownTab(page).getByRole('button', { name: '加载失败，点击重试' });
  await wheelTo(page, again, 1500);
  await expect(cardOf(page, '阳台上的茉莉')).toHaveCount(0);
  await expect(cardOf(page, '睡前的小仪式')).toBeVisible();
  // The route has to go before the retry, which would be aborted like the first attempt.
  await page.unroute(`**${LIST}`);
  await again.click();
  await expect(cardOf(page, '阳台上的茉莉')).toBeVisible();

  await phone.login('13800000001');
  await openSquare(phone);
  // 夜航 wrote this one too, and a dialog would tell.
  await press(page, '匿名树洞');
  await control(page.getByRole('article').filter({ hasText: '每天在车里' }), /^评论/).click();
  await see(page, '帖子详情');
  // The first step back closes the post, the second leaves 匿名树洞 for the square.
  await phone.back();
  await phone.back();
  await control(cardOf(page, '凌晨两点下班'), /^评论/).click();
  await choice(page, '您已将夜航拉黑，是否取消拉黑？', '是').click();
  await see(page, '已取消拉黑');
  // Lifting the block also carries out what was pressed first: the square is left for the post,
  // with no second click on the comment button.
  await expect(shownTab(page)).toHaveCount(0);
});
