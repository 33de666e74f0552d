/*
 * Drives the profile editor in a real browser, from opening the screen to what ends up stored.
 * Every test logs in through the phone fixture and then opens 'ModifyArchive', with an id to edit
 * a stored profile and without one to add a new one. The sandbox fixture stands for the server:
 * its state is read to check what was saved, and single answers can be made to fail or come late.
 * Replies that must be held or lost for the page itself are caught in the browser, and that has to
 * be set up before the login or press that causes the request.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';

/**
 * The two accounts are not interchangeable. The newcomer starts without a profile, so a new one is
 * proposed as 自己; the customer already has profiles with the ids 1 and 2, so a new one starts as
 * 未选择.
 */
const newcomer = '13800000002';
const customer = '13800000001';
/**
 * A string matches part of the accessible name. That is why '出生地点' still finds its button after
 * the chosen place has been added to the text.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
/** Presses the sheet's own button and lets it go down. */
async function confirm(page: Page) {
  // Looked up inside the dialog because the editor has a 确定 of its own, which saves the profile.
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click();
  // Waiting until the sheet is gone keeps the next press of 确定 from meeting two buttons of that
  // name.
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

test('a new customer adds themselves', async ({ phone, sandbox }) => {
  const { page } = phone;
  await phone.login(newcomer);
  await phone.open('ModifyArchive');
  await expect(button(page, '关系')).toContainText('自己');

  // The space in the name must be refused with a message, and the form must stay open, since the
  // same box is filled again below.
  await page.getByRole('textbox', { name: '昵称' }).fill('小 明');
  await button(page, '确定').click();
  await expect(page.getByText('仅限中英文、数字，请检查是否包含空格或其他符号')).toBeVisible();
  await page.getByRole('textbox', { name: '昵称' }).fill('小明');
  await page.getByRole('checkbox', { name: '男' }).click();

  await button(page, '出生日期').click();
  // The day goes to its end first, and year and month follow, so that the day wheel has to give
  // way. 1996 is a leap year, so February leaves 29 as the last day. Setting the day last would
  // not show this.
  await page.getByRole('slider', { name: '日' }).press('End');
  await page.getByRole('slider', { name: '年' }).pressSequentially('1996');
  await page.getByRole('slider', { name: '月' }).press('2');
  await expect(page.getByRole('slider', { name: '日' })).toHaveAttribute('aria-valuetext', '29日');
  await confirm(page);
  await expect(button(page, '出生日期')).toContainText('1996-02-29');

  await button(page, '出生地点').click();
  // Each list appears after the choice before it, and click waits for its button. The third choice
  // closes the sheet without a confirmation, so the next 确定 is the editor's own.
  for (const name of ['浙江省', '杭州市', '西湖区']) await button(page, name).click();
  await expect(button(page, '出生地点')).toContainText('浙江省 杭州市 西湖区');
  await button(page, '确定').click();
  await expect(page.getByText('保存成功')).toBeVisible();
  await expect(page.getByText('编辑档案')).toHaveCount(0);

  // Further fields are ignored, but the array must have exactly one entry. The time of birth was
  // never touched, so 12:00 is the default that gets saved.
  expect(await sandbox.state(newcomer)).toMatchObject({
    profiles: [
      {
        nickname: '小明',
        gender: 1,
        birthdayStr: '1996-02-29',
        birthTimeStr: '12:00',
        birthplace: '浙江省 杭州市 西湖区',
        birthplaceTz: '8.00',
        profileRelationName: '自己',
        defaultSelection: 1,
      },
    ],
  });
});

test('a wheel follows the finger and the mouse, and rests on a row', async ({ phone }) => {
  const { page } = phone;
  await phone.login(newcomer);
  await phone.open('ModifyArchive');
  await button(page, '出生时间').click();
  const hour = page.getByRole('slider', { name: '时' });
  const shows = (text: string) => expect(hour).toHaveAttribute('aria-valuetext', text);
  await shows('12时');
  // The sheet stands still then.
  await hour.hover();
  // The box is null for an element that is not visible; the hover before it has already waited for
  // the wheel to be visible and still.
  const { x, y, width, height } = (await hour.boundingBox())!;
  // Five rows are in view, so a fifth of the height is one row and the chosen row is the third, in
  // the middle.
  const [middle, row] = [y + height / 2, height / 5];

  await page.mouse.move(x + width / 2, middle);
  await page.mouse.down();
  // Dragging down brings earlier hours: 2.2 rows from 12 would be 9.8, and the wheel comes to rest
  // on the nearest row, 10. The pointer ends less than 2.5 rows from the middle and so is still
  // over the wheel for the scrolling below.
  await page.mouse.move(x + width / 2, middle + 2.2 * row, { steps: 5 });
  // The finger rests before it lifts, so the drag does not end in a flick that would carry the
  // wheel further.
  await page.waitForTimeout(200);
  await page.mouse.up();
  await shows('10时');
  await page.mouse.wheel(0, 100);
  await shows('11时');
  await page.waitForTimeout(500);
  // Two rows above the middle stands the hour two less than the chosen one: 11 becomes 09.
  await page.touchscreen.tap(x + width / 2, middle - 2 * row);
  await shows('09时');
  await confirm(page);
  await expect(button(page, '出生时间')).toContainText('09:00');
});

test('a place keeps its exact zone, and the last word on the zone counts', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await phone.login(customer);
  await phone.open('ModifyArchive', { id: 2 });
  await expect(page.getByRole('textbox', { name: '昵称' })).toHaveValue('阿川');
  await button(page, '出生地点').click();
  await button(page, '印度 新德里').click();
  // The button names a whole zone, while the place lies at five and a half hours. The saved value
  // below must be 5.50, not the 5 that the label suggests.
  await expect(button(page, '时区')).toContainText('东五区：印度');

  await button(page, '关系').click();
  await expect(page.getByRole('radio', { name: '自己' })).toBeDisabled();
  await page.getByRole('radio', { name: '朋友' }).click();
  await confirm(page);
  await expect(button(page, '关系')).toContainText('朋友');
  await button(page, '确定').click();
  await expect(page.getByText('保存成功')).toBeVisible();
  // A function, so that each call reads the stored state afresh. Index 1 is the second profile,
  // the one opened with id 2.
  const saved = async () => ((await sandbox.state(customer)) as { profiles: object[] }).profiles[1];
  expect(await saved()).toMatchObject({ birthplaceTz: '5.50', profileRelationName: '朋友' });

  await phone.open('ModifyArchive', { id: 2 });
  // Here the zone is chosen by hand after the place was saved. The new zone must win without
  // changing the place.
  await button(page, '时区').click();
  await button(page, '东九区：日本').click();
  await button(page, '确定').click();
  // The press returns before the save is stored, and the message of the first save could still be
  // showing, so the state itself is polled.
  await expect.poll(saved).toMatchObject({ birthplaceTz: '9.00', birthplace: '印度 新德里' });
});

test('what was typed survives a list of profiles that comes late', async ({ phone }) => {
  const { page } = phone;
  // Set up before the login, because the list is already requested then.
  const release = await holdBack(page, /\/astrolabe\/profilesList/);
  await phone.login(customer);
  await phone.open('ModifyArchive');
  await page.getByRole('textbox', { name: '昵称' }).fill('小雨');
  // Without the list the form takes this for a first profile. Once the list arrives the relation
  // is corrected, and the typed name must stay.
  await expect(button(page, '关系')).toContainText('自己');
  release();
  await expect(button(page, '关系')).toContainText('未选择');
  await expect(page.getByRole('textbox', { name: '昵称' })).toHaveValue('小雨');
});

test('a list of profiles that was lost at the start is asked for again', async ({ phone }) => {
  const { page } = phone;
  await page.route(/\/astrolabe\/profilesList/, (route) => route.abort());
  // The wait for the failure starts together with the login, so a request that fails early is not
  // missed.
  await Promise.all([page.waitForEvent('requestfailed'), phone.login(customer)]);
  await expect(page.getByText('快速提问')).toBeVisible();
  await page.unroute(/\/astrolabe\/profilesList/);
  await phone.open('ModifyArchive');
  // 未选择 proves that the list was loaded after all; without it the relation would still read 自己.
  await expect(button(page, '关系')).toContainText('未选择');
});

test('a profile that did not load cannot be saved as another one', async ({ phone, sandbox }) => {
  const { page } = phone;
  await phone.login(customer);
  // One failure only: the opening uses it up and the retry gets the real profile.
  await sandbox.answer({ path: '/astrolabe/profilesDetail', errorMsg: '忙', times: 1 });
  await phone.open('ModifyArchive', { id: 1 });
  await expect(button(page, '重试')).toBeVisible();
  await expect(button(page, '确定')).toHaveCount(0);
  await button(page, '重试').click();
  await expect(page.getByRole('textbox', { name: '昵称' })).toHaveValue('小满');
});

test('a late reply of an earlier opening does not disturb the choice of a place', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await phone.login(newcomer);
  await phone.open('ModifyArchive');
  await button(page, '出生地点').click();
  // The provinces must be there first, so that the single slow answer goes to the request made by
  // pressing one of them.
  await expect(button(page, '浙江省')).toBeVisible();
  await sandbox.answer({ path: '/area/get', delay: 1500, times: 1 });
  await button(page, '浙江省').click();
  await button(page, '关闭').click();
  await button(page, '现居地点').click();
  // Longer than the delay of 1500 ms, so the late reply has arrived while the second sheet is
  // open.
  await page.waitForTimeout(2000);
  // A list of texts also checks the number of tabs: the province chosen in the closed sheet must
  // not show up here.
  await expect(page.getByRole('tab')).toHaveText(['请选择']);

  await sandbox.answer({ path: '/area/get', errorMsg: '忙', times: 1 });
  await button(page, '北京市').click();
  await expect(page.getByText('加载城市数据失败')).toBeVisible();
  // After the failure the same province can be pressed again, and this asks for its cities anew.
  await button(page, '北京市').click();
  await button(page, '朝阳区').click();
  await expect(button(page, '现居地点')).toContainText('北京市 朝阳区');
  await expect(button(page, '出生地点')).toContainText('未选择');
});

test('a friend is invited to fill in a profile', async ({ phone }) => {
  const { page } = phone;
  await phone.login(newcomer);
  await phone.open('ModifyArchive');
  await button(page, '邀请好友填档案').click();
  await page.getByRole('dialog').getByRole('button', { name: '分享图片' }).click();
  await expect(page.getByRole('dialog').getByRole('img').first()).toBeVisible();
});

test('the cities of one province never stand under another', async ({ phone, sandbox }) => {
  const { page } = phone;
  await phone.login(newcomer);
  await phone.open('ModifyArchive');
  await button(page, '出生地点').click();
  await button(page, '北京市').click();
  await expect(button(page, '朝阳区')).toBeVisible();
  // The province's tab leads back to the provinces while its cities are already loaded.
  await page.getByRole('tab', { name: '北京市' }).click();
  await sandbox.answer({ path: '/area/get', errorMsg: '忙', times: 1 });
  await button(page, '广东省').click();
  await expect(page.getByText('加载城市数据失败')).toBeVisible();
  await expect(button(page, '广东省')).toContainText('✔');
  // The failed province is marked as chosen, yet no tab of the former province or its cities may
  // remain.
  await expect(page.getByRole('tab')).toHaveText(['广东省']);
});
