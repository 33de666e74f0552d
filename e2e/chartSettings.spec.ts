/*
 * Journeys through the chart pages, each beginning with a login and then driving the page as a
 * user would. `phone` opens pages and goes back, while `sandbox` shows what the server was asked
 * and can make it fail on demand. Checks on the screen are paired with checks on the requests, so
 * that a setting has to both show and reach the next chart. The tests cover settings kept per
 * chart, the editor opened with a callback of its own, the step picker of the time bar, and a
 * profile made on the way to a reading.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import type { Sandbox } from './sandbox';

const customer = '13800000001';
const newcomer = '13800000002';
/**
 * A string has to be the whole accessible name, while a pattern may match a part of it, for
 * buttons whose name also carries a current value.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' });

/** What the newest chart of this type was asked for with. */
async function lastChart(sandbox: Sandbox, type: string) {
  const requests = await sandbox.requests('/lumi-server/astrolabe/generate/chartV2');
  const bodies = requests.map(({ body }) => body as { starChartName: string; planets: number[] });
  // Gives undefined until such a chart has been asked for, which is why callers poll instead of
  // reading once.
  return bodies.findLast(({ starChartName }) => starChartName === type);
}

test('each chart keeps the settings that were made for it', async ({ phone, sandbox }) => {
  const { page } = phone;
  // Locators are looked up anew at each use, so this one serves both chart pages and still works
  // after the reload.
  const uranus = page.getByRole('switch', { name: '天王星' });
  async function openSettings() {
    await button(page, '设置').click();
    await button(page, /全部行星/).click();
  }

  await phone.login(customer);
  await phone.open('SingleAstrolabePage');
  await openSettings();
  await uranus.click();
  await expect(button(page, '天王星 未启用')).toBeVisible();
  await button(page, '火星 0.0').click();
  await button(page, '7.5').click();
  await button(page, '确定').click();
  await expect(button(page, '火星 7.5')).toBeVisible();
  await phone.back();
  // The array has to match whole, other fields of the body may vary. Switching off 天王星 takes 7 out
  // of the list, and the 7.5 picked for 火星 arrives under key 4.
  await expect
    .poll(() => lastChart(sandbox, 'natal'))
    .toMatchObject({ planets: [0, 1, 2, 3, 4, 5, 6, 8, 9], planetDegree: { 4: 7.5 } });

  await phone.open('CombinAstrolabePage');
  // Nobody has picked since the start: the page finds the stored pair by itself.
  await expect.poll(() => lastChart(sandbox, 'synastryA')).toBeTruthy();
  await openSettings();
  await expect(uranus).toBeChecked();
  await phone.back();
  // 7 is in the list here, so the change made on the natal chart has not leaked into this one.
  await expect
    .poll(async () => (await lastChart(sandbox, 'synastryA'))?.planets)
    .toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8, 9]);

  // A reload empties the page's memory, so the switch can only be off afterwards if the setting
  // was kept elsewhere.
  await page.reload();
  await phone.open('SingleAstrolabePage');
  await openSettings();
  await expect(uranus).not.toBeChecked();
});

test('the editor hands back once, and a reset asks again for what did not come', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await phone.login(customer);
  // The single failure is used up by the first request for the defaults, so the reset further down
  // has to ask again and then gets its answer.
  await sandbox.answer({ path: '/astrolabe/setting/default', success: false, times: 1 });
  // A function cannot be passed into the page as an argument of evaluate. The callback is
  // therefore made inside it and collects what the editor hands back in window.back.
  await page.evaluate(() => {
    const back: unknown[] = [];
    Object.assign(window, { back });
    window.phone.open('AstrolabeSetting', {
      astroType: 'single',
      checkedTabType: 'natal',
      checkedTabName: '本命',
      format: 0,
      updateSetting: (setting: unknown) => back.push(setting),
    });
  });
  const handedBack = () => page.evaluate(() => (window as unknown as { back: object[] }).back);

  await expect(button(page, /^宫位/)).toContainText('Whole sign');
  await button(page, /^宫位/).click();
  await button(page, 'Koch').click();
  await button(page, '确定').click();
  // A classical chart keeps its whole signs.
  await expect(button(page, /^宫位/)).toContainText('Koch');
  await page.getByRole('switch', { name: '水星' }).click();

  await button(page, '重置').click();
  await button(page, '我再想想').click();
  // Backing out of the question leaves 水星 off and calls no callback.
  await expect(page.getByRole('switch', { name: '水星' })).not.toBeChecked();
  expect(await handedBack()).toEqual([]);
  await button(page, '重置').click();
  await button(page, '立即重置').click();
  await expect(page.getByRole('switch', { name: '水星' })).toBeChecked();
  await expect(button(page, /^宫位/)).toContainText('Whole sign');

  await button(page, /^黄道/).click();
  await button(page, 'Sidereal 恒星黄道').click();
  await button(page, '确定').click();
  await expect(button(page, /^黄道/)).toContainText('Sidereal');
  await phone.back();
  // The length counts too, so a third call would fail. The first setting is the one after the
  // reset, the second has the zodiac picked later. Koch, undone by the reset, is in neither.
  await expect.poll(handedBack).toMatchObject([
    { ay: -1, h_sys: 'W', configId: expect.any(Number) },
    { ay: 0, h_sys: 'W', configId: expect.any(Number) },
  ]);
});

test('the step of the time bar is not taken while its list moves', async ({ phone }) => {
  const { page } = phone;
  await phone.login(customer);
  await phone.open('SingleAstrolabePage');
  await button(page, '行运').click();
  await button(page, '间隔一天').click();
  const sheet = page.getByRole('dialog');
  await expect(sheet.getByRole('button', { name: '周' })).toBeVisible();
  // Done in one call inside the page, because a click sent from the test could arrive when the
  // list has already come to rest.
  await sheet.evaluate((element) => {
    const list = [...element.querySelectorAll('*')].find(
      ({ scrollHeight, clientHeight }) => clientHeight > 0 && scrollHeight > clientHeight + 40,
    )!;
    const confirm = [...element.querySelectorAll('button')].find(
      ({ textContent }) => textContent === '确定',
    )!;
    // Confirms at the first scroll event, and once only, so that later events of the same movement
    // do not press again.
    list.addEventListener('scroll', () => confirm.click(), { once: true });
    list.scrollTop += 300;
  });
  // The sheet is still open, so the press during the movement took nothing. Only the second one,
  // with 年 selected, sets the step.
  await expect(sheet.getByRole('button', { name: '年' })).toHaveAttribute('aria-selected', 'true');
  await button(page, '确定').click();
  await expect(button(page, '间隔一年')).toBeVisible();
  await expect(sheet).toHaveCount(0);
});

test('a newcomer adds a profile on the way to the reading', async ({ phone }) => {
  const { page } = phone;
  await phone.login(newcomer);
  await phone.open('SingleAstrolabePage');
  await button(page, /深度解析/).click();
  await page.getByRole('textbox', { name: '昵称' }).fill('小明');
  await page.getByRole('checkbox', { name: '男' }).click();
  await button(page, /出生地点/).click();
  for (const name of ['浙江省', '杭州市', '西湖区']) await button(page, name).click();
  await button(page, '确定').click();
  await expect(page.getByText('保存成功')).toBeVisible();
  await expect(page).toHaveTitle('卡牌对话页');
  // One step back reaches the chart, so the profile editor is no longer in between.
  await phone.back();
  await expect(page).toHaveTitle('星图');
});
