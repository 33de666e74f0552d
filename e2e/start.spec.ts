/*
 * Checks the moments around the start of the application: consent, the splash advertisement,
 * recovery from a crash, and calls from the shell at awkward times. `phone` stands for the shell:
 * `answer` prepares its replies, `emit` sends its events, and `calls` tells what the application
 * asked of it. `sandbox` does the same for the server. Delays are set before the login or reload
 * they are meant to affect, because the requests go out during the start itself.
 */
import { expect, test } from './fixtures';
import { reloadAndTapAd } from './splashAd';

const customer = '13800000001';

test('whoever does not agree leaves, and is asked again', async ({ phone }) => {
  await phone.page.getByText('《隐私政策》').click();
  await expect(phone.page.frameLocator('iframe').getByText('更新日期')).toBeVisible();
  await phone.page.getByLabel('返回').click();
  await phone.page.getByText('暂不同意').click();
  expect(await phone.calls('exitApp')).toHaveLength(1);
  // Asked after exitApp was seen: leaving without consent must not have started the SDK on the
  // way.
  expect(await phone.calls('initSdk')).toHaveLength(0);
  // A reload stands for the next start. A refusal must not be remembered as an answer.
  await phone.page.reload();
  await expect(phone.page.getByText('隐私政策协议')).toBeVisible();
});

test('an advertisement shows at the start after the one that fetched it, and opens its link', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await phone.login(customer);
  await expect.poll(() => sandbox.requests('/mini/getSplashScreenAd')).not.toHaveLength(0);
  await expect(page.getByText('首页', { exact: true })).toBeVisible();
  // The picture is kept as a data URL, which the next start can show without fetching it. The
  // reload has to wait for this, or it could cut the download short and find nothing to show.
  await expect
    .poll(() => page.evaluate(() => localStorage.getItem('a/store/splashAd')))
    .toContain('data:image');

  // The tap is not lost while the pages still wait for an update.
  await phone.answer('updateCheck', undefined, { delay: 60_000 });
  await reloadAndTapAd(page);
  await expect(page.getByText(/跳过/)).toBeHidden();
  await expect(page).toHaveTitle('正念签到打卡页');
  // One tap, one report, even though the page opened by it comes while the start is still busy.
  expect(await sandbox.requests('/mini/clickSplashScreenAd')).toHaveLength(1);
});

test('a page that cannot be drawn says so, and comes back at once', async ({ phone }) => {
  const { page } = phone;
  await phone.login(customer);
  await expect(page.getByText('首页', { exact: true })).toBeVisible();
  // A mark on `window` lives as long as the document. Finding it at the end proves that 重试 drew
  // the page again without a reload.
  await page.evaluate(() => Object.assign(window, { isSamePage: true }));
  await phone.crash();
  await expect(page.getByText('发生错误')).toBeVisible();
  await page.getByText('复制错误').click();
  await expect(page.getByText('复制成功')).toBeVisible();
  await page.getByText('重试').click();
  await expect(page.getByText('首页', { exact: true })).toBeVisible();
  expect(await page.evaluate(() => 'isSamePage' in window)).toBe(true);
});

test('the shell is told the page in front, once', async ({ phone }) => {
  // Returns the answers of all calls so far, not just the latest. That is why a list of one proves
  // that Setting, still open below, did not answer too. The `from` that was sent comes back among
  // the parameters.
  const front = async () => {
    await phone.emit('getCurrentRoute', { from: 'test' });
    return (await phone.calls('currentRoutePage')).map(({ params }) => params);
  };
  await phone.login(customer);
  await expect(phone.page.getByText('首页', { exact: true })).toBeVisible();
  await phone.open('Setting');
  await phone.open('AboutLumi');
  // The title tells that the page has arrived. Asked sooner, the answer could still name the one
  // before.
  await expect(phone.page).toHaveTitle('关于澄观璐米');
  expect(await front()).toEqual([{ currentRouteName: 'AboutLumi', params: { from: 'test' } }]);
});

test('what the shell asks for while the application still starts is not lost', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await sandbox.answer({ path: '/experiment/getUserExperimentGroup', delay: 5000 });
  await phone.answer('updateCheck', undefined, { delay: 1000 });
  await phone.login(customer);
  // The recorded call marks a moment when the start is under way and, with both replies delayed,
  // cannot be over. Only then is the event sent.
  await expect.poll(() => phone.calls('updateCheck')).toHaveLength(1);
  await phone.emit('reLogin');
  await expect(page).toHaveTitle('登录');
  // getItem gives null for a key that is not there, so the token must be removed, not just
  // emptied.
  expect(await page.evaluate(() => localStorage.getItem('a/store/LM_APP_TOKEN_INFO_STR'))).toBe(
    null,
  );
});

test('a question to a user goes with their login', async ({ phone }) => {
  const { page } = phone;
  await phone.login(customer);
  await page.getByText('我的', { exact: true }).waitFor();
  const request = { title: '要删除吗？', confirmText: '删除' };
  // An event sent before anything listens is lost, so each round sends it anew. The short timeout
  // inside lets a failed round end after a second instead of using up the time for the others.
  await expect(async () => {
    await phone.emit('imFetchInfo', {
      requestId: 'r1',
      requestMethod: 'showDialogNew',
      requestParams: request,
    });
    await expect(page.getByText(request.title)).toBeVisible({ timeout: 1000 });
  }).toPass();
  await phone.emit('reLogin');
  await expect(page).toHaveTitle('登录');
  await expect(page.getByText(request.title)).toBeHidden();
});

test("a page's sheet covers its title bar too", async ({ phone, page }) => {
  await phone.login('13800000001');
  await phone.open('QuickToTargetPage');
  await page.getByRole('button', { name: '帖子详情' }).click();
  const sheet = page.getByRole('dialog').filter({ hasText: '输入弹窗' });
  // A top edge at 0 means that nothing of the page is left above the sheet. boundingBox gives null
  // while the sheet is not visible. That becomes undefined, which is not 0, so the poll goes on,
  // as it does while the sheet is still moving.
  await expect.poll(async () => (await sheet.boundingBox())?.y).toBe(0);
});

test('a browser that keeps no data is told why nothing starts', async ({ page, open }) => {
  // Init scripts run before the page's own on every navigation, so the application never gets to
  // see a working storage. Reading the property throws, which is what browsers do when site data
  // is blocked.
  await page.addInitScript(() =>
    Object.defineProperty(window, 'localStorage', {
      get() {
        throw new DOMException('Access is denied', 'SecurityError');
      },
    }),
  );
  for (const [width, height] of [
    [375, 812],
    [1280, 900],
  ] as const) {
    await page.setViewportSize({ width, height });
    await open();
    await expect(page.locator('body')).toHaveText(/^澄观璐米需要浏览器允许保存网站数据。/);
    // The count of script elements must stay at one: nothing more was added to the document after
    // the message.
    expect(await page.evaluate(() => document.scripts.length)).toBe(1);
  }
});
