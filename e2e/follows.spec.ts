/*
 * Finds, follows and lets go of people, from the search, a customer's own lists and a counsellor's
 * longer ones. Presses go through the page, while the sandbox supplies failures, counts requests
 * and is filled with enough follows for a second page. The list journeys depend on the order in
 * which those follows are made and on how the list is scrolled, because further rows load only on
 * arrival at the end.
 */
import type { Page } from '@playwright/test';
import { button, choice, press, see } from './finding';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';
import type { Sandbox } from './sandbox';

const [customer, counsellor] = ['13800000001', '13800000004'];
const FOLLOW = '/lumi-user/user-follow/follow';

/**
 * Goes from the button with the name up to the element around it. The last match counts, as pages
 * below the one in front keep their content.
 */
const rowOf = (page: Page, name: string) => button(page, name).last().locator('..');
const followButton = (page: Page, name: string) => rowOf(page, name).getByRole('button').last();

/** Scrolls on until this is in sight. */
async function scrollTo(page: Page, text: string) {
  // The wheel turns whatever lies under the mouse, so the mouse has to stand over the list first.
  await page.mouse.move(180, 400);
  await expect(async () => {
    // The short way back leaves the end, so that each round arrives there anew and can set off the
    // next page.
    await page.mouse.wheel(0, -200);
    await page.mouse.wheel(0, 4000);
    await expect(page.getByText(text).first()).toBeVisible({ timeout: 700 });
  }).toPass();
}

/** The counsellor follows two more than a page holds. */
async function followMany(sandbox: Sandbox) {
  // Gives 100051 to 100066. With the six others that makes 22 follows, 20 on the first page and
  // two on the second.
  const fans = Array.from({ length: 16 }, (_, place) => 100_051 + place);
  const others = [100_041, 100_042, 100_043, 100_044, 100_045, 100_046];
  // One after the other, so that the order of the follows, and with it the place of each row, is
  // the same in every run.
  for (const followedUserId of [...others, ...fans])
    await sandbox.post(counsellor, FOLLOW, { followedUserId });
}

// The hook asks for `sandbox` alone, so it runs before `phone` opens the application, and the
// start already finds this world.
test.beforeEach(({ sandbox }) => sandbox.setWorld({ splashAd: null, played: false }));

test('a counsellor is found, followed and visited', async ({ phone, page, sandbox }) => {
  const field = page.getByPlaceholder('输入咨询师姓名');
  const search = async (text: string) => {
    await field.fill(text);
    await field.press('Enter');
  };
  await phone.login(customer);
  await press(page, '在线');
  await press(page, '搜索');
  await expect(field).toBeFocused();
  // Opening the search and focusing its field must not send an empty search.
  expect(await sandbox.requests('/lumi-live/live/index/search')).toEqual([]);

  await sandbox.answer({ path: '/lumi-live/live/index/search', status: 500, times: 1 });
  await search('青禾');
  await press(page, '重试');
  await expect(followButton(page, '青禾')).toHaveText('关注');
  await sandbox.answer({ path: FOLLOW, body: { success: false }, times: 1 });
  // The refusal comes as an ordinary reply that says `success: false`. Its arrival is awaited,
  // because a check that no toast shows would pass at once before it.
  await Promise.all([page.waitForResponse(/user-follow/), press(page, '关注')]);
  await expect(page.getByText('关注成功')).toHaveCount(0);
  await press(page, '关注');
  await see(page, '关注成功');
  await expect(followButton(page, '青禾')).toHaveText('已关注');

  await search('没有这个人');
  await see(page, '没有搜索到相关咨询师');
  // An empty text is a search too, and brings back the counsellors that the one before had emptied
  // from the list.
  await search('');
  await expect(button(page, '进入子墨的直播间')).toBeVisible();
  // Further pages belong to what was searched, whatever the field holds by then.
  await field.fill('没有这个人');
  await scrollTo(page, '我已经到底了~');
  await expect(button(page, '若棠')).toBeVisible();

  await search('子墨');
  await expect(button(page, '若棠')).toHaveCount(0);
  await press(page, '进入子墨的直播间');
  await expect(button(page, '离开直播间')).toBeVisible();
});

test('a customer follows a fan back, and is asked before she stops', async ({ phone, page }) => {
  await phone.login(customer);
  await press(page, '我的');
  await press(page, '3 粉丝');
  await expect(followButton(page, '子墨')).toHaveText('回关');

  // Two follows under way at once both hold.
  const release = await holdBack(page, /user-follow\/follow$/);
  await followButton(page, '子墨').click();
  await button(page, '回关').last().click();
  // Both follows have to be on their way before the release; one after the other would not show
  // whether the second undoes the first.
  await expect(page.getByRole('progressbar')).toHaveCount(2);
  release();
  await expect(button(page, '互相关注')).toHaveCount(2);

  await followButton(page, '子墨').click();
  await choice(page, '确认不再关注？', '确定').click();
  await expect(followButton(page, '子墨')).toHaveText('回关');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await phone.back();
  // Two followed back and one let go leaves one.
  await press(page, '1 关注');
  await expect(button(page, '互相关注')).toHaveCount(1);
  await expect(page.getByText('我已经到底了~')).toHaveCount(0);
});

test("a counsellor's lists skip nobody and rest at their end", async ({ phone, page, sandbox }) => {
  await followMany(sandbox);
  await phone.login(counsellor);
  await see(page, '今日数据');

  await phone.open('TeacherFollows');
  await button(page, '互相关注').first().click();
  await see(page, '已取消关注');
  // 初七 was the first of the second page, and has moved up to the first.
  await scrollTo(page, '鹿鸣');
  await expect(button(page, '初七')).toBeVisible();
  // The pattern takes both `关注` and `互相关注`. The row that was let go keeps its place, so 22 buttons
  // mean that nobody was skipped or shown twice.
  await expect(button(page, /^(互相)?关注$/)).toHaveCount(22);
  await phone.back();

  await phone.open('TeacherFans');
  await press(page, '用户已注销');
  await expect(page.getByText('用户已注销')).toHaveCount(2);
  await scrollTo(page, '我已经到底了~');
  await expect(page.getByText('我已经到底了~')).toHaveCount(0);
  // `scrollTo` may reach the end many times over, yet a list that knows its end must not ask again
  // at each arrival.
  expect((await sandbox.requests('/lumi-user/user-follow/fans-list')).length).toBeLessThan(5);
});

test('a list goes on after somebody was let go and followed again', async ({
  phone,
  page,
  sandbox,
}) => {
  await followMany(sandbox);
  await phone.login(counsellor);
  await see(page, '今日数据');
  await phone.open('TeacherFollows');
  await button(page, '互相关注').first().click();
  await press(page, '关注');
  await see(page, '关注成功');
  // Never away from the end again: one arrival has to do.
  await page.mouse.move(180, 400);
  await expect(async () => {
    await page.mouse.wheel(0, 4000);
    await expect(button(page, '鹿鸣')).toBeVisible({ timeout: 700 });
  }).toPass();
});
