/*
 * Tests of the pages where counsellors and customers change their own data: fields, hours,
 * introduction, personal data and switches. They share a pattern: change something on the page,
 * then compare it with the state or the requests that `sandbox` has kept. `holdBack` keeps a
 * request waiting until its `release` is called, so that a test can look at the page while an
 * answer is still due. Refusals are set with `sandbox.answer`, for one request or until they are
 * taken back.
 */
import type { Page } from '@playwright/test';
import { button, choice, press, see } from './finding';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';
import { pickPhoto } from './photos';
import type { Sandbox } from './sandbox';

const customer = '13800000001';
const counsellor = '13800000004';

const box = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true });
const toggle = (page: Page, name: string) => page.getByRole('switch', { name });
const wheel = (page: Page, name: string) => page.getByRole('slider', { name });

async function sentTo(sandbox: Sandbox, path: string) {
  return (await sandbox.requests(path)).map(({ body }) => body);
}

const sizeOf = (page: Page, address: unknown) =>
  page.evaluate(async (src) => {
    // This runs in the browser. `decode` waits until the picture is loaded and fails if it is
    // none, so the size is that of the real image.
    const picture = Object.assign(new Image(), { src });
    await picture.decode();
    return [picture.width, picture.height];
  }, String(address));

test('a counsellor sets her fields and hours, and a customer reads them', async ({
  phone,
  page,
  sandbox,
}) => {
  await phone.login(counsellor);
  for (const name of ['我的', '个人主页']) await press(page, name);
  await see(page, '卡牌、星图、缘分、生辰、聊愈');

  await press(page, '擅长领域 点击设置');
  // The last of the three would go beyond six, so it has to stay unticked while the page says why.
  for (const name of ['婚姻', '学业', '成长']) await box(page, name).click();
  await see(page, '「最多勾选六个擅长领域」');
  await expect(box(page, '成长')).not.toBeChecked();
  const path = '/lumi-master/person/good-at-setting/field';
  // Refused once: the choice stays on the page, and a second press of 确定 saves it without ticking
  // anything again.
  await sandbox.answer({ path, success: false, errorMsg: '审核中，暂不能修改', times: 1 });
  await press(page, '确定');
  await see(page, '审核中，暂不能修改');
  await press(page, '确定');
  await see(page, '保存成功');
  await phone.back();

  // A failed load leaves nothing to save over what is stored.
  await sandbox.answer({ path: '/lumi-master/person/online-time/get', drop: true });
  await press(page, '在线时间 点击设置');
  await expect(button(page, '重试')).toBeVisible();
  await expect(button(page, '确定')).toHaveCount(0);
  await sandbox.answer({ path: '/lumi-master/person/online-time/get', times: 0 });
  await press(page, '重试');
  await expect(button(page, /结束时间/)).toContainText('23:00');
  await press(page, /开始时间/);
  // The wheels take the keyboard: typed digits go to that value, and Home goes to the first one,
  // so this sets 20:00.
  await wheel(page, '时').pressSequentially('20');
  await wheel(page, '分').press('Home');
  await choice(page, '选择时间', '确定').click();
  await expect(wheel(page, '时')).toHaveCount(0);
  await press(page, /结束时间/);
  // 02:00 on the same day lies before the start at 20:00 and is refused, with the sheet still
  // open. End on the 日 wheel moves it to the following day, which makes it valid.
  await wheel(page, '时').press('2');
  await choice(page, '选择时间', '确定').click();
  await see(page, '结束时间不能早于开始时间');
  await wheel(page, '日').press('End');
  await choice(page, '选择时间', '确定').click();
  await expect(button(page, /结束时间/)).toContainText('02:00 次日');
  await expect(wheel(page, '时')).toHaveCount(0);
  // `uncheck` leaves a box alone that is already empty, so this clears the week whatever was
  // stored. The days are then chosen as 三, 一, and that order is kept: [3, 1] in the state and
  // 周三、周一 for the customer.
  for (const day of '一二三四五六日') await box(page, day).uncheck();
  for (const day of '三一') await box(page, day).click();
  await press(page, '确定');
  await expect
    .poll(() => sandbox.state(counsellor))
    .toMatchObject({ presented: { schedule: { repeatDaysList: [3, 1] } } });

  await phone.login(customer);
  await phone.open('TalentIndex', { masterUserId: '200004' });
  await see(page, '在线时间：周三、周一 20:00-次日02:00');
  await see(page, '学业');
});

test('the introduction gets a text, a voice and pictures, six at most', async ({
  phone,
  page,
  sandbox,
}) => {
  const saves = () => sentTo(sandbox, '/lumi-master/person/update/introduce');
  await phone.login(counsellor);
  await phone.permission('microphone', 'granted');
  await phone.open('TeacherHomeSetting');
  await press(page, '个人介绍 点击设置');
  await press(page, '播放');
  await expect(button(page, '暂停')).toBeVisible();
  // The blanks around the text are there to be cut off; the save below has it without them.
  await page.getByRole('textbox', { name: '个人简介' }).fill(' 慢慢说，我在听。 ');

  await press(page, '重新上传');
  await press(page, '点击录音');
  // Waits until at least two seconds are recorded before the recording is stopped.
  await expect(page.getByRole('timer')).toHaveText(/^[2-9]"$/);
  await press(page, '录音中');
  await press(page, '保存');
  await expect
    .poll(saves)
    .toMatchObject([
      { introduceBrief: '慢慢说，我在听。', voiceUrl: expect.stringContaining('/files/') },
    ]);

  // With the uploads held back, all three pictures stay under way together and can be counted.
  const release = await holdBack(page, /uploadFile/);
  for (const underWay of [1, 2, 3]) {
    await pickPhoto(page, '添加背景图');
    await expect(page.getByLabel('上传中')).toHaveCount(underWay);
  }
  // Three stored pictures and three under way make six, so there is no place for another. Deleting
  // a stored one frees a place even before the uploads are done.
  await expect(button(page, '添加背景图')).toHaveCount(0);
  await press(page, '删除背景图1');
  await choice(page, '确认删除背景图吗？', '删除').click();
  await expect(button(page, '添加背景图')).toBeVisible();

  // The save waits for the pictures, and the second press is none.
  await button(page, '完成').dblclick();
  release();
  await expect(button(page, '完成')).toHaveCount(0);
  await expect(button(page, '个人介绍 点击设置')).toBeVisible();
  // The first save was that of the voice, and the second is the one from 完成. Anything in `more`
  // would come from the second click.
  const [, last, ...more] = (await saves()) as { carouselImage: string[] }[];
  expect(more).toEqual([]);
  // 3 stored + 3 new - 1 deleted = 5, so index 4 is the last picture added. Its size is the one
  // that the page cuts backgrounds to.
  expect(last?.carouselImage).toHaveLength(5);
  expect(await sizeOf(page, last?.carouselImage[4])).toEqual([980, 570]);
});

test('an introduction that did not load or pass its check is not saved', async ({
  phone,
  page,
  sandbox,
}) => {
  await phone.login(counsellor);
  await sandbox.answer({ path: '/lumi-master/person/introduce', drop: true });
  await phone.open('TeacherInstro');
  await expect(button(page, '重试')).toBeVisible();
  // Without the stored introduction there is no button to finish, so an empty form can't replace
  // it.
  await expect(button(page, '完成')).toHaveCount(0);
  await sandbox.answer({ path: '/lumi-master/person/introduce', times: 0 });
  await press(page, '重试');
  await see(page, '(3/6)');

  async function finishWith(text: string, answer: string) {
    await page.getByRole('textbox', { name: '个人简介' }).fill(text);
    await press(page, '完成');
    await see(page, answer);
  }
  // Blanks alone count as no text.
  await finishWith('  ', '个人简介需要补充完整哦～');
  await finishWith('教你赌博', '内容包含违规词汇，请修改后再提交');
  // A check that fails to give a result stops the save just as a bad result does.
  await sandbox.answer({ path: '/text/msgSecCheckHaveRisky', success: false, content: null });
  await finishWith('你好', '保存失败，请重试');
  // None of the three attempts got as far as the update.
  expect(await sandbox.requests('/lumi-master/person/update/introduce')).toEqual([]);
});

test.describe('west of Greenwich', () => {
  // Here a date read as midnight UTC falls on the day before: 1998-01-21 would become the 20th.
  // The birthday below would show such a shift.
  test.use({ timezoneId: 'America/Los_Angeles' });

  test('a counsellor changes her data, and what is refused goes back', async ({
    phone,
    page,
    sandbox,
  }) => {
    await phone.login(counsellor);
    await press(page, '我的');
    await page.getByText('查看并编辑个人信息').click();
    await press(page, /昵称.*青禾/);
    await page.getByRole('textbox', { name: '昵称' }).fill('青禾老师');
    await press(page, '保存');
    await see(page, '昵称修改成功');
    await pickPhoto(page, '点击修改头像');
    await expect.poll(async () => (await sandbox.state(counsellor)).avatar).toContain('/files/');
    await press(page, /出生日期/);
    // Home turns the month to January, and End below turns the hour to 23. Day and minute aren't
    // touched, which gives 1998-01-21 and 23:30.
    await wheel(page, '月').press('Home');
    await choice(page, '选择出生日期', '确定').click();
    await press(page, /出生时间/);
    await wheel(page, '时').press('End');
    await choice(page, '选择出生时间', '确定').click();
    await press(page, /出生位置/);
    for (const name of ['浙江省', '杭州市', '西湖区']) await press(page, name);
    await expect
      .poll(() => sandbox.state(counsellor))
      .toMatchObject({
        nickname: '青禾老师',
        birthday: '1998-01-21',
        birthtime: '23:30',
        region: ['浙江省', '杭州市', '西湖区'],
      });

    const path = '/lumi-master/counselor/editMeInfo';
    await sandbox.answer({ path, success: false, errorMsg: '暂时不能修改' });
    // The page shows the new gender while the request waits, and has to go back to the old one
    // when the refusal arrives.
    const release = await holdBack(page, /editMeInfo/);
    await press(page, /^性别/);
    await press(page, '男');
    await expect(button(page, /^性别/)).toContainText('男');
    release();
    await see(page, '暂时不能修改');
    await expect(button(page, /^性别/)).toContainText('女');
  });
});

test('a customer changes avatar, nickname and gender', async ({ phone, page, sandbox }) => {
  const nickname = page.getByRole('textbox', { name: '昵称' });
  await phone.login(customer);
  await press(page, '我的');
  await page.getByRole('heading', { name: '小满' }).click();
  await pickPhoto(page, '点击修改头像');
  await expect.poll(async () => (await sandbox.state(customer)).avatar).toContain('/files/');
  // The avatar is stored as a square of 300 pixels.
  expect(await sizeOf(page, (await sandbox.state(customer)).avatar)).toEqual([300, 300]);

  await press(page, /^昵称/);
  await nickname.fill('小满满');
  await press(page, '保存');
  await see(page, '昵称修改成功');
  await press(page, /^昵称/);
  await expect(nickname).toHaveValue('小满满');
  await nickname.fill('小 满');
  await press(page, '保存');
  // The sheet's own line, and the toast that says the same.
  await expect(page.getByText('仅限中文、英文、数字')).toHaveCount(2);
  await nickname.fill('赌博');
  await press(page, '保存');
  await see(page, '请输入合规内容');
  // Closes the nickname sheet, which stays open after a refusal.
  await phone.back();
  await press(page, /^性别/);
  await press(page, '男');
  // The nickname is still the one that was accepted; neither 小 满 nor the refused word has replaced
  // it.
  await expect
    .poll(() => sandbox.state(customer))
    .toMatchObject({ nickname: '小满满', genderStr: '男' });
  await phone.back();
  await expect(page.getByRole('heading', { name: '小满满' })).toBeVisible();
});

test('a notification switch moves only when the server has taken it', async ({
  phone,
  page,
  sandbox,
}) => {
  await phone.login(counsellor);
  await phone.refuseNotifications();
  for (const name of ['我的', '设置', '通知设置']) await press(page, name);
  await choice(page, '检测到您关闭了系统通知权限', '去开启').click();
  await press(page, '返回应用');

  // The opposite of the gender above: while the requests wait, the switch has to keep its old
  // position. Two are pressed at once to show that both answers are applied.
  const release = await holdBack(page, /editButtonState/);
  await toggle(page, '新订单提醒').click();
  await toggle(page, '新增粉丝').click();
  await expect(toggle(page, '新订单提醒')).toBeChecked();
  release();
  await expect(toggle(page, '新订单提醒')).not.toBeChecked();
  await expect(toggle(page, '新增粉丝')).not.toBeChecked();

  const path = '/lumi-master/person/editButtonState';
  await sandbox.answer({ path, success: false, content: null, errorMsg: '系统繁忙', times: 1 });
  await toggle(page, '私聊消息').click();
  await see(page, '系统繁忙');
  // This switch was turned off above and goes on again, so one refusal doesn't block the others.
  // The refused 私聊消息 stays as it was.
  await toggle(page, '新增粉丝').click();
  await expect(toggle(page, '新增粉丝')).toBeChecked();
  await expect(toggle(page, '私聊消息')).toBeChecked();
});

test('a customer sets reminder and music, and saves the code for applying', async ({
  phone,
  page,
  sandbox,
}) => {
  await phone.login(customer);
  for (const name of ['我的', '设置', '通知设置']) await press(page, name);
  await toggle(page, '打卡提醒').click();
  await expect.poll(() => sandbox.state(customer)).toMatchObject({ notifySwitches: { 4: 1 } });
  await phone.back();

  await press(page, '背景音乐设置');
  // Three quick clicks while the request is held: the switch follows them at once and ends on.
  const release = await holdBack(page, /editUserInfo/);
  await toggle(page, '背景音乐开关').click({ clickCount: 3 });
  await expect(toggle(page, '背景音乐开关')).toBeChecked();
  release();
  // `toEqual` wants all three, in the order of the clicks: on, off, on. If they were reordered,
  // the server could end with a value other than the one shown.
  await expect
    .poll(() => sentTo(sandbox, '/mini/editUserInfo'))
    .toEqual([{ noticeState: 1 }, { noticeState: 2 }, { noticeState: 1 }]);
  // Two steps back, from the music page to the settings and from there to 我的, where 咨询师入驻 is.
  await phone.back();
  await phone.back();

  await press(page, '咨询师入驻');
  await press(page, '保存二维码图片');
  await see(page, '保存至相册成功');
});
