/*
 * Covers the ways to get help and to give something back: questions, the chat with customer
 * service, suggestions, feedback and invitations. Replies are held back or cut off at a chosen
 * moment, and the sandbox's state then shows what was really stored. A wait for a late reply is
 * set up before its release, so that the reply cannot slip by.
 */
import { button, choice, press, see } from './finding';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';
import { pickPhoto } from './photos';

const [customer, agent] = ['13800000001', '13800000005'];
const upload = '/lumi-live/file/upload';

test('from a question that did not help to the chat with customer service', async ({
  phone,
  page,
  anotherPhone,
}) => {
  const service = await anotherPhone(agent);
  await phone.login(customer);
  await page.getByText('我的', { exact: true }).click();
  await page.getByText('客服与反馈').click();
  await see(page, 'Hi～小满');

  // The first tab's questions stay away until the second tab shows its own. Arriving late, they
  // must not replace the list of the tab now chosen.
  const release = await holdBack(page, /faq\/type\?questionType=2/);
  await page.getByRole('tab', { name: '充值付费' }).click();
  await page.getByRole('tab', { name: '账号安全' }).click();
  await see(page, '怎样注销账号？');
  const late = page.waitForResponse(/questionType=2/);
  release();
  await late;
  await expect(page.getByText('在哪里查看消费记录？')).toHaveCount(0);

  await page.getByRole('tab', { name: '常见问题' }).click();
  await page.getByText('怎样添加或修改出生档案？').click();
  await see(page, '向左滑动已有的档案');
  await press(page, '未解决');
  // A second verdict on the same question is not taken; the person is told that one was already
  // given.
  await press(page, '已解决');
  await see(page, '您已提交反馈');
  await press(page, '联系客服');
  await see(page, '小满，你好，我是客服小璐');
  await page.getByRole('textbox').fill('档案保存不了');
  await press(page, '发送');
  await service.page.getByText('档案保存不了').first().waitFor();
});

test('a suggestion waits for all its pictures, and sends none twice', async ({
  phone,
  page,
  sandbox,
}) => {
  await phone.login(customer);
  await phone.open('CustomerServiceMakeSuggestion');
  await page.getByPlaceholder('聊聊您对璐米').fill('  好用 ');
  for (const count of [1, 2, 3]) {
    await pickPhoto(page, '添加图片');
    await expect(button(page, '删除图片')).toHaveCount(count);
  }
  let uploads = 0;
  // The second upload is cut off before it reaches the sandbox. A new try may send only what is
  // still lacking, which makes three arrivals in all; sending everything again would make more.
  await page.route(/file\/upload/, (route) => (++uploads === 2 ? route.abort() : route.continue()));
  await press(page, '提交');
  await see(page, '提交失败，请稍后再试');
  expect((await sandbox.state(customer)).suggestions).toEqual([]);

  await press(page, '提交');
  await see(page, '提交成功');
  expect(await sandbox.requests(upload)).toHaveLength(3);
  // A suggestion keeps its outer spaces, while the feedback test below expects them to be cut off.
  expect((await sandbox.state(customer)).suggestions).toMatchObject([
    { content: '  好用 ', pictures: { length: 3 } },
  ]);
  await press(page, '关闭');
  await expect(page.getByText('提交成功')).toHaveCount(0);
});

test('feedback gives way to its thanks, once, and to nothing after it was left', async ({
  phone,
  page,
  sandbox,
}) => {
  const describe = () => page.getByPlaceholder('请填写详细的问题').fill(' 白屏 ');
  await phone.login(customer);
  await phone.open('Setting');
  await phone.open('FeedBack');
  await describe();
  await see(page, '2/140');
  // Holding the upload keeps its progress on the page long enough to be seen.
  const upload = await holdBack(page, /file\/upload/);
  await pickPhoto(page, '添加图片');
  await expect(page.getByRole('progressbar', { name: '上传中' })).toHaveCount(1);
  await upload();
  await press(page, '删除图片');
  await see(page, '确认删除吗？');
  await press(page, '取消');
  let release = await holdBack(page, /feedback\/submit/);
  // The reply is held, so the second click falls while the first submission is pending. One stored
  // entry shows that it sent nothing.
  await button(page, '提交反馈').dblclick();
  release();
  await see(page, '反馈成功');
  await phone.back();
  // One step back leads to the settings and not to the form, because the thanks took the form's
  // place.
  await expect(page).toHaveTitle('设置');
  expect((await sandbox.state(customer)).suggestions).toMatchObject([
    { content: '白屏', pictures: { length: 1 } },
  ]);

  await phone.open('FeedBack');
  await describe();
  release = await holdBack(page, /feedback\/submit/);
  await press(page, '提交反馈');
  // The person leaves before the reply. When it comes, it must not bring up the thanks over the
  // page they went back to.
  await phone.back();
  await expect(page.getByText('问题描述')).toHaveCount(0);
  const reply = page.waitForResponse(/feedback\/submit/);
  release();
  await reply;
  await press(page, '关于澄观璐米');
  await expect(page.getByText('反馈成功')).toHaveCount(0);
});

test('a newcomer shares an invitation, and a friend who takes it earns them a reading', async ({
  phone,
  page,
  sandbox,
  browser,
}) => {
  const newcomer = '13900000077';
  await phone.login(newcomer);
  await phone.open('NewbieSharePage');
  // Seven days are 168 hours, and as soon as the countdown has begun 167 may be showing.
  await expect(page.getByRole('timer')).toContainText(/福利16[78]时/);
  await expect(page.getByText('邀请记录')).toHaveCount(0);

  await sandbox.answer({ path: '/verificationCode/getUserInfoCode', content: null, times: 1 });
  await press(page, '去邀请');
  await see(page, '网络请求失败，请稍后再试。');
  await button(page, '去完成').first().click();
  await press(page, '微信');
  const panel = page.getByRole('dialog', { name: '分享到微信好友' });
  const [link] = /http\S+m_invite\?userInfo=\w+/.exec(await panel.innerText())!;
  await choice(page, 'm_invite', '发送').click();
  await see(page, '已完成');

  // A page from the browser itself has its own context, so the friend does not share the
  // newcomer's login.
  const friend = await browser.newPage();
  await friend.goto(link);
  await see(friend, '璐米0077 邀请你');
  await friend.getByRole('textbox').fill(customer);
  await press(friend, '接受邀请');
  await see(friend, '这个手机号已经注册过了');
  await friend.getByRole('textbox').fill('13900000078');
  await press(friend, '接受邀请');
  await see(friend, '已接受邀请');
  await friend.close();
  // Exactly one right: the number already registered earned nothing, the new one did.
  expect((await sandbox.state(newcomer)).rights).toEqual([
    { masterInfoId: 117, rightType: 1, rightNum: 1 },
  ]);
  await phone.open('OldSharePage');
  await see(page, '璐米0078');
});
