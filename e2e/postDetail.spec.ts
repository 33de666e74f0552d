/*
 * Tests a single community post: its comments and replies, votes, likes, sharing, the composer,
 * blocked readers and anonymous authors. Most steps go through small helpers that find a comment
 * by its text, the bar at the bottom, or the composer, which counts as open as long as a dialog
 * holds a text field. Answers are held back or made to fail once to see that nothing is counted
 * twice or lost. Counts on the page are compared with the requests that the sandbox received.
 */
import type { Locator, Page } from '@playwright/test';
import { wheelTo } from './community';
import { button, choice, press, see } from './finding';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';
import type { Phone } from './phone';

const [HER, HIM, COUNSELLOR, BLOCKED] = [
  '13800000001',
  '13800000002',
  '13800000004',
  '13800000012',
];
/** 青禾's post with a vote and many comments; one with five pictures. */
const [TOWER, SEASIDE] = [10_002, 10_001];
const service = '/lumi-community';

/**
 * A comment or reply is found by any text inside it, so the text has to be unique on the page when
 * the row is pressed.
 */
const row = (page: Page, text: string) => page.getByRole('article').filter({ hasText: text });
const inBar = (page: Page, name: string) => page.getByRole('toolbar').getByRole('button', { name });
/**
 * Looks only inside dialogs, so a count of 0 means that the composer is closed.
 */
const field = (page: Page) => page.getByRole('dialog').getByRole('textbox');
/**
 * A delay between mouse down and mouse up makes this a long press of 900 ms, which opens the
 * actions of a comment instead of a reply.
 */
const hold = (target: Locator) => target.getByText('回复', { exact: true }).click({ delay: 900 });

/**
 * Returns only when the date of the post is drawn, so callers can rely on its content. Further
 * parameters of the page go in as more.
 */
async function openPost(phone: Phone, number: string, postId: number, more = {}) {
  await phone.login(number);
  await phone.open('BlogDetail', { postId, ...more });
  await see(phone.page, /^发布于\d/);
}

async function send(page: Page, text: string) {
  await field(page).fill(text);
  await press(page, '发送');
}

/**
 * Deleting takes two dialogs: the choice of the action, then the question whose words the caller
 * names.
 */
async function remove(page: Page, question: string) {
  await choice(page, '操作', '删除').click();
  await choice(page, question, '删除').click();
}

test.beforeEach(({ sandbox }) => sandbox.still());

test('comments page to their end, and replies are unfolded, written and deleted', async ({
  page,
  phone,
}) => {
  await openPost(phone, HIM, TOWER, { fromType: 'comment' });
  // In the viewport, not merely visible: opened for its comments, the page has to have scrolled
  // down to them.
  await expect(row(page, '去年抽到高塔')).toBeInViewport();
  await see(page, '评论(39)');
  await row(page, '想认真说说').getByRole('button', { name: '展开' }).click();
  await see(page, '而是要一直撑着它。 收起');
  // Unfolding a long text is a press on the comment too, but it must not start a reply.
  await expect(field(page)).toHaveCount(0);

  await press(page, '展开12条回复');
  await see(page, '差不多半年');
  await page.getByText('想问问你用了多久').click();
  await expect(field(page)).toHaveAttribute('placeholder', '回复 栗子');
  await expect(field(page)).toBeFocused();
  await send(page, '我也想知道');
  await see(page, '第一次评论就如此优秀🎉');
  // Counted from 0, so the reply is the fourth row on the page, and it names the person it
  // answers.
  await expect(page.getByRole('article').nth(3)).toContainText(/回复 栗子:\s我也想知道/);
  // Replies count as comments: 39 and the new one make 40, and the deletion below brings it back
  // to 39.
  await see(page, '评论(40)');
  await press(page, '展开更多评论');
  await see(page, '现在的你一定轻松多了');
  await press(page, '展开更多评论');
  await see(page, '这是最好的结局');
  await expect(button(page, '展开更多评论')).toHaveCount(0);
  // The later pages must not bring the reply just written a second time.
  await expect(row(page, '我也想知道')).toHaveCount(1);

  await hold(row(page, '我也想知道'));
  await expect(field(page)).toHaveCount(0);
  await remove(page, '确认删除该评论吗？');
  await see(page, '删除成功');
  await see(page, '评论(39)');
  await expect(row(page, '我也想知道')).toHaveCount(0);

  // An open dialog would catch the wheel, so scrolling waits until it is gone.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // The first is the home tab's.
  await wheelTo(page, page.getByText('- 我是有底线的哦 -').nth(1), 900);
  // With everything unfolded and the end reached, the rows drawn equal the number in the heading.
  await expect(page.getByRole('article')).toHaveCount(39);
});

test('a double tap counts one vote and one like, and the post is shared', async ({
  page,
  phone,
  sandbox,
  context,
}) => {
  await openPost(phone, HIM, TOWER);
  // One pattern holds both the vote and the like, so the second taps come while the first are
  // still unanswered.
  const release = await holdBack(page, /post-action\/vote|comment\/like/);
  await press(page, '反而松了口气');
  await press(page, '心里咯噔一下');
  const like = row(page, '去年抽到高塔').getByRole('button', { name: '点赞' });
  await like.dblclick();
  release();
  await see(page, '投票成功！');
  await expect(page.getByRole('meter')).toHaveCount(2);
  // A second tap taken for itself would have withdrawn the like, since a like toggles.
  await expect(like).toHaveText('327');
  expect(await sandbox.requests(`${service}/post-action/vote`)).toHaveLength(1);

  await press(page, '关注');
  await see(page, '关注成功');
  await expect(button(page, '关注')).toHaveCount(0);

  await press(page, '更多');
  await press(page, '微信');
  const panel = page.getByRole('dialog', { name: '分享到微信好友' });
  // Reading the text below does not wait, so the link has to be there first.
  await expect(panel).toContainText('m_share');
  // Takes the run of characters without blanks that starts with http and contains m_share.
  const [link = ''] = /http\S+m_share\S+/.exec(await panel.innerText()) ?? [];
  await press(page, '发送');
  await see(page, '分享成功');
  const friend = await context.newPage();
  await friend.goto(link);
  await expect(friend.getByRole('heading', { name: '抽到“高塔”，先别害怕' })).toBeVisible();
});

test('the composer keeps what the moderation refuses, and a slow comment still arrives', async ({
  page,
  phone,
  sandbox,
}) => {
  await openPost(phone, HER, TOWER);
  await phone.permission('photos', 'granted');
  // Writing is allowed only after the check for a block. While it is held back the bar shows
  // progress, and a single check must do.
  const letWrite = await holdBack(page, /blacklist\/batch\/status/);
  await inBar(page, '说点什么...').click();
  await expect(page.getByRole('toolbar').getByRole('progressbar')).toBeVisible();
  await letWrite();
  await expect(button(page, '发送')).toBeDisabled();
  expect(await sandbox.requests('/lumi-user/user/blacklist/batch/status')).toHaveLength(1);
  await send(page, '一起去赌博');
  await see(page, '评论内容包含敏感词汇，请修改后再试');
  // A refused text stays in the composer, so it can be corrected instead of typed again.
  await expect(field(page)).toHaveValue('一起去赌博');

  const chooser = page.waitForEvent('filechooser');
  await press(page, '图片');
  const picture =
    '<svg xmlns="http://www.w3.org/2000/svg" width="40" height="40"><circle r="30"/></svg>';
  await (await chooser).setFiles({
    name: 'a.svg',
    mimeType: 'image/svg+xml',
    buffer: Buffer.from(picture),
  });
  await expect(button(page, '删除图片')).toBeVisible();
  // Here the audit itself fails, unlike the refusal above, and the page speaks of the connection
  // instead of the words.
  await sandbox.answer({ path: `${service}/comment/audit`, success: false, times: 1 });
  await send(page, '今晚的月亮');
  await see(page, '似乎已经断开与互联网的连接');

  const add = `${service}/comment/add`;
  await sandbox.answer({ path: add, status: 500, times: 1 });
  await press(page, '发送');
  // The failed request is awaited first; otherwise the missing progress bar could mean that
  // sending had not begun.
  await expect.poll(() => sandbox.requests(add)).toHaveLength(1);
  await expect(page.getByRole('progressbar', { name: '加载中...' })).toHaveCount(0);
  await expect(field(page)).toHaveValue('今晚的月亮');

  const release = await holdBack(page, /comment\/add/);
  // The request is listened for before the press, and once it is out the answer is still held
  // back.
  await Promise.all([page.waitForRequest(/comment\/add/), press(page, '发送')]);
  await expect(page.getByRole('progressbar', { name: '加载中...' })).toBeVisible();
  // A press elsewhere on the page while the comment is under way must not undo it.
  await page.mouse.click(180, 120);
  release();
  await see(page, '评论已发布');
  const first = page.getByRole('article').first();
  await expect(first).toContainText('今晚的月亮');
  await expect(first.getByRole('button', { name: '评论图片' })).toBeVisible();
  await expect(field(page)).toHaveCount(0);
  // One failed request and one that succeeded; neither the press elsewhere nor the slow answer
  // caused a third.
  expect(await sandbox.requests(add)).toHaveLength(2);
});

test('somebody whom the author has blocked cannot comment by any way', async ({ page, phone }) => {
  await openPost(phone, BLOCKED, TOWER);
  await inBar(page, '说点什么...').click();
  await choice(page, '该帖子已关闭互动，不可评论', '我知道了').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // The other way to the composer, through a long press on a comment, does open it; there the
  // refusal comes at sending, and the count stays at 39.
  await hold(row(page, '去年抽到高塔'));
  await choice(page, '操作', '回复').click();
  await send(page, '让我说一句');
  await see(page, '该帖子已关闭互动，不可评论');
  await expect(field(page)).toHaveCount(0);
  await see(page, '评论(39)');
});

test('the author of a tree-hole post answers under the alias, and deletes the post', async ({
  page,
  phone,
  anotherPhone,
  sandbox,
}) => {
  // Without time for a review the post can be commented on and opened at once.
  await sandbox.setWorld({ reviewSeconds: 0 });
  const secret = { type: 1, content: '没有人知道的事' };
  // Post and first comment are made directly at the service, so the test on the page begins with
  // the author's answer.
  const { postId } = await sandbox.post<{ postId: number }>(HER, `${service}/post/release`, secret);
  await sandbox.post(COUNSELLOR, `${service}/comment/add`, { postId, comment: '愿意多说一点吗' });

  await phone.login(HER);
  await phone.open('Dynamics');
  await press(page, secret.content);
  await row(page, '愿意多说一点吗').getByText('愿意多说一点吗').click();
  await send(page, '下次吧');
  await expect(row(page, '下次吧')).toContainText('作者');
  const reported = JSON.stringify(await phone.calls('RangersAppLogModule.onEventV3'));
  expect(reported).toContain('blog_detail');
  // The reports may name the page that was seen, but not which post, as that would tie the author
  // to the secret.
  expect(reported).not.toContain(String(postId));

  const other = await anotherPhone(COUNSELLOR);
  await other.open('BlogDetail', { postId });
  const answer = row(other.page, '下次吧');
  await expect(answer).toContainText('作者');
  await expect(answer).not.toContainText('小满');
  // The first line of the row is the name shown, here the alias.
  const [alias = ''] = (await answer.innerText()).split('\n');
  // The alias must lead nowhere: its button is disabled, and a click on it does not open the
  // composer either.
  await expect(button(other.page, alias)).toBeDisabled();
  await answer.getByText(alias).click();
  await expect(field(other.page)).toHaveCount(0);

  await press(page, '更多');
  await remove(page, '确认删除该帖子吗？');
  await see(page, '删除成功');
  await expect(page.getByRole('heading', { name: '帖子详情' })).toHaveCount(0);
  // The list behind the post has to drop it as well, without being loaded by hand.
  await expect(row(page, secret.content)).toHaveCount(0);
  // The counsellor's phone still knows the number of the post, as an old link would, and gets a
  // notice in place of the content.
  await other.open('BlogDetail', { postId, fromType: 'comment' });
  await see(other.page, '内容已删除，去逛逛别的吧～');
});

test('a dropped first page is retried, a refused like changes nothing, and another post starts afresh', async ({
  page,
  phone,
  sandbox,
}) => {
  // Only the first request for comments fails, so a press on the notice is enough to get them.
  await sandbox.answer({ path: `${service}/comment/firstLevel`, status: 500, times: 1 });
  await openPost(phone, HIM, TOWER);
  await press(page, '稍后再试');
  await see(page, '去年抽到高塔');

  await phone.open('TopicScreen', { topicId: 1, topicTitle: '话题' });
  await phone.open('BlogDetail', { postId: SEASIDE });
  await expect(inBar(page, '点赞 128')).toBeVisible();
  // The comments of the post opened before must not show under this one.
  await expect(row(page, '去年抽到高塔')).toHaveCount(0);

  await sandbox.answer({
    path: `${service}/post-action/like`,
    success: false,
    errorMsg: '操作太频繁',
    times: 1,
  });
  await press(page, '图片3');
  await see(page, '3/5');
  const like = page.getByRole('dialog').getByRole('button', { name: '点赞' });
  await like.click();
  await see(page, '操作太频繁');
  // The refused like is not kept: the count stands at 128 as before.
  await expect(like).toHaveText('128');
  // Two accepted presses toggle the like, 128 to 129 and back to 128.
  for (const count of ['129', '128']) {
    await like.click();
    await expect(like).toHaveText(count);
  }
  await page.getByRole('dialog').getByRole('button', { name: '评论' }).click();
  await expect(field(page)).toBeFocused();
});

test('a post says that it loads, and can be left meanwhile', async ({ page, phone }) => {
  await phone.login(HIM);
  // Set after the login and before the opening, so the page is caught while it has nothing to show
  // yet.
  const release = await holdBack(page, /post\/detail/);
  await phone.open('BlogDetail', { postId: TOWER });
  await expect(page.getByRole('progressbar', { name: '加载中...' })).toBeVisible();
  await expect(button(page, '返回')).toBeVisible();
  // Neither the heading of the comments nor the bar for writing may appear before the post is
  // there.
  await expect(page.getByText(/^评论\(|说点什么/)).toHaveCount(0);
  release();
  await see(page, '评论(39)');
});
