/*
 * Follows an update from the server's offer to its end: a package that is downloaded and
 * installed, one that fails its check, and the store's release on an iPhone. The offer comes from
 * the sandbox and has to be in place before the login that asks for it. Replies are held back
 * where a test needs to act in between, and `phone.calls('installAPK')` shows whether the shell
 * was asked to install.
 */
import { createHash } from 'node:crypto';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';

const upgrade = '/version-upgrade/get';
const file = '/files/chengguan-lumi.apk';

test('a newer package is offered, fetched, checked and installed', async ({ phone, sandbox }) => {
  const { page } = phone;
  await sandbox.setWorld({ upgrade: { versionCode: 300, versionName: '4.17.0' } });
  await phone.login('13800000001');
  await expect(page.getByText('发现新版本')).toBeVisible();
  await expect(page.getByText('v4.17.0')).toBeVisible();
  await expect(page.getByText('更新内容')).toBeVisible();

  // Holding the file keeps the percentage on the screen long enough to close the dialog. The
  // download must go on without it and end in one installation.
  const deliver = await holdBack(page, /chengguan-lumi\.apk/);
  await page.getByRole('button', { name: '立即升级' }).click();
  await expect(page.getByText(/^下载中 \d+%$/)).toBeVisible();
  await page.getByRole('button', { name: '关闭' }).click();
  await expect(page.getByText('发现新版本')).toBeHidden();
  await deliver();
  await expect.poll(() => phone.calls('installAPK')).toHaveLength(1);

  // "关闭" counts as a reminder.
  const offerAgain = await holdBack(page, /version-upgrade/);
  await page.reload();
  // One request from the first start and one from the reload. The second is held until it has been
  // counted.
  await expect.poll(() => sandbox.requests(upgrade)).toHaveLength(2);
  await offerAgain();
  expect(await page.getByText('发现新版本').count()).toBe(0);
  // Asking for the update by hand brings the dialog up even though the reminder has been used.
  await phone.invoke('function_key_android_update');
  await expect(page.getByRole('button', { name: '稍后再说' })).toBeVisible();
});

test('a package with another digest is never installed', async ({ phone, sandbox }) => {
  const { page } = phone;
  // The digest is that of some other text, so the file cannot match it. The configuration is JSON
  // inside a string, and its mustUpdateCode leads to the dialog without 稍后再说.
  const content = {
    versionCode: 300,
    versionName: '4.17.0',
    downloadUrl: file,
    fileMd5: createHash('md5').update('something else').digest('hex'),
    upgradeConfig: JSON.stringify({ mustUpdateCode: 299, updateCode: 299 }),
  };
  await sandbox.answer({ path: upgrade, content });
  await phone.login('13800000001');
  await expect(page.getByText('版本过低，不更新将无法继续使用')).toBeVisible();
  await expect(page.getByText('稍后再说')).toBeHidden();
  const button = page.getByRole('button', { name: '立即升级' });
  // Whatever else asks for attention has to wait below.
  await phone.invoke('USER_INTEREST_TAG_SELECTION_POPUP', true);
  await expect(page.getByText('选择感兴趣的标签（可多选）')).toBeVisible();
  // A click waits until nothing covers the button, so it would time out if the tag popup lay above
  // the dialog.
  await button.click({ timeout: 5000 });
  await expect(page.getByText(/^下载中/)).toBeVisible();
  // The button returns once the download is over, which makes this the moment to look for an
  // installation.
  await expect(button).toBeVisible();
  expect(await phone.calls('installAPK')).toEqual([]);
  await phone.back();
  await expect(button).toBeVisible();
});

test('an iPhone is sent to the store', async ({ open, sandbox }) => {
  // The iPhone's offer is taken from `release`, with a version and a list of changes, where the
  // tests above use a package.
  await sandbox.setWorld({ release: { version: '5.0.0', updateContent: ['全新首页'] } });
  const phone = await open('?os=ios');
  const { page } = phone;
  await phone.login('13800000001');
  await expect(page.getByText('v5.0.0')).toBeVisible();
  await expect(page.getByText('全新首页')).toBeVisible();
  await page.getByRole('button', { name: '稍后再说' }).click();
  await expect(page.getByText('发现新版本')).toBeHidden();
});
