/*
 * Follows a post from the editor to the release request, for dynamic posts, questions and secrets.
 * The steps of the editor come from the publishing helpers; the tests add what goes wrong around
 * them, such as refused words, lost replies, slow uploads, and leaving by the back key or a
 * notification. The outcome is checked twice: on the page, and in the request bodies that the
 * sandbox has recorded. Failures and held uploads must be arranged before the press that sends the
 * request, and the recorded bodies are read after the page has shown that the release is over.
 */
import type { Page } from '@playwright/test';
import type { PostReleaseRequest } from '../src/api/community';
import { cardOf, openSquare, shownTab } from './community';
import { button, choice, press, see, toast } from './finding';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';
import type { Phone } from './phone';
import {
  addPicture,
  attachChart,
  chooseKind,
  field,
  openEditor,
  pictureIsMade,
  RELEASE,
} from './publishing';
import type { Sandbox } from './sandbox';

/**
 * HER has stored profiles to make readings from; HIM has none and is led to the profile form
 * first.
 */
const [HER, HIM] = ['13800000001', '13800000002'];
const UPLOAD = '/lumi-live/file/upload';

/**
 * Reads the log once and does not wait, so a caller first has to see a sign on the page that the
 * release has ended.
 */
const released = async (sandbox: Sandbox) =>
  (await sandbox.requests(RELEASE))
    .filter(({ method }) => method === 'POST')
    .map(({ body }) => body as PostReleaseRequest);

/**
 * Opens a screen from outside the app's own navigation, so it can arrive while an editor or a
 * dialog is open.
 */
const openByNotification = (phone: Phone, path: string) =>
  phone.emit('touchReceiveNotification', { activityName: `cglumiAction://jump?url=${path}` });

const firstPicture = (page: Page) => button(page, '图片1').locator('img').last();

/** A press within a second of the last one does nothing. */
const pressUntil = (page: Page, name: string, text: string) =>
  expect(async () => {
    // Each attempt looks for the text for two seconds, which outlasts the second in which a press
    // is ignored, so the next attempt's press counts.
    await press(page, name);
    await expect(page.getByText(text)).toBeVisible({ timeout: 2000 });
  }).toPass();

test('a dynamic post with pictures, a topic and a vote, for fans', async ({
  page,
  phone,
  sandbox,
}) => {
  await phone.login(HER);
  await openEditor(phone, '发动态');
  await expect(button(page, '发布')).toBeDisabled();
  await addPicture(phone, 1);
  await addPicture(phone, 2);
  await field(page, '正文').fill('周末想出去走走');

  await press(page, '加入话题');
  await page.getByPlaceholder('搜索更多话题').fill('节气');
  await expect(page.getByRole('dialog').getByRole('button')).toHaveCount(2);
  await see(page, '没有更多数据了');
  await press(page, /^跟着节气过日子/);

  await press(page, '添加投票');
  await page.getByPlaceholder('请填写标题').fill(' 去哪里 ');
  // This text of 17 characters is over the limit and is not taken. With one valid option left, 创建
  // stays disabled until a third box is added and filled.
  await page.getByPlaceholder('选项1').fill('这一个选项粘贴进来实在是太长太长了');
  await page.getByPlaceholder('选项2').fill('海边');
  await expect(button(page, '创建')).toBeDisabled();
  await press(page, '添加选项');
  // The input method types wherever the focus is, so the new box must have it before the
  // composition starts.
  await expect(page.getByPlaceholder('选项3')).toBeFocused();
  // The pinyin passes the limit of an option; the word that it becomes does not.
  const inputMethod = await page.context().newCDPSession(page);
  // 21 characters while composing, against 6 in the finished word.
  const pinyin = "shan'li'de'xiao'mu'wu";
  const caret = { selectionStart: pinyin.length, selectionEnd: pinyin.length };
  // Sent through the DevTools protocol because fill would set the value at once and never pass
  // through a composition.
  await inputMethod.send('Input.imeSetComposition', { text: pinyin, ...caret });
  await expect(page.getByPlaceholder('选项3')).toHaveValue(pinyin);
  // Commits the word in place of the pinyin, as choosing a candidate would.
  await page.keyboard.insertText('山里的小木屋');
  await press(page, '创建');

  await press(page, /^可见范围/);
  // The back key must close the sheet and leave the editor open, which the second opening of the
  // same sheet relies on.
  await phone.back();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await press(page, /^可见范围/);
  await page.getByRole('radio', { name: '仅粉丝可见' }).click();
  await press(page, '发布');
  await see(page, '发布成功！🎉');
  await expect(shownTab(page).getByRole('article').first()).toContainText('周末想出去走走');

  // The first box stayed empty, so the remaining options are numbered from 1 without a gap: 海边 is
  // 1 and the third box becomes 2. The title is expected without the spaces typed around it.
  const options = ['海边', '山里的小木屋'].map((desc, place) => ({ optionId: place + 1, desc }));
  expect(await released(sandbox)).toMatchObject([
    {
      type: 3,
      visibility: 2,
      topicTitle: '#跟着节气过日子',
      vote: { title: '去哪里', options },
      imageUrls: { length: 2 },
    },
  ]);
  // One upload for each picture; the release did not send them again.
  expect(await sandbox.requests(UPLOAD)).toHaveLength(2);
});

test('a question takes the reading that its picture shows', async ({ page, phone, sandbox }) => {
  // Without a waiting time for the review, the reply to the post can be looked for soon after the
  // release.
  await sandbox.setWorld({ reviewSeconds: 0 });
  await phone.login(HER);
  await openEditor(phone, '问问大家');
  await field(page, '标题').click();
  await press(page, '我该不该换工作？');
  await expect(field(page, '标题')).toHaveValue('我该不该换工作？');

  // In one go: the draw would not wait for a busy machine.
  const chart = await button(page, '星图').elementHandle();
  await button(page, '点击抽牌').evaluate(async (draw: HTMLElement, chip) => {
    draw.click();
    // Gives control back to the page once, so that it has reacted to the draw before the second
    // click comes.
    await new Promise((drawn) => setTimeout(drawn));
    (chip as HTMLElement).click();
  }, chart);
  await see(page, '抽牌中请稍等');
  await pictureIsMade(page);

  for (const tool of ['星图', '缘分', '生辰'] as const) {
    const before = await firstPicture(page).getAttribute('src');
    // Repeated because a press that follows another too closely is ignored, and the panel would
    // then not open.
    await expect(async () => {
      await press(page, tool);
      await expect(button(page, '选择档案')).toBeVisible({ timeout: 500 });
    }).toPass();
    await attachChart(page, tool);
    // A new reading takes the place of the old picture: the source changes and no second picture
    // appears.
    await expect(firstPicture(page)).not.toHaveAttribute('src', before!);
    await expect(button(page, '图片2')).toHaveCount(0);
  }

  // Choosing 卡牌 without drawing does not replace the reading. The last one attached, 生辰, is still
  // what gets published, as the reply about its 四柱 shows.
  await press(page, '卡牌');
  await press(page, '提问');
  await see(page, '发布成功！🎉');
  const [post] = await released(sandbox);
  expect(post).toMatchObject({ type: 2, consultType: 4, imageUrls: { length: 1 } });
  // Unlike a dynamic post, a question is sent without a visibility.
  expect(post).not.toHaveProperty('visibility');

  // The reply is awaited in the sandbox before the post is opened, so that the page loads a post
  // that has already been answered.
  await expect(async () => {
    const { records } = await sandbox.post(HER, '/lumi-community/post/list-my', { pageSize: 1 });
    expect(JSON.stringify(records)).toContain('四柱');
  }).toPass();
  await cardOf(page, '我该不该换工作？').getByText('我该不该换工作？', { exact: true }).click();
  // The text may stand in more than one place in the document, so hidden copies are dropped and
  // the last visible one is taken.
  await expect(
    page
      .getByText(/先看这份档案的四柱/)
      .filter({ visible: true })
      .last(),
  ).toBeVisible();
  await press(page, '看看我的生辰');
  await see(page, '五行相克关系');
});

test('a reading that was taken out is not published', async ({ page, phone, sandbox }) => {
  await phone.login(HER);
  await phone.open('PublishAbout', { type: 2 });
  await attachChart(page, '缘分');
  // Removing the picture must also remove the reading behind it; otherwise the body would still
  // carry a tool.
  await press(page, '删除图片1');
  await press(page, '卡牌');
  await field(page, '标题').fill('我们合适吗');
  await press(page, '提问');
  // The editor closes when the release is done, so the recorded request can be read from here on.
  await expect(field(page, '标题')).toHaveCount(0);
  const [post] = await released(sandbox);
  expect(post).not.toHaveProperty('tool');
});

test('somebody without a profile adds one and returns to the question', async ({ page, phone }) => {
  await phone.login(HIM);
  await phone.open('PublishAbout', { type: 2 });
  await field(page, '标题').fill('我适合什么工作');
  await press(page, '星图');
  // With no profile to choose from, this leads to the form for a new one.
  await press(page, '选择档案');
  await page.getByRole('textbox', { name: '昵称' }).fill('小明');
  await page.getByRole('checkbox', { name: '男' }).click();
  for (const name of [/^出生地点/, /浙江省/, /杭州市/, /西湖区/]) await press(page, name);
  // The place sheet has to be gone before 确定 is pressed for the profile form.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await press(page, '确定');
  // The new profile comes back already ticked. The first 确定 saved it; the next one makes the
  // reading from it.
  await expect(page.getByRole('checkbox', { name: /小明/ })).toBeChecked();
  await press(page, '确定');
  await pictureIsMade(page);
  await expect(field(page, '标题')).toHaveValue('我适合什么工作');
  await expect(button(page, '提问')).toBeEnabled();
});

test('a secret goes into the tree hole under its alias', async ({ page, phone, sandbox }) => {
  await phone.login(HER);
  await openEditor(phone, '秘密树洞');
  await expect(page.getByText('匿名', { exact: true })).toBeVisible();
  await expect(button(page, '加入话题')).toHaveCount(0);
  await field(page, '正文').fill('其实我很想家');
  await press(page, '投递');
  const card = page.getByRole('article').filter({ hasText: '其实我很想家' });
  await see(page, '发布成功！🎉');
  const [post] = await released(sandbox);
  // The alias in the request is the one that must stand on the card.
  await expect(card).toContainText(post!.anonymousName!);
  await expect(card).not.toContainText('小满');
  await phone.back();
  await expect(button(page, '匿名树洞')).toBeVisible();
});

test('a draft outlasts a reload, and belongs to one user and kind', async ({
  page,
  phone,
  sandbox,
}) => {
  // Goes back, answers the question about the draft and waits until the editor has gone, so that
  // the next step does not act on a closing page.
  const leave = async (answer: string) => {
    await press(page, '返回');
    await choice(page, '是否保存草稿？', answer).click();
    await expect(field(page, '正文')).toHaveCount(0);
  };
  await phone.login(HER);
  await openEditor(phone, '发动态');
  await field(page, '正文').fill('写到一半');
  // The response is awaited together with the press, because the draft can keep the picture only
  // after its upload has succeeded.
  await Promise.all([page.waitForResponse(`**${UPLOAD}`), addPicture(phone, 1)]);
  // The second upload fails, so its picture has no stored address and is missing from the draft
  // later on.
  await sandbox.answer({ path: UPLOAD, success: false, times: 1 });
  await Promise.all([page.waitForResponse(`**${UPLOAD}`), addPicture(phone, 2)]);
  await leave('保存');

  await phone.login(HIM);
  // Same phone, other user: the draft saved a moment ago must not show.
  await phone.open('PublishAbout', { type: 3 });
  await expect(field(page, '正文')).toHaveValue('');

  await phone.login(HER);
  await openEditor(phone, '秘密树洞');
  await expect(field(page, '正文')).toHaveValue('');
  await field(page, '正文').fill('算了');
  await leave('保存');
  await chooseKind(page, '秘密树洞');
  // Refusing to save also discards the draft stored before, so the next opening is empty.
  await leave('不保存');
  await chooseKind(page, '秘密树洞');
  await expect(field(page, '正文')).toHaveValue('');
  // An empty editor closes without asking about a draft.
  await phone.back();

  await chooseKind(page, '发动态');
  await expect(field(page, '正文')).toHaveValue('写到一半');
  await expect(firstPicture(page)).toHaveAttribute('src', /\/files\//);
  await expect(button(page, '图片2')).toHaveCount(0);
  await press(page, '发布');
  await see(page, '发布成功！🎉');
  expect(await released(sandbox)).toMatchObject([{ imageUrls: { length: 1 } }]);
  // A successful release uses the draft up.
  await chooseKind(page, '发动态');
  await expect(field(page, '正文')).toHaveValue('');
});

test('a refused or dropped release loses nothing, and an editor that was left sends nothing', async ({
  page,
  phone,
  sandbox,
}) => {
  await phone.login(HER);
  await openSquare(phone);
  await chooseKind(page, '发动态');
  await field(page, '正文').fill('一起赌博');
  await press(page, '发布');
  await see(page, '内容包含违规词汇，请修改后再提交');
  await expect(field(page, '正文')).toHaveValue('一起赌博');

  await field(page, '正文').fill('一起散步');
  // The pattern has to match the end of the address, so the request for the release's config still
  // gets through.
  await page.route(`**${RELEASE}`, (route) => route.abort());
  await pressUntil(page, '发布', '网络请求失败，请重试');
  await expect(field(page, '正文')).toHaveValue('一起散步');
  await page.unroute(`**${RELEASE}`);

  // The release waits for its pictures, so holding the upload keeps the button busy and leaves
  // time to go away.
  const upload = await holdBack(page, /file\/upload/);
  await addPicture(phone, 1);
  await expect(async () => {
    await press(page, '发布');
    await expect(button(page, '发布')).toHaveAttribute('aria-busy', 'true', { timeout: 500 });
  }).toPass();
  await phone.back();
  await choice(page, '是否保存草稿？', '保存').click();
  await expect(field(page, '正文')).toHaveCount(0);
  // The upload ends after the editor was left. It must not set off the release that was waiting
  // for it.
  upload();

  await chooseKind(page, '发动态');
  // Neither the refused text, nor the aborted attempt, nor the abandoned editor has reached the
  // release path.
  expect(await released(sandbox)).toEqual([]);
  await press(page, '发布');
  await see(page, '发布成功！🎉');
  expect(await released(sandbox)).toMatchObject([{ content: '一起散步' }]);
});

test('a lost reply, a failed reading and a notification to a tab leave what was written', async ({
  page,
  phone,
  sandbox,
}) => {
  await phone.login(HER);
  // The editor has to open and work even though this request fails.
  await sandbox.answer({ path: `${RELEASE}/config`, status: 500 });
  await openEditor(phone, '问问大家');
  await field(page, '标题').fill('我该等他吗');

  const faces = /tarot\/card\//;
  // Without the card faces the picture cannot be made. The draw must report that and be possible
  // again once they load.
  await page.route(faces, (route) => route.abort());
  await press(page, '点击抽牌');
  await toast(page, '图片没有做好，请重试');
  await page.unroute(faces);
  await press(page, '点击抽牌');
  await pictureIsMade(page);

  const refusal = { success: false, content: null, errorMsg: '排盘失败', times: 1 };
  // The first tool shows a sentence of its own, the second passes on the message from the server.
  for (const [tool, path, sentence] of [
    ['星图', '/lumi-server/astrolabe/generate/chartV2', '星盘没有画出来，请稍后重试'],
    ['生辰', '/lumi-server/birth-calendar/basic-chart', refusal.errorMsg],
  ] as const) {
    await sandbox.answer({ path, ...refusal });
    await press(page, tool);
    await press(page, '选择档案');
    await page.getByRole('checkbox', { name: '小满' }).check();
    await press(page, '确定');
    await toast(page, sentence);
    // A failure must also end the note about the picture being made, or the editor would look busy
    // for good.
    await expect(page.getByText('图片制作中...')).toHaveCount(0);
  }
  await attachChart(page, '生辰');

  // The notification leaves the editor without the question about a draft, yet title and picture
  // must be there when it is opened again.
  await openByNotification(phone, 'Mine');
  await expect(field(page, '标题')).toHaveCount(0);
  await phone.open('PublishAbout', { type: 2 });
  await expect(field(page, '标题')).toHaveValue('我该等他吗');
  await expect(button(page, '图片1')).toBeVisible();
});

test('a release that ends under another page takes only the editor away', async ({
  page,
  phone,
  sandbox,
}) => {
  // Leaves the editor with a release that waits for its upload, and returns the function that lets
  // the upload finish. The caller decides which page lies on top by then.
  const uploadSlowly = async (kind: '发动态' | '问问大家', action: string) => {
    await chooseKind(page, kind);
    await field(page, '标题').fill('海边');
    const upload = await holdBack(page, /file\/upload/, 1);
    await addPicture(phone, 1);
    await press(page, action);
    await expect(button(page, action)).toHaveAttribute('aria-busy', 'true');
    return upload;
  };
  await phone.login(HER);
  await openSquare(phone);

  let upload = await uploadSlowly('发动态', '发布');
  await phone.back();
  await see(page, '保存草稿后续可继续编辑当前内容');
  // Arrives while the question about the draft is open, so dialog and editor both lie under the
  // settings when the release ends.
  await openByNotification(phone, 'Setting');
  await expect(page).toHaveTitle('设置');
  await upload();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(field(page, '标题')).toHaveCount(0);
  // The finished release has to remove the editor below without closing the page on top.
  await expect(page).toHaveTitle('设置');
  await phone.back();

  upload = await uploadSlowly('问问大家', '提问');
  await press(page, '星图');
  await press(page, '选择档案');
  await page.getByRole('checkbox', { name: '小满' }).check();
  await upload();
  await expect(field(page, '标题')).toHaveCount(0);
  // The profile page outlives the editor that opened it. Confirming there must lead back to the
  // square, not to a closed editor.
  await press(page, '确定');
  await expect(button(page, '发布')).toBeVisible();
  expect(await released(sandbox)).toMatchObject([{ type: 3 }, { type: 2 }]);
});
