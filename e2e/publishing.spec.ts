import type { Page } from '@playwright/test';
import type { PostReleaseRequest } from '../src/api/community';
import { cardOf, openSquare, shownTab } from './community';
import { button, choice, press, see } from './finding';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';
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

const [HER, HIM] = ['13800000001', '13800000002'];
const UPLOAD = '/lumi-live/file/upload';

const released = async (sandbox: Sandbox) =>
  (await sandbox.requests(RELEASE))
    .filter(({ method }) => method === 'POST')
    .map(({ body }) => body as PostReleaseRequest);

const firstPicture = (page: Page) => button(page, '图片1').locator('img').last();

/** A press within a second of the last one does nothing. */
const pressUntil = (page: Page, name: string, text: string) =>
  expect(async () => {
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
  await page.getByPlaceholder('选项1').fill('这一个选项粘贴进来实在是太长太长了');
  await page.getByPlaceholder('选项2').fill('海边');
  await expect(button(page, '创建')).toBeDisabled();
  await press(page, '添加选项');
  await expect(page.getByPlaceholder('选项3')).toBeFocused();
  // The pinyin passes the limit of an option; the word that it becomes does not.
  const inputMethod = await page.context().newCDPSession(page);
  const pinyin = "shan'li'de'xiao'mu'wu";
  const caret = { selectionStart: pinyin.length, selectionEnd: pinyin.length };
  await inputMethod.send('Input.imeSetComposition', { text: pinyin, ...caret });
  await expect(page.getByPlaceholder('选项3')).toHaveValue(pinyin);
  await page.keyboard.insertText('山里的小木屋');
  await press(page, '创建');

  await press(page, /^可见范围/);
  await phone.back();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await press(page, /^可见范围/);
  await page.getByRole('radio', { name: '仅粉丝可见' }).click();
  await press(page, '发布');
  await see(page, '发布成功！🎉');
  await expect(shownTab(page).getByRole('article').first()).toContainText('周末想出去走走');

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
  expect(await sandbox.requests(UPLOAD)).toHaveLength(2);
});

test('a question takes the reading that its picture shows', async ({ page, phone, sandbox }) => {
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
    await new Promise((drawn) => setTimeout(drawn));
    (chip as HTMLElement).click();
  }, chart);
  await see(page, '抽牌中请稍等');
  await pictureIsMade(page);

  for (const tool of ['星图', '缘分', '生辰'] as const) {
    const before = await firstPicture(page).getAttribute('src');
    await expect(async () => {
      await press(page, tool);
      await expect(button(page, '选择档案')).toBeVisible({ timeout: 500 });
    }).toPass();
    await attachChart(page, tool);
    await expect(firstPicture(page)).not.toHaveAttribute('src', before!);
    await expect(button(page, '图片2')).toHaveCount(0);
  }

  await press(page, '卡牌');
  await press(page, '提问');
  await see(page, '发布成功！🎉');
  const [post] = await released(sandbox);
  expect(post).toMatchObject({ type: 2, consultType: 4, imageUrls: { length: 1 } });
  expect(post).not.toHaveProperty('visibility');

  await expect(async () => {
    const { records } = await sandbox.post(HER, '/lumi-community/post/list-my', { pageSize: 1 });
    expect(JSON.stringify(records)).toContain('四柱');
  }).toPass();
  await cardOf(page, '我该不该换工作？').getByText('我该不该换工作？', { exact: true }).click();
  await expect(
    page
      .getByText(/先看这份档案的四柱/)
      .filter({ visible: true })
      .last(),
  ).toBeVisible();
  await press(page, '看看我的生辰');
  await see(page, '五行相克关系');
});

test('somebody without a profile adds one and returns to the question', async ({ page, phone }) => {
  await phone.login(HIM);
  await phone.open('PublishAbout', { type: 2 });
  await field(page, '标题').fill('我适合什么工作');
  await press(page, '星图');
  await press(page, '选择档案');
  await page.getByRole('textbox', { name: '昵称' }).fill('小明');
  await page.getByRole('checkbox', { name: '男' }).click();
  for (const name of [/^出生地点/, /浙江省/, /杭州市/, /西湖区/]) await press(page, name);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await press(page, '确定');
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
  const leave = async (answer: string) => {
    await press(page, '返回');
    await choice(page, '是否保存草稿？', answer).click();
    await expect(field(page, '正文')).toHaveCount(0);
  };
  await phone.login(HER);
  await openEditor(phone, '发动态');
  await field(page, '正文').fill('写到一半');
  await Promise.all([page.waitForResponse(`**${UPLOAD}`), addPicture(phone, 1)]);
  await sandbox.answer({ path: UPLOAD, success: false, times: 1 });
  await Promise.all([page.waitForResponse(`**${UPLOAD}`), addPicture(phone, 2)]);
  await leave('保存');

  await phone.login(HIM);
  await phone.open('PublishAbout', { type: 3 });
  await expect(field(page, '正文')).toHaveValue('');

  await phone.login(HER);
  await openEditor(phone, '秘密树洞');
  await expect(field(page, '正文')).toHaveValue('');
  await field(page, '正文').fill('算了');
  await leave('保存');
  await chooseKind(page, '秘密树洞');
  await leave('不保存');
  await chooseKind(page, '秘密树洞');
  await expect(field(page, '正文')).toHaveValue('');
  await phone.back();

  await chooseKind(page, '发动态');
  await expect(field(page, '正文')).toHaveValue('写到一半');
  await expect(firstPicture(page)).toHaveAttribute('src', /\/files\//);
  await expect(button(page, '图片2')).toHaveCount(0);
  await press(page, '发布');
  await see(page, '发布成功！🎉');
  expect(await released(sandbox)).toMatchObject([{ imageUrls: { length: 1 } }]);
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
  await page.route(`**${RELEASE}`, (route) => route.abort());
  await pressUntil(page, '发布', '网络请求失败，请重试');
  await expect(field(page, '正文')).toHaveValue('一起散步');
  await page.unroute(`**${RELEASE}`);

  const upload = await holdBack(page, /file\/upload/);
  await addPicture(phone, 1);
  await expect(async () => {
    await press(page, '发布');
    await expect(button(page, '发布')).toHaveAttribute('aria-busy', 'true', { timeout: 500 });
  }).toPass();
  await phone.back();
  await choice(page, '是否保存草稿？', '保存').click();
  await expect(field(page, '正文')).toHaveCount(0);
  upload();

  await chooseKind(page, '发动态');
  expect(await released(sandbox)).toEqual([]);
  await press(page, '发布');
  await see(page, '发布成功！🎉');
  expect(await released(sandbox)).toMatchObject([{ content: '一起散步' }]);
});
