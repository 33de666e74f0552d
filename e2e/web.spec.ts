/*
 * Takes the application through its embedded web view: most tests log in, open a page of the
 * sandbox in an iframe by the `WebViewContainer` route and check both sides of the talk between
 * the two. `say` presses a button inside the frame, the application reacts around it with a bar
 * button, a sheet or a dialog, and what it sends back is read from the page's log with `answers`.
 * Locators on `page` stay in the application's own document, so whatever lies in the frame has to
 * go through `inside`.
 */
import type { Page } from '@playwright/test';
import { button, press } from './finding';
import { expect, test } from './fixtures';
import type { Phone } from './phone';

const page = (address: string, { port = 1, path = '/bridge.html' } = {}) => {
  const url = new URL(path, address);
  url.port = String(Number(url.port) + port);
  return { uri: encodeURIComponent(url.href) };
};
/**
 * Looked up anew at each use, so it goes on working when the frame moves to another page.
 */
const inside = (page: Page) => page.frameLocator('iframe');
const answers = (page: Page) => inside(page).getByRole('log');
const say = (page: Page, name: string) => inside(page).getByRole('button', { name }).click();

/**
 * The heading is looked for outside the frame, in the application's own document. The number
 * decides which user of the sandbox the page gets to know.
 */
async function openTestPage(phone: Phone, address: string, number = '13800000001') {
  await phone.login(number);
  await phone.open('WebViewContainer', page(address));
  await expect(phone.page.getByRole('heading', { name: '页面与应用' }).first()).toBeVisible();
}

test('a page of ours reads the user and uses the bar', async ({ phone, sandbox }) => {
  const { page } = phone;
  await openTestPage(phone, sandbox.address);

  await say(page, '读取用户信息');
  await expect(answers(page)).toContainText('"userId"');
  // Comes after the check for `userId`: on a log that is still empty it would pass without having
  // seen an answer.
  await expect(answers(page)).not.toContainText(/token/i);

  await say(page, '显示文字按钮');
  await page.getByRole('button', { name: '完成' }).click();
  await expect(answers(page)).toContainText('WebViewRightTextButtonClick');

  // From here on the back key closes nothing by itself. The page is told `closeClick` and has to
  // ask for the closing.
  await say(page, '返回时先问我');
  await phone.back();
  await expect(answers(page)).toContainText('closeClick');
  await say(page, '关闭页面');
  await expect(page.locator('iframe')).toHaveCount(0);
});

test('a page gets a picture, and a failure for what cannot be done', async ({ phone, sandbox }) => {
  const { page } = phone;
  await openTestPage(phone, sandbox.address);

  // Waited for before the press, since the chooser may open while the click is still under way and
  // the event would be missed.
  const chooser = page.waitForEvent('filechooser');
  await say(page, '选择图片');
  const picture = '<svg xmlns="http://www.w3.org/2000/svg" width="40" height="40"/>';
  await (await chooser).setFiles({
    name: 'a.svg',
    mimeType: 'image/svg+xml',
    buffer: Buffer.from(picture),
  });
  await expect(answers(page)).toContainText('"success": true');

  // The picture's success is in the log already, so the payment is told apart by its callback id
  // and by the first `false`.
  await say(page, '支付商品');
  await page.getByRole('button', { name: '确认支付' }).click();
  await page.getByRole('dialog', { name: '微信支付' }).getByText('取消').click();
  await expect(answers(page)).toContainText('"cbId": "cb_1"');
  await expect(answers(page)).toContainText('"success": false');
});

test('a page hears whether a phone number was bound', async ({ phone, sandbox }) => {
  const { page } = phone;
  await openTestPage(phone, sandbox.address, '13800000007');

  await say(page, '绑定手机号');
  await expect(page.getByText('手机号绑定')).toBeVisible();
  await phone.back();
  await expect(answers(page)).toContainText('BindPhoneResultfalse');

  // The same request once more, now carried through. The newest answer stands on top of the log,
  // which is why `true` is read before `false` below.
  await say(page, '绑定手机号');
  await page.getByPlaceholder('请输入手机号').fill('13900000001');
  await page.getByRole('button', { name: '获取验证码' }).click();
  await page.getByRole('button', { name: '通过验证' }).click();
  await page.getByLabel('验证码').fill('123456');
  await expect(page.getByText('绑定成功')).toBeVisible();
  // It is the same page still, with its earlier answer.
  await expect(answers(page)).toHaveText('BindPhoneResulttrueBindPhoneResultfalse');
});

test('a page gets the recording that it asked for, and plays it', async ({ phone, sandbox }) => {
  const { page } = phone;
  await openTestPage(phone, sandbox.address);
  await phone.permission('microphone', 'granted');

  await say(page, '录制语音');
  await page.getByRole('button', { name: '点击录音' }).click();
  // Waits for a full second at least, 1 to 9 on the timer, so that the recording isn't stopped
  // while it is empty.
  await expect(page.getByRole('timer')).toHaveText(/^[1-9]"$/);
  await page.getByRole('button', { name: '录音中' }).click();
  await page.getByRole('button', { name: '保存' }).click();
  await expect(answers(page)).toContainText('RecordSuccess');
  const sound = answers(page).locator('audio');
  // The duration is NaN until the browser has read the sound's header, hence the polling. A length
  // of 0 would fail as well.
  await expect.poll(() => sound.evaluate((audio: HTMLAudioElement) => audio.duration)).toBeTruthy();
});

test('a page offers itself for sharing', async ({ phone, sandbox }) => {
  const { page } = phone;
  await openTestPage(phone, sandbox.address);
  await say(page, '显示分享链接');
  await button(page, '分享').click();
  await expect(page.getByText('分享到')).toBeVisible();
  const channels = ['微信', '朋友圈', '微博', 'QQ', '小红书', '分享图片', '复制链接'];
  for (const name of channels) await expect(button(page, name)).toBeVisible();
  await button(page, '复制链接').click();
  await expect(page.getByText('复制成功')).toBeVisible();
  // The back key takes away the sheet and leaves the page, which is asked for the poster next.
  await phone.back();
  await expect(page.getByText('分享到')).toHaveCount(0);

  await say(page, '显示分享海报');
  await button(page, '分享').click();
  await expect(page.getByText('分享海报', { exact: true })).toBeVisible();
  await button(page, '存到手机').click();
  await expect(page.getByText('保存至相册成功')).toBeVisible();
});

test('what is asked wrongly is left out or refused', async ({ phone, sandbox }) => {
  const { page } = phone;
  await openTestPage(phone, sandbox.address);
  const send = async (type: string, data: unknown) => {
    await inside(page).getByLabel('type').fill(type);
    await inside(page).getByLabel('data').fill(JSON.stringify(data));
    await say(page, '发送');
  };
  // Numbers, a null and a string in places where they make no sense. The sheet has to open all the
  // same, with its channels, and to close again.
  const params = { shareContent: 7, targetPage: null, hideTypes: 5, handleCloseModel: 'x' };
  await send('setRightData', { type: 'link', params });
  await button(page, '分享').click();
  await expect(button(page, '微信')).toBeVisible();
  await button(page, '关闭').click();
  await expect(page.getByText('分享到')).toHaveCount(0);

  // A request that cannot be sent still gets its reply, a failure, so that the page isn't left
  // waiting.
  await send('PsychologyRequest', { path: 5 });
  await expect(answers(page)).toContainText('psychologyRequestResult');
  await expect(answers(page)).toContainText('"success": false');
});

test('the back key closes what lies over a page, and only then leaves it', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await openTestPage(phone, sandbox.address);
  await say(page, '录制语音');
  await expect(button(page, '点击录音')).toBeVisible();
  await phone.back();
  await expect(button(page, '点击录音')).toHaveCount(0);

  const promotion = { type: 2, typeTitle: '你的券即将过期', gifts: [] };
  await phone.invoke('function_key_coupon_promotion', promotion);
  await expect(page.getByText(promotion.typeTitle)).toBeVisible();
  // Opened later, and still it lies below.
  await phone.open('Setting');
  // Three presses, one layer each: the promotion goes first and leaves the settings in front, then
  // the settings go and show the web page still in its frame, then the frame itself goes.
  await phone.back();
  await expect(page.getByText(promotion.typeTitle)).toHaveCount(0);
  await expect(page).toHaveTitle('设置');
  await phone.back();
  await expect(inside(page).getByRole('heading', { name: '页面与应用' })).toBeVisible();
  await phone.back();
  await expect(page.locator('iframe')).toHaveCount(0);
});

test('another origin gets no answer and cannot hold anybody', async ({ phone, sandbox }) => {
  const { page } = phone;
  await openTestPage(phone, sandbox.address);
  await say(page, '返回时先问我');
  await inside(page).getByRole('link', { name: '同一页，来自不受信任的地址' }).click();
  // With the sandbox at 8100 the first page is at 8101 and the linked one at 8102: the same host,
  // but another port and so another origin.
  const port = Number(new URL(sandbox.address).port) + 2;
  await expect(inside(page).getByText(`localhost:${port}`)).toBeVisible();

  // Comes after whatever the application itself has to say to a message.
  await page.evaluate(() =>
    addEventListener('message', ({ source }) =>
      (source as Window).postMessage({ type: 'echo' }, '*'),
    ),
  );
  await say(page, '读取用户信息');
  await say(page, '关闭页面');
  // The whole text is compared: one echo for each of the two requests and nothing from the
  // application before or between them. That the log can still be read shows that the closing was
  // refused too.
  await expect(answers(page)).toHaveText('echoecho');

  // Goes back inside the frame, to the first page. The wish to be asked, made there, didn't hold
  // the other origin, but it counts again at the next press.
  await phone.back();
  await expect(inside(page).getByText(`localhost:${port - 1}`)).toBeVisible();
  await phone.back();
  await expect(answers(page)).toContainText('closeClick');
  await say(page, '返回时不用问');
  // The application may hear of it only after the first press.
  await expect(async () => {
    // Looks before it presses: once the frame is gone, another press would act on the page
    // beneath. The limit below gives a closing page time to go before the next try.
    if (await page.locator('iframe').count()) await phone.back();
    await expect(page.locator('iframe')).toHaveCount(0, { timeout: 1500 });
  }).toPass();
});

test('a page that does not load can be tried again or left', async ({ phone, sandbox }) => {
  // Renamed, because the helper `page` is needed below and would be hidden by it.
  const { page: screen } = phone;
  await phone.login('13800000001');
  await sandbox.answer({ path: '/xieyi.html', drop: true });
  // Without a bar of its own the page would be a trap.
  const agreement = page(sandbox.address, { path: '/xieyi.html' });
  await phone.open('WebViewContainer', { ...agreement, headerShown: false, gestureEnabled: false });
  await expect(screen.getByText('加载失败，请检查网络设置')).toBeVisible();
  await expect(screen.getByRole('button', { name: '返回' })).toBeVisible();

  // The dropped connection was set without `times` and lasts until here. With 0 the path loads
  // again, so the retry can succeed.
  await sandbox.answer({ path: '/xieyi.html', times: 0 });
  await screen.getByRole('button', { name: '重试' }).click();
  await expect(inside(screen).getByRole('heading', { name: '用户协议' })).toBeVisible();
  // With `gestureEnabled: false` the back key doesn't leave the page, even now that it has loaded.
  await phone.back();
  await expect(inside(screen).getByRole('heading', { name: '用户协议' })).toBeVisible();
});

test('an iPhone leads back from a page that hangs before it has drawn its arrow', async ({
  open,
  sandbox,
}) => {
  await sandbox.setWorld({ homePopups: false, splashAd: null });
  const phone = await open('?os=ios&brand=iphone');
  await phone.login('13800000001');
  // A handler that neither answers nor aborts keeps the request open for good, so the page never
  // draws anything.
  await phone.page.route(/lumiTestHome/, () => {});
  await press(phone.page, '心理测试');
  await press(phone.page, '返回');
  await expect(button(phone.page, '首页')).toBeVisible();
});

test('a link to Alipay does not leave the page', async ({ phone, sandbox }) => {
  await openTestPage(phone, sandbox.address);
  await inside(phone.page).getByRole('link', { name: '打开支付宝' }).click();
  await expect(phone.page.getByText('未检测到支付宝客户端，请安装后重试。')).toBeVisible();
});

test('Escape drops a half-written word, and only the next one goes back', async ({
  phone,
  sandbox,
}) => {
  await phone.login('13800000001');
  // Playwright's keyboard has no unfinished input, so the composition goes through the DevTools
  // protocol, which needs Chromium.
  const browser = await phone.page.context().newCDPSession(phone.page);
  const compose = (text: string) =>
    browser.send('Input.imeSetComposition', { text, selectionStart: 0, selectionEnd: 0 });

  // Once in a page of the application and once in a framed one, where key presses reach the
  // frame's document and not the one around it.
  for (const [route, params, part] of [
    ['ModifyArchive', {}, phone.page],
    ['WebViewContainer', page(sandbox.address, { path: '/feedback' }), inside(phone.page)],
  ] as const) {
    await phone.open(route, params);
    const field = part.getByRole('textbox').last();
    await field.fill('小满');
    await compose('ni');
    const code = 'Escape';
    // While an input method is composing, the key arrives as `Process` and just the code says
    // Escape. Whoever goes by the code, or by the key's release below, would go back too early.
    await browser.send('Input.dispatchKeyEvent', { type: 'rawKeyDown', key: 'Process', code });
    await compose('');
    await browser.send('Input.dispatchKeyEvent', { type: 'keyUp', key: 'Escape', code });
    // A page that closes takes a moment to go.
    await phone.page.waitForTimeout(1000);
    await expect(field).toHaveValue('小满');
    await phone.page.keyboard.press('Escape');
    await expect(field).toHaveCount(0);
  }
});
