/*
 * Covers leaving the service and dealing with others in it: deleting an account, merging one with
 * WeChat, lifting blocks, and sending complaints and reports. A test logs in as a sandbox account,
 * opens a page by its route name, and often goes through a refusal or a lost reply before the
 * attempt that succeeds. What the screen says is then compared with the backend's state or the
 * requests it received. One-time failures are set up shortly before the press that is to meet
 * them.
 */
import type { Page } from '@playwright/test';
import { choice, press } from './finding';
import { expect, test } from './fixtures';
import { holdBack, loseReply } from './holdBack';

/**
 * Clicks instead of using check(), so the same call can take a tick off again, and a tick that the
 * page refuses does not fail here.
 */
const tick = (page: Page, name: string) =>
  page.getByRole('checkbox', { name, exact: true }).click();
const submitted = '您的账号注销申请已提交，15天内再次登录账号，将终止注销流程';

async function agree(page: Page) {
  await tick(page, '个人资料清除');
  await tick(page, '权益及财产放弃');
  await tick(page, '对注销行为带来的后果自行承担责任');
}

test('an account with a phone goes after a right code, and says so at the next login', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await phone.login('13800000001');
  await phone.open('AccountDeactivationAgreement');
  await agree(page);
  // A second click takes this tick off, so two of three are left and the page must refuse. It is
  // put back below before applying.
  await tick(page, '个人资料清除');
  await press(page, '查看全部并勾选');
  await expect(page.getByText('勾选全部协议方可注销')).toBeVisible();
  await tick(page, '个人资料清除');
  await press(page, '申请注销');
  await expect(page.getByText('您的账号内存在未使用的权益，是否去使用？')).toBeVisible();
  await press(page, '仍要注销');

  await tick(page, '价格太高');
  await tick(page, '其他原因');
  await tick(page, '收到的通知太多');
  // The fourth reason is refused because three are the limit. With 其他原因 taken off afterwards, 价格太高
  // and 收到的通知太多 remain.
  await tick(page, '不再需要这类服务');
  await expect(page.getByText('最多选择3项')).toBeVisible();
  await tick(page, '其他原因');
  await press(page, '确定');
  const [event] = (await phone.calls('RangersAppLogModule.onEventV3')).filter(({ params }) =>
    JSON.stringify(params).includes('log_off'),
  );
  expect(JSON.stringify(event)).toContain('收到的通知太多');

  const confirm = page.getByRole('button', { name: '确定', exact: true });
  const number = page.getByPlaceholder('请输入手机号');
  // Ten digits are one short, so the button stays disabled. The next number is complete but
  // belongs to another account, and is refused only after the verification step.
  await number.fill('1380000000');
  await expect(confirm).toBeDisabled();
  await number.fill('13800000002');
  await press(page, '获取验证码');
  await press(page, '通过验证');
  await expect(page.getByText('请输入当前账号绑定的手机号')).toBeVisible();
  await number.fill('13800000001');
  await press(page, '获取验证码');
  await press(page, '通过验证');
  // Matches 0 to 59, so 59 秒 passes and 60 秒 does not: the countdown has to be running.
  await expect(page.getByText(/^[1-5]?\d 秒$/)).toBeVisible();

  const code = page.getByPlaceholder('请输入验证码');
  await code.fill('000000');
  await confirm.click();
  await expect(page.getByText('验证码错误')).toBeVisible();
  expect(await sandbox.state('13800000001')).toMatchObject({ leaving: false });
  await code.fill('123456');
  await confirm.click();
  await expect(page.getByText(submitted)).toBeVisible();
  await phone.back();
  await press(page, '我知道了');

  await page.getByRole('checkbox', { name: '同意协议' }).click();
  await press(page, '一键登录');
  await expect(page.getByText(/^此账号处于注销反悔期/)).toBeVisible();
});

test('unused rights lead to 我的', async ({ phone }) => {
  const { page } = phone;
  await phone.login('13800000001');
  await phone.open('AccountDeactivationAgreement');
  await agree(page);
  await press(page, '申请注销');
  await press(page, '去使用');
  await expect(page).toHaveTitle(/我的/);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('an account without a phone goes without a code', async ({ phone, sandbox }) => {
  const { page } = phone;
  await phone.login('13800000007');
  await phone.open('AccountDeactivationReason');
  await press(page, '确定');
  await expect(page.getByText('请选择注销原因')).toBeVisible();
  await page.getByRole('dialog').getByRole('button').click();

  // The same button is pressed three times from here: the first press is refused, the second is
  // carried out but loses its reply, and the third repeats a deletion already asked for and must
  // still succeed.
  await sandbox.answer({ path: '/user/logout', errorMsg: '您有进行中的订单', times: 1 });
  await press(page, '跳过并注销');
  await expect(page.getByText('您有进行中的订单')).toBeVisible();
  await loseReply(page, /user\/logout$/);
  await press(page, '跳过并注销');
  await choice(page, '您的注销申请可能已提交', '我知道了').click();
  await press(page, '跳过并注销');
  await expect(page.getByText(submitted)).toBeVisible();
  await press(page, '我知道了');
  await expect(page.getByRole('button', { name: '一键登录' })).toBeVisible();
  expect(await sandbox.state('13800000007')).toMatchObject({ leaving: true });
});

test('a code that proves right after its page was left deletes nothing', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await phone.login('13800000001');
  await phone.open('AccountDeactivation');
  // Lets the check succeed although no code was requested for this number.
  await sandbox.answer({ path: '/user/checkLogoutVerificationCode', content: true });
  const release = await holdBack(page, /checkLogoutVerificationCode/);
  const code = page.getByPlaceholder('请输入验证码');
  await page.getByPlaceholder('请输入手机号').fill('13800000001');
  await code.fill('123456');
  await press(page, '确定');
  await phone.back();
  // The page must be gone before the reply is let through, otherwise this would be an ordinary
  // confirmation.
  await expect(code).toHaveCount(0);

  await release();
  // A page opened after the release gives a wrongly sent deletion time to reach the backend before
  // its requests are read, once, below.
  await phone.open('AccountDeactivationReason');
  await expect(page.getByText('价格太高')).toBeVisible();
  expect(await sandbox.requests('/user/logout')).toEqual([]);
});

test('a WeChat account is merged, and its code stays secret', async ({ phone, sandbox }) => {
  const { page } = phone;
  const code = 'sandbox-13800000001';
  const userInfo = { nickname: '小满', avatar: 'cloud://a.svg', joinDay: 100 };
  await phone.login('13800000002');
  await phone.open('BindWeChat', { code, bindinfo: JSON.stringify({ userInfo }) });
  await expect(page.getByText('已加入100天')).toBeVisible();

  await sandbox.answer({ path: '/user/rn/bindOther', content: { bindRes: false }, times: 1 });
  await press(page, '确认绑定');
  await expect(page.getByText('绑定微信失败，请联系客服解决')).toBeVisible();
  await press(page, '确认绑定');
  await expect(page).toHaveTitle(/我的/);
  await expect(page.getByText('绑定须知')).toHaveCount(0);
  expect(await sandbox.state('13800000002')).toMatchObject({ coins: 128.5 });

  const logs = await sandbox.requests('/tracklog');
  // Gathers places the code could leak to: the phone's log, the native calls, the log sent to the
  // backend, and the address. Done last, so that it covers the failed binding as well as the good
  // one.
  const told = JSON.stringify([await phone.log(), await phone.calls(), logs, page.url()]);
  expect(told).not.toContain(code);
});

test('blocked users are let go one by one', async ({ phone, sandbox }) => {
  const { page } = phone;
  const { blocked } = (await sandbox.state('13800000004')) as { blocked: string[] };
  // Ids 500000 to 500019, put before the account's own ones to fill the front of the list.
  const many = Array.from({ length: 20 }, (_, n) => String(500_000 + n));
  await sandbox.setState({ phone: '13800000004', blocked: [...many, ...blocked] });
  await phone.login('13800000004');
  await phone.open('TeacherBlacklistIndex');

  const rows = page.getByRole('button', { name: '取消拉黑' });
  await expect(rows).not.toHaveCount(0);
  // From the lower row up: taking away row 0 first could move the rows, and index 1 would then
  // mean another user. The two removed are 500000 and 500001, hence slice(2) below.
  await rows.nth(1).click();
  await rows.nth(0).click();
  await expect(page.getByText('已取消拉黑')).toBeVisible();
  await expect
    .poll(async () => (await sandbox.state('13800000004')).blocked)
    .toEqual([...many.slice(2), ...blocked]);

  // The one on the second page has moved up meanwhile and still turns up.
  await rows.last().scrollIntoViewIfNeeded();
  // Two removals have shifted the rest up by two places; the next page must neither skip this user
  // nor show them twice.
  await expect(page.getByText('拾柒')).toHaveCount(1);

  await sandbox.setState({ phone: '13800000004', blocked });
  await page.reload();
  await phone.open('TeacherBlacklistIndex');
  await sandbox.answer({ path: '/lumi-user/user/blacklist/delete', errorMsg: '稍后', times: 1 });
  await rows.click();
  await expect(rows).toHaveAttribute('aria-busy', 'false');
  await expect(rows).toHaveCount(1);
  await rows.click();
  await expect(page.getByText('暂无黑名单用户')).toBeVisible();
});

test('a complaint about a counsellor needs a tag and a text', async ({ phone, sandbox }) => {
  const { page } = phone;
  await phone.login('13800000001');
  const send = page.getByRole('button', { name: '提交投诉反馈' });
  const text = page.getByPlaceholder('请填写投诉详情');
  await phone.open('ConsultantComplaint', { masterUserId: '200005' });
  await text.fill('迟到');
  // The text begun for 200005 must not turn up in the complaint about 200004.
  await phone.open('ConsultantComplaint', { masterUserId: '200004' });
  await expect(text).toHaveValue('');
  await expect(send).toBeDisabled();

  await text.fill(' 不回复 ');
  await text.press('Enter');
  await expect(page.getByText('请选择至少一个投诉问题')).toBeVisible();
  await tick(page, '长时间不回复');
  await text.fill('  ');
  await expect(send).toBeDisabled();
  await text.fill(' 不回复 ');
  // An Enter that ends an input method's composition must not send. If it did, the two requests
  // compared below would be three.
  await text.dispatchEvent('keydown', { key: 'Enter', isComposing: true });
  await sandbox.answer({ path: '/lumi-master/consultant/complaint', status: 500, times: 1 });
  await send.click();
  await expect(page.getByText('网络异常,请稍后再试')).toBeVisible();
  await expect(text).toHaveValue(' 不回复 ');
  await text.press('Enter');
  await expect(page.getByText('提交成功，核实后我们会严肃处理~')).toBeVisible();
  await expect(text).toHaveCount(0);

  const complaint = {
    tags: ['长时间不回复'],
    content: ' 不回复 ',
    masterUserId: '200004',
    type: 1,
  };
  const requests = await sandbox.requests('/lumi-master/consultant/complaint');
  // One for the failure and one for the retry, both with the blanks around the text kept. Enter
  // without a tag has sent nothing.
  expect(requests.map(({ body }) => body)).toEqual([complaint, complaint]);

  const { complaints } = (await sandbox.state('13800000001')) as { complaints: { id: number }[] };
  await phone.open('ConsultantComplaint', { viewOnly: true, complaintId: complaints[0]?.id });
  await expect(text).toHaveValue(' 不回复 ');
  await expect(text).not.toBeEditable();
  await expect(page.getByRole('checkbox', { name: '长时间不回复' })).toBeChecked();
  await expect(page.getByRole('checkbox', { name: '其他' })).toBeDisabled();
  await expect(page.getByRole('button', { name: '已提交' })).toBeDisabled();
});

test('posts are complained about, and contents reported at once', async ({ phone, sandbox }) => {
  const { page } = phone;
  await phone.login('13800000001');
  await phone.open('ComplaintCommunity', { postId: 7 });
  await tick(page, '广告引流');
  await page.getByPlaceholder('请填写投诉详情').fill('广告');
  await press(page, '提交投诉反馈');
  await expect(page.getByText(/^提交成功，给您带来的困扰深感抱歉/)).toBeVisible();
  const [sent] = await sandbox.requests('/lumi-community/post-action/complaint');
  expect(sent?.body).toEqual({ tags: ['广告引流'], content: '广告', postId: 7 });

  await phone.open('ContentReport');
  const text = page.getByPlaceholder('请输入您的举报内容');
  await expect(text).toBeFocused();
  await text.fill('有人冒充客服');
  // The application's own log goes there too, at any moment: one refusal could hit that.
  await sandbox.answer({ path: '/tracklog', status: 503 });
  await press(page, '提交');
  await expect(page.getByText('网络异常,请稍后再试')).toBeVisible();
  // The refusal above has no limit, so it is ended here before the second try.
  await sandbox.answer({ path: '/tracklog', times: 0 });
  await press(page, '提交');
  await expect(page.getByText('举报成功，平台将会在24小时内给出回复！')).toBeVisible();
  // The report travels on the same path as the application's log, so the requests are searched as
  // one string.
  const logs = JSON.stringify(await sandbox.requests('/tracklog'));
  expect(logs).toContain('[用户举报内容]：');
  expect(logs).toContain('有人冒充客服');
  await expect(text).toHaveCount(0);
});
