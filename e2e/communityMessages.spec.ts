import type { Page } from '@playwright/test';
import { wheelTo } from './community';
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
  await sandbox.post(HIM, '/lumi-community/post-action/like', { postId: 10_004, action: 1 });
  const { nickname } = await sandbox.state(HIM);
  await phone.login(HER);
  await phone.open('MsgLikeAndCollection');
  await expect(rows(page).first()).toContainText(`${nickname}赞了你的帖子`);

  await rows(page)
    .filter({ has: page.getByRole('img', { name: '内容已删除' }) })
    .click();
  await see(page, '原内容已删除');
  await wheelTo(page, rows(page).nth(25));
  const asked = await sandbox.requests('/lumi-community/message/list');
  expect(asked.map(({ body }) => body)).toMatchObject([
    { pageNo: 1 },
    { pageNo: 2, id: expect.any(Number) },
  ]);

  await rows(page).filter({ hasText: '那就理直气壮地独处吧' }).click();
  await expect(page.getByRole('heading', { name: '收到的赞和收藏' })).toBeHidden();
});
