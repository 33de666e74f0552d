/*
 * Drives the community's post lists through Playwright against a sandbox backend: the anonymous
 * list, topics, a person's own posts, and what they liked or saved. Each test logs in through the
 * phone fixture, acts on the page and then reads the cards on show. Where the page can't tell
 * enough, a test counts the requests the sandbox has recorded, or scripts an answer. Such an
 * answer has to be set before the action that asks for it.
 */
import type { Page } from '@playwright/test';
import { control, LIST, openSquare, pill, wheelTo } from './community';
import { button, press, see } from './finding';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';
import { field } from './publishing';
import type { Sandbox } from './sandbox';

const HER = '13800000001';
const MINE = '/lumi-community/post/list-my';
const STATE = '/lumi-community/post/state';

const cards = (page: Page) => page.getByRole('article');
const card = (page: Page, text: string) => cards(page).filter({ hasText: text });

/**
 * Publishes as HER straight at the backend, past the page's form. The resolved value, with its
 * postId, goes to phone.open as the screen's parameters.
 */
const release = (sandbox: Sandbox, post: Record<string, unknown>) =>
  sandbox.post<{ postId: number }>(HER, '/lumi-community/post/release', post);

async function pull(page: Page) {
  // The drag covers 260 pixels downwards. With six steps the page gets moves about 43 pixels
  // apart, where the default would be one single jump.
  await page.mouse.move(8, 260);
  await page.mouse.down();
  await page.mouse.move(8, 520, { steps: 6 });
  await page.mouse.up();
}

test('the tree hole takes a new post in, and its polls end with the page', async ({
  page,
  phone,
  sandbox,
}) => {
  await phone.login(HER);
  await openSquare(phone);
  await press(page, '匿名树洞');
  await expect(cards(page).first()).toContainText('大家都说我脾气好');
  const title = page.getByRole('heading', { name: '匿名树洞' });
  // Has to be checked before the wheel moves, because the heading shows only once the list is
  // scrolled.
  await expect(title).toBeHidden();
  await wheelTo(page, card(page, '把他的备注改回了全名'));
  await expect(title).toBeVisible();
  // Reading a list without a fresh post of one's own must not ask for any review state.
  expect(await sandbox.requests(STATE)).toEqual([]);

  await press(page, '说说心事');
  await field(page, '正文').fill('一个小秘密');
  await press(page, '投递');
  await see(page, '发布成功！🎉');
  await expect(cards(page).first()).toContainText('一个小秘密');
  await expect(card(page, '一个小秘密')).toBeInViewport();
  // The short text covers both labels used further down, 公开可见 and 仅自己可见, so neither may show on an
  // anonymous card.
  await expect(cards(page).filter({ hasText: '可见' })).toHaveCount(0);

  await phone.open('AnonymousScreen', await release(sandbox, { type: 1, content: '请加微信' }));
  await see(page, '发布失败！');
  await expect(card(page, '请加微信')).toHaveCount(0);

  // Keeps the next post under review for far longer than the test runs, so the uploading notice
  // can't end by itself.
  await sandbox.setWorld({ reviewSeconds: 600 });
  // Installed before the screen opens, so that the timers the screen starts belong to the fake
  // clock and runFor can fire them.
  await page.clock.install();
  await phone.open('AnonymousScreen', await release(sandbox, { type: 1, content: '很慢' }));
  await see(page, '正在上传中...');
  await phone.back();
  await expect(page.getByText('正在上传中...')).toHaveCount(0);
  // Counting starts after the notice has gone, so polls made while the page was still open don't
  // count.
  let polls = 0;
  page.on('request', (request) => {
    polls += Number(request.url().includes(STATE));
  });
  await page.clock.runFor(3000);
  await press(page, '匿名树洞');
  await expect(cards(page).first()).toContainText('一个小秘密');
  expect(polls).toBe(0);
});

test('a topic ranks its posts, takes a new one in, and gives way to another', async ({
  page,
  phone,
}) => {
  await phone.login(HER);
  await openSquare(phone);
  // The first ranking's answer stays out until the second ranking has been asked for, so the two
  // overlap.
  const answer = await holdBack(page, new RegExp(`${LIST}$`));
  await control(card(page, '去海边住了三天'), '生活记录').click();
  await see(page, '3 人参与');
  // Listens before the click, or a quick request could pass unseen. A request without a body has
  // null as its post data and counts as no match.
  const asked = page.waitForRequest(
    (request) => request.postData()?.includes('"rankType":2') ?? false,
  );
  await pill(page, '最新').click();
  await asked;
  answer();
  await expect(cards(page)).toContainText(['去海边住了三天', '睡前的小仪式', '阳台上的茉莉']);
  // The array above checks text and order but lets further cards through; the count rules out a
  // fourth.
  await expect(cards(page)).toHaveCount(3);

  await phone.open('TopicScreen', { topicId: 5, topicTitle: '#今日一牌' });
  await expect(page.getByRole('heading', { name: '# 今日一牌' })).toBeVisible();
  await expect(cards(page).nth(2)).toContainText('宫廷牌怎么记');
  await pill(page, '最新').click();
  await expect(cards(page).nth(2)).toContainText('第 30 天打卡');
  await wheelTo(page, card(page, '连着三天抽到'));

  await phone.open('TopicScreen', { topicId: 9, topicTitle: '#新月许愿' });
  // A topic nobody has joined shows a dash in place of a number; the first post turns it into 1.
  await see(page, '- 人参与');
  await expect(button(page, '刷新')).toBeVisible();
  await press(page, '参与话题');
  await field(page, '正文').fill('想学会游泳');
  await press(page, '发布');
  await expect(cards(page)).toContainText(['想学会游泳']);
  await see(page, '1 人参与');
  await pill(page, '最新').click();
  await expect(cards(page)).toContainText(['想学会游泳']);
});

test('my posts say who sees them, and outlast a failed page and a refused refresh', async ({
  page,
  phone,
  sandbox,
}) => {
  await phone.login(HER);
  await press(page, '我的');
  // Accepts the number before or after the word. The anchors keep a longer count such as 112 from
  // matching.
  await press(page, /^(12\s*动态|动态\s*12)$/);
  await expect(card(page, '阳台上的茉莉')).toContainText('公开可见');
  await expect(card(page, '该不该接下这个新项目')).not.toContainText('可见');

  // Fails a single request: the first pull shows the message and keeps the old cards, the second
  // gets a real answer and clears it.
  await sandbox.answer({ path: MINE, success: false, content: null, times: 1 });
  await pull(page);
  const failure = page.getByText('刷新失败，请稍后重试');
  await expect(failure).toBeAttached();
  await expect(card(page, '阳台上的茉莉')).toBeVisible();
  await pull(page);
  await expect(failure).toHaveCount(0);

  // Set without a number of times, so it holds for repeated requests until the entry with times: 0
  // further down.
  await sandbox.answer({ path: MINE, status: 500 });
  await wheelTo(page, page.getByText('网络请求失败'));
  await expect(card(page, '给自己的备忘')).toContainText('仅自己可见');
  await pill(page, '动态').click();
  await expect(button(page, '重试')).toBeVisible();
  // Counts everything asked of this list so far, the first load and both pulls included, so a page
  // that retried without end would break the limit.
  expect((await sandbox.requests(MINE)).length).toBeLessThan(8);
  await sandbox.answer({ path: MINE, times: 0 });

  await pill(page, '树洞').click();
  // Leaves out invisible articles and those inside an inert parent, so cards of a tab that isn't
  // active don't add to the three.
  const treeHole = page.locator('[role="article"]:not([inert] *)').filter({ visible: true });
  await expect(treeHole).toHaveCount(3);
  await expect(treeHole.filter({ hasText: '可见' })).toHaveCount(0);
  await pill(page, '全部').click();
  await wheelTo(page, treeHole.first(), -3000);
  await wheelTo(page, card(page, '来璐米的第一天'));
});

test('somebody new is led to the square, and finds what they liked and saved again', async ({
  page,
  phone,
}) => {
  await phone.login('13800000002');
  await phone.open('Dynamics');
  await see(page, '暂无动态，快去');
  await phone.back();
  await press(page, '我的');
  await press(page, /赞和收藏/);
  await press(page, '发现精彩动态');
  const seaside = card(page, '去海边住了三天');
  // Waiting for the response starts together with the click, so a fast one isn't missed, and the
  // second action begins only after the first is answered.
  for (const name of ['点赞 128', '收藏 21'])
    await Promise.all([page.waitForResponse(/post-action/), control(seaside, name).click()]);

  await press(page, '我的');
  await press(page, /赞和收藏/);
  await expect(control(seaside, '点赞 129')).toBeVisible();
  await Promise.all([page.waitForResponse(/post-action/), control(seaside, '点赞 129').click()]);
  await pill(page, '收藏').click();
  // The liked tab may still hold the same card in the document, and a strict locator fails on two
  // matches, hence last().
  await expect(control(seaside.last(), '收藏 22')).toBeVisible();
  await expect(button(page, '发现精彩动态')).toHaveCount(0);
});

test('a counsellor publishes in topics only, and is recommended the second ten posts', async ({
  page,
  phone,
  sandbox,
}) => {
  await phone.login('13800000004');
  await phone.open('AnonymousScreen');
  // Comes before the check for the missing button, which would pass at once on a page that hasn't
  // loaded yet.
  await expect(cards(page).first()).toBeVisible();
  await expect(button(page, '说说心事')).toHaveCount(0);
  await phone.open('TopicScreen', { topicId: 5 });
  await expect(button(page, '参与话题')).toBeVisible();

  await phone.open('TeacherDynamics');
  await expect(card(page, '写给常来的你们')).not.toContainText('可见');

  // One answer has null where a record belongs; the list must skip it and still reach its closing
  // line.
  await sandbox.answer({
    path: '/lumi-community/post/list-like-favorite',
    content: { records: [null] },
    times: 1,
  });
  await phone.open('LikeAndCollection');
  await expect(page.getByText('- 我是有底线的哦 -').filter({ visible: true })).toHaveCount(1);
  await pill(page, '收藏').click();
  await press(page, '发现精彩动态');
  await expect(button(page, '匿名树洞')).toBeVisible();

  await phone.open('Sheet', { name: 'CommunityList', activeTab: 0 });
  await see(page, '暂无关注');
  await expect(cards(page).first()).toContainText('五行缺什么');
  await press(page, '更多');
  await expect(pill(page, '广场')).toHaveAttribute('aria-selected', 'true');
});
