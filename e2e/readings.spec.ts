/*
 * Walks a logged-in customer through the chart, constellation and pair readings, and judges them
 * by the text on screen. The tests share one customer number and otherwise stand alone. Through
 * `sandbox`, a test sets what a server path answers and reads back which requests reached it,
 * while `holdBack` delays a reply so that the state in between can be seen.
 */
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';

const customer = '13800000001';

test('a chart says what it means, and a question about it opens the conversation', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await phone.login(customer);
  await page.getByText('探索', { exact: true }).click();
  await page.getByRole('tab', { name: '星图', exact: true }).click();
  await expect(page.getByText('小满是 灵动的连接者(风象占比大)')).toBeVisible();
  await expect(page.getByText('展开更多')).toBeVisible();

  await page.getByRole('tab', { name: '星座', exact: true }).click();
  await page.getByText('展开更多').click();
  await expect(page.getByText('土星在金牛座')).toBeVisible();
  await expect(page.getByText('收起', { exact: true })).toBeVisible();
  await page.getByRole('button', { name: '我适合做什么样的工作？' }).click();
  await expect(page.getByRole('textbox')).toHaveValue('我适合做什么样的工作？');
  const [click] = await sandbox.requests('/lumi-server/mini/saveRelationQuestionClick');
  expect(click).toMatchObject({
    body: { clickQuestionIndex: 1, position: 'constellation-太阳在双子座' },
  });
});

test('another person brings their own reading, also on a slow line', async ({ phone }) => {
  const { page } = phone;
  await phone.login(customer);
  await page.getByText('探索', { exact: true }).click();
  await page.getByRole('tab', { name: '星图', exact: true }).click();
  await expect(page.getByText(/^小满是/).first()).toBeVisible();
  // The hold is placed after the first reading has come, so it catches the request for the next
  // person.
  const release = await holdBack(page, /natal\/interpreting/);
  await page.getByRole('button', { name: '小满', exact: true }).click();
  await page.getByRole('checkbox', { name: '阿川' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByRole('button', { name: '阿川', exact: true })).toBeVisible();
  // A single look without waiting: the first person's reading must be gone already while the reply
  // is still held. A retrying check would also pass if it vanished later.
  expect(await page.getByText(/^小满是/).count()).toBe(0);
  await release();
  await expect(page.getByText(/^阿川是/).first()).toBeVisible();
});

test('two people read how they fit, and go on to their report', async ({ phone }) => {
  const { page } = phone;
  await phone.login(customer);
  await page.getByText('探索', { exact: true }).click();
  await page.getByRole('tab', { name: '缘分', exact: true }).click();
  for (const text of ['整体关系评价', '困难点', '幸运点'])
    await expect(page.getByRole('heading', { name: text, exact: true })).toBeVisible();
  // The headings above have been waited for, so this count is not taken from an empty page.
  await expect(page.getByText('示例')).toHaveCount(0);
  await page.getByText('2000+字深度解析').click();
  await expect(page.getByText('小满和阿川')).toBeVisible();
});

test('a pull fetches a wheel that has failed', async ({ phone, page, sandbox }) => {
  const path = '/lumi-server/astrolabe/generate/chartV2';
  const failure = page.getByText('星盘没有画出来，请稍后重试');
  // Set before the page opens, so that its first load of the wheel fails.
  await sandbox.answer({ path, errorMsg: '忙' });
  await phone.login(customer);
  await phone.open('SingleAstrolabePage');
  await expect(page.getByText(/^小满是/).first()).toBeVisible();
  // Leaves the mouse over the failure text, where the drag below begins.
  await failure.hover();
  await sandbox.answer({ path, times: 0 });
  // Opening the page has already asked for the wheel, so the pull is measured against this count.
  const before = (await sandbox.requests(path)).length;

  await page.mouse.down();
  // Ten steps give the page a row of move events, as a finger would, instead of one jump.
  await page.mouse.move(180, 800, { steps: 10 });
  await page.mouse.up();
  await expect.poll(() => sandbox.requests(path)).toHaveLength(before + 1);
  await expect(failure).toHaveCount(0);
});
