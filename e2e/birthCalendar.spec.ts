/*
 * Exercises the birth chart in a browser: its summary, the basic and the flowing chart, the
 * settings and the picture handed to a host. Most tests come in through openCalendar or openChart
 * and then compare cells, found by their row header, with those from before a change of profile,
 * setting or birth date. The sandbox supplies the data and is also steered: failures and delays
 * are put in place ahead of the action that meets them, and its record of requests shows whether
 * the page asked again. A recurring rule is that figures of an earlier birth must not stay on show
 * while new ones are loading or have failed.
 */
import type { Page } from '@playwright/test';
import { button } from './finding';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';
import type { Phone } from './phone';

const customer = '13800000001';
const service = '/lumi-server/birth-calendar';
/**
 * Role names match as substrings by default, so exact keeps 生辰 from matching a longer tab name as
 * well.
 */
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
const heading = (page: Page, name: string) => page.getByRole('columnheader', { name, exact: true });
/** The cells of a row of the chart on show, from the year on. */
const cells = (page: Page, name: string) =>
  page
    .getByRole('row')
    .filter({ has: page.getByRole('rowheader', { name, exact: true }) })
    .getByRole('cell');

/**
 * Ends once the button to the chart is visible, so a caller can click it straight away.
 */
async function openCalendar(phone: Phone) {
  await phone.login(customer);
  await phone.page.getByText('探索', { exact: true }).click();
  // The section asks who is chosen, and that must have arrived.
  await phone.page.waitForLoadState('networkidle');
  await tab(phone.page, '生辰').click();
  await expect(button(phone.page, '查看生辰历')).toBeVisible();
}

async function openChart(phone: Phone) {
  await openCalendar(phone);
  await button(phone.page, '查看生辰历').click();
  // Waits for the last cell of the row to have content, because callers read all the texts right
  // afterwards and would otherwise remember unfilled cells as the first chart.
  await expect(cells(phone.page, '天干').last()).not.toBeEmpty();
}

test('somebody without a profile is asked for one', async ({ phone }) => {
  await phone.login('13800000002');
  await phone.page.getByText('我的', { exact: true }).waitFor();
  await phone.open('BirthdayCalendar');
  await button(phone.page, '添加档案').click();
  await expect(phone.page.getByRole('textbox', { name: '昵称' })).toBeVisible();
});

test('the summary says in plain words what a chart holds', async ({ phone }) => {
  const { page } = phone;
  await openCalendar(phone);
  // Anchored at both ends, so a text counts only when it is nothing but a percentage, such as 20%;
  // a sentence that contains one does not.
  await expect(page.getByText(/^\d+%$/)).toHaveCount(5);
  for (const name of ['阴阳', '强弱', '格局', '用神', '幸运颜色', '幸运方位', '契合伴侣'])
    await expect(page.getByText(name, { exact: true }).filter({ visible: true })).toBeVisible();
  await button(page, '五行相克关系').click();
  await expect(page.getByText(/木生火/)).toBeVisible();
  await button(page, '关闭').click();

  await page.getByText('强弱', { exact: true }).click();
  await expect(page.getByText(/强弱说的是/)).toBeVisible();
  await button(page, '查看生辰历').click();
  for (const name of ['年柱', '月柱', '日柱', '时柱'])
    await expect(heading(page, name)).toBeVisible();
  await tab(page, '生辰').click();
  await page.getByText('财富节奏').click();
  await expect(button(page, '查看生辰历')).toBeHidden();
  const events = JSON.stringify(await phone.calls());
  // The calls are searched as one JSON string. \W+ takes in whatever quotes, colons and
  // backslashes stand between name and value, so both scene_name":4 and scene_name\":\"4 match.
  expect(events).toMatch(/8characters_scenes_click.{0,20}scene_name\W+4/);
});

test('a word of the chart opens its post, and the chart is still there after it', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await openChart(phone);
  await cells(page, '干神').first().getByRole('button').click();
  await expect(page.getByRole('heading', { name: '帖子详情' })).toBeVisible();
  await expect(page.getByText('生辰小课堂')).toBeVisible();
  const like = page.getByRole('toolbar').getByRole('button', { name: '点赞' });
  await like.click();
  await expect(like).toHaveAttribute('aria-pressed', 'true');
  // Counted before going back, so that the poll below can tell a new query from those that the
  // first showing needed.
  const asked = (await sandbox.requests(`${service}/settings/query`)).length;
  await phone.back();
  await expect(cells(page, '天干').first()).toBeVisible();
  await expect
    .poll(async () => (await sandbox.requests(`${service}/settings/query`)).length)
    .toBeGreaterThan(asked);
  // Coming back asks for the settings again, but the chart is kept: the single request is the one
  // from its first showing.
  expect(await sandbox.requests(`${service}/basic-chart`)).toHaveLength(1);
});

test('the flowing chart begins with today, and leaves months out when they are off', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  // The new year of this chart begins in February.
  await page.clock.install({ time: new Date('2027-01-10T12:00:00+08:00') });
  await openChart(phone);
  // The detailed chart is fetched when its tab is opened, not along with the basic one.
  expect(await sandbox.requests(`${service}/detailed-chart`)).toHaveLength(0);
  await tab(page, '流盘').click();
  const chosen = (name: string) =>
    page.getByRole('radiogroup', { name }).getByRole('radio', { checked: true });
  // 10 January 2027 comes before the February start, so the year is still 2026, while the month is
  // the one that began on 1/5.
  await expect(chosen('流年')).toContainText('2026');
  await expect(chosen('流月')).toContainText('小寒1/5');
  await expect(heading(page, '流月')).toBeVisible();

  const periods = page.getByRole('radiogroup', { name: '大运' }).getByRole('radio');
  await expect(periods.first()).toContainText(/0-\d+岁/);
  await periods.nth(1).click();
  // The label of a period begins with its first year, so four characters are enough to know which
  // year must be chosen after the tap. The month moves along to 立春, where the chart's year begins.
  const start = (await periods.nth(1).textContent())!.slice(0, 4);
  await expect(chosen('流年')).toContainText(start);
  await expect(chosen('流月')).toContainText('立春');

  await button(page, '生辰设置').click();
  const months = page.getByRole('switch', { name: '流月' });
  await expect(months).toBeChecked();
  await months.click();
  // A page underneath can have a button of the same name; last() takes the one that comes latest
  // in the document.
  await button(page, '返回').last().click();
  await expect(heading(page, '流月')).toHaveCount(0);
  await expect(page.getByRole('radiogroup', { name: '流月' })).toHaveCount(0);
  // Six cells are left without the month; with it the flowing chart has seven, as the test of both
  // charts expects.
  await expect(cells(page, '天干')).toHaveCount(6);
});

test('switches show what the server keeps', async ({ phone, sandbox }) => {
  const { page } = phone;
  const update = `${service}/settings/update`;
  await phone.login(customer);
  await phone.open('BirthdaySetting');
  const flags = ['真太阳时', '晚子时', '流月'];
  // isChecked gives the present state and doesn't wait for a wanted one, so this is polled
  // wherever an answer may still be outstanding. The order of the result is that of `flags`:
  // [true, false, true] means that 晚子时 alone is off.
  const shown = () =>
    Promise.all(flags.map((name) => page.getByRole('switch', { name }).isChecked()));
  await expect.poll(shown).toEqual([true, false, true]);

  // The update is refused once. The switch must then return to what the server still holds, with
  // 晚子时 off, and the server's own message is shown.
  await sandbox.answer({ path: update, success: false, errorMsg: '今天不能再改了', times: 1 });
  await page.getByRole('switch', { name: '晚子时' }).click();
  await expect(page.getByText('今天不能再改了')).toBeVisible();
  await expect.poll(shown).toEqual([true, false, true]);

  await sandbox.answer({ path: update, delay: 150, times: 1 });
  // Starting from off, three taps give on, off, on. Each sends an update although the first answer
  // takes 150 ms, which together with the refused one makes four requests. Page and server must
  // both end with the last tap, on.
  for (let tap = 0; tap < 3; tap++) await page.getByRole('switch', { name: '晚子时' }).click();
  await expect.poll(() => sandbox.requests(update)).toHaveLength(4);
  expect(await sandbox.state(customer)).toMatchObject({ birthCalendar: { lateZiHour: true } });
  expect(await shown()).toEqual([true, true, true]);

  await button(page, '重置').click();
  await expect(page.getByText('确认重置吗？')).toBeVisible();
  // Declining the question leaves the switches alone, so 晚子时 is still on for the real reset that
  // follows.
  await button(page, '我在想想').click();
  expect(await shown()).toEqual([true, true, true]);
  await button(page, '重置').click();
  await button(page, '立即重置').click();
  await expect.poll(shown).toEqual([true, false, true]);
  // The server is polled separately, because the page may show the reset values before the sandbox
  // has them.
  await expect
    .poll(() => sandbox.state(customer))
    .toMatchObject({ birthCalendar: { lateZiHour: false } });
});

test('the hour before midnight belongs to the day that the settings say', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  const { profiles } = (await sandbox.state(customer)) as { profiles: object[] };
  // At 23:30 the setting 晚子时 decides which day the birth counts to. True solar time is off, since
  // it would shift the clock time and could move the birth out of that hour. The other profiles
  // are passed along unchanged.
  await sandbox.setState({
    phone: customer,
    profiles: [{ ...profiles[0], birthTimeStr: '23:30' }, ...profiles.slice(1)],
    birthCalendar: { trueSolarTime: false, lateZiHour: false, flowingMonth: true },
  });
  await openChart(phone);
  // The cells run from the year on, so index 2 is the day, after year and month.
  const day = cells(page, '天干').nth(2);
  const before = await day.textContent();
  await button(page, '生辰设置').click();
  await page.getByRole('switch', { name: '晚子时' }).click();
  await button(page, '返回').last().click();
  await expect(day).not.toHaveText(before!);
});

test('both charts follow the profile, and never show the one before', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await openChart(phone);
  await tab(page, '流盘').click();
  await expect(cells(page, '天干')).toHaveCount(7);
  const first = await cells(page, '天干').allTextContents();

  // One failure is put in place before the other profile is chosen, so it meets the request for
  // that profile and the retry succeeds.
  await sandbox.answer({
    path: `${service}/detailed-chart`,
    errorMsg: '排盘失败',
    success: false,
    times: 1,
  });
  await button(page, '选择档案').click();
  await page.getByRole('checkbox', { name: '阿川' }).click();
  await button(page, '确定').click();
  await expect(page.getByText('排盘失败')).toBeVisible();
  // The cells of the first profile must be gone as well; next to the failure message they would
  // pass for the chart of the new one.
  await expect(cells(page, '天干')).toHaveCount(0);
  await button(page, '重试').click();
  await expect(cells(page, '天干')).toHaveCount(7);
  expect(await cells(page, '天干').allTextContents()).not.toEqual(first);

  await tab(page, '基本').click();
  await expect(cells(page, '天干')).toHaveCount(4);
  const asked = await sandbox.requests(`${service}/basic-chart`);
  // One request for each profile, in the order in which they were chosen: '1' comes from openChart
  // and '2' belongs to the profile picked later.
  expect(asked.map(({ query }) => query.profileId)).toEqual(['1', '2']);
});

// The basic chart needs both answers, the chart itself and the settings, so the same course is run
// with either of them failing.
for (const path of [`${service}/basic-chart`, `${service}/settings/query`])
  test(`a chart never stands for a birth that was corrected: ${path} fails`, async ({
    phone,
    sandbox,
  }) => {
    const { page } = phone;
    await openChart(phone);
    const first = await cells(page, '天干').allTextContents();
    // No number of times is given, so the failure lasts until the answer with times: 0 further
    // down ends it. It has to outlive the whole correction of the date.
    await sandbox.answer({ path, errorMsg: '排盘失败' });
    await phone.open('ModifyArchive', { id: 1 });
    await page.getByRole('button', { name: '出生日期' }).click();
    await page.getByRole('slider', { name: '年' }).press('ArrowUp');
    await page.getByRole('dialog').getByRole('button', { name: '确定' }).click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // The new date must stand in the form before it is saved, or the old one could be sent.
    await expect(page.getByRole('button', { name: '出生日期' })).toContainText('1997-06-21');
    await button(page, '确定').click();

    await expect(page.getByText('排盘失败')).toBeVisible();
    await expect(cells(page, '天干')).toHaveCount(0);
    await sandbox.answer({ path, times: 0 });
    // Holding the retried request keeps the page in its loading state long enough to look at it:
    // the message has gone, and the earlier chart must not come back in its place.
    const release = await holdBack(page, new RegExp(path));
    await button(page, '重试').click();
    await expect(button(page, '重试')).toBeHidden();
    await expect(cells(page, '天干')).toHaveCount(0);
    release();
    await expect(cells(page, '天干')).toHaveCount(4);
    // Four filled cells alone would not prove much, as the first chart had four too; the texts
    // must differ because the birth year does.
    expect(await cells(page, '天干').allTextContents()).not.toEqual(first);
  });

test('somebody else’s summary does not stand in for one that failed', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  const path = `${service}/homepage`;
  const shares = page.getByText(/^\d+%$/);
  await openCalendar(phone);
  await expect(shares).toHaveCount(5);
  // Set after the first summary has arrived, so the failure falls on the person chosen next.
  await sandbox.answer({ path, content: null, errorMsg: '排盘失败', success: false });
  await button(page, '选择档案').click();
  await page.getByRole('checkbox', { name: '阿川' }).click();
  await button(page, '确定').click();
  await expect(page.getByText('排盘失败')).toBeVisible();

  await sandbox.answer({ path, times: 0 });
  const release = await holdBack(page, new RegExp(path));
  await button(page, '重试').click();
  await expect(button(page, '重试')).toBeHidden();
  // While the answer is held, none of the five shares of the first person may reappear.
  await expect(shares).toHaveCount(0);
  release();
  await expect(shares).toHaveCount(5);
});

test('a late chart does not come back over the next profile', async ({ phone, sandbox }) => {
  const { page } = phone;
  const path = `${service}/basic-chart`;
  const { profiles } = (await sandbox.state(customer)) as { profiles: object[] };
  // Opens the same sheet again with another profile in its parameters, without going through the
  // profile picker.
  const show = (profile?: object) =>
    phone.open('Sheet', { name: 'Birthday', singleUserParams: [profile] });
  await phone.login(customer);
  await sandbox.answer({ path, delay: 2000, times: 1 });
  await show(profiles[0]);
  // The slow request must be on record before the second profile is shown, or the one-time delay
  // could fall to the wrong one.
  await expect.poll(() => sandbox.requests(path)).toHaveLength(1);
  await show(profiles[1]);
  await expect(cells(page, '天干')).toHaveText(['丙', '戊', '甲', '乙']);
  // Longer than the delay of 2000 ms, so the late answer has come by the time the cells are
  // compared again. The list of four texts also fixes their number and order.
  await page.waitForTimeout(2200);
  await expect(cells(page, '天干')).toHaveText(['丙', '戊', '甲', '乙']);
});

test('a host gets a picture of the chart on show, and again when it comes back', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  const { profiles } = (await sandbox.state(customer)) as { profiles: object[] };
  await phone.login(customer);
  await phone.open('Sheet', { name: 'Birthday', singleUserParams: profiles, shotKey: 'host' });
  // Finds the pictures in the log. A match runs from the key host over the punctuation to the end
  // of the blob URL, and slice keeps the part from blob: on. match gives null as long as there is
  // none, hence the empty list, which the poll can measure.
  const pictures = async () =>
    JSON.stringify(await phone.log())
      .match(/host\W+blob:[\w:/.-]+/g)
      ?.map((line) => line.slice(line.indexOf('blob:'))) ?? [];

  await expect.poll(pictures).toHaveLength(1);
  await tab(page, '流盘').click();
  await expect.poll(pictures).toHaveLength(2);
  await tab(page, '基本').click();
  await expect.poll(pictures).toHaveLength(3);
  const [basic, flowing, again] = await pictures();
  // Going back to the first chart tells the host again, but with the very URL it was given before.
  expect(again).toBe(basic);
  for (const picture of [basic!, flowing!]) {
    // A blob URL can be read only in the browser that made it, so the fetch runs inside the page
    // and just the size comes back.
    const bytes = await page.evaluate(
      async (url) => (await (await fetch(url)).blob()).size,
      picture,
    );
    // A URL alone would also be there for an empty picture, so the size is checked too.
    expect(bytes).toBeGreaterThan(10_000);
  }
});
