/*
 * Plays the way into the application: consent, a login with a troubled server, the choice of
 * platform and the phone frames on a wide window. The login tests come from a table, and each sets
 * a bad answer in the sandbox, checks the sentence shown, then lifts the answer and logs in.
 */
import { type Answer, expect, test } from './fixtures';

test('the first page asks for consent and then opens the application', async ({ phone }) => {
  await phone.page.getByText('同意并接受').click();
  await expect(phone.page.getByText('欢迎来到澄观璐米')).toBeVisible();
});

const path = '/login/verify';
const noNetwork = '网络请求失败，请稍后再试。';

/**
 * Title words, the answer given, the sentence expected. Only a refusal brings its own words to the
 * person; the other three rows end in the general one.
 */
const troubles: [string, Omit<Answer, 'path'>, string][] = [
  ['fails', { status: 500, body: 'broken' }, noNetwork],
  ['refuses', { success: false, errorMsg: '今天休息' }, '今天休息'],
  ['hangs', { delay: 60_000 }, noNetwork],
  ['drops the connection', { drop: true }, noNetwork],
];

for (const [does, answer, sentence] of troubles) {
  test(`a server that ${does}: the person is told, and can try again`, async ({
    phone,
    sandbox,
  }) => {
    const { page } = phone;
    await page.getByText('同意并接受').click();
    await phone.open('PhoneNumberLogin');
    await page.getByLabel('手机号').fill('13800000009');
    await page.getByText('获取验证码').click();

    await sandbox.answer({ path, ...answer });
    await page.clock.install();
    await page.getByLabel('验证码').fill('123456');
    // The request must be on its way before the clock jumps, or the page would have no running
    // time limit to reach.
    await expect.poll(() => sandbox.requests(path)).not.toHaveLength(0);
    if (answer.delay) await page.clock.fastForward(answer.delay);
    await expect(page.getByText(sentence)).toBeVisible();

    // With times at 0 the bad answer no longer applies, so the same code now gets through.
    await sandbox.answer({ path, times: 0 });
    await page.getByLabel('验证码').fill('123456');
    await expect(page.getByText('首页', { exact: true })).toBeVisible();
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
    // While the frame loads anew, window.phone can be absent or the evaluation can throw. Both
    // count as undefined, and the poll goes on.
    await expect
      .poll(() => first!.evaluate(() => window.phone?.os).catch(() => undefined))
      .toBe('ios');
    expect(await second!.evaluate(() => window.phone.os)).toBe('android');
  });
});
