/*
 * Checks what the application keeps and sends about a person. Logs, reports and storage key names
 * must hold no token, password, session or question, and a logout or a competing login must leave
 * nothing of the other account. The tests act on the page, then search the text that traces
 * collects or the requests the sandbox recorded. reportContent has to run before traces, since it
 * pushes out the log lines still waiting. Checks that something is present go with those for
 * absence, so an empty log can't pass.
 */
import type { Page } from '@playwright/test';
import { button, press, toast } from './finding';
import { expect, test } from './fixtures';
import { holdBack } from './holdBack';
import type { Phone } from './phone';
import type { Sandbox } from './sandbox';

const first = '13800000001';
const second = '13800000002';

async function loginByCode(page: Page, number: string) {
  await press(page, '手机号');
  // The consent dialog doesn't have to appear. isVisible answers at once instead of waiting, so
  // the step is skipped where there is none.
  if (await page.getByRole('button', { name: '同意并继续' }).isVisible())
    await press(page, '同意并继续');
  await page.getByPlaceholder('请输入手机号').fill(number);
  await press(page, '获取验证码');
  await press(page, '通过验证');
  await page.getByRole('textbox', { name: '验证码', exact: true }).fill('123456');
}

/** Of the two, only the second has no birth profile. */
const homeOfSecond = (page: Page) => page.getByText('填写档案查看');

/**
 * The spread copies the entries into a plain object, which evaluate can hand over from the browser
 * to the test.
 */
const storage = (page: Page) =>
  page.evaluate(() => ({ ...localStorage }) as Record<string, string>);
const sessionOf = async (sandbox: Sandbox, number: string) =>
  String((await sandbox.state(number)).evaluationSession);

/** The shell and the backend log people in with their tokens; everybody else may never see one. */
const mayHoldTokens = /^(imInit|imLogin|loginRoom)$/;

/** All that leaves the application for somebody's records, and the names under which it stores. */
async function traces(phone: Phone, sandbox: Sandbox) {
  const calls = await phone.calls();
  // Everything becomes one string, so a single search covers it all. Of the storage only the key
  // names go in, because the values rightly hold tokens.
  return JSON.stringify([
    await phone.log(),
    calls.filter(({ method }) => !mayHoldTokens.test(method)),
    await sandbox.requests('/tracklog'),
    await sandbox.requests('/api/user/action/burying/point'),
    Object.keys(await storage(phone.page)),
    await phone.page.title(),
    phone.page.url(),
  ]);
}

/** Only this sends the log's waiting lines at once. */
async function reportContent(phone: Phone) {
  await phone.open('ContentReport');
  await phone.page.getByPlaceholder('请输入您的举报内容').fill('有人冒充客服');
  await press(phone.page, '提交');
  // Callers read the recorded requests right afterwards, so this returns only once the page has
  // confirmed the report.
  await toast(phone.page, '举报成功，平台将会在24小时内给出回复！');
}

test('no log, report or key name holds a token, a password or a session', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await press(page, '同意并接受');
  await phone.open('Login');
  await loginByCode(page, first);
  await expect(page.getByText('首页', { exact: true })).toBeVisible();
  // Makes sure there is a token in storage by now; without one the search for leaks would prove
  // little.
  await expect.poll(async () => (await storage(page))['a/store/psychologyToken']).toBeTruthy();

  const session = await sessionOf(sandbox, first);
  const address = `${sandbox.address}/xieyi.html?sid=${session}&from=test`;
  // Each screen gets a secret through its parameters: the session inside an encoded address, a
  // password, and a login code. A log that wrote parameters out whole would give them away.
  const pages: [string, object][] = [
    ['WebViewContainer', { uri: encodeURIComponent(address) }],
    ['YouthConfirmPassword', { password: '4826' }],
    ['BindWeChat', { code: 'wechat-once' }],
  ];
  for (const [name, params] of pages) {
    await phone.open(name, params);
    // Waits until the entry is logged, so that the next screen doesn't open before this one has
    // left its line.
    await expect.poll(async () => (await phone.log()).join()).toContain(`[[进入页面]] [${name}]`);
  }
  await reportContent(phone);
  const sent = JSON.stringify(await sandbox.requests('/tracklog'));
  // Shows that the batches really went out with these screens in them, which gives the later
  // search its worth.
  for (const [name] of pages) expect(sent).toContain(name);
  await phone.emit('reLogin');
  await expect(page).toHaveTitle('登录');

  const told = await traces(phone, sandbox);
  const secrets = ['im-100001', 'room-100001', session, '4826', 'wechat-once', '123456'];
  // Within a longer number it is none: a log is full of times.
  const isTold = (secret: string) => new RegExp(`(?<!\\d)${secret}(?!\\d)`).test(told);
  // Compares lists instead of a yes or no, so a failure names the secrets that were found.
  expect(secrets.filter(isTold)).toEqual([]);
});

test('no log or report holds a word of what somebody asks', async ({ phone, page, sandbox }) => {
  await phone.login(first);
  await phone.open('MasterAsk', { masterId: '200010' });
  await page.getByRole('radio', { name: '生辰' }).click();
  await page.getByRole('textbox', { name: '输入问题' }).fill('夜航船什么时候回来');
  await press(page, '确定');
  await page.getByRole('checkbox', { checked: false }).first().click();
  await press(page, '确定');
  await expect(button(page, '立即支付')).toBeVisible();
  await phone.back();

  await reportContent(phone);
  const told = await traces(phone, sandbox);
  expect(told).toContain('有人冒充客服');
  // The unescaped quotes match only values that are still objects in the JSON; text nested in a
  // string would carry backslashes.
  expect(told).toContain('"page_exposure",{"page_name":"confirm_order"');
  // Looks for the first three characters only, so a shortened question would be caught as well.
  expect(told).not.toContain('夜航船');
});

test('nothing of a person is left for the next one', async ({ phone, sandbox }) => {
  const { page } = phone;
  await phone.login(first);
  await expect(page.getByText('快速提问')).toBeVisible();
  // Loads the first person's profiles before the logout, so there is something that could be left
  // over.
  await phone.open('ArchiveManage');
  await expect(page.getByText('阿川')).toBeVisible();
  const session = await sessionOf(sandbox, first);

  await phone.emit('reLogin');
  await expect(page.getByText('账号被登出')).toBeVisible();
  const left = await storage(page);
  // A key may be removed or emptied; both count as gone.
  for (const key of ['LM_APP_TOKEN_INFO_STR', 'psychologyToken'])
    expect(left[`a/store/${key}`] ?? '').toBe('');
  // Taken between logout and the next login. If 40 requests were recorded by then, slice(before)
  // starts at index 40 and keeps just the later ones.
  const before = (await sandbox.requests('')).length;

  await loginByCode(page, second);
  await expect(homeOfSecond(page)).toBeVisible();
  await phone.open('ArchiveManage');
  await expect(page).toHaveTitle('档案管理');
  await expect(page.getByText(/小满|阿川/)).toHaveCount(0);

  // Log batches still hold what happened before.
  const sent = (await sandbox.requests(''))
    .slice(before)
    .filter(({ path }) => path !== '/tracklog');
  // At least one request must come from the second account, or the search below would run over
  // nothing of interest.
  expect(sent.filter(({ headers }) => headers['lumi-userid'] === '100002')).not.toHaveLength(0);
  const isLeft = (text: string) => text.includes('100001') || text.includes(session);
  expect(sent.map((request) => JSON.stringify(request)).filter(isLeft)).toEqual([]);
});

test('of two logins at once the later one counts, with its own tokens', async ({
  open,
  sandbox,
}) => {
  const phone = await open(`?account=${first}`);
  const { page } = phone;
  await press(page, '同意并接受');
  await phone.open('Login');
  await page.getByRole('checkbox', { name: '同意协议' }).click();
  const release = await holdBack(page, /user-token\/get/, 1);
  await press(page, '一键登录');
  // The sandbox has the request on record while it is held back, so what waits is the answer.
  await expect.poll(() => sandbox.requests('/lumi-im/user-token/get')).toHaveLength(1);

  await phone.answer('wxLogin', { code: `sandbox-${second}` });
  // The page takes one login a second.
  await expect(async () => {
    // Pressed again until a call goes through. Exactly one is expected: a second call would make
    // the length 2, and no retry could pass any more.
    await press(page, '微信');
    expect(await phone.calls('wxLogin')).toHaveLength(1);
  }).toPass();
  await expect(homeOfSecond(page)).toBeVisible();

  // The older login's answer arrives last and must not replace the account that is already shown.
  await release();
  await expect(homeOfSecond(page)).toBeVisible();
  const login = (await storage(page))['a/store/LM_APP_TOKEN_INFO_STR'];
  // Checks id and token together, since a mixture of both accounts is what the late answer could
  // cause.
  expect(JSON.parse(login!)).toMatchObject({ userId: '100002', imToken: 'im-100002' });
});
