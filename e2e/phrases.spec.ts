/*
 * Tests the phrases and the greeting that a counsellor keeps for chats, from the drawer in a
 * conversation to the pages for editing and sorting. Gestures are built from raw mouse moves: grab
 * takes hold of a row and returns a function that moves it, which swipe and the sorting step both
 * use. Saves and loads are held back where a double press or a late answer could do harm.
 */
import type { Locator, Page } from '@playwright/test';
import { button, choice, press, see } from './finding';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';
import type { Phone } from './phone';

const counsellor = '13800000004';
const UNSAVED = '内容尚未保存，确认要退出吗？';

async function openDrawer(phone: Phone) {
  await phone.open('InstantP2PMessagingPage', { sessionId: 'yx100031' });
  await press(phone.page, '常用语');
}

/** Holds the mouse on a row, once that stands still. */
async function grab(page: Page, row: Locator) {
  // Hover waits until the row has stopped moving, which boundingBox does not, so the measuring has
  // to come second.
  await row.hover();
  const { x, y, width, height } = (await row.boundingBox())!;
  await page.mouse.down();
  // Distances count from the middle of the row, not from the last position: for a row at x 20 and
  // 300 wide, -110 ends at 60. The six steps make it a drag instead of one jump.
  return (right: number, down: number) =>
    page.mouse.move(x + width / 2 + right, y + height / 2 + down, { steps: 6 });
}

async function swipe(page: Page, text: string) {
  await see(page, '向左滑动可以修改或删除常用语');
  // The drawer below has the same rows, and is in sight until the page has slid in.
  const row = page.getByText(text).filter({ visible: true });
  await expect(row).toHaveCount(1);
  const move = await grab(page, row);
  await move(-110, 0);
  await page.mouse.up();
}

test('a counsellor adds, changes, deletes, sorts and sends phrases', async ({
  phone,
  page,
  sandbox,
}) => {
  await phone.login(counsellor);
  await openDrawer(phone);
  await press(page, '新增');
  const field = page.getByPlaceholder('请输入您的常用回答');
  // Blanks alone count as nothing written.
  await field.fill('  ');
  await press(page, '完成');
  await see(page, '您还未输入常用回答');
  await field.fill('晚上八点见');
  const release = await holdBack(page, /quick-reply\/add/);
  // Both clicks fall while the first save is held back. Were two phrases added, the check for the
  // button below would fail on two matches.
  await button(page, '完成').dblclick();
  release();
  await expect(field).toHaveCount(0);
  await expect(button(page, '晚上八点见')).toBeVisible();

  await press(page, '编辑');
  await swipe(page, '晚上八点见');
  await press(page, '修改');
  await field.fill('晚上九点见');
  await press(page, '完成');
  await expect(field).toHaveCount(0);
  // The buttons of the changed row must be gone, else the next press on 删除 could hit the wrong
  // phrase.
  await expect(button(page, '删除')).toHaveCount(0);
  await swipe(page, '稍等，我正在连麦');
  await press(page, '删除');
  await choice(page, '删除后不可恢复', '确定').click();
  await expect(page.getByText('稍等，我正在连麦')).toHaveCount(0);

  await press(page, '排序');
  const rows = page.getByRole('listitem');
  const move = await grab(page, rows.first());
  // The shadow is the sign that the row has been picked up; moving waits for it.
  await expect(rows.first()).not.toHaveCSS('box-shadow', 'none');
  await move(0, 40);
  await page.mouse.up();
  await phone.back();
  // Declining to leave keeps the new order on the page, so 完成 can still save it.
  await choice(page, UNSAVED, '取消').click();
  await press(page, '完成');
  // The match also fixes the length: the deleted phrase is gone, and the new one, dragged down
  // from the top, comes second.
  await expect
    .poll(async () => (await sandbox.state(counsellor)).quickReplies)
    .toMatchObject([{ id: 1 }, { content: '晚上九点见' }]);
  await expect(rows).toHaveCount(0);

  await phone.back();
  await press(page, '晚上九点见');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByText('晚上九点见').last()).toBeVisible();
});

test('a greeting that comes late leaves what is typed, and the next customer gets the new one', async ({
  phone,
  page,
  anotherPhone,
}) => {
  const greeting = '欢迎你，慢慢说。';
  await phone.login(counsellor);
  // Opening the drawer already asks for the greeting, so the hold has to come first.
  const release = await holdBack(page, /greeting-message\/get/);
  await openDrawer(phone);
  const tab = (name: string) => page.getByRole('tab', { name }).click();
  await tab('招呼语');
  await press(page, '编辑');
  await page.getByPlaceholder('请输入您的招呼语').fill(greeting);
  // Listening starts before the release, else the answer could slip by. After it the typed text
  // must still stand.
  const arrived = page.waitForResponse(/greeting-message\/get/);
  release();
  await arrived;
  await tab('常用语');
  await press(page, '关闭');
  await choice(page, UNSAVED, '取消').click();
  await tab('招呼语');
  await see(page, greeting);
  await press(page, '编辑');
  await press(page, '完成');
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // The first step is the customer's.
  await phone.open('CustomerIndex', { masterUserId: '100002' });
  await expect(page.getByRole('heading', { name: '阿洛' })).toBeVisible();
  await press(page, '私聊');
  await see(page, '你才能给TA发消息');

  // A second phone plays the new customer, because the greeting is sent when that customer starts
  // the chat with the counsellor.
  const newcomer = await anotherPhone('13800000002');
  await newcomer.open('TalentIndex', { masterUserId: '200004' });
  await press(newcomer.page, '私聊');
  await see(newcomer.page, greeting);
});

test('a page of phrases that a link opens loads them, at the second try too', async ({
  phone,
  page,
  sandbox,
}) => {
  await phone.login(counsellor);
  // Fails once only, so the press on 重试 gets the list.
  await sandbox.answer({ path: '/lumi-im/quick-reply/list', status: 500, times: 1 });
  await phone.open('CommonPhrasesEditing');
  await press(page, '重试');
  await see(page, '稍等，我正在连麦');
  // Starting again empties the app's memory, so the sorting page has to load the phrases by
  // itself.
  await page.reload();
  await phone.open('CommonPhrasesSorting');
  await expect(page.getByRole('listitem').first()).toBeVisible();
});
