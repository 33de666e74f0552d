/*
 * Follows new followers, likes and comments from the message pages to what they lead to. Each test
 * first makes something happen through the sandbox or a second phone, then logs in, acts on the
 * rows and compares the page with the state or requests that the sandbox reports. The set-up comes
 * before the page is opened, so the newest event is already in the list.
 */
import type { Page } from '@playwright/test';
import { control, wheelTo } from './community';
import { button, choice, press, see } from './finding';
import { expect, test } from './fixtures';

const [HER, HIM] = ['13800000001', '13800000002'];

const rows = (page: Page) => page.getByRole('article');

test('a new follower is followed back, and a refusal changes nothing', async ({
  page,
  phone,
  sandbox,
}) => {
  const FOLLOW = '/lumi-user/user-follow/follow';
  await sandbox.post(HIM, FOLLOW, { followedUserId: '100001' });
  await phone.login(HER);
  await phone.open('MsgNewFocus');
  await expect(button(page, '回关')).toHaveCount(4);
  await expect
    .poll(async () => (await sandbox.state(HER)).news)
    .toMatchObject({ newFollows: 0, comments: 1 });

  // The refusal is good for one request, and the second button uses it up. Waiting for that
  // response before the next click keeps the two requests in order, so the first button gets the
  // ordinary answer. Of four buttons, one changes and three stay.
  await sandbox.answer({ path: FOLLOW, success: false, times: 1 });
  await Promise.all([page.waitForResponse(`**${FOLLOW}`), button(page, '回关').nth(1).click()]);
  await button(page, '回关').first().click();
  await see(page, '关注成功');
  await expect(button(page, '互相关注')).toHaveCount(1);
  await expect(button(page, '回关')).toHaveCount(3);

  await press(page, '互相关注');
  await choice(page, '确认不再关注此人？', '确定').click();
  await expect(button(page, '回关')).toHaveCount(4);
});

test('likes come page by page, and lead to their post unless it is gone', async ({
  page,
  phone,
  sandbox,
}) => {
  // Posted before she logs in, so that his like is the newest and stands in the first row.
  await sandbox.post(HIM, '/lumi-community/post-action/like', { postId: 10_004, action: 1 });
  const { nickname } = await sandbox.state(HIM);
  await phone.login(HER);
  await phone.open('MsgLikeAndCollection');
  await expect(rows(page).first()).toContainText(`${nickname}赞了你的帖子`);

  await rows(page)
    .filter({ has: page.getByRole('img', { name: '内容已删除' }) })
    .click();
  await see(page, '原内容已删除');
  // Index 25 is the twenty-sixth row, which comes into sight only after a second page has been
  // fetched. The array match also checks the length, so a third request would fail it.
  await wheelTo(page, rows(page).nth(25));
  const asked = await sandbox.requests('/lumi-community/message/list');
  expect(asked.map(({ body }) => body)).toMatchObject([
    { pageNo: 1 },
    { pageNo: 2, id: expect.any(Number) },
  ]);

  await rows(page).filter({ hasText: '那就理直气壮地独处吧' }).click();
  await see(page, '月亮落在十二宫是什么体验？');
});

test('she answers his comment from its row, and he is led to that thread', async ({
  page,
  phone,
  anotherPhone,
  sandbox,
}) => {
  await sandbox.still();
  // Takes the page as an argument because both phones write here. The pattern fits the field of a
  // new comment as well as that of a reply.
  async function write(on: Page, text: string) {
    await on.getByRole('textbox', { name: /^(回复 |说点什么)/ }).fill(text);
    await press(on, '发送');
  }
  const [his] = await Promise.all([anotherPhone(HIM), phone.login(HER)]);
  await his.open('BlogDetail', { postId: 10_004 });
  await button(his.page, /说点什么/)
    .last()
    .click();
  await write(his.page, '去试试吧');
  await see(his.page, '第一次评论就如此优秀🎉');
  await his.back();

  await phone.open('MsgComment');
  const row = rows(page).first();
  await expect(row).toContainText(/评论了你的帖子.*去试试吧/);
  await control(row, '赞').click();
  await expect(control(row, '赞')).toHaveAttribute('aria-pressed', 'true');
  await control(row, '回复').click();
  await write(page, '借你吉言');
  await see(page, '评论已发布');
  await expect(page.getByRole('textbox')).toHaveCount(0);

  await his.open('MsgComment');
  const answer = rows(his.page).filter({ hasText: /回复了你的评论.*借你吉言.*去试试吧/ });
  await answer.getByText('借你吉言').click();
  await expect(his.page.getByText('借你吉言').last()).toBeInViewport();
  await see(his.page, '该不该接下这个新项目？');
  await his.back();

  // The post is deleted in her name by a plain request, while his phone stays open. His list still
  // has the row, and the loss shows only when he tries to reply.
  const { userId } = await sandbox.state(HER);
  await page.request.get('/lumi-community/post/delete?postId=10004', {
    headers: { 'lumi-userid': String(userId) },
  });
  await his.back();
  await his.open('MsgComment');
  await control(rows(his.page).first(), '回复').click();
  await see(his.page, '原内容已删除');
});
