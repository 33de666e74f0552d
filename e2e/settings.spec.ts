/*
 * Walks through the settings pages as different people and checks what a choice leaves behind: on
 * the screen, on the server, after a restart and for the next login. The phone logs in, opens
 * pages by route and goes back; the sandbox prepares the data beforehand and shows afterwards what
 * was stored. Several tests log in more than once on the same phone, so the order of their steps
 * is part of what they check.
 */
import { button, choice, press, see } from './finding';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';
import { logOut } from './logOut';

const [customer, newcomer] = ['13800000001', '13800000002'];

const about = { 关于澄观璐米: '当前为最新版本' };
/** For each person the rows that open a page, with something that only this page shows. */
const menus = {
  [customer]: {
    账号与安全: '注销账号',
    通知设置: '打卡提醒',
    黑名单: '黑名单',
    内容偏好设置: '解梦',
    背景音乐设置: '背景音乐',
    外观设置: '切换卡背',
    青少年模式: '青少年模式未开启',
    ...about,
    内容举报: '举报',
  },
  '13800000004': { 通知设置: '通知', 黑名单: '黑名单', ...about },
  '13800000005': about,
};

// One test for each number, which also keeps the titles distinct.
for (const [number, rows] of Object.entries(menus))
  test(`every row of the settings of ${number} leads to its page and back`, async ({
    phone,
    page,
  }) => {
    await phone.login(number);
    await press(page, '我的');
    await press(page, '设置');
    for (const [row, text] of Object.entries(rows)) {
      await press(page, row);
      // The row 黑名单 and the text expected of its page are the same, so the text alone proves
      // nothing. The log-out button belongs to the settings; once it is hidden, another page lies
      // in front.
      await expect(button(page, '退出账号'), row).toBeHidden();
      await expect(page.getByText(text).filter({ visible: true }).last(), row).toBeVisible();
      await phone.back();
    }
    // Reachable only if the last way back did end in the settings.
    await press(page, '退出账号');
    await see(page, '一键登录');
  });

test('three quick taps leave the server at night, also after a restart, and the next user by day', async ({
  phone,
  page,
  sandbox,
}) => {
  const night = page.getByRole('switch', { name: '夜间模式' });
  await phone.login(customer);
  await phone.open('AppearanceSetting');
  // No save is answered until `release`, so the switch has to follow each tap by itself.
  const release = await holdBack(page, /settings\/save/);
  for (const isOn of [true, false, true]) {
    await night.click();
    await expect(night).toBeChecked({ checked: isOn });
  }
  release();
  // All three taps reach the server, and the last of on, off, on is what remains there.
  await expect.poll(() => sandbox.requests('/lumi-user/user/settings/save')).toHaveLength(3);
  expect((await sandbox.state(customer)).settings).toEqual({ BLACK_MODE: '1' });

  await page.reload();
  await see(page, '我的');
  await phone.open('AppearanceSetting');
  await expect(night).toBeChecked();

  // Without a new start, and without a reply that would cover the old choice.
  await sandbox.setState({ phone: customer, settings: {} });
  // The same number logs in again with empty settings and so plays the next user. Night mode kept
  // from before would show as a checked switch.
  await phone.back();
  await logOut(page);
  await press(page, '一键登录');
  await press(page, '同意并继续');
  await see(page, '我的');
  await phone.open('AppearanceSetting');
  await expect(night).not.toBeChecked();
});

test('changed interests are saved, or left only after a question', async ({
  phone,
  page,
  sandbox,
}) => {
  await phone.login(customer);
  await phone.open('Setting');
  await press(page, '内容偏好设置');
  await expect(button(page, '保存')).toBeDisabled();
  await press(page, '解梦');
  await press(page, '恋爱桃花');
  await phone.back();
  // Cancelling stays on the page and keeps both changes, which the save below then sends.
  await choice(page, '当前设置暂未保存，确认要退出吗？', '取消').click();
  await press(page, '保存');
  await see(page, '修改成功');
  await expect(page).toHaveTitle('设置');
  expect((await sandbox.state(customer)).interestTags).toEqual(['CAREER', 'DREAM']);
});

test('WeChat is linked or offered for merging, and a question under way is told of', async ({
  phone,
  page,
  sandbox,
}) => {
  // Nobody played may answer the question asked further down, or it would no longer be under way.
  await sandbox.still();
  await phone.login(customer);
  await phone.open('AccountSecurity');
  await press(page, '关联微信账号');
  await see(page, '微信绑定成功');
  await expect(button(page, '关联微信账号')).toHaveCount(0);

  // Has to follow the linking above: the phone's WeChat account now belongs to the customer, which
  // is why the newcomer is offered a merge.
  await phone.login(newcomer);
  await phone.open('AccountSecurity');
  await press(page, '关联微信账号');
  await see(page, '检测到你的微信账号下已有账号');

  await phone.login(customer);
  await sandbox.question({ phone: customer, counsellorId: '200004' });
  await phone.open('AccountSecurity');
  await press(page, '注销账号');
  await choice(page, '检测到您有进行中的提问', '直接注销').click();
  await expect(page).toHaveTitle(/注销/);
});

test('the about page brings a dismissed update back, and tells a failed log upload', async ({
  phone,
  page,
  sandbox,
}) => {
  // Set before the login, so that the start already offers the update that is then dismissed.
  await sandbox.setWorld({ upgrade: { versionCode: 300, versionName: '4.17.0' } });
  await phone.login(customer);
  await press(page, '稍后再说');
  await phone.open('AboutLumi');
  await phone.answer('uploadNativeLogWithResolve', { error: 'offline' }, { times: 1 });
  // Held down for 900 ms: the long press sends the log, and the phone has been told to fail that
  // once.
  await button(page, '澄观璐米').click({ delay: 900 });
  await see(page, '上传失败');
  await press(page, /发现新版本/);
  await expect(button(page, '立即升级')).toBeVisible();
});

test('a double tap on the arrow leaves one page', async ({ phone, page }) => {
  await phone.login(customer);
  for (const [route, text] of [
    ['Setting', '背景音乐设置'],
    ['Youth', '青少年模式未开启'],
    ['AccountSecurity', '注销账号'],
  ] as const) {
    await phone.open(route);
    await see(page, text);
  }
  // The pages lie on each other as Setting, Youth, AccountSecurity. Were a double tap to close
  // two, the first round would end on Setting instead of Youth.
  for (const text of ['青少年模式未开启', '背景音乐设置']) {
    // What slides in moves the arrow, and the finger doesn't follow it.
    await button(page, '返回').last().click({ trial: true });
    await page.mouse.dblclick(22, 22);
    // Gives a wrongly counted second tap time to close another page before the text is looked for.
    await page.waitForTimeout(1000);
    await see(page, text);
  }
});
