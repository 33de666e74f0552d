/*
 * Tries the finer behaviour of a talk: its text field, the menu of a long press, the score sheet
 * and the cards of earlier readings. The hook leaves every test in an open talk with its greeting
 * in sight, and several tests go on to check what the sandbox was or was not sent.
 */
import { pick } from './cards';
import { toast } from './finding';
import { expect, test } from './fixtures';
import { button, pullDown } from './talking';

const customer = '13800000001';
const greeting = '把心里的事慢慢说给我听';
const sheetTitle = '澄观璐米如何更好地满足您的需求';

// The stream is set before login, so it holds from the first request of the talk.
test.beforeEach(async ({ phone, page, sandbox }) => {
  await sandbox.setState({ phone: customer, aiStream: { pace: 5 } });
  await phone.login(customer);
  await phone.open('TarotSession', { masterId: 117 });
  await expect(page.getByText(greeting)).toBeVisible();
});

test('the field grows with its lines, and Enter sends only what an input method has finished', async ({
  page,
  sandbox,
}) => {
  const field = page.getByRole('textbox', { name: '请输入您的问题' });
  const height = async () => (await field.boundingBox())!.height;
  await field.fill('我该换工作吗');
  const oneLine = await height();
  await field.press('Shift+Enter');

  // Playwright's own keyboard cannot compose text, so the protocol of Chromium is used directly.
  // Code 229 is what a browser reports for a key that an input method is handling: this Enter
  // finishes "hr" and must not send.
  const keys = await page.context().newCDPSession(page);
  await keys.send('Input.imeSetComposition', { text: 'hr', selectionStart: 2, selectionEnd: 2 });
  await keys.send('Input.dispatchKeyEvent', {
    type: 'rawKeyDown',
    key: 'Enter',
    windowsVirtualKeyCode: 229,
  });
  await keys.send('Input.insertText', { text: 'hr' });
  // Had that Enter sent the message, the field would be empty and back to one line.
  expect(await height()).toBeGreaterThan(oneLine);

  await field.press('Enter');
  await expect(button(page, '去抽牌')).toBeVisible();
  const checked = await sandbox.requests('/lumi-server/text/msgSecCheckHaveRisky');
  // One check with the whole text: the line break comes from Shift+Enter, and "hr" is there once.
  expect(checked.map(({ body }) => body)).toEqual([{ content: '我该换工作吗\nhr' }]);
});

test('a long press selects no text, and its menu stays until the list is touched again', async ({
  page,
}) => {
  const menu = page.getByRole('menu');
  // The clock is put under control so that a second can be run through later without waiting for
  // it.
  await page.clock.install();
  await page.getByText(greeting).hover();
  await page.mouse.down();
  await expect(menu).toBeInViewport({ ratio: 1 });
  // The pointer moves while the button is still down, a gesture that would normally select text,
  // and is let go away from the message.
  await page.mouse.move(40, 100);
  await page.mouse.up();
  // Runs the timers due within a second. A menu that closed by itself would be gone by now.
  await page.clock.runFor(1000);
  await expect(menu).toBeVisible();
  expect(await page.evaluate(() => String(getSelection()))).toBe('');
  await page.mouse.click(6, 400);
  await expect(menu).toBeHidden();
});

test('a low score asks why; a sheet that is swiped away sends nothing and forgets', async ({
  page,
  sandbox,
}) => {
  await button(page, '今天我需要留意什么？').click();
  await button(page, '去抽牌').click();
  await pick(page, 61);
  await page.getByText('开始解牌', { exact: true }).click();
  await page.getByText('暂时没有问题，获取箴言指引').click();

  await button(page, '3').click();
  await page.getByRole('checkbox', { name: '回复太慢' }).click();
  // The drag starts 10 pixels below the top of the title and ends 190 pixels lower. Eight steps
  // give the sheet a series of moves to follow, not one jump.
  const title = (await page.getByText(sheetTitle).boundingBox())!;
  await page.mouse.move(180, title.y + 10);
  await page.mouse.down();
  await page.mouse.move(180, title.y + 200, { steps: 8 });
  await page.mouse.up();
  await expect(page.getByText(sheetTitle)).toBeHidden();

  await button(page, '5').click();
  // Submitting is disabled because the reason ticked in the sheet that was swiped away has been
  // forgotten.
  await expect(button(page, '提交')).toBeDisabled();
  await page.getByRole('textbox', { name: /^留下更多反馈/ }).pressSequentially(' too vague ');
  await button(page, '提交').click();
  await expect(page.getByText('感谢您的反馈')).toBeVisible();
  // The match covers the whole list, so the score of 3 may not have left a request. The typed
  // reason arrives without its outer spaces.
  await expect
    .poll(async () => (await sandbox.requests('/lumi-server/mini/feedback')).map((r) => r.query))
    .toMatchObject([
      { feedbackType: '2', feedbackScore: '5', feedbackLabel: '', feedbackReason: 'too vague' },
    ]);
});

test('the cards of a past reading open large, and what fails beside them goes unmentioned', async ({
  phone,
  page,
  sandbox,
}) => {
  for (const path of ['/tarot/spread/name', '/lumi-server/mini/feedback'])
    await sandbox.answer({ path, status: 500 });
  // The wait begins before the pull, so the response cannot be missed. Once the failure has
  // arrived, the absence of a toast means something.
  await Promise.all([page.waitForResponse(/spread\/name/), pullDown(page)]);
  await page.getByText('查看大图').click();
  await expect(button(page, '关闭')).toBeVisible();
  // Counted at once: a toast goes by itself.
  expect(await page.getByText('网络请求失败').count()).toBe(0);
  await phone.back();
  await expect(button(page, '关闭')).toBeHidden();

  await page.getByText(greeting).click({ delay: 900 });
  await page.getByRole('menuitem', { name: '点赞' }).click();
  // The request went out and failed, yet thanks are shown and no error.
  await expect.poll(() => sandbox.requests('/lumi-server/mini/feedback')).toHaveLength(1);
  await toast(page, '感谢您的反馈');
  expect(await page.getByText('网络请求失败').count()).toBe(0);
});
