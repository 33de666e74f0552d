/*
 * Follows blocking and reporting from both sides: a counsellor with a live room who must give a
 * reason, and a customer who merely confirms. Both tests work the switch found by `blocking` and
 * then compare the page with what reached the sandbox, by its requests, room members or user
 * state. The first test builds on its own steps: the customer has to be in the room before
 * blocking can remove him, and the block has to be taken back before the report is made.
 */
import type { Page } from '@playwright/test';
import { button, choice, press, repeatUntil, see, toast } from './finding';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';

const [customer, counsellor, other] = ['13800000001', '13800000004', '13800000002'];
const BLOCK = '/lumi-user/user/blacklist';

const blocking = (page: Page) => page.getByRole('switch', { name: '加入黑名单' });
/**
 * The reason picker has a 确定 of its own, so the one of the form is looked up together with the
 * text 相关截图.
 */
const confirm = (page: Page) => choice(page, '相关截图', '确定');

async function chooseReason(page: Page, field: string, reason: string) {
  await press(page, field);
  await page.getByRole('radio', { name: reason }).click();
  await page.getByRole('dialog').last().getByRole('button', { name: '确定' }).click();
  // Waits for the picker to go, so that the next tap on 确定 meets the form.
  await expect(page.getByRole('radio')).toHaveCount(0);
}

async function addPicture(page: Page) {
  // The wait starts before the tap, because a chooser that opens earlier would be missed.
  const chooser = page.waitForEvent('filechooser');
  await press(page, '添加图片');
  const picture =
    '<svg xmlns="http://www.w3.org/2000/svg" width="40" height="40"><circle r="30"/></svg>';
  await (await chooser).setFiles({
    name: 'a.svg',
    mimeType: 'image/svg+xml',
    buffer: Buffer.from(picture),
  });
}

test.beforeEach(({ sandbox }) => sandbox.setWorld({ splashAd: null, played: false }));

test('a counsellor blocks a customer out of her room, and reports her', async ({
  phone,
  page,
  sandbox,
}) => {
  const liveId = await sandbox.createLive(counsellor);
  await phone.login(counsellor);
  await phone.permission('microphone', 'granted');
  await press(page, '立即前往');
  await expect(button(page, '关闭麦克风')).toBeVisible();
  await sandbox.enter(customer, liveId);
  await sandbox.post(customer, '/lumi-live/live/micro/upper', { liveId, microphoneType: 1 });
  await see(page, '小满');

  await phone.open('MoreAction', { userId: '100001', yxUserId: 'yx100001' });
  await expect(blocking(page)).toBeVisible();
  await blocking(page).click();
  // As long as the customer queues for the microphone, the switch only brings this message;
  // leaving the queue below opens the way to the form.
  await see(page, '正在排麦，请取消排麦后操作');
  await sandbox.post(customer, '/lumi-live/live/micro/down', { liveId });
  // The page may not know yet that the queue was left, so the switch is tapped again until the
  // form is there. The short timeout keeps a tap that can't land from using up the time for
  // further ones.
  await repeatUntil(confirm(page), () => blocking(page).click({ timeout: 2000 }));

  await chooseReason(page, '请选择您的拉黑原因', '其他原因');
  // This reason needs words of its own, and the form can't be sent before they are typed.
  await expect(confirm(page)).toBeDisabled();
  await page.getByPlaceholder('请输入您的拉黑原因').fill('一直刷屏');
  await addPicture(page);
  await addPicture(page);
  await expect(button(page, '删除图片')).toHaveCount(2);
  await button(page, '删除图片').first().click();
  await press(page, '删除');
  // The upload fails once. The form must stay filled in, so that a second tap on 确定 is enough.
  await sandbox.answer({ path: '/lumi-live/file/upload', success: false, times: 1 });
  await confirm(page).click();
  await see(page, '上传失败，请重试');
  await confirm(page).click();
  await see(page, '拉黑成功');
  await expect(blocking(page)).toBeChecked();
  // A single entry shows that the failed upload sent no block. Of the two pictures one was
  // deleted, so one address remains; its file name isn't known beforehand, hence the partial
  // match.
  expect((await sandbox.requests(BLOCK)).map(({ body }) => body)).toEqual([
    {
      blockedUserId: '100001',
      reason: '其他原因',
      reasonDetail: '一直刷屏',
      blockImages: [expect.stringContaining('/files/')],
    },
  ]);
  await expect.poll(async () => (await sandbox.room(liveId)).members).not.toContain('yx100001');

  await blocking(page).click();
  await choice(page, '是否取消拉黑？', '是').click();
  await see(page, '已取消拉黑');
  // The answer about the limit is held until the report form is filled in, to show that its late
  // arrival doesn't disturb the form. The wait for it is set up before release, or it could be
  // missed.
  const release = await holdBack(page, /blacklist\/limit/);
  await blocking(page).click();
  await press(page, '反馈');
  await chooseReason(page, '请选择您的反馈类内容', '言语不当');
  const answered = page.waitForResponse(/blacklist\/limit/);
  release();
  await answered;
  await confirm(page).click();
  await see(page, '反馈成功');
  expect((await sandbox.state(counsellor)).userReports).toEqual([
    {
      feedbackedUserId: '100001',
      feedbackType: '言语不当',
      feedbackDetail: '',
      feedbackImages: [],
    },
  ]);
});

test('a customer blocks a counsellor and takes it back in her list', async ({
  phone,
  page,
  sandbox,
}) => {
  await phone.login(other);
  await see(page, '探索');
  await phone.open('MoreAction', { userId: '200010', yxUserId: 'yx200010' });
  await sandbox.answer({ path: BLOCK, body: { success: false }, times: 1, delay: 300 });
  // The first round meets the refused answer and must leave the switch off; the second goes
  // through and turns it on.
  for (const isDone of [false, true]) {
    await blocking(page).click();
    await Promise.all([
      page.waitForResponse(/blacklist$/),
      choice(page, '确定加入黑名单吗？', '加入黑名单').click(),
    ]);
    await expect(blocking(page)).toBeChecked({ checked: isDone });
  }
  await toast(page, '拉黑成功');

  await phone.open('BlacklistIndex');
  await expect(button(page, '进入子墨的直播间')).toBeVisible();
  await press(page, '取消拉黑');
  await see(page, '已取消拉黑');
  await see(page, '暂无黑名单用户');
  expect((await sandbox.state(other)).blocked).toEqual([]);
});
