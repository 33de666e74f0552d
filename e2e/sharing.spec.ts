/*
 * Checks the recorder and the share sheet, both opened directly by name and not by tapping through
 * pages. The recorder hands its result to a callback inside the browser, which keeps it on
 * `window` for the test to fetch afterwards. Sharing is judged by the system panels that appear,
 * the requests that the sandbox recorded and the file that was downloaded.
 */
import type { Page } from '@playwright/test';
import { button } from './finding';
import { expect, test } from './fixtures';

declare global {
  interface Window {
    saved?: { url: string; time: number };
  }
}

/**
 * The callbacks are created inside the page, because functions can't be passed into `evaluate` as
 * arguments.
 */
const openRecorder = (page: Page) =>
  page.evaluate(() =>
    window.phone.open('Sheet', {
      name: 'RecordModal',
      visible: true,
      onClose: () => {},
      handleSaveIntroduce: (voice: Window['saved']) => {
        window.saved = voice;
      },
    }),
  );

test('a voice is recorded, heard again and saved', async ({ phone, page }) => {
  await phone.login('13800000001');
  await phone.permission('microphone', 'granted');
  await openRecorder(page);

  await button(page, '点击录音').click();
  // Waits until the timer shows at least two seconds, on which the length checked at the end
  // depends.
  await expect(page.getByRole('timer')).toHaveText(/^[2-9]"$/);
  await button(page, '录音中').click();
  // A tap within a second of the last one counts for nothing.
  await page.waitForTimeout(1000);
  await button(page, '点击播放').click();
  // Pause has to show first, then play again without a tap: the recording was heard and ended by
  // itself.
  await expect(button(page, '点击暂停')).toBeVisible();
  await expect(button(page, '点击播放')).toBeVisible();

  await button(page, '保存').click();
  await expect(page.getByText('保存成功')).toBeVisible();
  await expect(button(page, '点击播放')).toBeHidden();
  // Once `play` has resolved the duration is known; an address that can't be played makes the test
  // fail here.
  const length = await page.evaluate(async () => {
    const voice = new Audio(window.saved?.url);
    await voice.play();
    return voice.duration;
  });
  expect(length).toBeGreaterThan(1.9);
});

test('without the microphone the recorder shows the way to the settings', async ({
  phone,
  page,
}) => {
  await phone.login('13800000001');
  await phone.permission('microphone', 'blocked');
  await openRecorder(page);
  await button(page, '点击录音').click();
  await expect(page.getByText('检测到您未开启录音权限，无法进行录音，请开启后重试')).toBeVisible();
  await button(page, '去开启').click();
  await expect(page.getByRole('dialog', { name: '系统设置' })).toBeVisible();
});

test('a link is copied and sent, a poster saved and sent', async ({ phone, page, sandbox }) => {
  await phone.login('13800000001');
  // The & in the address shows whether the link reaches the panel whole.
  const targetPage = { title: '今日运势', url: 'https://lumi.example/luck?a=1&b=2' };
  const posterUrl = '/pictures/splash/早安.png';
  await phone.open('Sheet', { name: 'Share', shareContent: '一起来看', targetPage, posterUrl });

  await button(page, '复制链接').click();
  await expect(page.getByText('复制成功')).toBeVisible();
  await button(page, '微信').click();
  const panel = page.getByRole('dialog', { name: '分享到微信好友' });
  await expect(panel).toContainText(targetPage.url);
  await button(page, '发送').click();
  // The copy and the sending together make two requests.
  await expect.poll(() => sandbox.requests('/invite/firstShare')).toHaveLength(2);

  await button(page, '分享图片').click();
  await expect(page.getByText('分享海报')).toBeVisible();
  // Waiting starts before the tap, without `await`; begun afterwards, it could miss a quick
  // download.
  const download = page.waitForEvent('download');
  await button(page, '存到手机').click();
  await expect(page.getByText('保存至相册成功')).toBeVisible();
  expect((await download).suggestedFilename()).toMatch(/^lumi-.*\.svg$/);
  await button(page, '朋友圈').click();
  await expect(page.getByRole('dialog', { name: '分享到朋友圈' })).toContainText('澄观璐米');
});
