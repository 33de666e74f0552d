/*
 * Plays the moments right after a login, when a person can act before the server's data has come,
 * and a few states that a start has to cope with. Where timing matters, a journey holds a reply
 * back first, logs in through `arrive`, taps while the data is still out, then releases it and
 * checks what stands on the screen. The hold has to be in place before the login, because the
 * login may already set off the request. The last two journeys prepare the data instead: null
 * fields in the replies, and the night setting.
 */
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';
import type { Phone } from './phone';

const customer = '13800000001';

async function arrive(phone: Phone) {
  await phone.login(customer);
  await phone.page.getByText('我的', { exact: true }).waitFor();
}

test('coins that have not been counted yet still pay', async ({ phone, sandbox }) => {
  const { page } = phone;
  // The end of the pattern keeps it to the balance itself: `/lumi/coin` and `/lumi/coin?x=1`
  // match, `/lumi/coins` does not.
  const release = await holdBack(page, /\/lumi\/coin(\?|$)/);
  await arrive(phone);
  await phone.open('ChatPay');
  await page.getByRole('radio', { name: '60分钟' }).click();
  await page.getByRole('radio', { name: '璐米币' }).click();
  await page.getByRole('checkbox', { name: '我已阅读并同意' }).check();
  await page.getByRole('button', { name: '确认并支付' }).click();
  // The payment has to wait here instead of being refused for an unknown balance. Released any
  // earlier, the balance could arrive before the press and the case would not be tested.
  await expect(page.getByText('加载中...')).toBeVisible();
  release();
  await expect(page.getByText('支付成功')).toBeVisible();
  expect((await sandbox.state(customer)).coins).toBe(110.5);
});

test('a quick tap waits for the profiles or the pair, and the last one counts', async ({
  phone,
}) => {
  const { page } = phone;
  const release = await holdBack(page, /\/astrolabe\/profilesList/);
  await arrive(phone);
  await page.getByText('探索', { exact: true }).click();
  await page.getByRole('tab', { name: '生辰' }).click();
  await page.getByRole('tab', { name: '星图' }).click();
  release();
  await expect(page.getByRole('tab', { name: '星图', selected: true })).toBeVisible();
  // Neither the form for a profile nor the content of the tab that was tapped first may have come
  // up.
  await expect(page.getByRole('textbox', { name: '昵称' })).toHaveCount(0);
  await expect(page.getByText('查看生辰历')).toHaveCount(0);

  const releasePair = await holdBack(page, /\/astrolabe\/profile\/default/);
  await page.getByRole('tab', { name: '缘分' }).click();
  await page.getByRole('tab', { name: '星图' }).click();
  await releasePair();
  await expect(page.getByRole('tab', { name: '星图', selected: true })).toBeVisible();
  // With nothing held any more, one tap has to do: the tap overtaken before must not leave the tab
  // blocked.
  await page.getByRole('tab', { name: '缘分' }).click();
  await expect(page.getByRole('tab', { name: '缘分', selected: true })).toBeVisible();
});

test('a chart waits until it is known whose it is', async ({ phone }) => {
  const { page } = phone;
  // The two are released one after the other: the default profile alone brings the chart, while
  // the transit is asked for with the list still out.
  const release = await holdBack(page, /\/astrolabe\/profile\/default/);
  const releaseList = await holdBack(page, /\/astrolabe\/profilesList/);
  await arrive(phone);
  await phone.open('SingleAstrolabePage');
  await page.getByRole('button', { name: '天象' }).click();
  await expect(page.getByText('此刻天象')).toBeVisible();
  await expect(page.getByText('选择档案')).toHaveCount(0);
  release();
  await expect(page.getByRole('img', { name: '星盘' })).toBeVisible();
  await page.getByRole('button', { name: '行运' }).click();
  releaseList();
  await expect(page.getByText('此刻行运')).toBeVisible();
});

test('a notification of the start opens its sheet, whatever link follows', async ({ phone }) => {
  await phone.answer('updateCheck', undefined, { delay: 1000 });
  await phone.login(customer);
  // The notification has to arrive while the start still waits for this answer, which takes a
  // second. The second event then follows with a link that leads nowhere, and must not push out
  // the first.
  await expect.poll(() => phone.calls('updateCheck')).toHaveLength(1);
  await phone.emit('touchReceiveNotification', {
    activityName: 'cglumiAction://custom?method=customer_server&click=micCouponBuy',
  });
  await phone.emit('imToCustomRoute', { activityName: 'cglumiAction://custom?method=unknown' });
  await expect(phone.page.getByText('连麦券包兑换')).toBeVisible();
});

test('what the server sends as null is simply not there', async ({ phone, sandbox }) => {
  const { page } = phone;
  // Each entry is the key that holds an object, a dot, and the field of that object to empty.
  const absent = new Set([
    'releaseNote.content',
    'post.title',
    'post.content',
    'user.nickname',
    'shensha.year',
  ]);
  // Copies a reply with the listed fields set to null. `{ post: { title: 'a' } }` becomes `{ post:
  // { title: null } }`, since the key `post` is handed down as the parent. Items of an array get
  // no parent, so a `title` directly in an item of `posts` stays as it is.
  const emptied = (value: unknown, parent = ''): unknown => {
    if (Array.isArray(value)) return value.map((item) => emptied(item));
    if (!value || typeof value !== 'object') return value;
    return Object.fromEntries(
      Object.entries(value).map(([name, inner]) => [
        name,
        absent.has(`${parent}.${name}`) ? null : emptied(inner, name),
      ]),
    );
  };
  // The sandbox still answers, and only the body is rewritten on its way to the page. This has to
  // stand before `arrive`, as the offer to upgrade comes with the start.
  await page.route(/version-upgrade|adolescent|basic-chart/, async (route) =>
    route.fulfill({ json: emptied(await (await route.fetch()).json()) }),
  );
  await sandbox.setWorld({ upgrade: { versionCode: 300, versionName: '4.17.0' } });
  await arrive(phone);
  await page.getByRole('button', { name: '稍后再说' }).click();

  await phone.open('BirthdayCalendar');
  await page.getByRole('button', { name: '查看生辰历' }).click();
  const stars = page.getByRole('row').filter({ hasText: '神煞' }).getByRole('cell');
  // The filled cell is checked first, so that the row is known to have its data. An empty first
  // cell then means the missing year, not a table that is still loading.
  await expect(stars.nth(2)).not.toBeEmpty();
  await expect(stars.first()).toBeEmpty();

  await phone.open('Youth');
  await page.getByRole('button', { name: '开启青少年模式' }).click();
  // From here the page reads the same afternoon whenever the journey runs, while its timers go on.
  await page.clock.setFixedTime(new Date('2026-12-26T15:00:00+08:00'));
  await page.getByRole('textbox', { name: '设置密码' }).pressSequentially('1234');
  await page.getByRole('textbox', { name: '确认密码' }).pressSequentially('1234');
  await expect(page.getByRole('article').first()).toBeVisible();
});

test('night mode darkens the cards, and leaves wallet and editor light', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await sandbox.setState({ phone: customer, settings: { BLACK_MODE: '1' } });
  await arrive(phone);
  await page.getByText('探索', { exact: true }).click();
  await expect(page.getByRole('tab', { name: '卡牌' }).getByText('卡牌')).toHaveCSS(
    'color',
    'rgb(255, 255, 255)',
  );
  // The same dark text as by day, expected on both pages although the night setting is on.
  const dayText = 'rgb(33, 32, 54)';
  await phone.open('LumiCoinRecharge');
  await expect(page.getByText('微信支付')).toHaveCSS('color', dayText);
  await phone.open('ModifyArchive');
  await expect(page.getByRole('textbox', { name: '昵称' })).toHaveCSS('color', dayText);
});
