import { type Answer, expect, test } from './fixtures';

test('the first page shows', async ({ phone: { page } }) => {
  await expect(page.getByText('澄观璐米').first()).toBeVisible();
  await expect(page.getByText('服务器已连接')).toBeVisible();
});

const noNetwork = '网络请求失败，请稍后再试。';
const path = '/mini/getSplashScreenAd';

const troubles: [string, Answer, string][] = [
  ['fails', { path, status: 500, body: 'broken' }, noNetwork],
  ['refuses', { path, success: false, errorMsg: '今天休息' }, '今天休息'],
  ['hangs', { path, delay: 60_000 }, noNetwork],
  ['drops the connection', { path, drop: true }, noNetwork],
];

for (const [does, answer, sentence] of troubles) {
  test(`the application says so when the server ${does}, and recovers`, async ({
    open,
    sandbox,
    page,
  }) => {
    await page.clock.install();
    await sandbox.answer(answer);
    await open();
    await expect.poll(() => sandbox.requests(path)).not.toHaveLength(0);
    await page.clock.fastForward('00:31');
    await expect(page.getByText(sentence)).toBeVisible();

    await sandbox.answer({ path, times: 0 });
    await page.getByRole('button', { name: /重试|再问一次/ }).click();
    await expect(page.getByText('服务器已连接')).toBeVisible();
  });
}

test('a page can play either platform', async ({ phone }) => {
  const os = () => phone.page.evaluate(() => window.phone.os);
  expect(await os()).toBe('android');
  await phone.set({ os: 'ios', brand: 'iphone' });
  expect(await os()).toBe('ios');
  await phone.page.reload();
  expect(await os()).toBe('ios');
});

test.describe('on a wide window', () => {
  test.use({ viewport: { width: 1280, height: 900 } });

  test('the application stands in a phone frame', async ({ open, page }) => {
    await open();
    const frame = page.frameLocator('iframe');
    await expect(frame.getByText('澄观璐米').first()).toBeVisible();
  });

  test('two phones keep separate storage', async ({ open, page }) => {
    await open('?phones=2');
    await expect(page.locator('iframe')).toHaveCount(2);
    for (const place of [0, 1])
      await expect(
        page.frameLocator('iframe').nth(place).getByText('澄观璐米').first(),
      ).toBeVisible();
    const [first, second] = page.frames().slice(1);
    await first!.evaluate(() => window.phone.set({ os: 'ios' }));
    await expect
      .poll(() => first!.evaluate(() => window.phone?.os).catch(() => undefined))
      .toBe('ios');
    expect(await second!.evaluate(() => window.phone.os)).toBe('android');
  });
});
