/*
 * Checks the astrological chart as people see it: its wheel, the points on it, the change between
 * types, the poster and the variant shown in a room. The wheel is an image, so its content is
 * tested indirectly, by comparing the source of the picture or by longitudeOf, which opens a point
 * and turns the described position into degrees. Tests that change the data or the date measure a
 * point before and after. Delayed and refused answers are set up before the request that should
 * meet them.
 */
import type { Page } from '@playwright/test';
import { button } from './finding';
import { expect, test } from './fixtures';
import type { Phone } from './phone';

const customer = '13800000001';
const chartPath = '/lumi-server/astrolabe/generate/chartV2';
const wheel = (page: Page) => page.getByRole('img', { name: '星盘' });
const picture = (page: Page) => wheel(page).locator('img').getAttribute('src');

async function openChart(phone: Phone) {
  await phone.login(customer);
  await phone.open('SingleAstrolabePage');
}

/** Where the information about a point says that it stands, in degrees from Aries. */
async function longitudeOf(page: Page, point: ReturnType<typeof button>) {
  await point.click();
  const text = await page.getByText(/落入星座/).innerText();
  await button(page, '关闭').click();
  // The text must be gone before returning, or the next call could read the position of the
  // previous point.
  await expect(page.getByText(/落入星座/)).toHaveCount(0);
  const signs = '白羊 金牛 双子 巨蟹 狮子 处女 天秤 天蝎 射手 摩羯 水瓶 双鱼'.split(' ');
  const [, degrees = '', minutes = ''] = /（(\d+)°(\d+)′/.exec(text) ?? [];
  // Each sign spans 30 degrees, counted from 白羊 as 0. A text with 金牛 and （12°30′ gives 30 · 1 + 12
  // + 30 / 60 = 42.5. Degrees and minutes that aren't found count as 0.
  return 30 * signs.findIndex((sign) => text.includes(sign)) + Number(degrees) + +minutes / 60;
}

test('the tab 探索 shows the natal chart, and each label says more', async ({ phone }) => {
  const { page } = phone;
  await phone.login(customer);
  await page.getByText('探索', { exact: true }).click();
  await page.getByRole('tab', { name: '星图', exact: true }).click();
  await expect(wheel(page)).toBeVisible();
  for (const text of ['本命盘', '现代', '设置', '样式', '参数'])
    await expect(page.getByText(text, { exact: true })).toBeVisible();

  await button(page, '太阳').click();
  for (const text of ['太阳', '顺行', '宫位', '相位'])
    await expect(page.getByRole('dialog').getByText(text, { exact: true })).toBeVisible();
  await button(page, '关闭').click();
  await expect(page.getByText('宫位', { exact: true })).toHaveCount(0);
});

test('transits follow the date, and a life has its periods', async ({ phone }) => {
  const { page } = phone;
  await openChart(phone);
  await button(page, '行运').click();
  for (const text of ['此刻行运', '间隔一天'])
    await expect(page.getByText(text, { exact: true })).toBeVisible();
  const moons = button(page, '月亮');
  // One moon belongs to the birth and one to the date; the last is the one that moves with the
  // day.
  await expect(moons).toHaveCount(2);
  const before = await longitudeOf(page, moons.last());
  await button(page, '前进一天').click();
  await expect(wheel(page)).toBeVisible();
  // Adding 360 before the remainder keeps the step positive when the moon passes the start of
  // Aries: from 355 to 8 gives (8 - 355 + 360) % 360 = 13. The bounds below hold the moon's daily
  // motion, which varies around 13 degrees.
  const moved = ((await longitudeOf(page, moons.last())) - before + 360) % 360;
  expect(moved).toBeGreaterThan(11.5);
  expect(moved).toBeLessThan(15.5);

  await button(page, '展开').click();
  await expect(page.getByText('所有个人盘')).toBeVisible();
  await button(page, '法达').click();
  await expect(page.getByText('间隔一年')).toBeVisible();
  await expect(button(page, /大运/)).toHaveCount(9 + 51);
  await button(page, /小运/).first().click();
  await expect(page.getByRole('dialog').getByText(/大运/)).toBeVisible();
});

test('a late or refused chart never stands under another title', async ({ phone, sandbox }) => {
  const { page } = phone;
  await sandbox.answer({ path: chartPath, delay: 3000, times: 1 });
  await openChart(phone);
  // The slow request must have been sent before another type is chosen, so that the one-time delay
  // belongs to the first chart.
  await expect.poll(() => sandbox.requests(chartPath)).toHaveLength(1);
  await button(page, '行运').click();
  await button(page, '天象').click();
  await expect(wheel(page)).toBeVisible();
  const shown = await picture(page);
  // Outlasts the delay of 3000 ms. The answer for the first type has then arrived, and neither
  // picture nor title may have changed.
  await page.waitForTimeout(3200);
  expect(await picture(page)).toBe(shown);
  await expect(page.getByText('此刻天象')).toBeVisible();

  // This answer arrives but carries a code instead of a chart. The page must show the reason and
  // drop the wheel with its points, since the title already names the new type.
  await sandbox.answer({ path: chartPath, content: { code: 1 }, times: 1 });
  await button(page, '次限').click();
  await expect(page.getByRole('alert')).toContainText('请检查档案里的出生日期');
  await expect(wheel(page)).toHaveCount(0);
  await expect(button(page, '太阳')).toHaveCount(0);
  await button(page, '重试').click();
  await expect(wheel(page)).toBeVisible();
});

test('a corrected birth time gives another wheel', async ({ phone, sandbox }) => {
  const { page } = phone;
  await openChart(phone);
  const midheaven = await longitudeOf(page, button(page, '中天'));
  const { profiles } = (await sandbox.state(customer)) as { profiles: object[] };
  const [own, ...others] = profiles;
  const corrected = [{ ...own, birthTimeStr: '20:30' }, ...others];
  // The birth time is changed in the sandbox behind the page's back. Opening the profiles and
  // confirming the same person is what makes the page take up the new time.
  await sandbox.setState({ phone: customer, profiles: corrected });
  await button(page, '小满').click();
  await button(page, '确定').click();
  // The old wheel may still be there for a moment, so the whole measurement is repeated until the
  // midheaven differs.
  await expect(async () => {
    expect(await longitudeOf(page, button(page, '中天'))).not.toBe(midheaven);
  }).toPass();
});

test('the poster is shared from the page in front, and from the one below it later', async ({
  phone,
}) => {
  const { page } = phone;
  // Closes the poster again and waits until it has gone, so each call starts from the chart and
  // can't mistake an earlier poster for its own.
  const share = async () => {
    await expect(wheel(page)).toBeVisible();
    await button(page, '分享').click();
    await expect(page.getByText('分享海报')).toBeVisible();
    await phone.back();
    await expect(page.getByText('分享海报')).toHaveCount(0);
  };
  await phone.login(customer);
  await page.getByText('探索', { exact: true }).click();
  await page.getByRole('tab', { name: '星图', exact: true }).click();
  await share();
  await phone.open('SingleAstrolabePage');
  await share();
  // The chart in the tab stayed underneath all the while; back in front, it must be able to share
  // once more.
  await phone.back();
  await share();
});

test("a room's chart names its people, gives its pictures and starts again with others", async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await phone.login(customer);
  const { profiles } = (await sandbox.state(customer)) as { profiles: object[] };
  const people = [
    { ...profiles[0], nickname: '星星月' },
    { ...profiles[1], nickname: '晨光' },
  ];
  // A function can't be handed over to the browser as an argument, so the callback is made inside
  // the page. It leaves its trace in the title: the first 15 characters of the picture are exactly
  // data:image/png; when a PNG was given.
  const show = (astrolabeType: string, astrolabeUser: object[]) =>
    page.evaluate(
      (params) => {
        const handleBaseUri = (picture: string) => {
          document.title = picture.slice(0, 15);
        };
        window.phone.open('Sheet', { name: 'RoomAstrolabeComponent', ...params, handleBaseUri });
      },
      { astrolabeType, astrolabeUser, modelAstrolabeUser: astrolabeUser, profilesCount: 2 },
    );

  await show('combin', people);
  // A name of three characters is cut to two and dots, 星星月 to 星星..., while one of two stays whole.
  await expect(page.getByText('比较盘 星星... in 晨光')).toBeVisible();
  await expect(page).toHaveTitle('data:image/png;');
  await button(page, '展开').click();
  // This type is about the second person alone, so the title names just 晨光.
  await button(page, '马盘B次限').click();
  await expect(page.getByText('Marks次限盘 晨光')).toBeVisible();
  await button(page, '样式').click();
  await button(page, '经典浅色').click();
  await button(page, '关闭').click();

  // Another type and other people start again with 本命盘, not with the type picked before; the style
  // that was chosen stays.
  await show('single', people.slice(0, 1));
  await expect(page.getByText('本命盘', { exact: true })).toBeVisible();
  await expect(wheel(page)).toBeVisible();
  await button(page, '样式').click();
  await expect(button(page, '经典浅色')).toHaveAttribute('aria-selected', 'true');
});
